/*
 * Describes perks as plain data, which Perk reads by the player's level, the index of a row in
 * Levels.
 */
using Quendal.Abilities;

namespace Quendal.Data;

public enum PerkCategory { Combat, Profession, Other, Survivor }

/// <summary>A perk of the account with a row for each level, the first learnt one first.</summary>
internal sealed class PerkData
{
    public int ID { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public int Order { get; set; }
    public int IconID { get; set; }
    public PerkCategory Category { get; set; }
    /// <summary>
    /// Needs at least one row, since Perk clamps levels between 0 and the last index.
    /// </summary>
    public List<PerkLevelData> Levels { get; set; } = [];

    /// <summary>
    /// Belongs before the Perk is built, whose constructor checks once whether the bonus types
    /// differ.
    /// </summary>
    public void SetLevelsData(List<PerkLevelData> levels) => Levels = levels;
}

internal sealed class PerkLevelData
{
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public ProductData? PriceProduct { get; set; }
    public int PriceProductCount { get; set; }
    public int RequiredLevel { get; set; }
    public string Description { get; set; } = "";
}
