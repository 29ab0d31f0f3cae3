/*
 * Offers the current activity's points and reward progress to a view. When the module's activity
 * changes, the properties are pointed at the new activity's own observables, so a view has to read
 * them again and subscribe anew, as BaseRoomActivityView does when shown.
 */
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>The way to the activity's next reward. All values but <see cref="Max"/> are the last activity's own, and null before the first.</summary>
internal sealed class RoomActivityRewardsController : BaseController
{
    [Inject] internal MapRoomActivityModule? _activityModule;

    public ObservableProperty<int>? Points { get; private set; }

    public ObservableProperty<int>? Current { get; private set; }

    public ObservableProperty<int> Max { get; } = new();

    public ObservableProperty<float>? Progress { get; private set; }

    public ObservableProperty<Sprite?>? Reward { get; private set; }

    protected override void Initialize()
    {
        if (_activityModule is { } module)
            Listen(module.RoomActivityController, RoomActivityController_OnValueChanged);
    }

    private void RoomActivityController_OnValueChanged(MapRoomActivityController? activity)
    {
        // Without an activity or a rewards handler, the last values stay readable.
        if (activity?.RewardsHandler is not { } rewards)
            return;
        Points = activity.Points;
        Current = rewards.CurrentRewardNumber;
        // Copied into the controller's own property, so subscriptions to Max outlive the activity.
        Max.Value = rewards.RewardsCount.Value;
        Progress = rewards.NextRewardProgress;
        Reward = rewards.NextRewardIcon;
    }
}
