/*
 * Checks the town with the guild notices made optional before the game starts, which changes what
 * the buttons, quests, shop, season and revivals offer. The tests act by clicks and keys and move
 * the clock in two ways: ComeBack returns to the game after a span of time, while LetTheDayEnd
 * passes a day with the town open. Marks, IsMarked and IsThere read what the player can see, as
 * opposed to the state that a service or badge holds.
 */
using System.Runtime.CompilerServices;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The town as the executable shows it: without notices and play money, and so without whatever only made sense with them.</summary>
public sealed class QuietTownTests() : RealSeason(Past.Veteran with { Items = 0, Materials = 0 }, FirstDay)
{
    private const int RedPotion = 201, IronOre = 900101;

    // Lies so near the end of the month that one day more stays within it and three days cross
    // into the next. The tests about seasons and parcels count on that.
    private static readonly DateTime FirstDay = new(2025, 1, 30, 10, 0, 0, DateTimeKind.Utc);

    // Counts only badges that are shown and that hang below a TownMark; others in the scene do not
    // count.
    private static int Marks => World.All<BadgeView>().Count(badge => badge.Object.ActiveInScene && badge.Object.GetAbove<TownMark>() is not null);

    // Asks whether the badge is shown. Its state may still have something to say while it is
    // hidden.
    private static bool IsMarked<T>() where T : BaseBadgeController => World.First<T>() is { Object.ActiveInScene: true };

    /// <summary>The town's buttons, as far as they have come.</summary>
    private static float Buttons => World.First<PageScroller>()!.Object.GetAbove<FadeGroup>()!.Opacity;

    private static bool IsThere(string button) => ButtonsFor(button).Any();

    [Fact]
    public void Where_one_can_always_go_a_mark_stands_until_one_has_looked()
    {
        Assert.Equal((true, true, false), Marked());
        Click("ui/page_perks");
        Click("ui/page_world");
        Wait(1);
        // Having looked at the perks clears their mark. A new visit in the same session does not
        // bring it back, but ComeBack does.
        Assert.Equal((false, true, false), Marked());
        VisitAgain();
        Wait(1);
        Assert.Equal((false, true, true), Marked());
        ComeBack();
        Assert.Equal((true, true, false), Marked());

        // The order is perks, difficulty, events.
        static (bool, bool, bool) Marked() =>
            (IsMarked<PerkUpgradeBadgeController>(), IsMarked<GameDifficultyBadgeController>(), IsMarked<EventsTabBadgeController>());
    }

    /// <summary>Until the trader came nothing had asked for them.</summary>
    [Theory]
    [InlineData(19, false)]
    [InlineData(20, true)]
    public void Whoever_can_pay_the_new_trader_for_a_chest_is_led_to_him_in_that_visit(int gems, bool isLed)
    {
        // 19 and 20 gems lie on the two sides of the border from which the trader has something to
        // sell for them.
        Own(ProductID.Gems, gems);
        Get<HintService>().VisitedHints.Remove((int)TownPlace.Shop);
        VisitAgain();
        Dismiss();
        Wait(1);
        Assert.Equal(isLed, IsMarked<NewTraderBadgeController>());
        VisitAgain();
        Dismiss();
        Wait(1);
        // The mark is for the first visit only, also for the player who has the 20 gems and was
        // led there before.
        Assert.False(IsMarked<NewTraderBadgeController>());
    }

    /// <summary>Of the buttons only the settings lie that way, high above.</summary>
    [Fact]
    public void In_a_tall_window_right_from_Play_leads_to_the_people_before_the_gate()
    {
        Quendal.Engine.Screen.Size = new Vector2(720, 1280);
        Host.Press(Key.F1);
        Wait(12); // all is said
        // The cursor starts on Play, so the arrow key is judged from there and not from where the
        // last test step left it.
        World.First<VirtualCursor>()!.MoveTo(ButtonsFor("ui/play").First());
        Wait(0.3f);
        Host.Press(Key.RightArrow);
        Wait(0.5f);
        Assert.IsType<FigureControl>(CanvasInput.Hovered);
    }

    [Fact]
    public void Three_marks_at_most_are_seen_and_none_takes_the_place_of_one_that_the_player_has_followed()
    {
        Assert.Equal(3, Marks);
        Assert.True(IsMarked<HeroPageBadgeController>());
        Click("ui/page_heroes");
        Wait(1);
        Click("ui/page_world");
        Wait(1);
        // The hero page still has an upgrade to report but no longer shows it, and no other badge
        // has moved into the free place: two are left of three.
        Assert.Equal((2, false, ShowState.Upgrade), (Marks, IsMarked<HeroPageBadgeController>(), Badge<HeroPageBadgeController>()));
    }

    [Fact]
    public void A_button_of_the_town_is_there_only_while_something_waits_behind_it()
    {
        Assert.Equal((false, false, false, false), (IsThere("ui/put_aside"), IsThere("ui/magic_chest"), IsThere("ui/boosters"), IsThere("ui/dungeon_quests")));
        // Passing midnight with the town open brings the gifts that the first button hands out.
        LetTheDayEnd();
        Click("ui/put_aside");
        var coins = Count(ProductID.Coins);
        Click("ui/take");
        Assert.Equal((true, false, null), (Count(ProductID.Coins) > coins, IsThere("ui/put_aside"), Focused));

        Get<BoosterService>().ActivateBooster(RedPotion);
        Click("ui/boosters");
        Assert.Equal([RedPotion], World.All<BoosterController>().Select(row => row.Booster!.ID));
        Dismiss();

        ComeBack(TimeSpan.FromDays(1));
        // A day later the chest has come and the booster has run out, so one button appears as the
        // other goes.
        Assert.Equal((true, false), (IsThere("ui/magic_chest"), IsThere("ui/boosters")));
        Click("ui/magic_chest");
        Assert.Empty(Manager.FocusedWindow!.Object.GetBelow<CountdownView>(inactiveToo: false));
        // No product may be listed twice among the chest's rewards.
        Assert.Distinct(Screen<MagicChestController>().Rewards.Value.Select(stack => stack.ProductID));
        Click("ui/take");
        Accept();
        Assert.False(IsThere("ui/magic_chest"));
    }

    [Fact]
    public void No_button_is_there_before_everybody_has_greeted_the_player()
    {
        // The greeting windows are left open on purpose; the buttons must stay invisible, with an
        // opacity of 0, until they are dismissed.
        ComeBack(TimeSpan.FromDays(3), dismiss: false);
        Wait(4);
        Assert.Equal((MainMenuWindows.Rewards, 0), (Focused, Buttons));
        Dismiss();
        Wait(1);
        Assert.Equal((null, 1), (Focused, Buttons));
    }

    [Fact]
    public void The_first_sign_of_a_day_is_for_the_device_that_was_in_the_players_hand()
    {
        Assert.Equal((true, false), Signs(() => Host.Click()));
        Assert.Equal((false, true), Signs(() => Tap("<Keyboard>/enter")));

        (bool Mouse, bool Keyboard) Signs(Action last)
        {
            // The device is used just before the game is left, so it is the last one known when
            // the next day starts. Whatever the click or key opened is dismissed before that.
            last();
            Wait(0.1f);
            Dismiss();
            ComeBack(TimeSpan.FromDays(1), dismiss: false);
            Wait(4);
            var sign = Manager.FocusedWindow!.Object.FirstBelow<ByDevice>()!;
            return (sign.Mouse!.Active, sign.Keyboard.Active);
        }
    }

    [Fact]
    public void After_the_last_dungeon_Play_leads_to_the_first_of_the_next_difficulty_once_nothing_is_left_to_fetch()
    {
        var dungeons = Get<DungeonService>();
        dungeons.SelectDifficulty(0);
        dungeons.SelectDungeon(6);
        VisitAgain();
        Wait(1);
        // Dungeon 6 is the last of difficulty 0, so the choice moves on to dungeon 1 of difficulty
        // 1.
        Assert.Equal((1, 1), (dungeons.CurrentDifficulty.Value, dungeons.CurrentDungeon.Value!.ID));

        // who goes back to a dungeon of his choice stays there
        dungeons.SelectDifficulty(0);
        dungeons.SelectDungeon(3);
        VisitAgain();
        Wait(1);
        Assert.Equal((0, 3), (dungeons.CurrentDifficulty.Value, dungeons.CurrentDungeon.Value!.ID));
    }

    /// <summary>The month has changed too, and with it came a parcel.</summary>
    [Fact]
    public void All_that_a_new_day_brings_comes_in_one_window_and_once_but_the_magic_chest_waits_for_the_players_hand()
    {
        var before = Count(ProductID.Coins);
        ComeBack(TimeSpan.FromDays(3), dismiss: false);
        Wait(4);
        Assert.True(Focused == MainMenuWindows.Rewards && Shows(Localization.Get("ui/put_aside")));
        var gifts = Screen<RewardsController>().Rewards.Value;
        var piece = gifts.Single(gift => Get<ProductService>().IsEquip(gift.ProductID));
        var place = EquipService.GetCompatibleSlots(Get<GameDesignDatabase>().EquipItems[piece.ProductID].ItemType)[0];
        // The gift has the level of what the hero wears in the first slot that fits it, or 0 if
        // that slot is empty.
        Assert.Equal(Get<EquipService>().Slots.GetValueOrDefault(place)?.Level ?? 0, piece.Level);
        // The window is closed without being accepted. The gifts have to be the player's anyway,
        // as the coins at the end show.
        Manager.Close(MainMenuWindows.Rewards);
        Wait(4);
        Assert.NotEqual(MainMenuWindows.Rewards, Focused);
        Dismiss();
        // Nothing is left to put aside and no gift remains in the shop, but the magic chest still
        // waits for a click.
        Assert.Equal((false, true, 0), (IsThere("ui/put_aside"), IsThere("ui/magic_chest"), Shop.CountGifts(Shop.BundlesProvider.Bundles.Value)));

        Kill(dismiss: false);
        Wait(4);
        Assert.NotEqual(MainMenuWindows.Rewards, Focused);
        // Each coin gift is added once to what was there before. A second payment at the restart
        // would break the sum.
        Assert.Equal(before + gifts.Where(gift => gift.ProductID == ProductID.Coins).Sum(gift => gift.Count), Count(ProductID.Coins));
    }

    [Fact]
    public void Each_lamp_of_the_book_holds_the_passs_gift_for_everybody_and_no_month_takes_it_away()
    {
        Give(ProductID.XPQuest, 2 * LevelPoints);
        // Points for two levels make two gifts ready, and they lie in the IAP cells, while the
        // free and advert cells offer nothing.
        Assert.Equal(2, Season.Rewards.Value!.Count(row => row.IAPCell.IsReadyToClaim()));
        Assert.DoesNotContain(Season.Rewards.Value!, row => row.FreeCell.IsReadyToClaim() || row.AdCell.IsReadyToClaim());

        ComeBack(TimeSpan.FromDays(3));
        Assert.Equal(2, Season.ShowedSeasonNumber);
        Click("ui/season");
        Click("ui/claim_all");
        Accept();
        Kill();
        // One bit stands for each claimed row, so 0b11 means the first two. It is read after Kill,
        // so the claim must have been saved.
        Assert.Equal((2, 0b11UL), (Season.CurrentLevel.Value, Season.GetSaveData().IAPClaimed));
        Click("ui/season");
        Assert.False(IsThere("ui/claim_all"));
    }

    [Fact]
    public void The_books_next_page_comes_with_the_month_after_the_last_gift()
    {
        // Enough points for all rows and one repeatable reward beyond them.
        Give(ProductID.XPQuest, Rows * LevelPoints + SeasonService.REPEATABLE_REWARD_REQUIRED_POINTS);
        for (var row = 0; row < Rows; row++)
            Season.Claim(row, RewardsCellType.IAP, _ => { }, out _);
        ComeBack(TimeSpan.FromDays(3));
        // Rows count from 0, so index Rows is the one after the last. Its reward can still be
        // claimed after the month has changed, and the level has not been reset.
        Assert.Equal((Rows + 1, true), (Season.CurrentLevel.Value, Season.CanClaim(Rows, RewardsCellType.Ad)));
        Season.ClaimAvailable();
        Assert.Equal(Rows + 1, Season.CurrentLevel.Value);
        ComeBack(TimeSpan.FromDays(30));
        // The level returns to 0 only with the following month, after the last reward has been
        // claimed.
        Assert.Equal((0, false), (Season.CurrentLevel.Value, Season.AnyToClaim.Value));
    }

    [Fact]
    public void The_trader_gives_nothing_away_and_sells_no_currency()
    {
        ComeBack(TimeSpan.FromDays(1));
        // The guild's parcels are free and are taken first; any that are still shown are left out
        // of the check by IsParcel.
        TakeParcels();
        GoToShop();
        Assert.All(World.First<ShopPageView>()!.Object.GetBelow<PaymentPriceController>(inactiveToo: false).Where(price => !IsParcel(price)),
            price => Assert.Equal(PaymentType.Product, price.PaymentType.Value));
        Assert.Null(PriceOf(ShopCatalogue.Coins[1]));

        Own(ProductID.Gems, 0);
        Click(PriceOf(ShopCatalogue.IronChest)!);
        // Even a player with no gems at all is not sent to a window that offers them.
        Assert.NotEqual(Windows.GetMoreGems, Focused);

        // A price without an offer above it counts as an ordinary price, so it has to pass the
        // check too.
        static bool IsParcel(PaymentPriceController price) =>
            price.Object.GetAbove<ShopOfferController>()?.Offer?.Provider == ShopOffer.BundlesProviderID;
    }

    [Fact]
    public void The_guilds_gifts_lie_on_top_of_the_shop_and_one_button_of_the_town_hands_them_all_out()
    {
        LetAParcelCome();
        GoToShop();
        var gift = PriceOf(Shop.BundlesProvider.Bundles.Value[0])!;
        // The gift has to be free and also really in front, where the player can reach it, not
        // only present in the scene.
        Assert.Equal((PaymentType.Free, true), (gift.PaymentType.Value, NextSelectable.IsInFront((Node)gift.Object)));
        Assert.Equal(ShowState.Count, SceneScreens.All<ParcelsBadgeController>().Single(badge => badge._counts).State.Value);

        Click("ui/page_world");
        Wait(0.5f);
        Click("shop/from_guild");
        Wait(1.5f);
        Assert.Equal((MainMenuWindows.Rewards, 0, true), (Focused, Shop.CountGifts(Shop.BundlesProvider.Bundles.Value), Shows("From the Guild")));
        Accept();
        Assert.False(IsThere("shop/from_guild"));
        Assert.Equal(ShowState.None, SceneScreens.All<ParcelsBadgeController>().Single(badge => badge._counts).State.Value);
    }

    [Fact]
    public void Whoever_lacks_coins_sells_a_heap_of_each_material_a_day()
    {
        Own(ProductID.Coins, 0);
        Own(ProductID.RingInsignia, 62);
        Click("ui/page_perks");
        Click("perks/strong_arm");
        Click("ui/upgrade");
        Assert.Equal(Windows.GetMoreCoins, Focused);

        var rings = Surplus.All.First(offer => offer.PrimaryProduct.ProductStack.ProductID == ProductID.RingInsignia);
        Click(PriceOf(rings)!);
        // Pressing the price only asks: all 62 insignia are still there until the sale is
        // confirmed.
        Assert.Equal((WindowManager.DialogViewID, 62), (Focused, Count(ProductID.RingInsignia)));
        Click("ui/sell");
        var coins = Count(ProductID.Coins);
        // A heap is 30, so 62 become 32. The coins are compared with the save on disk, because the
        // sale must be written at once.
        Assert.Equal((Windows.GetMoreCoins, 32, true, coins), (Focused, Count(ProductID.RingInsignia), coins > 0, OnDisk().ProductsCount[ProductID.Coins]));
        // The offer is gone for the rest of the day. After a day it is back and takes another 30,
        // which leaves 2.
        Assert.False(PriceOf(rings)!.Object.ActiveInScene);

        ComeBack(TimeSpan.FromDays(1));
        GoToShop();
        Press(PriceOf(rings)!);
        Assert.Equal(2, Count(ProductID.RingInsignia));

        // a tall window has no mouse's tip that would tell seven insignia apart
        Quendal.Engine.Screen.Size = new Vector2(540, 960);
        Host.Step(2);
        Assert.Contains(World.ByName(rings.ID)!.GetBelow<Label>(), label => label.Text == Localization.Get(rings.Title));
    }

    // Each case names a product, the button that its detail window must show, and the page and
    // window reached by it. Without a window the button leads to a page only, and nothing may have
    // the focus.
    [Theory]
    [InlineData(ProductID.Coins, "ui/page_perks", TownPages.Perks)]
    [InlineData(ProductID.Coins, "ui/page_heroes", TownPages.Heroes)]
    [InlineData(ProductID.Gems, "ui/page_shop", TownPages.Shop)]
    [InlineData(ProductID.RingInsignia, "ui/page_heroes", TownPages.Heroes)]
    [InlineData(ProductID.RingInsignia, "ui/sell", TownPages.Home, Windows.GetMoreCoins)]
    [InlineData(IronOre, "ui/crafting", TownPages.Home, MainMenuWindows.CraftingMenu)]
    public void Whoever_looks_into_his_purse_is_led_to_where_it_can_be_spent(int product, string way, int page, string? window = null)
    {
        Look(product);
        Click(Manager.FocusedWindow!.Object.GetBelow<KeyButton>().Single(button => button.Object.Name == way));
        Wait(1);
        Assert.Equal((window, page), (Focused, World.First<PageScroller>()!.Page));

        // nobody is led away from what he was doing
        Open(MainMenuWindows.Quests);
        Look(product);
        // The same detail opened over the quest window must lack the button.
        Assert.DoesNotContain(Manager.FocusedWindow!.Object.GetBelow<KeyButton>(), button => button.Object.Name == way);

        void Look(int id)
        {
            Screen<InventoryItemDetailController>().Open(Get<ItemService>().CreateItem(id, 1, 0, ItemRarity.Common), viewOnly: true);
            Wait(0.7f);
        }
    }

    [Fact]
    public void Marks_lead_to_the_perks_only_as_long_as_there_is_a_rank_to_buy_with_them()
    {
        Assert.True(LeadsToPerks());
        // With each perk at its highest rank there is nothing left to buy, so the way to the perks
        // must disappear.
        Get<PlayerPerksService>().Perks.ForEach(perk => perk.CurrentLevel.Value = perk.MaxLevel);
        Assert.False(LeadsToPerks());

        bool LeadsToPerks()
        {
            var mark = Get<ItemService>().CreateItem(ProductID.SkinningPerkCurrency, 1, 0, ItemRarity.Common);
            Screen<InventoryItemDetailController>().Open(mark, viewOnly: true);
            Wait(0.7f);
            return Manager.FocusedWindow!.Object.GetBelow<KeyButton>(inactiveToo: false).Any(button => button.Object.Name == "ui/page_perks");
        }
    }

    [Fact]
    public void After_a_run_other_goods_lie_on_the_traders_table()
    {
        var before = Goods();
        Play();
        Screen<GameResultController>().FinishMap(gameOver: true);
        // Read straight after the run is ended and before the return to town, so it is the end of
        // the run that changes the goods. A lost run is enough.
        var after = Goods();
        Assert.NotEqual(before, after);
        Kill();
        // The new goods have to outlast a restart; otherwise restarting would change them again.
        Assert.Equal(after, Goods());

        static List<(int, int, int?)> Goods() => Get<DailyShopService>().OffersProvider.Offers.Value
            .ConvertAll(offer => (offer.Content.Value.ProductID, offer.Content.Value.Count, offer.Price.Value?.Count));
    }

    [Fact]
    public void A_town_that_was_left_does_not_stay_in_memory()
    {
        var town = Reference();
        GoToShop();
        VisitAgain();
        GC.Collect();
        Assert.False(town.IsAlive);

        // Kept out of line so that no reference to the workflow remains on the stack of the test,
        // which could keep it alive through the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Reference() => new(Workflow.Instance);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Its_windows_can_be_read_in_every_language(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        // Turns the walker's seconds into host steps of 0.1, so a wait of 0.5 becomes 5 steps. The
        // cast drops fractions of a step.
        new ScreenWalk(seconds => Host.Step((int)(seconds / 0.1f), 0.1f)).Walk();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_day_earned_and_nobody_fetched_is_handed_out_overnight_and_shown_and_spoken_of_to_whoever_knows_its_quests(bool knowsItsQuests)
    {
        // Forgetting the hint makes a player who has not yet heard of the daily quests.
        if (!knowsItsQuests)
            Get<HintService>().VisitedHints.Remove((int)TownPlace.DailyQuests);
        var daily = Get<DailyQuestService>();
        daily.QuestSystem.GetQuests().ForEach(quest => quest.Complete());
        // 30 points are what the first chest needs, so a chest waits besides the finished quests.
        daily.ChestsSystem.AddPoints(30);
        var (points, coins) = (Count(ProductID.XPQuest), Count(ProductID.Coins));
        var earned = daily.QuestSystem.GetQuests().SelectMany(quest => quest.Rewards!.GetRawProducts()).Where(stack => stack.ProductID == ProductID.XPQuest)
            .Sum(stack => stack.Count);
        ComeBack(TimeSpan.FromDays(1), dismiss: false);
        Wait(4);
        Assert.True(Focused == MainMenuWindows.Rewards && Shows(Localization.Get("ui/put_aside")));
        Dismiss();
        // Only the player who knows the quests receives their points; the other keeps what he had.
        // Both get coins from the night's pay.
        Assert.Equal(points + (knowsItsQuests ? earned : 0), Count(ProductID.XPQuest));
        Assert.True(Count(ProductID.Coins) > coins);
        // The service is fetched again because ComeBack has started the game anew. In the tests
        // that only let the day end the old one is still used.
        Assert.Equal(0, Get<DailyQuestService>().ChestsSystem.Points.Value);
        Wait(4);
        Assert.Equal(knowsItsQuests, Shows(Localization.Get("town/late_pay")));
    }

    [Fact]
    public void Its_pages_do_not_speak_of_notices() => Assert.DoesNotContain(World.All<Label>(),
        label => label.Object.ActiveInScene && label.Text.Contains(Localization.Get("ui/notice"), StringComparison.OrdinalIgnoreCase));

    [Fact]
    public void The_day_asks_for_nothing_that_this_town_does_not_have()
    {
        Click("ui/quests");
        Click("quests/daily");
        var asked = World.All<QuestView>().ConvertAll(row => row._title.LocID);
        // The quest about the advert cell is left out, since this town shows no ladder to fulfil
        // it with.
        Assert.Equal((14, false), (asked.Count, asked.Contains("quests/advert_cell")));
        Dismiss();
        GoToShop();
        Buy(PriceOf(ShopCatalogue.WoodenChest)!);
        Assert.Contains(Get<DailyQuestSystem>().GetWaitingForRewardQuests(), quest => quest.Title == "quests/shop_chest");
    }

    [Fact]
    public void What_lies_on_the_table_at_midnight_is_paid_once()
    {
        var daily = Get<DailyQuestService>();
        daily.QuestSystem.GetQuests()[0].Complete();
        Click("ui/quests");
        Click("quests/daily");
        var points = Count(ProductID.XPQuest);
        Click("ui/claim_all");
        // Midnight falls between the claim and Accept. The 15 points must arrive once, neither
        // lost with the old day nor paid again by its settlement.
        LetTheDayEnd();
        Accept();
        Assert.Equal(points + 15, Count(ProductID.XPQuest));

        daily.ChestsSystem.AddPoints(30);
        var before = Get<ProductService>().GetAllProductsCount().ToDictionary();
        Click("Chest 1");
        // What the player should own afterwards: the stock before the chest plus what the window
        // shows, with 0 for products he did not have.
        var shown = Screen<RewardsController>().Rewards.Value.ConvertAll(stack => (stack.ProductID, before.GetValueOrDefault(stack.ProductID) + stack.Count));
        LetTheDayEnd();
        Accept();
        Assert.Equal(shown, shown.ConvertAll(stack => (stack.ProductID, Count(stack.ProductID))));
        Assert.False(daily.AnyReward);
    }

    [Fact]
    public void Notices_that_are_asked_for_hang_in_the_town_as_soon_as_the_settings_are_closed()
    {
        Click("ui/settings");
        Click("Notices");
        // The switch alone changes nothing yet. The ladder comes once the settings are closed and
        // the town has been loaded again.
        Assert.False(IsThere("ui/advert_ladder"));
        Back();
        Wait(1.5f);
        WaitFor(GameScenes.MainMenu);
        Dismiss();
        Assert.True(IsThere("ui/advert_ladder"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_day_earned_is_lost_overnight_only_while_the_notices_of_the_guilds_are_up(bool areUp)
    {
        // Set to the opposite of what the case wants, because the click on "Notices" in the
        // settings then turns it over. The player's own way of switching is tested, not the field.
        GuildNotices.AreOn = !areUp;
        ComeBack();
        Open(MainMenuWindows.Settings);
        Click("Notices");
        Dismiss();
        Get<DailyQuestService>().QuestSystem.GetQuests().ForEach(quest => quest.Complete());
        var points = Count(ProductID.XPQuest);
        LetTheDayEnd();
        // Equal points mean that the unclaimed quests were lost, which must be so exactly when the
        // notices are up.
        Assert.Equal(areUp, points == Count(ProductID.XPQuest));
    }

    [Fact]
    public void Midnight_in_the_open_town_pays_yesterdays_quests_with_yesterdays_chests()
    {
        var daily = Get<DailyQuestService>();
        daily.QuestSystem.GetQuests().ForEach(quest => quest.Complete());
        var coins = Count(ProductID.Coins);
        LetTheDayEnd();
        Wait(1);
        // The points of yesterday's quests may not be carried into the new day; the coins that
        // came in show that they were paid out.
        Assert.Equal(0, daily.ChestsSystem.Points.Value);
        Assert.True(Count(ProductID.Coins) > coins);
    }

    [Fact]
    public void A_run_lets_a_hero_up_once_for_nothing_and_once_for_its_skulls_before_it_speaks_of_gems()
    {
        Get<InventoryService>().Grant(new ProductStack(ProductID.Gems, 100));
        var gems = Count(ProductID.Gems);
        Play();
        Get<DungeonInventory>().Put(ProductID.Skull, 170, ItemRarity.Common, ignoreAnalytics: true);
        Fall();
        Assert.True(Shows("The next time it takes skulls: 150."));
        // The pointer is put on the free offer and stays there, so that later clicks at the same
        // place test what a hasty second press would do.
        Devices.MousePosition = ((Node)World.First<GameDeathView>()!._adsRevivePrice.Object).Corners.Center;
        Host.Click();
        Wait(4);
        // The first revival is free: the 170 skulls and the gems are untouched.
        Assert.Equal((170, gems), Purse());

        // whoever presses there once more pays nothing
        Fall();
        Host.Click();
        Wait(1);
        Assert.Equal((170, gems), Purse());
        Assert.False(World.First<GameDeathView>()!._revivePrice.Object.ActiveInScene);
        Click("ui/get_up");
        Wait(4);
        // The second costs the 150 skulls that were announced, so 20 of 170 remain, and the gems
        // are still untouched.
        Assert.Equal((20, gems), Purse());
        Assert.True(Get<PlayerCharacter>().IsAlive);

        Fall();
        Host.Click(); // where skulls paid
        Wait(1);
        Assert.Equal((Windows.GameDeath, (20, gems)), (Focused, Purse()));
        // Too few skulls are left now, so gems are named for the first time. The price stands in a
        // sentence and not as a bare number on a button.
        Assert.True(Shows($"It burns 30 of your {gems} gems, won from bosses and quests.") && !Shows("30"));
        Host.Press(Key.F1);
        Wait(0.5f);
        Assert.Equal("ui/light_lamp", CanvasInput.Hovered!.Object.Name); // and not on the way home
        Click("ui/light_lamp");
        Assert.Equal((null, (20, gems - 30)), (Focused, Purse()));

        (int Skulls, int Gems) Purse() => (Get<DungeonInventory>().CommonProductCount(ProductID.Skull), Count(ProductID.Gems));

        // Ends the hero's life and waits until the death window has the focus and the key guard is
        // down, since the tests press at once.
        void Fall()
        {
            Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
            Host.Until(() => Focused == Windows.GameDeath && !KeyGuard.IsUp, limit: 10);
            Wait(0.5f);
        }
    }

    [Fact]
    public void The_wheel_waits_until_the_player_sets_it_going_and_speaks_of_no_price()
    {
        Outing.To("Roulette").Begin();
        Host.Step();
        WaitFor(GameScenes.Run);
        Host.Until(() => MapEventsModule.IsRoomPrepared);
        World.First<OpenRouletteRegion>()!.OpenRoulette();
        Wait(3);
        // Opening the wheel must not start it; only the click on the button below does.
        Assert.Equal((Windows.DungeonRoulette, false, false), (Focused, Screen<DungeonRouletteController>().IsSpinning, Shows("Free")));
        Click("ui/roulette_spin");
        Assert.True(Screen<DungeonRouletteController>().IsSpinning);
    }

    [Fact]
    public void The_speed_that_was_chosen_last_holds_after_a_restart_and_never_in_the_town()
    {
        Get<GameSpeedService>().TryToChangeSpeed();
        Kill();
        // The chosen speed is kept through the restart but not applied in town. It shows as 1.25
        // only when a run begins.
        Assert.Equal(1, Clock.Scale);
        Play();
        Assert.Equal(1.25f, Clock.Scale);
    }

    /// <summary>The next month has one. Whoever has had the day's gifts already finds it in the shop.</summary>
    private void LetAParcelCome()
    {
        // Three days lead into the next month. The day's gifts are then claimed through the
        // service, so the new visit does not hand out the parcel together with them.
        Host.Sleep(TimeSpan.FromDays(3));
        Wait(0.6f);
        Get<DailyLoginService>().Claim();
        VisitAgain();
    }

    // Passes midnight without leaving the town, unlike ComeBack, and gives the game a moment to
    // notice it.
    private void LetTheDayEnd()
    {
        Host.Sleep(TimeSpan.FromDays(1));
        Wait(0.1f);
    }

    // Has to happen before the town exists, because its buttons and quests depend on it from the
    // first scene on.
    private protected override void BeforeStart() => GuildNotices.MakeOptional();
}
