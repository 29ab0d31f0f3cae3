/*
 * Mirrors a ListController's items as elements under one parent, so that an element's position in
 * the list equals its Index. While shown, a change of items adds or parks elements at the end,
 * refills them and applies the filter; changes made while hidden are caught up in Showed. A tap
 * goes from the element through Select to the controller's command, and comes back as a change of
 * SelectedIndex that moves the mark. With an interval set, a routine makes the missing elements
 * one by one, and hiding stops it.
 */
using System.Collections;

namespace Quendal.Core;

/// <summary>Keeps one element for each entry. Elements are never destroyed: surplus ones wait in a pool, the last parked comes back first.</summary>
internal sealed class ListView : BaseView, IListView
{
    internal required ITemplate<ListItemController> _listItem;
    internal required SceneObject _itemsParent;

    /// <summary>Real seconds between two new elements, for long lists; 0 makes all at once.</summary>
    internal float _instantiateInterval;

    [Controller(localTransform: true)] internal ListController _controller = null!;

    private readonly List<ListItemController> _listItemControllers = [];
    private readonly Stack<ListItemController> _listItemControllersInObjectPool = [];
    private SceneObject _objectPoolParent = null!;
    private IList? _items;
    private int _selectedIndex = -1;
    private Routine? _creating;

    public ListItemController? GetItemController(int index) => _listItemControllers.ElementAtOrDefault(index);

    protected override void Initialize()
    {
        _objectPoolParent ??= NewPoolParent();
        Listen(_controller.Items, _ =>
        {
            if (!IsShowed)
                return;
            UpdateItems(force: true);
            ApplyFilter(_controller.FilterFunc.Value);
        });
        Listen(_controller.SelectedIndex, _ =>
        {
            if (IsShowed)
                UpdateSelectedItem();
        });
        Listen(_controller.FilterFunc, ApplyFilter);
    }

    protected override void Showed()
    {
        base.Showed();
        UpdateItems(force: false);
        UpdateSelectedItem();
        ApplyFilter(_controller.FilterFunc.Value);
    }

    protected override void Hiden() => _creating?.Stop();

    /// <summary>Unless forced, updates only if the list is another one or its elements are not all made yet.</summary>
    private void UpdateItems(bool force)
    {
        var items = _controller.Items.Value;
        var count = items?.Count ?? 0;
        // The count also tells of a creation that was cut short: hidden after 4 of 10 elements,
        // the same list passes on here at the next showing and gets the other 6.
        if (!force && items == _items && _listItemControllers.Count == count)
            return;

        // A routine still running would add elements beside the loops below.
        _creating?.Stop();
        _items = items;
        // Parks from the end, so the rest keep their indexes: going from 5 entries to 3 removes 4,
        // then 3.
        while (_listItemControllers.Count > count)
            RemoveItem(_listItemControllers[^1]);

        if (_instantiateInterval > 0 && _listItemControllers.Count < count)
        {
            // The routine fills only what it adds, so the elements already there are refilled now.
            _listItemControllers.ForEach(Fill);
            _creating = Run(AddOneByOne());
            return;
        }

        while (_listItemControllers.Count < count)
            AddItem(_listItemControllers.Count);
        _listItemControllers.ForEach(Fill);
    }

    private IEnumerator AddOneByOne()
    {
        while (_listItemControllers.Count < (_items?.Count ?? 0))
        {
            AddItem(_listItemControllers.Count);
            Fill(_listItemControllers[^1]);
            yield return After.RealSeconds(_instantiateInterval);
        }
    }

    private void Fill(ListItemController item)
    {
        if (item.Exists())
            _controller.ListItemInitializeCommand?.Invoke(item);
    }

    private void AddItem(int index)
    {
        if (_listItemControllersInObjectPool.TryPop(out var item))
        {
            item.Object.AttachTo(_itemsParent, Keep.Local);
            item.Object.Active = true;
        }
        else
            item = _listItem.Create(_itemsParent);

        item.Index = index;
        // Paired with the removal in RemoveItem; without that, a reused element would call Select
        // twice for one tap.
        item.OnSelectedIndex += Select;
        _listItemControllers.Add(item);
        item.Preinitialize();
        // An element made after the selection was set has missed its mark, since Mark skips an
        // index without an element.
        if (index == _controller.SelectedIndex.Value)
            item.Selected.Value = true;
    }

    /// <summary>Resets the element's selection and filter state before it is pooled, or its next entry would inherit them.</summary>
    private void RemoveItem(ListItemController item)
    {
        item.OnSelectedIndex -= Select;
        item.Selected.Value = false;
        item.IsVisible.Value = true;
        _listItemControllers.Remove(item);
        _listItemControllersInObjectPool.Push(item);
        item.Object.AttachTo(_objectPoolParent, Keep.Local);
        item.Object.Active = false;
    }

    private void Select(int index) => _controller.HandleSelectItemCommand?.Invoke(index);

    private void UpdateSelectedItem()
    {
        // The old mark goes first, so an unchanged index ends up selected. For -1 or an index past
        // the end, GetItemController gives null and nothing is marked.
        Mark(_selectedIndex, false);
        _selectedIndex = _controller.SelectedIndex.Value;
        Mark(_selectedIndex, true);

        void Mark(int index, bool selected)
        {
            GetItemController(index)?.Selected.Value = selected;
        }
    }

    private void ApplyFilter(Func<ListItemController, bool>? filterFunc)
    {
        // Null leaves each entry's visibility as it was.
        if (filterFunc is not null)
            _listItemControllers.ForEach(item => item.IsVisible.Value = filterFunc(item));
    }

    private SceneObject NewPoolParent()
    {
        var pool = new Node { Name = "ListItems_Pool" };
        pool.AttachTo(_itemsParent.Parent, Keep.Local);
        return pool;
    }
}
