namespace Quendal.Core;

/// <summary>Answers a tap on a button that is not interactable, to tell why it is locked.</summary>
internal sealed class DisabledButtonClick : Component, ITakesClick
{
    public Action? OnDisabledButtonClick { get; set; }

    void ITakesClick.WhenClicked()
    {
        if (Object.Get<Button>() is { Interactable: false })
            OnDisabledButtonClick?.Invoke();
    }
}
