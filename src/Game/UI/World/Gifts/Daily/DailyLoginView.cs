using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class DailyLoginView : BaseView
{
    /// <summary>One for each day, in order.</summary>
    internal required List<DailyLoginSlotController> _dailyLoginSlotControllers;

    /// <summary>Shown while the gift can be claimed; the other one after that.</summary>
    internal required SceneObject _claimLayer, _waitLayer;

    /// <summary>Today's place in the cycle and the cycle's length, for a window that does not show every day.</summary>
    internal Label? _day, _days;

    [Controller] internal DailyLoginController _dailyLoginController = null!;

    public void UI_ClaimClick() => _dailyLoginController.ClaimClickCommand();

    public override void Hide()
    {
        base.Hide();
        _dailyLoginController.Close();
    }

    protected override void Initialize()
    {
        Bind(_dailyLoginController.Day, day => _day?.Text = TextFormat.Number(day + 1));
        Bind(_dailyLoginController.Days, days => _days?.Text = TextFormat.Number(days));
        Bind(_dailyLoginController.Rewards, UpdateRewards);
        Bind(_dailyLoginController.ClaimIsAvailable, available => (_claimLayer.Active, _waitLayer.Active) = (available, !available));
    }

    protected override void Showing() => _dailyLoginController.Refresh();

    private void UpdateRewards(List<ProductPackData> packs)
    {
        foreach (var (day, (slot, pack)) in _dailyLoginSlotControllers.Zip(packs).Index())
            slot.SetData(day, pack.GetRawProducts());
    }
}
