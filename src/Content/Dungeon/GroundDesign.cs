namespace Quendal.Content;

/// <summary>Stands on the ground of a room and tells those pieces that are built behind it what they lead on from.</summary>
internal sealed class GroundDesign(PlannedChunk ground) : Component
{
    /// <summary>The ground of the room that is being built; null as long as there is none, as in a room without a fight.</summary>
    public static PlannedChunk? Current => World.First<GroundDesign>()?.Ground;

    private PlannedChunk Ground => ground;
}
