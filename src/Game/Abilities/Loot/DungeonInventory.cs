using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>All that the hero has gathered in this run.</summary>
internal sealed class DungeonInventory : BaseModule
{
    static DungeonInventory() => Statics.OnReset(() => AnalyticsOnDungeonInventoryPut = null);

    /// <summary>Product and count.</summary>
    public static event Action<int, int>? AnalyticsOnDungeonInventoryPut;

    public event Action<ProductStack>? OnPutted;

    /// <summary>Product and its new count.</summary>
    public event Action<int, int>? OnChanged;

    public void Put(ProductStack? productStack, bool ignoreAnalytics) { }

    public void Put(List<ProductStack> productStacks, bool ignoreAnalytics) { }

    public void Put(int productID, int count, ItemRarity rarity, bool ignoreAnalytics) { }

    /// <summary>Takes coins or skulls, as many as there are.</summary>
    public void GetCommonProduct(int productID, int count) { }

    public bool ContainsCommonProduct(int productID, int count) => false;

    public int CommonProductCount(int productID) => 0;

    public List<ProductStack> GetAll() => [];
}
