/*
 * Draws one level marker from its SeasonLevelController and forwards the skip press to it. The
 * optional parts are skipped when null, so the same view serves markers with and without a skip
 * button, price or repeatable reward.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class SeasonLevelView : BaseView
{
    internal required Label _level;

    /// <summary>Called with whether the level is completed, and whether it is the one in progress.</summary>
    internal Action<bool, bool>? _standing;

    internal SceneObject? _skipButton;
    internal PaymentPriceController? _skipPrice;
    internal SceneObject? _repeatableReward;

    [Controller(localTransform: true)] internal SeasonLevelController _controller = null!;

    public void UI_SkipClick() => _controller.SkipCommand();

    protected override void Initialize()
    {
        _controller.Preinitialize();
        // Levels count from 0 but are shown from 1: level 0 reads "1".
        Bind(_controller.Level, level => _level.Text = TextFormat.Number(level + 1));
        // The callback takes both flags together, so a change of either sends the current pair.
        Bind(_controller.Reached, _ => UpdateStanding());
        Bind(_controller.InProgress, _ => UpdateStanding());
        Bind(_controller.ShowSkip, show => _skipButton?.Active = show);
        Bind(_controller.SkipPrice, price => _skipPrice?.SetPayment(price));
        Bind(_controller.ShowRepeatableReward, show => _repeatableReward?.Active = show);
    }

    private void UpdateStanding() => _standing?.Invoke(_controller.Reached.Value, _controller.InProgress.Value);
}
