/*
 * Holds the candidates for a vein, one inner list per difficulty, and tells for each which random
 * identifier and bonuses its roll uses.
 */
using Quendal.Abilities;

namespace Quendal.Dungeon;

public enum ResourceType { Ore, Wood }

/// <summary>What veins a place in a room may hold, by difficulty.</summary>
internal sealed class VeinsData
{
    public List<List<VeinData>> Difficulties { get; init; } = [];
}

internal sealed class VeinData : SpawnChance
{
    public required ResourceType ResourceType { get; init; }
    public required Rarity Rarity { get; init; }

    /// <summary>
    /// Rare ore gives "Ore_Rare"; rows of equal type and rarity share the identifier, whatever
    /// their difficulty.
    /// </summary>
    public override string GuaranteedRandomID => $"{ResourceType}_{Rarity}";

    /// <summary>
    /// Order matters, as the discards take what is left: ore neither Common nor Rare counts as
    /// Epic.
    /// </summary>
    public override BonusType BaseBonus => (ResourceType, Rarity) switch
    {
        (ResourceType.Ore, Rarity.Common) => BonusType.CommonOreSpawnChanceLerpBase,
        (ResourceType.Ore, Rarity.Rare) => BonusType.RareOreSpawnChanceLerpBase,
        (ResourceType.Ore, _) => BonusType.EpicOreSpawnChanceLerpBase,
        (_, Rarity.Common) => BonusType.CommonWoodSpawnChanceLerpBase,
        (_, Rarity.Rare) => BonusType.RareWoodSpawnChanceLerpBase,
        _ => BonusType.EpicWoodSpawnChaceLerpBase,
    };

    public override BonusType MultiplierBonus => ResourceType == ResourceType.Ore ? BonusType.OreSpawnChancePercent : BonusType.WoodSpawnChancePercent;
}
