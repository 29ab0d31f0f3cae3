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

    /// <summary>The chests that can be opened once the player has so many points more.</summary>
    public List<DailyQuestChest> GetReady(int morePoints) =>
        Chests.Value.FindAll(chest => chest.ReadyToOpen.Value || (!chest.Opened.Value && chest.Points <= Points.Value + morePoints));

    public void Open(DailyQuestChest chest) =>
        _rewardsController.Claim(RollRewards([chest]), mark: () => MarkOpen([chest]), isChestContent: true, chest: _looks[chest.Index]);

    public List<ProductStack> RollRewards(List<DailyQuestChest> chests) =>
        [.. chests.SelectMany(chest => _chestsSystem.GetReward(chest.Index)?.GenerateDrop() ?? [])];

    public void MarkOpen(List<DailyQuestChest> chests) => chests.ForEach(chest => _chestsSystem.Open(chest.Index));

    private void DoublonInfo() =>
        _itemDetailController?.Open(_itemService.CreateItem(ProductID.XPQuest, Points.Value, 0, ItemRarity.Common), viewOnly: true);
}
