using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>All that the hero has gathered in this run. Coins and skulls are spent on the way; the rest is only ever added.</summary>
internal sealed class DungeonInventory : BaseModule
{
    private readonly Dictionary<int, int> _cachedCommonProducts = new() { [ProductID.Coins] = 0, [ProductID.Skull] = 0 };
    private readonly OrderedDictionary<string, ProductStack> _stackables = [];
    private readonly List<ProductStack> _unstackables = [];
    private GameDesignDatabase? _gdd;

    static DungeonInventory() => Statics.OnReset(() => AnalyticsOnDungeonInventoryPut = null);

    /// <summary>Passes product and count of what was found; not raised for spending.</summary>
    public static event Action<int, int>? AnalyticsOnDungeonInventoryPut;

    public event Action<ProductStack>? OnPutted;

    /// <summary>Passes the product and its new count.</summary>
    public event Action<int, int>? OnChanged;

    /// <summary>How many times something was put in or taken out.</summary>
    public int Changes { get; private set; }

    /// <summary>A product that does not stack is stored by reference: do not change it afterwards.</summary>
    public void Put(ProductStack? productStack, bool ignoreAnalytics)
    {
        if (productStack is null)
            return;
        Changes++;
        OnPutted?.Invoke(productStack);
        var count = File(productStack);
        OnChanged?.Invoke(productStack.ProductID, count);
        if (!ignoreAnalytics)
            AnalyticsOnDungeonInventoryPut?.Invoke(productStack.ProductID, productStack.Count);
    }

    public void Put(List<ProductStack> productStacks, bool ignoreAnalytics)
    {
        foreach (var stack in productStacks)
            Put(stack, ignoreAnalytics);
    }

    public void Put(int productID, int count, ItemRarity rarity, bool ignoreAnalytics) => Put(new ProductStack(productID, count, rarity), ignoreAnalytics);

    /// <summary>Removes coins or skulls, at most as many as there are.</summary>
    public void GetCommonProduct(int productID, int count)
    {
        if (!_cachedCommonProducts.TryGetValue(productID, out var held))
            return;
        Changes++;
        _cachedCommonProducts[productID] = held - Math.Min(held, count);
        OnChanged?.Invoke(productID, _cachedCommonProducts[productID]);
    }

    public bool ContainsCommonProduct(int productID, int count) => _cachedCommonProducts.TryGetValue(productID, out var held) && held >= count;

    public int CommonProductCount(int productID) => _cachedCommonProducts.GetValueOrDefault(productID);

    /// <summary>Returns copies, so that later finds do not change a checkpoint. Coins and skulls are always included, at the end.</summary>
    public List<ProductStack> GetAll() =>
    [
        .. _unstackables.Concat(_stackables.Values).Select(stack => new ProductStack(stack)),
        .. _cachedCommonProducts.Select(product => new ProductStack(product.Key, product.Value)),
    ];

    private int File(ProductStack stack)
    {
        _gdd ??= Workflow.Instance.DIContainer.Get<GameDesignDatabase>();
        if (_gdd!.Products[stack.ProductID] is not { IsStackable: true })
        {
            _unstackables.Add(stack);
            return stack.Count;
        }

        if (_cachedCommonProducts.TryGetValue(stack.ProductID, out var held))
            return _cachedCommonProducts[stack.ProductID] = held + stack.Count;
        if (_stackables.TryGetValue(stack.StackID, out var known))
            return known.Count += stack.Count;
        _stackables.Add(stack.StackID, new ProductStack(stack));
        return stack.Count;
    }
}
