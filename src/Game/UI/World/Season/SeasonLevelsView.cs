/*
 * Builds one marker for each level of the track and reports how far the player has come along it.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class SeasonLevelsView : BaseView
{
    /// <summary>Each entry holds a <see cref="SeasonLevelController"/>.</summary>
    internal required ListController _levels;

    /// <summary>Called with how many levels are completed, and how many the track has.</summary>
    internal required Action<int, int> _progress;

    [Controller(localTransform: true)] internal SeasonLevelsController _controller = null!;

    protected override void Initialize()
    {
        _controller.Preinitialize();
        // Has to be set before Items is filled below. Single throws unless an entry holds exactly
        // one level controller.
        _levels.ListItemInitializeCommand = item => item.Object.GetBelow<SeasonLevelController>(inactiveToo: true).Single().Level.Value = item.Index;
        // A count of 3 makes the entries 0, 1 and 2.
        Bind(_controller.MaxLevel, count =>
        {
            _levels.Items.Value = Enumerable.Range(0, count).ToList();
            UpdateProgress();
        });
        Bind(_controller.CurrentLevel, _ => UpdateProgress());
    }

    /// <summary>
    /// Completed levels are capped at the track's length: level 12 on a track of 10 reports 10 of
    /// 10.
    /// </summary>
    private void UpdateProgress() => _progress(Math.Min(_controller.CurrentLevel.Value, _controller.MaxLevel.Value), _controller.MaxLevel.Value);
}
