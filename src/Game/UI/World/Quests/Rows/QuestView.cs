/*
 * Draws one quest row from the values its QuestController publishes and hands the claim press back
 * to it. Text, counts, progress, rewards and state have separate bindings, so a change redraws
 * only the parts that depend on it. A finished claim returns through the controller's OnClaimed
 * event, which the row passes on as _claimed.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class QuestView : BaseView
{
    internal required LocalizeText _title;

    /// <summary>May have the parameters "RequestedObject", "RequestedCount" and "TimeLimit".</summary>
    internal required LocalizeText _description;

    /// <summary>Shows the quest's count and its goal.</summary>
    internal required Label _counts;

    internal required ProgressBar _progress;
    internal required ProductStacksController _rewards;

    /// <summary>Paints the row and switches its button.</summary>
    internal required Action<QuestState> _state;

    internal Action? _claimed;

    [Controller(localTransform: true)] internal QuestController _controller = null!;

    public void UI_ClaimClick() => _controller.OnClaimCommand();

    protected override void Initialize()
    {
        Bind(_controller.Title, key => _title.LocID = key);
        Bind(_controller.Description, key => _description.LocID = key);
        Bind(_controller.RequestedObject, key => _description.SetParam("RequestedObject", key, translation: true));
        Bind(_controller.TimeLimit, time => _description.SetParam("TimeLimit", time));
        Bind(_controller.RequestedCount, count => _description.SetParam("RequestedCount", TextFormat.Number(count)));
        // The label joins two values, so a change of either must rebuild it: 3 of 10 reads "3/10",
        // and a goal raised to 12 turns it into "3/12".
        Bind(_controller.RequestedCount, _ => UpdateCounts());
        Bind(_controller.CurrentCount, _ => UpdateCounts());
        Bind(_controller.Progress, _progress.SetNow);
        Bind(_controller.Rewards, _rewards.SetData);
        Bind(_controller.QuestState, _state);
        Listen(HandleClaimed, h => _controller.OnClaimed += h, h => _controller.OnClaimed -= h);
    }

    private void UpdateCounts() =>
        _counts.Text = $"{TextFormat.Number(_controller.CurrentCount.Value)}/{TextFormat.Number(_controller.RequestedCount.Value)}";

    private void HandleClaimed()
    {
        // A claim that arrives while the row is inactive is dropped, not kept until it shows
        // again.
        if (Object.ActiveInScene)
            _claimed?.Invoke();
    }
}
