namespace Quendal.Data;

/// <summary>An item as saves and recipes hold it.</summary>
internal sealed class ItemStack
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

    public int ID { get; set; }
    public int Count { get; set; }
    public int Level { get; set; }
    public ItemRarity Rarity { get; set; }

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
