using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Makes items from their products. Products without an item record give null.</summary>
internal sealed class ItemFactory(GameDesignDatabase database)
{
    public BaseItem? CreateItem(ProductStack stack) => CreateItem(stack.ProductID, stack.Count, stack.Level, stack.Rarity);

    /// <summary>As it was saved: equipment has no count, so that says how much of its level was a gift.</summary>
    public BaseItem? CreateItem(ItemStack stack)
    {
        var item = CreateItem(stack.ID, stack.Count, stack.Level, stack.Rarity);
        if (item is EquipItem piece)
            piece.Given = stack.Count - 1;
        return item;
    }

    public BaseItem? CreateItem(int id, int count, int level, ItemRarity rarity) => CreateItem(database.GetItemData(id), count, level, rarity);

    /// <summary>The rarity is clamped to the range of the item's design. Equipment ignores the count, everything else the level.</summary>
    public BaseItem? CreateItem(BaseItemData? data, int count, int level, ItemRarity rarity)
    {
        if (data is null)
            return null;
        if (rarity < data.RarityMin)
            rarity = data.RarityMin;
        else if (rarity > data.RarityMax)
            rarity = data.RarityMax;
        return data switch
        {
            EquipItemData equip => new EquipItem(equip, level, rarity),
            ConsumableItemData consumable => new ConsumableItem(consumable, count, rarity),
            _ => new MaterialItem(data, count, rarity),
        };
    }
}
