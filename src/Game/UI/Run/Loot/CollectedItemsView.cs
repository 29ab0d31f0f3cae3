using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class CollectedItemsView : BaseView
{
    private const int EntriesMadeAhead = 10;

    /// <summary>More would hang down over the floor, or over what the hero casts: the oldest goes sooner.</summary>
    private const int MostAtOnce = 4;

    internal required Template<CollectedItemController> _template;

    /// <summary>Inactive; holds the entries that wait.</summary>
    internal required Node _limbo;

    internal required Node _itemsParent;

    /// <summary>Seconds of game time from one entry to the next.</summary>
    internal float _showInterval = 0.5f;

    [Controller(localTransform: true)] internal CollectedItemsController _controller = null!;

    private ComponentPool<CollectedItemController> _itemsPool = null!;

    protected override void Initialize()
    {
        _itemsPool = EntryPool.Create(_template, _limbo, EntriesMadeAhead);
        Run(FeedRoutine());
        Listen(Clear, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
    }

    /// <summary>What the last room has brought does not run on beside the next fight.</summary>
    private void Clear()
    {
        _controller.PutOff();
        while (_itemsParent.Children.Count > 0)
            _itemsPool.Put(_itemsParent.Children[0].Get<CollectedItemController>()!);
    }

    private IEnumerator FeedRoutine()
    {
        for (var wait = After.Seconds(_showInterval); ;)
        {
            if (_controller.GetNext() is { } stack)
                Show(stack);
            yield return wait;
        }
    }

    private void Show(ProductStack stack)
    {
        if (_itemsParent.Children.Count == MostAtOnce)
            _itemsPool.Put(_itemsParent.Children[0].Get<CollectedItemController>()!);
        var entry = _itemsPool.Get(_itemsParent);
        entry.SetData(stack);
        entry.Show(() => _itemsPool.Put(entry));
    }
}
