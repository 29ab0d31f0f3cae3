namespace Quendal.Data;

/// <summary>Creatures that appear together.</summary>
internal sealed class CreaturePackData
{
    public List<CreaturePackEntryData> Entries { get; set; } = [];
}

internal sealed class CreaturePackEntryData
{
    public required CreatureData Creature { get; set; }
    public int Count { get; set; }

    /// <summary>The entry appears from this difficulty to <see cref="DifficultyMax"/>, both included.</summary>
    public GameDifficulty DifficultyMin { get; set; }

    public GameDifficulty DifficultyMax { get; set; }
}

internal sealed class CreaturePackCollectionData
{
    public List<CreaturePackData> CreaturePacks { get; set; } = [];
}
