/*
 * Holds the player's active boosters and adds up the bonuses of those whose effect is applied.
 * Saved, earned and advert boosters are all created in AddActiveBooster, which applies the effect
 * and schedules the end; ActivateBooster wraps it with the badge and a save. The constructor
 * restores the save first and then lets HandleAdsBoosters settle which advert boosters belong in
 * the list, which is repeated when the advert-free state changes, the remote config is fetched or
 * a dungeon is finished on difficulty 0. Dispose undoes the subscriptions and ends the effects.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>The boosters that the player has beyond a run. Only those whose effect is applied count.</summary>
internal sealed class BoosterService : ActiveBoosterList, IDisposable
{
    public const int NO_ADS_BOOSTER_ID = 1, INTERSTICIAL_AD_BOOSTER_ID = 2, BANNER_AD_BOOSTER_ID = 3, WELCOME_BOOSTER_ID = 4;

    /// <summary>The daily quest points that earn a booster.</summary>
    private const int DailyQuestPoints = 90;

    public static readonly IReadOnlyList<int> DAILY_QUEST_BOOSTER_IDs = [100, 101, 102, 103, 104];

    private readonly Dictionary<int, BoosterData> _boostersData;
    private readonly TimeService _timeService;
    private readonly NoAdsService _noAdsService;
    private readonly DungeonService _dungeonService;
    private readonly QuendalRemoteConfig? _remoteConfig;

    public BoosterService(
        Dictionary<int, BoosterData> boostersData,
        IEnumerable<BoosterSaveData> saved,
        TimeService timeService,
        NoAdsService noAdsService,
        DungeonService dungeonService,
        QuendalRemoteConfig? remoteConfig)
    {
        (_boostersData, _timeService, _noAdsService) = (boostersData, timeService, noAdsService);
        (_dungeonService, _remoteConfig) = (dungeonService, remoteConfig);

        // Calls AddActiveBooster directly, so that loading raises no badge and each booster keeps
        // its saved activation time. Entries that expired in the meantime are dropped there.
        foreach (var entry in saved)
            AddActiveBooster(entry.BoosterID, entry.BoosterLevel, entry.Group, entry.Activated, entry.IgnoreEffect, entry.Expire);
        // Has to follow the restored boosters: it looks for active ones by ID and would otherwise
        // add a second copy of each.
        HandleAdsBoosters();

        noAdsService.IsActive.OnValueChanged += HandleNoAds;
        dungeonService.OnDungeonFinishedOnDifficulty += HandleFinishedDungeon;
        remoteConfig?.OnFetched += HandleAdsBoosters;
    }

    public event Action<BaseBooster, bool>? OnApplyEffectStateChanged;

    /// <summary>Raised when the results of <see cref="GetBonusValue"/> may have changed.</summary>
    public event Action? OnChanged;

    /// <summary>
    /// All matches any group in GetBooster, but it is also the group stored for a booster activated
    /// without one. IsActiveAnyBoosterInGroup and DeactivateAllBoostersInGroup compare exactly, so
    /// there -1 finds just those ungrouped boosters.
    /// </summary>
    public enum Groups { All = -1, DailyQuests = 0 }

    /// <summary>There is a new booster to look at.</summary>
    public ObservableProperty<bool> ShowBadge { get; } = new();

    /// <summary>What was drunk, eaten or earned: all but those that come and go with adverts.</summary>
    public List<BaseBooster> Earned =>
        ActiveBoosters.Value.FindAll(booster => booster.ID is not (NO_ADS_BOOSTER_ID or INTERSTICIAL_AD_BOOSTER_ID or BANNER_AD_BOOSTER_ID));

    public void Dispose()
    {
        _noAdsService.IsActive.OnValueChanged -= HandleNoAds;
        _dungeonService.OnDungeonFinishedOnDifficulty -= HandleFinishedDungeon;
        _remoteConfig?.OnFetched -= HandleAdsBoosters;

        // the next save need not have the banner that this one shows; the listeners are ending too
        (OnApplyEffectStateChanged, OnChanged) = (null, null);
        foreach (var booster in ActiveBoosters.Value)
        {
            if (booster.IsEffectApplied)
                booster.RemoveEffect();
            booster.StopMonitor();
        }
    }

    public BoosterData? GetData(int id) => _boostersData.GetValueOrDefault(id);

    /// <summary>
    /// Mirrors what the constructor reads back. Boosters with an ignored effect are included, so
    /// that the choice survives a restart.
    /// </summary>
    public List<BoosterSaveData> GetSaveData() => ActiveBoosters.Value.ConvertAll(booster => new BoosterSaveData
    {
        BoosterID = booster.ID,
        BoosterLevel = booster.Level,
        Group = booster.Group,
        Activated = booster.Activated,
        Expire = booster.Expire,
        IgnoreEffect = booster.IgnoreEffect,
    });

    /// <summary>Creates a booster only for display; it is not activated.</summary>
    public BaseBooster? CreateBoster(int boosterID, int level) => BoosterFactory.Create(GetData(boosterID), level, group: 0, Clock.LocalNow);

    public bool IsActiveAnyBoosterInGroup(int group) => ActiveBoosters.Value.Exists(booster => booster.Group == group);

    public bool IsActiveBooster(int boosterID, int group = (int)Groups.All) => GetBooster(boosterID, group) is not null;

    public BaseBooster? GetBooster(int boosterID, int group = (int)Groups.All) =>
        ActiveBoosters.Value.Find(booster => booster.ID == boosterID && (group == (int)Groups.All || booster.Group == group));

    /// <summary>
    /// Does not look for a booster with the same ID; callers that want one at a time check first.
    /// The save happens even when nothing was added, the badge does not.
    /// </summary>
    public void ActivateBooster(int boosterID, int level = 0, int group = (int)Groups.All, bool ignoreEffect = false, DateTime? expireTime = null)
    {
        if (AddActiveBooster(boosterID, level, group, _timeService.GetCurrentTime(), ignoreEffect, expireTime))
            ShowBadge.Value = true;
        SaveSystem.Save();
    }

    public void DeactivateBooster(int boosterID, int group = (int)Groups.All) => DeactivateBooster(GetBooster(boosterID, group));

    public void DeactivateAllBoostersInGroup(int group)
    {
        // Runs from the end, so that taking a booster out does not shift those still to be
        // visited.
        for (var i = ActiveBoosters.Value.Count - 1; i >= 0; i--)
            if (ActiveBoosters.Value[i].Group == group)
                DeactivateBooster(ActiveBoosters.Value[i]);
    }

    /// <summary>
    /// With applied boosters giving 0.1 and 0.2 and a third whose effect is not applied, the result
    /// is 0.3; with none it is 0.
    /// </summary>
    public float GetBonusValue(BonusType type) => ActiveBoosters.Value.Where(booster => booster.IsEffectApplied).Sum(booster => booster.GetBonusValue(type));

    public void NotifyApplyEffectState(BaseBooster booster, bool state)
    {
        OnApplyEffectStateChanged?.Invoke(booster, state);
        OnChanged?.Invoke();
    }

    /// <summary>Follows the points of the daily quests: enough of them bring one of five boosters until the day ends, one at a time.</summary>
    public void HandleDailyQuestPoints(int points)
    {
        // While a booster of this group is active, further point changes do nothing, so rising
        // from 90 to 100 brings no second one.
        if (points < DailyQuestPoints || IsActiveAnyBoosterInGroup((int)Groups.DailyQuests))
            return;
        var id = DAILY_QUEST_BOOSTER_IDs[Dice.Rules.Int(0, DAILY_QUEST_BOOSTER_IDs.Count)];
        var end = _timeService.GetCurrentTime().AddHours(GetData(id)?.Levels[0].Duration ?? 0);
        var reset = _timeService.GetNextDailyReset();
        // The earlier end wins. With a duration of 8 hours and a reset at midnight, one earned at
        // 10:00 ends at 18:00, one earned at 20:00 at midnight.
        ActivateBooster(id, group: (int)Groups.DailyQuests, expireTime: reset < end ? reset : end);
    }

    private bool AddActiveBooster(int boosterID, int level, int group, DateTime activated, bool ignoreEffect, DateTime? expireTime)
    {
        // A null expiry compares as false and passes, so a booster without a given end is not
        // rejected.
        if (expireTime < _timeService.GetCurrentTime())
            return false;
        if (BoosterFactory.Create(GetData(boosterID), level, group, activated, ignoreEffect, expireTime) is not { } booster)
            return false;

        // Set before the effect is applied, so that the booster can already reach this service
        // then.
        booster.BoosterService = this;
        if (!ignoreEffect)
            booster.TryToApplyEffect();
        // DateTime.MaxValue stands for no end and schedules nothing. The callback holds this very
        // booster, not its ID, so it cannot end a later one of the same kind.
        if (booster.Expire != DateTime.MaxValue)
            _timeService.InvokeAt(booster.Expire, () => DeactivateBooster(booster));
        Append(booster);
        OnChanged?.Invoke(); // raised again: when the effect was applied, the booster's bonus did not count yet
        return true;
    }

    /// <summary>
    /// Players who see adverts may get boosters for them, once the first dungeon is behind them; players who bought the advert-free game get a better one.
    /// </summary>
    private void HandleAdsBoosters()
    {
        if (_noAdsService.IsActive.Value)
        {
            // The check keeps repeated calls from adding a copy, raising the badge and saving
            // again.
            if (!IsActiveBooster(NO_ADS_BOOSTER_ID))
                ActivateBooster(NO_ADS_BOOSTER_ID);
            DeactivateBooster(INTERSTICIAL_AD_BOOSTER_ID);
            DeactivateBooster(BANNER_AD_BOOSTER_ID);
            return;
        }

        DeactivateBooster(NO_ADS_BOOSTER_ID);
        // A config that is not fetched yet postpones the decision until OnFetched calls this
        // method again. Without any config the method goes on with the defaults.
        if (_remoteConfig is { IsFetched: false })
            return;
        var ads = _remoteConfig?.Ads.Value;
        // Without config values, dungeon 1 on difficulty 0 is the one required.
        if (!_dungeonService.IsFinished(ads?.RequiredAdsBoosterDungeonID ?? 1, 0))
            return;

        // The default state counts only when the booster is added; one that is already active
        // keeps its own IgnoreEffect. Without config values the effect is not ignored.
        if (!IsActiveBooster(BANNER_AD_BOOSTER_ID))
            ActivateBooster(BANNER_AD_BOOSTER_ID, ignoreEffect: ads is { BannerBoosterEnabledDefaultState: false });
        if (!IsActiveBooster(INTERSTICIAL_AD_BOOSTER_ID))
            ActivateBooster(INTERSTICIAL_AD_BOOSTER_ID, ignoreEffect: ads is { IntersticialBoosterEnabledDefaultState: false });
        if (ads is null)
            return;
        // Comes after the activations, so that new boosters get the forced state too. It is set
        // again on every pass that gets here, so a newly fetched config also reaches boosters that
        // were already active.
        Force(INTERSTICIAL_AD_BOOSTER_ID, ads.ForceShowIntersticialAds);
        Force(BANNER_AD_BOOSTER_ID, ads.ForceShowBannerAds);

        void Force(int boosterID, bool on)
        {
            GetBooster(boosterID)?.ForceOn.Value = on;
        }
    }

    private void HandleNoAds(bool active) => HandleAdsBoosters();

    private void HandleFinishedDungeon(int dungeonID, int difficulty)
    {
        if (difficulty != 0)
            return;
        if (dungeonID == 0 && !IsActiveBooster(WELCOME_BOOSTER_ID))
            ActivateBooster(WELCOME_BOOSTER_ID);
        // The dungeon just finished may be the one that the advert boosters wait for.
        HandleAdsBoosters();
    }
}
