using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The day's quest points on their track of chests. The three properties are the system's own.</summary>
internal sealed class DailyQuestChestsController : BaseController
{
    [Inject] internal DailyQuestChestsSystem _chestsSystem = null!;
    [Inject] internal ItemService _itemService = null!;
    [Controller] internal InventoryItemDetailController? _itemDetailController;

    public ObservableProperty<int> Points => _chestsSystem.Points;

    public ObservableProperty<float> Progress => _chestsSystem.Progress;

    public ObservableProperty<List<DailyQuestChest>> Chests => _chestsSystem.Chests;

    /// <summary>Tells what quest points (doubloons) are.</summary>
    public Action OnDoublonClicked => DoublonInfo;

    private void DoublonInfo() =>
        _itemDetailController?.Open(_itemService.CreateItem(ProductID.XPQuest, Points.Value, 0, ItemRarity.Common), viewOnly: true);
}
