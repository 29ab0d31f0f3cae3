using Quendal.Core;

namespace Quendal.UI;

/// <summary>Lets a key or a button of the pad press the button on the same object, where a click could reach it too.</summary>
internal sealed class ButtonInputControl : Component
{
    internal InputAction? _clickAction;

    private Button? _button;

    protected override void WhenCreated() => _button = Object.Get<Button>();

    protected override void EachFrame()
    {
        if (_clickAction is { PressedNow: true } && _button is { Interactable: true } button && IsInReach(button))
            button.Click();
    }

    private static bool IsInReach(Button button) => !Input.IsBlocked(InputScope.Interface) && NextSelectable.IsInFront(button.Node);
}
