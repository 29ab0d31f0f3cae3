using Quendal.Abilities;

namespace Quendal.Dungeon;

public enum Rarity { Common, Rare, Epic }

/// <summary>What chests a place in a room may hold, by difficulty. The first whose roll succeeds is placed.</summary>
internal sealed class TreasureChestsData
{
    public List<List<TreasureChestData>> Difficulties { get; init; } = [];
}

internal sealed class TreasureChestData : SpawnChance
{
    public required Rarity Rarity { get; init; }

    /// <summary>In percent. A chest whose template has no lock is never locked.</summary>
    public float ChanceToLocked { get; init; }

    public float LockedChance => ChanceToLocked / 100;

    public string LockGuaranteedRandomID => $"TreasureChest_{Rarity}_lock";

    public override string GuaranteedRandomID => $"TreasureChest_{Rarity}_spawn";

    public override BonusType BaseBonus => Rarity switch
    {
        Rarity.Rare => BonusType.RareChestSpawnChanceLerpBase,
        Rarity.Epic => BonusType.EpicChestSpawnChanceLerpBase,
        _ => BonusType.CommonChestSpawnChanceLerpBase,
    };

    public override BonusType MultiplierBonus => BonusType.ChestSpawnChancePercent;
}
