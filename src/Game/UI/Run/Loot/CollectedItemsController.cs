using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Announces what was just picked up, one thing after the other. Stackable products are added up, so many small pickups in a row become a single entry.
/// </summary>
internal sealed class CollectedItemsController : BaseController
{
    private const float QuietTime = 1;

    [Inject] internal DungeonInventory? _dungeonInventory;
    [Inject] internal ProductService? _productService;
    [Inject] internal MapEnemiesModule? _enemies;

    private readonly Dictionary<int, TimedContent> _stackableItems = [];
    private readonly Queue<ProductStack> _itemsQueue = [], _putOff = [];

    /// <summary>The next stack to show; null while there is nothing, or while more of the same may still come.</summary>
    public ProductStack? GetNext()
    {
        if (_enemies is not { RemainingEnemyCount: > 0 } && _putOff.TryDequeue(out var old))
            return old;
        if (_itemsQueue.TryDequeue(out var item))
            return item;
        foreach (var (productID, content) in _stackableItems)
        {
            if (Clock.Time - content.Time < QuietTime)
                continue;
            _stackableItems.Remove(productID);
            return content.Stack;
        }

        return null;
    }

    /// <summary>What has not been shown by now is told as soon as nobody is left to fight.</summary>
    public void PutOff()
    {
        while (_itemsQueue.TryDequeue(out var item))
            _putOff.Enqueue(item);
        foreach (var content in _stackableItems.Values)
            _putOff.Enqueue(content.Stack);
        _stackableItems.Clear();
    }

    protected override void Initialize() => Listen(DungeonInventory_OnPutted, h => _dungeonInventory?.OnPutted += h, h => _dungeonInventory?.OnPutted -= h);

    private void DungeonInventory_OnPutted(ProductStack stack)
    {
        if (stack.Count == 0 || stack.ProductID == ProductID.XPDungeon)
            return;
        if (_productService is null || !_productService.IsStackable(stack.ProductID))
        {
            _itemsQueue.Enqueue(stack);
            return;
        }

        // a copy, because whoever put the stack in goes on holding it
        if (!_stackableItems.TryGetValue(stack.ProductID, out var content))
            _stackableItems.Add(stack.ProductID, content = new TimedContent(new ProductStack(stack) { Count = 0 }));
        content.Stack.Count += stack.Count;
        content.Time = Clock.Time;
    }

    private sealed class TimedContent(ProductStack stack)
    {
        public ProductStack Stack => stack;

        /// <summary>The time of the last pickup.</summary>
        public float Time { get; set; }
    }
}
