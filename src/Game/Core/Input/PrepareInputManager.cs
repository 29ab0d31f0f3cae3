/*
 * Creates the input manager and initializes it with the scene's first cursor and a menu flag
 * before the workflow's container gets it.
 */
using System.Collections;

namespace Quendal.Core;

/// <summary>Gives the scene its input manager.</summary>
internal sealed class PrepareInputManager : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        var manager = Object.Add<InputManager>();
        manager.Initialize(Workflow, World.First<VirtualCursor>(), isMenu: Scenes.Active is "MainMenu" or "Terms");
        Workflow.DIContainer.Set(manager);
        yield break;
    }
}
