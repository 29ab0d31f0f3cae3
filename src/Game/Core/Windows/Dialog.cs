namespace Quendal.Core;

/// <summary>
/// The one question box of a scene, with one button or two, and perhaps a way to leave it open. That is what the back action does then; otherwise it gives the
/// only answer, or a "no" that loses nothing.
/// </summary>
internal sealed class Dialog : BaseView, IFocusable
{
    internal required Label _text;
    internal Label? _title;

    /// <summary>Seen only with a title.</summary>
    internal SceneObject? _header;
    internal required ButtonInfo _positiveButton;
    internal required ButtonInfo _negativeButton;
    internal SceneObject? _laterButton;

    /// <summary>Paints the buttons for each question: it receives the answer that loses something, or null.</summary>
    internal Action<ButtonType?>? _markLoss;

    private Action? _positiveCallback, _negativeCallback, _laterCallback;
    private ButtonType? _loses;

    public enum ResultType { OK, YesOrNo }

    public enum ButtonType { Positive, Negative }

    /// <summary>A button text that is not given stays what it was.</summary>
    public void Set(string text, ResultType type, Action? positiveCallback, Action? negativeCallback, string? positiveText, string? negativeText, string? title)
    {
        (_positiveCallback, _negativeCallback) = (positiveCallback, negativeCallback);
        _text.Text = text;
        _title?.Text = title ?? "";
        _header?.Active = !string.IsNullOrEmpty(title);
        if (!string.IsNullOrEmpty(positiveText))
            SetButtonText(ButtonType.Positive, positiveText);
        if (!string.IsNullOrEmpty(negativeText))
            SetButtonText(ButtonType.Negative, negativeText);
        ApplyResultType(type);
    }

    public void MarkLoss(ButtonType? answer)
    {
        _loses = answer;
        _markLoss?.Invoke(answer);
    }

    /// <summary>Null where the question wants an answer now.</summary>
    public void OfferLater(Action? callback)
    {
        _laterCallback = callback;
        _laterButton?.Active = callback is not null;
    }

    public void ApplyResultType(ResultType type)
    {
        _positiveButton.Parent.Active = true;
        _negativeButton.Parent.Active = type == ResultType.YesOrNo;
    }

    public void SetButtonText(ButtonType type, string text) => GetButtonInfo(type).Text.Text = text;

    public void SetButtonColor(ButtonType type, Color color) => GetButtonInfo(type).Background.Color = color;

    public ButtonInfo GetButtonInfo(ButtonType type) => type == ButtonType.Negative ? _negativeButton : _positiveButton;

    public void UI_PositiveClick() => Answer(_positiveCallback);

    public void UI_NegativeClick() => Answer(_negativeCallback);

    public void UI_LaterClick() => Answer(_laterCallback);

    public void Close() => Workflow.DIContainer.Get<WindowManager>()!.Close(WindowManager.DialogViewID);

    /// <summary>A window that has opened over the question is closed as usual.</summary>
    public void LostFocus()
    {
        if (Workflow.DIContainer.Get<WindowManager>() is { IsDialogOpened: false })
            FocusManager.Get<WindowManagerFocusHandler>()?.LostFocus();
        else if (_laterCallback is not null)
            UI_LaterClick();
        else if (_loses == ButtonType.Positive)
            UI_NegativeClick();
        else if (!_negativeButton.Parent.Active)
            UI_PositiveClick();
    }

    protected override void Showed()
    {
        base.Showed();
        FocusManager.Enter(this);
    }

    protected override void Hiden() => FocusManager.Leave(this);

    /// <summary>The dialog closes first, with all that goes with it: the callback may ask the next question.</summary>
    private void Answer(Action? callback)
    {
        Close();
        callback?.Invoke();
    }

    /// <summary>A button's object, its label and the picture behind it.</summary>
    public sealed record ButtonInfo(SceneObject Parent, Label Text, Image Background);
}
