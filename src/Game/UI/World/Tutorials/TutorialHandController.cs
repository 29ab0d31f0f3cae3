using Quendal.Core;

namespace Quendal.UI;

/// <summary>The hand that shows a new player what to press, and the overlay that keeps him from all else.</summary>
internal sealed class TutorialHandController : BaseController
{
    /// <summary>Raised when the player has gone elsewhere and the hand cannot lead him back.</summary>
    public event Action? OnLost;

    public ObservableProperty<Node?> Target { get; } = new();

    /// <summary>Whether the overlay is shown.</summary>
    public ObservableProperty<bool> Showed { get; } = new();

    public ObservableProperty<bool> ShowedHand { get; } = new();

    /// <summary>Whether the overlay keeps the player from all but the target.</summary>
    public ObservableProperty<bool> IsStrict { get; } = new();

    public void Show(Node target, bool isOffer)
    {
        IsStrict.Value = !isOffer;
        Target.Value = target;
        Showed.Value = ShowedHand.Value = true;
    }

    /// <summary>Takes the hand away; the overlay stays.</summary>
    public void HideHand() => ShowedHand.Value = false;

    public void Hide() => Showed.Value = false;

    public void Lose() => OnLost?.Invoke();
}
