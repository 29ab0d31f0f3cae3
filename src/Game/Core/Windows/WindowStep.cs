using System.Collections;

namespace Quendal.Core;

/// <summary>A step that sets the window manager up; it has to come after <see cref="PrepareWindowManager"/>.</summary>
internal abstract class WindowStep : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        Prepare(Workflow.DIContainer.Get<WindowManager>()!);
        yield break;
    }

    protected abstract void Prepare(WindowManager windows);
}
