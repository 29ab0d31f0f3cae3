namespace Quendal.Dungeon;

/// <summary>The patterns that a grid of one size chooses from.</summary>
internal sealed class TimedStateGridDataStorage
{
    /// <summary>A note for designers; the game does not read it.</summary>
    internal string _comment = "";

    public int SizeX { get; init; }

    public int SizeY { get; init; }

    public List<TimedStateGridData> Data { get; init; } = [];
}
