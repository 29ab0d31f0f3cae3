/*
 * Draws one chest of the daily track from its controller's properties and hands a press on to that
 * controller. Readiness and claiming change separately, so either change repaints the chest from
 * the current values of both.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class DailyQuestChestView : BaseView
{
    internal required Label _points;

    /// <summary>Paints the chest: whether it is ready, and whether it was opened.</summary>
    internal required Action<bool, bool> _state;

    [Controller(localTransform: true)] internal DailyQuestChestController _controller = null!;

    public void UI_Open() => _controller.OpenCommand();

    protected override void Initialize()
    {
        Bind(_controller.Points, points => _points.Text = TextFormat.Number(points));
        Bind(_controller.ReadyToClaim, _ => UpdateState());
        Bind(_controller.Claimed, _ => UpdateState());
    }

    private void UpdateState() => _state(_controller.ReadyToClaim.Value, _controller.Claimed.Value);
}
