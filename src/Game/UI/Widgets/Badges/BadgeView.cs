/*
 * Turns the controller's state into at most one visible mark. UpdateState picks the mark and shows
 * or hides the view, while Hide and Showed switch the object to match.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Shows the one mark of its state. With nothing to show it switches its whole object off, and on again by itself.</summary>
internal sealed class BadgeView : BaseView
{
    private const int HighestCount = 99;

    internal Label? _count;
    internal SceneObject? _countParent, _exclamationMarkParent, _newParent, _upgradeParent, _craftParent;

    [Controller(localTransform: true)] internal BaseBadgeController _controller = null!;

    public override void Hide()
    {
        base.Hide();
        Object.Active = false;
    }

    protected override void Initialize()
    {
        // A count of 150 is written as 99.
        Bind(_controller.Count, count => _count?.Text = TextFormat.Number(Math.Min(count, HighestCount)));
        Listen(_controller.State, UpdateState);
    }

    protected override void Showed()
    {
        base.Showed();
        Object.Active = true;
        // The state may have become None or another mark meanwhile, so it is applied again.
        UpdateState(_controller.State.Value);
    }

    private void UpdateState(ShowState state)
    {
        _countParent?.Active = state == ShowState.Count;
        _exclamationMarkParent?.Active = state == ShowState.ExcalationMark;
        _newParent?.Active = state == ShowState.New;
        _upgradeParent?.Active = state == ShowState.Upgrade;
        _craftParent?.Active = state == ShowState.Craft;
        // Showed calls this method too; without the comparison, showing could set itself off
        // again.
        if (IsShowed != (state != ShowState.None))
            SetShowState(state != ShowState.None);
    }
}
