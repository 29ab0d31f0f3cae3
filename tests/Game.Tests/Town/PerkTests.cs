/*
 * Buys perks on the hero page by clicks and checks prices, texts, badges and the effect in a run.
 * The constructor opens the perks page, on which all tests rely, and Own or Give then sets the
 * exact sum that decides whether a rank can be paid. Widgets that need special data are built by
 * hand and put on that page by Place.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class PerkTests : RealHeroPage
{
    private const int MiningMarks = 50;

    /// <summary>
    /// Level 14 lies below the levels 21 and 25 at which the tests expect further ranks to open.
    /// </summary>
    public PerkTests() : base(Past.Beginner with { Level = 14, Coins = 20_000 }) => GoToPerks();

    private static ShowState TabBadge => SceneScreens.All<PerkUpgradeBadgeController>().Single().State.Value;

    [Fact]
    public void A_double_click_buys_two_ranks_at_their_own_prices_and_the_next_run_has_them_after_a_kill()
    {
        Own(ProductID.Coins, 1000);
        Click("perks/sound_sleep");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 2/15") && Shows("2/15"));
        // Two ranks of 3% add up to 6%. The next rank and the one behind a level follow on lines
        // of their own.
        Assert.Equal(["+6.0% health", "+3.0% health (rank 3)", "+3.0% health (from level 21)"], Lines.Take(3));
        // The coins are counted after the restart, so the purchase must have been saved: 1000 -
        // 240 - 320 leaves 440.
        Kill();
        Assert.Equal(1000 - 240 - 320, Count(ProductID.Coins));

        Play();
        var own = Get<HeroService>().SelectedHero.Value!.HeroData.GetLevelData(0).Health;
        // Compares with the hero's own health at level index 0, raised by 6%. The tolerance of one
        // point absorbs rounding.
        Assert.Equal(own * 1.06f, Get<PlayerCharacter>().Controller.GetModule<AttributesModule>()!.Hits.MaxValue, tolerance: 1f);
    }

    [Fact]
    public void A_rank_that_cannot_be_paid_is_not_open_yet_or_does_not_exist_takes_nothing()
    {
        // 280 pays the first rank. The second click must leave the other 730 coins untouched and
        // the count of marks at 0.
        Own(ProductID.Coins, 280 + 730);
        Click("perks/mining");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 1/5"));
        Assert.Equal((730, 0), (Count(ProductID.Coins), Count(MiningMarks)));
        Dismiss();

        Click("perks/altar_manners");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 1/2") && Shows("Opens at account level 25.") && !Hands.ButtonsFor("ui/upgrade").Any());
        Back();
        Assert.Equal(ShowState.None, TabBadge);

        // One coin short of the price: at 59 the click leads to the offer of coins and takes
        // nothing, at 60 the badge of the tab lights up.
        Own(ProductID.Coins, 59);
        Click("perks/strong_arm");
        Click("ui/upgrade");
        Assert.Equal((Windows.GetMoreCoins, 59), (Focused, Count(ProductID.Coins)));
        Dismiss();
        Give(ProductID.Coins, 1);
        Assert.Equal(ShowState.Upgrade, TabBadge);
        var marked = World.All<PerkSlotView>().Where(card => card._levelUp!.Active);
        Assert.Equal("perks/strong_arm", Assert.Single(marked)._controller.Perk.Value!.Title);
        Assert.Single(World.First<PlayerPerksView>()!.Object.GetBelow<ListItemController>(inactiveToo: false), card => card.Selected.Value);

        // Sets the level directly, without payment, to reach the state in which no further rank
        // exists.
        Get<PlayerPerksService>().GetPerkByID(16)!.CurrentLevel.Value = 4;
        Click("perks/blacksmithing");
        Assert.Equal([Localization.Get("perks/blacksmithing_description"), "+100.0% less forge material"], Lines);
        Assert.True(Shows("Highest rank reached") && !Hands.ButtonsFor("ui/upgrade").Any());
    }

    [Fact]
    public void A_card_translates_its_texts_and_keeps_other_braces()
    {
        // Created with level -1, the perk counts as not bought: the card hides the level and
        // describes the first rank, whose value is 2. Just {0} is filled in, so {each} has to
        // survive.
        var perk = new Perk(new PerkData { Title = "perks/mining", Description = "{0} {each}", Levels = [new() { Value = 2 }, new() { Value = 5 }] }, -1);
        var (title, description, level) = (Core.Kit.Text(), Core.Kit.Text(), Core.Kit.Text());
        var card = new PerkController { _perkIcons = Quendal.Content.SheetIcons.Perks };
        var view = new PerkView { _title = new LocalizeText { _text = title }, _description = new LocalizeText { _text = description }, _level = level };
        Place([card, view], new Node { Components = { level } });
        card.SetData(perk);
        Assert.Equal(("Mining", "2 {each}", false), (title.Text, description.Text, level.Object.Active));

        // Level 7 lies beyond the two ranks, so the card stays at the last one: value 5 and level
        // 2.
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
        view.UI_Click();
        // Without the perk the click does not reach the callback and shows a message instead, with
        // the parameter translated to Mining.
        Assert.Equal((0, false, true), (clicks, button.Interactable, Shows("You need the perk Mining.")));

        Click("perks/mining");
        Click("ui/upgrade");
        view.UI_Click();
        Assert.Equal((1, true), (clicks, button.Interactable));
    }

    /// <summary>For widgets that no screen has: puts one on the page.</summary>
    private void Place(Component[] components, Node content)
    {
        // Needs the perks page to be in the world already. The two steps afterwards let the new
        // components run before the caller reads them.
        World.First<PlayerPerksView>()!.Object.Children[0].Children.Add(Quendal.Content.Parts.Part("Widget", components, content));
        Host.Step(2);
    }

    private void GoToPerks()
    {
        Click("ui/page_perks");
        Wait(0.6f);
    }
}
