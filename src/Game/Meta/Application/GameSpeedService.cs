using Quendal.Core;
using Quendal.Online;

namespace Quendal.Meta;

/// <summary>
/// Runs can be played faster. That costs an advert, which buys ten minutes in which the speed can be changed at will; then the game slows down again.
/// </summary>
internal sealed class GameSpeedService
{
    public static readonly IReadOnlyList<float> Speeds = [1, 1.25f, 1.5f];

    public static readonly TimeSpan LimitedNoAdsDuration = TimeSpan.FromMinutes(10);

    private readonly TimeService _timeService;
    private readonly NoAdsService _noAdsService;
    private readonly RewardedAdvert _advert = new(AdPlacement.AdsStack);
    private float _pace = 1;

    public GameSpeedService(TimeService timeService, NoAdsService noAdsService)
    {
        (_timeService, _noAdsService) = (timeService, noAdsService);
        AdConfirmRequired.Value = !noAdsService.IsActive.Value;
    }

    /// <summary>The next change asks for an advert.</summary>
    public ObservableProperty<bool> AdConfirmRequired { get; } = new();

    /// <summary>Whether the countdown of the bought minutes is running.</summary>
    public ObservableProperty<bool> CoundownIsRunning { get; } = new();

    /// <summary>The index into <see cref="Speeds"/>.</summary>
    public ObservableProperty<int> CurrentSpeedIndex { get; } = new();

    /// <summary>When the bought minutes end, in UTC.</summary>
    public ObservableProperty<DateTime> NoAdsExpireTime { get; } = new();

    public void TryToChangeSpeed()
    {
        if (!AdConfirmRequired.Value)
        {
            ChangeSpeed();
            return;
        }

        _advert.Claim(watched =>
        {
            if (!watched)
                return;
            ApplyLimitedNoAds();
            ChangeSpeed();
        });
    }

    public void ChangeSpeed() => SetSpeed((CurrentSpeedIndex.Value + 1) % Speeds.Count);

    public void ChangeToNormalSpeed() => SetSpeed(0);

    /// <summary>Stretches a moment that is worth a look.</summary>
    /// <param name="pace">The share of the chosen speed that is left; 1 ends it.</param>
    public void Slow(float pace)
    {
        _pace = pace;
        ApplyTimeScale();
    }

    /// <summary>Applies the chosen speed, at the end of the pause if there is one.</summary>
    public void ApplyTimeScale()
    {
        var speed = _pace * Speeds[CurrentSpeedIndex.Value];
        if (!PauseController.IsCreated || !PauseController.Instance.IsPaused)
            Clock.Scale = speed;
        if (PauseController.IsCreated)
            PauseController.Instance.UnpausedTimeScale = speed;
    }

    private void SetSpeed(int index)
    {
        CurrentSpeedIndex.Value = index;
        ApplyTimeScale();
    }

    private void ApplyLimitedNoAds()
    {
        var end = _timeService.GetCurrentTime() + LimitedNoAdsDuration;
        _timeService.InvokeAt(end, ExpireLimitedNoAds);
        CoundownIsRunning.Value = true;
        NoAdsExpireTime.Value = end;
        AdConfirmRequired.Value = false;
    }

    private void ExpireLimitedNoAds()
    {
        CoundownIsRunning.Value = false;
        AdConfirmRequired.Value = !_noAdsService.IsActive.Value;
        ChangeToNormalSpeed();
    }
}
