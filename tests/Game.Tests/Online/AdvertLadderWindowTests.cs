/*
 * Plays the advert ladder through its windows in the real game: taking a cell, skipping or
 * stopping the adverts, and the entry button with its badge in the menu and over a paused run. The
 * tests act by clicks and keys and wait on the focused window, while Ladder lets them check the
 * service behind it. Kill and ComeBack start the game again in the middle of a test, and
 * BeforeStart then applies _isShipped, so the flag has to be set before either of them is called.
 */
using Game.Tests.Town;
using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;
using AdvertScreen = Quendal.Content.AdvertScreen;
using GuildNotices = Quendal.Content.GuildNotices;
using SwitchControl = Quendal.Content.SwitchControl;

namespace Game.Tests.Online;

public sealed class AdvertLadderWindowTests : RealTown
{
    private static bool HasEntry => Hands.ButtonsFor("ui/advert_ladder").Any();

    /// <summary>The game starts as its executable starts it.</summary>
    private bool _isShipped;

    /// <summary>
    /// Looked up on each use, because a restart in the middle of a test brings a new service.
    /// </summary>
    private static AdsStackService Ladder => Get<AdsStackService>();

    [Fact]
    public void A_kill_behind_the_popup_leaves_the_cell_taken_with_its_reward()
    {
        // The state before the claim is on disk, so whatever the kill leaves beyond it was saved
        // between the click and the popup, not when the popup was closed.
        SaveSystem.Save();
        var (coins, reward) = (Count(ProductID.Coins), Ladder.Rewards[0].Reward.Value.Count);
        Click("ui/advert_ladder");
        Click(Cell(0));
        Host.Until(() => Focused == MainMenuWindows.Rewards);
        Kill();
        // Both halves matter: coins without the taken cell would pay twice, a taken cell without
        // coins would lose the reward.
        Assert.Equal((coins + reward, false), (Count(ProductID.Coins), Ladder.CanClaim(0)));
    }

    [Fact]
    public void A_skipped_advert_takes_nothing_and_a_watched_one_starts_the_countdown_on_the_next_cell()
    {
        Click("ui/advert_ladder");
        Click(Cell(0));
        // Closing the advert before its end counts as skipping it, so the cell stays claimable and
        // no reward window opens.
        Host.Adverts.Showing!.Close();
        Wait(0.3f);
        Assert.Equal((Windows.AdsStack, true), (Focused, Ladder.CanClaim(0)));

        Click(Cell(0));
        Host.Until(() => Focused == MainMenuWindows.Rewards);
        Manager.Close(MainMenuWindows.Rewards);
        Wait(1);
        Assert.True(Cell(1)._claimCountdown.Active);
        Host.Sleep(TimeSpan.FromMinutes(5));
        Wait(0.1f);
        Assert.False(Cell(1)._claimCountdown.Active);
        Click(Cell(1));
        Assert.NotNull(Host.Adverts.Showing);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_had_enough_of_notices_gets_their_rewards_without_them(bool byKeys)
    {
        Click("ui/advert_ladder");
        Click(Cell(0));
        if (byKeys)
        {
            // The arrow moves to the Stop button and Enter presses it, which has to do the same as
            // the click in the other case.
            Host.Press(Key.LeftArrow);
            Host.Press(Key.Enter);
        }
        else
        {
            Host.Click(World.First<AdvertScreen>()!.Stop);
        }

        Host.Until(() => Focused == MainMenuWindows.Rewards);
        Assert.True(Get<NoAdsService>().IsActive.Value);
        // The whole monthly credit is still there: stopping the notices costs nothing.
        Assert.Equal(StoreCredit.Monthly, Host.Store.Credit.Left);
        // Takes effect at the restart that follows. The choice made above must hold in a game
        // started that way too.
        _isShipped = true;
        Kill();
        Assert.True(Get<NoAdsService>().IsActive.Value);
    }

    [Fact]
    public void The_game_comes_without_notices_until_somebody_wants_them()
    {
        _isShipped = true;
        // The flag is read only in BeforeStart, so the running game has to end before it counts.
        Kill();
        Assert.True(Get<NoAdsService>().IsActive.Value);
        Assert.DoesNotContain(Get<ShopService>().BundlesProvider.Bundles.Value, offer => offer.IAP is { IsAvailable: true, IAPID: not "" });
        Assert.False(HasEntry);
        // Nothing is dismissed on the way in, so that the test sees for itself which windows the
        // menu opens: the rewards, and after them none.
        ComeBack(TimeSpan.FromDays(1), dismiss: false);
        Wait(2);
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Manager.Close(MainMenuWindows.Rewards);
        Wait(1);
        Assert.Equal((true, null), (Screen<MainMenuOnLoadedHandler>().LoadCycleDone, Focused));
        Click("ui/settings");
        Wait(1);
        Host.Click(World.All<SwitchControl>().Single(control => control.Object.Name == "Notices").Node);
        Assert.False(Get<NoAdsService>().IsActive.Value);
        // _isShipped is still set, so MakeOptional runs again at this start and must not undo what
        // the player has chosen.
        ComeBack();
        Assert.False(Get<NoAdsService>().IsActive.Value);
    }

    [Fact]
    public void Without_notices_a_fallen_hero_has_all_the_time_he_needs_but_is_helped_up_for_nothing_only_once()
    {
        _isShipped = true;
        Kill();
        Give(ProductID.Gems, 30);
        Play();
        World.First<PlayerCharacter>()!.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
        Host.Until(() => Focused == Windows.GameDeath);
        // A minute passes without the offer running out, and Back does not close it either.
        Wait(60);
        Back();
        Assert.Equal(Windows.GameDeath, Focused);
        Click("ui/get_up");
        Host.Until(() => World.First<PlayerCharacter>() is { IsAlive: true }, limit: 5);

        // Counted after the free revival, so that the difference at the end is the price of the
        // second one alone.
        var gems = Count(ProductID.Gems);
        World.First<PlayerCharacter>()!.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
        Host.Until(() => Focused == Windows.GameDeath);
        Wait(1);
        Click("ui/light_lamp"); // he has no skulls, so that gems are asked for
        Host.Until(() => World.First<PlayerCharacter>() is { IsAlive: true }, limit: 5);
        Assert.Equal(gems - 30, Count(ProductID.Gems));
    }

    [Fact]
    public void The_board_is_marked_only_while_a_reward_can_be_taken()
    {
        Assert.True(IsMarked());
        Click("ui/advert_ladder");
        Click(Cell(0));
        Host.Until(() => Focused == MainMenuWindows.Rewards);
        Dismiss();
        Assert.False(IsMarked());
        Host.Sleep(TimeSpan.FromMinutes(5));
        Wait(0.1f);
        Assert.True(IsMarked());

        // Single also fails if the entry is missing or there twice, so a false result means a
        // button without a visible badge.
        static bool IsMarked() => Hands.ButtonsFor("ui/advert_ladder").Single().Object.GetBelow<BadgeView>(inactiveToo: false).Any();
    }

    [Fact]
    public void The_entry_goes_with_the_last_reward_and_in_a_run_with_each_claim()
    {
        ClaimInPausedRun();
        Wait(0.3f);
        Back();
        // Eleven cells are still to come, yet over a paused run the entry is gone as soon as one
        // is claimed.
        Assert.Equal(("Pause", false), (Focused, HasEntry));
        // Without a run to continue, the game comes back to the main menu.
        Runs.ClearAdventure();

        ComeBack();
        Get<NoAdsService>().SetActiveState(true);
        // Starts at 1 because cell 0 was claimed in the run. The claims go straight to the
        // service, so no countdown is waited out between them.
        for (var cell = 1; cell < AdsStackService.REWARDS_COUNT; cell++)
        {
            Assert.True(HasEntry);
            Ladder.Claim(cell, (_, _) => { });
        }

        Assert.False(HasEntry);
        // The new day brings a new row, and the entry with it.
        Host.Sleep(TimeSpan.FromDays(1));
        Wait(0.1f);
        Assert.True(HasEntry);
    }

    [Fact]
    public void Over_a_paused_run_a_cell_shows_what_it_holds_and_its_time_comes()
    {
        ClaimInPausedRun();
        Wait(1);
        // A cell that is still waiting shows its item instead of starting a claim.
        Click(Cell(1));
        Assert.Equal(MainMenuWindows.ItemDetail, Focused);
        Back();
        Assert.Equal((Windows.AdsStack, true), (Focused, Cell(1)._claimCountdown.Active));
        // The countdown ends although the run beneath stands still.
        Host.Sleep(TimeSpan.FromMinutes(5));
        Wait(0.1f);
        Assert.False(Cell(1)._claimCountdown.Active);
    }

    /// <summary>
    /// Finds the view by its index in the list, so the ladder's window has to be open.
    /// </summary>
    private static AdsStackRewardView Cell(int index) =>
        World.All<AdsStackRewardView>().Single(cell => cell.Object.Get<ListItemController>()!.Index == index);

    /// <summary>The first reward; its window is closed again.</summary>
    private void ClaimInPausedRun()
    {
        Get<NoAdsService>().SetActiveState(true);
        Play();
        // Back pauses the run, and the ladder is opened from the pause window.
        Back();
        Click("ui/advert_ladder");
        Click(Cell(0));
        Manager.Close(MainMenuWindows.Rewards);
    }

    private protected override void BeforeStart()
    {
        if (_isShipped)
            GuildNotices.MakeOptional();
    }
}
