/*
 * Opens the window through the scene's WindowManager, which must be registered before this step
 * runs.
 */
using System.Collections;

namespace Quendal.Core;

/// <summary>Opens the scene's first window.</summary>
internal sealed class OpenWindow : BaseWorkflowComponent
{
    internal WindowView? _openedWindow;

    public override IEnumerator IE_Execute()
    {
        if (_openedWindow is { } window)
            Workflow.DIContainer.Get<WindowManager>()!.Open(window);
        // Waits a frame even without a window.
        yield return null;
    }
}
