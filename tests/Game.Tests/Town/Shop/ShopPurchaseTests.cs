/*
 * Buys from the shop as a player would and compares the goods, the price and the save on disk. The
 * tests start on the shop's page with a veteran who has no materials and no items, and most of
 * them go through Pay or Buy, which answer the question, the store or the advert on the way. Some
 * stop at Press instead, to step in before the answer. Prepare and EveryFrame serve the test that
 * reads the save in each frame, and TurnTo brings an offer of the carousel to the front. The
 * store, the adverts and the disk can be made to fail through the host and the save folder.
 */
using System.Text.RegularExpressions;
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>From the press on a price to the goods in the save.</summary>
public sealed class ShopPurchaseTests : RealShop
{
    public ShopPurchaseTests() : base(Past.Veteran with { Level = 22, Materials = 0, Items = 0 }) => GoToShop();

    private static int Equipment => Get<InventoryService>().Equipments.Value.Count;

    [Fact]
    public void Every_offer_with_a_pack_is_bought_in_each_of_its_ways()
    {
        // in the order in which a card offers them
        PayType[] ways = [PayType.IAP, PayType.Gift, PayType.Ads, PayType.SecondaryProduct, PayType.PrimaryProduct];
        // Offers without a pack, which have a negative LootpackID, promise no products to compare
        // and are left out.
        var offers = ShopCatalogue.Storage.Offers.Except(Surplus.All).Where(offer => offer.LootpackID >= 0).ToList();
        Host.Store.Credit.Give(20_000);
        Get<DungeonService>().SetReachedRoom(1, (int)GameDifficulty.Medium, 99); // one parcel is for that
        VisitAgain(); // the large heaps are shown to whoever can pay them
        Dismiss();
        GoToShop();
        // One key for each of the two chests opens their payment by key; once it is spent, the
        // same card asks for its next way.
        Own(ProductID.KeyChestCommon, 1);
        Own(ProductID.KeyChestEpic, 1);
        // Settled as a list before the first purchase, because buying changes which ways are
        // available. It also has to follow the order of the cards, since Buy presses whatever
        // price a card shows at that moment.
        var purchases = offers.SelectMany(offer => ways.Where(way => offer.GetPaymentMethod(way)!.IsAvailable), (offer, way) => (offer, way)).ToList();
        foreach (var (offer, way) in purchases)
        {
            var expected = Get<ProductService>().GetAllProductsCount().ToDictionary();
            var items = Equipment;
            // Only a payment in products lowers a count in the save. Gifts, adverts and the store
            // leave the counts to the goods alone.
            if (offer.GetPaymentMethod(way) is ShopOfferProductPaymentMethod { ProductStack: var price })
                expected[price.ProductID] -= price.Count;
            TurnTo(offer);
            Buy(PriceOf(offer)!);

            var promised = Get<GameDesignDatabase>().ProductPacks[offer.LootpackID].GetRawProducts();
            var shown = Screen<RewardsController>().Rewards.Value;
            // An offer with a text for the first purchase gives its pack twice on that occasion.
            var times = offer.FirstPurchaseInfo == "" ? 1 : 2;
            Assert.Equal(promised.Sum(stack => stack.Count) * times, shown.Sum(stack => stack.Count));
            // Equipment is not counted among the products but lies in the inventory as single
            // items, so it is checked by number further down.
            foreach (var stack in shown.Where(stack => !Get<ProductService>().IsEquip(stack.ProductID)))
                expected[stack.ProductID] = expected.GetValueOrDefault(stack.ProductID) + stack.Count;
            Assert.Equal(expected, OnDisk().ProductsCount);
            // A stack with one of these IDs must add one item to the inventory.
            Assert.Equal(items + promised.Count(stack => stack.ProductID is 1001 or (>= 1021 and <= 1023)), OnDisk().InventoryItems.Count);
            // Purchases are counted for each offer and way apart, so an offer bought in two ways
            // has two entries of 1.
            Assert.Equal(1, OnDisk().ShopOfferInteractions[offer.GetOfferInteractionID(way)].TotalPurchasesCount);
            Dismiss();
        }
        // Guards the loop itself: offers or ways that drop out of the list would otherwise go
        // unnoticed.
        Assert.Equal(28, purchases.Count);
        Assert.False(Shows("Parcels"));

        // The heap has been bought once in the loop, so it now gives its plain 500 instead of the
        // doubled 1000.
        var gems = Count(ProductID.Gems);
        Buy(PriceOf(ShopCatalogue.Gems[1])!);
        Assert.Equal(gems + 500, Count(ProductID.Gems));
    }

    [Fact]
    public void Whoever_buys_for_tin_sees_what_is_left_of_it()
    {
        Assert.True(Shows("You have 500 tin") && Shows("You have 500 tin. It is play money, and 500 tin more comes each month."));
        Buy(PriceOf(ShopCatalogue.StarterPack)!);
        // The starter pack costs 199 tin.
        Assert.True(Shows("You have 301 tin"));
    }

    [Fact]
    public void Buying_off_the_adverts_makes_their_rewards_free_for_good()
    {
        // Built and attached by hand, to see that a button which was there before the purchase
        // changes with it.
        var button = Widgets.NoAds().At(Anchor.Center);
        button.AttachTo(World.First<ShopPageView>()!.Object, Keep.Local);
        var bought = button.Get<NoAdsView>()!._noAds[0];
        Assert.False(bought.Active);
        Click(button);
        Pay(PriceOf(ShopCatalogue.NoAds)!);
        Assert.True(bought.Active);

        Kill();
        GoToShop();
        var coins = Count(ProductID.Coins);
        // Press, not Pay, because Pay would wait an advert out. The rewards have to open at once
        // and with no advert showing, also after the restart.
        Press(PriceOf(ShopCatalogue.Coins[0])!);
        Assert.Equal((MainMenuWindows.Rewards, null), (Focused, Host.Adverts.Showing));
        Dismiss();
        Assert.Equal(coins + 900, Count(ProductID.Coins));
        Screen<ShopOfferDetailController>().Open(ShopCatalogue.NoAds);
        Assert.False(PriceOf(ShopCatalogue.NoAds)!.IsValid.Value);
    }

    /// <summary>The file is read after every frame: it is what a kill in that frame would leave.</summary>
    [Theory]
    [InlineData("gems", false)]
    [InlineData("gems", true)]
    [InlineData("advert", true)]
    [InlineData("store", false)]
    [InlineData("daily", true)]
    [InlineData("dungeon", true)]
    public void No_frame_of_a_purchase_leaves_a_save_with_the_price_and_without_the_goods(string way, bool savesInEveryFrame)
    {
        // Goods and isPaid are read from a save, apart from the store's case, so the same check
        // serves the five ways.
        var (price, goods, isPaid) = Prepare(way);
        SaveSystem.Save();
        var before = goods(OnDisk());
        var paidFrames = 0;
        // Hangs on the canvas of the price and so runs in the frames of the purchase itself,
        // between the press and the rewards.
        new SceneObject { Components = { new EveryFrame(Check) } }.AttachTo(price.Object.GetAbove<Canvas>()!.Object);

        Pay(price);
        // At least one frame must have seen the price paid, or the check would have compared
        // nothing but the state before.
        Assert.Equal((MainMenuWindows.Rewards, true), (Focused, paidFrames > 0));
        Kill();
        Assert.True(goods(OnDisk()) > before);

        void Check()
        {
            // Saving in each frame brings to disk whatever half-done state the memory holds.
            // Without it, the file shows only what the purchase saves by itself.
            if (savesInEveryFrame)
                SaveSystem.Save();
            var save = OnDisk();
            // Must hold in both directions: no price without goods, and no goods without the
            // price.
            Assert.Equal(isPaid(save), goods(save) > before);
            paidFrames += isPaid(save) ? 1 : 0;
        }
    }

    /// <summary>The program dies right after the store has its money, or the disk takes no save for some time.</summary>
    [Theory]
    [InlineData("killed")]
    [InlineData("full disk")]
    [InlineData("full disk for a while")]
    public void What_the_store_was_paid_for_is_given_once_whatever_happens_to_the_save(string mishap)
    {
        var gems = Count(ProductID.Gems);
        // The name under which a new save is written first. A directory of that name makes the
        // writing fail, as a full disk would.
        var file = Path.Combine(Files.UserFolder, SaveGameStorage.Folder, SaveGameStorage.FileName + ".new");
        // Nothing is bought here. The receipt is written by hand as a kill right after the payment
        // would leave it: noted, but not yet given.
        if (mishap == "killed")
            File.WriteAllText(Path.Combine(Files.UserFolder, "Receipts.json"), """{"Gems_1":false}""");
        else
        {
            Host.ExpectError("UnauthorizedAccess");
            var inTheWay = Directory.CreateDirectory(file);
            Buy(PriceOf(ShopCatalogue.Gems[1])!);
            inTheWay.Delete();
            // The disk takes saves again before the game ends, so the goods reach the file that
            // way and must not be given a second time from the receipt.
            if (mishap == "full disk for a while")
            {
                SaveSystem.Save();
                SaveSystem.Save();
            }
        }

        // The first start has to hand over what is owed, and the second must not do it again. The
        // 1000 are the heap of 500 doubled for a first purchase.
        for (var start = 0; start < 2; start++)
        {
            Kill();
            Assert.Equal(gems + 1000, Count(ProductID.Gems));
            Assert.Equal("{}", File.ReadAllText(Path.Combine(Files.UserFolder, "Receipts.json")));
        }
    }

    [Theory]
    [InlineData("skipped")]
    [InlineData("no advert")]
    [InlineData("cancelled")]
    [InlineData("no store")]
    public void What_is_skipped_or_cancelled_or_fails_gives_nothing_and_blocks_nothing(string mishap)
    {
        // The coins are paid with an advert and the gems in the store, so each mishap meets the
        // kind of payment it can disturb.
        var offer = mishap is "skipped" or "no advert" ? ShopCatalogue.Coins[0] : ShopCatalogue.Gems[0];
        var owned = Get<ProductService>().GetAllProductsCount().ToDictionary();
        (Host.AdvertsFail, Host.StoreFails) = (mishap == "no advert", mishap == "no store");
        Press(PriceOf(offer)!);
        // Closes the advert before its end. In the other cases none is showing and the line does
        // nothing.
        Host.Adverts.Showing?.Close();
        if (mishap == "cancelled")
            Click("ui/cancel");
        Wait(0.5f);
        Assert.Equal((null, 0), (Focused, Shop.GetMainInteraction(offer).TotalPurchasesCount));
        Assert.Equal(owned, Get<ProductService>().GetAllProductsCount());

        (Host.AdvertsFail, Host.StoreFails) = (false, false);
        // The same offer must go through now, which it could not if the failed try had left a lock
        // or a cover behind.
        Buy(PriceOf(offer)!);
    }

    [Fact]
    public void A_price_that_is_too_high_leads_to_the_gems_and_says_how_many_are_missing()
    {
        Own(ProductID.Gems, 60);
        Pay(PriceOf(ShopCatalogue.GildedChest)!);
        Assert.Equal([Windows.GetMoreGems], Manager.OpenedWindows.Select(window => window.ID));
        Assert.True(Shows("You need 60 more."));
        Buy(PriceOf(ShopCatalogue.Gems[0])!);
        // 60 and 80 make 140: the gems arrive, but the chest is not bought along with them. It
        // takes 120 only when it is pressed again, which leaves 20.
        Assert.Equal((null, 140), (Focused, Count(ProductID.Gems)));
        Buy(PriceOf(ShopCatalogue.GildedChest)!);
        Assert.Equal(20, Count(ProductID.Gems));

        var purse = World.All<ProductCountController>().Single(counter => counter._productID == ProductID.Gems);
        // Opened from the purse there is no price behind the window, so the line about missing
        // gems must not appear, nor be left over from before.
        Click(purse.Object.GetBelow<HoverTip>(inactiveToo: false).Single(tip => tip.Text == "ui/get_more"));
        Assert.Equal(Windows.GetMoreGems, Focused);
        Assert.DoesNotContain(World.All<Label>(), label => label.Text.StartsWith("You need", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 40)]
    public void By_keys_the_question_begins_on_the_answer_that_costs_nothing(bool goesRight, int spent)
    {
        var gems = Count(ProductID.Gems);
        var price = PriceOf(ShopCatalogue.IronChest)!;
        ScrollTo((Node)price.Object);
        Host.Point((Node)price.Object);
        // The pointer rests on the price, so the first Enter opens the question. A second Enter
        // takes the answer it begins on, which spends nothing; one step to the right first leads
        // to the yes and its 40 gems.
        foreach (var key in goesRight ? (Key[])[Key.Enter, Key.RightArrow, Key.Enter] : [Key.Enter, Key.Enter])
        {
            Wait(0.8f);
            Host.Press(key);
        }
        Wait(0.3f);
        Assert.Equal((goesRight ? MainMenuWindows.Rewards : null, gems - spent), (Focused, Count(ProductID.Gems)));
    }

    [Theory]
    [InlineData(ItemRarity.Common, ItemRarity.Uncommon)]
    [InlineData(ItemRarity.Rare, ItemRarity.Rare)]
    [InlineData(ItemRarity.Legendary, ItemRarity.Epic)]
    public void A_chest_tells_its_true_odds_which_keep_up_with_what_the_hero_wears(ItemRarity worn, ItemRarity sure)
    {
        var wardrobe = Get<EquipService>();
        // Changes the worn pieces in place, because both the rolls and the odds told depend on
        // them.
        foreach (var piece in wardrobe.Slots.Values.OfType<EquipItem>())
            piece.Rarity = worn;
        foreach (var chest in (ShopOffer[])[ShopCatalogue.WoodenChest, ShopCatalogue.IronChest, ShopCatalogue.GildedChest])
        {
            List<ProductStack> rolled = [];
            Get<ProductService>().GenerateProductContent(new ProductStack(chest.ProductID, 3000), rolled, ItemRarity.Common, ItemRarity.Common);
            Press(PriceOf(chest)!.Object.GetAbove<ShopOfferController>()!.Object.GetBelow<HoverTip>(inactiveToo: false).Single());
            // Picks out the lines of the form "Rare: 30%" and leaves the other labels of the
            // window aside.
            var told = Manager.FocusedWindow!.Object.GetBelow<Label>(inactiveToo: false)
                .Select(label => Regex.Match(label.Text, @"^(\w+): (\d+)%$")).Where(line => line.Success)
                .ToDictionary(line => Enum.Parse<ItemRarity>(line.Groups[1].Value), line => int.Parse(line.Groups[2].Value));
            Assert.Equal(100, told.Values.Sum());
            // Of 3000 rolls, a count divided by 30 is a percentage: 900 rare ones make 30. The
            // rolls are random, so three points either way are allowed.
            Assert.All(told, line => Assert.Equal(line.Value, rolled.Count(item => item.Rarity == line.Key) / 30.0, 3.0));
            // Only this chest has a lowest rarity that moves with what is worn, from uncommon up
            // to epic.
            if (chest == ShopCatalogue.GildedChest)
                Assert.Equal(sure, rolled.Min(item => item.Rarity));
            Host.Press(Key.Escape);
            Wait(0.6f);
        }
    }

    [Fact]
    public void Tickets_tell_on_their_card_what_they_are_for()
    {
        foreach (var tickets in (ShopOffer[])[ShopCatalogue.HeroCoupons, ShopCatalogue.GuildPass])
        {
            Press(PriceOf(tickets)!.Object.GetAbove<ShopOfferController>()!.Object.GetBelow<HoverTip>(inactiveToo: false).Single());
            Assert.True(Shows(Localization.Get(tickets.Description)));
            Host.Press(Key.Escape);
            Wait(0.6f);
        }
    }

    [Fact]
    public void The_dearest_chest_holds_something_better_and_is_sold_from_its_window_for_a_key()
    {
        Own(ProductID.KeyChestEpic, 1);
        // The items are copied to a list of their own, so the purchase cannot change what the new
        // piece is compared with.
        var (gems, items) = (Count(ProductID.Gems), Get<InventoryService>().Equipments.Value.ToList());
        Press(PriceOf(ShopCatalogue.GildedChest)!.Object.GetAbove<ShopOfferController>()!.Object.GetBelow<HoverTip>(inactiveToo: false).Single());
        Buy(PriceOf(ShopCatalogue.GildedChest)!);
        // The key pays before the gems do: it is gone and they are untouched.
        Assert.Equal((null, 0, gems), (Focused, Count(ProductID.KeyChestEpic), Count(ProductID.Gems)));
        var found = Assert.Single(Get<InventoryService>().Equipments.Value.Except(items));
        Assert.True(Get<GearAdviser>().IsImprovement(found));
    }

    /// <summary>
    /// Gives the price to press, a count of the goods in a save, and whether that save shows the
    /// payment. What was owned before is captured here, so it has to run before the purchase.
    /// </summary>
    private (Component Price, Func<SaveBinaryData, int> Goods, Func<SaveBinaryData, bool> IsPaid) Prepare(string way)
    {
        const int seals = 61;
        var gems = Count(ProductID.Gems);
        switch (way)
        {
            case "gems":
                return (PriceOf(ShopCatalogue.IronChest)!, save => save.InventoryItems.Count, save => save.ProductsCount[ProductID.Gems] < gems);
            case "advert":
                return (PriceOf(ShopCatalogue.Coins[0])!, Owned(ProductID.Coins), save => save.ShopOfferInteractions["Coins_0.Ads"].TotalPurchasesCount > 0);
            case "store":
                // The save does not hold what the store was paid, so its delivery event stands for
                // the payment.
                var isSold = false;
                Host.Store.Delivered += _ => isSold = true;
                return (PriceOf(ShopCatalogue.StarterPack)!, Owned(ProductID.Gems), _ => isSold);
            case "daily":
                return (Slots[5]._paymentPriceController, save => save.InventoryItems.Count, save => save.ProductsCount[ProductID.Gems] < gems);
            // Serves the dungeon's shop, whose window must be open before its slot can be found.
            // Its price is told by the seals falling below the 50 given here.
            default:
                Own(seals, 50);
                Screen<DungeonShopController>().Open(Get<DungeonShops>().GetShop(1)!);
                Wait(0.8f);
                return (Slots[5]._paymentPriceController, Owned(ProductID.KeyChestCommon), save => save.ProductsCount[seals] < 50);
        }

        // A product the save does not list counts as 0, so goods that are new to the player can be
        // compared too.
        static Func<SaveBinaryData, int> Owned(int product) => save => save.ProductsCount.GetValueOrDefault(product);
    }

    /// <summary>Leafs through the carousel, from its first page on, until a bundle shows.</summary>
    private void TurnTo(ShopOffer offer)
    {
        // An offer already in front needs no turning. Otherwise the offer must be on a page of the
        // carousel, because the second loop ends only when it is found.
        if (PriceOf(offer) is not null)
            return;
        var carousel = World.First<ShopOffersCarouselView>()!;
        while (carousel._previous.Active)
            Press(carousel._previous.Get<Button>()!);
        while (PriceOf(offer) is null)
            Press(carousel._next.Get<Button>()!);
    }

    /// <summary>
    /// Lets a test run its own check late in each frame for as long as the object it sits on is in
    /// the scene.
    /// </summary>
    private sealed class EveryFrame(Action act) : Component
    {
        protected override void EachFrameLate() => act();
    }
}
