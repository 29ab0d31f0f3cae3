using System.Collections;

namespace Quendal.Core;

/// <summary>Makes the scene's window manager.</summary>
internal sealed class PrepareWindowManager : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(new WindowManager(Workflow));
        yield break;
    }
}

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

internal sealed class SetDefaultWindow : WindowStep
{
    internal WindowView? _defaultWindow;

    protected override void Prepare(WindowManager windows) => windows.DefaultWindow = _defaultWindow;
}

internal sealed class SetCloseWindow : WindowStep
{
    internal WindowView? _closeWindow;

    protected override void Prepare(WindowManager windows) => windows.CloseWindow = _closeWindow;
}

/// <summary>The dialog works wherever it stands, also outside the canvases that are prepared as a whole.</summary>
internal sealed class SetDialogWindow : WindowStep
{
    internal Dialog? _dialog;

    protected override void Prepare(WindowManager windows)
    {
        windows.Dialog = _dialog;
        foreach (var view in new BaseView?[] { _dialog, _dialog?.Object.Get<WindowView>() })
        {
            view?.RegisterToLocator();
            view?.Preinitialize();
        }
    }
}

/// <summary>Opens the scene's first window.</summary>
internal sealed class OpenWindow : BaseWorkflowComponent
{
    internal WindowView? _openedWindow;

    public override IEnumerator IE_Execute()
    {
        if (_openedWindow is { } window)
            Workflow.DIContainer.Get<WindowManager>()!.Open(window);
        yield return null;
    }
}

/// <summary>Where a back action ends that nothing above has taken: it closes the focused window.</summary>
internal sealed class WindowManagerFocusHandler : WindowStep, IFocusable
{
    private WindowManager _windowManager = null!;

    public Action? OnLostFocus { get; set; }

    public void LostFocus()
    {
        if (_windowManager.FocusedWindow is { IgnoreBackButton: true })
            return;
        _windowManager.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true);
        OnLostFocus?.Invoke();
    }

    protected override void Prepare(WindowManager windows)
    {
        _windowManager = windows;
        FocusManager.Register(this);
    }
}
