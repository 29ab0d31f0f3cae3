/*
 * Plays bonus rooms to see that their gifts arrive, cost what they should and survive a crash.
 * Some tests hand the hero to a scripted player through Play, which notes the windows he opens and
 * what he had before; others walk, steer and buy step by step. A crash is checked by comparing the
 * hero's belongings before and after a resume, first in the room itself and then in the next one,
 * since progress must hold in both places.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using Chests = Quendal.Content.Chests;

namespace Game.Tests.Run;

/// <summary>The scripted player in each bonus room. He comes hurt and murky, and finds the room's creatures dead.</summary>
public sealed class BonusRoomTests : RealBonusRoom
{
    /// <summary>
    /// Window IDs in the order they opened during the latest Play, which empties the list first.
    /// </summary>
    private readonly List<string> _windows = [];

    /// <summary>
    /// The hero's belongings once the room has settled, set by Play. HasAll measures gifts against
    /// it, so it means nothing before a Play.
    /// </summary>
    private Standing? _afterFight;

    private static int Skulls => Get<DungeonInventory>().CommonProductCount(ProductID.Skull);

    /// <summary>
    /// The gifts name properties of Standing, all of which must have changed. The windows must have
    /// opened in this order with nothing in between: the roulette has to show its wheel and its
    /// rewards twice. The first name is also the window that must not come again after the crash.
    /// </summary>
    [Theory]
    [InlineData("Well", "Health Murk", Windows.HealingAltar)]
    [InlineData("Cleansing altar", "Murk", Windows.CleanseCorruption)]
    [InlineData("Trainer", "Growth", Windows.Trainer)]
    [InlineData("Altar", "Growth", Windows.AttributeAltar)]
    [InlineData("Relic altar", "Growth", Windows.RelicAltar)]
    [InlineData("Grindstone", "Growth", Windows.WeaponUpgradeAltar)]
    [InlineData("Roulette", "Bag", "DungeonRoulette Rewards DungeonRoulette Rewards")]
    [InlineData("Treasure", "Bag", "OpenLockpicking Lockpicking")]
    public void A_room_gives_what_its_sign_promised_and_a_crash_neither_loses_nor_doubles_it(string piece, string gifts, string windows)
    {
        Begin(Outing.To(piece));
        // Wounds and murk give the well and the cleansing altar something to take away; a whole
        // and clean hero would leave no change to measure.
        Health.Value = Health.MaxValue / 2;
        Curses.TryCorrupt(10);
        var room = Get<MapDataModule>().CurrentRoomID;
        Play(piece, () => Focused is null && string.Join(' ', _windows).Contains(windows)); // chance may have put a locked chest there, too
        Host.Until(() =>
        {
            if (Focused is not null)
                Manager.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: false); // an altar asks him again while loot still flies to him
            // Loot still in flight would reach him after the snapshot below and look like a
            // doubled gift, so all of it has to be collected first.
            return HasAll(gifts) && Get<CollectItemsModule>().HasAll;
        }, limit: 10);
        Wait(0.1f);

        // killed with the gift in his hands, he keeps it, and gets no other
        var taken = Belongings;
        Resume(isKilled: true);
        Assert.Equal(taken, Belongings);
        // After the crash the player is let loose in the same room until he leaves it. Had the
        // gift come back, he would have opened its window again.
        Play(piece, () => Runs.Data!.RoomID != room);
        Assert.DoesNotContain(windows.Split(' ')[0], _windows);

        // killed in the next room, he keeps it
        var left = Belongings;
        Resume(isKilled: true);
        Assert.Equal(left, Belongings);
    }

    [Theory]
    [InlineData("Roulette", Windows.DungeonRoulette)]
    [InlineData("Trainer", Windows.Trainer)]
    public void The_first_click_on_a_far_door_leads_to_the_free_gift_of_the_room_and_the_next_one_out(string piece, string window)
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Enter(piece);
        Hero.Object.Position = Vector3.UnitZ * 4;
        Wait(3);
        // The first click asks for the door, but the gift has not been taken, so the hero is led
        // to it instead.
        ClickOnDoor();
        Host.Until(() => Focused == window);
        // Taking leave may need several steps, as one window can follow another; ten tries keep a
        // window that never closes from hanging the test.
        for (var i = 0; i < 10 && Focused is not null; i++)
        {
            Wait(1);
            Back();
        }

        Wait(1);
        ClickOnDoor();
        Host.Until(() => !MapEventsModule.IsRoomPrepared);

        void ClickOnDoor()
        {
            var door = World.First<EndPortal>()!;
            var seen = Camera.Main!.ToView(door.Object.Position);
            // When the door has a sign on the screen, the click goes to the middle of that sign;
            // otherwise it goes to the place where the door itself is seen.
            Devices.MousePosition = door.FarSign.IsEmpty ? new Vector2(seen.X, seen.Y) * Quendal.Engine.Screen.Size : door.FarSign.Center;
            Devices.Find("<Mouse>/leftButton")!.IsPressed = true;
            Wait(0.1f);
            Devices.Find("<Mouse>/leftButton")!.IsPressed = false;
        }
    }

    [Fact]
    public void The_urns_of_a_skull_room_give_skulls_and_a_crash_neither_loses_nor_doubles_them()
    {
        Enter("Skulls");
        BreakUrns();
        var found = Skulls;

        Resume(isKilled: true);
        Assert.Equal(found, Skulls);
        Assert.DoesNotContain(World.All<DestructibleMapObject>(), thing => thing.Object.Name == "Skull urn");

        LeaveRoom();
        // Counted anew behind the door, because the way out may itself have changed the number.
        var left = Skulls;
        Resume(isKilled: true);
        Assert.Equal(left, Skulls);
    }

    /// <summary>
    /// A price is 1 if the card costs skulls or murk and 0 if it is free. The third card is paid
    /// with murk in both rooms, so only the first two differ.
    /// </summary>
    [Theory]
    [InlineData("Relic altar", 0, 0, 1)]
    [InlineData("Grindstone", 1, 1, 1)]
    public void Two_cards_of_a_forgotten_altar_are_free_and_the_urns_beside_a_grindstone_pay_for_one(string piece, params int[] prices)
    {
        Enter(piece);
        // The first card costs skulls here, and the urns are where they come from.
        if (piece == "Grindstone")
            BreakUrns();
        WalkUpTo<AltarRegion>();
        var view = World.All<AltarView>().Single(view => view._controller.ID == Focused);
        var cards = Enumerable.Range(0, 3).Select(i => ControllerLocator.Get<PowerUpController>(view._cardsView.GetItemController(i)!)!).ToList();
        Assert.Equal(prices, cards.Select(card => card.ShowCoins.Value || card.ShowCurse.Value ? 1 : 0));
        Assert.Equal([false, false, true], cards.Select(card => card.ShowCurse.Value));

        // whoever has many left is offered more
        var spare = Skulls - cards[0].Coins.Value;
        // Fails if the urns gave less than the first card costs. What is left over is then taken
        // away, so that the purchase ends at exactly 0 skulls.
        Assert.True(spare >= 0);
        Get<DungeonInventory>().GetCommonProduct(ProductID.Skull, spare);
        view._cards.OnItemSelect(0);
        Wait(0.7f);
        Assert.Equal((0, 0f, null), (Skulls, Curses.Corruption.Value, Focused));
        Assert.Contains(Get<PowerUpModule>().ActivePowerUps, owned => owned.PowerUpID == cards[0].PowerUpID);

        // it has given what it had
        WalkUpTo<AltarRegion>();
        Assert.Null(Focused);
    }

    [Fact]
    public void A_chest_holds_a_purse_or_a_better_piece_for_where_the_hero_is_dressed_worst()
    {
        Enter("Treasure");
        var data = Get<GameDesignDatabase>();
        // Everything but the boots is Rare and the boots are Uncommon, which makes them the worst
        // piece he wears. The chest may then hold Rare boots or a purse, and nothing else.
        foreach (var kind in data.EquipItems.Values.Where(item => item.RarityMin < ItemRarity.Artifact).GroupBy(item => item.ItemType))
            Get<InventoryService>().Grant(new ProductStack(kind.First().ID, 2, kind.Key == ItemType.Boots ? ItemRarity.Uncommon : ItemRarity.Rare));
        var chest = World.First<ChestModule>()!;
        chest.Open();
        Assert.Equal(["Boots Rare", "purse"], Prizes(chest.LootModule!.ExtraLootPackIDs.Single()));

        var boots = data.EquipItems.Values.First(item => item.ItemType == ItemType.Boots);
        // Now no kind lags behind, so the choice must spread over several kinds. The pack is built
        // anew, since the chest's own was made for the worse boots.
        Get<InventoryService>().Grant(new ProductStack(boots.ID, 1, ItemRarity.Rare));
        var prizes = Prizes(Quendal.Content.ChestPrize.Pack(Workflow.Instance.DIContainer, Rarity.Common));
        Assert.True(prizes.Length > 4 && prizes.All(prize => prize == "purse" || prize.EndsWith("Rare")));

        // One draw gives one prize by chance; eighty draws without repeats show the whole range of
        // a pack.
        string[] Prizes(int pack) => [.. Enumerable.Range(0, 80)
            .Select(_ => data.ProductPacks[pack].GenerateDrop().Single())
            .Select(prize => prize.ProductID == ProductID.Coins ? "purse" : $"{data.EquipItems[prize.ProductID].ItemType} {prize.Rarity}")
            .Distinct().Order()];
    }

    [Theory]
    [InlineData(0.2f, Rarity.Rare, ItemRarity.Rare)]
    [InlineData(0, Rarity.Epic, ItemRarity.Epic)]
    public void The_best_piece_in_a_chest_is_at_least_what_its_lid_promises(float drop, Rarity lid, ItemRarity promised)
    {
        Enter("Treasure");
        var chest = Outing.PlaceChest(drop, lockValue: 1).Get<ChestModule>()!;
        Host.Step();
        chest.Open();
        var designs = Get<GameDesignDatabase>().EquipItems;
        // Collects the loot packs that the four chest tables pair with this lid. The placed chest
        // must use one of them, which ties the drop value to the lid.
        var kinds = new[] { Chests.Anywhere, Chests.Sure, Chests.Hoard, Chests.Watch }.SelectMany(chests => chests.Difficulties).SelectMany(row => row)
            .Where(kind => kind.Rarity == lid).Select(kind => kind.LootProductPackID).Distinct().ToList();
        Assert.Contains(chest.LootModule!.LootProductPackID, kinds);
        var full = 0;
        foreach (var kind in kinds)
        {
            chest.LootModule.LootProductPackID = kind;
            // The module's own seed is the counter, so each pack is tried with the same forty
            // lists in every run.
            for (chest.LootModule.Seed = 1; chest.LootModule.Seed <= 40; chest.LootModule.Seed++)
            {
                var pieces = chest.LootModule.PrepareLootList(new LootList()).GetAll().Where(stack => designs.ContainsKey(stack.ProductID)).ToList();
                // A list without equipment is allowed, but if there is any, its best piece must
                // reach the promised rarity.
                Assert.True(pieces.Count == 0 || pieces.Max(piece => piece.Rarity) >= promised, $"pack {kind}: {string.Join(", ", pieces)}");
                full += pieces.Count > 0 ? 1 : 0;
            }
        }

        // Lists without equipment pass the check above unseen, so enough full ones are required
        // for it to mean anything.
        Assert.True(full >= 40);
    }

    [Fact]
    public void Whoever_has_skulls_left_is_shown_a_second_offer_at_once_and_may_come_back_for_it()
    {
        Enter("Altar");
        Get<DungeonInventory>().Put(ProductID.Skull, 1000, ItemRarity.Common, ignoreAnalytics: true);
        WalkUpTo<AltarRegion>();
        var altar = Screen<AltarController>(Windows.AttributeAltar);
        var cards = World.All<AltarView>().Single(view => view._controller == altar)._cards;
        // A copy, so that it still holds the first offer when the altar has moved on to the
        // second.
        List<PowerUpID> first = [.. altar.Powerups.Value];
        var sign = World.First<Quendal.Content.Offer>()!;
        cards.OnItemSelect(0);
        Host.Until(() => Focused is null);
        Host.Until(() => Focused == Windows.AttributeAltar, limit: 2);
        Assert.NotEqual(first, altar.Powerups.Value);
        Wait(1);
        Back();
        Assert.Equal((true, true), (sign.Glow.Active, sign.IsOpen));

        // a step aside, a rest and a step past it are no wish for more
        Steer(Key.D, 0.2f);
        Wait(2);
        Assert.Null(Focused);
        Hero.Object.Position = World.First<AltarRegion>()!.Object.Position - Vector3.UnitZ * 1.5f;
        // From 1.5 units away a short walk towards the altar counts as a wish for the offer,
        // unlike the rest after the step aside.
        Steer(Key.W, 0.6f);
        Assert.Equal(Windows.AttributeAltar, Focused);

        cards.OnItemSelect(0);
        Wait(3);
        Assert.Null(Focused);
        WalkUpTo<AltarRegion>();
        Assert.Null(Focused);
        Assert.False(sign.IsOpen);
        // Two purchases and no third: the altar stayed shut above although there were skulls to
        // spare at the start.
        Assert.Equal(2, Runs.Data!.CountOfUpgradeAltarUsed);

        void Steer(Key key, float seconds)
        {
            Devices.Of(key).IsPressed = true;
            Wait(seconds);
            Devices.Of(key).IsPressed = false;
            // One more step lets the game see the key come up before the test goes on.
            Host.Step();
        }
    }

    [Fact]
    public void An_altar_says_what_murk_does_until_the_player_has_met_it()
    {
        Enter("Altar");
        Get<HintService>().VisitedHints.Remove((int)HintType.Corruption);
        Get<DungeonInventory>().Put(ProductID.Skull, 1000, ItemRarity.Common, ignoreAnalytics: true);
        WalkUpTo<AltarRegion>();
        Assert.Equal((true, false), (Shows(Localization.Get("ui/altar_explained")), Shows(Localization.Get("ui/altar_text"))));

        // Buying the card that is paid with murk is how the player meets it, so the next offer
        // carries the usual text in place of the explanation.
        World.All<AltarView>().Single(view => view._controller.ID == Windows.AttributeAltar)._cards.OnItemSelect(AltarController.CorruptedCard);
        Host.Until(() => Focused is null);
        Host.Until(() => Focused == Windows.AttributeAltar, limit: 3);
        Assert.Equal((false, true), (Shows(Localization.Get("ui/altar_explained")), Shows(Localization.Get("ui/altar_text"))));
    }

    /// <summary>
    /// At 1.7 units to the side the altar stays closed for one who walks by and opens for one who
    /// stops level with it. At 0.5 units he walks right up to it, and it opens without a stop.
    /// </summary>
    [Theory]
    [InlineData(1.7f, false, null)]
    [InlineData(1.7f, true, Windows.AttributeAltar)]
    [InlineData(0.5f, false, Windows.AttributeAltar)]
    public void An_altar_opens_for_whoever_walks_up_to_it_or_stops_beside_it_and_lets_others_pass(float aside, bool stops, string? window)
    {
        Enter("Altar");
        Wait(1);
        var altar = World.First<AltarRegion>()!.Object.Position;
        Hero.Object.Position = altar - new Vector3(aside, 0, 2.5f);
        Devices.Of(Key.W).IsPressed = true;
        // The one who stops is halted when level with the altar; the other goes on until 2.5 units
        // behind it, or until a window opens.
        Host.Until(() => Focused is not null || Hero.Object.Position.Z > altar.Z + (stops ? 0 : 2.5f), limit: 3);
        Devices.Of(Key.W).IsPressed = false;
        Wait(0.6f);
        Assert.Equal(window, Focused);
    }

    /// <summary>He may have been at a wheel that stands beside it.</summary>
    [Fact]
    public void An_altar_that_still_sells_opens_for_whoever_walks_up_to_it_from_a_few_steps_off()
    {
        Enter("Altar");
        BuyAndKeep(skulls: 1000);
        Host.Until(() => Focused == Windows.AttributeAltar, limit: 2);
        Wait(1);
        Back();
        var altar = World.First<AltarRegion>()!.Object.Position;
        Hero.Object.Position = altar - Vector3.UnitZ * 2.5f;
        Wait(2);
        // Standing 2.5 units off does not open it, so the window below is owed to the walk.
        Assert.Null(Focused);

        // The click is on the ground 1.5 units before the altar and not on the altar, so the hero
        // makes a short walk of one unit and the approach alone opens it.
        var seen = Camera.Main!.ToView(altar - Vector3.UnitZ * 1.5f);
        Devices.MousePosition = new Vector2(seen.X, seen.Y) * Quendal.Engine.Screen.Size;
        Host.Click();
        Host.Until(() => Focused == Windows.AttributeAltar, limit: 2);
    }

    /// <summary>The cheapest card of all costs 60, and the others 100. For murk nobody is asked twice, but whoever wants to may pay with it.</summary>
    [Theory]
    [InlineData(60, true, Windows.AttributeAltar)]
    [InlineData(59, true, null)]
    [InlineData(99, false, null)]
    [InlineData(100, false, Windows.AttributeAltar)]
    public void An_altar_asks_again_whoever_has_the_skulls_for_a_card_of_its_next_offer(int left, bool hasCheap, string? window)
    {
        Enter("Altar");
        Wait(4); // there may be skulls on their way to him
        BuyAndKeep(left);
        // Fixes the cards of the next offer so that its lowest price is known: 60 with the first
        // list, 100 with the second. It is added after the purchase, which still runs on the
        // altar's own offer.
        World.Add(new SceneObject { Components = { new OverrideAltarPowerups { _powerups = hasCheap ? [2005, 2007, 2008] : [1001, 1002, 1003] } } });
        Wait(2);
        Assert.Equal((left, window), (Skulls, Focused));
        // Only the row with 99 skulls goes on. He was not asked, as nothing costs less than 100,
        // but Enter opens the altar for him all the same.
        if (left < 60 || window is not null)
            return;
        Tap("<Keyboard>/enter");
        Host.Until(() => Focused == Windows.AttributeAltar, limit: 1);
    }

    /// <summary>He has read its words, and need not find the step at which it opens by itself. Once he has closed it, it opens again.</summary>
    [Theory]
    [InlineData("Trainer", Windows.Trainer, "<Keyboard>/enter")]
    [InlineData("Well", Windows.HealingAltar, "<Keyboard>/enter")]
    [InlineData("Altar", Windows.AttributeAltar, "<Gamepad>/buttonSouth")]
    public void Enter_and_the_pad_s_button_open_what_the_hero_stands_near(string piece, string window, string button)
    {
        Enter(piece);
        var offer = World.First<Quendal.Content.Offer>()!;
        Hero.Object.Position = offer.Object.Position - Vector3.UnitZ * 4;
        Wait(1);
        // The second round shows that closing the window does not use up the button.
        for (var times = 0; times < 2; times++)
        {
            Assert.Null(Focused);
            Tap(button);
            Host.Until(() => Focused == window, limit: 1);
            Wait(1);
            Back();
            Wait(1);
        }
    }

    [Theory]
    [InlineData("Hold the lamp")]
    [InlineData("Walk the grate")]
    [InlineData("Quick hands")]
    [InlineData("Hold out")]
    [InlineData("Wave after wave")]
    public void The_chests_of_a_challenge_are_neither_lost_nor_doubled_by_a_crash(string piece)
    {
        Begin(Outing.To(piece));
        var activity = World.First<MapRoomActivityController>()!;
        Host.Until(() => activity.IsRunning);
        CrashBeforeAndBehindTheDoor(() =>
        {
            // Full points and an early finish stand for a challenge played to its best end; the
            // wait leaves time for the loot to reach the hero.
            activity.SetPoints(activity.PointsMax);
            activity.Finish();
            Wait(6);
        });
    }

    [Fact]
    public void A_curse_stays_washed_off_after_a_crash()
    {
        Enter("Cleansing altar");
        Curses.Set(nameof(CurseModule.OpenedCurseSlots), 1);
        // The curse is given before the snapshot in the helper, so that the washing is the change
        // which has to outlast both crashes.
        Curses.AddCurse(Get<CurseService>().GetCurse(1), show: false);
        CrashBeforeAndBehindTheDoor(() =>
        {
            Settle();
            WalkUpTo<AltarRegion>();
            Click("ui/cleanse");
        });
        Assert.Empty(Curses.Curses);
    }

    [Fact]
    public void What_was_not_taken_waits_in_the_room_after_a_crash()
    {
        Enter("Altar");
        Wait(5);
        // Murk taken after entering shows that the crash goes back to the latest state and not to
        // the one at the door.
        Curses.TryCorrupt(10);
        Wait(0.1f);
        Resume(isKilled: true);
        Assert.Equal(10, Curses.Corruption.Value);
        // A room already won must come back as won: cleared, without creatures, and with its altar
        // still waiting.
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 3);
        Assert.Empty(Living);
        WalkUpTo<AltarRegion>();
        Assert.Equal(Windows.AttributeAltar, Focused);
    }

    /// <summary>The deed changes what the hero has, and no crash takes it back or lets him do it again.</summary>
    private void CrashBeforeAndBehindTheDoor(Action deed)
    {
        var entered = Belongings;
        deed();
        Wait(1);
        var done = Belongings;
        // Without a change here, the comparisons after the crashes would pass for a deed that did
        // nothing.
        Assert.NotEqual(entered, done);
        Resume(isKilled: true);
        // Gives anything handed out a second time the chance to arrive before the comparison.
        Wait(5);
        Assert.Equal(done, Belongings);

        LeaveRoom();
        var left = Belongings;
        Resume(isKilled: true);
        Assert.Equal(left, Belongings);
    }

    /// <summary>Walks up to the altar and takes its first card, after which he has so many skulls.</summary>
    private void BuyAndKeep(int skulls)
    {
        var bag = Get<DungeonInventory>();
        bag.Put(ProductID.Skull, 2000, ItemRarity.Common, ignoreAnalytics: true);
        WalkUpTo<AltarRegion>();
        var view = World.All<AltarView>().Single(view => view._controller.ID == Focused);
        var price = ControllerLocator.Get<PowerUpController>(view._cardsView.GetItemController(0)!)!.Coins.Value;
        // Leaves the price and the wanted rest. With 2000 skulls, a price of 100 and 59 to keep,
        // 1841 are taken away, and the purchase brings the remaining 159 down to 59.
        bag.GetCommonProduct(ProductID.Skull, Skulls - price - skulls);
        view._cards.OnItemSelect(0);
        Host.Until(() => Focused is null);
    }

    private void BreakUrns()
    {
        // Skulls from elsewhere in the room may still be on their way, and would otherwise be
        // counted as coming from the urns.
        Wait(5);
        var before = Skulls;
        var urns = World.All<DestructibleMapObject>().FindAll(thing => thing.Object.Name == "Skull urn");
        foreach (var urn in urns)
        {
            Hero.Object.Position = urn.Object.Position - Vector3.UnitZ * 0.9f;
            // The hero strikes on his own when he stands close enough; the urn is broken once it
            // can no longer be hit.
            Host.Until(() => !urn.CanBeHit(null));
        }

        Wait(5);
        Assert.True(Skulls > before);
    }

    private void Play(string piece, Func<bool> isOver)
    {
        Settle();
        // Only in a room not yet won: a chest placed again after the crash would itself be the
        // doubled loot that the test looks for.
        if (piece == "Treasure" && !Get<MapDataModule>().IsRoomWon)
            Outing.PlaceChest(drop: 0, lockValue: 0);
        Wait(3);
        // Taken after the room has settled, so that what the fight and its loot changed does not
        // pass for the room's gift.
        _afterFight = Belongings;
        var player = new Player();
        _windows.Clear();
        Manager.OnOpened += window => _windows.Add(window.ID);
        Host.Until(() =>
        {
            player.Turn();
            return isOver();
        }, limit: 90);
        // Lets go of whatever the player still held down, or the hero would walk on into the next
        // part of the test.
        new Hands().LetGo();
    }

    /// <param name="gifts">Names of the parts of a <see cref="Standing"/> that the room has changed since its fight.</param>
    private bool HasAll(string gifts) =>
        gifts.Split(' ').Select(typeof(Standing).GetProperty).All(part => !Equals(part!.GetValue(_afterFight), part.GetValue(Belongings)));
}
