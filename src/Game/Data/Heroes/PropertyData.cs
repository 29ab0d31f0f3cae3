using Quendal.Abilities;

namespace Quendal.Data;

/// <summary>A bonus as a line of a screen.</summary>
internal abstract class BasePropertyData
{
    public BonusType Bonus { get; set; }
    public float Value { get; set; }
    public bool Locked { get; set; }
}

internal sealed class HeroTalentPropertyData : BasePropertyData
{
    public int RequiredRank { get; set; }
    public int RequiredLevel { get; set; }
    public bool LockedByLevel { get; set; }
}

internal sealed class PerkPropertyData : BasePropertyData
{
    public int RequiredRank { get; set; }
    public int RequiredLevel { get; set; }
    public bool LockedByLevel { get; set; }
    public string? OverridenDescription { get; set; }
}

internal sealed class CurrentStatsPropertyData : BasePropertyData
{
    public string? OverridenDescription { get; set; }
    public float SecondValue { get; set; }
    public string? LocPropertyName { get; set; }

    /// <summary>What a run makes of <see cref="BasePropertyData.Value"/>, on a line of damage of <see cref="SecondValue"/>. Null for the same.</summary>
    public float? ValueInRun { get; set; }

    /// <summary>On a line of text: the key of the text that is true in a run. Null for the same.</summary>
    public string? DescriptionInRun { get; set; }
}
