/*
 * Describes items as data: equipment, consumables, recipes and set bonuses, the first three on a
 * common base. Only equipment changes with its level: EquipItemData keeps key rows, picks the two
 * around a level through KeyRows, and EquipItemLevelData.Lerp blends them into a new row. Level
 * rows and set bonuses share the seven slots of BonusSlots, which GetBonuses gives out as one
 * array.
 */
using Quendal.Abilities;

namespace Quendal.Data;

internal class BaseItemData
{
    /// <summary>The product that the item is.</summary>
    public int ID { get; set; }

    public int IconID { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public ItemType ItemType { get; set; }
    public WeaponType WeaponType { get; set; }
    public ItemRarity RarityMin { get; set; }
    public ItemRarity RarityMax { get; set; }
    public int DismantleLootpackID { get; set; }
}

internal class EquipItemData : BaseItemData
{
    private List<EquipItemLevelData> _levels = [];

    public int EquipPrefabID { get; set; }
    public int SetBonusID { get; set; }

    /// <summary>What reaching a level costs; one map serves all items of a type.</summary>
    public Dictionary<int, ItemUpgradePriceData> LevelsPrice { get; set; } = [];

    /// <summary>
    /// Must come before GetLevelData, which fails on the empty list that a new item starts with.
    /// The list is kept as given, ordered by level with ten levels between rows.
    /// </summary>
    public void SetLevelsData(List<EquipItemLevelData> levels) => _levels = levels;

    /// <summary>
    /// Level 42 takes rows 4 and 5 with a share of 0.2; from level 100 on row 10 serves as both.
    /// Each call builds a new row, so a caller may change the result without touching the key rows.
    /// </summary>
    public EquipItemLevelData GetLevelData(int level)
    {
        var (lower, upper, share) = KeyRows.Around(_levels, level);
        return EquipItemLevelData.Lerp(lower, upper, share);
    }
}

/// <summary>Seven bonuses with their values; <see cref="BonusType.None"/> where a slot is empty.</summary>
internal abstract class BonusSlots
{
    /// <summary>
    /// Goes together with the pairs below, GetBonuses and EquipItemLevelData.Lerp: another slot has
    /// to be added to all of them.
    /// </summary>
    public const int Count = 7;

    public BonusType Bonus0 { get; set; }
    public float Value0 { get; set; }
    public BonusType Bonus1 { get; set; }
    public float Value1 { get; set; }
    public BonusType Bonus2 { get; set; }
    public float Value2 { get; set; }
    public BonusType Bonus3 { get; set; }
    public float Value3 { get; set; }
    public BonusType Bonus4 { get; set; }
    public float Value4 { get; set; }
    public BonusType Bonus5 { get; set; }
    public float Value5 { get; set; }
    public BonusType Bonus6 { get; set; }
    public float Value6 { get; set; }

    /// <summary>
    /// Makes a new array at each call, in slot order and with the empty slots left in, so callers
    /// have to pass over BonusType.None themselves.
    /// </summary>
    public (BonusType Type, float Value)[] GetBonuses() =>
        [(Bonus0, Value0), (Bonus1, Value1), (Bonus2, Value2), (Bonus3, Value3), (Bonus4, Value4), (Bonus5, Value5), (Bonus6, Value6)];
}

internal sealed class EquipItemLevelData : BonusSlots
{
    public int ProjectileID { get; set; }
    public int ChargeProjectileID { get; set; }
    public float Damage { get; set; }
    public float AttackTime { get; set; }

    /// <summary>Values are interpolated; the bonus types come from the lower row.</summary>
    public static EquipItemLevelData Lerp(EquipItemLevelData from, EquipItemLevelData to, float lerp)
    {
        // The copy brings along what cannot be blended: the bonus types and both projectile
        // identifiers, which therefore change only at every tenth level. Slots are paired by
        // number, so Value0 of 10 and 20 at a share of 0.5 gives 15 under the lower row's Bonus0.
        var row = (EquipItemLevelData)from.MemberwiseClone();
        row.Damage = KeyRows.Lerp(from.Damage, to.Damage, lerp);
        row.AttackTime = KeyRows.Lerp(from.AttackTime, to.AttackTime, lerp);
        row.Value0 = KeyRows.Lerp(from.Value0, to.Value0, lerp);
        row.Value1 = KeyRows.Lerp(from.Value1, to.Value1, lerp);
        row.Value2 = KeyRows.Lerp(from.Value2, to.Value2, lerp);
        row.Value3 = KeyRows.Lerp(from.Value3, to.Value3, lerp);
        row.Value4 = KeyRows.Lerp(from.Value4, to.Value4, lerp);
        row.Value5 = KeyRows.Lerp(from.Value5, to.Value5, lerp);
        row.Value6 = KeyRows.Lerp(from.Value6, to.Value6, lerp);
        return row;
    }
}

internal class ConsumableItemData : BaseItemData
{
    /// <summary>The booster that using the item starts, at this level.</summary>
    public int BoosterID { get; set; }

    public int BoosterRank { get; set; }
}

internal class CraftItemRecipeData : BaseItemData
{
    /// <summary>The pack whose roll lists the materials.</summary>
    public int MaterialsLootpackID { get; set; }

    public int PriceProductID { get; set; }
    public int PriceProductCount { get; set; }

    /// <summary>
    /// A recipe has a single rarity, read from the lower bound; RarityMax plays no part in it.
    /// </summary>
    public ItemRarity Rarity => RarityMin;
}

internal sealed class ItemSetBonusData : BonusSlots
{
    public int ID { get; set; }
}
