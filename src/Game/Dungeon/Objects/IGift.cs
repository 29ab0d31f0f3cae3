namespace Quendal.Dungeon;

/// <summary>Something in a room that gives what it has once: an altar, a chest, a crate.</summary>
internal interface IGift
{
    bool IsTaken { get; }

    /// <summary>It was taken before the run was continued: it gives nothing any more. Called before the room is ready.</summary>
    void Empty();
}
