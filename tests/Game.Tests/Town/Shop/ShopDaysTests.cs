/*
 * Follows the shop through hours, days and restarts: adverts, the offers of the day, the starter
 * pack and a dungeon's own shop. Each test starts on the shop's page at ten in the morning, so a
 * sleep of 14 hours ends at midnight, when the day's offers change. Sleep keeps the game open and
 * checks that the views renew themselves, while ComeBack and Kill are followed by GoToShop, or by
 * OpenVault, because the page has to be opened again. OnOffer takes a picture of the slots that
 * can be compared across such a restart.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>Limits, resets and expiry in the real town, from ten in the morning on.</summary>
public sealed class ShopDaysTests : RealShop
{
    private const int Seals = 61, SpendGems = 15;

    public ShopDaysTests() : base(Past.Veteran with { Level = 22, Materials = 0 }) => GoToShop();

    /// <summary>
    /// Hidden badges are searched too, so the mark is found when it shows nothing. Single makes a
    /// second badge in the scene fail the test.
    /// </summary>
    private static ShopBadgeController Mark => World.All<ShopBadgeController>(inactiveToo: true).Single();

    /// <summary>
    /// Reads 0 whenever the mark is in another state, so 0 can also mean that the exclamation mark
    /// of a gift stands there instead of a number.
    /// </summary>
    private static int Badge => Mark.State.Value == ShowState.Count ? Mark.Count.Value : 0;

    private static bool HasGift => Mark.State.Value == ShowState.ExcalationMark;

    /// <summary>
    /// Plain strings, so that two pictures are compared by value although the views behind them are
    /// rebuilt. The last part tells whether the slot is sold, so a purchase changes the picture as
    /// well.
    /// </summary>
    private static string[] OnOffer => [.. Slots.Select(slot => $"{slot._controller.Content.Value} {slot._controller.Price.Value} {slot._purchased.Active}")];

    private static PaymentPriceController DailyReset => World.First<DailyShopSectionView>()!._paymentPriceController;

    [Fact]
    public void Adverts_are_used_up_also_after_a_restart_and_come_back_while_the_player_looks_on()
    {
        var (coins, chest) = (ShopCatalogue.Coins[0], ShopCatalogue.WoodenChest);
        TakeTheGift();
        // The four adverts are those of the coins, the wooden chest, the coupons and the first
        // slot of the day; the purchases below use them up one by one.
        Assert.Equal(4, Badge);
        foreach (var offer in (ShopOffer[])[coins, chest, ShopCatalogue.HeroCoupons])
            Buy(PriceOf(offer)!);
        Buy(Slots[0]._paymentPriceController);
        Assert.Equal(0, Badge);

        ComeBack(TimeSpan.FromHours(7));
        GoToShop();
        // It is 17:00 now. The chest costs a product until its advert returns at 18:00. The coins
        // wait for the midnight six days after the coming one: 7 hours and 6 days, hence "6d 7h".
        Assert.Equal((false, PaymentType.Product), (PriceOf(coins)!.Object.Active, PriceOf(chest)!.PaymentType.Value));
        Assert.Contains(PriceOf(coins)!.Object.Parent!.GetBelow<Label>(inactiveToo: false), label => label.Text == "6d 7h");
        Sleep(TimeSpan.FromHours(1));
        Assert.Equal((false, PaymentType.Ad, 1), (PriceOf(coins)!.Object.Active, PriceOf(chest)!.PaymentType.Value, Badge));
        Sleep(TimeSpan.FromHours(6));
        // Midnight brings back the adverts of the coupons and the first slot beside that of the
        // chest. The coins are still missing, and six more days complete the four.
        Assert.Equal(3, Badge);
        Sleep(TimeSpan.FromDays(6));
        TakeTheGift();
        Assert.Equal(4, Badge);
        Buy(PriceOf(coins)!);

        void TakeTheGift()
        {
            Assert.Equal((true, PaymentType.Free), (HasGift, PriceOf(chest)!.PaymentType.Value));
            TakeParcels();
            // The parcels are gone and the mark still stands, so it is the free chest alone that
            // holds it. Without this step a parcel left over could keep the mark up after the
            // chest is taken.
            Assert.True(HasGift);
            Buy(PriceOf(chest)!);
            Assert.False(HasGift);
        }
    }

    [Fact]
    public void The_mark_of_a_gift_does_not_flicker_when_something_else_is_paid_for()
    {
        List<ShowState> seen = [];
        // Listens to every change instead of comparing before and after, since a state that
        // changes and returns within the purchase would look the same at the end.
        Mark.State.OnValueChanged += seen.Add;
        Buy(Slots[1]._paymentPriceController);
        Assert.Equal((true, 0), (HasGift, seen.Count));
    }

    [Fact]
    public void The_offers_of_the_day_stay_over_a_restart_until_five_resets_or_midnight_change_them()
    {
        Buy(Slots[1]._paymentPriceController);
        // Taken after the purchase, so the restart has to keep the sold slot as well as the
        // offers.
        var first = OnOffer;
        Kill();
        GoToShop();
        Assert.Equal(first, OnOffer);
        Assert.Equal((true, false), (Slots[1]._purchased.Active, Slots[1]._paymentPriceController.Object.Active));

        var gems = Count(ProductID.Gems);
        // The badge counts down from 5 to 1 with the resets, and each of them must change the
        // table. Together they cost 60 gems, which is enough for the quest that counts spent gems.
        for (var left = 5; left > 0; left--)
        {
            var before = OnOffer;
            Assert.Equal(left, World.First<DailyShopSectionView>()!._resetBadgeController.Count.Value);
            Pay(DailyReset);
            Assert.NotEqual(before, OnOffer);
        }
        Assert.True(Get<DailyQuestSystem>().QuestIsWaitingForReward(SpendGems));
        Kill();
        GoToShop();
        Assert.Equal((gems - 60, false), (Count(ProductID.Gems), DailyReset.Object.Active));
        Sleep(TimeSpan.FromHours(14));
        // At midnight the button that had gone is back, and the first reset of the new day is paid
        // with an advert.
        Assert.Equal((true, PaymentType.Ad), (DailyReset.Object.Active, DailyReset.PaymentType.Value));
    }

    [Fact]
    public void Equipment_is_as_far_upgraded_as_what_the_hero_wears_also_on_a_table_that_was_laid_before_a_restart()
    {
        // Puts a common item of level 15 into each place, so whatever kind of ware the slot holds,
        // the hero wears its counterpart at that level.
        foreach (var place in Enum.GetValues<EquipLayer>().Where(place => place != EquipLayer.None))
        {
            Get<EquipService>().Unequip(place);
            var design = Get<GameDesignDatabase>().EquipItems.Values.First(item => EquipService.GetCompatibleSlots(item.ItemType).Contains(place));
            Get<EquipService>().Equip(new EquipItem(design, 15, ItemRarity.Common), place);
        }
        SaveSystem.Save();
        Kill();
        GoToShop();
        // Read before the purchase, to know which item to look for. Its ID and rarity come from
        // the ware, and the level 15 from what the hero wears.
        var ware = Slots[5]._controller.Content.Value!;
        Buy(Slots[5]._paymentPriceController);
        Assert.Contains(Get<InventoryService>().Equipments.Value, item => (item.ID, item.Rarity, item.Level) == (ware.ProductID, ware.Rarity, 15));
    }

    [Fact]
    public void A_yes_given_after_midnight_does_not_buy_the_next_day_s_offer()
    {
        var gems = Count(ProductID.Gems);
        Press(Slots[5]._paymentPriceController);
        // The question was opened at ten and is still open at midnight, when the slot gets another
        // ware. The yes must then close it without taking gems.
        Sleep(TimeSpan.FromHours(14));
        Click("ui/buy");
        Assert.Equal((null, gems), (Focused, Count(ProductID.Gems)));
    }

    [Fact]
    public void The_starter_pack_runs_out_after_two_days_and_the_carousel_keeps_its_page()
    {
        ComeBack(TimeSpan.FromHours(47.5));
        GoToShop();
        Assert.Contains(World.All<Label>(), label => label.Text.StartsWith("Ends in 29m", StringComparison.Ordinal));
        var carousel = World.First<ShopOffersCarouselView>()!;
        Assert.Equal((false, true), (carousel._previous.Active, carousel._next.Active));
        // Two pages on, so that the pack that is about to run out lies before the page he is
        // looking at. When it goes, that page moves from index 2 to 1 and must still show the
        // guild pack.
        Press(carousel._next.Get<Button>()!);
        Press(carousel._next.Get<Button>()!);
        Press(World.First<ShopOffersListView>()!._unfoldButton.Get<Button>()!);
        Assert.NotNull(PriceOf(ShopCatalogue.StarterPack));

        Sleep(TimeSpan.FromHours(0.5));
        Assert.Null(PriceOf(ShopCatalogue.StarterPack));
        Assert.Equal((ShopCatalogue.GuildPack, 1), (carousel._controller.Offer.Value, carousel._pagesController.SelectedIndex.Value));
        ComeBack(TimeSpan.FromDays(3));
        Assert.Null(Shop.BundlesProvider.GetBundle(ShopOffer.StarterPackID));
    }

    [Fact]
    public void A_dungeon_s_shop_counts_its_slots_down_and_renews_itself_in_the_open_window()
    {
        Own(Seals, 40);
        OpenVault();
        Assert.Contains(World.All<ProductCountController>(), counter => counter._productID == Seals);
        var broth = (DungeonShopOfferView)Slots[0];
        Assert.True(Shows("Left: 3"));
        Buy(broth._paymentPriceController);
        Buy(broth._paymentPriceController);
        // Of three pieces one is left now: the counter is already hidden, though the slot is not
        // sold out yet. The third purchase sells it out, and the seals have gone from 40 to 34,
        // two for each.
        Assert.False(broth._counterParent.Active || broth._purchased.Active);
        Buy(broth._paymentPriceController);
        Assert.Equal((true, 34, 3), (broth._purchased.Active, Count(Seals), Count(broth._controller.Content.Value!.ProductID)));
        var first = OnOffer;
        Back();
        Assert.DoesNotContain(World.All<ProductCountController>(), counter => counter._productID == Seals);

        Kill();
        OpenVault();
        Assert.Equal(first, OnOffer);
        var gems = Count(ProductID.Gems);
        // The same view is kept to the end of the test, so what is read from it after midnight
        // shows that the open window has renewed itself.
        var window = World.First<DungeonShopView>()!;
        for (var i = 0; i < 4; i++)
            Pay(window._resetPrice);
        Assert.Equal((gems - 45, ShowState.None), (Count(ProductID.Gems), window._resetBadge.State.Value));
        var last = OnOffer;
        Sleep(TimeSpan.FromHours(14));
        Assert.NotEqual(last, OnOffer);
        Assert.Equal((3, true), (window._resetBadge.Count.Value, window._resetPrice.IsValid.Value));
    }

    [Fact]
    public void A_slot_without_a_limit_never_sells_out()
    {
        // A BuyMaxCount of 0 stands for no limit. The shop is built by hand around this one slot,
        // and its window shows neither a countdown nor a reset button.
        var slot = new ShopOfferCollectionEntryData(new(ProductID.HeroSoulShard, 1), new(ProductID.Coins, 10), BuyMaxCount: 0);
        var data = new DungeonShopData { ShopID = 9, OfferCollections = [new([slot])] };
        Screen<DungeonShopController>().Open(new DungeonShopService(data, null, Get<ProductService>(), Get<TimeService>(), Get<ItemService>()));
        Wait(0.8f);
        Buy(Slots[0]._paymentPriceController);
        Buy(Slots[0]._paymentPriceController);
        var window = World.First<DungeonShopView>()!;
        Assert.False(Slots[0]._purchased.Active || window._countdownController.Object.Active || window._resetButtonParent.Active);
    }

    private void OpenVault()
    {
        Screen<DungeonShopController>().Open(Get<DungeonShops>().GetShop(1)!);
        Wait(0.8f);
    }
}
