using System.Collections;

namespace Quendal.Core;

/// <summary>
/// A list on the screen. The screen that owns it sets <see cref="Items"/> and says how an entry is filled; it hears of selections through
/// <see cref="OnItemSelectedCommand"/>.
/// </summary>
internal sealed class ListController : BaseController
{
    /// <summary>What is listed, in order; any kind of list. After changing it in place, notify the listeners.</summary>
    public ObservableProperty<IList?> Items { get; } = new();

    /// <summary>Below 0 for none.</summary>
    public ObservableProperty<int> SelectedIndex { get; } = new();

    /// <summary>Which entries are seen; to take a filter away, set one that accepts everything.</summary>
    public ObservableProperty<Func<ListItemController, bool>?> FilterFunc { get; } = new();

    /// <summary>Called with the selected index, also when the selected entry is tapped again.</summary>
    public Action<int>? OnItemSelectedCommand { get; set; }

    public Action<int>? HandleSelectItemCommand { get; set; }

    /// <summary>Fills an entry by its index. Entries are reused for every new list, so it must write every value, also empty ones.</summary>
    public Action<ListItemController>? ListItemInitializeCommand { get; set; }

    public void OnItemSelect(int index)
    {
        SelectedIndex.Value = index;
        OnItemSelectedCommand?.Invoke(index);
    }

    public void ApplyFilter(Func<ListItemController, bool>? filterFunc) => FilterFunc.SetValueLaudly(filterFunc);

    protected override void Initialize() => HandleSelectItemCommand = OnItemSelect;
}
