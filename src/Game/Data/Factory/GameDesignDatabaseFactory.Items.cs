/*
 * Sorts the item sheet into wearable, material and hidden items, and builds recipes and
 * consumables on top of items or products. Wearable items are the sheet rows themselves, completed
 * with levels and prices; the others are copies. The item type decides where a row goes, through
 * GetLevelsData for wearables and through a range of types in GetItems for the rest. Recipes and
 * consumables look up their item first and fall back to the product of the same id.
 */
using Quendal.Core;
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Quendal.Data;

internal static partial class GameDesignDatabaseFactory
{
    /// <summary>Items that can be worn. Each type has its level sheet, and one map of prices for all its items.</summary>
    private static Dictionary<int, EquipItemData> GetEquipItems(Tables tables)
    {
        // Types that share a price sheet pay the same price and the same number of materials at a
        // level; just the material differs, picked by the column that the lambda reads.
        var prices = new Dictionary<ItemType, Dictionary<int, ItemUpgradePriceData>>
        {
            [ItemType.MeleeWeapon] = GetUpgradePrice(tables.WeaponLevelPrice, row => row.MeleeWeaponMaterialProductID),
            [ItemType.RangedWeapon] = GetUpgradePrice(tables.WeaponLevelPrice, row => row.RangedWeaponMaterialProductID),
            [ItemType.Armor] = GetUpgradePrice(tables.ArmorLevelPrice, row => row.ArmorMaterialProductID),
            [ItemType.Helmet] = GetUpgradePrice(tables.ArmorLevelPrice, row => row.HelmetMaterialProductID),
            [ItemType.Boots] = GetUpgradePrice(tables.ArmorLevelPrice, row => row.BootsMaterialProductID),
            [ItemType.Ring] = GetUpgradePrice(tables.AccessoryLevelPrice, row => row.RingMaterialProductID),
            [ItemType.Amulet] = GetUpgradePrice(tables.AccessoryLevelPrice, row => row.AmuletMaterialProductID),
        };

        Dictionary<int, EquipItemData> items = [];
        foreach (var (id, row) in tables.Item)
        {
            // This has to come before the price lookup: the price map has no key for a type that
            // cannot be worn, and its indexer would throw. A wearable item without level rows
            // throws in Need instead of being skipped.
            if (GetLevelsData(id, row.ItemType, tables) is not { } levels)
                continue;
            row.LevelsPrice = prices[row.ItemType];
            row.SetLevelsData(levels);
            items.Add(id, row);
        }

        return items;
    }

    /// <summary>
    /// Keyed like the price sheet, by level row, not by item. The constraint gives access to the
    /// columns that all price sheets share, and the delegate supplies the one that they don't.
    /// </summary>
    private static Dictionary<int, ItemUpgradePriceData> GetUpgradePrice<T>(Dictionary<int, T> rows, Func<T, int> material)
        where T : Rows.LevelPrice =>
        rows.ToDictionary(entry => entry.Key, entry => new ItemUpgradePriceData
        {
            Price = new ProductStack(entry.Value.PriceProductID, entry.Value.PriceProductCount),
            Material = new ProductStack(material(entry.Value), entry.Value.MaterialProductCount),
        });

    /// <summary>Null for what cannot be worn.</summary>
    private static List<EquipItemLevelData>? GetLevelsData(int itemID, ItemType type, Tables tables) => type switch
    {
        ItemType.MeleeWeapon or ItemType.RangedWeapon => tables.WeaponLevel.Need(itemID),
        ItemType.Armor or ItemType.Helmet or ItemType.Boots => tables.ArmorLevel.Need(itemID),
        ItemType.Ring or ItemType.Amulet => tables.AccessoryLevel.Need(itemID),
        _ => null,
    };

    /// <summary>
    /// Takes all types numbered from Insignia to CraftMaterial, both ends included, so the order of
    /// the ItemType members matters here.
    /// </summary>
    private static Dictionary<int, BaseItemData> GetMaterialItems(Tables tables) => GetItems(tables, ItemType.Insignia, ItemType.CraftMaterial);

    /// <summary>Items that no list shows. Every product that is no other item is one of these, so that each has a picture and a name.</summary>
    private static Dictionary<int, BaseItemData> GetHiddenItems(Tables tables)
    {
        var items = GetItems(tables, ItemType.Recipe, ItemType.Hidden);
        foreach (var (id, product) in tables.Products)
        {
            // Products with an item row have their place already, here or in another table.
            // Skipping them also keeps the Add below from throwing on an id that GetItems has
            // brought in. Unreleased products do pass.
            if (tables.Item.ContainsKey(id))
                continue;
            var item = Copy<BaseItemData>(product);
            // Set after the copy, so that it holds whatever the product row brought.
            item.ItemType = ItemType.Hidden;
            items.Add(id, item);
        }

        return items;
    }

    /// <summary>Plain items, neither wearable nor usable: callers tell those by their class.</summary>
    private static Dictionary<int, BaseItemData> GetItems(Tables tables, ItemType first, ItemType last) =>
        tables.Item.Where(entry => entry.Value.ItemType >= first && entry.Value.ItemType <= last)
            .ToDictionary(entry => entry.Key, entry => Copy<BaseItemData>(entry.Value));

    /// <summary>Recipes of released products.</summary>
    private static Dictionary<int, CraftItemRecipeData> GetRecipesData(Tables tables, Dictionary<int, Rows.CraftItemRecipe> recipes)
    {
        Dictionary<int, CraftItemRecipeData> result = [];
        foreach (var (id, row) in recipes)
        {
            // Drops a recipe both when its product is unknown and when it is known but unreleased.
            if (tables.Products.GetValueOrDefault(id) is not { Released: true } product)
                continue;
            var recipe = Copy<CraftItemRecipeData>(row);
            // Mapped second, onto the values from the recipe row. The cast to object lets an item
            // or a product, two different types, serve as the source.
            DI.Map(recipe, tables.Item.GetValueOrDefault(id) ?? (object)product);
            result.Add(id, recipe);
        }

        return result;
    }

    private static Dictionary<int, ConsumableItemData> GetConsumableItems(Tables tables)
    {
        Dictionary<int, ConsumableItemData> result = [];
        foreach (var (id, row) in tables.ConsumableItems)
        {
            var consumable = Copy<ConsumableItemData>(row);
            // No release check here, unlike the recipes. With neither item nor product the error
            // is only logged, and the consumable is still added with the values of its own row.
            if ((tables.Item.GetValueOrDefault(id) ?? (object?)tables.Products.GetValueOrDefault(id)) is { } item)
                DI.Map(consumable, item);
            else
                Log.Error($"Chybi produkt, nebo item pro recept: {id}");
            result.Add(id, consumable);
        }

        return result;
    }
}
