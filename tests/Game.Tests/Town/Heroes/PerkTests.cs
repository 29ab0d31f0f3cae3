using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class PerkTests : RealHeroPage
{
    private const int MiningMarks = 50;

    public PerkTests() : base(Past.Beginner with { Level = 14, Coins = 20_000 }) => GoToPerks();

    private static ShowState TabBadge => SceneScreens.All<PerkUpgradeBadgeController>().Single().State.Value;

    [Fact]
    public void A_double_click_buys_two_ranks_at_their_own_prices_and_the_next_run_has_them_after_a_kill()
    {
        Own(ProductID.Coins, 1000);
        Click("perks/sound_sleep");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 2/15") && Shows("2/15"));
        Assert.Equal(["+6% health", "+3% health (rank 3)", "+3% health (from level 21)"], Lines.Take(3));
        Kill();
        Assert.Equal(1000 - 240 - 320, Count(ProductID.Coins));

        Play();
        var own = Get<HeroService>().SelectedHero.Value!.HeroData.GetLevelData(0).Health;
        Assert.Equal(own * 1.06f, Get<PlayerCharacter>().Controller.GetModule<AttributesModule>()!.Hits.MaxValue, tolerance: 1f);
    }

    [Fact]
    public void A_rank_that_cannot_be_paid_is_not_open_yet_or_does_not_exist_takes_nothing()
    {
        Own(ProductID.Coins, 280 + 730);
        Click("perks/mining");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 1/9"));
        Assert.Equal((730, 0), (Count(ProductID.Coins), Count(MiningMarks)));
        Dismiss();

        Click("perks/altar_manners");
        DoubleClick("ui/upgrade");
        Assert.True(Shows("Rank 1/3") && Shows("Next rank at account level 25.") && !Hands.ButtonsFor("ui/upgrade").Any());
        Back();
        Assert.Equal(ShowState.None, TabBadge);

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

        Get<PlayerPerksService>().GetPerkByID(16)!.CurrentLevel.Value = 4;
        Click("perks/blacksmithing");
        Assert.Equal([Localization.Get("perks/blacksmithing_description"), "+100% material saved at the forge"], Lines);
        Assert.True(Shows("Highest rank reached") && !Hands.ButtonsFor("ui/upgrade").Any());

        Kill();
        GoToPerks();
        Assert.Contains(World.All<PerkThumbnailView>(), perk => perk is { _lock.ActiveInScene: true, _controller.Level.Value: 0 });
    }

    [Fact]
    public void A_card_gets_its_colours_when_a_level_claimed_in_town_opens_its_perk()
    {
        var card = World.All<PerkSlotController>().Single(slot => slot.Perk.Value!.Title == "perks/packed_lunch").Object.Get<PerkThumbnailController>()!;
        Assert.True(card.Inactive.Value);
        for (var levels = Get<UserProfileService>().LevelSystem; card.ShowLock.Value; Dismiss())
            Give(ProductID.XPAccount, levels.NextLevelExperiences + 1 - levels.Experiences);
        Assert.False(card.Inactive.Value);
    }

    private void GoToPerks()
    {
        Click("ui/page_perks");
        Wait(0.6f);
    }
}
