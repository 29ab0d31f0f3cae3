/*
 * Buys perk ranks in the real town by clicks and checks what the player then sees, pays and takes
 * into the run. The constructor opens the perk page for a guild of level 18, and a test sets its
 * purse with Own before it clicks a card and "ui/upgrade". The sums are written out as prices, 60
 * and 1330 for the first two ranks of strong_arm and 280 for the first of mining, so a change of
 * prices breaks them. Private fields of the views tell which cards, badges and locks are shown.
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

    public PerkTests() : base(Past.Beginner with { Level = 18, Coins = 20_000 }) => GoToPerks();

    /// <summary>
    /// Single makes this fail unless exactly one perk badge has a footer button; badges without one
    /// are passed over.
    /// </summary>
    private static ShowState TabBadge => SceneScreens.All<PerkUpgradeBadgeController>().Single(badge => badge._footerButton is not null).State.Value;

    [Fact]
    public void A_double_click_buys_two_ranks_at_their_own_prices_and_the_next_run_has_them_after_a_kill()
    {
        Own(ProductID.Coins, 2000);
        Click("perks/strong_arm");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 2/6") && Shows("2/6"));
        // The first two lines are what rank 2 gives now, the third is what the next rank would
        // add.
        Assert.Equal(["Your attackers are hurt by their own blows: +40%", "+9% damage", "+9% damage (from level 37)"], Lines.Take(3));
        Kill();
        Assert.Equal(2000 - 60 - 1330, Count(ProductID.Coins));

        // The bonuses are read from a run begun after the kill. They are fractions: 0.4 is the
        // +40% of the sheet, and the +9% from level 37 is not in the 0.09.
        Play();
        var bonuses = Get<PlayerCharacter>().Controller.GetModule<BonusesModule>()!;
        Assert.Equal((0.4f, 0.09f), (bonuses.GetBonusValue(BonusType.DamageReflect), bonuses.GetBonusValue(BonusType.DamagePercent)));
    }

    [Fact]
    public void Each_card_tells_what_its_next_rank_costs_while_the_guild_may_buy_it()
    {
        Assert.Equal((60, 280), (Asked("strong_arm"), Asked("mining")));
        Click("perks/strong_arm");
        DoubleClick("ui/upgrade");
        Dismiss();
        // With rank 2 bought, strong_arm goes on only at level 37. At level 18 its card therefore
        // shows no price at all, while mining still asks 280.
        Assert.Equal(((int?)null, 280), (Asked("strong_arm"), Asked("mining")));

        // The price is the only visible label whose whole text is a number: "60" parses, "2/6"
        // does not. No such label gives null, and two of them make Single fail.
        static int? Asked(string perk)
        {
            var card = World.All<PerkSlotView>().Single(card => card._controller.Perk.Value?.Title == $"perks/{perk}");
            var price = ((Node)card.Object).GetBelow<Label>(inactiveToo: false).Select(label => label.Text).Where(text => int.TryParse(text, out _)).ToList();
            return price.Count == 0 ? null : int.Parse(price.Single());
        }
    }

    [Fact]
    public void Held_down_Upgrade_goes_on_as_far_as_the_coins_go()
    {
        // Enough for two ranks and 10 coins over, so that one purchase too many or too few shows
        // in the purse.
        Own(ProductID.Coins, 60 + 1330 + 10);
        Click("perks/strong_arm");
        // The button is pressed through the mouse device and not by Click, because it has to stay
        // down while time passes.
        Host.Point((Node)Hands.ButtonsFor("ui/upgrade").First().Object);
        var button = Devices.Find("<Mouse>/leftButton")!;
        button.IsPressed = true;
        Wait(2);
        button.IsPressed = false;
        Assert.True(Shows("Rank 2/6"));
        Assert.Equal(10, Count(ProductID.Coins));
    }

    [Fact]
    public void A_rank_that_cannot_be_paid_is_not_open_yet_or_does_not_exist_takes_nothing()
    {
        // The first click takes 280. The second is refused with 1370 coins in the purse and no
        // MiningMarks, and must leave both counts as they are.
        Own(ProductID.Coins, 280 + 1370);
        Click("perks/mining");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 1/9"));
        Assert.Equal((1370, 0), (Count(ProductID.Coins), Count(MiningMarks)));
        Dismiss();

        Click("perks/patient_lid");
        DoubleClick("ui/upgrade");
        // The first click bought rank 1. The next rank asks for guild level 26, so the second
        // click finds nothing to buy and the button is gone.
        Assert.True(Shows("Rank 1/3") && Shows("Next rank at guild level 26.") && !Hands.ButtonsFor("ui/upgrade").Any());
        Back();
        Assert.Equal(ShowState.None, TabBadge);

        // One coin short of the 60 for strong_arm: the click leads to the window for more coins
        // and takes nothing. The single coin given afterwards is what turns the badge on.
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

        // CurrentLevel counts from zero, so 4 is the fifth rank. It is the highest here, hence no
        // line about a next rank and no button.
        Get<PlayerPerksService>().GetPerkByID(16)!.CurrentLevel.Value = 4;
        Click("perks/blacksmithing");
        Assert.Equal([Localization.Get("perks/blacksmithing_description"), "+100% material saved at the forge"], Lines);
        Assert.True(Shows("Highest rank reached") && !Hands.ButtonsFor("ui/upgrade").Any());

        Kill();
        GoToPerks();
        Assert.Contains(World.All<PerkThumbnailView>(), perk => perk is { _lock.ActiveInScene: true, _controller.Level.Value: 0 });
    }

    [Fact]
    public void One_open_window_leads_through_every_perk_that_can_be_raised_and_only_through_those()
    {
        Own(ProductID.Coins, 1000);
        var marked = World.All<PerkSlotView>().Where(card => card._levelUp!.Active).Select(card => card._controller.Perk.Value!.Title).ToList();
        // Five marked cards leave neighbours on both sides of the third, and at least one unmarked
        // card must exist to prove that it is skipped.
        Assert.InRange(marked.Count, 5, World.All<PerkSlotView>().Count - 1);
        Click(marked[2]);
        List<string> seen = [];
        // The walk ends when it is back at the card it began with; the limit of 50 stops it if
        // that never comes.
        do
        {
            Click("ui/next_perk");
            var card = World.First<PlayerPerksView>()!.Object.GetBelow<ListItemController>(inactiveToo: false).Single(card => card.Selected.Value);
            seen.Add(card.Object.Get<PerkSlotController>()!.Perk.Value!.Title);
            Assert.True(Shows(Localization.Get(seen[^1])) && Hands.ButtonsFor("ui/upgrade").Any());
        }
        while (seen[^1] != marked[2] && seen.Count < 50);
        // From C among A, B, C, D, E the button leads to D, E, A, B and C again.
        Assert.Equal([.. marked[3..], .. marked[..3]], seen);

        Own(ProductID.Coins, 0);
        Assert.Empty(Hands.ButtonsFor("ui/next_perk"));
    }

    [Fact]
    public void A_card_gets_its_colours_when_a_level_claimed_in_town_opens_its_perk()
    {
        var card = World.All<PerkSlotController>().Single(slot => slot.Perk.Value!.Title == "perks/second_candle").Object.Get<PerkThumbnailController>()!;
        Assert.True(card.Inactive.Value);
        // Each round gives what is missing to the next level and one point more: with 40 of 100
        // points that is 61. Dismiss then closes what the new level has opened, before the lock is
        // looked at again.
        for (var levels = Get<UserProfileService>().LevelSystem; card.ShowLock.Value; Dismiss())
            Give(ProductID.XPAccount, levels.NextLevelExperiences + 1 - levels.Experiences);
        Assert.False(card.Inactive.Value);
    }

    [Fact]
    public void A_card_beside_the_pointer_tells_what_a_perk_gives_and_what_its_next_rank_adds()
    {
        // Counted from zero, 1 is the second rank, so the card has to say the same as the window
        // does after two purchases.
        Get<PlayerPerksService>().GetPerkByID(0)!.CurrentLevel.Value = 1;
        Assert.Equal(
            ["Strong Arm", "Your attackers are hurt by their own blows: +40%", "+9% damage", "+9% damage (from level 37)"], ReadCard(Card("perks/strong_arm")));
        Assert.Equal(["Second Candle", "+1 free revive (from level 21)"], ReadCard(Card("perks/second_candle")));
    }

    /// <summary>
    /// Takes the whole title key, as "perks/strong_arm", and returns the card's first visible
    /// button, which is where the pointer has to go.
    /// </summary>
    private static Node Card(string perk) =>
        (Node)World.All<PerkSlotController>().Single(slot => slot.Perk.Value!.Title == perk).Object.GetBelow<Button>(inactiveToo: false).First().Object;

    private void GoToPerks()
    {
        Click("ui/page_perks");
        Wait(0.6f);
    }
}
