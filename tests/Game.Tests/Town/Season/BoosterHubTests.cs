/*
 * Opens the town's booster list through real clicks and compares what its rows show with what
 * BoosterService holds. The tests share one pattern: click ui/boosters, find a row's toggle
 * through SwitchOf, act on it, then read the service. SwitchOf only finds rows that exist, so the
 * list must be open before it is called. Restarts by ComeBack check that a choice outlives the
 * session.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class BoosterHubTests() : RealSeason(Past.Veteran with { Items = 0, Materials = 0 })
{
    private const int RedPotion = 201, Banner = BoosterService.BANNER_AD_BOOSTER_ID;

    private static BoosterService Boosters => Get<BoosterService>();

    [Fact]
    public void A_potion_is_news_once_can_be_switched_off_and_leaves_the_list_when_it_runs_out()
    {
        Boosters.ActivateBooster(RedPotion);
        Assert.Equal(ShowState.New, Badge<BoosterHubBadgeController>());
        Click("ui/boosters");
        Assert.Equal(ShowState.None, Badge<BoosterHubBadgeController>());
        Assert.True(Shows("+15% damage"));

        Click(SwitchOf(RedPotion));
        // Switched off, the potion adds 0 but keeps its row; switched on again it adds 0.15, the
        // 15% of the label. The window must keep the focus both times.
        Assert.Equal((MainMenuWindows.BoosterHub, 0), (Focused, Boosters.GetBonusValue(BonusType.DamagePercent)));
        ComeBack();
        Click("ui/boosters");
        Click(SwitchOf(RedPotion));
        Assert.Equal((MainMenuWindows.BoosterHub, 0.15f), (Focused, Boosters.GetBonusValue(BonusType.DamagePercent)));

        Sleep(TimeSpan.FromHours(1));
        Assert.False(Shows("+15% damage"));
    }

    [Theory]
    [InlineData("ui/yes", true)]
    [InlineData("ui/no", false)]
    public void Adverts_are_switched_on_with_a_question_that_showing_them_does_not_repeat(string answer, bool isOn)
    {
        Click("ui/boosters");
        Click(SwitchOf(Banner));
        // The effect is applied while the question is still open, so a "no" has to take it back.
        Assert.True(Manager.IsDialogOpened && Boosters.GetBooster(Banner)!.IsEffectApplied);
        Click(answer);
        Assert.Equal((isOn, isOn), (SwitchOf(Banner).IsOn, Boosters.GetBooster(Banner)!.IsEffectApplied));

        ComeBack();
        Click("ui/boosters");
        Assert.Equal((MainMenuWindows.BoosterHub, isOn), (Focused, SwitchOf(Banner).IsOn));
    }

    [Fact]
    public void A_banner_leaves_with_the_save_that_it_belongs_to()
    {
        Click("ui/boosters");
        Click(SwitchOf(Banner));
        Click("ui/yes");
        Assert.True(Host.Adverts.IsBannerShown);

        var saves = Get<SaveGameStorage>();
        saves.Delete();
        saves.DeleteBackup();
        // Saving is disabled before the reload so that the running game cannot write the deleted
        // save again.
        SaveSystem.Disabled = true;
        QuendalApp.ReloadApp();
        WaitFor(GameScenes.Run);
        Assert.False(Host.Adverts.IsBannerShown);
    }

    [Fact]
    public void A_forced_booster_has_no_switch_and_buying_the_adverts_away_replaces_it()
    {
        Click("ui/boosters");
        Boosters.GetBooster(Banner)!.ForceOn.Value = true;
        Assert.Equal((false, true, MainMenuWindows.BoosterHub), (SwitchOf(Banner).Object.Active, Boosters.GetBooster(Banner)!.IgnoreEffect, Focused));

        Click("shop/no_ads");
        Pay(PriceOf(ShopCatalogue.NoAds)!);
        Dismiss();
        Click("ui/boosters");
        // Comparing the whole list proves that the banner row is gone, not merely joined by
        // another.
        Assert.Equal([BoosterService.NO_ADS_BOOSTER_ID], World.All<BoosterController>().Select(row => row.Booster!.ID));
        Assert.Empty(ButtonsFor("shop/no_ads"));
    }

    // Inactive toggles are included because a forced booster hides its switch, and a test reads
    // that hidden state.
    private static Toggle SwitchOf(int booster) =>
        World.All<BoosterController>().Single(row => row.Booster!.ID == booster).Object.GetBelow<Toggle>(inactiveToo: true).Single();
}
