using Quendal.Meta;

namespace Quendal.Data;

/// <summary>When the entries of a challenge dungeon start anew.</summary>
public enum DungeonResetInterval { Never, Daily, Weekly, Season, Event, Custom }

internal class DungeonData
{
    public int ID { get; set; }
    public int Order { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public List<QuestData>? DungeonQuests { get; set; }

    /// <summary>By difficulty, <see cref="GameDifficulty.Easy"/> first; null when the sheets have no difficulty for the dungeon.</summary>
    public List<DungeonDifficultyData>? Difficulties { get; set; }

    public int MinDifficulty { get; set; }
    public int MaxDifficulty { get; set; }

    /// <summary>Entries of a challenge dungeon until its next reset; 0 for any number.</summary>
    public int EntriesLimit { get; set; }

    public int FreeEntries { get; set; }

    /// <summary>Entering takes a rewarded advert.</summary>
    public bool AdsEntries { get; set; }

    /// <summary>Negative for none; so are the product identifiers of both prices.</summary>
    public int ShopID { get; set; }

    public int EnterProductID { get; set; }
    public int EnterProductCount { get; set; }
    public int EnterAltProductID { get; set; }
    public int EnterAltProductCount { get; set; }
    public DungeonResetInterval Reset { get; set; }
    public int UnlockAtLevel { get; set; }
    public bool Survivor { get; set; }
}
