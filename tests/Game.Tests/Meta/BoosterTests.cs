/*
 * Checks how boosters start, run out, pause and survive saving, by driving a test account whose
 * clock stands still until a test moves it. A test acts through the account or the service, lets
 * time pass with Sleep or Step, and then reads the active boosters, often as the short text built
 * by Active. xUnit creates the class anew for each test case, so account and network start fresh,
 * but the network is handed over through the static Outside.Network. Two tests build a second
 * BoosterService by hand to control its remote values or its saved boosters.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class BoosterTests : IDisposable
{
    private readonly Account _account = new();
    private readonly Network _network = new();

    public BoosterTests() => Outside.Network = _network;

    private BoosterService Boosters => _account.Get<BoosterService>();

    /// <summary>
    /// Lists the IDs in the order of the service, with " off" behind a booster that is present but
    /// has no effect; no boosters give an empty text.
    /// </summary>
    private string Active => string.Join(' ', Boosters.ActiveBoosters.Value.Select(booster => $"{booster.ID}{(booster.IsEffectApplied ? "" : " off")}"));

    public void Dispose() => _account.Dispose();

    [Fact]
    public void A_booster_counts_until_it_expires()
    {
        List<float> seen = [];
        // The bonus is read inside the handler, so the service must have updated its values before
        // it raises the event, also when a booster expires.
        Boosters.OnChanged += () => seen.Add(Boosters.GetBonusValue(BonusType.DamagePercent));

        Boosters.ActivateBooster(201, group: 201); // a potion of an hour
        Assert.Equal((0.15f, true), (seen[^1], Boosters.ShowBadge.Value));
        _account.Host.Sleep(TimeSpan.FromMinutes(59));
        Assert.Equal("201", Active);
        _account.Host.Sleep(TimeSpan.FromMinutes(2));
        Assert.Equal(("", 0f), (Active, seen[^1]));
    }

    [Theory]
    [InlineData(10, 14)]
    [InlineData(23.5f, 0.5f)]
    public void A_good_day_brings_one_booster_until_midnight(float hour, float hours)
    {
        _account.Host.Sleep(TimeSpan.FromHours(hour - 10));
        // 89 points are one too few, 90 bring the booster, and 100 on the same day must not add a
        // second.
        Boosters.HandleDailyQuestPoints(89);
        Assert.Equal("", Active);
        Boosters.HandleDailyQuestPoints(90);
        Boosters.HandleDailyQuestPoints(100);

        var booster = Assert.Single(Boosters.ActiveBoosters.Value);
        Assert.Contains(booster.ID, BoosterService.DAILY_QUEST_BOOSTER_IDs);
        Assert.Equal(hours, (booster.Expire - _account.Host.UtcNow).TotalHours, 0.001);
    }

    [Fact]
    public void Adverts_bring_boosters_until_they_are_bought_away()
    {
        var ads = _account.Get<NoAdsService>().IsActive;
        _account.FinishDungeon(1, difficulty: 1);
        Assert.Equal("", Active);
        _account.FinishDungeon(1);
        Assert.Equal("3 2", Active);
        Assert.True(_account.Host.Adverts.IsBannerShown);

        ads.Value = true;
        // The paid booster 1 takes the place of 3 and 2 and hides the banner at once, without a
        // frame in between.
        Assert.Equal(("1", false), (Active, _account.Host.Adverts.IsBannerShown));
        _account.Host.Step(frames: 110, seconds: 0.1f); // whoever watched over them is gone
        Assert.False(_account.Host.Adverts.IsBannerShown);
        ads.Value = false;
        Assert.Equal("3 2", Active);
    }

    [Fact]
    public void Offline_the_boosters_for_adverts_rest()
    {
        _account.FinishDungeon(1);
        _network.IsReachable = false;
        // 110 frames of 0.1 seconds make 11 seconds, time for the service to notice the change.
        // The boosters stay in the list and lose just their effect.
        _account.Host.Step(frames: 110, seconds: 0.1f);
        Assert.Equal("3 off 2 off", Active);
        _network.IsReachable = true;
        _account.Host.Step(frames: 110, seconds: 0.1f);
        Assert.Equal("3 2", Active);
    }

    [Fact]
    public void Remote_values_decide_how_they_start_and_may_force_them_on()
    {
        using var config = new QuendalRemoteConfig(0);
        _account.FinishDungeon(1);
        using var boosters = new BoosterService(
            Account.Design.Boosters, [], _account.Get<TimeService>(), _account.Get<NoAdsService>(), _account.Dungeons, config);
        Assert.Empty(boosters.ActiveBoosters.Value); // no answer yet

        config.Fetch(force: true);
        _account.Host.Step(3);
        var banner = boosters.GetBooster(BoosterService.BANNER_AD_BOOSTER_ID)!;
        // The remote answer starts the banner booster with its effect ignored; ForceOn overrules
        // that for as long as it is set.
        Assert.Equal((true, false), (banner.IgnoreEffect, banner.IsEffectApplied));
        banner.ForceOn.Value = true;
        Assert.True(banner.IsEffectApplied);
        banner.ForceOn.Value = false;
        Assert.False(banner.IsEffectApplied);
    }

    [Fact]
    public void Saved_boosters_come_back_as_they_were()
    {
        var now = _account.Host.UtcNow;
        Boosters.ActivateBooster(201, group: 201);
        Boosters.ActivateBooster(202, group: 202, ignoreEffect: true);
        Boosters.ActivateBooster(101, expireTime: now.AddMinutes(5));
        // Saved while all three boosters run. Ten minutes later 101 is five minutes past its end,
        // so loading drops it.
        var saved = Boosters.GetSaveData();
        _account.Host.Sleep(TimeSpan.FromMinutes(10));

        using var later = new BoosterService(
            Account.Design.Boosters, saved, _account.Get<TimeService>(), _account.Get<NoAdsService>(), _account.Dungeons, null);

        Assert.Equal([(201, 201, true), (202, 202, false)], later.ActiveBoosters.Value.Select(booster => (booster.ID, booster.Group, booster.IsEffectApplied)));
        // The end is still one hour after activation, not after loading, and a loaded booster does
        // not light the badge.
        Assert.Equal((now.AddHours(1), false), (later.ActiveBoosters.Value[0].Expire, later.ShowBadge.Value));
    }

    [Fact]
    public void Boosters_of_several_bonuses_name_each()
    {
        var row = new MultipleBonusesBoosterData { BonusType0 = BonusType.Dodge, BonusValue0 = 2, BonusType1 = BonusType.MagicFind, BonusValue1 = 3 };
        // Level 0 is the single row. With default as the last argument the booster has no end,
        // which shows as DateTime.MaxValue, and a bonus it lacks counts as 0.
        var booster = BoosterFactory.Create(new BoosterData { Levels = [row] }, 0, -1, default)!;
        Assert.Equal([BonusType.Dodge, BonusType.MagicFind], booster.GetBonusMods().Keys);
        Assert.Equal((3f, 0f, DateTime.MaxValue), (booster.GetBonusValue(BonusType.MagicFind), booster.GetBonusValue(BonusType.Heal), booster.Expire));

        _account.Host.ExpectError("has no level 7");
        Assert.Null(BoosterFactory.Create(new BoosterData { Levels = [row] }, 7, -1, default));
    }

    [Fact]
    public void A_run_has_boosters_of_its_own()
    {
        var run = _account.Get<AdventureBoosterService>();
        run.ActivateBooster(1, 0);
        run.ActivateBooster(2, 0);
        // The empty Active shows that boosters of a run stay out of the account's own list.
        Assert.Equal((true, false, ""), (run.IsActive(1), run.IsActive(3), Active));
        run.DeactivateAllBoosters();
        Assert.Empty(run.ActiveBoosters.Value);
    }

    private sealed class Network : INetwork
    {
        public bool IsReachable { get; set; } = true;
    }
}
