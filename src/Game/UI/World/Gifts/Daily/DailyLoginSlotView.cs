using Quendal.Core;

namespace Quendal.UI;

internal sealed class DailyLoginSlotView : BaseView
{
    /// <summary>With the parameter "day".</summary>
    internal required LocalizeText _day;

    /// <summary>A day's gift is one product.</summary>
    internal required ItemThumbnailController _reward;

    /// <summary>Paints the cell: whether it is today's, and whether it was claimed.</summary>
    internal required Action<bool, bool> _state;

    [Controller(localTransform: true)] internal DailyLoginSlotController _slotController = null!;

    /// <summary>Today's cell claims; every other one tells what it holds.</summary>
    public void UI_Click() => (_slotController.IsHighlighted.Value ? _slotController.OnClaimed : _reward.ClickCommand)?.Invoke();

    protected override void Initialize()
    {
        _reward.ViewOnlyDetail = true;
        Bind(_slotController.Day, day => _day.SetParam("day", TextFormat.Number(day + 1)));
        Bind(_slotController.Rewards, stacks => _reward.SetStack(stacks.FirstOrDefault()));
        Bind(_slotController.IsHighlighted, _ => UpdateState());
        Bind(_slotController.IsClaimed, _ => UpdateState());
    }

    private void UpdateState() => _state(_slotController.IsHighlighted.Value, _slotController.IsClaimed.Value);
}
