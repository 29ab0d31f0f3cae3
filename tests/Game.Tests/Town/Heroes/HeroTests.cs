/*
 * Follows the heroes through roster, hero window, talents and looks, from unlocking to what they
 * bring into a run. Tests set exact stocks with Own, click or press keys, and compare the open
 * window with the hero service and with what is left in the inventory. Window is whatever has the
 * focus at that moment, so Looks and Place work only while the hero's window is in front. A newly
 * gained hero raises a window of his own, and tests that go on by hand wait for it and for the key
 * guard. Hero levels and talent ranks are stored from 0, one below the number shown.
 */
using System.Globalization;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;
using Hands = Playing.Hands;

namespace Game.Tests.Town;

public sealed class HeroTests() : RealHeroPage(Past.Beginner with { Level = 6, Coins = 20_000 })
{
    private const int Lamplighter = 1;
    private const int Delver = 2;
    private const int SoulShard = 5;
    private const int Knives = 1001007;
    private const int LamplighterCard = 3011;
    private const int DelverCard = 3012;
    private const int EmberCoat = 3103;

    private static HeroService Heroes => Get<HeroService>();

    private static SceneObject Window => Manager.FocusedWindow!.Object;

    // Looked up anew at each use, in the order of the window; the tests address looks by their
    // index here.
    private static List<HeroSkinListItemController> Looks => [.. Window.GetBelow<HeroSkinListItemController>(inactiveToo: false)];

    // Gives -1 when no look is marked as selected.
    private static int WornLook => Looks.FindIndex(look => look.Object.Get<ListItemController>()!.Selected.Value);

    [Fact]
    public void A_hero_is_unlocked_levelled_taught_and_dressed_and_after_each_kill_goes_down_with_all_of_it()
    {
        Own((DelverCard, 60), (SoulShard, 9), (ProductID.SkinCoins, 300), (ProductID.Coins, 1000));
        OpenRoster();
        Click("heroes/delver");
        // The second press must buy nothing: 60 cards less the price of 25 leaves the 35 checked
        // after the kill.
        DoubleClick("ui/unlock");
        Assert.Equal(MainMenuWindows.NewHero, Focused);
        Back();
        // Unlocking does not select; that takes the click that follows.
        Assert.Equal(Lamplighter, Heroes.SelectedHeroID);
        Click("ui/select");
        Assert.False(Hands.ButtonsFor("ui/selected").Single().Interactable);
        KillAndReturn();
        Assert.Equal((Delver, 0, 35), (Heroes.SelectedHeroID, Heroes.GetHeroLevel(Delver), Count(DelverCard)));

        // Two buttons share this name. On the hero page it opens his window, and inside the window
        // it buys, so a first click opens and later ones pay.
        Click("ui/upgrade");
        Assert.True(Shows("You have 9"));
        // Here both presses count: the levels cost 4 and 5 shards, which uses up the 9, and 69 and
        // 89 coins.
        DoubleClick("ui/upgrade");
        KillAndReturn();
        Assert.Equal((2, 0, 1000 - 69 - 89), (Heroes.GetHeroLevel(Delver), Count(SoulShard), Count(ProductID.Coins)));

        Click("ui/upgrade");
        Click(Place("talents/swinging_hook"));
        // Two ranks are bought. The first takes 100 coins and no cards, the second 200 coins and 4
        // cards, which gives the 31 cards and 542 coins below.
        DoubleClick("ui/upgrade");
        Assert.Equal(["Charged shots pull the target: +30%", "Charged shots pull the target: +15% (rank 3)"], Lines);
        KillAndReturn();
        Assert.Equal((35 - 4, 842 - 100 - 200), (Count(DelverCard), Count(ProductID.Coins)));

        Click("ui/upgrade");
        Click(Looks[1]);
        // The look costs 120 of the 300 skin coins. The second press must neither pay again nor
        // leave the window.
        DoubleClick("ui/unlock");
        Assert.Equal(MainMenuWindows.HeroDetail, Focused);
        KillAndReturn();
        Assert.Equal((180, 542), (Count(ProductID.SkinCoins), Count(ProductID.Coins)));
        Assert.All(World.All<StandingHero>(), figure => Assert.Equal(HeroModels.DelverInMoss.Name, figure.Object.Children.Single().Name));
        Assert.Equal(HeroFaces.Dressed(3202, Outfit.None), World.First<SelectedFace>()!.Face.Sprite);

        GoDown();
        var hero = Get<PlayerCharacter>();
        Assert.Contains(hero.Object.GetBelow<Model>(inactiveToo: false), model => model.Figure == HeroModels.DelverInMoss.Plain);
        Assert.Equal(Heroes.GetHeroData(Delver)!.GetLevelData(2).Health, hero.Controller.GetModule<AttributesModule>()!.Hits.MaxValue);
        // The second rank's 30% from the talent sheet, as the run sees it.
        Assert.Equal(0.3f, hero.Controller.GetModule<BonusesModule>()!.GetBonusValue(BonusType.GraplingHookCharge));
    }

    [Fact]
    public void The_price_of_a_level_says_so_while_another_hero_could_have_the_same_shards()
    {
        Heroes.Unlock(Delver);
        Host.Until(() => Focused == MainMenuWindows.NewHero && !KeyGuard.IsUp);
        Dismiss();
        Own((SoulShard, 8), (ProductID.Coins, 1000));
        OpenRoster();
        Click("heroes/delver");
        Click("ui/upgrade");
        var note = Localization.Get("ui/others_need_them");
        // Paying 4 of the 8 shards leaves 4, enough for the first level of the other hero, so
        // there is no note.
        Assert.True(Shows("You have 8") && !Shows(note));
        Click("ui/upgrade");
        // The next level costs 5 and cannot be paid with 4, so there is nothing to warn of.
        Assert.True(Shows("4/5") && !Shows(note));
        Back();
        Own((SoulShard, 5));
        Click("ui/upgrade");
        // Now the level can be paid, but it would take the shards that the other hero could use.
        Assert.True(Shows("You have 5") && Shows(note));
        Back();
        // Once the other hero can take no further level, he no longer competes for shards and the
        // note must go.
        while (Heroes.UpgradeIsAvailable(Lamplighter))
            Heroes.Upgrade(Lamplighter);
        Click("ui/upgrade");
        Assert.False(Shows(note));
    }

    [Fact]
    public void A_new_hero_is_presented_and_goes_into_a_run_only_when_told_to()
    {
        // Has to exist before the hero is given, or the sound of his arrival would be missed.
        var ears = new Ears();
        Give(Heroes.GetHeroData(Delver)!.HeroProductID, 1);
        Host.Until(() => Focused == MainMenuWindows.NewHero && !KeyGuard.IsUp);
        Assert.True(Shows("Delver") && Shows(Localization.Get("heroes/delver_description")));
        Assert.Equal(1, ears.Count("level_up"));
        Host.Press(Key.F1);
        Wait(0.6f);
        Assert.Equal("ui/continue", CanvasInput.Hovered!.Object.Name);
        // One step to the right leads from "continue" to "play", which selects the new hero and
        // starts the run.
        Host.Press(Key.RightArrow);
        Host.Press(Key.Enter);
        WaitFor(GameScenes.Run);
        Assert.Equal(Delver, Heroes.SelectedHeroID);
    }

    [Fact]
    public void A_new_hero_whom_the_others_are_far_ahead_of_is_led_to_learn_and_is_presented_once()
    {
        Own((SoulShard, 500), (ProductID.Coins, 20_000));
        // Six levels take the first hero to the limit set by the account's level, which puts him
        // far ahead of the newcomer.
        for (var level = 0; level < 6; level++)
            Heroes.Upgrade(Lamplighter);
        Heroes.Unlock(Delver);
        Host.Until(() => Focused == MainMenuWindows.NewHero && !KeyGuard.IsUp);
        Host.Press(Key.F1);
        Wait(0.6f);
        Assert.Equal("ui/continue", CanvasInput.Hovered!.Object.Name); // a press that was meant for what lay behind costs nothing
        Host.Press(Key.RightArrow);
        Wait(0.2f);
        Assert.Equal("ui/play", CanvasInput.Hovered!.Object.Name);
        // The second step reaches the button behind "play", which opens the hero's window instead
        // of starting a run.
        Host.Press(Key.RightArrow);
        Host.Press(Key.Enter);
        Host.Until(() => Focused == MainMenuWindows.HeroDetail);
        Wait(0.6f);
        for (var level = 1; level <= 5; level++)
        {
            // The key alone buys level after level, so the focus has to stay on the upgrade button
            // after each purchase. The other hero's level must not move.
            Host.Press(Key.Enter);
            Wait(0.6f);
            Assert.Equal((level, 6), (Heroes.GetHeroLevel(Delver), Heroes.GetHeroLevel(Lamplighter)));
        }

        Back();
        Wait(0.6f);
        // Nothing may come up after the window closes; a second presentation would take the focus.
        Assert.Null(Focused);
    }

    [Fact]
    public void His_window_tells_how_far_and_how_often_he_shoots_how_fast_he_walks_and_what_he_deals_in_a_second()
    {
        Wear(Find(Knives, ItemRarity.Legendary, 10));
        Heroes.Unlock(Delver);
        Host.Until(() => Focused == MainMenuWindows.NewHero && !KeyGuard.IsUp);
        Back();
        Heroes.SelectHero(Delver);
        Click("ui/upgrade");
        Wait(1);
        var lines = Window.GetBelow<HeroStatsInfoView>(inactiveToo: false).Single();
        var (shots, blows) = (Pace(lines._shotName!), Pace(lines._blowName!));
        // Reach, shots per second, walking speed and ranged damage per second. The order must
        // match the values read from the run below, and the last is checked on its own.
        float[] told = [Told(lines._reachTraitController!), shots, Told(lines._speedTraitController!), Told(lines._rangeDamageTraitController)];
        // Damage per second is one shot times the shots in a second: 20 at 1.5 gives 30. Melee
        // follows the same rule.
        Assert.Equal(told[^1], Told(lines._shotTraitController!) * shots, tolerance: 2);
        Assert.Equal(Told(lines._meleeDamageTraitController), Told(lines._blowTraitController!) * blows, tolerance: 2);
        Back();
        GoDown();
        var modules = Get<PlayerCharacter>().Controller;
        var bow = modules.GetModule<PlayerRangedWeaponCombatModule>()!;
        float[] has = [bow.GetAttackRange, 1 / bow.ComputeAttackTime(), modules.GetModule<MovementModule>()!.MovementSpeed];
        // Zip stops at the three measured values, which leaves out the damage with its wider
        // tolerance. 0.06 leaves room for a text rounded to one decimal.
        Assert.All(told.Zip(has), pair => Assert.Equal(pair.Second, pair.First, tolerance: 0.06f));
        Assert.Equal(bow.ComputeBaseDamage() / bow.ComputeAttackTime(), told[^1], tolerance: 3);

        static float Told(TraitController line) => float.Parse(line.Object.Get<TraitView>()!._value.Text, CultureInfo.InvariantCulture);
        // The pace stands between "×" and "/" in the label: "Shots ×1.5/s" gives 1.5.
        static float Pace(LocalizeText name) => float.Parse(name.Text!.Text.Split('×', '/')[1], CultureInfo.InvariantCulture);
    }

    [Fact]
    public void Looking_at_a_hero_does_not_select_him_and_a_locked_one_refuses()
    {
        // One card short of the 25 that he costs, so both the unlock and the click on a look must
        // be refused without any change.
        Own((DelverCard, 24));
        OpenRoster();
        Click("heroes/delver");
        Click("ui/unlock");
        Click(Looks[1]);
        Assert.True(Shows("Unlock the hero first.") && Shows("Cards: 24/25"));
        Assert.Equal((MainMenuWindows.Heroes, Lamplighter, 24, 0), (Focused, Heroes.SelectedHeroID, Count(DelverCard), WornLook));
        Assert.Empty(Hands.ButtonsFor("ui/select").Concat(Hands.ButtonsFor("ui/upgrade")));

        Give(DelverCard, 1);
        Assert.True(Shows("Cards: 25/25"));
        Click("ui/unlock");
        Click("ui/continue");
        Assert.Equal(Lamplighter, Heroes.SelectedHeroID);
        Click("ui/select");
        // The mark has moved to the second of three cards.
        Assert.Equal([false, true, false], Window.GetBelow<HeroListItemView>(inactiveToo: false).Select(card => card._selectedParent!.Active));
        Kill();
        Assert.Equal((Delver, false, 0), (Heroes.SelectedHeroID, Heroes.IsHeroLocked(Delver), Count(DelverCard)));
    }

    [Fact]
    public void A_level_needs_shards_and_coins_opens_talents_and_ends_at_the_level_of_the_account()
    {
        Own((SoulShard, 3), (LamplighterCard, 4));
        var coins = Count(ProductID.Coins);
        Click("ui/upgrade");
        Click("ui/upgrade");
        Assert.True(Shows("You are short of coins or materials.") && Shows("3/4"));
        // The first level costs 69 coins. With 68 the shop for coins opens, and neither shards nor
        // coins are taken.
        Own((SoulShard, 500), (ProductID.Coins, 68));
        Click("ui/upgrade");
        Assert.Equal((Windows.GetMoreCoins, 0, 500, 68), (Focused, Heroes.GetHeroLevel(Lamplighter), Count(SoulShard), Count(ProductID.Coins)));
        Back();

        Own((ProductID.Coins, coins));
        var second = Place("talents/fire_lesson");
        Click(second);
        Assert.All(Lines, line => Assert.EndsWith("(from level 3)", line));
        Assert.True(Shows("Hero level 3") && !Hands.ButtonsFor("ui/upgrade").Any());
        Back();
        for (var level = 1; level <= 6; level++)
        {
            Click("ui/upgrade");
            // The second line of talents opens at the shown level 3, which is the stored level 2.
            // From there on the lock is gone and the arrow is there.
            Assert.Equal((level < 2, level >= 2), (second.ShowLock.Value, second.ShowLevelUp.Value));
        }

        Assert.Empty(Hands.ButtonsFor("ui/upgrade"));
        Assert.True(Shows("The next level opens at guild level 8."));
    }

    [Fact]
    public void One_open_window_leads_through_every_talent_that_can_grow_and_only_through_those()
    {
        Own((SoulShard, 500), (LamplighterCard, 50), (ProductID.Coins, 100_000));
        Click("ui/upgrade");
        for (var level = 1; level <= 3; level++)
            Click("ui/upgrade");
        var nodes = Window.GetBelow<TalentTreeNodeController>(inactiveToo: false);
        // The titles of talents with an arrow, in window order; the button for the next talent
        // must visit exactly these.
        List<string> marked = [.. nodes.Where(place => place.ShowLevelUp.Value).Select(place => place.Talent.Value!.Title)];
        Assert.InRange(marked.Count, 3, 6);
        Click(Place(marked[1]));
        List<string> seen = [];
        for (var press = 0; press < marked.Count; press++)
        {
            Click("ui/next_talent");
            // Single also demands that no second marked talent is on display at the same time.
            seen.Add(marked.Single(talent => Shows(Localization.Get(talent))));
        }

        // The walk starts at index 1, goes to the end and wraps round: of four talents it shows 2,
        // 3, 0 and 1.
        Assert.Equal([.. marked[2..], .. marked[..2]], seen);
        Own((ProductID.Coins, 0));
        Assert.Empty(Hands.ButtonsFor("ui/next_talent"));
    }

    [Fact]
    public void A_talent_s_second_rank_is_refused_without_cards_and_follows_coins_that_come_while_it_is_open()
    {
        Own((LamplighterCard, 1));
        var coins = Count(ProductID.Coins);
        Click("ui/upgrade");
        Click(Place("talents/trimmed_wick"));
        Click("ui/upgrade"); // the first rank takes no cards
        Click("ui/upgrade");
        Assert.True(Shows("You are short of coins or materials.") && Shows("1/4") && Shows("Rank 1/3"));
        Assert.Equal((1, coins - 100), (Count(LamplighterCard), Count(ProductID.Coins)));

        // Enough cards but no coins, and the talent stays open: the button must react to the coins
        // that come next without being opened again.
        Own((LamplighterCard, 10), (ProductID.Coins, 0));
        Assert.False(Hands.ButtonsFor("ui/upgrade").Single().Interactable);
        Own((ProductID.Coins, 500));
        Assert.True(Hands.ButtonsFor("ui/upgrade").Single().Interactable);
        // Two presses buy the second and third rank, which together take exactly the 10 cards and
        // 500 coins.
        DoubleClick("ui/upgrade");
        Assert.Equal(["+1.2 m of fire where charged shots hit"], Lines);
        Assert.True(Shows("Highest rank reached"));
        Assert.Equal((0, 0), (Count(LamplighterCard), Count(ProductID.Coins)));
    }

    [Fact]
    public void A_locked_look_is_not_worn_a_hidden_one_is_listed_once_owned_and_an_owned_one_loses_its_mark()
    {
        // One short of the price of 120, so the click leads to the shop and takes nothing.
        Own((ProductID.SkinCoins, 119));
        Click("ui/upgrade");
        Assert.Equal(2, Looks.Count);
        Click(Looks[1]);
        Click("ui/unlock");
        Assert.Equal((Windows.GetMoreHeroCoupons, 119), (Focused, Count(ProductID.SkinCoins)));
        Back();
        // This look is not listed before it is owned. Receiving it opens its own window but does
        // not put it on.
        Give(EmberCoat, 1);
        Assert.Equal(MainMenuWindows.HeroSkinDetail, Focused);
        Back();
        Assert.Equal((0, 0), (WornLook, Heroes.SelectedHero.Value!.SkinID));

        Own((ProductID.SkinCoins, 500));
        // Held from here on, so the same state has to change when the look is unlocked.
        var mark = Looks[1]._skinBadgeController!.State;
        Assert.Equal(ShowState.ExcalationMark, mark.Value);
        Click(Looks[1]);
        Click("ui/unlock");
        Assert.Equal((ShowState.None, 1), (mark.Value, WornLook));

        Back();
        Click("ui/upgrade");
        // The coat given before is now the third in the list; clicking an owned look is enough to
        // wear it.
        Click(Looks[2]);
        Kill();
        Assert.Equal(EmberCoat, Heroes.SelectedHero.Value!.CurrentSkin.SkinData.ProductID);
    }

    [Fact]
    public void A_talent_for_daggers_has_an_arrow_only_while_one_is_worn()
    {
        Own((DelverCard, 100));
        Heroes.Unlock(Delver);
        Host.Until(() => Focused == MainMenuWindows.NewHero && !KeyGuard.IsUp);
        Back();
        Heroes.SelectHero(Delver);
        for (var level = 0; level < 4; level++)
            Heroes.Upgrade(Delver);
        Get<EquipService>().Unequip(EquipLayer.RangedWeapon);
        Wear(Find(Axe, ItemRarity.Common, 0));
        Click("ui/upgrade");
        var place = Place("talents/light_knives");
        Assert.False(place.ShowLevelUp.Value);
        // Another talent has its arrow at the same time, so the missing one is not just a lack of
        // coins or cards.
        Assert.True(Place("talents/swinging_hook").ShowLevelUp.Value);
        Back();
        Wear(Find(Knives, ItemRarity.Common, 0));
        Assert.True(place.ShowLevelUp.Value);
        Click("ui/upgrade");
        Click(Place("talents/light_knives"));
        Click("ui/upgrade");
        // Rank 0 is the first one learned.
        Assert.Equal(0, place.Talent.Value!.CurrentLevel.Value);
    }

    [Fact]
    public void A_talent_that_needs_a_look_leads_to_it_and_is_on_sale_once_that_is_unlocked()
    {
        Own((3001, 40), (ProductID.SkinCoins, 120), (LamplighterCard, 10));
        // Saved by hand, so that the stocks set just now are there after the kill.
        SaveSystem.Save();
        KillAndReturn();
        Click("ui/upgrade");
        var place = Place("talents/ember_sky");
        Click(place);
        // The cards lie ready; the missing look alone holds the talent back.
        Assert.True(Shows("You need this look first.") && !Hands.ButtonsFor("ui/upgrade").Any() && !place.ShowLevelUp.Value);

        Click(Looks.Single());
        Click("ui/unlock");
        Assert.True(place.ShowLevelUp.Value);
        Click("ui/upgrade");
        // The first rank of this talent takes all 10 cards.
        Assert.Equal((0, 0), (place.Talent.Value!.CurrentLevel.Value, Count(LamplighterCard)));
    }

    [Fact]
    public void Every_figure_holds_what_is_worn_and_has_one_body_however_fast_it_changes()
    {
        var hero = Heroes.SelectedHero.Value!;
        Give(EmberCoat, 1);
        Wear(Find(Axe, ItemRarity.Rare, 0));
        Get<EquipService>().Unequip(EquipLayer.RangedWeapon);
        // Two changes follow each other without a pause, so a body left over from the first would
        // stand beside the second.
        Heroes.SelectHeroSkin(hero.HeroID, 2);
        Heroes.SelectHeroSkin(hero.HeroID, 0);
        Wait(0.4f);

        // A separate copy of the worn axe, made to compare its figure with what the heroes hold.
        var axe = EquipmentModels.All.Get(Worn(EquipLayer.MeleeWeapon)!.Data.EquipPrefabID, useMissingObject: false).Asset!.Create(null);
        Assert.Equal(2, World.All<StandingHero>().Count());
        foreach (var figure in World.All<StandingHero>())
        {
            var body = Assert.Single(figure.Object.Children);
            Assert.Equal(HeroModels.Lamplighter.Name, body.Name);
            Assert.Equal(axe.Get<Model>()!.Figure, Assert.Single(body.FindBelow(Tags.HandRight)!.Children).Get<Model>()!.Figure);
            // The ranged weapon was taken off above, so nothing may hang in this hand.
            Assert.Empty(body.FindBelow(Tags.HandLeft)!.Children);
        }
    }

    [Fact]
    public void The_windows_have_room_for_every_line_talent_and_rank_of_the_sheets()
    {
        var trees = Heroes.Heroes.Value.Select(hero => hero.HeroData.TalentTree!).ToList();
        var talents = trees.SelectMany(tree => tree.Lines).SelectMany(line => line.Talents).Select(place => place.TalentData!);
        // The windows have a fixed number of rows, so a tree in the sheets must not be longer than
        // its view.
        Assert.True(trees.Max(tree => tree.Lines.Count) <= SceneScreens.All<TalentTreeView>().Single()._lines.Count);
        Assert.True(talents.Max(talent => talent.Levels.Count) <= SceneScreens.All<TalentDetailView>().Single()._properties.Count);
        // Strictly fewer here: the perk window needs one row more than the highest level.
        Assert.True(Get<PlayerPerksService>().Perks.Max(perk => perk.MaxLevel) < SceneScreens.All<PerkDetailView>().Single()._properties.Count);
    }

    // Searches by the title key, not the translated text, and throws unless exactly one active
    // node in the focused window matches.
    private static TalentTreeNodeController Place(string talent) =>
        Window.GetBelow<TalentTreeNodeController>(inactiveToo: false).Single(place => place.Talent.Value?.Title == talent);

    private static void Own(params (int Product, int Count)[] stacks) => Array.ForEach(stacks, stack => Own(stack.Product, stack.Count));

    // More than one button can carry this name; the one below the hero page is meant.
    private void OpenRoster() => Click(Hands.ButtonsFor("ui/page_heroes").Single(button => button.Object.GetAbove<HeroPageView>() is not null));

    private void KillAndReturn()
    {
        Kill();
        GoToHeroes();
    }
}
