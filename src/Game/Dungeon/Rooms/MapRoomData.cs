using System.Text.Json.Serialization;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>A room as its map describes it. Which pieces it is built of may be left to chance.</summary>
internal sealed record MapRoomData
{
    public const int RandomChunk = -1;

    /// <summary>The end piece with an altar before its doors.</summary>
    public const int WaysideAltar = 1;

    /// <summary>Saves hold it, so a room's identifier must never change.</summary>
    public long RoomID { get; init; }

    /// <summary>Where the room's creatures stand between the lowest and the highest level of the difficulty, in percent.</summary>
    public int CreatureLevel { get; init; }

    /// <summary>This and the next three are indices into the environment's lists.</summary>
    public int StartChunk { get; init; } = RandomChunk;

    /// <summary>Below <see cref="RandomChunk"/> the room has no main piece.</summary>
    public int MainChunk { get; init; } = RandomChunk;

    public int BonusChunkIndex { get; init; } = RandomChunk;

    /// <summary>If random, the number of doors decides.</summary>
    public int EndChunk { get; init; } = RandomChunk;

    /// <summary>The group of waves that a chosen main piece starts with.</summary>
    public string Spawners { get; init; } = "";

    public BonusChunkType BonusChunk { get; init; }
    public EnvironmentType Environment { get; init; }
    public bool Boss { get; init; }

    /// <summary>From this difficulty on, chance decides what the room is.</summary>
    [JsonConverter(typeof(JsonStringEnumConverter<GameDifficulty>))]
    public GameDifficulty RandomRoomOnDifficulty { get; init; } = GameDifficulty.None;

    /// <summary>The curse of random rooms spares it.</summary>
    public bool IgnoreRandom { get; init; }

    [JsonIgnore]
    public bool HasWaysideAltar => EndChunk == WaysideAltar;

    /// <summary>There is nobody to fight.</summary>
    [JsonIgnore]
    public bool IsRest => MainChunk < RandomChunk;

    [JsonIgnore]
    public bool CanBeChangedToRandomRoom => CanBeChangedToRandomRoomExecptCurse && !IgnoreRandom;

    /// <summary>Whether the room's kind can become random, except for what <see cref="IgnoreRandom"/> says about the curse.</summary>
    [JsonIgnore]
    public bool CanBeChangedToRandomRoomExecptCurse => !Boss && BonusChunk is not (BonusChunkType.Challenge or BonusChunkType.Healing);

    /// <summary>A well without a fight, in the same place. Its identifier is negative, so that a saved run knows it.</summary>
    public MapRoomData AsWell() => this with
    {
        RoomID = -RoomID,
        BonusChunk = BonusChunkType.Healing,
        BonusChunkIndex = RandomChunk,
        MainChunk = RandomChunk - 1,
        RandomRoomOnDifficulty = GameDifficulty.None,
    };

    public BonusChunkType GetBonusChunkType(GameDifficulty difficulty) =>
        RandomRoomOnDifficulty >= GameDifficulty.Easy && difficulty >= RandomRoomOnDifficulty ? BonusChunkType.Random : BonusChunk;
}
