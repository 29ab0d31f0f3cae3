using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Makes the item that a product is.</summary>
internal sealed class ItemFactory(GameDesignDatabase gdd)
{
    public BaseItem? CreateItem(ProductStack stack) => CreateItem(stack.ProductID, stack.Count, stack.Level, stack.Rarity);

    public BaseItem? CreateItem(ItemStack stack) => CreateItem(stack.ID, stack.Count, stack.Level, stack.Rarity);

    /// <summary>None for a product that is no item.</summary>
    public BaseItem? CreateItem(int id, int count, int level, ItemRarity rarity) => CreateItem(gdd.GetItemData(id), count, level, rarity);

    /// <summary>The rarity is kept within what the design allows.</summary>
    public static BaseItem? CreateItem(BaseItemData? data, int count, int level, ItemRarity rarity)
    {
        if (data is null)
            return null;
        rarity = rarity < data.RarityMin ? data.RarityMin : rarity > data.RarityMax ? data.RarityMax : rarity;
        return data switch
        {
            EquipItemData equipment => new EquipItem(equipment, level, rarity),
            ConsumableItemData consumable => new ConsumableItem(consumable, count, rarity),
            _ => new MaterialItem(data, count, rarity),
        };
    }
}
