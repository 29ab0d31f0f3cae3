using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The day's quest points on their track of chests. The three properties are the system's own.</summary>
internal sealed class DailyQuestChestsController : BaseController
{
    /// <summary>The products that chests look like when they open, in the order of the track.</summary>
    internal required int[] _looks;

    [Inject] internal DailyQuestChestsSystem _chestsSystem = null!;
    [Inject] internal ItemService _itemService = null!;
    [Controller] internal RewardsController _rewardsController = null!;
    [Controller] internal InventoryItemDetailController? _itemDetailController;

    public ObservableProperty<int> Points => _chestsSystem.Points;

    public ObservableProperty<float> Progress => _chestsSystem.Progress;

    public ObservableProperty<List<DailyQuestChest>> Chests => _chestsSystem.Chests;

    /// <summary>Tells what quest points (doubloons) are.</summary>
    public Action OnDoublonClicked => DoublonInfo;

    public void Open(DailyQuestChest chest) => Open([chest], then: null);

    /// <summary>Opens all that are ready, and goes on at once when there are none.</summary>
    public void OpenReady(Action then)
    {
        var ready = Chests.Value.FindAll(chest => chest.ReadyToOpen.Value);
        if (ready.Count > 0)
            Open(ready, then);
        else
            then();
    }

    /// <summary>Several are emptied into the best of them, whose own content comes last.</summary>
    private void Open(List<DailyQuestChest> chests, Action? then) => _rewardsController.Grant(
        [.. chests.SelectMany(chest => _chestsSystem.GetReward(chest.Index)?.GenerateDrop() ?? [])],
        mark: () => chests.ForEach(chest => _chestsSystem.Open(chest.Index)),
        then,
        isChestContent: true,
        chest: _looks[chests[^1].Index]);

    private void DoublonInfo() =>
        _itemDetailController?.Open(_itemService.CreateItem(ProductID.XPQuest, Points.Value, 0, ItemRarity.Common), viewOnly: true);
}
