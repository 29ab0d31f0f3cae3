namespace Quendal.Dungeon;

// unfinished
/// <summary>A door out of the room, open once the room is cleared.</summary>
internal sealed class EndPortal : Component
{
    static EndPortal() => Statics.OnReset(() => OnEndPortalReached = null);

    public static event Action<EndPortal>? OnEndPortalReached;

    public bool LeftDoor { get; init; } = true;

    internal void Reach() => OnEndPortalReached?.Invoke(this);
}
