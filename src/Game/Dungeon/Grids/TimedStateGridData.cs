namespace Quendal.Dungeon;

/// <summary>One pattern of a timed grid: which tiles are on in which frame.</summary>
internal sealed class TimedStateGridData
{
    public int SizeX { get; init; }

    public int SizeY { get; init; }

    /// <summary>The index of the last frame, not their number; at most 63.</summary>
    public int Frames { get; init; }

    /// <summary>Row by row.</summary>
    public TimedStateGridTileData[] Tiles { get; set; } = [];

    public TimedStateGridTileData GetTile(int x, int y) => Tiles[x + y * SizeX];

    /// <summary>Tiles that do not fit the size are replaced by ones that are never on.</summary>
    public void ValidateGridData()
    {
        if (Tiles.Length != SizeX * SizeY)
            Tiles = [.. Enumerable.Range(0, SizeX * SizeY).Select(_ => new TimedStateGridTileData())];
    }
}
