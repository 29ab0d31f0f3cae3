using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Round the place where a run begins the traps rest, as in a room that is won: whoever has just come looks about, and may have something to choose. Only
/// the rooms of challenges are about their traps, and a boss has his own.
/// </summary>
internal sealed class PeaceOfTraps : Component
{
    public required float Radius { get; init; }

    protected override void WhenCreated() => MapEventsModule.OnRoomCreated += Clear;

    protected override void WhenDestroyed() => MapEventsModule.OnRoomCreated -= Clear;

    private void Clear()
    {
        if (Workflow.Instance.DIContainer.Get<MapDataModule>() is { IsChallengeDungeon: true } or { CurrentRoomIsLast: true })
            return;
        var near = World.All<TrapMark>(inactiveToo: true).FindAll(mark => mark.Covers(Object.Position, Radius));
        foreach (var trap in World.All<Trap>())
            if (Vector3.Distance(trap.Object.Position, Object.Position) < Radius || near.Exists(mark => mark.Object.GetAbove<Trap>() == trap))
                trap.Controller.GetModule<DeactivateTrapModule>()?.Deactivate();
    }
}
