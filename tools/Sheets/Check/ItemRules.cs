/*
 * Checks that the products which code calls by number exist with the right type, and that items,
 * equipment levels and consumables have usable values. Test starts with the constants of ProductID
 * and the ranges in Kinds, then passes each row of the item sheet to TestItem, and ends with the
 * level sheets and boosters. Bonus columns are left to BonusRules. Rarity turns a sheet's text
 * into an enum value, so that rarities can be compared by order.
 */
using System.Reflection;
using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>Products, items, recipes and what potions and food start.</summary>
internal static class ItemRules
{
    private const string Items = "Item";

    /// <summary>What a number has to be where rules draw from it, scale it or take it from the bag.</summary>
    private static readonly (int First, int Last, ProductType Type)[] Kinds =
    [
        (10, 20, ProductType.ProductCountByLevel), (21, 30, ProductType.ProductCountByRoomLevel), (31, 31, ProductType.ProductCountByDifficulty),
        (100, 103, ProductType.InGameItem), (107, 108, ProductType.Hidden), (1000, 1000, ProductType.RandomHeroCard), (1001, 1001, ProductType.RandomEquipItem),
        (1002, 1002, ProductType.RandomInsignia), (1005, 1011, ProductType.RandomEquipItem), (1012, 1012, ProductType.RandomCraftMaterial),
        (1013, 1015, ProductType.RandomEquipItem), (1100, 1103, ProductType.Chest), (1112, 1112, ProductType.Chest), (900000, 900006, ProductType.Insignia),
        (900500, 900500, ProductType.CraftMaterial), (900550, 900550, ProductType.CraftMaterial), (900600, 900600, ProductType.CraftMaterial),
    ];

    /// <summary>
    /// TestItem looks for equipment in these same sheets, so a new one added here is both checked
    /// row by row and accepted as a home for items.
    /// </summary>
    public static readonly string[] LevelSheets = ["WeaponLevel", "ArmorLevel", "AccessoryLevel"];

    public static void Test(DataCheck check)
    {
        // IsLiteral keeps only constants. The cast below unboxes, so each public constant in
        // ProductID has to be an int; another number type would throw.
        foreach (var product in typeof(ProductID).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.IsLiteral))
        {
            if (check.Find("Products", (int)product.GetRawConstantValue()!)?["Released"] != "true")
                check.Fail("Products", $"{product.GetRawConstantValue()} ({product.Name}) is missing or not released; the game calls it by number");
        }

        foreach (var (first, last, type) in Kinds)
        {
            // Both ends belong to the range: 10 to 20 checks eleven numbers, and 31 to 31 just
            // one.
            for (var id = first; id <= last; id++)
            {
                // The type is compared as text with the enum member's name, so spelling and case
                // must match. A missing product gives null and fails too.
                if (check.Find("Products", id)?["ProductType"] != $"{type}")
                    check.Fail("Products", $"{id} has to be a {type}");
            }
        }

        foreach (var item in check.Rows(Items))
            TestItem(check, item);

        foreach (var sheet in LevelSheets)
        {
            foreach (var group in check.Groups(sheet))
            {
                foreach (var row in group)
                {
                    BonusRules.TestColumns(check, sheet, group.First(), row, "Bonus", 7);
                    // A row without damage needs no attack time; any other must have one above 0.
                    check.Expect(row.Number("Damage") == 0 || row.Number("AttackTime") > 0, sheet, row, "AttackTime", "above 0 for a weapon");
                }
            }
        }

        foreach (var row in check.Rows("ConsumableItems"))
        {
            var booster = check.Find("Boosters", row.Int("BoosterID"));
            // Comparing null with 0 gives false, so an unknown booster fails like one without a
            // duration.
            check.Expect(booster?.Number("Duration") > 0, "ConsumableItems", row, "BoosterID", "a booster with a duration in hours");
        }
    }

    private static void TestItem(DataCheck check, SheetRow item)
    {
        var rarity = (Min: Rarity(item, "RarityMin"), Max: Rarity(item, "RarityMax"));
        check.Expect(rarity.Max >= rarity.Min, Items, item, "RarityMax", "at least RarityMin");
        // Equipment is whatever ItemType lists up to Boots, so the order of that enum matters: a
        // member put before Boots falls under these rules.
        if (Enum.TryParse<ItemType>(item["ItemType"], out var type) && type <= ItemType.Boots)
        {
            check.Expect(rarity.Max >= ItemRarity.Legendary, Items, item, "RarityMax", "Legendary or higher: items are fused up to there");
            check.Expect(LevelSheets.Any(sheet => check.Exists(sheet, item.Key)), Items, item, "ID", "in the level sheet of its type");
        }

        if (type == ItemType.CraftMaterial)
            check.Expect(rarity.Min == rarity.Max, Items, item, "RarityMax", "the same as RarityMin: a material has one rarity");
        // Only the minimum is compared, because the rule above already ties a craft material's
        // maximum to it.
        if (item.Key is 900500 or 900600)
            check.Expect(rarity.Min == (item.Key == 900500 ? ItemRarity.Legendary : ItemRarity.Mythical),
                Items, item, "RarityMin", "the rarity that fusing asks for");
    }

    /// <summary>
    /// Text that names no rarity gives the enum's zero value instead of an exception.
    /// </summary>
    public static ItemRarity Rarity(SheetRow row, string column) => Enum.TryParse<ItemRarity>(row[column], out var rarity) ? rarity : default;
}
