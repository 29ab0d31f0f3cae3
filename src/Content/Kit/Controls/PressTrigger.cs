namespace Quendal.Content;

/// <summary>For a button of a timing game: it acts as it goes down, where a click would wait until it is let go.</summary>
internal sealed class PressTrigger : Component, ITakesPress
{
    internal required Action Pressed { get; init; }

    void ITakesPress.WhenPressed() => Pressed();

    void ITakesPress.WhenReleased() { }
}
