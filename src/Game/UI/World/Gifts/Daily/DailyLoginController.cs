using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window of the daily gift. It closes by itself when the gift has been taken.</summary>
internal sealed class DailyLoginController : GiftController
{
    [Inject] internal DailyLoginService _dailyLoginService = null!;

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
        if (_dailyLoginService.CanClaim)
            Claim(_dailyLoginService.GetTodayReward().GenerateDrop(), _dailyLoginService.Claim, isChestContent: false);
        else
            Refresh();
    }
}
