/*
 * Plays the hero page of a beginner and checks that its numbers, badges, item sheets and bag agree
 * with the services behind them and with a run. Tests change the state through inherited helpers
 * such as Give, Wear and Look or by clicking buttons, then read the texts of the page. Where a
 * shown number must hold in play, DamagePerSecondInARun goes down, measures one blow and returns
 * to the hero page. Some tests call Kill midway, so what they check afterwards has to outlive it.
 */
using System.Text.RegularExpressions;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;
using static Quendal.Data.ItemRarity;

namespace Game.Tests.Town;

public sealed class HeroPageTests() : RealHeroPage(Past.Beginner with { Level = 1, Coins = 20_000 })
{
    private static PlayerCharacter Hero => Get<PlayerCharacter>();

    /// <summary>Melee damage, ranged damage, and health with armour.</summary>
    private static List<int> Traits =>
        [.. Page.GetBelow<TraitView>(inactiveToo: false).Where(trait => trait._bonus is not null).Select(trait => int.Parse(trait._value.Text))];

    // The badge is looked up among inactive objects too, because its state must be readable while
    // it shows nothing.
    private static ShowState TabBadge =>
        Screen<HeroPageController>()._footerButton!.Object.GetBelow<HeroesBadgeController>(inactiveToo: true).Single().State.Value;

    [Fact]
    public void The_axe_is_worn_and_after_an_upgrade_strikes_harder_by_what_its_sheet_said()
    {
        Give(MeleeInsignia, 5);
        Wear(Bag.Single(item => item.ID == Axe));
        Kill();
        Assert.Equal((Axe, 1), (Worn(EquipLayer.MeleeWeapon)!.ID, Count(Sword)));
        GoToHeroes();
        // Read before going down, since the measurement leaves the page and comes back to a new
        // state of it.
        var shown = Traits[0];
        var before = DamagePerSecondInARun();
        Assert.Equal(shown, before, tolerance: 2f);

        Look(Worn(EquipLayer.MeleeWeapon)!);
        var told = Regex.Match(Lines[1], @"^Weapon damage: (\d+)/s \(\+(\d+)\)$").Groups;
        // The sheet gives the gain as an absolute number, so it is turned into a share: "40/s
        // (+8)" gives 0.2, and a measured 50 must then become 60.
        var gain = float.Parse(told[2].Value) / float.Parse(told[1].Value);
        Click("ui/upgrade");
        Kill();
        Assert.Equal(before * (1 + gain), DamagePerSecondInARun(), tolerance: 2);
    }

    [Fact]
    public void Gold_are_the_buttons_behind_which_something_can_be_done_at_once()
    {
        const int delversCard = 3012;
        Assert.Equal((Tones.Other, Tones.Other), Looks());
        // 25 cards are the price of unlocking this hero, so the button to the heroes turns gold
        // while the one for upgrades stays as it was.
        Give(delversCard, 25);
        Assert.Equal((Tones.Main, Tones.Other), Looks());
        Get<UserProfileService>().LevelSystem.LevelUp();
        Give(ProductID.HeroSoulShard, 500);
        Assert.Equal((Tones.Main, Tones.Other), Looks()); // first he puts on what he has
        Click("ui/equip_best");
        Assert.Equal((Tones.Main, Tones.Main), Looks());

        static (Tone Heroes, Tone Upgrade) Looks() => (ToneOf("ui/page_heroes"), ToneOf("ui/upgrade"));
        static Tone ToneOf(string button) => Page.GetBelow<KeyButton>(inactiveToo: false).First(key => key.Object.Name == button).Tone;
    }

    [Fact]
    public void The_bag_marks_the_best_piece_until_it_is_worn()
    {
        const int staff = 1001005;
        var (common, rare) = (Find(staff, Common, 1), Find(staff, Rare, 1));
        // The rare staff alone is marked, although both lie in the bag: the mark goes to the best
        // piece.
        Assert.Equal((ShowState.None, ShowState.Upgrade), (common.Badge.Value, rare.Badge.Value));
        Look(rare);
        var told = (Lines[0], Differences[0]);
        Click("ui/compare");
        // Lines and differences belong together by index, so the pair read from the sheet must
        // turn up as a pair in the comparison.
        Assert.Contains(told, Lines.Zip(Differences));
        Assert.Contains("New", Differences); // damage that the worn one has not
        // Two steps back: the first closes the comparison, the second the sheet beneath it.
        Back();
        Back();
        Wear(rare);
        Assert.Equal((ShowState.None, ShowState.None), (common.Badge.Value, rare.Badge.Value));
    }

    [Fact]
    public void Pieces_that_are_alike_share_a_tile_until_one_of_them_is_upgraded()
    {
        const int staff = 1001005;
        // Staffs that the past already put in the bag would spoil the counts on the tiles, so they
        // go first.
        Bag.FindAll(item => item.ID == staff).ForEach(item => Get<InventoryService>().Remove(item));
        Give(staff, 3, Legendary);
        Give(900006, 100);
        Wait(0.3f);
        Assert.Equal(["3"], Tiles());
        Look(Bag.First(item => item.ID == staff));
        Click("ui/upgrade");
        Back();
        // One of the three is now a level ahead and gets its own tile, which leaves a pair. The
        // counts are sorted, so the place of the tiles in the bag does not matter.
        Assert.Equal(["1", "2"], Tiles());

        static IEnumerable<string> Tiles() => Page.GetBelow<ItemThumbnailController>(inactiveToo: false)
            .Where(tile => tile.Item is EquipItem { ID: staff, IsEquiped.Value: false }).Select(tile => $"{tile.Count.Value}").Order();
    }

    [Fact]
    public void A_piece_that_is_upgraded_in_the_bag_gets_the_mark_when_it_outdoes_the_worn_one()
    {
        const int staff = 1001005, hatchets = 1001008;
        var dear = Find(staff, Legendary, 0);
        Wear(Find(hatchets, Epic, 9));
        Assert.Equal(ShowState.None, dear.Badge.Value);
        Give(900006, 100);
        Look(dear);
        // The staff starts at level 0 and ends at 10, where it outdoes the epic hatchets of level
        // 9. No mark is expected before the first click.
        for (var level = 0; level < 10; level++)
            Click("ui/upgrade");
        Assert.Equal((10, ShowState.Upgrade), (dear.Level, dear.Badge.Value));
    }

    [Fact]
    public void A_find_tells_what_it_will_be_worth_at_the_level_of_the_worn_piece()
    {
        const int staff = 1001005, hatchets = 1001008;
        Wear(Find(hatchets, Uncommon, 9));
        Give(900006, 100);
        Look(Find(staff, Rare, 0));
        // Levels count from 0 in the code and from 1 on the sheet: the worn piece has level 9 and
        // the line says "At level 10". The promise is the difference found at that line's index.
        var promised = Differences[Lines.IndexOf("At level 10")];
        Assert.NotEqual(promised, Differences[0]);
        // Nine clicks lift the find from level 0 to 9, level with the worn piece. The extra line
        // must then be gone and the promised value must be the present one.
        for (var level = 0; level < 9; level++)
            Click("ui/upgrade");
        Assert.DoesNotContain("At level 10", Lines);
        Assert.Equal(promised, Differences[0]);
    }

    [Fact]
    public void A_potion_is_drunk_once_outlives_a_kill_and_runs_out_after_its_hour()
    {
        const int strongArm = 0, nightArm = 32;
        // The perks are raised before the sober value is read, so both sides of the comparison
        // contain them and the potion is the one thing that differs.
        foreach (var perk in Get<PlayerPerksService>().Perks.Where(perk => perk.ID is strongArm or nightArm))
            perk.CurrentLevel.Value = perk.MaxLevel;
        Wear(Find(Axe, Epic, 45));
        Wait(1.5f); // the number rolls
        var sober = Traits[0];
        Give(RedPotion, 3);
        Look(Get<InventoryService>().Consumables.Value.Single());
        Assert.Equal(["Lasts 1 h, also while the game is closed", "+15% damage"], Lines);
        Back();
        Drink(RedPotion);
        Kill();
        GoToHeroes();
        var strong = Traits[0];
        Assert.Equal(2, Count(RedPotion));
        // The potion multiplies the whole shown value: 200 sober become 230. The tolerance leaves
        // room for rounding in the text.
        Assert.Equal(sober * 1.15f, strong, tolerance: 2f);
        Assert.Equal(strong, DamagePerSecondInARun(), tolerance: 3f);

        // a second one begins the hour anew and adds nothing
        ComeBack(TimeSpan.FromMinutes(40));
        GoToHeroes();
        Drink(RedPotion);
        // By now 99 minutes have passed since the first potion and 59 since the second. The bonus
        // still holds, so the second began a new hour, and its unchanged size shows that the two
        // do not add up.
        Host.Sleep(TimeSpan.FromMinutes(59));
        Wait(1);
        Assert.Equal((1, strong), (Count(RedPotion), Traits[0]));
        // 61 minutes after the second potion the bonus must be gone; had the hours been added
        // together it would still run.
        Host.Sleep(TimeSpan.FromMinutes(2));
        Wait(1);
        Assert.Equal(sober, Traits[0]);
    }

    [Fact]
    public void The_open_sheet_follows_an_upgrade_and_the_traits_say_what_the_hero_has_in_the_run()
    {
        var talents = Get<HeroTalentsService>();
        Get<PlayerPerksService>().Perks.Where(perk => perk.ID <= 3).ToList().ForEach(perk => perk.CurrentLevel.Value = 4);
        // A talent level of 0 means that the first rank is learned, so this loop teaches the hero
        // all talents of his tree.
        foreach (var (talent, _) in Get<HeroService>().SelectedHero.Value!.HeroData.TalentTree!.Lines.SelectMany(line => line.Talents))
            talents.TalentLevels[HeroTalentsService.GetTalentIdentifier(1, talent!.ID)] = 0;
        // Makes sure that the levels set above really give a bonus; without it the comparison
        // below could pass with no talent at work.
        Assert.True(talents.GetBonusValue(BonusType.StaffDamagePercent) > 0);
        Array.ForEach([Find(Axe, Epic, 45), Find(1001005, Rare, 35), Find(1002003, Legendary, 30), Find(1005002, Legendary, 12)], Wear);
        const int brownPotion = 202, pie = 212;
        Get<BoosterService>().ActivateBooster(brownPotion);
        Get<BoosterService>().ActivateBooster(pie);

        Click("ui/statistics");
        // Kept from the statistics while they are open. The upgrade happens on a sheet above them,
        // and after going back the same window must show other lines.
        var stale = Lines;
        Give(MeleeInsignia, 99);
        Look(Worn(EquipLayer.MeleeWeapon)!);
        Click("ui/upgrade");
        Back();
        Wait(0.5f);
        var traits = Traits;
        Assert.NotEqual(stale, Lines);

        GoDown();
        var modules = Hero.Controller;
        var melee = DamagePerSecond(modules.GetModule<MeleeWeaponCombatModule>()!);
        var ranged = DamagePerSecond(modules.GetModule<PlayerRangedWeaponCombatModule>()!);
        var health = modules.GetModule<AttributesModule>()!.Hits.MaxValue;
        var armour = modules.GetModule<ArmorModule>()!.Hits.MaxValue;
        // The order matters: Traits lists melee, ranged, then health with armour, and the values
        // from the run are paired with them by position.
        Assert.All(traits.Zip([melee, ranged, health + armour]), pair => Assert.Equal(pair.Second, pair.First, tolerance: 2f));

        static float DamagePerSecond(WeaponCombatModule weapon) => weapon.ComputeBaseDamage() / weapon.ComputeAttackTime();
    }

    [Fact]
    public void The_gain_of_health_leaves_out_the_armour()
    {
        var traits = Widgets.Traits(showBonuses: true, showUpgrades: true);
        Page.Children[0].Children.Add(traits);
        Wear(Find(1002003, Legendary, 30));
        var hero = Get<HeroService>().SelectedHero.Value!;
        traits.Controller.SetHero(hero);
        var health = traits.Get<HeroStatsInfoView>()!._magicHealthTraitController;
        // Both must be above zero first, or the check after the upgrade would prove nothing about
        // armour.
        Assert.True(traits.Controller.Armor.Value > 0 && health.Bonus.Value > 0);

        Get<HeroService>().Upgrade(hero.HeroID);
        // The shown value contains the armour while the gain must not. With no further gain left,
        // an armour that slipped into the difference would show up here as a bonus above 0.
        Assert.Equal((traits.Controller.Health.Value + traits.Controller.Armor.Value, 0f), (health.Value.Value, health.Bonus.Value));
    }

    [Fact]
    public void The_tab_tells_of_a_better_piece_of_an_upgrade_that_can_be_paid_and_before_both_of_a_hero_to_unlock()
    {
        var heroes = Get<HeroService>();
        Give(ProductID.Coins, -Count(ProductID.Coins));
        // Without coins no level can be paid, so this badge comes from the better axe in the bag
        // and goes once it is worn.
        Assert.Equal(ShowState.Upgrade, TabBadge);
        Wear(Bag.Single(item => item.ID == Axe));
        Assert.Equal(ShowState.None, TabBadge);
        heroes.GetUpgradeCosts(heroes.SelectedHeroID).ForEach(Get<InventoryService>().Grant);
        Assert.Equal(ShowState.Upgrade, TabBadge);
        heroes.GetUnlockCosts(2).ForEach(Get<InventoryService>().Grant);
        // The upgrade can still be paid, but the hero to unlock takes precedence and changes the
        // badge.
        Assert.Equal(ShowState.ExcalationMark, TabBadge);
        heroes.Unlock(2);
        heroes.Upgrade(heroes.SelectedHeroID);
        // Unlocking and upgrading use up what was granted; emptying the purse again rules out that
        // leftover coins pay for another level.
        Give(ProductID.Coins, -Count(ProductID.Coins));
        Assert.Equal(ShowState.None, TabBadge);
    }

    [Fact]
    public void The_bag_sorts_in_three_ways_and_shows_only_groups_that_hold_something()
    {
        // The items expected on top when sorted by rarity, by item and by level, in that order.
        var first = new[] { Find(1006001, Epic, 0), Bag.Single(item => item.ID == Axe), Find(1005001, Common, 15) };
        var shelf = World.First<InventoryView>()!._itemsController.Object.Get<ShelfView>()!;
        // The button is named after the order in force and a click moves on to the next. So each
        // round checks the top tile first and clicks afterwards, and the fourth shows that the
        // orders come round to rarity again.
        foreach (var (order, item) in ((string[])["rarity", "item", "level", "rarity"]).Zip([.. first, first[0]]))
        {
            Host.Step(2);
            Assert.Same(item, shelf.GetItemController(0)!.Object.Get<ItemThumbnailController>()!.Item);
            Click($"ui/sort_by_{order}");
        }

        Assert.False(Shows("Food and Potions"));
        Give(RedPotion, 1);
        Host.Step(2);
        Assert.True(Shows("Food and Potions"));
        Drink(RedPotion);
        Assert.False(Shows("Food and Potions"));
    }

    /// <summary>The hero is left to strike a creature that is put before him; then he is back on his page.</summary>
    private float DamagePerSecondInARun()
    {
        GoDown();
        var weapon = Hero.Controller.GetModule<MeleeWeaponCombatModule>()!;
        var time = weapon.ComputeAttackTime();
        // Stays null until a blow counts, which is also what ends the wait below.
        float? blow = null;
        var victim = Outing.Summon(Thornling, Hero.Object.Position + Vector3.UnitZ);
        // The first plain blow of this weapon is kept. A critical or foreign hit yields null, so
        // the field stays open for the next one, and later blows no longer change it.
        victim.Controller.GetModule<HitableModule>()!.OnHit += hit => blow ??= hit.hitter == weapon && IsPlain(hit) ? hit.damage : null;
        var health = victim.Controller.GetModule<AttributesModule>()!.Hits;
        Host.Until(() =>
        {
            // Health is refilled at each check, so that the creature does not die before a blow
            // has counted.
            health.Value = health.MaxValue = 1000;
            return blow is not null;
        });
        Runs.ClearAdventure();
        Scenes.Load(GameScenes.MainMenu);
        WaitFor(GameScenes.MainMenu);
        Dismiss();
        GoToHeroes();
        // One blow over the time of one attack: 30 damage at 0.5 s gives 60 a second, the unit
        // that the page shows.
        return blow!.Value / time;

        static bool IsPlain(Hit hit) => hit is { isCritical: false, damageType: DamageType.Physical };
    }

    [Fact]
    public void An_empty_slot_shows_what_there_is_for_it_until_something_is_put_on()
    {
        const int feltCap = 1003001;
        foreach (var worn in (EquipLayer[])[EquipLayer.Helmet, EquipLayer.Boots])
            Get<EquipService>().Unequip(worn);
        // With all helmets and boots gone, the cap found next is the one thing for the helmet slot
        // and the boots slot has nothing to offer.
        Bag.FindAll(item => item.Data.ItemType is ItemType.Helmet or ItemType.Boots).ForEach(item => Get<InventoryService>().Remove(item));
        var cap = Find(feltCap, Common, 0);
        var axe = Find(Axe, Common, 0);
        var shown = World.First<InventoryController>()!.Shown;

        Click(Slot(EquipLayer.Boots));
        Assert.Empty(shown.Value);
        Assert.True(World.First<InventoryView>()!._emptyInfo!.Active);
        Click("ui/inventory_all");
        Assert.Contains(axe, shown.Value);
        Click(Slot(EquipLayer.Boots));
        var page = World.First<HorizontalScrollSnapValidator>()!._scrollSnap.Page;
        // Going back lifts the filter of the slot but must not turn the page, hence the page
        // number read before it.
        Back();
        Assert.Contains(axe, shown.Value);
        Assert.Equal(page, World.First<HorizontalScrollSnapValidator>()!._scrollSnap.Page);
        Click(Slot(EquipLayer.Helmet));
        Assert.Equal([cap], shown.Value);
        RightClick(cap);
        Assert.Equal(cap, Worn(EquipLayer.Helmet));
        // Putting the cap on also ends the filter, so the axe is in the list again.
        Assert.Contains(axe, shown.Value);
        RightClick(cap);
        Assert.Null(Worn(EquipLayer.Helmet));
        Assert.Contains(cap, Bag);

        void RightClick(EquipItem item)
        {
            // An item can have tiles in several places, so the first active one is pointed at. The
            // pointer has to be there before the button is tapped.
            Host.Point((Node)World.All<ItemThumbnailController>().First(tile => tile.Item == item && tile.Object.ActiveInScene).Object);
            Tap("<Mouse>/rightButton");
        }

        static Node Slot(EquipLayer layer) =>
            World.All<EquipSlotController>().Single(slot => slot.Layer == layer).Object.GetBelow<Button>(inactiveToo: false).First().Node;
    }
}
