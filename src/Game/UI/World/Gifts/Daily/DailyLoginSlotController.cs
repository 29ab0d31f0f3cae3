using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One day in the window of the daily gift.</summary>
internal sealed class DailyLoginSlotController : BaseController
{
    [Inject] internal DailyLoginService _dailyLoginService = null!;

    /// <summary>The highlighted day was pressed.</summary>
    public Action? OnClaimed { get; set; }

    /// <summary>From 0.</summary>
    public ObservableProperty<int> Day { get; } = new();

    /// <summary>It is today's gift, taken or not.</summary>
    public ObservableProperty<bool> IsHighlighted { get; } = new();

    public ObservableProperty<bool> IsClaimed { get; } = new();

    /// <summary>For display: they are rolled when they are claimed.</summary>
    public ObservableProperty<List<ProductStack>> Rewards { get; } = new() { Value = [] };

    public void SetData(int day, List<ProductStack> rewards)
    {
        Day.Value = day;
        Rewards.Value = rewards;
        IsHighlighted.Value = day == _dailyLoginService.GetHighlightedDay();
        IsClaimed.Value = day <= _dailyLoginService.ClaimedDay;
    }
}
