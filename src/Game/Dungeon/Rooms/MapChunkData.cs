using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>A piece that a room may be built of.</summary>
internal sealed record MapChunkData(AssetRef<Template> Chunk)
{
    /// <summary>The group of waves that it starts with; empty for its first.</summary>
    public string Spawners { get; init; } = "";

    /// <summary>The lowest difficulty that a challenge may come on.</summary>
    public GameDifficulty AvailableOnDifficulty { get; init; } = GameDifficulty.Easy;
}
