/*
 * Plays the tutorial hand in the town with mouse, keys and gamepad, and checks what listens
 * meanwhile, where the hand leads and what remains after a kill. Reach brings the game to the part
 * a test needs, in the fixed order equip, main story, perks, because each part follows from the
 * one before. TakeStep does what the hand asks once, and FollowTheHand repeats it until no part is
 * current. AskToQuit closes several tests by showing that the back key has been given back to the
 * player.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The hand in the real town, for somebody who has just won his first run.</summary>
public sealed class TownTutorialTests() : RealTown(Past.Beginner with { KnowsTheTown = false })
{
    // Fetched on each use, because tests kill the game or load scenes midway and must then speak
    // to the service of the running game.
    private static TutorialService Tutorials => Get<TutorialService>();

    private static PageScroller Pages => World.First<HorizontalScrollSnapValidator>()!._scrollSnap;

    [Fact]
    public void Only_what_the_hand_points_at_listens()
    {
        Assert.Equal("ui/page_heroes", Player.Pointed?.Object.Name);
        Assert.Equal("", Screen<InfoBoardController>().Text.Value);
        // None of these may have an effect while the hand points elsewhere. The check after the
        // key presses covers them together: still at the gate, no window open and no run begun.
        foreach (var other in (string[])["ui/play", "ui/settings", "ui/choose_dungeon", "ui/page_world"])
            Click((Node)World.ByName(other)!);
        Back();
        Host.Press(Key.PageDown);
        Wait(0.5f);
        Assert.Equal((TownPages.Home, null, false), (Pages.Page, Focused, Runs.ExistAdventure));

        // This key leads to the very page the hand points at, so it works, while PageDown above
        // was ignored.
        Host.Press(Key.PageUp);
        Wait(0.5f);
        Assert.Equal(TownPages.Heroes, Pages.Page);
        Assert.False(Shows("Equip the best"));

        FollowTheHand();
        Assert.True(Tutorials.Tutorial.EquipTutorialPart.Done);
        AskToQuit();
    }

    [Theory]
    [InlineData(typeof(MainStoryTutorialPart))]
    [InlineData(typeof(PerksTutorialPart))]
    public void Who_has_met_the_hand_once_may_pass_it_by(Type kind)
    {
        Reach(kind);
        Assert.NotNull(Player.Pointed);
        Click((Node)World.ByName("ui/settings")!);
        Assert.Equal(MainMenuWindows.Settings, Focused);
        Back();
        Wait(0.5f);
        // The window is closed and the part is still current: passing by does not count as
        // finishing it.
        Assert.Equal((null, kind), (Focused, Tutorials.CurrentPart?.GetType()));
        // This leaves the quit window open, so one more Back has to close it before Play.
        AskToQuit();
        Back();
        Wait(0.5f);
        Play();
    }

    /// <summary>In a tall window its words would lie over Play. The shoulder button turns the pages of the window alone.</summary>
    [Fact]
    public void Whoever_passes_the_hand_by_comes_back_to_where_he_was_and_can_still_play()
    {
        // Set before the part is reached, so that the caption is laid out for the tall window from
        // the start.
        Quendal.Engine.Screen.Size = new Vector2(720, 1280);
        Reach(typeof(PerksTutorialPart));
        Wait(1);
        // Single also demands that exactly one caption is shown.
        var words = World.First<TutorialHandView>()!._root.GetBelow<BaseView>(inactiveToo: false).Single(view => view.IsShowed);
        foreach (var button in (SceneObject[])[World.ByName("ui/play")!, World.First<CurrentDungeonDifficultyView>()!.Object])
            Assert.True(((Node)button).Corners.Area.Within(((Node)words.Object).Corners.Area).IsEmpty, button.Name);
        Tap("<Gamepad>/buttonEast"); // the pad is in his hand
        Back();
        Wait(0.5f);
        World.First<VirtualCursor>()!.MoveTo(Playing.Hands.ButtonsFor("ui/quests").First());
        Wait(0.3f);
        Tap("<Gamepad>/buttonSouth");
        Wait(0.6f);
        Assert.Equal(MainMenuWindows.Quests, Focused);
        Tap("<Gamepad>/rightShoulder");
        Wait(0.6f);
        Tap("<Gamepad>/buttonEast");
        Wait(0.8f);
        // Hovered shows that the cursor has returned to the button from which the window was
        // opened.
        Assert.Equal((null, TownPages.Home, "ui/quests"), (Focused, Pages.Page, CanvasInput.Hovered?.Object.Name));
    }

    /// <summary>Nobody speaks of it before, or he would read the same twice.</summary>
    [Theory]
    [InlineData(typeof(MainStoryTutorialPart), "ui/quests")]
    [InlineData(typeof(PerksTutorialPart), "ui/page_perks")]
    public void The_hand_itself_introduces_where_it_leads_and_its_words_stay_at_the_gate(Type kind, string place)
    {
        Reach(kind);
        Assert.NotEqual(place, Screen<TaleController>().Tale.Value?.Title);
        Assert.NotNull(Player.Pointed);
        Assert.Single(Captions());
        // Leaves the gate without following the hand, after which no caption may remain shown.
        Click("ui/page_heroes");
        Wait(0.5f);
        Assert.Empty(Captions());

        // Inactive ones are searched too, so a caption counts by its own state and cannot pass as
        // hidden just because something above it is switched off.
        static IEnumerable<BaseView> Captions() => World.First<TutorialHandView>()!._root.GetBelow<BaseView>(inactiveToo: true).Where(view => view.IsShowed);
    }

    [Fact]
    public void A_right_click_does_not_take_the_axe_from_under_the_hand()
    {
        // The first click follows the hand to the heroes' page; what it points at there is the
        // target of the right click.
        Click((Node)Player.Pointed!.Object);
        Wait(1);
        // ToList makes a copy. Without it the live values would be compared with themselves.
        var worn = Get<EquipService>().Slots.Values.ToList();
        Host.Point((Node)Player.Pointed!.Object);
        Wait(0.1f);
        Tap("<Mouse>/rightButton");
        Assert.Equal(worn, Get<EquipService>().Slots.Values);
    }

    // One press to take over the cursor and three for the steps of this part make the four presses
    // of the loop.
    [Theory]
    [InlineData("<Keyboard>/enter")]
    [InlineData("<Gamepad>/buttonSouth")]
    public void Keys_and_pad_are_brought_to_what_the_hand_points_at(string control)
    {
        // the first press only takes the cursor from the mouse
        for (var presses = 0; presses < 4; presses++)
        {
            // Held for two steps and then released, so that every round is a fresh press.
            Devices.Find(control)!.IsPressed = true;
            Host.Step(2);
            Devices.Find(control)!.IsPressed = false;
            Wait(1);
        }

        Assert.True(Tutorials.Tutorial.EquipTutorialPart.Done);
    }

    [Theory]
    [InlineData(typeof(MainStoryTutorialPart))]
    [InlineData(typeof(PerksTutorialPart))]
    public void Keys_begin_on_what_the_hand_offers_and_not_on_the_next_run(Type kind)
    {
        Reach(kind);
        Host.Press(Key.F1); // the cursor is taken from the mouse
        for (var steps = 0; Tutorials.CurrentPart is not null; steps++)
        {
            // Stops a hand that makes no progress, which would otherwise keep the loop running for
            // ever.
            Assert.True(steps < 5, "The hand leads nowhere");
            Wait(1);
            // The hand may point at nothing for a while, as when a reward waits to be accepted.
            // Enter is then pressed all the same and goes to whatever has the cursor.
            if (Player.Pointed is { } pointed)
                Assert.Same(pointed, CanvasInput.Hovered);
            Host.Press(Key.Enter);
        }

        Assert.True(Part(kind).Done);
    }

    [Fact]
    public void The_words_beside_the_hand_can_be_read_in_every_language()
    {
        // Hidden captions are collected too, since only one is shown at a time in play.
        var captions = World.First<TutorialHandView>()!._root.GetBelow<BaseView>(inactiveToo: true).ToList();
        Assert.Equal(3, captions.Count);
        foreach (var caption in captions)
        {
            // Shows exactly one caption per round, so that the walk judges each by itself.
            captions.ForEach(other => other.SetShowState(other == caption));
            new ScreenWalk(Wait) { Only = [$"page-{TownPages.Home}"] }.Walk();
        }
    }

    [Fact]
    public void Who_drags_the_target_out_of_sight_is_free_and_has_his_back_key_in_the_run()
    {
        Click(Player.Pointed!);
        // Dragging left by a third of the screen turns the page back to the gate and takes the
        // target out of view. The hand must then let go.
        Host.Drag(Player.Pointed!.Node, new Vector2(-Quendal.Engine.Screen.Size.X / 3, 0));
        Wait(0.5f);
        Assert.Equal((TownPages.Home, null), (Pages.Page, Player.Pointed));
        Play();
        Back();
        Assert.Equal(Manager.CloseWindow, Manager.FocusedWindow);
    }

    [Fact]
    public void The_hand_waits_for_a_window_that_the_player_was_quick_to_open()
    {
        // The menu is loaded again and the window opened as soon as an outing can begin, to get in
        // before the hand.
        Scenes.Load(GameScenes.MainMenu);
        Host.Step(2);
        Host.Until(() => Outing.CanBegin);
        Open(MainMenuWindows.Quests);
        Wait(3);
        // However long the window stays open, no part may start behind it; closing it is what lets
        // the hand appear.
        Assert.Equal((MainMenuWindows.Quests, null), (Focused, Tutorials.CurrentPart));

        Back();
        Wait(0.5f);
        Assert.Equal((null, "ui/page_heroes"), (Focused, Player.Pointed?.Object.Name));
        FollowTheHand();
        Assert.True(Tutorials.Tutorial.EquipTutorialPart.Done);
    }

    [Fact]
    public void A_hand_that_has_lost_the_player_gives_him_his_keys_back_and_tries_again_next_time()
    {
        // Two of the three steps, then Dismiss clears away the windows the third one needs. The
        // part has to give up by itself, as AskToQuit shows, without being marked done.
        TakeStep();
        TakeStep();
        Dismiss();
        Wait(2);
        AskToQuit();

        ComeBack();
        FollowTheHand();
        Assert.True(Tutorials.Tutorial.EquipTutorialPart.Done);
    }

    // The number is how many TakeStep calls finish the part. The loop kills the game after 0, 1, 2
    // and 3 of them.
    [Theory]
    [InlineData(typeof(EquipTutorialPart), 3)]
    [InlineData(typeof(MainStoryTutorialPart), 3)]
    [InlineData(typeof(PerksTutorialPart), 3)]
    public void Killed_after_any_step_he_is_led_to_the_end_or_left_alone(Type kind, int steps)
    {
        Reach(kind);
        // Taken before the first round, as every round has to start from the same progress.
        var saved = SavedFiles();
        for (var done = 0; done <= steps; done++)
        {
            Assert.IsType(kind, Tutorials.CurrentPart);
            for (var i = 0; i < done; i++)
                TakeStep();
            // After 2 of 3 steps the part must still be current, after the third no longer.
            Assert.Equal(done == steps, Tutorials.CurrentPart is null);
            // Read rather than worked out from the steps taken, so the next check holds whether a
            // part is marked done on its last step or before. An undone part must return after the
            // kill, a done one must not.
            var wasDone = Part(kind).Done;
            Kill();
            Assert.Equal(!wasDone, Tutorials.CurrentPart?.GetType() == kind);
            FollowTheHand();
            Assert.True(Part(kind).Done);
            AskToQuit();

            // The files are put back between the two kills, so that the game the second one brings
            // up reads the old progress. The type check at the top of the loop relies on this.
            Host.Kill();
            saved.ForEach(file => File.WriteAllBytes(file.Path, file.Bytes));
            Kill();
        }
    }

    [Fact]
    public void A_player_who_stands_on_the_page_already_is_not_asked_to_go_there()
    {
        // Done is saved before the kill so that the restarted game does not start the hand by
        // itself. The test can then turn the page first and start the part by its own call.
        Tutorials.Tutorial.EquipTutorialPart.Done = true;
        SaveSystem.Save();
        Kill();
        Pages.GoTo(1);
        Wait(0.5f);
        Tutorials.StartPart(Tutorials.Tutorial.EquipTutorialPart);
        Host.Step();
        // A single click opens the item. From the gate it would take one more to turn the page.
        Click(Player.Pointed!);
        Assert.Equal(MainMenuWindows.ItemDetail, Focused);
    }

    [Fact]
    public void Steps_that_the_town_does_not_use_yet_play_in_a_row()
    {
        // Finishes the running part first, so that it does not get in the way of the one started
        // below.
        FollowTheHand();
        var tab = World.All<FooterMenuButton>().Single(button => button.Page == 1);
        var effect = Motions.Nod(tab._button.Node);
        var part = Screen<MagicChestTutorialPartController>();
        var bag = World.First<InventoryView>()!._itemsController.Object.Get<ShelfView>();
        // Replaces the steps of the part with a row that runs in this order: lock the tab, nod,
        // wait, undo both, then fill the chest and open an item.
        part._steps =
        [
            new SetPageLockState { _footerButton = tab, _state = true, _animated = true },
            new StartFeedbackPlayer { _player = effect },
            new Wait { _seconds = 1 },
            new StopFeedbackPlayer { _player = effect },
            new SetPageLockState { _footerButton = tab, _animated = true, _completeDelay = Motions.UnlockTime + 0.1f },
            new FillAndShowMagicChest(),
            new FillMagicChest(),
            new FillAndShowMagicChest(),
            new OpenItemDetail { _listView = bag },
        ];
        // Steps and effect have to belong to the part's object before the part is started.
        part.Object.Components.Add([effect, .. part._steps]);
        Tutorials.StartPart(Tutorials.Tutorial.MagicChestTutorialPart);
        // Just short of the one second that the Wait step lasts, so the nod must still play and
        // the tab still be locked.
        Wait(0.9f);
        Assert.True(effect.IsPlaying && tab._locked);

        // This window is opened by the first FillAndShowMagicChest, so by now all steps before it
        // must have run their course.
        Host.Until(() => Focused == MainMenuWindows.MagicChest);
        Assert.Equal((false, false, true), (effect.IsPlaying, tab._locked, Get<MagicChestService>().IsFull));
        Wait(0.7f);
        Click("ui/claim");
        Accept();
        Assert.Equal((null, false), (Focused, Get<MagicChestService>().IsFull));
        Click(Player.Pointed!);
        Assert.Equal((MainMenuWindows.ItemDetail, null), (Focused, Tutorials.CurrentPart));
    }

    /// <summary>Escape is heard again: it leads back to the gate, and then out of the game.</summary>
    private void AskToQuit()
    {
        Wait(1); // right after a greeting a key is taken for one press too many
        // At the gate the first Back would already open the quit window, so this one is left out
        // there.
        if (Pages.Page != TownPages.Home)
            Back();
        Assert.Equal(TownPages.Home, Pages.Page);
        Back();
        Assert.Equal("Quit", Focused);
    }

    // Single throws if the type fits none of the three parts or more than one.
    private static BaseTutorialPart Part(Type kind) =>
        new BaseTutorialPart[] { Tutorials.Tutorial.EquipTutorialPart, Tutorials.Tutorial.MainStoryTutorialPart, Tutorials.Tutorial.PerksTutorialPart }
            .Single(kind.IsInstanceOfType);

    // The bytes are held in memory, so later saves to the same files do not change the copy.
    private static List<(string Path, byte[] Bytes)> SavedFiles() =>
        [.. Directory.GetFiles(Files.UserFolder, "*.save", SearchOption.AllDirectories).Select(path => (path, File.ReadAllBytes(path)))];

    // Equip is current from the start. Main story needs it finished and one outing to the second
    // dungeon, perks need main story finished and one more return.
    private void Reach(Type kind)
    {
        if (kind == typeof(EquipTutorialPart))
            return;
        FollowTheHand();
        new Outing(DungeonService.SecondDungeonID).Begin();
        WaitFor(GameScenes.Run);
        // The run is dropped before the return, or the town would offer to go on with it instead
        // of letting the hand begin.
        Runs.ClearAdventure();
        ComeBack();
        if (kind == typeof(MainStoryTutorialPart))
            return;
        FollowTheHand();
        ComeBack();
    }

    private void FollowTheHand()
    {
        // Allows five steps, two more than a part takes, and fails on a sixth.
        for (var most = 5; Tutorials.CurrentPart is not null; most--)
        {
            Assert.True(most > 0, "The hand leads nowhere");
            TakeStep();
        }

        Dismiss();
    }

    private void TakeStep()
    {
        Host.Until(() => Focused == MainMenuWindows.Rewards || Player.Pointed is not null); // what has just opened grows into its place first
        // A reward window is accepted as such; at every other step the target of the hand is
        // clicked.
        if (Focused == MainMenuWindows.Rewards)
            Accept();
        else
            Click(Player.Pointed!);
        Wait(0.3f);
    }
}
