using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// For a scene without a <see cref="BackButtonHandler"/>: Escape closes the focused window directly, also one that ignores the back action.
/// Only the dialog and a running part of the tutorial keep it away.
/// </summary>
internal sealed class BackButtonCloseWindowHandler : Component
{
    private WindowManager? _windowManager;
    private TutorialService? _tutorialService;

    /// <summary>Bind it to the end of the scene's start; until then the key does nothing.</summary>
    public void Initialize()
    {
        _windowManager = Workflow.Instance.DIContainer.Get<WindowManager>();
        _tutorialService = Workflow.Instance.DIContainer.Get<TutorialService>();
    }

    protected override void EachFrame()
    {
        if (Input.CancelDown && _tutorialService?.CurrentPart is null && _windowManager is { IsDialogOpened: false } windows)
            windows.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true);
    }
}
