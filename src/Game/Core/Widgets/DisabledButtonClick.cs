namespace Quendal.Core;

/// <summary>
/// Answers a tap on a button that is not interactable, to tell why it is locked. What counts is the moment of the press: a click that spends the last
/// coin locks its own button.
/// </summary>
internal sealed class DisabledButtonClick : Component, ITakesPress, ITakesClick
{
    private bool _wasDisabled;

    public Action? OnDisabledButtonClick { get; set; }

    void ITakesPress.WhenPressed() => _wasDisabled = Object.Get<Button>() is { Interactable: false };

    void ITakesPress.WhenReleased() { }

    void ITakesClick.WhenClicked()
    {
        if (_wasDisabled)
            OnDisabledButtonClick?.Invoke();
    }
}
