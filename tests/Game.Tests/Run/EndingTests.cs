/*
 * Ends real runs by death, by giving up and by victory, and checks which window opens and what the
 * account and the stored run keep. Deaths start from a hit, a bomb or health set to zero. Game
 * time then passes through Wait and Host.Until until the offer to get up or the result is focused,
 * and the test answers it with a click or a direct call. Results are often opened directly through
 * FinishMap, so whatever they should show has to be in the dungeon bag before that call. The
 * timings matter, because many tests check a moment just before or just after something changes.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The end of a run, and what the player keeps of it.</summary>
public sealed class EndingTests : RealRun
{
    private static SceneObject Body => Get<PlayerCharacter>().Controller.GetModule<PlayerGraphicsModule>()!.GraphicsParent;

    /// <summary>
    /// The countdown stands still while another window is focused. After 3 s the detail window
    /// covers the offer for 4 s, which would exceed the five seconds if they counted. Then 3 + 1.8
    /// = 4.8 s still shows the offer, and 3 + 1.8 + 0.4 = 5.2 s shows the result.
    /// </summary>
    [Fact]
    public void A_dead_hero_has_five_seconds_to_get_up_again_and_then_the_run_is_lost()
    {
        Die();
        Assert.True(Manager.IsFocusedWindow(Windows.GameDeath));
        // The sums below fit five seconds only when they are counted from the moment the key guard
        // is down.
        Host.Until(() => !KeyGuard.IsUp);
        Wait(3);
        Manager.OpenWithouthCloseFocussed(Windows.PowerupDetail);
        Wait(4);
        Assert.True(Manager.IsFocusedWindow(Windows.PowerupDetail));
        Manager.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true);
        Wait(1.8f);
        Assert.True(Manager.IsFocusedWindow(Windows.GameDeath));
        Wait(0.4f);
        Assert.True(Manager.IsFocusedWindow(Windows.GameResult));
        Assert.True(Screen<GameResultController>().GameOver.Value);
        // A lost run leaves nothing stored that could be continued.
        Assert.Null(Runs.Data);
    }

    /// <summary>
    /// Two rooms are left behind, so the index is 2, and the lost run must report that same 2 for
    /// its own dungeon and difficulty.
    /// </summary>
    [Fact]
    public void The_town_counts_as_many_rooms_as_a_lost_run_has_cleared()
    {
        Shortcut.LeaveRoom(Host);
        Shortcut.LeaveRoom(Host);
        var map = Get<MapDataModule>();
        Assert.Equal(2, map.CurrentRoomIndex);
        Screen<GameResultController>().FinishMap(gameOver: true);
        Assert.Equal(2, Get<DungeonService>().GetReachedDungeonRoomIndex(map.CurrentDungeon.ID, map.CurrentDifficulty));
    }

    [Fact]
    public void The_offer_to_get_up_and_the_result_name_who_struck_the_last_blow()
    {
        Host.Until(() => World.First<EnemyCharacter>() is not null);
        var attacker = World.First<EnemyCharacter>()!;
        Get<PlayerCharacter>().GetHit(new Hit(attacker.Controller.Modules.OfType<BaseCombatModule>().First(), default, default, 1, isHeadshot: true), out _);
        Host.Step();
        Assert.True(World.First<StrikerMark>()!._ring.Active);
        // The striker is gone before the offer opens, so both windows must have kept who it was
        // from the moment of the blow and cannot look for the creature in the scene.
        attacker.Object.Destroy();
        Host.Until(() => Focused == Windows.GameDeath);
        var blow = $"Last blow: {Localization.Get(Get<GameDesignDatabase>().Creatures[attacker.ID].Name)}";
        Assert.True(Shows(blow));
        Host.Until(() => Focused == Windows.GameResult);
        // The result must show the line through its own label, hence the second check that this
        // label is active.
        Assert.True(Shows(blow) && World.First<GameResultView>()!._lastBlow!.Object.ActiveInScene);
    }

    /// <summary>
    /// With the second-life bonus no window opens. A card names the striker and the reason while
    /// the hero is still down, and it has faded out 0.3 s after he is alive again.
    /// </summary>
    [Fact]
    public void Whoever_gets_up_by_himself_reads_who_felled_him_and_why_he_lives_until_he_stands()
    {
        Host.Until(() => World.First<EnemyCharacter>() is not null);
        var attacker = World.First<EnemyCharacter>()!;
        // The bonus has to be there before the blow, as it decides whether this death leads to the
        // card or to the offer.
        Get<BonusesModule>(DIConstants.Player).AddMod("candle", BonusType.SecondLife, 1);
        Get<PlayerCharacter>().GetHit(new Hit(attacker.Controller.Modules.OfType<BaseCombatModule>().First(), default, default, 1, isHeadshot: true), out _);
        Wait(1);
        var card = World.First<SecondLifeView>()!.Object.GetBelow<FadeGroup>().First();
        Assert.Equal((false, 1), (Get<PlayerCharacter>().IsAlive, card.Opacity));
        Assert.True(Shows($"Last blow: {Localization.Get(Get<GameDesignDatabase>().Creatures[attacker.ID].Name)}"));
        Assert.True(Shows("Second Candle: up again, once a run"));
        Host.Until(() => Get<PlayerCharacter>().IsAlive, limit: 3);
        Wait(0.3f);
        Assert.Equal((null, 0), (Focused, card.Opacity));
    }

    [Fact]
    public void The_offer_to_get_up_says_whose_bomb_it_was()
    {
        Host.Until(() => World.First<EnemyCharacter>() is not null);
        var thrower = World.First<EnemyCharacter>()!;
        var bomb = new AOEData { EffectID = 1, Range = 2 };
        // Almost no health is left, so the result does not depend on how much the bomb takes.
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0.01f;
        Get<AOEFactory>().CreateAOEAsync(bomb, Get<PlayerCharacter>().Object.Position, Quaternion.Identity, area =>
        {
            (area.Hitter, area.Owner) = (thrower.Controller.GetModule<RangedWeaponCombatModule>(), thrower);
            // Hitter and owner are set before the damage is dealt, because the blow is put down to
            // them. The expected line ends in "bomb", which tells it from a plain strike by the
            // same creature.
            area.ApplyAOE(bomb);
        });
        Host.Until(() => Focused == Windows.GameDeath);
        Assert.True(Shows($"Last blow: {Localization.Get(Get<GameDesignDatabase>().Creatures[thrower.ID].Name)}, bomb"));
    }

    /// <summary>
    /// A trap is no creature with a name in the database, so the line uses a fixed wording. The
    /// bare scene object carries just the components that this blow needs, and the instant kill
    /// makes the damage of 1 irrelevant.
    /// </summary>
    [Fact]
    public void The_offer_to_get_up_names_a_trap_too()
    {
        var trap = new TrapCombatModule();
        World.Add(new SceneObject { Components = { new Trap(), new ModulesController(), trap } });
        Get<PlayerCharacter>().GetHit(new Hit(trap, default, default, 1, isInstantKill: true), out _);
        Host.Until(() => Focused == Windows.GameDeath);
        Assert.True(Shows("Last blow: A trap"));
    }

    /// <summary>
    /// Health drops to zero 0.8 s after the portal is reached, in the middle of the change of
    /// rooms. The offer has to wait until loading is done and the room index is already 1, and
    /// paying there must still raise the hero.
    /// </summary>
    [Fact]
    public void Who_dies_on_the_way_to_the_next_room_is_asked_there()
    {
        Get<LevelLoaderModule>().ReachEndPortal(left: true, delay: 0);
        Wait(0.8f);
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        // This waits for whichever window comes first, not for the offer itself, so a wrong window
        // fails the next line instead of being passed over.
        Host.Until(() => Manager.FocusedWindow is not null, limit: 10);
        Assert.Equal((Windows.GameDeath, true), (Manager.FocusedWindow!.ID, ScreenFader.LoadingDone));
        Assert.Equal(1, Get<MapDataModule>().CurrentRoomIndex);
        World.First<GameDeathView>()!._revivePrice.InvokePayment();
        Wait(4);
        Assert.True(Get<AttributesModule>(DIConstants.Player).Hits.Value > 0);
        Assert.Null(Manager.FocusedWindow);
    }

    /// <summary>
    /// Dungeon 3 is chosen while the run takes place in another one. Winning moves the choice on
    /// only when the chosen dungeon is the one that was won, as in the test of a finished run,
    /// where 1 becomes 2.
    /// </summary>
    [Fact]
    public void A_run_won_beside_the_chosen_dungeon_chooses_no_other()
    {
        Get<DungeonService>().SelectDungeon(3);
        Screen<GameResultController>().FinishMap(gameOver: false);
        Assert.Equal(3, Get<DungeonService>().CurrentDungeon.Value!.ID);
    }

    /// <summary>
    /// A movement key is still held when the result opens, and the player goes on pressing W and A
    /// in turn. None of this may leave the selection on a find: after a short rest the button back
    /// to town is the hovered one.
    /// </summary>
    [Fact]
    public void Who_still_steers_as_the_result_opens_finds_the_way_home_chosen()
    {
        // Twelve kinds of finds fill the result with tiles on which the selection could get stuck.
        foreach (var find in Get<GameDesignDatabase>().MaterialItems.Keys.Take(12))
            Get<DungeonInventory>().Put(find, 2, ItemRarity.Common, ignoreAnalytics: true);
        Devices.Of(Key.W).IsPressed = true;
        Screen<GameResultController>().FinishMap(gameOver: false);
        Wait(0.2f);
        Devices.Of(Key.W).IsPressed = false;
        for (var i = 0; i < 10; i++)
        {
            Host.Press(i % 2 == 0 ? Key.W : Key.A);
            Wait(0.08f);
        }

        Wait(1.5f);
        Assert.Contains(CanvasInput.Hovered!.Object.GetBelow<Label>(inactiveToo: false), label => label.Text == Localization.Get("ui/back_to_town"));
    }

    /// <summary>
    /// The account is set to exactly 31 gems whatever it held before. One gem is left afterwards,
    /// so the price is 30. The window closes at once, while the health is checked only after 4 s,
    /// when the hero has had time to rise.
    /// </summary>
    [Fact]
    public void Gems_raise_the_hero_where_he_lies()
    {
        var products = Get<ProductService>();
        products.AddProduct(ProductID.Gems, 31 - products.GetProductCount(ProductID.Gems));
        Die();
        World.First<GameDeathView>()!._revivePrice.InvokePayment();
        Assert.Null(Manager.FocusedWindow);
        Assert.Equal(1, products.GetProductCount(ProductID.Gems));
        Wait(4);
        Assert.True(Get<AttributesModule>(DIConstants.Player).Hits.Value > 0);
        Assert.NotNull(Runs.Data);
    }

    /// <summary>
    /// The player keeps clicking as he did in the fight, with the pointer on the price as soon as
    /// the view exists. Clicks in the first 0.6 s of the offer must neither spend the 31 gems nor
    /// close the window.
    /// </summary>
    [Fact]
    public void The_clicks_of_a_fight_buy_nobody_s_revival()
    {
        var products = Get<ProductService>();
        products.AddProduct(ProductID.Gems, 31 - products.GetProductCount(ProductID.Gems));
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        var button = Devices.Find("<Mouse>/leftButton")!;
        // The end is open until the offer is focused. From then on each pass proposes a later
        // deadline, and the minimum keeps the first one; without it the loop would never finish.
        for (var end = double.PositiveInfinity; Clock.RealTime < end;)
        {
            if (Focused == Windows.GameDeath)
                end = Math.Min(end, Clock.RealTime + 0.6f);
            if (World.First<GameDeathView>() is { } offer)
                Devices.MousePosition = ((Node)offer._revivePrice.Object).Corners.Center;
            button.IsPressed = true;
            Wait(0.1f);
            button.IsPressed = false;
            Wait(0.15f);
        }

        Assert.Equal((31, Windows.GameDeath), (products.GetProductCount(ProductID.Gems), Focused));
    }

    /// <summary>
    /// Counterpart to the test above: a held movement key is not a click, so once it is released
    /// the first click on the cancel button counts and the result follows within 0.3 s.
    /// </summary>
    [Fact]
    public void Who_fights_with_keys_is_heard_at_his_first_click()
    {
        Devices.Of(Key.W).IsPressed = true;
        Die();
        Devices.Of(Key.W).IsPressed = false;
        Wait(0.25f);
        Host.Click((Node)World.First<GameDeathView>()!._cancelButton);
        Wait(0.3f);
        Assert.Equal(Windows.GameResult, Focused);
    }

    /// <summary>
    /// The dialog stops the countdown. It stays open for 20 s, four times the five seconds allowed,
    /// and 3 s after going on the offer is still there.
    /// </summary>
    [Fact]
    public void Escape_lets_the_lamp_wait_for_as_long_as_the_player_needs()
    {
        Die();
        Host.Until(() => !KeyGuard.IsUp);
        Back();
        Assert.True(Manager.IsDialogOpened);
        Wait(20);
        Click("ui/continue");
        Wait(3);
        Assert.Equal(Windows.GameDeath, Focused);
    }

    /// <summary>
    /// With the service active the price is hidden and the button raises the hero at once, so no
    /// window stays focused. Otherwise the price is shown, and the same button leaves a window
    /// open.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_is_asked_for_gems_who_gets_up_for_nothing(bool readsNoNotices)
    {
        Get<NoAdsService>().SetActiveState(readsNoNotices);
        Die();
        Wait(0.4f);
        Assert.Equal(!readsNoNotices, World.First<GameDeathView>()!._revivePrice.Object.ActiveInScene);
        Click("ui/get_up");
        Assert.Equal(readsNoNotices, Focused is null);
    }

    /// <summary>
    /// Only 0.1 s passes between getting up and the kill of the game, so the used revival must be
    /// stored by then. The module is fetched again after the start, which makes the flag come from
    /// the stored run and not from memory.
    /// </summary>
    [Fact]
    public void Who_got_up_for_nothing_cannot_do_so_again_after_a_crash()
    {
        Get<NoAdsService>().SetActiveState(true);
        Die();
        Wait(0.4f);
        Click("ui/get_up");
        Host.Until(() => Get<PlayerCharacter>().IsAlive, limit: 5);
        Wait(0.1f);
        Host.Kill();
        Past.StartGame();
        WaitFor(GameScenes.Run);
        Assert.True(Get<ReviveModule>(DIConstants.Player).RevivedByAdOrGems);
    }

    /// <summary>
    /// The right hand stands for the whole body: after the 1.6 s of Die it must be within half a
    /// unit above the floor and not below it.
    /// </summary>
    [Fact]
    public void A_fallen_hero_lies_on_the_ground()
    {
        Die();
        Assert.InRange(Body.FindBelow(Tags.HandRight)!.Position.Y, 0, 0.5f);
    }

    [Fact]
    public void Who_got_up_again_blinks_with_his_weapons_and_stays_in_sight()
    {
        Get<BonusesModule>(DIConstants.Player).AddMod("second life", BonusType.SecondLife, 1);
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        List<Model> models = [.. Body.GetBelow<Model>()];
        Assert.Equal(3, models.Count);
        HashSet<int> seen = [];
        // The condition holds as soon as a second, different number of visible models turns up. If
        // all three blink together, the set is 0 and 3; if one stayed visible while the others
        // vanished, it would be 1 and 3, and the next line would fail.
        Host.Until(() => seen.Add(models.Count(model => model.Coat.A > 0)) && seen.Count > 1, limit: 5);
        Assert.Equal([0, 3], seen.Order());
        // Blinking works through the opacity of the coat. A model switched off instead would fail
        // here.
        Assert.All(models, model => Assert.True(model.Enabled));
    }

    /// <summary>
    /// Health is set to zero directly, so no blow points to this creature. It is put one unit from
    /// the hero, and what is checked is that nearness alone gets it thrown to a distance of 4 to 8.
    /// </summary>
    [Fact]
    public void Whoever_felled_the_hero_is_thrown_back_as_he_gets_up()
    {
        Get<BonusesModule>(DIConstants.Player).AddMod("second life", BonusType.SecondLife, 1);
        Host.Until(() => World.First<EnemyCharacter>() is not null);
        var (hero, killer) = (Get<PlayerCharacter>().Object, World.First<EnemyCharacter>()!.Object);
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        killer.Position = hero.Position + Vector3.UnitZ;
        Host.Until(() => Get<PlayerCharacter>().IsAlive, limit: 5);
        Wait(0.4f);
        Assert.InRange(Vector3.Distance(hero.Position, killer.Position), 4, 8);
    }

    /// <summary>
    /// Right after the hero rises, the creature beside him is unable to move and survives ten
    /// enormous hits, one in each frame. Half a second later a hit counts again, as the injury is
    /// above zero, yet even that one does not kill.
    /// </summary>
    [Fact]
    public void Getting_up_dazes_those_around_the_hero_and_kills_nobody()
    {
        Get<BonusesModule>(DIConstants.Player).AddMod("second life", BonusType.SecondLife, 1);
        Host.Until(() => World.First<EnemyCharacter>() is not null);
        var (hero, killer) = (Get<PlayerCharacter>(), World.First<EnemyCharacter>()!);
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        killer.Object.Position = hero.Object.Position + Vector3.UnitZ;
        Host.Until(() => hero.IsAlive, limit: 5);
        for (var time = 0; time < 10; time++)
        {
            killer.GetHit(new Hit(hero.Controller.GetBow()!, default, default, 100000), out _);
            Assert.True(killer.IsAlive);
            Assert.False(killer.Controller.GetModule<MovementModule>()!.CanMove());
            Host.Step();
        }

        Wait(0.5f);
        killer.GetHit(new Hit(hero.Controller.GetBow()!, default, default, 100000), out var injury);
        Assert.True(injury > 0 && killer.IsAlive);
    }

    /// <summary>
    /// Giving up follows directly on starting the advert. The 10 s leave room for a late reward,
    /// which must not take the player out of the result.
    /// </summary>
    [Fact]
    public void An_advert_that_ends_after_the_player_gave_up_raises_nobody()
    {
        Die();
        var offer = World.First<GameDeathView>()!;
        offer.UI_OnVideoButtonClicked();
        offer.UI_OnCancelButtonClicked();
        Wait(10);
        Assert.True(Manager.IsFocusedWindow(Windows.GameResult));
    }

    /// <summary>
    /// On this difficulty, with the one revival already used, the offer is skipped: the result is
    /// focused by the end of Die. Both values must be set before the death, since that is when the
    /// choice is made.
    /// </summary>
    [Fact]
    public void With_no_way_back_the_result_follows_at_once()
    {
        Runs.Data!.Difficulty = (int)GameDifficulty.Medium;
        Get<ReviveModule>(DIConstants.Player).RevivedByAdOrGems = true;
        Die();
        Assert.True(Manager.IsFocusedWindow(Windows.GameResult));
    }

    /// <summary>At once, what they leave is still in the air.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void What_fell_from_beaten_creatures_comes_home_with_a_fallen_hero(float later)
    {
        Host.Until(() => World.All<EnemyCharacter>().Count == 1);
        var fallen = World.All<EnemyCharacter>();
        // The coins are read while the creatures are alive, to have a lower bound for what the
        // result must contain.
        var coins = fallen.Sum(creature => creature.Module<LootModule>().Coins);
        var bag = Get<DungeonInventory>();
        fallen.ForEach(creature => creature.Module<AttributesModule>().Hits.Value = 0);
        Wait(later);
        // In both cases the coins are not yet in the bag when the hero falls. Skulls are there
        // after 3 s but not at once, so the two cases cover loot in flight and loot partly
        // collected.
        Assert.Equal((0, later > 0), (bag.CommonProductCount(ProductID.Coins), bag.CommonProductCount(ProductID.Skull) > 0));
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        Host.Until(() => Focused == Windows.GameResult);
        // Single also demands that all coins are joined in one stack. The bound is a range because
        // the run may bring more than these creatures carried.
        Assert.InRange(Screen<GameResultController>().Products.Value.Single(stack => stack.ProductID == ProductID.Coins).Count, Math.Max(1, coins), 99);
    }

    /// <summary>
    /// The mark for wearing at home belongs to the better helmet and not to the gems. The expected
    /// order is that in which the two were put into the bag.
    /// </summary>
    [Fact]
    public void Already_when_it_is_found_a_better_piece_says_that_it_is_worn_at_home()
    {
        var (bag, cap) = (Get<DungeonInventory>(), Get<GameDesignDatabase>().EquipItems.Values.First(item => item.ItemType == ItemType.Helmet).ID);
        bag.Put(cap, 1, ItemRarity.Epic, ignoreAnalytics: true);
        bag.Put(ProductID.Gems, 1, ItemRarity.Common, ignoreAnalytics: true);
        Wait(2);
        Assert.Equal([true, false], World.All<CollectedItemView>().Select(entry => entry._forHome!.ActiveInScene));
    }

    /// <summary>
    /// Seven finds are put in, but at most three entries are visible after 1 s. The rest must
    /// survive the change of rooms, stay hidden during the 2 s that are checked before the fight is
    /// over, and follow after it.
    /// </summary>
    [Fact]
    public void What_a_room_has_brought_last_is_told_in_the_next_one_after_the_fight()
    {
        var bag = Get<DungeonInventory>();
        var caps = Get<GameDesignDatabase>().EquipItems.Keys.Take(6).ToList();
        foreach (var cap in caps)
            bag.Put(cap, 1, ItemRarity.Epic, ignoreAnalytics: true);
        bag.Put(ProductID.Gems, 3, ItemRarity.Common, ignoreAnalytics: true);
        Wait(1);
        var told = Told().ToHashSet();
        Assert.InRange(told.Count, 1, 3);
        Get<MapEventsModule>().InvokeRoomPrepared();
        for (var i = 0; i < 10; i++)
        {
            Assert.Empty(Told());
            Wait(0.2f);
        }

        Shortcut.ClearRoom(Host);
        // Entries come and go, so no single look shows all seven. Each poll adds what is visible
        // now to what was seen before, until every find has had its turn.
        Host.Until(() =>
        {
            told.UnionWith(Told());
            return caps.Append(ProductID.Gems).All(told.Contains);
        }, limit: 8);

        static IEnumerable<int> Told() => World.All<CollectedItemView>()
            .Where(entry => entry.Object.ActiveInScene).Select(entry => entry._controller.Stack!.ProductID);
    }

    /// <summary>
    /// Looking at a find is open to everybody, but its detail window offers no deeds here. The
    /// button that puts on the best gear appears only when the equipment lesson is done.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_found_can_be_looked_at_in_the_result_and_who_knows_how_puts_on_what_is_better(bool hasLearnt)
    {
        Get<TutorialService>().Tutorial.EquipTutorialPart.Done = hasLearnt;
        var sword = Get<GameDesignDatabase>().EquipItems.Keys.First();
        Get<DungeonInventory>().Put(sword, 1, ItemRarity.Epic, ignoreAnalytics: true);
        Get<MapEventsModule>().InvokeMapFinished();
        Screen<GameResultController>().FinishMap(gameOver: true);
        Wait(5);
        var find = World.First<GameResultView>()!.Object.GetBelow<ItemThumbnailController>(inactiveToo: false).Single(tile => tile.Item?.ID == sword);
        Assert.Equal(ShowState.Upgrade, find.Badge.Value);
        Click(find);
        Assert.Equal(MainMenuWindows.ItemDetail, Focused);
        foreach (var deed in (string[])["ui/equip", "ui/upgrade", "ui/fuse", "ui/take_apart"])
            Assert.Empty(Playing.Hands.ButtonsFor(deed));
        Back();
        Assert.Equal(Windows.GameResult, Focused);
        Assert.Equal(hasLearnt, Playing.Hands.ButtonsFor("ui/equip_best").Any());
        if (!hasLearnt)
            return;
        Click("ui/equip_best");
        // The same tile is checked again: its upgrade badge gives way to the mark for worn gear
        // without the window being opened anew.
        Assert.Equal((ShowState.None, true), (find.Badge.Value, find.ShowEquiped.Value));
        Assert.Contains(Get<GearAdviser>().Worn, item => item is { Rarity: ItemRarity.Epic } && item.ID == sword);
        Assert.Empty(Playing.Hands.ButtonsFor("ui/equip_best"));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(40, false)]
    public void Only_who_brings_nothing_home_has_empty_pockets(int coins, bool areEmpty)
    {
        if (coins > 0)
            Get<DungeonInventory>().Put(ProductID.Coins, coins, ItemRarity.Common, ignoreAnalytics: true);
        Screen<GameResultController>().FinishMap(gameOver: true);
        Wait(3);
        Assert.Equal(areEmpty, World.First<GameResultView>()!._nothing!.ActiveInScene);
    }

    /// <summary>
    /// The explanation needs insignia among the finds and a reader who has not had it yet. One
    /// earlier reading is enough to suppress it, and coins never bring it up.
    /// </summary>
    [Theory]
    [InlineData(ProductID.RingInsignia, 0, true)]
    [InlineData(ProductID.RingInsignia, 1, false)]
    [InlineData(ProductID.Coins, 0, false)]
    public void The_first_insignia_that_come_home_are_explained(int found, int timesRead, bool areExplained)
    {
        for (; timesRead > 0; timesRead--)
            GuaranteedRandom.Teach(GameResultController.AboutInsignia);
        Get<DungeonInventory>().Put(found, 4, ItemRarity.Common, ignoreAnalytics: true);
        Screen<GameResultController>().FinishMap(gameOver: false);
        Wait(3);
        Assert.Equal(areExplained, Shows(Localization.Get(GameResultController.AboutInsignia)));
    }

    /// <summary>
    /// Seven skulls at a rate of 0.5 make 3.5 coins, rounded down to 3, so 40 becomes 43. The
    /// skulls themselves do not reach the account. The three swords form one stack in the result
    /// but three separate pieces in the inventory.
    /// </summary>
    [Fact]
    public void A_finished_run_brings_home_what_was_found_and_opens_the_next_dungeon()
    {
        var (products, bag, dungeons) = (Get<ProductService>(), Get<DungeonInventory>(), Get<DungeonService>());
        var (coins, worn) = (products.GetProductCount(ProductID.Coins), Get<InventoryService>().Equipments.Value.Count);
        var sword = Get<GameDesignDatabase>().EquipItems.Keys.First();
        bag.Put(ProductID.Coins, 40, ItemRarity.Common, ignoreAnalytics: true);
        bag.Put(ProductID.Skull, 7, ItemRarity.Common, ignoreAnalytics: true);
        bag.Put(sword, 3, ItemRarity.Epic, ignoreAnalytics: true);
        Get<BonusesModule>(DIConstants.Player).AddMod("miser", BonusType.ConvertSkullsToCoins, 0.5f);

        // Once the map is reported finished, the run counts as won, even though the next call says
        // game over.
        Get<MapEventsModule>().InvokeMapFinished();
        Screen<GameResultController>().FinishMap(gameOver: true);

        var result = Screen<GameResultController>();
        Assert.False(result.GameOver.Value);
        Assert.Equal(coins + 43, products.GetProductCount(ProductID.Coins));
        Assert.Equal(worn + 3, Get<InventoryService>().Equipments.Value.Count);
        Assert.Equal(0, products.GetProductCount(ProductID.Skull));
        Assert.Equal([(sword, 3), (ProductID.Coins, 43)], result.Products.Value.Select(stack => (stack.ProductID, stack.Count)));
        Assert.Equal((1, 2), (dungeons.GetDungeonFinishedCount(1, 0), dungeons.CurrentDungeon.Value!.ID));

        Wait(4);
        Assert.True(Shows("Relit!"));
        World.First<GameResultView>()!.UI_OnClaimButtonClicked();
        Host.Until(() => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone);
        // The restart shows that the coins were stored and that the claimed run cannot be
        // continued.
        Host.Restart();
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone);
        Assert.Equal(coins + 43, Get<ProductService>().GetProductCount(ProductID.Coins));
        Assert.Null(Runs.Data);
    }

    /// <summary>
    /// One point more than the next level needs takes the account from level 1 to level 2 with a
    /// little left over.
    /// </summary>
    [Fact]
    public void Each_level_that_the_run_brought_fills_the_bar_once()
    {
        var account = Get<UserProfileService>().LevelSystem;
        Get<DungeonInventory>().Put(ProductID.XPDungeon, account.NextLevelExperiences + 1, ItemRarity.Common, ignoreAnalytics: true);
        var bar = World.First<GameResultView>()!._xpController;
        List<(int, float)> ends = [];
        // Each change replaces the entry of its own level, so the list ends with the last share
        // reached per level: 1 for the first, which is full, and the remaining progress for the
        // second. Subscribing after FinishMap could miss the start.
        bar.Progress.OnValueChanged += share => ends = [.. ends.Where(end => end.Item1 != bar.Level.Value), (bar.Level.Value, share)];
        Screen<GameResultController>().FinishMap(gameOver: true);
        Wait(4);
        Assert.Equal([(1, 1), (2, account.ProgressOfAvailableLevel)], ends);
    }

    /// <summary>
    /// Nobody strikes here, so tests about the last blow deal a real hit instead. The 1.6 s suffice
    /// for the offer to be focused; tests that must act while the hero is falling set the health
    /// themselves.
    /// </summary>
    private void Die()
    {
        Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        Wait(1.6f);
    }
}
