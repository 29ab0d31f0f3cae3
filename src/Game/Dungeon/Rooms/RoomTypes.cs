using System.Text.Json.Serialization;

namespace Quendal.Dungeon;

/// <summary>What a room has to offer; the numbers are those of the signs over the doors.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<BonusChunkType>))]
public enum BonusChunkType
{
    None,
    Roulette,
    Altars,
    Challenge,
    Healing,
    Treasure,
    Equip,
    Skull,
    Random,
    CleanseCurse,
    Treasure_EternalConflict,
}

/// <summary>The place that a room belongs to.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EnvironmentType>))]
public enum EnvironmentType
{
    /// <summary>Any environment that allows it.</summary>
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

public enum ChallengeRoomType { None, Traps, CraftResources, Fight, Survive, Puzzle }

/// <summary>What the end of a room leads to.</summary>
public enum EndChunkType { Common, Boss, Special }
