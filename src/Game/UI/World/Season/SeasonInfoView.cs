using Quendal.Core;

namespace Quendal.UI;

/// <summary>
/// Shows as much of the season as it has parts for: the window all of it, the banner only name and progress. Both are hidden outside a season.
/// </summary>
internal sealed class SeasonInfoView : BaseView
{
    /// <summary>For the banner, which comes and goes with the season. The window closes at its end.</summary>
    internal bool _canShowAutomatically;

    internal required LocalizeText _title;
    internal required SeasonLevelController _currentlevel;
    internal required ProgressBar _progress;
    internal required Label _points;

    /// <summary>With the parameter "number".</summary>
    internal LocalizeText? _seasonNumber;

    internal SceneObject? _seasonNumberParent;
    internal LocalizeText? _description;
    internal Image? _background;
    internal SeasonLevelController? _nextLevel;

    /// <summary>Its entries have <see cref="SeasonRewardsRowCells"/>.</summary>
    internal ListController? _rewards;

    internal SeasonRewardsCellController? _lastRewardCellController;
    internal BaseBadgeController? _repeatableRewardBadgeController;
    internal SceneObject[] _showIfAnyClaim = [];

    /// <summary>Called with whether "claim all" has anything to take.</summary>
    internal Action<bool>? _canClaimAll;

    /// <summary>Scrolls the last completed level, given their number, into the middle of the track.</summary>
    internal Action<int>? _scrollToLevel;

    [Controller(localTransform: true)] internal SeasonInfoController _controller = null!;

    public void UI_ClaimAllClick() => _controller.ClaimAllCommand();

    protected override void Initialize()
    {
        _controller.Preinitialize();
        _rewards?.ListItemInitializeCommand = item => item.Object.Get<SeasonRewardsRowCells>()!.SetData(_controller.Rewards.Value![item.Index]);
        Listen(_controller.IsActiveSeason, FollowSeason);
        Bind(_controller.Number, UpdateNumber);
        Bind(_controller.Title, key => _title.LocID = key);
        Bind(_controller.Description, key => _description?.LocID = key);
        Bind(_controller.Background, picture => _background?.Sprite = picture);
        Bind(_controller.CurrentPoints, _ => UpdatePoints());
        Bind(_controller.MaxPoints, _ => UpdatePoints());
        Bind(_controller.Progress, share => _progress.Value = MathF.Min(share, 1));
        Bind(_controller.CurrentLevel, UpdateLevel);
        Bind(_controller.NextLevel, level => _nextLevel?.Level.Value = level);
        Bind(_controller.Rewards, rows => _rewards?.Items.Value = rows);
        Bind(_controller.RepeatableReward, cell => _lastRewardCellController?.SetData(cell));
        Bind(_controller.RepeatableRewardClaims, claims => _repeatableRewardBadgeController?.ShowCount(claims > 1 ? claims : 0));
        Bind(_controller.AnyClaim, any => Array.ForEach(_showIfAnyClaim, part => part.Active = any));
        Bind(_controller.AnyAvailable, any => _canClaimAll?.Invoke(any));
    }

    protected override void Showed()
    {
        base.Showed();
        if (!_controller.IsActiveSeason.Value)
        {
            FollowSeason(isActive: false);
            return;
        }

        _progress.SetNow(_progress.Value);
        _scrollToLevel?.Invoke(_controller.CurrentLevel.Value);
    }

    private void FollowSeason(bool isActive)
    {
        if (_canShowAutomatically)
            SetShowState(isActive);
        else if (!isActive)
            CloseWindow();
    }

    private void UpdateNumber(int number)
    {
        _seasonNumber?.SetParam("number", TextFormat.Number(number));
        _seasonNumberParent?.Active = number > 0;
    }

    private void UpdatePoints()
    {
        var most = _controller.MaxPoints.Value;
        _points.Text = $"{TextFormat.Number(Math.Min(_controller.CurrentPoints.Value, most))}/{TextFormat.Number(most)}";
    }

    /// <summary>The first level has to be earned: it cannot be skipped.</summary>
    private void UpdateLevel(int level)
    {
        _currentlevel.Level.Value = level;
        _currentlevel.SetShowSkip(level > 0);
    }
}
