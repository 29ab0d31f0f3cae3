/*
 * Gathers what the season's window and banner display. Levels, points, progress and rewards are
 * the SeasonService's own properties handed through, so they need no refresh here. Number, title,
 * description and background are copies, which SetSeason refills at initialization and again on
 * each OnSeasonChanged.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The running season, for its window and for its banner.</summary>
internal sealed class SeasonInfoController : BaseController
{
    /// <summary>
    /// Optional: without it Background is set to null and the texts still work.
    /// </summary>
    internal SpriteStorage? _backgrounds;

    [Inject] internal SeasonService _seasonService = null!;
    [Controller] internal RewardsController _rewardsController = null!;

    public ObservableProperty<int> Number { get; } = new();
    public ObservableProperty<string> Title { get; } = new() { Value = "" };
    public ObservableProperty<string> Description { get; } = new() { Value = "" };
    public ObservableProperty<Sprite?> Background { get; } = new();

    public ObservableProperty<bool> IsActiveSeason => _seasonService.IsActiveSeason;
    public ObservableProperty<float> Progress => _seasonService.Progress;
    public ObservableProperty<int> CurrentPoints => _seasonService.CurrentPoints;
    public ObservableProperty<int> MaxPoints => _seasonService.MaxPoints;
    public ObservableProperty<int> CurrentLevel => _seasonService.CurrentLevel;
    public ObservableProperty<int> NextLevel => _seasonService.NextLevel;
    public ObservableProperty<List<SeasonRewardsRow>?> Rewards => _seasonService.Rewards;
    public ObservableProperty<SeasonRewardsCell?> RepeatableReward => _seasonService.RepeatableReward;
    public ObservableProperty<int> RepeatableRewardClaims => _seasonService.RepeatableRewardClaims;
    public ObservableProperty<bool> AnyClaim => _seasonService.AnyToClaim;
    public ObservableProperty<bool> AnyAvailable => _seasonService.AnyAvailable;
    /// <summary>
    /// The service claims first and returns what was taken; that result goes straight to the
    /// rewards controller to be granted.
    /// </summary>
    public Action ClaimAllCommand => () => _rewardsController.Grant(_seasonService.ClaimAvailable());

    protected override void Initialize()
    {
        // Listen only reports later changes, so the season already running is read by the direct
        // call that follows.
        Listen(SetSeason, h => _seasonService.OnSeasonChanged += h, h => _seasonService.OnSeasonChanged -= h);
        SetSeason();
    }

    private void SetSeason()
    {
        Number.Value = _seasonService.ShowedSeasonNumber;
        // The number is set even without season data; title, description and background then keep
        // their previous values.
        if (_seasonService.Data is not { } season)
            return;
        (Title.Value, Description.Value) = (season.Title, season.Description);
        Background.Value = _backgrounds?.Get(season.HeaderBackgroundID);
    }
}
