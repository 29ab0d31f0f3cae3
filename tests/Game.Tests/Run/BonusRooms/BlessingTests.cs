/*
 * Plays the rooms of the well, the cleansing altar and the trainer through their windows, as a
 * player would. A test enters a room, sets health, murk or curses straight on the modules, walks
 * the hero up to the region that opens the window, then clicks or presses keys and compares what
 * he has with what he should have. The order matters: the state is set before the hero walks up,
 * since what opens and what it says depend on it. Game time passes in the waits, so a check right
 * after a press and one after a wait can differ.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The well, the cleansing altar and the trainer, in their rooms.</summary>
public sealed class BlessingTests : RealBonusRoom
{
    private const int LowestLamp = 6;

    /// <summary>
    /// Compared with a count taken earlier in the same test, so that lessons the hero already has
    /// do not matter.
    /// </summary>
    private static int Lessons => Get<PowerUpModule>().ActivePowerUps.Count;

    private static int[] CurseIDs => [.. Curses.Curses.Select(curse => curse.ID)];

    [Fact]
    public void The_well_heals_a_quarter_for_forty_murk_says_when_that_leaves_a_curse_and_is_dry_once_the_hero_is_whole()
    {
        Enter("Well");
        Health.Value = Health.MaxValue / 5;
        WalkUpTo<AltarRegion>();
        Assert.Equal(1, Clock.Scale);
        // From 0.2 the quarters lead to 0.45, 0.7 and 0.95, and the fourth is cut off at 1. Murk
        // goes 40, 80, and then past its limit, which leaves a curse and sets it back to 0, so the
        // last press ends at 40 again.
        foreach (var (health, murk, window) in new[]
            { (0.45f, 40, Windows.HealingAltar), (0.7f, 80, Windows.HealingAltar), (0.95f, 0, Windows.HealingAltar), (1, 40, null) })
        {
            // Read before the press: the warning belongs to the press that is about to turn 80
            // murk into a curse, the row that ends at 0.
            Assert.Equal(murk == 0, Shows(Localization.Get("ui/healing_altar_curse")));
            Click("ui/heal");
            Wait(0.5f);
            Assert.Equal(health, Health.Progress, 0.01f);
            Assert.Equal((murk, window), ((int)Curses.Corruption.Value, Focused));
            if (window is null)
                continue;
            WalkUpTo<AltarRegion>();
            // A click by a mouse that has rested since before the window came up brings a question
            // instead of the heal, so the mouse is moved first.
            MoveMouse(40);
            Wait(0.1f);
        }

        Assert.True(Shows("You are at full health."));
        // Nearly dead, he would surely be offered a heal, so a window that stays closed shows that
        // the well is spent and not that he is whole.
        Health.Value = 1;
        WalkUpTo<AltarRegion>();
        Assert.Null(Focused);
    }

    /// <summary>
    /// A quarter more makes 0.85 of 0.6, and 0.88 is cut off at 1; both cost the full 40. At 0.95
    /// Enter heals nothing, because the window then starts with its closing button chosen.
    /// </summary>
    [Theory]
    [InlineData(0.6f, 0.85f, 40)]
    [InlineData(0.88f, 1, 40)]
    [InlineData(0.95f, 0.95f, 0)]
    public void A_press_of_Enter_at_the_well_heals_a_wound_and_pays_nothing_for_a_scratch(float before, float after, int murk)
    {
        Enter("Well");
        Health.Value = Health.MaxValue * before;
        WalkUpTo<AltarRegion>();
        Wait(1);
        Host.Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal((after, murk), (MathF.Round(Health.Progress, 2), (int)Curses.Corruption.Value));
    }

    /// <summary>The game runs on beside the well's window, where the same keys lead the hero.</summary>
    [Theory]
    [InlineData("<Keyboard>/s", "<Keyboard>/w", "<Keyboard>/enter")]
    [InlineData("<Gamepad>/leftStick", "<Gamepad>/leftStick", "<Gamepad>/buttonSouth")]
    [InlineData("<Gamepad>/dpad", "<Gamepad>/dpad", "<Gamepad>/buttonSouth")]
    public void A_tap_leads_from_the_cross_to_the_heal_for_a_scratch_and_back_and_the_hero_stays(string down, string up, string press)
    {
        Enter("Well");
        Health.Value = Health.MaxValue * 0.95f;
        WalkUpTo<AltarRegion>();
        Wait(1);
        // Kept to show that the keys which move the choice in the window do not move the hero too.
        var place = Hero.Object.Position;
        Assert.Equal("Close", CanvasInput.Hovered!.Object.Name);
        Push(down, -1);
        Assert.Equal("ui/heal", CanvasInput.Hovered!.Object.Name);
        Push(up, 1);
        Assert.Equal("Close", CanvasInput.Hovered!.Object.Name);
        Push(down, -1);
        Assert.Equal((place, Windows.HealingAltar), (Hero.Object.Position, Focused));
        Tap(press);
        Wait(0.5f);
        Assert.Equal(1, Health.Progress);

        // A key is its own direction and ignores the way; a stick or a pad is one control for
        // both, and the sign of the way tells up from down.
        void Push(string control, int way)
        {
            var device = Devices.Find(control)!;
            if (control.StartsWith("<Keyboard>", StringComparison.Ordinal))
                device.IsPressed = true;
            else
                device.Stick = new Vector2(0, way);
            Wait(0.1f);
            (device.Value, device.Stick) = (0, default);
            // The pause with the control at rest makes the next push a new tap and not a longer
            // hold.
            Wait(0.3f);
        }
    }

    /// <summary>
    /// Enter heals while the murk stays below its limit. From 0 it pays twice, 0.15 to 0.4 to 0.65
    /// with 80 murk; from 30 once, to 70; from 80 not at all. The remaining presses of the four
    /// must change nothing, as another 40 would bring a curse.
    /// </summary>
    [Theory]
    [InlineData(0, 0.65f, 80)]
    [InlineData(30, 0.4f, 70)]
    [InlineData(80, 0.15f, 80)]
    public void No_press_of_Enter_out_of_habit_buys_a_curse_at_the_well(int before, float health, int murk)
    {
        Enter("Well");
        (Health.Value, Curses.Corruption.Value) = (Health.MaxValue * 0.15f, before);
        WalkUpTo<AltarRegion>();
        Wait(1);
        for (var i = 0; i < 4; i++)
        {
            Host.Press(Key.Enter);
            Wait(0.5f);
        }

        Assert.Equal((health, murk), (MathF.Round(Health.Progress, 2), (int)Curses.Corruption.Value));
    }

    [Fact]
    public void Whoever_knows_no_curses_yet_is_asked_at_the_well_too()
    {
        Enter("Well");
        // With the hint about curses unread, a deliberate click at 80 murk is asked about, too; in
        // the first test here the same click heals at once.
        Get<HintService>().VisitedHints.Remove((int)HintType.Curse);
        (Health.Value, Curses.Corruption.Value) = (Health.MaxValue * 0.4f, 80);
        WalkUpTo<AltarRegion>();
        // The no must leave the well as it was, for the second pass presses the same button again:
        // 0.4 stays 0.4, and the yes then makes it 0.65.
        foreach (var (answer, health) in new[] { ("ui/no", 0.4f), ("ui/yes", 0.65f) })
        {
            Click("ui/heal");
            Assert.True(Manager.IsDialogOpened);
            Click(answer);
            Wait(0.5f);
            Assert.Equal(health, Health.Progress, 0.01f);
        }
    }

    /// <summary>Whoever walks by clicks has the button that pays under his next one.</summary>
    [Fact]
    public void A_click_on_what_has_come_up_under_the_resting_mouse_takes_murk_only_after_a_question()
    {
        Enter("Well");
        Health.Value = Health.MaxValue * 0.2f;
        WalkUpTo<AltarRegion>();
        Host.Point(Hands.ButtonsFor("ui/heal").Single().Node);
        Wait(0.1f);
        // The window is closed and opened anew while the mouse stays where it was, so that the
        // button comes up under a pointer that never moved to it.
        Manager.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: false);
        WalkUpTo<AltarRegion>();
        Wait(1);
        Host.Click();
        Wait(0.5f);
        Assert.Equal((true, 0), (Manager.IsDialogOpened, (int)Curses.Corruption.Value));
        Click("ui/yes");
        Wait(0.5f);
        // After one yes the next click is taken at its word: no second question, and two heals at
        // 40 make 80 murk.
        Click("ui/heal");
        Assert.Equal((false, 80), (Manager.IsDialogOpened, (int)Curses.Corruption.Value));
    }

    /// <summary>
    /// Two reasons to refuse: nothing to heal, and a wounded hero whose five curse slots are
    /// already open. The button is greyed out in both, yet a click on it must give the reason and
    /// close the window.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "You are at full health.")]
    [InlineData(0.5f, 5, "The altar refuses. You carry enough curses.")]
    public void A_well_that_cannot_help_says_why_takes_nothing_and_waits(float health, int curseSlots, string answer)
    {
        Enter("Well");
        Health.Value = Health.MaxValue * health;
        Curses.Set(nameof(CurseModule.OpenedCurseSlots), curseSlots);
        // Taken after health and slots are set, so that a difference can come only from the visit
        // to the well.
        var before = Belongings;
        WalkUpTo<AltarRegion>();
        Assert.False(Hands.ButtonsFor("ui/heal").Single().Interactable);
        Click("ui/heal");
        Assert.True(Shows(answer));
        Assert.Equal((before, null), (Belongings, Focused));

        WalkUpTo<AltarRegion>();
        Assert.Equal(Windows.HealingAltar, Focused);
        // Four units are far enough for the window to close by itself; no key is pressed here.
        Hero.Object.Position -= Vector3.UnitZ * 4;
        Wait(0.1f);
        Assert.Null(Focused);
    }

    [Theory]
    [InlineData(0.4f, true)]
    [InlineData(0.9f, false)]
    public void A_wounded_hero_whom_a_click_leads_past_the_well_asks_once_and_then_goes(float health, bool asks)
    {
        Enter("Well");
        Health.Value = Health.MaxValue * health;
        var (reached, door) = (false, World.All<EndPortal>().First(door => door.IsOpen).Object.Position);
        EndPortal.OnEndPortalReached += _ => reached = true;
        // Three units before the door he has the well behind him, and a click on the door would
        // lead him straight out.
        Hero.Object.Position = door - Vector3.UnitZ * 3;
        Wait(1);
        var seen = Camera.Main!.ToView(door);
        // The view gives a place as a share of the screen, so it is multiplied by the screen's
        // size to get the pixels that the mouse needs.
        Devices.MousePosition = new Vector2(seen.X, seen.Y) * Quendal.Engine.Screen.Size;
        Host.Click();
        Wait(0.2f);
        Assert.Equal(asks, Shows("Heal first?"));
        // Long enough to walk through the door. For the wounded hero the same wait proves that the
        // first click did not send him on with a delay.
        Wait(8);
        Assert.Equal(!asks, reached);
        if (!asks)
            return;
        Host.Click();
        Host.Until(() => reached, limit: 8);
    }

    [Fact]
    public void A_click_on_a_well_opens_it_again_for_the_hero_who_stands_beside_it()
    {
        Enter("Well");
        Health.Value = Health.MaxValue / 2;
        WalkUpTo<AltarRegion>();
        Back();
        Assert.Null(Focused);
        var seen = Camera.Main!.ToView(World.First<AltarRegion>()!.Object.Position);
        Devices.MousePosition = new Vector2(seen.X, seen.Y) * Quendal.Engine.Screen.Size;
        Host.Click();
        Assert.Equal(Windows.HealingAltar, Focused);
    }

    [Fact]
    public void The_mouse_leads_away_from_a_well_past_its_open_window()
    {
        Enter("Well");
        Health.Value = Health.MaxValue / 2;
        WalkUpTo<AltarRegion>();
        Assert.Equal(Windows.HealingAltar, Focused);
        // The mouse is held on a spot of the screen beside the window, so the hero walks that way
        // although the window is open; null lets go again.
        Host.HoldMouse(new Vector2(0.1f, 0.6f));
        Wait(1.5f);
        Host.HoldMouse(null);
        Assert.Null(Focused);
    }

    [Fact]
    public void Whoever_walks_on_closes_the_well_and_it_opens_again_only_when_he_waits_beside_it_or_comes_back_and_stops()
    {
        Enter("Well");
        Health.Value = Health.MaxValue / 2;
        var well = World.First<AltarRegion>()!.Object.Position;
        // He starts five units off, outside the reach of the well, so that it is his own walking
        // that opens the window.
        Hero.Object.Position = well - Vector3.UnitZ * 5;
        Wait(0.3f);
        Walk("MovementUp", () => Focused == Windows.HealingAltar);
        Walk("MovementDown", () => Focused is null);

        // Having just walked away from the window, he is not shown it for coming near: it is still
        // closed after half a second of standing and open after 1.1 seconds.
        Walk("MovementUp", () => Away() < 1.9f);
        Wait(0.5f);
        Assert.Null(Focused);
        Wait(0.6f);
        Assert.Equal(Windows.HealingAltar, Focused);

        // Going more than five units away and coming back still does not open it in passing; he
        // has to stop first.
        Walk("MovementDown", () => Away() > 5);
        Walk("MovementUp", () => Away() < 1.9f);
        Assert.Null(Focused);
        Wait(1);
        Assert.Equal(Windows.HealingAltar, Focused);
        Host.Press(Key.Space);
        Assert.Equal(0.75f, Health.Progress, 0.01f);

        float Away() => Vector3.Distance(Hero.Object.Position, well);
    }

    /// <summary>
    /// A short and a long stay: the window must be ready for Enter a quarter of a second after he
    /// stops, and must not have closed and opened again within three seconds.
    /// </summary>
    [Theory]
    [InlineData(0.25f)]
    [InlineData(3)]
    public void The_well_opens_once_for_whoever_stops_at_it_and_takes_his_first_Enter(float after)
    {
        Enter("Well");
        Health.Value = Health.MaxValue / 2;
        var well = World.First<AltarRegion>()!.Object.Position;
        Hero.Object.Position = well - Vector3.UnitZ * 5;
        Wait(0.3f);
        var openings = 0;
        Manager.OnOpened += _ => openings++;
        Walk("MovementUp", () => Vector3.Distance(Hero.Object.Position, well) < 1.8f);
        Wait(after);
        Assert.Equal(1, openings);
        Host.Press(Key.Enter);
        Assert.Equal(0.75f, Health.Progress, 0.01f);
    }

    [Fact]
    public void Every_curse_is_washed_off_with_all_it_did_and_one_altar_washes_once()
    {
        Enter("Cleansing altar");
        // The count is checked so that a list that came out short or empty cannot let the loop
        // pass without trying the curses.
        var curses = Get<GameDesignDatabase>().Curses.Keys.Where(id => id > 0).ToList();
        Assert.Equal(13, curses.Count);
        foreach (var id in curses)
        {
            // An altar washes once, so each curse gets a new room.
            GoOn(Outing.To("Cleansing altar"));
            Settle();
            Wait(2);
            // Taken in this very room just before the curse, as the hero's bonuses may differ from
            // room to room. The same list after the washing shows that nothing of the curse is
            // left behind.
            var clean = Effects();
            Curse(id);
            WalkUpTo<AltarRegion>();
            Assert.True(Shows(Localization.Get(Get<CurseService>().GetCurseData(id).Name)));
            Click("ui/cleanse");
            // The slot that came with the curse must go as well, or the hero would count as cursed
            // to a well that looks at open slots.
            Assert.Equal((0, 0, null), (Curses.Curses.Count, Curses.OpenedCurseSlots, Focused));
            Assert.Equal(clean, Effects());
        }

        Curse(curses[0]);
        WalkUpTo<AltarRegion>();
        Assert.Null(Focused);
    }

    [Fact]
    public void An_advert_turns_the_altar_from_the_newest_curse_to_an_older_one_once_in_a_run()
    {
        // With a single curse there is no other to turn to, so the button is missing.
        Enter("Cleansing altar");
        Curse(9);
        WalkUpTo<AltarRegion>();
        Assert.Empty(Hands.ButtonsFor("ui/other_curse"));
        Back();

        Curse(10);
        WalkUpTo<AltarRegion>();
        // The altar stands at the newest curse, 10; the advert turns it to 9. The use is counted
        // when the advert is over, hence the wait for the count.
        Click("ui/other_curse");
        Host.Until(() => Curses.RerollUseCount == 1);
        Wait(1);
        Assert.Empty(Hands.ButtonsFor("ui/other_curse"));

        // stepping away does not undo it
        Back();
        WalkUpTo<AltarRegion>();
        Click("ui/cleanse");
        Assert.Equal([10], CurseIDs);

        LeaveRoom();
        Resume(isKilled: true);
        Assert.Equal([10], CurseIDs);
        // Two slots were opened and one went with curse 9. The used advert is kept through the
        // crash, so reloading does not give another.
        Assert.Equal((1, 1), (Curses.OpenedCurseSlots, Curses.RerollUseCount));
    }

    [Theory]
    [InlineData("Well", HintType.Corruption)]
    [InlineData("Cleansing altar", HintType.Cleanse)]
    public void An_altar_explains_itself_to_whoever_has_not_read_its_hint(string piece, HintType hint)
    {
        Enter(piece);
        Curse(9);
        // With the list empty, the check for exactly one entry also shows that no second hint was
        // marked as read along the way.
        Get<HintService>().VisitedHints.Clear();
        WalkUpTo<AltarRegion>();
        Assert.Equal([(int)hint], Get<HintService>().VisitedHints);
        Assert.True(World.First<HintView>()!.IsShowed);
    }

    [Fact]
    public void Between_the_waters_of_the_last_dungeon_all_is_washed_off_and_nothing_is_asked_of_the_clean()
    {
        Begin(new Outing(LowestLamp) { Piece = "Cleansing altar" });
        Settle();
        Curse(9);
        Curse(10);
        Curses.TryCorrupt(40);
        WalkUpTo<AltarRegion>();
        // Here one altar washes three times: curse 10 as the newest, then 9, then the 40 murk. The
        // cast gives the bracketed lists a type, which they lack on their own inside a tuple.
        foreach (var (left, murk) in ((int[], float)[])[([9], 40), ([], 40), ([], 0)])
        {
            Click("ui/cleanse");
            Assert.Equal((left.Length, murk), (CurseIDs.Length, Curses.Corruption.Value));
            // Tuples compare arrays by reference, so the lengths are compared above and the
            // contents here.
            Assert.Equal(left, CurseIDs);
            Wait(2);
        }

        Assert.Null(Focused);
        WalkUpTo<AltarRegion>();
        Assert.Equal((null, 3), (Focused, Curses.CountOfCleanseUsed));
    }

    [Fact]
    public void Without_a_curse_the_altar_takes_the_murk()
    {
        Enter("Cleansing altar");
        Curses.TryCorrupt(70);
        WalkUpTo<AltarRegion>();
        Assert.Equal(Windows.CleanseCorruption, Focused);
        // The second click of the pair must not count as another washing, so the count below is 1.
        DoubleClick("ui/cleanse");
        Assert.Equal((0, 1, null), (Curses.Corruption.Value, Curses.CountOfCleanseUsed, Focused));
    }

    /// <summary>
    /// Card 0 is the lesson and leaves health at one half; card 1 is the rest and lifts it from 0.5
    /// to 0.8.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0.5f)]
    [InlineData(1, 0, 0.8f)]
    public void The_trainer_gives_the_first_card_that_is_pressed_and_nothing_else(int card, int lessons, float health)
    {
        Enter("Trainer");
        Health.Value = Health.MaxValue / 2;
        // Health is compared by what is missing, so a lesson that raises the maximum and the
        // current value alike does not upset the check.
        var (known, missing) = (Lessons, Health.MaxValue * (1 - health));
        WalkUpTo<OpenWindowRegion>();
        var offer = Screen<TrainerController>().Powerups.Value.Single();
        Back();
        Assert.Null(Focused);
        WalkUpTo<OpenWindowRegion>();
        // Closing the window and coming back must show the same lesson, or he could leave and
        // return until he liked the offer.
        Assert.Equal((Windows.Trainer, offer), (Focused, Screen<TrainerController>().Powerups.Value.Single()));
        Assert.True(Shows(Localization.Get(Get<GameDesignDatabase>().PowerUpUIData[offer.ID].Name)));

        var cards = World.All<TrainerSlotController>().ConvertAll(slot => (Node)slot.Object);
        Click(cards[card]);
        Assert.Equal(known, Lessons);
        // The gift arrives a moment after the press. In that moment the other card is pressed, and
        // must be ignored.
        Host.Click(cards[1 - card]);
        Wait(1);
        Assert.Equal((known + lessons, null), (Lessons, Focused));
        Assert.Equal(missing, Health.MaxValue - Health.Value, tolerance: Health.MaxValue * 0.1f);

        WalkUpTo<OpenWindowRegion>();
        Assert.Null(Focused);
    }

    [Fact]
    public void The_trainer_offers_a_rest_only_to_whoever_needs_one()
    {
        Enter("Trainer");
        Assert.Equal((1, true), Offer());
        Back();
        Health.Value = Health.MaxValue * 0.8f;
        Assert.Equal((2, false), Offer());

        (int Cards, bool SaysWhy) Offer()
        {
            WalkUpTo<OpenWindowRegion>();
            Assert.Equal(Windows.Trainer, Focused);
            return (World.All<TrainerSlotController>().Count, Shows("You need no rest. One lesson, then."));
        }
    }

    [Fact]
    public void Who_comes_to_the_trainer_with_a_key_held_down_can_choose_with_the_next_one()
    {
        Enter("Trainer");
        var known = Lessons;
        // The height is set to 0 before the step back, so the hero stands on the ground whatever
        // the height of the region.
        Hero.Object.Position = World.First<OpenWindowRegion>()!.Object.Position with { Y = 0 } - 2.5f * Vector3.UnitZ;
        Devices.Of(Key.W).IsPressed = true;
        Host.Until(() => Focused == Windows.Trainer);
        Host.Press(Key.Space);
        // Longer than the second a choice takes below, so a lesson started by the first Space
        // would show by now.
        Wait(1.2f);
        Assert.Equal((Windows.Trainer, known), (Focused, Lessons));
        Host.Press(Key.Space);
        Wait(1);
        Assert.Equal((null, known + 1), (Focused, Lessons));
    }

    /// <summary>
    /// Ends on what has happened and not on time, so the hero stops at the step on which the
    /// condition first holds.
    /// </summary>
    private void Walk(string way, Func<bool> until)
    {
        Host.Hold("Gameplay", way);
        Host.Until(until);
        Host.LetGo("Gameplay", way);
    }

    private static void Curse(int id)
    {
        // One slot is opened for each curse added, so both counts rise together; the tests of the
        // altar expect them to fall together, too.
        Curses.Set(nameof(CurseModule.OpenedCurseSlots), Curses.OpenedCurseSlots + 1);
        Curses.AddCurse(Get<CurseService>().GetCurse(id), show: false);
    }

    /// <summary>The hero's bonuses, and the switches by which curses change the rooms to come.</summary>
    private static List<object> Effects() =>
    [
        .. Enum.GetValues<BonusType>().Select(bonus => (object)(bonus, MathF.Round(Get<BonusesModule>(DIConstants.Player).GetBonusValue(bonus), 3))),
        MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.Value,
        MapRoomGeneratorModule.BlockedDoorsAreAvailable.Value,
        MapRoomGeneratorModule.CoruptionOnDoorsFromCurse.Value,
    ];
}
