/*
 * Plays the town as a player who wins dungeons, comes home and finds parcels, offers and thanks
 * put before him. Win sets his progress and rebuilds the bundles, IsGreeted reloads the town and
 * tells whether the popup has opened, and Take claims a card from it. Take and Cards read the
 * window in front, so they belong after a greeting that came true. Thumbnails reads the small
 * offers in the town itself, which can stand there while no popup opens. Time passes on the host's
 * clock, which the tests push forward by hand.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>What the town shows unasked to a player who has won one dungeon so far. His other gifts of the day are taken before he comes.</summary>
public sealed class PromotedOffersTests() : RealShop(Past.Beginner with { Coins = 5000 })
{
    // Just long enough for a second greeting: The_popup_shows_the_three_best finds none 3.8 hours
    // after the last one, but finds one at 4.1.
    private static readonly TimeSpan Evening = TimeSpan.FromHours(4.1);

    private static List<ShopOfferThumbnailView> Thumbnails => [.. World.All<ShopOfferThumbnailView>()];

    // Needs a focused window. The cards keep the order in which they are found, so comparing this
    // list also checks their ranking.
    private static List<ShopOffer> Cards =>
        [.. Manager.FocusedWindow!.Object.GetBelow<ShopOfferController>(inactiveToo: false).Select(card => card.Offer!)];

    [Fact]
    public void Parcels_begin_with_the_third_dungeon_and_greet_him_once_in_an_evening()
    {
        Assert.False(IsGreeted());
        Assert.Empty(Thumbnails);

        Win(2);
        Assert.True(IsGreeted());
        Assert.Equal([GuildParcels.Month], Cards);
        Take(GuildParcels.Month);
        Assert.Null(Focused);

        // The third win comes right after a greeting, so the popup stays away while the thumbnails
        // already stand there: the new parcel and the trader's crate. The crate does not get a
        // card in the popup later on either.
        Win(3);
        Assert.False(IsGreeted());
        Assert.Equal(2, Thumbnails.Count);
        Assert.True(IsGreeted(Evening));
        Assert.Equal([GuildParcels.Workings], Cards);
        Take(GuildParcels.Workings);
        Assert.Null(Focused);
    }

    [Fact]
    public void The_popup_shows_the_three_best_and_passes_over_what_he_has_just_looked_at()
    {
        Win(6);
        // Bought straight from the service, because only its result matters here: the thanks for a
        // first purchase joins the parcels, so there are more candidates than the three cards.
        Shop.PurchaseOffer(ShopCatalogue.StarterPack, PayType.IAP);
        // The first thumbnail is the Court parcel. Having been looked at, it is missing from the
        // next popup, which lets the thanks in as third; it leads again one greeting later and
        // pushes the thanks out.
        Click(Thumbnails[0]);
        Back();
        Assert.True(IsGreeted());
        Assert.Equal([GuildParcels.Workings, GuildParcels.Month, ShopCatalogue.Thanks], Cards);
        Back();
        // The two sleeps add up: 3.8 hours are too few, and 0.3 more make 4.1 since the last
        // greeting. The visit without a popup in between does not start the count anew.
        Assert.False(IsGreeted(TimeSpan.FromHours(3.8)));
        Assert.True(IsGreeted(TimeSpan.FromHours(0.3)));
        Assert.Equal([GuildParcels.Court, GuildParcels.Workings, GuildParcels.Month], Cards);
    }

    [Fact]
    public void Whoever_goes_through_the_first_dungeon_again_on_Medium_gets_a_parcel_for_it()
    {
        Win(6);
        Assert.DoesNotContain(GuildParcels.Again, Shop.BundlesProvider.Bundles.Value);
        // The same dungeon is already won on Easy, so the difficulty alone brings the parcel.
        Win(1, GameDifficulty.Medium);
        Assert.True(IsGreeted());
        Take(GuildParcels.Again);
        Assert.DoesNotContain(GuildParcels.Again, Shop.BundlesProvider.Bundles.Value);
    }

    [Fact]
    public void Parcels_wait_beside_the_gate_until_they_are_taken_and_the_month_s_comes_again()
    {
        Win(3);
        VisitAgain();
        Dismiss();
        ComeBack(TimeSpan.FromDays(10));
        // No countdown on any of the three: ten days have gone by and the parcels do not run out.
        Assert.Equal([false, false, false], Thumbnails.Select(parcel => parcel._countdownController.Object.Active));
        Click(Thumbnails[1]);
        Buy(PriceOf(GuildParcels.Month)!);
        Assert.Equal((null, 2), (Focused, Thumbnails.Count));
        // No month is longer than 31 days, so this reaches a new calendar month from whatever day
        // the test begins on.
        Sleep(TimeSpan.FromDays(31));
        VisitAgain();
        Dismiss();
        Assert.Equal(3, Thumbnails.Count);
    }

    [Fact]
    public void The_month_s_parcel_comes_once_a_month_also_after_one_taken_on_its_last_day()
    {
        Win(2);
        var today = Host.UtcNow.Date;
        // Goes back to the first of this month before adding a month: from the 17th of March,
        // minus 16 days is the 1st of March, and then the 1st of April. Adding the month first
        // could be cut short, as from the 31st of January.
        var nextMonth = today.AddDays(1 - today.Day).AddMonths(1);
        ComeBack(nextMonth.AddHours(-6) - Host.UtcNow);
        Click(Thumbnails[0]);
        Buy(PriceOf(GuildParcels.Month)!);
        Assert.DoesNotContain(GuildParcels.Month, Shop.BundlesProvider.Bundles.Value);
        // From six hours before the turn of the month to six hours after it. The parcel is back
        // after only half a day, so it goes by the calendar and not by a span since the last one.
        ComeBack(TimeSpan.FromHours(12));
        Assert.Contains(GuildParcels.Month, Shop.BundlesProvider.Bundles.Value);
        Click(Thumbnails[0]);
        Buy(PriceOf(GuildParcels.Month)!);
        ComeBack(TimeSpan.FromDays(2));
        Assert.DoesNotContain(GuildParcels.Month, Shop.BundlesProvider.Bundles.Value);
    }

    [Fact]
    public void The_trader_takes_coins_after_a_question_and_is_back_in_a_week()
    {
        Win(2);
        Assert.True(IsGreeted());
        Take(GuildParcels.Month);
        var coins = Count(ProductID.Coins);
        Click(Assert.Single(Thumbnails));
        Click(PriceOf(GuildParcels.TradersCrate)!);
        // Pressing the price only opens the question. The coins must be untouched until the yes
        // below, which takes 1200.
        Assert.Equal((Windows.ConfirmPayment, coins), (Focused, Count(ProductID.Coins)));
        Assert.Equal("shop/traders_crate", World.First<ConfirmPaymentView>()!._title.LocID);
        Click("ui/buy");
        Assert.True(Screen<RewardsController>().IsChestContent);
        Assert.Equal(ItemRarity.Rare, Assert.Single(Screen<RewardsController>().Rewards.Value).Rarity);
        Accept();
        Assert.Equal((null, coins - 1200), (Focused, Count(ProductID.Coins)));
        Assert.Empty(Thumbnails);

        ComeBack(TimeSpan.FromDays(6));
        Assert.Empty(Thumbnails);
        // Makes 7.1 days since the purchase, where 6 were too few. The crate is back as a
        // thumbnail, but it does not open the popup.
        ComeBack(TimeSpan.FromDays(1.1));
        Assert.Single(Thumbnails);
        Assert.False(IsGreeted());
    }

    [Theory]
    [InlineData("<Keyboard>/enter")]
    [InlineData("<Gamepad>/buttonSouth")]
    public void Keys_and_pad_begin_on_each_gift_in_turn(string press)
    {
        Win(3);
        Assert.True(IsGreeted());
        var coins = Count(ProductID.Coins);
        // The parcels stand in the order of the cards. The test never moves the selection itself,
        // so each press proves that the popup has put it on the next gift, also after the rewards
        // of the one before were closed.
        foreach (var parcel in (ShopOffer[])[GuildParcels.Workings, GuildParcels.Month])
        {
            Assert.Contains(parcel, Cards);
            Tap(press);
            Wait(0.3f);
            Accept();
            Wait(0.5f);
        }
        Assert.Equal((null, coins + 300), (Focused, Count(ProductID.Coins)));
    }

    [Fact]
    public void Nothing_for_sale_in_the_store_shows_itself_but_a_first_purchase_is_thanked_for()
    {
        Win(2);
        Assert.True(IsGreeted());
        Take(GuildParcels.Month);
        GoToShop();
        Buy(PriceOf(ShopCatalogue.StarterPack)!);
        Dismiss();
        // The first thumbnail, the thanks, can be claimed for nothing; the second is the trader's
        // crate, which costs coins.
        Assert.Equal([true, false], Thumbnails.Select(parcel => parcel._claimParent.Active));

        Assert.True(IsGreeted(Evening));
        Assert.Equal([ShopCatalogue.Thanks], Cards);
        Get<QuendalRemoteConfig>().RateApp.Value!.Enabled = true;
        var greeting = Screen<MainMenuOnLoadedHandler>();
        Take(ShopCatalogue.Thanks);
        // Read before the wait: the load cycle is still under way after the thanks is taken, and
        // it ends only once the window that follows has been dismissed.
        Assert.Equal((false, true), (greeting.LoadCycleDone, greeting.IAPOfferBoughtDuringLoadCycle));
        Wait(0.6f);
        Dismiss();
        Assert.True(greeting.LoadCycleDone);
    }

    // The number is a total counted from the first dungeon in the menu, not an addition: Win(3)
    // after Win(2) adds one. Room 99 counts as won. The bundles are rebuilt at once, so a test can
    // read them without a new visit to the town.
    private static void Win(int dungeons, GameDifficulty difficulty = GameDifficulty.Easy)
    {
        foreach (var dungeon in Get<DungeonService>().GetDungeonsInMenu().Take(dungeons))
            Get<DungeonService>().SetReachedRoom(dungeon.ID, (int)difficulty, 99);
        Shop.BundlesProvider.UpdateBundles();
    }

    // The offer must have a card in the focused window, or PriceOf finds no price to click. The
    // wait lets the next window take the focus before a test reads it.
    private void Take(ShopOffer parcel)
    {
        Click(PriceOf(parcel)!);
        Accept();
        Wait(0.3f);
    }

    /// <summary>Whether the popup opens when he comes home again.</summary>
    private bool IsGreeted(TimeSpan later = default)
    {
        Host.Sleep(later);
        // Claimed after the sleep, since a new day may bring new gifts, and before the visit, so
        // that they do not come up in place of the popup.
        Get<DailyLoginService>().Claim();
        Get<MagicChestService>().Claim();
        VisitAgain();
        // Either a window opens or the load cycle ends without one; waiting for the window alone
        // would hang on a visit without a greeting.
        Host.Until(() => Focused is not null || Screen<MainMenuOnLoadedHandler>().LoadCycleDone);
        Host.Until(() => !KeyGuard.IsUp);
        Wait(0.3f);
        // Another window in front also counts as no greeting.
        return Focused == MainMenuWindows.PromoteShopOffers;
    }
}
