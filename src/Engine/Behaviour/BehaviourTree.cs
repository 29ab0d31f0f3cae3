namespace Quendal.Engine;

/// <summary>
/// Decides what a character does, frame by frame, while it is switched on. A tree that has come to its end begins anew in the next frame; switching it off
/// aborts whatever is running.
/// </summary>
public sealed class BehaviourTree : Component
{
    public required BehaviourTask Root { get; init; }

    public BehaviourStatus Status => Root.Status;

    protected override void EachFrame()
    {
        // at time scale 0 nobody makes decisions
        if (Clock.Delta > 0)
            Root.Run(Object);
    }

    protected override void WhenInactive() => Root.Stop();
}
