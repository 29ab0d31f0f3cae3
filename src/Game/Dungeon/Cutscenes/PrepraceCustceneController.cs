using System.Collections;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Prepares the cutscene controller: registers it before the map asks for it.</summary>
internal sealed class PrepraceCustceneController : BaseWorkflowComponent
{
    internal required CutsceneController _cutsceneController;

    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(_cutsceneController);
        yield break;
    }
}
