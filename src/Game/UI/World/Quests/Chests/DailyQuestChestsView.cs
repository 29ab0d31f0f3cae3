/*
 * Shows the day's quest points, the progress along the track and the chests on it, handing each
 * chest to the controller of its slot.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class DailyQuestChestsView : RollingCountView
{
    internal required ProgressBar _progress;

    /// <summary>In the order of the track.</summary>
    internal required List<DailyQuestChestController> _chests;

    [Controller] internal DailyQuestChestsController _controller = null!;

    protected override ObservableProperty<int> Count => _controller.Points;

    public void UI_DoublonClick() => _controller.OnDoublonClicked();

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.Progress, progress => _progress.Value = progress);
        Bind(_controller.Chests, chests =>
        {
            // Pairs by position and stops at the shorter list: with five slots and three chests,
            // the last two slots are not touched.
            foreach (var (slot, chest) in _chests.Zip(chests))
                slot.SetData(chest);
        });
    }
}
