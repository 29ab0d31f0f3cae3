namespace Quendal.UI;

/// <summary>Lets a key or a button of the pad press the button on the same object.</summary>
internal sealed class ButtonInputControl : Component
{
    internal InputAction? _clickAction;

    private Button? _button;

    protected override void WhenCreated() => _button = Object.Get<Button>();

    protected override void EachFrame()
    {
        if (_clickAction is { PressedNow: true } && _button is { Interactable: true } button)
            button.Click();
    }
}
