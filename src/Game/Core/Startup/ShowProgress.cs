using System.Collections;

namespace Quendal.Core;

/// <summary>Steps that do not wait all run in one frame. This one waits, so that the progress bar is drawn between two long stretches.</summary>
internal sealed class ShowProgress : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        yield return null;
    }
}
