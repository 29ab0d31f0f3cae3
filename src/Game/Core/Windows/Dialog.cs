namespace Quendal.Core;

/// <summary>The one question box of a scene, with one button or two. It keeps the back action to itself.</summary>
internal sealed class Dialog : BaseView, IFocusable
{
    private Action? _positiveCallback, _negativeCallback;

    public enum ResultType { OK, YesOrNo }

    public enum ButtonType { Positive, Negative }

    public void Set(string text, ResultType type, Action? positiveCallback, Action? negativeCallback, string? positiveText, string? negativeText, string? title) =>
        (_positiveCallback, _negativeCallback) = (positiveCallback, negativeCallback);

    /// <summary>Closed, with all that goes with it, before the answer: the answer may open the next dialog.</summary>
    public void UI_PositiveClick()
    {
        Close();
        _positiveCallback?.Invoke();
    }

    public void UI_NegativeClick()
    {
        Close();
        _negativeCallback?.Invoke();
    }

    public void Close() => Workflow.DIContainer.Get<WindowManager>()!.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true);

    public void LostFocus() { }

    protected override void Showed()
    {
        base.Showed();
        FocusManager.Enter(this);
    }

    protected override void Hiden() => FocusManager.Leave(this);
}
