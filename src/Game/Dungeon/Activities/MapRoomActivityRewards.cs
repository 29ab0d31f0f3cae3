using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Follows an activity's points up and down its reward steps, and hands the rewards out at its end.</summary>
internal sealed class MapRoomActivityRewards
{
    private List<MapRoomActivityReward> _rewards = [];
    private MapRoomActivityController _activityController = null!;

    public ObservableProperty<Sprite?> NextRewardIcon { get; } = new();

    /// <summary>The step that is being worked for, from 0; the last one stays when it is reached.</summary>
    public ObservableProperty<int> CurrentRewardNumber { get; } = new();

    public ObservableProperty<int> RewardsCount { get; } = new();

    /// <summary>0 at the step before the current one, 1 at the current one.</summary>
    public ObservableProperty<float> NextRewardProgress { get; } = new();

    public void Initialize(MapRoomActivityController activity)
    {
        _activityController = activity;
        activity.Points.OnValueChanged += FollowPoints;
        activity.OnCompleted += HandleRewards;
        _rewards = [.. activity.Rewards.OrderBy(reward => reward.RequiredPoints)];
        RewardsCount.Value = _rewards.Count;
        WorkFor(0);
    }

    public void Deinitialize()
    {
        _activityController.Points.OnValueChanged -= FollowPoints;
        _activityController.OnCompleted -= HandleRewards;
    }

    public void HandleRewards()
    {
        var isForfeit = _activityController is { NoRewardsOnFail: true, IsFailed: true };
        foreach (var reward in _rewards)
        {
            if (isForfeit || _activityController.Points.Value < reward.RequiredPoints)
                reward.RewardController.Lock();
            else
                reward.RewardController.Unlock();
        }
    }

    private void FollowPoints(int points)
    {
        if (_activityController.IgnoreReachRewardsDuringActivity)
            return;
        for (var step = 0; step < _rewards.Count; step++)
        {
            var (reward, required, _) = _rewards[step];
            if (points < required && reward.IsReached)
            {
                reward.Unreach();
                WorkFor(step);
                _activityController.TellOfLoss();
            }
            else if (points >= required && !reward.IsReached)
            {
                reward.Reach();
                WorkFor(step + 1);
            }
        }

        NextRewardProgress.Value = Progress(points, CurrentRewardNumber.Value);
    }

    private void WorkFor(int step)
    {
        if (step >= _rewards.Count)
            return;
        CurrentRewardNumber.Value = step;
        NextRewardIcon.Value = _rewards[step].Icon;
    }

    /// <summary>1 also for a step that asks no more than the one before it.</summary>
    private float Progress(int points, int step)
    {
        if (step >= _rewards.Count)
            return 1;
        var from = step > 0 ? _rewards[step - 1].RequiredPoints : 0;
        var to = _rewards[step].RequiredPoints;
        return to > 0 && to > from ? (points - from) / (float)(to - from) : 1;
    }
}
