/*
 * Checks that a run left behind is offered again, survives every refusal and is gone for good once
 * given up. Leave prepares the player before the town opens: nearly at the next level, with a full
 * chest and a run in the second dungeon. The windows that greet him are not dismissed by the base
 * class, so each test has to answer or clear them itself.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>A full magic chest that is worth a level, and a run to go on with.</summary>
public sealed class UnfinishedRunTests() : RealTown(Past.Beginner with { More = Leave }, dismiss: false)
{
    // The offer of the run must not depend on whether the level window is closed at once or long
    // after it has opened.
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.7f)]
    [InlineData(2f)]
    public void He_is_asked_for_it_however_soon_he_closes_the_level_that_came_out_of_the_chest(float seconds)
    {
        Assert.Equal(MainMenuWindows.MagicChest, Focused);
        Wait(0.3f);
        Click("ui/claim");
        Accept();
        Assert.Equal(Windows.LevelUp, Focused);
        Wait(seconds);
        Manager.Close(Windows.LevelUp);
        Host.Step();
        Assert.Equal(WindowManager.DialogViewID, Focused);
    }

    [Fact]
    public void No_press_makes_a_new_run_over_it()
    {
        // The run is kept by reference: Play must leave that very object in place. The same call
        // after ClearAdventure does begin a run, so it was the old one that held it back.
        var (run, page) = (Runs.Data, Screen<WorldPageController>());
        page.Play();
        Wait(1);
        Assert.Equal((GameScenes.MainMenu, run), (Scenes.Active, Runs.Data));
        Runs.ClearAdventure();
        page.Play();
        Wait(1);
        Assert.True(Runs.ExistAdventure && Runs.Data != run);
    }

    [Fact]
    public void Who_wants_to_see_the_town_first_is_asked_again_when_he_wants_to_play()
    {
        var run = Runs.Data;
        // Greetings come one after another, so this clears them for up to ten rounds until the
        // load cycle is done. Back puts off the question about the run without giving it up.
        for (var i = 0; i < 10 && !Screen<MainMenuOnLoadedHandler>().LoadCycleDone; i++)
        {
            Dismiss();
            if (Manager.IsDialogOpened)
                Back();
            Wait(1.5f);
        }

        Assert.Null(Focused);
        Click("ui/play");
        Assert.Equal(WindowManager.DialogViewID, Focused);
        Click("ui/later");
        Assert.Equal((null, run), (Focused, Runs.Data));

        var heroes = Get<HeroService>();
        // The chosen hero is noted before another is unlocked, since neither choosing that one nor
        // pressing Play may change him while the answer is "later".
        var (begun, other) = (heroes.SelectedHeroID, heroes.Heroes.Value.First(hero => hero.Locked.Value));
        heroes.Unlock(other.HeroID);
        // The new hero's window must be open and the key guard down before the clicks go on.
        Host.Until(() => Focused == MainMenuWindows.NewHero && !KeyGuard.IsUp);
        Click("ui/play");
        Click("ui/later");
        Dismiss();
        Open(MainMenuWindows.Heroes);
        Screen<HeroesController>().SetHeroForDetail(other);
        Click("ui/select");
        Click("ui/later");
        Dismiss();
        Assert.Equal((begun, run), (heroes.SelectedHeroID, Runs.Data));
        Click("ui/play");
        Click("ui/yes");
        WaitFor(GameScenes.Run);
        // Same object, so the old run was resumed and not rebuilt.
        Assert.Same(run, Runs.Data);
    }

    [Fact]
    public void Once_given_up_it_is_gone_even_if_the_game_is_killed_at_once()
    {
        Dismiss();
        // The kill follows without a wait, so giving up must have been stored by the time
        // GiveUpRun returns.
        GiveUpRun();
        Kill();
        Assert.False(Runs.ExistAdventure);
    }

    [Fact]
    public void Once_left_it_is_gone_even_if_the_game_is_killed_on_the_way_home()
    {
        Dismiss();
        Click("ui/yes");
        WaitFor(GameScenes.Run);
        Back();
        Click("ui/exit_run");
        Click("ui/yes");
        // Killed before the town has loaded; the run must be dropped on leaving, not on arrival.
        Kill();
        Assert.False(Runs.ExistAdventure);
    }

    private static void Leave(DIContainer services)
    {
        var levels = services.Get<UserProfileService>()!.LevelSystem;
        // Leaves the account one point short: with 90 needed and 0 held it adds 89, so that
        // whatever experience the chest gives brings the level.
        services.Get<ProductService>()!.AddProduct(ProductID.XPAccount, levels.NextLevelExperiences - levels.Experiences - 1);
        services.Get<MagicChestService>()!.Full();
        services.Get<AdventureService>()!.CreateAdventure(services.Get<DungeonService>()!.GetDungeon(2)!, difficulty: 0);
    }
}
