/*
 * Holds rows for items, for what upgrades cost, and for crafting and consumables. LevelPrice has
 * the price and one material count; the classes derived from it only say which product is the
 * material.
 */
using Quendal.Data;

namespace Quendal.DataModel.GoogleSpreadsheets;

/// <summary>Only wearable items use all columns.</summary>
internal sealed class Item : EquipItemData;

/// <summary>An upgrade step, under the level that it reaches.</summary>
internal abstract class LevelPrice
{
    public int ID { get; set; }
    public int PriceProductID { get; set; }
    public int PriceProductCount { get; set; }
    public int MaterialProductCount { get; set; }
}

internal sealed class HeroLevelPrice : LevelPrice
{
    public int MaterialProductID { get; set; }
}

internal sealed class WeaponLevelPrice : LevelPrice
{
    /// <summary>
    /// Both kinds of weapon share the inherited count: with MaterialProductCount at 5, the row has
    /// 5 for either material.
    /// </summary>
    public int RangedWeaponMaterialProductID { get; set; }
    public int MeleeWeaponMaterialProductID { get; set; }
}

internal sealed class ArmorLevelPrice : LevelPrice
{
    public int HelmetMaterialProductID { get; set; }
    public int ArmorMaterialProductID { get; set; }
    public int BootsMaterialProductID { get; set; }
}

internal sealed class AccessoryLevelPrice : LevelPrice
{
    public int RingMaterialProductID { get; set; }
    public int AmuletMaterialProductID { get; set; }
}

/// <summary>
/// Not a LevelPrice: its materials come as one loot pack ID instead of a product and a count.
/// </summary>
internal sealed class CraftItemRecipe
{
    public int ID { get; set; }
    public int MaterialsLootpackID { get; set; }
    public int PriceProductID { get; set; }
    public int PriceProductCount { get; set; }
}

internal sealed class ConsumableItemRecord
{
    public int ID { get; set; }
    public int BoosterID { get; set; }
    public int BoosterRank { get; set; }
}
