using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Four groups of tiles; an empty one is not seen at all.</summary>
internal sealed class InventoryView : BaseView, IFocusable
{
    internal required ListController _itemsController;
    internal required ListController _materialsController;
    internal required ListController _heroMaterialsController;
    internal required ListController _consumablesController;
    internal required LocalizeText _equipmentSortType;

    /// <summary>Seen while there is no equipment, or none that fits. The other groups are hardly ever empty: coins are among the materials.</summary>
    internal SceneObject? _emptyInfo;

    /// <summary>Places the groups below what stands above them. They stay there for a visit, or something else would come under the pointer.</summary>
    internal Action? _makeRoom;

    [Controller(localTransform: true)] internal InventoryController _controller = null!;

    /// <summary>Leads back from one kind of equipment to all of it, also where there is none of that kind.</summary>
    internal SceneObject? _showAll;

    public void UI_SortEquipmentClick() => _controller.OnSortEquipmentCommand();

    /// <summary>As the page is opened: brings a piece that the hero should put on into sight, if there is one.</summary>
    public void RevealImprovement()
    {
        _makeRoom?.Invoke();
        if (_controller.Shown.Value.FindIndex(piece => piece.Badge.Value == ShowState.Upgrade) is >= 0 and var index)
            _itemsController.Object.Get<ShelfView>()?.Reveal(index);
    }

    public void UI_ShowAllClick() => _controller.ShowAll();

    /// <summary>Back leads from one kind to the whole bag, and only then out of it.</summary>
    public void LostFocus()
    {
        if (_controller.Kind.Value is not null)
        {
            _controller.ShowAll();
            return;
        }

        // it was left under a window that has closed since
        FocusManager.Leave(this);
        FocusManager.Close();
    }

    protected override void Initialize()
    {
        Follow(_controller.Shown, _itemsController);
        Follow(_controller.Materials, _materialsController);
        Follow(_controller.HeroMaterials, _heroMaterialsController);
        Follow(_controller.Consumables, _consumablesController);
        Bind(_controller.Kind, ShowKind);
        Bind(_controller.EquipmentSortType, type => _equipmentSortType.LocID = $"ui/sort_by_{type.ToString().ToLowerInvariant()}");
    }

    private void ShowKind(ItemType? kind)
    {
        _showAll?.Active = kind is not null;
        if (kind is not null)
            FocusManager.Enter(this);
        else
            FocusManager.Leave(this);
    }

    private void Fill(ItemThumbnailController? tile, BaseItem? item)
    {
        tile?.SetData(item);
        if (tile is not null && item is EquipItem piece && _controller.CountAlike(piece) is > 1 and var alike)
            (tile.Count.Value, tile.ShowCount.Value) = (alike, true);
    }

    private void Follow<T>(ObservableProperty<List<T>> items, ListController list) where T : BaseItem
    {
        list.Preinitialize();
        list.ListItemInitializeCommand = entry => Fill(ControllerLocator.Get<ItemThumbnailController>(entry), items.Value.ElementAtOrDefault(entry.Index));
        Listen(items, Update);
        Update(items.Value);

        void Update(List<T> all)
        {
            list.Items.SetValueLaudly(all);
            list.Object.Active = all.Count > 0 || (list == _itemsController && _controller.Kind.Value is not null);
            _emptyInfo?.Active = _controller.Shown.Value.Count == 0;
        }
    }
}
