/*
 * Plays the main menu through its real windows and views, and checks both the labels on screen and
 * the state of the services behind them. The constructor starts a host for each test and waits in
 * Arrive until the menu listens; Dispose ends it. Between an action and its check the host must be
 * stepped, once for a changed text and about thirty times for a window that opens or closes. Tests
 * set progress directly in DungeonService where playing for it would take too long.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.UI;

/// <summary>The main menu of the real game, as a new player finds it.</summary>
public sealed class TownTests : IDisposable
{
    private readonly TestHost _host = new();

    public TownTests()
    {
        // Has to come before the load, since it decides that a newcomer is led to the main menu.
        GameScenes.Define(newcomersBegin: GameScenes.MainMenu);
        _host.Load(GameScenes.Terms);
        Arrive();
    }

    /// <summary>
    /// Looked up at each use and not stored, so that after a restart the services of the new start
    /// are found.
    /// </summary>
    private static WindowManager Windows => Get<WindowManager>();

    private static DungeonService Dungeons => Get<DungeonService>();

    private static AdventureService Runs => Get<AdventureService>();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_locked_dungeon_says_what_to_finish_first_and_is_not_taken()
    {
        World.First<DungeonSelectorView>()!.UI_NextButtonClick();
        _host.Step();
        Assert.True(Shows("Finish Old Gate first."));
        Assert.False(World.First<WorldPageView>()!._playButton!.Interactable);
        Dungeons.SelectDungeon(1);

        Windows.Open(MainMenuWindows.Dungeons);
        _host.Step(30);
        var choice = World.First<SelectDungeonView>()!;
        choice.UI_NextButtonClick();
        choice.UI_NextButtonClick();
        _host.Step(30);
        Assert.True(Shows("Finish Lanternwood first."));
        Close();
        // Closing the window is what takes the dungeon shown, but a locked one leaves the former
        // choice, here 1, in place.
        Assert.Equal(1, Dungeons.CurrentDungeon.Value!.ID);

        // Room 99 on difficulty 0 makes dungeon 1 count as finished, which opens dungeon 2. The
        // view found before is used again after the window reopens.
        Dungeons.SetReachedRoom(1, 0, 99);
        Windows.Open(MainMenuWindows.Dungeons);
        _host.Step(30);
        choice.UI_NextButtonClick();
        Close();
        Assert.Equal(2, Dungeons.CurrentDungeon.Value!.ID);
    }

    [Fact]
    public void Settings_count_at_once()
    {
        _host.Click((Node)World.ByName("ui/settings")!);
        _host.Step(30);
        Assert.True(Shows("Graphics"));
        World.First<CurrentLanguageView>()!.UI_Previous();
        World.First<AppSettingsView>()!._musicVolumeSlider.Value = 0;
        _host.Step();
        Assert.True(Shows("Русский") && Shows("Графика") && Shows("Высокая"));
        // Read from the stored preferences while the window is still open: no closing or
        // confirming is needed.
        Assert.Equal(0, Preferences.Float("MusicVolume"));
        World.First<CurrentLanguageView>()!.UI_Next();
        _host.Step();
        Assert.True(Shows("English"));
    }

    [Fact]
    public void The_portrait_tells_the_way_to_the_next_level()
    {
        _host.Click((Node)World.First<XPTooltip>()!.Object);
        Assert.True(Shows("0/100"));
    }

    [Fact]
    public void A_difficulty_opens_with_the_account_or_with_everything_finished_below()
    {
        Windows.Open(MainMenuWindows.GameDifficulty);
        _host.Step(30);
        var choice = World.First<SelectDungeonDifficultyView>()!;
        choice.UI_SetDifficulty(1);
        choice.UI_Select();
        _host.Step();
        Assert.True(Shows("Opens at account level 15."));
        Assert.Equal(0, Dungeons.CurrentDifficulty.Value);

        // The second way in: the account's level is still too low, but every dungeon of the menu
        // is now finished on difficulty 0, so the same two calls succeed and close the window.
        foreach (var dungeon in Dungeons.GetDungeonsInMenu())
            Dungeons.SetReachedRoom(dungeon.ID, 0, 99);
        choice.UI_SetDifficulty(1);
        choice.UI_Select();
        _host.Step(30);
        Assert.Equal(1, Dungeons.CurrentDifficulty.Value);
        Assert.Null(Windows.FocusedWindow);
    }

    [Fact]
    public void Whoever_only_looks_at_difficulties_and_dungeons_keeps_his_own()
    {
        Dungeons.SetReachedRoom(1, 0, 99);
        Dungeons.SelectDungeon(2);
        Windows.Open(MainMenuWindows.GameDifficulty);
        _host.Step(30);
        // Only UI_Select takes a difficulty. This one is shown and then left by closing, so
        // difficulty 0 must remain.
        World.First<SelectDungeonDifficultyView>()!.UI_SetDifficulty(2);
        Close();
        Windows.Open(MainMenuWindows.Dungeons);
        _host.Step(30);
        Close();
        Assert.Equal((2, 0), (Dungeons.CurrentDungeon.Value!.ID, Dungeons.CurrentDifficulty.Value));
    }

    [Fact]
    public void What_is_not_built_yet_says_so()
    {
        foreach (var place in (string[])["ui/page_shop", "ui/quests"])
        {
            Assert.False(Shows("Not built yet. The masons are on it."));
            _host.Click((Node)World.ByName(place)!);
            _host.Step();
            Assert.True(Shows("Not built yet. The masons are on it."));
            // Long enough for the message to vanish; otherwise the next place would fail at the
            // check that it is not yet shown.
            _host.Step(150);
        }
    }

    [Fact]
    public void However_often_Play_is_pressed_it_begins_one_run_and_an_unfinished_one_is_offered_again()
    {
        var play = (Node)World.ByName("ui/play")!;
        _host.Click(play);
        _host.Step(2);
        var run = Runs.Data;
        Assert.Equal((1, 0), (run!.DungeonID, run.Difficulty));
        _host.Click(play);
        _host.Step(5);
        // The second click falls into the change of scenes. The same object, not merely an equal
        // one, proves that no other run was begun.
        Assert.Same(run, Runs.Data);
        _host.Until(() => Scenes.Active == GameScenes.Run && ScreenFader.LoadingDone);

        _host.Restart();
        GameScenes.Define(newcomersBegin: GameScenes.MainMenu);
        _host.Load(GameScenes.Terms);
        Arrive();
        // After the restart the run is read from the save and is another object, so its dungeon
        // and seed are compared instead.
        Assert.Equal((run.DungeonID, run.Seed), (Runs.Data!.DungeonID, Runs.Data.Seed));
        Assert.True(Windows.IsDialogOpened);
        Windows.Dialog!.UI_NegativeClick();
        _host.Step();
        Assert.False(Runs.ExistAdventure);
    }

    /// <summary>When the curtain is open and buttons listen again.</summary>
    private void Arrive()
    {
        _host.Until(() => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone);
        _host.Step(2);
    }

    private void Close()
    {
        SceneParts.CloseWindow();
        _host.Step(30);
    }

    private static T Get<T>() => Workflow.Instance.DIContainer.Get<T>()!;

    /// <summary>
    /// The whole text must match, full stop included; a part of a label is not found.
    /// </summary>
    private static bool Shows(string text) => World.All<Label>().Any(label => label.Text == text);
}
