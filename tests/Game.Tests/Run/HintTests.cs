/*
 * Plays the game by keys, clicks and clock steps and checks which hint appears, when, for which
 * device, and whether it pauses the game. A test starts either as a newcomer through
 * Past.StartGame or in a chosen room through Begin, often by way of BeginInPeace, then waits with
 * Wait or Host.Until and looks at the screen. The shared state is VisitedHints: Hints.Show does
 * not show again what is recorded there, so a hint must be struck off before a test asks for it.
 * Hints reach the player through HintView or as lines of CaptionController, and Opacity measures
 * only the former.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Hints in a real run, for a player who has seen none yet.</summary>
public sealed class HintTests : QuietRoom
{
    private static HintService Hints => Get<HintService>();

    private static HintView View => Workflow.Instance.ViewLocator.Get<HintView>()!;

    /// <summary>
    /// A fresh copy in the order of the record, so Seen[^1] is the hint noted last; on an empty
    /// record that index throws.
    /// </summary>
    private static HintType[] Seen => [.. Hints.VisitedHints.Cast<HintType>()];

    /// <summary>
    /// A view that is not showed counts as 0 whatever its canvas group still holds, so 0 means
    /// either closed or not yet faded in.
    /// </summary>
    private static float Opacity => View.IsShowed ? View._canvasGroup.Opacity : 0;

    [Fact]
    public void A_timed_hint_comes_and_goes_while_the_game_runs_and_is_not_shown_again_after_a_restart()
    {
        BeginInPeace();
        Hints.Show(HintType.Corruption);
        // Each wait adds to those before, so the checks fall at 0.2, 0.56, 1.06, 6.66, 7.08 and
        // 7.58 seconds: not yet there, half faded in, full, still full, half faded out, gone. The
        // 0.15 is a tolerance in opacity, not in time.
        foreach (var (wait, opacity) in new[] { (0.2f, 0f), (0.36f, 0.5f), (0.5f, 1f), (5.6f, 1f), (0.42f, 0.5f), (0.5f, 0f) })
        {
            Wait(wait);
            Assert.Equal(opacity, Opacity, 0.15f);
            Assert.False(PauseController.Instance.IsPaused);
        }

        // The record outlives Resume, so the second call for the same hint must leave the view
        // shut.
        Resume();
        Hints.Show(HintType.Corruption);
        Assert.False(View.IsShowed);
    }

    [Fact]
    public void To_whoever_has_a_pad_in_hand_no_hint_speaks_of_the_mouse()
    {
        BeginInPeace();
        foreach (var hint in HintTable.InRun.Hints.Where(hint => hint.Duration > 0))
        {
            // Handed straight to the controller and not through Hints.Show, so the record of
            // visited hints has no say in whether it appears.
            Screen<HintController>().SetHint(hint);
            View.Show();
            // The pad is touched after the view is up, so a hint already on screen has to change
            // its wording too. Inactive labels may go on naming the mouse.
            Tap("<Gamepad>/dpad");
            Wait(1);
            Assert.DoesNotContain(View.Object.GetBelow<Label>(), label => label.Object.ActiveInScene && label.Text.Contains("mouse"));
        }
    }

    [Fact]
    public void The_first_blow_that_lets_murk_in_explains_the_meter_while_the_fight_goes_on()
    {
        Begin(new Outing(5) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hints.VisitedHints.Clear();
        // It cannot be dodged, so chance does not keep the murk out.
        Hero.GetHit(new Hit(null, default, default, 1, DamageType.Fire, corruption: 4, canBeDodged: false), out _);
        Host.Until(() => Shows(Localization.Get("hints/murk")), limit: 3);
        // The words are on screen while HintView stays at 0: this hint comes as a line and not as
        // a window, and takes no pause.
        Assert.Equal((0, false), (Opacity, PauseController.Instance.IsPaused));
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void A_full_measure_of_murk_pauses_the_game_for_its_hint_until_a_key_closes_that(Key key)
    {
        BeginInPeace();
        Host.Press(Key.W);
        Get<CurseModule>().TryCorrupt(Get<CurseModule>().Corruption.MaxValue);
        Host.Until(() => PauseController.Instance.IsPaused);
        // The timed hint of the first test is gone in under eight seconds; this one must still
        // hold its pause after twenty.
        Wait(20);
        Assert.True(PauseController.Instance.IsPaused && Shows("Curses"));

        Host.Press(key);
        Wait(0.6f);
        // Escape can also ask for the close window, so an empty focus here shows that the key was
        // spent on the hint alone. The Back that follows must then bring that window up, which
        // shows that the hint no longer stands in its way.
        Assert.Equal((false, null, 0), (PauseController.Instance.IsPaused, Focused, Opacity));
        Back();
        Assert.Equal(Manager.CloseWindow, Manager.FocusedWindow);
    }

    [Fact]
    public void A_hint_closed_before_it_came_or_replaced_by_a_timed_one_leaves_no_pause_behind()
    {
        BeginInPeace();
        Hints.Show(HintType.Curse);
        // Closed at once, before the hint has appeared. The two seconds after it give a pause that
        // was still due the time to show itself.
        View.Close();
        Wait(2);
        Assert.False(PauseController.Instance.IsPaused || View.IsShowed);

        // The first of these two stops the game, the second is timed. After the change pause and
        // focus must be gone while the view stays full, so clearing away the one may not take the
        // other down.
        Hints.Show(HintType.AltarCorruption);
        Wait(1);
        Hints.Show(HintType.Cleanse);
        Wait(1);
        Assert.Equal((false, null, 1), (PauseController.Instance.IsPaused, Focused, Opacity));
    }

    [Fact]
    public void A_hint_that_stops_the_game_waits_behind_the_curtain_and_until_the_next_fight_is_over()
    {
        BeginInPeace();
        Hints.VisitedHints.Remove((int)HintType.Abilities);
        // Runs at each finished room, but once the hint has been shown the record makes further
        // calls do nothing.
        MapEventsModule.OnRoomFinished += () => Hints.Show(HintType.Curse);
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        Host.Until(() => MapEventsModule.IsRoomPrepared && Living.Count > 0);
        Wait(2);
        Assert.False(PauseController.Instance.IsPaused);
        Host.Until(() =>
        {
            Win();
            return PauseController.Instance.IsPaused;
        }, limit: 150);
        Wait(1);
        Click("ui/continue");
        Host.Until(() => MapEventsModule.IsRoomPrepared && !PauseController.Instance.IsPaused);
        Assert.Equal(HintType.Curse, Seen[^1]);
    }

    /// <summary>
    /// The seconds run from the moment the curtain's hint is showed until the curtain begins to
    /// lift: 4 if left alone, or 1.25 with a key, which is pressed at 1 second and so leaves a
    /// quarter second. The lift may come up to 0.3 late, but not early.
    /// </summary>
    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 1.25f)]
    public void The_first_room_waits_for_the_hint_on_the_curtain_which_a_key_sends_away(bool pressesKey, float seconds)
    {
        Past.Beginner.Save(Host);
        Past.StartGame();
        Host.Until(() => Outing.CanBegin);
        new Outing(2).Begin();
        Host.Until(() => World.First<LoadingHintView>() is { IsShowed: true });
        var start = Clock.RealTime;
        Wait(1);
        if (pressesKey)
            Host.Press(Key.Space);
        Host.Until(() => World.First<ScreenFader>()!.Opacity < 1);
        Assert.InRange(Clock.RealTime - start, seconds, seconds + 0.3f);
        // Space is also the key that charges a shot, so a press that leaked into the room could
        // bring up the charge tip by now.
        Wait(0.5f);
        Assert.Equal(0, World.First<ChargeTipView>()!._fade.Opacity); // that key was meant for the curtain
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(60, false)]
    public void On_the_curtain_first_lessons_end_with_the_first_hours(int level, bool areTold)
    {
        BeginInPeace();
        var guild = Get<UserProfileService>().LevelSystem;
        // Levels are only raised here, so a profile that starts above the wanted level would stay
        // there.
        while (guild.CurrentLevel < level)
            guild.LevelUp();
        // The draw is random, hence 300 tries: a hint drawn once in twenty would be missed by all
        // of them about twice in ten million. Title is compared as a localization key, not as
        // translated text.
        var told = Enumerable.Range(0, 300).Select(_ => Hints.GetRandomLoadingHint()!.Title).ToHashSet();
        Assert.Equal((true, areTold), (told.Contains("hints/loading_guild"), told.Contains("hints/loading_blade")));
    }

    [Fact]
    public void Who_falls_in_his_first_room_learns_the_rest_in_his_next_run()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        Assert.Equal([HintType.MovementAndAttack], Seen);
        Kill(Hero);
        Host.Until(() => Focused == Windows.GameDeath && !KeyGuard.IsUp);
        Click("ui/give_up");
        World.First<GameResultView>()!.UI_OnClaimButtonClicked();
        WaitFor(GameScenes.MainMenu);
        World.First<WorldPageView>()!.UI_PlayClick();
        WaitFor(GameScenes.Run);
        ClearRoom();
        // He died before the first fight was over, so these two are still owed to him; the last
        // two entries also fix their order.
        Assert.Equal([HintType.Abilities, HintType.Doors], Seen[^2..]);

        // he has no skulls, and is told all the same what they are for before he hears of murk
        MeetAltar();
        Manager.Close(Windows.AttributeAltar);
        Assert.Equal(HintType.AltarSkulls, Seen[^1]);
        Wait(1);
        MeetAltar();
        Host.Until(() => Focused == Windows.Hint && !KeyGuard.IsUp);
        Assert.Equal(HintType.AltarCorruption, Seen[^1]);
        // Over both runs no hint may have been noted twice.
        Assert.Distinct(Seen);

        void MeetAltar()
        {
            Screen<AltarController>(Windows.AttributeAltar).SetPowerups([new(1000, 0), new(2003, 0), new(3000, 0)]);
            Manager.Open(Windows.AttributeAltar);
        }
    }

    [Fact]
    public void A_new_player_is_told_of_the_first_altar_as_its_room_is_won_and_led_to_it_until_he_has_bought()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        ClearRoom();
        LeaveRoom();
        // Color.Clear means that no way is drawn, here before the altar's room is won and at the
        // end after the purchase.
        Assert.Equal(Color.Clear, Way().Color);
        Assert.DoesNotContain(HintType.AltarSkulls, Seen);
        ClearRoom();
        Wait(0.1f);
        Assert.Equal(HintType.AltarSkulls, Seen[^1]);

        // He is set at the end of the arrows again and again until a window takes the focus. Five
        // jumps are the bound, so a way that leads nowhere ends in the failed check below and not
        // in an endless loop.
        for (var steps = 0; steps < 5 && Focused is null; steps++)
        {
            Assert.True(Way().Color.A > 0);
            Hero.Object.Position = Way().To;
            Wait(0.5f);
        }

        Assert.Equal(Windows.AttributeAltar, Focused);
        // There may be several altar views, so the one whose controller has the ID of the focused
        // window is taken. Selecting card 0 is the purchase, after which the window closes by
        // itself.
        World.All<AltarView>().Single(view => view._controller.ID == Focused)._cards.OnItemSelect(0);
        Host.Until(() => Focused is null);
        Wait(0.1f);
        Assert.Equal(Color.Clear, Way().Color);

        static ArrowRow Way() => World.First<WayToAltar>()!.Arrows;
    }

    [Fact]
    public void The_Long_Night_teaches_nothing()
    {
        Begin(new Outing(1001));
        // Emptied so that a hint missing at the end was truly not shown, and not merely known from
        // before.
        Hints.VisitedHints.Clear();
        Resume();
        Manager.Open(Windows.AttributeAltar);
        Wait(1);
        // The record may hold numbers that HintType does not define; only defined hints fail the
        // test.
        Assert.DoesNotContain(Seen, hint => Enum.IsDefined((HintType)hint));
    }

    [Fact]
    public void The_first_lesson_shows_the_controls_of_the_device_in_use()
    {
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && Opacity == 1);
        Assert.True(Shows("W") && Shows("Or hold the mouse button where you want to go."));
        Assert.Null(World.ByName("Stick"));
        Devices.Find("<Gamepad>/leftStick")!.Stick = Vector2.UnitX;
        Host.Step(2);
        Assert.False(Shows("W") || Shows("Or hold the mouse button where you want to go."));
        Assert.NotNull(World.ByName("Stick"));
        // The stick is let go before the click, so that it cannot claim to be the device in use
        // again.
        Devices.Find("<Gamepad>/leftStick")!.Stick = default;
        Host.Click();
        Host.Step(2);
        // A click brings a third wording: the line that offered the mouse beside the keys gives
        // way to a text written for the mouse.
        Assert.True(Shows("Hold the mouse button to walk, out of the red. Hold it on a creature to stand and attack."));
        Assert.False(Shows("Or hold the mouse button where you want to go."));
    }

    /// <summary>A newcomer who does what he reads, with the keys.</summary>
    [Fact]
    public void The_first_room_teaches_one_thing_at_a_time_until_one_shot_fells_a_row_of_sleepers()
    {
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && Opacity == 1);
        // Looked up now for checks further down. The tip must stay hidden while the hint explains
        // the charge, and the keg must still be there to hit at the end, so the row did not fall
        // to its blast.
        var (tip, keg) = (World.First<ChargeTipView>()!._fade, World.All<DestructibleMapObject>().Find(thing => thing.Object.Name == "Powder keg")!);
        Hold(Key.W, 1);
        // Single throws unless exactly one creature lives, so these waits also require that the
        // boar is alone.
        Host.Until(() => Living.Single().Object.Position.Z - Hero.Object.Position.Z < 5, limit: 10);
        Assert.Equal([HintType.MovementAndAttack], Seen);
        Hold(Key.D, 0.7f);
        // With all sparks lit the charge could be taught already, yet it must wait until the boar
        // is gone and the four sleepers are there.
        Hero.Module<SparksModule>().LightAll();
        Host.Until(() => Living.Single().Object.Position.Z - Hero.Object.Position.Z < 2, limit: 5);
        Assert.Equal([HintType.MovementAndAttack], Seen); // nobody reads with a boar at his feet
        Assert.Equal(0, tip.Opacity);
        Host.Until(() => Living.Count == 4 && Seen[^1] == HintType.Charge && Opacity == 1, limit: 15);
        Assert.Equal((0, SparksModule.Most), (tip.Opacity, Hero.Module<SparksModule>().Lit.Value));

        Wait(4);
        Assert.All(Living, sleeper => Assert.InRange(Vector3.Distance(sleeper.Object.Position, Hero.Object.Position), 9, 14));
        // Long enough for a charged shot, where 0.8 seconds is too short for the slow reader
        // further down.
        Hold(Key.Space, 1.6f);
        Host.Until(() => Living.Count == 0, limit: 2);
        Host.Until(() => !View.IsShowed, limit: 1);
        Assert.Equal([HintType.MovementAndAttack, HintType.Charge], Seen);
        Assert.True(keg.CanBeHit(null));
    }

    /// <summary>It fell on its way, so nobody learnt what red ground is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_boar_strikes_before_it_falls_to_whoever_only_stands_there(bool charges)
    {
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && Opacity == 1);
        // The wait below ends on a blow or as soon as the number of creatures is no longer one, as
        // when the boar falls. This flag tells the two apart.
        var isStruck = false;
        Hero.Module<HitableModule>().OnHit += _ => isStruck = true;
        Hold(Key.W, 1);
        // Set on the device and not through Hold, so that the key stays down for as long as the
        // wait lasts.
        Devices.Of(Key.Space).IsPressed = charges;
        Host.Until(() => isStruck || Living.Count != 1, limit: 15);
        Devices.Of(Key.Space).IsPressed = false;
        Assert.True(isStruck);
    }

    /// <summary>He stands in his bow's reach and reads, and is told again when the words have gone.</summary>
    [Fact]
    public void The_row_of_sleepers_waits_for_a_slow_reader_until_he_charges_his_shot()
    {
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && Opacity == 1);
        Hero.Harden();
        Hold(Key.W, 1);
        Host.Until(() => Living.Count == 4, limit: 15);
        // Walks in steps of a tenth of a second, so he stops just within 6 metres of the nearest
        // sleeper.
        while (Living.Min(sleeper => Vector3.Distance(sleeper.Object.Position, Hero.Object.Position)) > 6)
            Hold(Key.W, 0.1f);
        // The hint has to run out before it can come again; without this wait the next one would
        // be met by the first showing.
        Host.Until(() => !View.IsShowed, limit: 26);
        Host.Until(() => Opacity == 1, limit: 12);
        Assert.True(Shows(Localization.Get("hints/charge_description")) && Living.TrueForAll(sleeper => sleeper.Module<RestModule>().IsResting));

        // too short for one, and his plain shots wake nobody
        Hold(Key.Space, 0.8f);
        Host.Until(() => Shows("Hold longer"), limit: 0.5f);
        Wait(1);
        Assert.True(Living.Count == 4 && Living.TrueForAll(sleeper => sleeper.Module<RestModule>().IsResting));
        Hold(Key.Space, 1.6f);
        Host.Until(() => !View.IsShowed, limit: 2);
        Host.Until(() => Living.Count == 0, limit: 2);
    }

    [Theory]
    [InlineData(1, "hints/abilities", false)]
    [InlineData(2, "hints/abilities_delver", false)]
    [InlineData(3, "hints/abilities_bellringer", false)]
    [InlineData(1, "hints/abilities", true)]
    public void Each_hero_s_abilities_are_explained_after_his_first_fight_unless_he_has_pressed_their_buttons(int hero, string text, bool presses)
    {
        Begin(new Outing(2, Hero: hero));
        // The hints of all three heroes are struck off before Resume, so the resumed run starts
        // with none of them known.
        Hints.VisitedHints.RemoveAll(hint => (HintType)hint is HintType.Abilities or HintType.DelverAbilities or HintType.BellringerAbilities);
        Resume();
        Wait(2);
        Assert.False(Shows(Localization.Get(text))); // he fights
        // One press during the fight is enough to make the lesson needless.
        if (presses)
            Host.Press(Key.E);
        ClearRoom();
        // Looked for at each step over two seconds, so a hint that comes and goes within that time
        // is not missed.
        var isTold = false;
        for (var end = Clock.Time + 2; Clock.Time < end; Host.Step())
            isTold |= Shows(Localization.Get(text));
        Assert.Equal(!presses, isTold);
    }

    /// <summary>
    /// He has shot with all of them in his first room already, where he was told only how. Before somebody who sends such shots back it would mislead.
    /// </summary>
    [Fact]
    public void In_a_later_room_he_reads_what_all_his_sparks_do_once_nobody_would_send_that_shot_back()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var mirror = Outing.Summon(Thornling, Hero.Object.Position + 6 * Vector3.UnitZ, CreatureQuality.Elite, SeedOf<ShotsTurnedBack>(Thornling));
        Hints.VisitedHints.Remove((int)HintType.Sparks);
        Hero.Module<SparksModule>().LightAll();
        for (var end = Clock.Time + 2; Clock.Time < end; Host.Step())
            Assert.False(Shows(Localization.Get("hints/sparks")));
        Kill(mirror);
        // Lit again, because the hint is about having them all and the two seconds may have spent
        // some.
        Hero.Module<SparksModule>().LightAll();
        Host.Until(() => Shows(Localization.Get("hints/sparks")), limit: 4);
    }

    /// <summary>Words that came and went with each ring nobody could read.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_let_the_golden_rings_of_a_fight_go_by_reads_after_it_what_they_are_for(bool answers)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hints.VisitedHints.RemoveAll(static hint => (HintType)hint is HintType.Openings or HintType.OpeningsUsed);
        Hero.Module<SparksModule>().LightAll();
        Outing.Summon(Rootboar, Hero.Object.Position + 1.5f * Vector3.UnitZ, CreatureQuality.Elite);
        var blade = Hero.Module<BladeInputModule>();
        for (var rings = 0; rings < 2; rings++)
        {
            Host.Until(() => blade.Invited is not null, limit: 12);
            Wait(0.1f);
            if (answers)
                Host.Press(Key.Space);
            // Follows the ring until it is gone, which also keeps the next round from taking the
            // same ring for a new one.
            for (; blade.Invited is not null; Host.Step())
                Assert.False(IsTold());
        }

        ClearRoom();
        var isTold = false;
        for (var end = Clock.Time + 3; Clock.Time < end; Host.Step())
            isTold |= IsTold();
        Assert.Equal(!answers, isTold);

        // Goes by the key of the line now spoken; when there is none, Now is null and the answer
        // is false.
        static bool IsTold() => Screen<CaptionController>().Now?.Key == "hints/openings";
    }

    /// <summary>He charges before he has a spark, and takes the boar's blows.</summary>
    [Fact]
    public void Whoever_has_not_stepped_aside_has_all_sparks_for_the_row_none_the_less_and_is_told_again_after_that()
    {
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && Opacity == 1);
        Hold(Key.W, 1);
        Hold(Key.Space, 4);
        Host.Until(() => Living.Count == 4, limit: 15);
        Wait(1);
        Hold(Key.Space, 1.6f);
        Host.Until(() => Living.Count == 0, limit: 2);
        // Being told again shows in the record: Charge, which stays last when the lesson has gone
        // well, is no longer the last entry.
        Host.Until(() => Seen[^1] == HintType.MovementAndAttack, limit: 2);
    }

    [Fact]
    public void Who_has_read_how_to_walk_and_stands_still_for_ten_seconds_is_told_again()
    {
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && Opacity == 1);
        Host.Until(() => !View.IsShowed, limit: 26);
        // Nine seconds of standing, 0.3 of walking and nine more make over 18 without a hint,
        // because the step starts the count anew. The two seconds after that bring it to 11 since
        // he moved, past the ten.
        Wait(9);
        Devices.Of(Key.S).IsPressed = true;
        Wait(0.3f);
        Devices.Of(Key.S).IsPressed = false;
        Wait(9);
        Assert.False(View.IsShowed);
        Wait(2);
        Assert.True(Shows("W"));
    }

    [Fact]
    public void Who_is_still_before_the_crate_when_its_hint_has_gone_is_told_again()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        ClearRoom();
        // Outlasts the time of the doors hint by three seconds, so that what shows later is a
        // second telling.
        Wait(HintTable.DoorsTime + 3);
        Assert.False(View.IsShowed);
        // The one region that speaks even if its hint was visited; Single throws if there is none
        // or more than one.
        Hero.Object.Position = World.All<ShowHintRegion>().Single(region => !region._ignoreIfVisited).Object.Position - 2 * Vector3.UnitZ;
        Wait(1);
        Assert.True(Shows(Localization.Get("hints/leave")));
    }

    [Fact]
    public void No_lightning_breaks_what_the_player_is_to_break_himself()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        Get<BonusesModule>(DIConstants.Player).AddMod("storm", BonusType.LightningStrike, 30);
        Wait(3);
        // Names, number and order are all compared, so a single broken keg fails the test.
        var whole = World.All<DestructibleMapObject>().Select(thing => thing.Object).Where(IsWhole);
        Assert.Equal(["Powder keg", "Powder keg", "Tutorial crate"], whole.Select(thing => thing.Name));

        static bool IsWhole(SceneObject thing) => thing.Get<AttributesModule>()!.IsAlive;
    }

    [Fact]
    public void Every_hint_can_be_read_in_every_language()
    {
        BeginInPeace();
        foreach (var hint in HintTable.InRun.Hints.Concat(HintTable.Loading.Hints).DistinctBy(static hint => hint.Text))
        {
            if (hint.IsLine)
            {
                View.Hide();
                Wait(1.1f); // nobody reads two things
                Screen<CaptionController>().Tell(hint.Text, CaptionWeight.Boss);
            }
            else
            {
                // The copy leaves the table's entry as it was. With its own delay the hint might
                // not be up yet after the 0.6 seconds below.
                Screen<HintController>().SetHint(hint with { Delay = 0 });
                View.Show();
            }

            Wait(0.6f);
            // Text equal to its own key counts as untranslated, even if it is on screen. The key
            // is also the failure message, so the hint at fault is named.
            Assert.True(Shows(Localization.Get(hint.Text)) && Localization.Get(hint.Text) != hint.Text, hint.Text);
            new ScreenWalk(Wait) { Only = ["scene"] }.Walk();
            // Called for both kinds, so no line of this round is left for the next.
            Screen<CaptionController>().TakeBack(hint.Text);
        }
    }

    private void BeginInPeace()
    {
        Begin(new Outing(2));
        ClearRoom();
        // Done last, so that nothing shown while the room was cleared counts against these four.
        // The rest of the record is left as it is.
        Hints.VisitedHints.RemoveAll(hint => (HintType)hint is HintType.Curse or HintType.Corruption or HintType.Cleanse or HintType.AltarCorruption);
    }
}
