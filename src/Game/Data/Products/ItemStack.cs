using Quendal.Meta;

namespace Quendal.Data;

/// <summary>
/// An item as saves and recipes hold it. Two stacks of one live item are equal whatever their values, so a stack is no key for a table.
/// </summary>
internal sealed class ItemStack : ISaveBlock<ItemStack>
{
    public ItemStack(int id, int count = 1, int level = 0, ItemRarity rarity = ItemRarity.Common)
    {
        ID = id;
        Count = count;
        Level = level;
        Rarity = rarity;
    }

    public ItemStack(ProductStack stack)
        : this(stack.ProductID, stack.Count, 0, stack.Rarity)
    {
    }

    public ItemStack(BaseItem item)
        : this(item.ID, item.Count, item.Level, item.Rarity) => Item = item;

    public int ID { get; set; }
    public int Count { get; set; }
    public int Level { get; set; }
    public ItemRarity Rarity { get; set; }

    /// <summary>The item that the stack was made from; never saved.</summary>
    public BaseItem? Item { get; }

    public ProductStack ToProductStack() => new(ID, Count, Rarity, Level);

    public override bool Equals(object? other) =>
        other is ItemStack stack
        && ((Item is not null && Item == stack.Item) || (ID, Rarity, Level, Count) == (stack.ID, stack.Rarity, stack.Level, stack.Count));

    public override int GetHashCode() => HashCode.Combine(ID, Rarity, Level, Count);

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(ID);
        writer.Write(Count);
        writer.Write(Level);
        writer.Write((int)Rarity);
    }

    public static ItemStack BinaryRead(BinaryReader reader, int version) =>
        new(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), (ItemRarity)reader.ReadInt32());
}
