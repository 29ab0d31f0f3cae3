using Quendal.Meta;

namespace Quendal.Data;

/// <summary>
/// A quantity of one product. Stacks are shared freely between records and screens: copy one before changing it.
/// </summary>
internal class ProductStack
{
    private string? _stackID;

    public ProductStack()
    {
    }

    public ProductStack(int productID, int count, ItemRarity rarity = ItemRarity.Common, int level = 0)
    {
        ProductID = productID;
        Count = count;
        Rarity = rarity;
        Level = level;
    }

    public ProductStack(ProductStack stack)
        : this(stack.ProductID, stack.Count, stack.Rarity, stack.Level)
    {
    }

    public ProductStack(BaseItem item)
        : this(item.ID, item.Count, item.Rarity, item.Level)
    {
    }

    public int ProductID { get; set; }
    public int Count { get; set; }
    public ItemRarity Rarity { get; set; }
    public int Level { get; set; }

    /// <summary>Stacks with the same identifier may be added up. Cached at first use, whatever changes later.</summary>
    public string StackID => _stackID ??= GetStackID(ProductID, Rarity);

    public static string GetStackID(int productID, ItemRarity rarity) => $"{productID}_{rarity}";

    /// <summary>Same product and rarity; count and level do not matter.</summary>
    public static bool IsTheSameStack(ProductStack? a, ProductStack? b) => a is not null && b is not null && a.StackID == b.StackID;

    public override string ToString() => $"Product stack id:{ProductID} count:{Count} rarity:{Rarity} level:{Level}";
}

/// <summary>A loot row before its roll, for display: the count holds the maximum.</summary>
internal sealed class RawProductStack(int productID, int min, int max, ItemRarity rarity, int level) : ProductStack(productID, max, rarity, level)
{
    public int RawCountMin { get; set; } = min;
    public int RawCountMax { get; set; } = max;
}
