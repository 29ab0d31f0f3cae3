/*
 * Checks when the pause opens over a running game, what it and the windows above it show, and how
 * a run is left through it. The base constructor has already brought a new player into his first
 * run, and xUnit builds a new instance for each case, so each begins there. Back opens the pause
 * when no window is open and otherwise closes the topmost one. Results are read from the focused
 * window, from Clock.Scale, which is 0 while the game stands still, and from Runs.Data, which is
 * null once the run is given up.
 */
using System.Text.RegularExpressions;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The pause, and the way out of a run.</summary>
public sealed partial class PauseTests : RealRun
{
    [Fact]
    public void The_pause_button_opens_the_pause_and_leaves_the_death_offer_alone()
    {
        // Found by its picture; Single also fails if a second button bears the same one.
        var button = World.All<Button>().Single(control => control.Object.GetBelow<Image>().Any(image => image.Sprite == Icons.Pause));
        Click(button);
        Assert.Equal("Pause", Focused);
        MoveMouse(30);
        Host.Click();
        Wait(0.3f);
        Assert.Null(Focused);

        World.First<PlayerCharacter>()!.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
        Host.Until(() => Focused == Windows.GameDeath);
        // let go in the offer's first frame, before its shade covers the button
        button.Click();
        // The count shows that the pause has not opened underneath the offer either, which the
        // focus alone would not tell.
        Assert.Equal((Windows.GameDeath, 1), (Focused, Manager.OpenedWindows.Count));
    }

    [Fact]
    public void Escape_counts_from_the_first_sight_of_a_room()
    {
        Host.Until(() => ScreenFader.LoadingDone);
        // The curtain is closed and opened again so that the key can be pressed at a known point
        // of the fade, with the room just coming into sight.
        World.First<ScreenFader>()!.Close(0);
        World.First<ScreenFader>()!.Open();
        Host.Until(() => World.First<ScreenFader>()!.Opacity < 0.7f);
        Host.Press(Key.Escape);
        // The key is not answered in the same frame, but it is kept: the pause has to follow
        // within a second without another press.
        Assert.Null(Focused);
        Host.Until(() => Focused == "Pause", limit: 1);
    }

    [Fact]
    public void The_help_opens_on_top_of_the_pause_and_leads_back_to_it()
    {
        Back();
        Click("ui/help");
        Assert.Equal((Windows.Help, 0), (Focused, Clock.Scale));
        Assert.True(Shows("F11") && Shows(Localization.Get("ui/help_parry")));
        Host.Press(Key.PageDown);
        // F11 stands on the first page, so its absence proves that the page was turned and not
        // merely lengthened.
        Assert.True(Shows(Localization.Get("ui/help_armour")) && !Shows("F11"));
        Back();
        Assert.Equal("Pause", Focused);
    }

    [Fact]
    public void A_card_beside_the_pointer_tells_what_a_power_up_does()
    {
        const int bounce = 2005;
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(bounce, 1), ignoreAnalytics: false);
        Back();
        var slot = World.First<GamePauseView>()!.Object.GetBelow<PowerUpController>(inactiveToo: false).Single(card => card.PowerUpID.ID == bounce).Object;
        Assert.Equal(
            ["Bounce", "Shots bounce off walls. Bounces: 3. The walls are used to it."],
            ReadCard((Node)slot.GetBelow<Button>(inactiveToo: false).First().Object));
    }

    [Theory]
    [InlineData(400, 640)]
    [InlineData(540, 960)]
    [InlineData(1280, 720)]
    public void Up_from_where_the_pause_begins_leads_to_the_power_ups_and_not_to_the_cross(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        // Without a power-up the pause would have no card above its buttons to go up to.
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(2005, 1), ignoreAnalytics: false);
        Back();
        Wait(1);
        Assert.Equal("ui/continue", CanvasInput.Hovered!.Object.Name);
        Host.Press(Key.W);
        Wait(0.5f);
        Assert.NotNull(CanvasInput.Hovered!.Object.GetAbove<PowerUpController>());
    }

    [Fact]
    public void The_run_and_its_pause_follow_the_language_that_is_chosen_over_them()
    {
        const int bounce = 2005;
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(bounce, 1), ignoreAnalytics: false);
        var curses = Get<CurseModule>();
        // Full corruption is what frees a slot, and a curse can be added once there is an unused
        // one.
        curses.Corruption.Value = curses.Corruption.MaxValue;
        Host.Until(() => curses.AnyUnussedSlot);
        curses.AddCurse(Get<CurseService>().GetCurse(Get<GameDesignDatabase>().Curses.Keys.First()), show: false);
        Wait(0.5f);
        Assert.Null(Focused);
        var slot = World.All<CurseSlotView>().Single(slot => slot.IsShowed).Object.GetBelow<HoverTip>().Single();
        var curse = slot.Text;
        Back();
        Tongue.Change("ru");
        // Four Latin letters in a row betray a text left untranslated; shorter ones, such as F11,
        // may stand in a Russian label.
        Assert.DoesNotContain(World.All<Label>(), label => LatinWord().IsMatch(label.Text));
        var gain = ReadGain();
        Tongue.Change("cs");
        Assert.True(Shows("Stará brána, Lehká, místnost: Vchod"));
        MoveMouse(30);
        // Compared line by line, Czech against Russian: a single line that stayed the same in both
        // fails the test.
        Assert.All(ReadGain().Zip(gain), line => Assert.NotEqual(line.Second, line.First));
        Back();
        Assert.NotEqual(curse, slot.Text);

        // Looks for the card anew at each call, so it does not depend on the same objects
        // surviving a change of language.
        List<string> ReadGain() => ReadCard((Node)World.First<GamePauseView>()!.Object.GetBelow<PowerUpController>()
            .Single(card => card.PowerUpID.ID == bounce).Object.GetBelow<Button>().First().Object);
    }

    [Fact]
    public void Whoever_turns_to_another_program_finds_the_game_paused_but_not_between_two_rooms()
    {
        Turn();
        Assert.Equal("Pause", Manager.FocusedWindow!.ID);
        Assert.True(Shows("Old Gate, Easy, room: Entrance"));
        Assert.Equal(0, Clock.Scale);
        // A second loss of focus while the pause is open must not stack another one: a single
        // continue below has to leave no window.
        Turn();
        World.First<GamePauseView>()!.UI_ContinueClick();
        Assert.Null(Manager.FocusedWindow);

        // the lid of a laptop closed in the middle of a fight
        Host.Sleep(TimeSpan.FromHours(1));
        Assert.Equal("Pause", Focused);
        World.First<GamePauseView>()!.UI_ContinueClick();

        // From here on the room counts as finished, and turning away must no longer open the
        // pause.
        Get<MapEventsModule>().InvokeRoomFinished();
        Turn();
        Assert.Null(Manager.FocusedWindow);
    }

    [Fact]
    public void Behind_the_curtain_no_key_stops_the_game()
    {
        var map = Get<MapDataModule>();
        Manager.Open("Pause");
        Get<LevelLoaderModule>().ReachEndPortal(left: true, delay: 0);
        // Nine presses 0.15 seconds apart, Escape and Backspace by turns, cover about 1.35 seconds
        // of the change of rooms. The pause that was open before is gone by the first check as
        // well.
        for (var i = 0; i < 9; i++)
        {
            Host.Press(i % 2 == 0 ? Key.Escape : Key.Backspace);
            Wait(0.15f);
            Assert.Null(Manager.FocusedWindow);
        }

        Host.Until(() => MapEventsModule.IsRoomPrepared && ScreenFader.LoadingDone, limit: 10);
        Wait(0.1f);
        Assert.Equal(1, map.CurrentRoomIndex);
        Host.Press(Key.Escape);
        Assert.Equal("Pause", Manager.FocusedWindow!.ID);
    }

    [Fact]
    public void A_walking_key_held_while_the_window_closes_counts_at_once()
    {
        var hero = World.First<PlayerCharacter>()!.Object;
        Back();
        var before = hero.Position;
        // The key goes down while the pause is still open and is not pressed again, so the
        // movement has to come from its being held.
        Host.Hold("Gameplay", "MovementRight");
        Back();
        Wait(0.3f);
        Assert.True(hero.Position.X > before.X + 0.5f);
    }

    [Fact]
    public void A_run_can_be_left_but_never_the_first_one()
    {
        Manager.Open("Pause");
        var pause = World.First<GamePauseView>()!;
        pause.UI_ExitClick();
        Assert.True(Shows("The first run cannot be left. It is short."));
        // Even the affirmative answer leaves the run alone here, because the dialog only explains
        // the refusal.
        Manager.Dialog!.UI_PositiveClick();
        Assert.NotNull(Runs.Data);

        // From now on this no longer counts as the first run, and the same button asks a real
        // question.
        Get<TutorialService>().Tutorial.ForestTutorialPart.Done = true;
        pause.UI_ExitClick();
        Manager.Dialog.UI_NegativeClick();
        Assert.NotNull(Runs.Data);
        pause.UI_ExitClick();
        Manager.Dialog.UI_PositiveClick();
        // The run is gone at once, before the main menu has been loaded.
        Assert.Null(Runs.Data);
        Host.Until(() => Scenes.Active == GameScenes.MainMenu);
    }

    /// <summary>Both in frames: from the question to the direction, and from there to the press.</summary>
    [Theory]
    [InlineData("<Gamepad>/buttonSouth", 20, 3)]
    [InlineData("<Gamepad>/buttonSouth", 20, 4)]
    [InlineData("<Gamepad>/buttonSouth", 5, 5)]
    [InlineData("<Keyboard>/enter", 1, 12)]
    [InlineData("<Keyboard>/enter", 10, 1)]
    public void Whoever_is_quick_to_say_yes_leaves_the_run(string press, int before, int between)
    {
        Get<TutorialService>().Tutorial.ForestTutorialPart.Done = true;
        Manager.Open("Pause");
        Wait(1);
        World.First<VirtualCursor>()!.MoveTo(Playing.Hands.ButtonsFor("ui/exit_run").First());
        Wait(0.3f);
        Tap(press);
        Assert.True(Manager.IsDialogOpened);

        Host.Step(before);
        Devices.Of(Key.LeftArrow).IsPressed = true;
        Host.Step(2);
        Devices.Of(Key.LeftArrow).IsPressed = false;
        // With a single frame between the direction and the press, the choice has to have moved
        // already, or the tap would answer no.
        Host.Step(between);
        Tap(press);
        Assert.Null(Runs.Data);
    }

    /// <summary>
    /// Focus is lost and regained without a frame between, so the step afterwards is the first in
    /// which the game can respond.
    /// </summary>
    private void Turn()
    {
        Host.Focus(false);
        Host.Focus(true);
        Host.Step();
    }

    [GeneratedRegex("[A-Za-z]{4}")]
    private static partial Regex LatinWord();
}
