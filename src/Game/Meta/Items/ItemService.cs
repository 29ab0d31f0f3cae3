/*
 * Creates items through the factory, adds up upgrade prices from the equipment's level table and
 * sorts types into material, consumable and hidden. An upgrade takes separate calls: the costs are
 * read from the item's current level, so they must be fetched before Upgrade. Affordability is
 * left to the product service, and set data comes straight from the design database.
 */
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Makes items, and knows what upgrades of equipment cost. Callers pay before they upgrade: nothing here does.</summary>
internal sealed class ItemService(GameDesignDatabase gdd, ItemFactory itemFactory, ProductService productService)
{
    public event Action<EquipItem>? OnItemUpgraded;

    public BaseItem? CreateItem(int id, int count, int level, ItemRarity rarity) => itemFactory.CreateItem(id, count, level, rarity);

    public BaseItem? CreateItem(ItemStack stack) => itemFactory.CreateItem(stack);

    /// <summary>The items that the stack stands for; a product that is no item gives a null entry.</summary>
    public List<BaseItem?> CreateItems(ProductStack stack)
    {
        List<ProductStack> content = [];
        // Fills the list with the concrete stacks behind a placeholder; Common is passed as both
        // the lowest and the highest rarity.
        productService.GenerateProductContent(stack, content, ItemRarity.Common, ItemRarity.Common);
        // One entry per stack in the same order, so nulls keep their position.
        return content.ConvertAll(itemFactory.CreateItem);
    }

    public bool UpgradeIsAvailable(EquipItem item) => item.CanUpgrade;

    /// <summary>Always true: upgrades are available beyond the account's level.</summary>
    public bool UpgradeIsAvalableByLevelSystem(EquipItem item) => true;

    public bool CanUpgrade(EquipItem item, bool ignoreCurrency) => productService.CanPay(GetUpgradeCosts(item), ignoreCurrency);

    /// <summary>Empty beyond the last level that has a price.</summary>
    public List<ProductStack> GetUpgradeCosts(EquipItem item) => GetUpgradeCosts(item, item.Level, item.Level + 1, ignoreCurrency: false);

    /// <summary>All upgrades between two levels together, each product once.</summary>
    public List<ProductStack> GetUpgradeCosts(EquipItem item, int from, int to, bool ignoreCurrency)
    {
        List<ProductStack> costs = [];
        // Prices are keyed by the level reached, so the starting level is not charged: from 3 to 5
        // adds rows 4 and 5. Nothing is added when to is not above from.
        for (var level = from + 1; level <= to; level++)
        {
            if (!item.Data.LevelsPrice.TryGetValue(level, out var price))
                continue;
            if (!ignoreCurrency)
                Add(price.Price);
            Add(price.Material);
        }

        // Runs after the summing, so parts without a positive count never reach callers.
        costs.RemoveAll(cost => cost.Count <= 0);
        return costs;

        void Add(ProductStack part)
        {
            // Merging changes the count of the entry in the list, which is why a new stack is made
            // for a product's first part: the design's price row must not grow.
            if (costs.Find(cost => cost.ProductID == part.ProductID) is { } known)
                known.Count += part.Count;
            else
                costs.Add(new ProductStack(part));
        }
    }

    public void Upgrade(EquipItem item)
    {
        item.Upgrade();
        // Raised after the item's own upgrade, so listeners see its result.
        OnItemUpgraded?.Invoke(item);
    }

    /// <summary>How many designs belong to the set.</summary>
    public int GetSetPiecesCount(int setBonusID) => gdd.EquipItems.Values.Count(item => item.SetBonusID == setBonusID);

    public ItemSetBonusData? GetItemSetBonusData(int setBonusID) => gdd.ItemSetBonuses.GetValueOrDefault(setBonusID);

    public static bool IsMaterialItemType(ProductType type) =>
        type is ProductType.Currency or ProductType.HeroCard or ProductType.Insignia or ProductType.HeroUpgradeItem or ProductType.CraftMaterial;

    /// <summary>
    /// A range over the enum's numeric order: a type inserted between these two would count as
    /// material too.
    /// </summary>
    public static bool IsMaterialItemType(ItemType type) => type is >= ItemType.Insignia and <= ItemType.CraftMaterial;

    public static bool IsHiddenItemType(ItemType type) => type is >= ItemType.Recipe and <= ItemType.Hidden;

    public static bool IsConsumableItemType(ProductType type) => type == ProductType.Consumable;

    public static bool IsConsumableItemType(ItemType type) => type is ItemType.Potion or ItemType.Food;

    public static MaterialItemCategory GetMaterialCategory(ProductType type) =>
        type == ProductType.HeroCard ? MaterialItemCategory.HeroMaterials : MaterialItemCategory.Materials;

    /// <summary>
    /// Everything but hero cards lands in Materials, even types that are no material; Socketables
    /// is never returned.
    /// </summary>
    public static MaterialItemCategory GetMaterialCategory(ItemType type) =>
        type == ItemType.HeroCard ? MaterialItemCategory.HeroMaterials : MaterialItemCategory.Materials;
}
