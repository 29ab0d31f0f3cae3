using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.Meta;

/// <summary>
/// The season that the remote configuration announces: its points fill levels, and each level opens a reward on three tracks. Between two seasons the
/// progress stays, until the next one begins its own.
/// </summary>
internal sealed partial class SeasonService : ISeasonOffers, IDisposable
{
    public const string SEASON_PASS_OFFER_ID = ShopOffer.SeasonPassID;
    public const int REPEATABLE_REWARD_REQUIRED_POINTS = 150, REPEATABLE_REWARD_CLAIMS_LIMIT = 25;

    private readonly Dictionary<int, SeasonData> _seasons;
    private readonly Dictionary<int, SeasonRewardsData> _seasonRewards;
    private readonly QuendalRemoteConfig? _remoteConfig;
    private readonly TimeService _timeService;
    private readonly ProductService _productService;
    private readonly NoAdsService _noAdsService;
    private readonly Subscriptions _subscriptions = new();

    private SeasonSaveData _progress;
    private SeasonRewardsData? _table;
    private bool _sellsPass;

    /// <summary>A season's end that is kept until somebody listens to <see cref="OnEnded"/>.</summary>
    private static OnEndedData? _unreported;

    static SeasonService() => Statics.OnReset(() => (OnEnded, _unreported) = (null, null));

    public SeasonService(
        SeasonSaveData? saved,
        Dictionary<int, SeasonData> seasons,
        Dictionary<int, SeasonRewardsData> seasonRewards,
        QuendalRemoteConfig? remoteConfig,
        TimeService timeService,
        ProductService productService,
        NoAdsService noAdsService,
        bool sellsPass = true)
    {
        _sellsPass = sellsPass;
        _progress = saved ?? new SeasonSaveData { SeasonNumber = -1 };
        (_seasons, _seasonRewards, _remoteConfig) = (seasons, seasonRewards, remoteConfig);
        (_timeService, _productService, _noAdsService) = (timeService, productService, noAdsService);
        InitializeSeason();

        if (remoteConfig is not null)
            _subscriptions.Add(remoteConfig.Season, _ => ChangeSeason());
        _subscriptions.Add(noAdsService.IsActive, _ => ValidateCellsState());
        productService.OnProductCountChanged += CollectPoints;
    }

    public event Action? OnSeasonChanged;

    /// <summary>Every gift of the pass's track is taken, and no chest waits beyond it.</summary>
    private bool IsTrackDone
    {
        get
        {
            if (_table is not { Rows: var rows } || _progress.IAPClaimed != Bit(rows.Count) - 1)
                return false;
            var chests = System.Numerics.BitOperations.PopCount(_progress.AdClaimed >> rows.Count);
            var next = rows.Sum(row => row.RequiredPoints) + (chests + 1) * REPEATABLE_REWARD_REQUIRED_POINTS;
            return chests == REPEATABLE_REWARD_CLAIMS_LIMIT || _progress.Points < next;
        }
    }

    /// <summary>What the player reached in the season before the one that has just begun; number -1 before his first.</summary>
    public static event Action<OnEndedData>? OnEnded;

    /// <summary>The number of the season that the progress belongs to.</summary>
    public int SeasonNumber => _progress.SeasonNumber;

    public int ShowedSeasonNumber { get; private set; }

    /// <summary>Null outside a season.</summary>
    public SeasonData? Data { get; private set; }

    public ObservableProperty<bool> IsActiveSeason { get; } = new();
    public ObservableProperty<bool> SeasonPassActivated { get; } = new();

    /// <summary>
    /// While the pass is not for sale, its track is everybody's and the only one: it opens level by level, and is not taken away at the season's end.
    /// </summary>
    public bool SellsPass
    {
        get => _sellsPass;
        set
        {
            _sellsPass = value;
            ValidateCellsState();
        }
    }

    /// <summary>How many levels are completed. It goes on beyond <see cref="MaxLevel"/>, the number of rows, for the repeatable reward.</summary>
    public ObservableProperty<int> CurrentLevel { get; } = new();

    public ObservableProperty<int> NextLevel { get; } = new();
    public ObservableProperty<int> MaxLevel { get; } = new();
    public ObservableProperty<bool> MaxLevelReached { get; } = new();

    /// <summary>
    /// The points within the level in progress. In the very last level they pass <see cref="MaxPoints"/>, and <see cref="Progress"/> passes 1.
    /// </summary>
    public ObservableProperty<int> CurrentPoints { get; } = new();

    public ObservableProperty<int> MaxPoints { get; } = new();
    public ObservableProperty<float> Progress { get; } = new();

    /// <summary>The price of skipping the level in progress; null beyond the last row.</summary>
    public ObservableProperty<ProductStack?> SkipPrice { get; } = new();

    public DateTime GetEndOfSeason() => _remoteConfig?.Season.Value?.End ?? DateTime.MinValue;

    public void AddPoints(int points)
    {
        _progress.Points += points;
        ValidateLevelsAndProgress();
        ValidateRepeatableRewardClaims();
    }

    public bool SkipIsAvailable() => SkipPrice.Value is { Count: > 0 };

    public bool CanSkip() => SkipIsAvailable() && _productService.CanPay(SkipPrice.Value!);

    /// <summary>Buys a whole level's points, so those collected already count for the next. Ask <see cref="CanSkip"/> first.</summary>
    public void Skip()
    {
        if (SkipPrice.Value is { } price)
            _productService.RemoveProduct(price);
        AddPoints(MaxPoints.Value);
        SaveSystem.Save();
    }

    public bool IsPurchased(string offerID) => _progress.Purchased.Contains(offerID);

    public bool IsOpen(ShopOffer offer) => IsActiveSeason.Value && !IsPurchased(offer.ID);

    public void Purchase(ShopOffer offer)
    {
        _progress.Purchased.Add(offer.ID);
        if (offer.ID != SEASON_PASS_OFFER_ID)
            return;
        SeasonPassActivated.Value = true;
        ValidateCellsState();
    }

    /// <summary>The record itself, not a copy.</summary>
    public SeasonSaveData GetSaveData() => _progress;

    public void Dispose()
    {
        _subscriptions.End();
        _productService.OnProductCountChanged -= CollectPoints;
    }

    /// <summary>Raises <see cref="OnEnded"/>, also for a listener that subscribes after the season has changed, as at the start of the game.</summary>
    public static void ReportEnded()
    {
        if (_unreported is not { } ended || OnEnded is not { } report)
            return;
        _unreported = null;
        report(ended);
    }

    private void InitializeSeason()
    {
        var config = _remoteConfig?.Season.Value;
        if (config is not null && config.IsValid(_timeService.GetCurrentTime()) && !IsBehind(config))
            Enter(config);
        else
            (Data, _table) = (null, null);

        MaxLevel.Value = _table?.Rows.Count ?? 0;
        BuildRewards();
        IsActiveSeason.Value = Data is not null && _table is not null;
        _timeService.InvokeAt(GetEndOfSeason(), EndSeason);
        ReportEnded();
    }

    /// <summary>A clock that is set back by a day or two may bring the season before. None runs meanwhile, so that no reward is offered twice.</summary>
    private bool IsBehind(SeasonConfigData config) => SeasonNumber == config.SeasonNumber + 1 && !WrongClock.Wrote(config.End);

    private void Enter(SeasonConfigData config)
    {
        if (config.SeasonNumber > SeasonNumber)
            _unreported = new OnEndedData(
                SeasonNumber, _progress.Points, Count(_progress.IAPClaimed), Count(_progress.AdClaimed), Count(_progress.FreeClaimed));
        Data = _seasons.GetValueOrDefault(config.SeasonID);
        _table = _seasonRewards.GetValueOrDefault(config.RewardID);
        if (config.SeasonNumber != SeasonNumber)
            _progress = _progress.TurnTo(config.SeasonNumber, keepsTrack: !_sellsPass && !IsTrackDone);

        ShowedSeasonNumber = config.ShowedSeasonNumber;
        SeasonPassActivated.Value = IsPurchased(SEASON_PASS_OFFER_ID);

        static int Count(ulong claims) => System.Numerics.BitOperations.PopCount(claims);
    }

    private void EndSeason()
    {
        ChangeSeason();
        _remoteConfig?.Fetch(force: true);
    }

    private void ChangeSeason()
    {
        InitializeSeason();
        SaveSystem.Save();
        OnSeasonChanged?.Invoke();
    }

    private void CollectPoints(ProductCountChangeArgs change)
    {
        if (change.ProductID == ProductID.XPQuest && change.To > change.From)
            AddPoints(change.To - change.From);
    }

    private void ValidateLevelsAndProgress()
    {
        if (_table is not { Rows: var rows })
        {
            SkipPrice.Value = null;
            return;
        }

        var (level, points) = (0, _progress.Points);
        while (level < rows.Count + REPEATABLE_REWARD_CLAIMS_LIMIT && points >= Span(level))
            points -= Span(level++);

        var isNewLevel = level != CurrentLevel.Value;
        (CurrentLevel.Value, NextLevel.Value) = (level, level + 1);
        (CurrentPoints.Value, MaxPoints.Value) = (points, Span(level));
        Progress.Value = (float)points / Span(level);
        MaxLevelReached.Value = level >= rows.Count;
        SkipPrice.Value = rows.ElementAtOrDefault(level)?.SkipPrice;
        if (isNewLevel)
            ValidateCellsState();

        int Span(int row) => row < rows.Count ? rows[row].RequiredPoints : REPEATABLE_REWARD_REQUIRED_POINTS;
    }

    /// <summary>The last three count the claimed cells of a track.</summary>
    public sealed record OnEndedData(int SeasonNumber, int TotalPoints, int IapClaimed, int AdClaimed, int FreeClaimed);
}
