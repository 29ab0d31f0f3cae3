/*
 * Builds small hero and perk widgets from controller and view components, feeds them data and
 * reads the resulting labels, buttons and counts. Place hangs a widget on the perks' page of the
 * running town and steps the host, so it comes before the first click or data call in the tests
 * that use it. The bonus line is tested without a scene, on its controller's values alone, while
 * the skin's bonuses are read from their own window. Prices, perks and worn gear come from the
 * town's real services.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>Widgets for heroes and perks that no screen has, or that the sheets give nothing to show.</summary>
public sealed class HeroWidgetTests() : RealTown(Past.Beginner with { Level = 1, Coins = 20_000 })
{
    [Fact]
    public void A_card_translates_its_texts_and_keeps_other_braces()
    {
        // The perk starts at level -1, below its two entries. The card then describes the first
        // entry, 2, and hides the level label. "{each}" is no numbered placeholder and has to
        // survive the formatting.
        var perk = new Perk(new PerkData { Title = "perks/mining", Description = "{0} {each}", Levels = [new() { Value = 2 }, new() { Value = 5 }] }, -1);
        var (title, description, level) = (Kit.Text(""), Kit.Text(""), Kit.Text(""));
        var card = new PerkController { _perkIcons = SheetIcons.Perks };
        var view = new PerkView { _title = new LocalizeText { _text = title }, _description = new LocalizeText { _text = description }, _level = level };
        Place([card, view], new Node { Components = { level } });
        card.SetData(perk);
        Assert.Equal(("Mining", "2 {each}", false), (title.Text, description.Text, level.Object.Active));

        // Level 7 lies beyond the two entries, so the card falls back to the last one: value 5,
        // shown as level 2. SetData isn't called again, so the card must follow CurrentLevel by
        // itself.
        perk.CurrentLevel.Value = 7;
        Assert.Equal(("5 {each}", "2", true), (description.Text, level.Text, level.Object.Active));
    }

    [Fact]
    public void A_control_that_needs_a_perk_says_so_until_the_perk_is_bought()
    {
        var clicks = 0;
        var button = new Button();
        var view = new PerkRequiredButtonView { _button = button };
        var controller = new PerkRequiredComponentController
        {
            _perkID = 17,
            _locKey = "ui/required_profession",
            _locParamKey = "value",
            _locParamValue = "perks/mining",
            _onAvailableClicked = () => clicks++,
        };
        Place([controller, view], new Node { Components = { button } });
        // Without the perk the click must leave the counter at 0, disable the button and show the
        // message, whose "value" parameter is filled with the translated perk title.
        view.UI_Click();
        Assert.Equal((0, false, true), (clicks, button.Interactable, Shows("You need the perk Mining.")));

        // The purchase goes through the service, not the widget. The same click then has to reach
        // _onAvailableClicked with no new setup.
        Get<PlayerPerksService>().UpgradePerk(Get<PlayerPerksService>().GetPerkByID(17)!);
        view.UI_Click();
        Assert.Equal((1, true), (clicks, button.Interactable));
    }

    [Theory]
    [InlineData(false, false, "+5% damage")]
    [InlineData(true, false, "All heroes: +5% damage")]
    [InlineData(true, true, "<color=\"grey\">All heroes: +5% damage <nobr>(hero level 10)</nobr></color>")]
    public void A_bonus_of_a_hero_says_whom_it_serves_and_what_opens_it(bool allHeroes, bool locked, string text)
    {
        var line = new HeroBonusPropertyController { _bonusHelper = BonusTable.Bonuses };
        // RequiredLevel counts from zero, so 9 reads as "hero level 10". The value is a fraction:
        // 0.05 becomes +5%.
        line.SetData(new() { Bonus = BonusType.DamagePercent, Value = 0.05f, AllHeroes = allHeroes, Locked = locked, RequiredLevel = 9 });
        // A bonus of type None must leave the text of the previous call standing, which the
        // assertion below relies on.
        line.SetData(new() { Bonus = BonusType.None, Locked = locked });
        Assert.Equal((text, locked), (line.Text.Value, line.IsLocked.Value));
    }

    [Fact]
    public void A_look_shows_the_bonuses_that_it_has()
    {
        var skin = Get<HeroService>().Heroes.Value[0].Skins[1];
        // Only the secondary bonus is set here, before the screen gets the skin. Assert.Single
        // then fails if an empty line is drawn for a bonus that the skin lacks.
        skin.SkinData.SecondaryBonus = new() { Title = "perks/mining", BonusType = BonusType.DamagePercent, Value = 0.05f, AllHeroes = true };
        Screen<HeroSkinDetailController>().SetData(skin);
        Open(MainMenuWindows.HeroSkinDetail);
        var line = Assert.Single(World.All<HeroBonusView>());
        Assert.Equal(("Mining", "All heroes: +5% damage"), (line._title!.Text!.Text, line._description!.Text));
    }

    [Fact]
    public void The_small_upgrade_sells_levels_until_the_hero_has_caught_up_with_the_account()
    {
        const int soulShard = 5;
        var (button, costs) = (new Button(), new ProductStackController());
        var upgrade = new HeroUpgradeController { _costsController = costs };
        var view = new HeroUpgradeView { _upgradeButton = button };
        var hero = Get<HeroService>().SelectedHero.Value!;
        Place([costs, upgrade, view], new Node { Components = { button } });
        Own(soulShard, 3);
        upgrade.SetHero(hero);
        view.UI_UpgradeClick();
        // Three shards don't cover the first level, so the click changes nothing and the cost is
        // marked as missing.
        Assert.Equal((0, 69, true), (hero.Level.Value, costs.Count.Value, costs.Missing.Value));

        Own(soulShard, 100);
        // Of these two clicks only the first may sell. The account is at level 1, so once the hero
        // reaches 1 the button goes dead and the second click takes no shards.
        view.UI_UpgradeClick();
        view.UI_UpgradeClick();
        Assert.Equal((1, 96, false), (hero.Level.Value, Count(soulShard), button.Interactable));
    }

    [Fact]
    public void The_glance_at_the_equipment_shows_each_piece_in_its_place()
    {
        var tiles = Enumerable.Range(0, 4).Select(_ => Widgets.Thumbnail()).ToList();
        var view = new HeroEquipView
        {
            _meleeWeapon = tiles[0].Controller,
            _rangedWeapon = tiles[1].Controller,
            _armor = tiles[2].Controller,
            _helmet = tiles[3].Controller,
        };
        Place([new HeroEquipController(), view], Kit.Row(0, tiles));
        var worn = Get<EquipService>().Slots;
        // The expected order is that of the tiles above. The beginner wears neither armor nor
        // helmet, so those two tiles must stay empty rather than repeat a weapon.
        Assert.Equal([worn[EquipLayer.MeleeWeapon], worn[EquipLayer.RangedWeapon], null, null], tiles.Select(tile => tile.Controller.Item));
    }

    /// <summary>Puts a widget on the perks' page.</summary>
    private void Place(Component[] components, Node content)
    {
        // The perks' page must already exist, since its first child becomes the parent. The two
        // steps let the new components start before a test touches them.
        World.First<PlayerPerksView>()!.Object.Children[0].Children.Add(Parts.Part("Widget", components, content));
        Host.Step(2);
    }
}
