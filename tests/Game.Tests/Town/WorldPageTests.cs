/*
 * Checks the world page, the turning of pages around it, and the windows for dungeons,
 * difficulties and settings. Tests act either as a player would, by keys and clicks, or by calling
 * the UI methods of a view directly, and then read the result from DungeonService, from the page
 * scroller or from the texts shown. Where a dungeon has to count as finished they set its reached
 * room rather than play it. Several kill the game or load a scene to see what lasts.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The world page and its windows, as a player finds them who has won the first dungeon.</summary>
public sealed class WorldPageTests : RealTown
{
    /// <summary>
    /// Looked up on each use, so it is still right after a kill or a scene load.
    /// </summary>
    private static PageScroller Pages => World.First<HorizontalScrollSnapValidator>()!._scrollSnap;

    private static DungeonService Dungeons => Get<DungeonService>();

    [Fact]
    public void The_page_keys_pass_over_a_locked_page_and_stop_at_the_last_open_one()
    {
        // With 0 and 3 locked, PageDown jumps over 3 to 4 and stays there. PageUp then jumps back
        // over 3 to 2, goes on to 1 and stops, as only the locked 0 lies beyond.
        World.All<FooterMenuButton>().Where(button => button.Page is 0 or 3).ToList().ForEach(button => button.HandleLock(true));
        List<int> pages = [];
        foreach (var key in (Key[])[Key.PageDown, Key.PageDown, Key.PageUp, Key.PageUp, Key.PageUp])
        {
            Host.Press(key);
            Wait(0.5f);
            pages.Add(Pages.Page);
        }

        Assert.Equal([4, 4, 2, 1, 1], pages);
    }

    [Fact]
    public void In_their_window_the_page_keys_turn_the_dungeons_and_not_the_pages_behind_it()
    {
        Open(MainMenuWindows.Dungeons);
        Host.Press(Key.PageDown);
        Wait(0.3f);
        Click("ui/select");
        // The dungeon has changed and the page has not, so the key reached the window alone.
        Assert.Equal((2, Pages.StartPage), (Dungeons.CurrentDungeon.Value!.ID, Pages.Page));
    }

    [Fact]
    public void Escape_leads_back_to_the_gate_before_it_asks_to_quit()
    {
        Click("ui/page_perks");
        Wait(0.3f);
        Open(MainMenuWindows.Settings);
        Back();
        // The first Back closes only the window and leaves the page at 4. The second turns to the
        // gate, the third asks to quit and the fourth takes the question back.
        Assert.Equal((null, 4), (Focused, Pages.Page));
        Back();
        Assert.Equal((null, Pages.StartPage), (Focused, Pages.Page));
        Back();
        Assert.Equal(Manager.CloseWindow, Manager.FocusedWindow);
        Back();
        Assert.Null(Focused);
    }

    [Theory]
    [InlineData("ui/settings_language", MainMenuWindows.Languages)]
    [InlineData("ui/settings_credits", Windows.Credits)]
    public void A_click_beside_a_window_closes_that_one_alone_however_often_it_is_clicked_at_once(string button, string window)
    {
        Open(MainMenuWindows.Settings);
        Click(button);
        // A point just inside the panel's corner: a click there must not close the window.
        Devices.MousePosition = WindowNode.Of(Manager.FocusedWindow)!.Panel.Corners.LowerLeft + new Vector2(20);
        Host.Click();
        Assert.Equal(window, Focused);

        // From here the mouse is beside both windows, as the last click shows by closing Settings.
        // The two quick clicks before it may close the upper window only.
        MoveMouse(30);
        Host.Click();
        Host.Click();
        Wait(0.5f);
        Assert.Equal(MainMenuWindows.Settings, Focused);
        Host.Click();
        Assert.Null(Focused);
    }

    [Fact]
    public void A_locked_dungeon_says_what_to_finish_first_and_is_not_taken()
    {
        // From the second dungeon one step leads to the third, which is still locked.
        Dungeons.SelectDungeon(2);
        World.First<DungeonSelectorView>()!.UI_NextButtonClick();
        Host.Step();
        Assert.True(Shows("Finish Lanternwood first."));
        Assert.False(World.First<WorldPageView>()!._playButton!.Interactable);
        // Sets a choice that the refused selection in the window below must leave alone.
        Dungeons.SelectDungeon(1);

        Open(MainMenuWindows.Dungeons);
        var choice = World.First<SelectDungeonView>()!;
        // Two steps from the first dungeon reach the locked one. Selecting it keeps the window
        // open, and Back leaves dungeon 1 chosen.
        choice.UI_NextButtonClick();
        choice.UI_NextButtonClick();
        Host.Step(30);
        Assert.True(Shows("Finish Lanternwood first."));
        Click("ui/select");
        Assert.Equal(MainMenuWindows.Dungeons, Focused);
        Back();
        Assert.Equal(1, Dungeons.CurrentDungeon.Value!.ID);

        Open(MainMenuWindows.Dungeons);
        // One step stops at the second, which is open, so selecting it closes the window and takes
        // effect.
        choice.UI_NextButtonClick();
        Click("ui/select");
        Assert.Equal((null, 2), (Focused, Dungeons.CurrentDungeon.Value!.ID));
    }

    [Fact]
    public void After_a_kill_the_town_offers_the_dungeon_that_is_not_won_yet()
    {
        Open(MainMenuWindows.Dungeons);
        World.First<SelectDungeonView>()!.UI_NextButtonClick();
        Click("ui/select");
        Kill();
        Assert.Equal(2, Dungeons.CurrentDungeon.Value!.ID);
        Assert.True(Shows("Recommended: guild level 2. Better gear makes up for it."));

        // Going back to the finished dungeon counts only until the game ends: after the next kill
        // the town offers the second again.
        World.First<DungeonSelectorView>()!.UI_PreviousButtonClick();
        Assert.Equal(1, Dungeons.CurrentDungeon.Value!.ID);
        Kill();
        Assert.Equal(2, Dungeons.CurrentDungeon.Value!.ID);
    }

    [Fact]
    public void Settings_count_at_once()
    {
        Host.Click((Node)World.ByName("ui/settings")!);
        Host.Step(30);
        Assert.True(Shows("Graphics"));
        // Turned on first, so that the click on the switch has something to turn off.
        Quendal.Engine.Host.FullScreen = true;
        Host.Step();
        Click(World.First<FullScreenSwitch>()!);
        Assert.False(Quendal.Engine.Host.FullScreen);
        World.First<AppSettingsView>()!._musicVolumeSlider.Value = 0;
        Click("ui/settings_language");
        Click("ui/language_russian");
        Assert.True(Shows("Русский") && Shows("Графика") && Shows("Высокая"));
        // Read from the preferences, so moving the slider must have written the value and not just
        // changed the sound.
        Assert.Equal(0, Preferences.Float("MusicVolume"));
        Back();
        Assert.Equal(MainMenuWindows.Settings, Focused);
        // The settings window lay behind the language list and must have changed its texts as
        // well.
        Assert.True(Shows("Русский") && !Shows("English"));
    }

    [Fact]
    public void The_portrait_tells_the_way_to_the_next_level()
    {
        Host.Click((Node)World.First<XPTooltip>()!.Object);
        Assert.True(Shows("0/90"));
    }

    [Fact]
    public void A_difficulty_opens_with_the_account_or_with_everything_finished_below()
    {
        Open(MainMenuWindows.GameDifficulty);
        var choice = World.First<SelectDungeonDifficultyView>()!;
        // Refused: the account is too low and the dungeons of difficulty 0 are not all finished,
        // so the difficulty stays at 0.
        choice.UI_SetDifficulty(1);
        choice.UI_Select();
        Host.Step();
        Assert.True(Shows("Opens at guild level 15."));
        Assert.Equal(0, Dungeons.CurrentDifficulty.Value);

        // Finishes every dungeon of the menu at difficulty 0. The account level stays as it was,
        // so this alone must open difficulty 1.
        foreach (var dungeon in Dungeons.GetDungeonsInMenu())
            Dungeons.SetReachedRoom(dungeon.ID, 0, 99);
        choice.UI_SetDifficulty(1);
        choice.UI_Select();
        Host.Step(30);
        Assert.Equal(1, Dungeons.CurrentDifficulty.Value);
        Assert.Null(Manager.FocusedWindow);
    }

    [Fact]
    public void A_tap_selects_a_difficulty_or_says_what_opens_it_and_keys_begin_on_the_one_in_force()
    {
        Open(MainMenuWindows.GameDifficulty);
        Assert.True(Shows("Finish Hard, or reach guild level 80.") && Shows("Finish Nightmare, or reach guild level 80."));
        // A locked card answers with its condition and keeps the window open; the open one below
        // is taken at a tap and closes it.
        Click("difficulty/medium_title");
        Assert.True(Shows("Opens at guild level 15."));
        Assert.Equal((MainMenuWindows.GameDifficulty, 0), (Focused, Dungeons.CurrentDifficulty.Value));
        Click("difficulty/easy_title");
        Assert.Null(Focused);

        foreach (var dungeon in Dungeons.GetDungeonsInMenu())
            Dungeons.SetReachedRoom(dungeon.ID, 0, 99);
        Dungeons.SelectDifficulty(1);
        // The order matters. F1 only brings the cursor to the difficulty in force, so Enter takes
        // 1 again; from that 1 the arrow in the second round goes up to 0.
        foreach (var (keys, difficulty) in ((Key[], int)[])[([Key.F1, Key.Enter], 1), ([Key.UpArrow, Key.Enter], 0)])
        {
            Open(MainMenuWindows.GameDifficulty);
            foreach (var key in keys)
            {
                Host.Press(key);
                Wait(0.7f);
            }
            Assert.Equal((null, difficulty), (Focused, Dungeons.CurrentDifficulty.Value));
        }
    }

    [Fact]
    public void A_level_gained_in_town_takes_the_lock_off_its_difficulty()
    {
        Assert.Equal(4, Locks());
        // Each gift is one point more than the level still lacks: with 90 needed and 0 held it is
        // 91. Dismiss clears the windows of each new level. The loop ends at CurrentLevel 14,
        // where the lock that names guild level 15 must be off.
        for (var levels = Get<UserProfileService>().LevelSystem; levels.CurrentLevel < 14; Dismiss())
            Give(ProductID.XPAccount, levels.NextLevelExperiences + 1 - levels.Experiences);
        Assert.Equal(3, Locks());

        int Locks()
        {
            Open(MainMenuWindows.GameDifficulty);
            // The pattern is false for null too, so a card without a lock counts as open.
            var locks = World.All<DungeonDifficultyView>().Count(card => card._lockParent is { Active: true });
            Back();
            return locks;
        }
    }

    [Fact]
    public void Whoever_only_looks_at_difficulties_and_dungeons_keeps_his_own()
    {
        Dungeons.SelectDungeon(2);
        Open(MainMenuWindows.GameDifficulty);
        // Shows difficulty 2 without UI_Select, so Back has to drop it.
        World.First<SelectDungeonDifficultyView>()!.UI_SetDifficulty(2);
        Back();
        Open(MainMenuWindows.Dungeons);
        Back();
        Assert.Equal((2, 0), (Dungeons.CurrentDungeon.Value!.ID, Dungeons.CurrentDifficulty.Value));
    }

    [Theory]
    [InlineData("https://example.org/meet", 1)]
    [InlineData("file:///etc/passwd", 0)]
    public void The_community_button_comes_with_its_setting_and_opens_web_pages_only(string address, int opened)
    {
        // Without the setting there is no button at all.
        Assert.Empty(Playing.Hands.ButtonsFor("ui/community"));
        // Set before the menu is loaded again, since the button comes with the loading. For the
        // second address it comes too, but a click on it opens nothing.
        Host.Set("CommunityPage", address);
        Scenes.Load(GameScenes.MainMenu);
        Host.Step(2);
        WaitFor(GameScenes.MainMenu);
        Click("ui/community");
        Assert.Equal(Enumerable.Repeat(address, opened), Host.Links);
    }

    [Fact]
    public void However_often_Play_is_pressed_it_begins_one_run_and_an_unfinished_one_is_offered_again()
    {
        var play = (Node)World.ByName("ui/play")!;
        Host.Click(play);
        Host.Step(2);
        var run = Runs.Data;
        Assert.Equal((2, 0), (run!.DungeonID, run.Difficulty));
        // The second click comes while the first is still leading into the run. It must find the
        // same run object and not begin another.
        Host.Click(play);
        Host.Step(5);
        Assert.Same(run, Runs.Data);
        Host.Until(() => Scenes.Active == GameScenes.Run && ScreenFader.LoadingDone);

        ComeBack();
        // Compared by dungeon and seed, so the check also holds if the run was read back as a new
        // object.
        Assert.Equal((run.DungeonID, run.Seed), (Runs.Data!.DungeonID, Runs.Data.Seed));
        Assert.True(Manager.IsDialogOpened);
        Wait(0.5f);
        GiveUpRun();
        Assert.False(Runs.ExistAdventure);
    }
}
