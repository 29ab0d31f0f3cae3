using Quendal.Abilities;

namespace Quendal.Data;

internal sealed class TalentData
{
    public int ID { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconID { get; set; }

    /// <summary>The index of the skin that the hero needs for it; 0 or less for none.</summary>
    public int RequiredSkinID { get; set; }

    public List<TalentLevelData> Levels { get; private set; } = [];

    public void SetLevelsData(List<TalentLevelData> levels) => Levels = levels;

    public TalentLevelData GetLevelData(int level) => Levels[Math.Min(level, Levels.Count - 1)];
}

internal sealed class TalentLevelData
{
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public int HeroCardCount { get; set; }

    /// <summary>Paid beside the hero cards; may be null.</summary>
    public ProductStack? Price { get; set; }
}

/// <summary>The talents of the hero with the same identifier.</summary>
internal sealed class TalentTreeData
{
    public int ID { get; set; }
    public List<TalentTreeLineData> Lines { get; set; } = [];
}

internal sealed class TalentTreeLineData
{
    public int TreeID { get; set; }
    public int LineID { get; set; }

    /// <summary>The hero's level from which the line is open.</summary>
    public int RequiredLevel { get; set; }

    /// <summary>Always three.</summary>
    public List<ExtendedTalentData> Talents { get; set; } = [];
}

/// <summary>A place in a tree. <paramref name="TalentData"/> is null where the sheet names a talent that does not exist.</summary>
internal sealed record ExtendedTalentData(TalentData? TalentData, bool AllHeroes);
