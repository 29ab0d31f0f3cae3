/*
 * Checks what a player keeps when his machine's clock jumps by days or years and is then put
 * right. Each test fills a state through BuyThePassAndClaimOnce or TakeAll, moves the clock, and
 * compares Reached or Waiting with what that move may change. ComeBack moves the clock between two
 * visits, Host.Sleep with a few steps while the game is up. Both properties read the running game
 * anew at each use, so a value to compare with has to be stored before the clock moves.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Game.Tests.Town;

/// <summary>The machine's clock is wrong for one start of the game, on which the player takes all that he can.</summary>
public sealed class WrongClockTests() : RealSeason(Past.Veteran with { Items = 0, Materials = 0 })
{
    // Forty days are more than any month has, so this jump ends in another calendar month whatever
    // today is.
    private static readonly TimeSpan Ahead = TimeSpan.FromDays(40), ADay = TimeSpan.FromDays(1);

    private static (int Points, ulong Free, ulong Bought, bool Pass) Reached =>
        (Season.GetSaveData().Points, Season.GetSaveData().FreeClaimed, Season.GetSaveData().IAPClaimed, Season.SeasonPassActivated.Value);

    // An entry is true while its reward can still be had: a list without false means that all is
    // on offer, one without true that nothing is. The quests' entry turns false as soon as one
    // quest is not active.
    private static bool[] Waiting =>
    [
        Get<DailyLoginService>().CanClaim,
        Get<MagicChestService>().CanClaim(),
        Get<DailyQuestService>().QuestSystem.GetQuests().TrueForAll(quest => quest.IsActive),
        Get<DailyQuestService>().ChestsSystem.Points.Value == 0,
        Get<DailyShopService>().GetVideoOffersCount() > 0,
        Get<AdsStackService>().RewardClaimDateTime.Value is null,
        Challenges.AnyFreeEnter(Challenges.ActiveDungeons.Value[0]),
        Shop.IsAvailablePurchase(ShopCatalogue.WoodenChest, PayType.Ads),
    ];

    [Fact]
    public void What_was_taken_stays_taken_until_tomorrow()
    {
        ComeBack(Ahead);
        Assert.DoesNotContain(false, Waiting);
        TakeAll();
        Assert.DoesNotContain(true, Waiting);

        ComeBack(-Ahead);
        Assert.DoesNotContain(true, Waiting);
        var booster = Assert.Single(Get<BoosterService>().ActiveBoosters.Value, active => active.Group == (int)BoosterService.Groups.DailyQuests);
        // An expiry still reckoned from the wrong date would lie some forty days away, far outside
        // this one day.
        Assert.InRange(booster.Expire - Host.UtcNow, TimeSpan.Zero, ADay);
        ComeBack(ADay);
        Assert.DoesNotContain(false, Waiting);
    }

    [Theory]
    [InlineData(40)]
    [InlineData(365)]
    [InlineData(4000)]
    public void The_season_goes_on_where_it_was(int daysAhead)
    {
        BuyThePassAndClaimOnce();
        var reached = Reached;
        ComeBack(TimeSpan.FromDays(daysAhead));
        Assert.Equal((0, 0UL, 0UL, false), Reached);
        // Points earned in the false season must not turn up in the true one; the last comparison
        // would show them.
        Give(ProductID.XPQuest, 10);

        ComeBack(TimeSpan.FromDays(-daysAhead));
        Assert.Equal((true, reached), (Season.IsActiveSeason.Value, Reached));
    }

    [Fact]
    public void Whoever_began_under_the_wrong_clock_keeps_his_pass_in_the_season_that_runs()
    {
        BuyThePassAndClaimOnce();
        var reached = Reached;
        ComeBack(-Ahead);
        Assert.Equal((true, reached), (Season.IsActiveSeason.Value, Reached));
        ComeBack(Ahead);
        Assert.Equal((true, reached), (Season.IsActiveSeason.Value, Reached));
    }

    [Fact]
    public void A_clock_set_back_by_a_day_offers_no_reward_of_the_season_twice()
    {
        // Goes to the first of the next month: on 18 June that is 30 - 18 + 1 = 13 days, hence 1
        // July. A day back from there is another month, in which the season just begun is not
        // active.
        ComeBack(TimeSpan.FromDays(DateTime.DaysInMonth(Host.UtcNow.Year, Host.UtcNow.Month) - Host.UtcNow.Day + 1));
        BuyThePassAndClaimOnce();
        var reached = Reached;
        ComeBack(-ADay);
        Assert.False(Season.IsActiveSeason.Value);
        ComeBack(ADay);
        Assert.Equal((true, reached), (Season.IsActiveSeason.Value, Reached));
    }

    /// <summary>Many machines ask for the right time only once they are up, and by then the game may run.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_clock_that_is_put_right_while_he_plays_brings_his_season_back_at_once(bool inARun)
    {
        BuyThePassAndClaimOnce();
        var reached = Reached;
        ComeBack(Ahead);
        if (inARun)
            Play();
        Host.Sleep(-Ahead);
        Host.Step(3);
        if (!inARun)
            WaitFor(GameScenes.MainMenu);
        Assert.Equal((true, reached), (Season.IsActiveSeason.Value, Reached));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_he_took_before_the_clock_was_put_right_waits_for_tomorrow_and_not_for_that_date(bool inARun)
    {
        ComeBack(TimeSpan.FromDays(365));
        TakeAll();
        // Counted after all is taken, so that an equal count later shows that nothing was paid out
        // again.
        var coins = Count(ProductID.Coins);
        if (inARun)
        {
            VisitAgain();
            Dismiss();
            Play();
        }

        Host.Sleep(TimeSpan.FromDays(-365));
        Host.Step(3);
        if (inARun)
            VisitAgain();
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(coins, Count(ProductID.Coins));
        Assert.DoesNotContain(true, Waiting);

        Host.Sleep(ADay);
        Host.Step(3);
        Assert.DoesNotContain(false, Waiting);
    }

    private void BuyThePassAndClaimOnce()
    {
        // The points come first, because the free cell is claimed with them; the 20 beyond
        // LevelPoints leave a remainder that Reached can also lose.
        Give(ProductID.XPQuest, LevelPoints + 20);
        Click("ui/season");
        Wait(0.4f);
        Click(Cell(0, RewardsCellType.Free));
        Accept();
        Click("ui/unlock");
        Buy(PriceOf(ShopCatalogue.SeasonPass)!);
        Dismiss();
    }

    private void TakeAll()
    {
        Click("ui/daily_login");
        Click("ui/claim");
        Accept();
        Click("ui/magic_chest");
        Click("ui/claim");
        Accept();

        Get<DailyQuestService>().QuestSystem.GetQuests().ForEach(quest => quest.Complete());
        Click("ui/quests");
        Click("quests/daily");
        Click("ui/claim_all");
        Accept();
        Dismiss();

        GoToShop();
        while (Shop.IsAvailablePurchase(ShopCatalogue.WoodenChest, PayType.Ads))
            Buy(PriceOf(ShopCatalogue.WoodenChest)!);
        Buy(Slots[0]._paymentPriceController);
        var ladder = Get<AdsStackService>();
        ladder.Claim(0, (_, _) => { });
        // The claim may need further steps to take effect, so the host runs on until the first
        // rung is refused.
        Host.Until(() => !ladder.CanClaim(0));
        while (Challenges.AnyFreeEnter(Challenges.ActiveDungeons.Value[0]))
            Challenges.EnterDungeon(Challenges.ActiveDungeons.Value[0], enterPaymet: false);
        SaveSystem.Save();
    }
}
