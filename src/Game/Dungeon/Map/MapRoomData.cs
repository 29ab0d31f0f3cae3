using Quendal.Data;
using Quendal.DataModel.GoogleSpreadsheets;
using Quendal.Meta;

namespace Quendal.Dungeon;

public enum BonusChunkType
{
    None, Roulette, Altars, Challenge, Healing, Treasure, Equip, Skull, Random, CleanseCurse, Treasure_EternalConflict,
}

public enum EnvironmentType
{
    Random = -100,
    Test = -1,
    Tutorial = 0,
    Forest,
    Stronghold,
    Pyramid,
    Castle,
    Pier,
    Mine,
    JapaneseGarden,
    GoblinVault,
    WavesEvent,
    Challenges = 1000,
}

/// <summary>A room of a map as it was designed. Of the chunks -1 is any.</summary>
internal sealed class MapRoomData
{
    /// <summary>Saved runs know the room by it.</summary>
    public long RoomID { get; set; }

    /// <summary>Where between the dungeon's lowest and highest level its creatures are, in percent.</summary>
    public int CreatureLevel { get; set; }

    public int StartChunk { get; set; } = -1;

    /// <summary>Below -1 for none.</summary>
    public int MainChunk { get; set; } = -1;

    public int BonusChunkIndex { get; set; } = -1;
    public int EndChunk { get; set; } = -1;

    /// <summary>The group of spawners to switch on in a chosen main chunk.</summary>
    public string Spawners { get; set; } = "";

    public BonusChunkType BonusChunk { get; set; }
    public EnvironmentType Environment { get; set; }
    public bool Boss { get; set; }

    /// <summary>From this difficulty on the room is any room.</summary>
    public GameDifficulty RandomRoomOnDifficulty { get; set; } = GameDifficulty.None;

    public bool IgnoreRandom { get; set; }

    public bool CanBeChangedToRandomRoom => CanBeChangedToRandomRoomExecptCurse && !IgnoreRandom;

    public bool CanBeChangedToRandomRoomExecptCurse => !Boss && BonusChunk is not (BonusChunkType.Challenge or BonusChunkType.Healing);

    public BonusChunkType GetBonusChunkType(int difficulty) =>
        RandomRoomOnDifficulty >= 0 && difficulty >= (int)RandomRoomOnDifficulty ? BonusChunkType.Random : BonusChunk;
}
