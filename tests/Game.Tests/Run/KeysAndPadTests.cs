/*
 * Plays through windows, death and result with keys and gamepad buttons, and checks where the
 * cursor stands, what has the focus and what a press sets off. Controls written as paths go
 * through Tap and Devices.Find, values of Key through Host.Press and Devices.Of. To get to a
 * window quickly, tests set the state directly: Fall empties the hero's hits, FinishMap ends the
 * run, Go puts the cursor on a control. The waits belong to what is tested, because some windows
 * ignore or question a press that comes too soon after they open.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>A player who never touches the mouse.</summary>
public sealed class KeysAndPadTests : RealRun
{
    private const string Enter = "<Keyboard>/enter", South = "<Gamepad>/buttonSouth", Start = "<Gamepad>/start";

    [Theory]
    [InlineData(Enter)]
    [InlineData(South)]
    public void One_press_for_each_window_leads_from_the_result_into_the_next_run(string control)
    {
        Get<TutorialService>().Tutorial.EquipTutorialPart.Done = true;
        // The first tap tells the game which device is in use, before the result opens.
        Tap(control);
        Get<DungeonService>().SetReachedRoom(dungeonID: 1, difficulty: 0, roomIndex: 3);
        Get<DungeonInventory>().Put(ProductID.XPDungeon, 100, ItemRarity.Common, ignoreAnalytics: true); // as much as the second dungeon recommends
        Screen<GameResultController>().FinishMap(gameOver: false);
        Wait(8);
        Tap(control); // wears what is better
        Tap(control);
        WaitFor(GameScenes.MainMenu);
        // Presses are counted from the moment the town's opening scene is over.
        Host.Until(() => !World.First<NewLampMoment>()!.IsPlaying);
        Wait(1);

        // One press, then 2 s for whatever it opens. The limit is checked before the press, so
        // twenty are allowed, and the cursor must rest on something each time, or a player without
        // a mouse would be stuck.
        for (var presses = 0; Scenes.Active == GameScenes.MainMenu && !Runs.ExistAdventure; presses++)
        {
            Assert.True(presses < 20, $"Nothing leads on from {Focused ?? "the town"}");
            Assert.NotNull(CanvasInput.Hovered);
            Tap(control);
            Wait(2);
        }

        WaitFor(GameScenes.Run);
    }

    [Fact]
    public void Keys_held_since_the_fight_leave_the_ring_of_the_result_where_it_is()
    {
        // The keys are never let go in this test, so they are still down when the result opens. A
        // cursor that followed them would have left the button by the time Enter is pressed.
        foreach (var key in (Key[])[Key.W, Key.D])
            Devices.Of(key).IsPressed = true;
        Wait(0.5f);
        Screen<GameResultController>().FinishMap(gameOver: false);
        Wait(8);
        Tap(Enter);
        WaitFor(GameScenes.MainMenu);
    }

    /// <summary>Whoever knows what comes does not wait until the cards lie still.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.1f)]
    [InlineData(0.2f)]
    [InlineData(0.3f)]
    [InlineData(0.5f)]
    public void Of_cards_to_choose_from_the_keys_never_take_another_than_they_lead_to(float after)
    {
        Wait(1);
        Get<PowerUpModule>().TriggerDrawNewPowerUp(3);
        Host.Until(() => Focused == Windows.PowerUpSelection);
        var offer = World.First<PowerUpSelectionController>()!;
        var last = offer.PowerUps.Value[2];
        // The shorter delays press keys while the cards still move.
        Wait(after);
        // From the first card two steps right lead to index 2, the card remembered as last.
        Host.Press(Key.D);
        Host.Press(Key.D);
        // Early presses may be ignored, so Enter is repeated until the window closes; whichever
        // press is taken, it must choose index 2 and nothing else.
        for (var presses = 0; Focused is not null; presses++)
        {
            Assert.True(presses < 12);
            Host.Press(Key.Enter);
            Wait(0.1f);
        }

        Assert.Equal([2], offer.SelectedIndexes);
        Assert.Contains(last.ID, Get<PowerUpModule>().ActivePowerUps.Select(powerUp => powerUp.PowerUpID.ID));
    }

    /// <summary>In a fight a button is held for a charged shot, but here there is nothing to lose.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1)]
    public void A_curse_s_card_is_closed_by_the_first_press_after_a_breath_however_long_it_is(float length)
    {
        Tap(South);
        Get<CurseModule>().AddCurse(Get<CurseService>().GetCurse(1), show: true);
        Host.Until(() => Focused == Windows.GainCurse);
        Wait(1);
        // Pressed and released by hand instead of with Tap, so that the hold lasts as long as the
        // row says: 0.1 s as a tap, 1 s as a hold.
        Devices.Find(South)!.IsPressed = true;
        Wait(length);
        Devices.Find(South)!.IsPressed = false;
        Wait(0.5f);
        Assert.Null(Focused);
    }

    [Fact]
    public void Start_pauses_the_run_and_goes_on_with_it_and_in_the_town_opens_the_settings()
    {
        Tap(Start);
        Wait(0.3f);
        Assert.Equal("Pause", Focused);
        Tap(Start);
        Wait(0.3f);
        Assert.Null(Focused);

        Get<TutorialService>().Tutorial.EquipTutorialPart.Done = true;
        Screen<GameResultController>().FinishMap(gameOver: false);
        Wait(8);
        Tap(South); // wears what is better
        Tap(South);
        WaitFor(GameScenes.MainMenu);
        Host.Until(() => !World.First<NewLampMoment>()!.IsPlaying);
        Wait(1);
        // With the quests open, Start must not bring up the settings; after Back, the same button
        // has to.
        Click("ui/quests");
        Tap(Start);
        Assert.NotEqual(MainMenuWindows.Settings, Focused);
        Back();
        Tap(Start);
        Assert.Equal((MainMenuWindows.Settings, false), (Focused, Runs.ExistAdventure));
    }

    [Fact]
    public void The_back_button_closes_a_message_that_has_only_one_answer()
    {
        Tap(Start);
        Wait(0.3f);
        Click("ui/exit_run");
        Assert.Equal(WindowManager.DialogViewID, Focused);
        // The message lies over the pause window, so closing it returns the focus there and not to
        // the fight.
        Tap("<Gamepad>/buttonEast");
        Wait(0.3f);
        Assert.Equal("Pause", Focused);
    }

    [Fact]
    public void The_charged_shot_shows_the_key_of_the_device_in_use()
    {
        // The last device touched decides the label: Enter brings "Space", the gamepad's button
        // replaces it with "RT".
        Tap(Enter);
        Assert.True(Shows("Space"));
        Tap(South);
        Assert.False(Shows("Space"));
        Assert.True(Shows("RT"));
    }

    /// <summary>He never pauses, and the cursor waits on the way back that costs nothing.</summary>
    [Theory]
    [InlineData("<Keyboard>/space", Key.S, Key.W)]
    [InlineData(South, Key.DownArrow, Key.UpArrow)]
    public void Whoever_presses_on_as_he_falls_buys_and_ends_nothing_unawares_but_leads_the_cursor_at_once_and_is_soon_heard(string control, Key down, Key up)
    {
        // Compared at the end, to show that none of the hasty presses has bought a revival.
        var gems = Count(ProductID.Gems);
        Fall();
        // For 0.9 s of real time the control is tapped again and again, and the death window must
        // stay.
        for (var opened = Clock.RealTime; Clock.RealTime - opened < 0.9f; Wait(0.07f))
        {
            // In the middle of it the cursor goes down to giving up and back, which shows that
            // directions work while presses are still ignored. The wait of 0.15 s carries the time
            // past 0.5, so this happens once.
            if (Clock.RealTime - opened is > 0.4f and < 0.5f)
            {
                Host.Press(down);
                Wait(0.15f);
                Assert.Equal("ui/give_up", CanvasInput.Hovered!.Object.Name);
                Host.Press(up);
            }

            Tap(control);
            Assert.Equal(Windows.GameDeath, Focused);
        }

        // From here a press has to count within 0.4 s, seen by the window going or an advert
        // showing.
        Host.Until(() =>
        {
            Tap(control);
            return Focused != Windows.GameDeath || Host.Adverts.Showing is not null;
        }, limit: 0.4f);
        Host.Until(() => World.First<PlayerCharacter>() is { IsAlive: true }, limit: 30);
        Assert.Equal(gems, Count(ProductID.Gems));
    }

    [Fact]
    public void Whoever_turns_from_the_way_back_in_haste_is_asked_before_the_run_ends()
    {
        Fall();
        // After 1.1 s a press is heard, but giving up still asks first. South then answers the
        // question so that the run stays, with the cursor away from giving up; 1.5 s later the
        // same steps end the run unasked.
        Wait(1.1f);
        GiveUp();
        Assert.Equal(WindowManager.DialogViewID, Focused);
        Tap(South);
        Wait(0.5f);
        Assert.Equal(Windows.GameDeath, Focused);
        Assert.NotEqual("ui/give_up", CanvasInput.Hovered!.Object.Name);
        Wait(1.5f);
        GiveUp();
        Assert.Equal(Windows.GameResult, Focused);

        // The stick is back in the middle before South is pressed, so the press meets a cursor at
        // rest.
        void GiveUp()
        {
            Devices.Find("<Gamepad>/leftStick")!.Stick = -Vector2.UnitY;
            Wait(0.1f);
            Devices.Find("<Gamepad>/leftStick")!.Stick = default;
            Tap(South);
            Wait(0.3f);
        }
    }

    [Fact]
    public void A_key_that_is_held_keeps_nobody_from_the_revive_and_the_first_Enter_counts_also_after_the_mouse()
    {
        MoveMouse(40);
        // Held from before the fall until after the mouse has moved, the key must not pass for
        // keys in use. The single Enter after its release has to start the advert.
        Devices.Of(Key.A).IsPressed = true;
        Fall();
        Wait(1);
        MoveMouse(50);
        Assert.False(CursorHome.KeysInUse);
        Devices.Of(Key.A).IsPressed = false;
        Tap(Enter);

        // a second Enter takes the notice, and the fight goes on
        Host.Until(() => Host.Adverts.Showing is not null);
        Tap(Enter);
        Host.Until(() => World.First<PlayerCharacter>() is { IsAlive: true }, limit: 1.5f);
        Assert.Equal((null, 1), (Focused, Clock.Scale));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_find_in_the_result_does_not_keep_the_cursor_from_the_way_back_to_town(float walksOnFor)
    {
        const int axe = 1001001;
        Tap(South);
        Get<DungeonInventory>().Put(axe, 1, ItemRarity.Common, ignoreAnalytics: true);
        var stick = Devices.Find("<Gamepad>/leftStick")!;
        // In the second row the stick still points up while the result opens, as if the hero were
        // walking on. Both rows then rest for 2 s, and one press must lead to town instead of to
        // the axe.
        stick.Stick = walksOnFor > 0 ? Vector2.UnitY : default;
        Screen<GameResultController>().FinishMap(gameOver: false);
        Wait(walksOnFor);
        stick.Stick = default;
        Wait(2);
        Tap(South);
        WaitFor(GameScenes.MainMenu);
    }

    [Fact]
    public void Sideways_the_cursor_keeps_to_the_ways_back_and_only_down_leads_to_giving_up()
    {
        Fall();
        Host.Press(Key.F1);
        Wait(1);
        var offer = World.First<GameDeathView>()!;
        // The three steps build on one another: right to the price, from there left to the advert,
        // from there down to giving up.
        Assert.Same(offer._revivePrice, After(Key.RightArrow).GetAbove<PaymentPriceController>());
        Assert.Same(offer._adsRevivePrice, After(Key.LeftArrow).GetAbove<PaymentPriceController>());
        Assert.Equal("ui/give_up", After(Key.DownArrow).Name);

        // Reports the control under the cursor 0.4 s after the key, when the move is done.
        SceneObject After(Key key)
        {
            Host.Press(key);
            Wait(0.4f);
            return CanvasInput.Hovered!.Object;
        }
    }

    [Fact]
    public void Left_and_right_step_a_slider_and_the_cursor_returns_to_the_button_that_opened_the_window()
    {
        Back();
        Wait(0.3f);
        var settings = Playing.Hands.ButtonsFor("ui/settings").First();
        Go(settings);
        Tap(Enter);
        Wait(0.6f);
        var slider = World.First<AppSettingsView>()!._musicVolumeSlider;
        Go(slider);
        var before = slider.Value;
        Host.Press(Key.LeftArrow);
        Host.Press(Key.LeftArrow);
        Host.Press(Key.RightArrow);
        // Two steps left and one right leave one step down, which makes a step 0.1.
        Assert.Equal(before - 0.1f, slider.Value, 0.001f);

        Back();
        Wait(0.3f);
        // The very same button is expected, not merely one of the same name.
        Assert.Same(settings, CanvasInput.Hovered);
    }

    [Fact]
    public void Left_from_a_switch_of_the_settings_leads_to_its_own_row()
    {
        Back();
        Wait(0.3f);
        Go(Playing.Hands.ButtonsFor("ui/settings").First());
        Tap(Enter);
        Wait(0.6f);
        var settings = World.First<AppSettingsView>()!;
        Go(settings._enemyHPNumberSwitch);
        Host.Press(Key.LeftArrow);
        Wait(0.4f);
        // The sound slider is the neighbour expected in the switch's row; a slider in another row
        // would be the wrong one.
        Assert.Same(settings._soundVolumeSlider, CanvasInput.Hovered);
    }

    /// <summary>
    /// Returns when the death window has the focus, so the times that callers wait count from its
    /// opening.
    /// </summary>
    private void Fall()
    {
        World.First<PlayerCharacter>()!.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
        Host.Until(() => Focused == Windows.GameDeath);
    }

    /// <summary>
    /// Sets the cursor down directly, without steps by arrow, and gives it 0.2 s to arrive before a
    /// key is pressed.
    /// </summary>
    private void Go(Selectable control)
    {
        World.First<VirtualCursor>()!.MoveTo(control);
        Wait(0.2f);
    }
}
