using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window of the daily gift. It closes by itself when the gift has been taken.</summary>
internal sealed class DailyLoginController : GiftController
{
    /// <summary>
    /// For a window that presents the gift itself, called as it is taken: then a sum needs no popup, as what comes out of a chest does.
    /// </summary>
    internal Action<ProductStack>? _taken;

    [Inject] internal DailyLoginService _dailyLoginService = null!;
    [Inject] internal InventoryService _inventoryService = null!;

    /// <summary>The highlighted day of the cycle, from 0.</summary>
    public ObservableProperty<int> Day { get; } = new();

    public ObservableProperty<int> Days { get; } = new();

    public ObservableProperty<bool> ClaimIsAvailable { get; } = new();

    /// <summary>A pack for each day of the cycle.</summary>
    public ObservableProperty<List<ProductPackData>> Rewards { get; } = new();

    public Action ClaimClickCommand => Claim;

    public override void Refresh()
    {
        Day.Value = _dailyLoginService.GetHighlightedDay();
        Days.Value = _dailyLoginService.Days;
        ClaimIsAvailable.Value = _dailyLoginService.CanClaim;
        Rewards.SetValueLaudly(_dailyLoginService.GetRewards());
    }

    protected override void Initialize()
    {
        Listen(Refresh, h => _dailyLoginService.OnLastLoginDateChanged += h, h => _dailyLoginService.OnLastLoginDateChanged -= h);
        Refresh();
    }

    private void Claim()
    {
        if (!_dailyLoginService.CanClaim)
        {
            Refresh();
            return;
        }

        var gift = _dailyLoginService.GetTodayReward().GenerateDrop();
        if (_taken is not null && gift is [{ ProductID: ProductID.Coins or ProductID.Gems or ProductID.HeroSoulShard } sum])
            Take(sum);
        else
            Claim(gift, _dailyLoginService.Claim, isChestContent: false);
    }

    private void Take(ProductStack gift)
    {
        _dailyLoginService.Claim();
        _inventoryService.Grant(gift);
        SaveSystem.Save();
        _taken?.Invoke(gift);
        CloseWindow();
    }
}
