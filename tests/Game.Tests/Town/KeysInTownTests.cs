/*
 * Drives the town screen through simulated keys, stick and pad buttons, then checks where the
 * cursor lands. A test usually sets up state, places the cursor with Go or MoveTo, sends input
 * through Press, Push or Tap, and reads CanvasInput.Hovered or Pointed. The order matters: the
 * helpers let game time pass after the input, so the cursor is read once it has settled. Screen
 * size is shared engine state that the constructor sets to 1280 by 720, and tests of other windows
 * set it again before they act. Positions are in screen pixels with Y growing upwards, so "lower"
 * means a smaller Y.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The town by keys alone: where the cursor begins, and where the arrows lead.</summary>
public sealed class KeysInTownTests : RealTown
{
    /// <summary>
    /// CallHeroes is static because it is handed to the base constructor, before this instance
    /// exists. xUnit builds a new instance for every test case, so this setup runs anew for each
    /// row of a theory.
    /// </summary>
    public KeysInTownTests() : base(Past.Veteran with { More = CallHeroes })
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Press(Key.F1);
    }

    /// <summary>
    /// Needs a hovered control and throws a null reference without one. Where it serves as an
    /// assertion's message it is evaluated even if the assertion holds, so a cursor on nothing
    /// fails there too.
    /// </summary>
    private static string Pointed => CanvasInput.Hovered!.Object.Name;

    /// <summary>Nobody waits, who would be the first thing to see.</summary>
    internal static void CallHeroes(DIContainer services)
    {
        var heroes = services.Get<HeroService>()!;
        // Ends only when WaitingHero turns null, so it relies on Unlock moving on to the next one.
        while (heroes.WaitingHero is { } waiting)
            heroes.Unlock(waiting.HeroID);
    }

    /// <summary>
    /// The rows are buttons at the left edge. Right must cross to a control that starts beyond 800
    /// of the 1280 pixels, and Left must come back to one that ends before 100.
    /// </summary>
    [Theory]
    [InlineData("ui/quests")]
    [InlineData("ui/daily_login")]
    [InlineData("ui/magic_chest")]
    [InlineData("ui/boosters")]
    public void Right_and_left_lead_across_the_town_and_never_to_the_bar_above(string button)
    {
        Go(button);
        Press(Key.RightArrow);
        Assert.True(CanvasInput.Hovered!.Node.Corners.LowerLeft.X > 800, Pointed);
        // Y counts from the bottom, so an upper edge under 660 of 720 keeps the control out of the
        // top 60 pixels, where the bar is.
        Assert.True(CanvasInput.Hovered.Node.Corners.UpperLeft.Y < 660, Pointed);
        Press(Key.LeftArrow);
        Assert.True(CanvasInput.Hovered.Node.Corners.UpperRight.X < 100, Pointed);
    }

    [Fact]
    public void A_window_begins_on_what_it_is_opened_for_and_an_arrow_held_down_goes_on_but_not_out_of_it()
    {
        Go("ui/settings");
        Press(Key.Enter);
        Assert.NotEqual("Close", Pointed);
        var first = CanvasInput.Hovered!.Node.Corners.Center.Y;
        // The key is set down by hand, since Press would release it at once. One second held must
        // carry the cursor more than 150 pixels down, which a single step would hardly do.
        Devices.Of(Key.DownArrow).IsPressed = true;
        Wait(1);
        Devices.Of(Key.DownArrow).IsPressed = false;
        Assert.True(CanvasInput.Hovered!.Node.Corners.Center.Y < first - 150, Pointed);
        Devices.Of(Key.UpArrow).IsPressed = true;
        // Held up for longer than it was held down, so the cursor has time to run against the
        // window's upper end. It must still be on a control inside the settings window.
        Wait(3);
        Devices.Of(Key.UpArrow).IsPressed = false;
        Assert.Equal(MainMenuWindows.Settings, CanvasInput.Hovered!.Object.GetAbove<WindowView>()?.ID);
    }

    [Fact]
    public void Whoever_sends_all_greetings_away_with_one_key_begins_no_run_by_pressing_it_once_too_often()
    {
        ComeBack(TimeSpan.FromDays(1), dismiss: false);
        Host.Until(() => Focused is not null, limit: 10);
        // Counts down from 12, so a greeting that keeps coming back fails with its name instead of
        // looping without end.
        for (var most = 12; Focused is not null; most--)
        {
            Assert.True(most > 0, $"{Focused} comes back for ever");
            // Waits for the guard to drop before Enter, so that the press can count. Host.Press is
            // used directly because this class's own Press would add 0.8 seconds after each one.
            Host.Until(() => !KeyGuard.IsUp);
            Host.Press(Key.Enter);
            Wait(0.2f);
        }

        // This is the one Enter too many: it follows the last greeting without waiting for the
        // guard. A second later the town must still be showing with no window open, while the next
        // Enter has to work again.
        Host.Press(Key.Enter);
        Wait(1);
        Assert.Equal((GameScenes.MainMenu, null), (Scenes.Active, Focused));
        Host.Press(Key.Enter);
        Host.Until(() => Focused is not null || Scenes.Active != GameScenes.MainMenu, limit: 3);
    }

    /// <summary>
    /// The arrow's target is taken from where the cursor stands at the start, then compared with a
    /// push from Play, so this relies on the cursor starting on Play. For (-0.9, 0.4) the larger
    /// part is X, so it has to count as Left. Even 0.42 seconds must give one step, not two.
    /// </summary>
    [Theory]
    [InlineData(Key.UpArrow, 0, 1, 0.1f)]
    [InlineData(Key.LeftArrow, -1, 0, 0.1f)]
    [InlineData(Key.LeftArrow, -0.9f, 0.4f, 0.2f)]
    [InlineData(Key.LeftArrow, -1, 0, 0.3f)]
    [InlineData(Key.UpArrow, 0, 1, 0.42f)]
    public void A_push_of_the_stick_leads_one_step_where_the_arrow_key_leads_however_long_it_is(Key key, float x, float y, float seconds)
    {
        Press(key);
        var next = CanvasInput.Hovered;
        Go("ui/play");
        Push(x, y, seconds);
        Assert.Same(next, CanvasInput.Hovered);
        // If the arrow led nowhere, both targets would be Play and the check above would pass
        // without proving anything.
        Assert.NotEqual("ui/play", Pointed);
    }

    [Fact]
    public void A_turn_of_the_stick_leads_at_once_that_way()
    {
        Tap("<Gamepad>/start");
        Wait(0.8f);
        var stick = Devices.Find("<Gamepad>/leftStick")!;
        // The stick is left pushed down here. Push then swings it straight up without passing
        // through the middle, and the 0.1 seconds it lasts must be enough for a step the other
        // way.
        stick.Stick = -Vector2.UnitY;
        Wait(0.2f);
        var lower = CanvasInput.Hovered;
        Push(0, 1, 0.1f);
        Assert.True(CanvasInput.Hovered!.Node.Corners.Center.Y > lower!.Node.Corners.Center.Y);
    }

    [Fact]
    public void Held_on_the_stick_leads_the_cursor_freely_until_it_is_let_go()
    {
        var cursor = World.First<VirtualCursor>()!;
        var stick = Devices.Find("<Gamepad>/leftStick")!;
        stick.Stick = -Vector2.UnitX;
        // Longer than the 0.42 seconds that still count as one step, so the cursor roams by the
        // time its start is noted.
        Wait(0.7f);
        // The direction has length 1 (0.64 + 0.36), so it can be compared directly with the
        // normalized path of the cursor.
        var (start, way) = (cursor.Position, new Vector2(0.8f, 0.6f));
        stick.Stick = way;
        Wait(0.2f);
        var led = cursor.Position - start;
        Assert.True(led.Length() > 50 && Vector2.Distance(Vector2.Normalize(led), way) < 0.1f, $"{start} {led}");
        // Zero seconds runs no step with the stick pushed; it only lets go and waits 0.4 seconds.
        // By then the cursor must have settled on the middle of a control.
        Push(0, 0, 0);
        Assert.Equal((VirtualCursor.MiddleOf(CanvasInput.Hovered!), false), (cursor.Position, cursor.IsRoaming));
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, -0.7f)]
    [InlineData(-0.6f, 0.3f)]
    [InlineData(0, 1)]
    public void The_stick_never_leads_the_cursor_out_of_sight_and_always_leaves_it_on_a_control(float x, float y)
    {
        // Room kept to the right of and below the cursor's position: X may reach 1260 and Y may
        // fall to 20, so a pointer of 20 pixels drawn from there stays on the screen.
        const float arrow = 20;
        // The bounds are checked after every step of the two seconds, not just at the end, so a
        // brief slip over the edge fails as well.
        Push(x, y, 2, () => Assert.True(World.First<VirtualCursor>()!.Object.Position is { X: >= 0 and <= 1280 - arrow, Y: >= arrow and <= 720 }));
        Assert.NotNull(CanvasInput.Hovered);
        Assert.False(World.First<VirtualCursor>()!.IsRoaming);
    }

    [Fact]
    public void On_a_slider_the_stick_steps_the_value_and_a_press_leaves_it()
    {
        Tap("<Gamepad>/start");
        Wait(0.8f);
        var sound = World.First<AppSettingsView>()!._soundVolumeSlider;
        Assert.Same(sound, CanvasInput.Hovered);
        // Two short pushes are two steps, and after them the value must be 0.8. The press in
        // between that and the check must not change it.
        Push(-1, 0, 0.1f);
        Push(-1, 0, 0.1f);
        Tap("<Gamepad>/buttonSouth");
        Assert.Equal(0.8f, sound.Value, 0.001f);
        // Holding has to repeat the step: in one second the value falls by at least 0.3, from 0.8
        // to 0.5 or less, and the cursor must not roam off the slider meanwhile.
        Push(-1, 0, 1);
        Assert.InRange(sound.Value, 0, 0.5f);
        Assert.Same(sound, CanvasInput.Hovered);
    }

    /// <summary>
    /// Starts from the slider's maximum, where a press could neither raise the value nor may wrap
    /// it round or send the cursor on. The Up arrow afterwards shows that the cursor can still
    /// leave.
    /// </summary>
    [Fact]
    public void A_press_on_a_full_slider_leaves_the_cursor_there()
    {
        Tap("<Gamepad>/start");
        Wait(0.8f);
        var music = World.First<AppSettingsView>()!._musicVolumeSlider;
        music.Value = music.Max;
        World.First<VirtualCursor>()!.MoveTo(music);
        Wait(0.4f);
        Tap("<Gamepad>/buttonSouth");
        Wait(0.8f);
        Assert.Equal((music, music.Max), (CanvasInput.Hovered, music.Value));
        Press(Key.UpArrow);
        Assert.Same(World.First<AppSettingsView>()!._soundVolumeSlider, CanvasInput.Hovered);
    }

    [Fact]
    public void In_a_window_of_another_size_the_cursor_stays_on_its_control()
    {
        Tap("<Gamepad>/start");
        Wait(0.8f);
        Press(Key.DownArrow);
        Press(Key.DownArrow);
        var chosen = CanvasInput.Hovered;
        // Makes sure that two steps down really reached the full screen switch before the size
        // changes; otherwise the test would follow some other control.
        Assert.NotNull(chosen!.Object.Get<FullScreenSwitch>());
        Quendal.Engine.Screen.Size = new Vector2(1920, 1080);
        Wait(1);
        Assert.Same(chosen, CanvasInput.Hovered);
    }

    [Fact]
    public void In_a_tall_window_up_leads_from_Play_past_the_parcels_at_the_edge_to_the_dungeon()
    {
        Quendal.Engine.Screen.Size = new Vector2(720, 1280);
        Wait(1);
        Assert.Equal("ui/play", Pointed);
        Press(Key.UpArrow);
        Press(Key.UpArrow);
        Assert.Equal("ui/choose_dungeon", Pointed);
    }

    /// <summary>
    /// Left must end within 130 pixels of the edge; Right must end on a figure in the right half of
    /// the 720 pixels. The opposite arrow has to return to the very same control, not just to one
    /// nearby.
    /// </summary>
    [Theory]
    [InlineData(Key.LeftArrow, Key.RightArrow)]
    [InlineData(Key.RightArrow, Key.LeftArrow)]
    public void In_a_tall_window_left_leads_to_the_buttons_at_that_edge_and_right_to_the_people_and_the_other_way_leads_back(Key there, Key back)
    {
        Quendal.Engine.Screen.Size = new Vector2(720, 1280);
        Wait(1);
        Press(Key.UpArrow);
        var start = CanvasInput.Hovered;
        Press(there);
        var edge = CanvasInput.Hovered!.Node.Corners.Center;
        Assert.True(there == Key.LeftArrow ? edge.X < 130 : CanvasInput.Hovered is FigureControl && edge.X > 360, Pointed);
        Press(back);
        Assert.Same(start, CanvasInput.Hovered);
    }

    /// <summary>They stand a little beside each other. He has no workshop yet, which would fill the row.</summary>
    [Theory]
    [InlineData(EquipLayer.RingRight, "ui/page_heroes")]
    [InlineData(EquipLayer.Boots, "ui/upgrade")]
    public void In_a_tall_window_down_from_what_the_hero_wears_leads_to_the_buttons_below_him(EquipLayer worn, string button)
    {
        Quendal.Engine.Screen.Size = new Vector2(720, 1280);
        Press(Key.PageUp);
        Playing.Hands.ButtonsFor("ui/crafting").First().Object.Active = false;
        // Single fails if no slot or several slots have this layer. Inactive controls are left
        // out, so the cursor goes to one that can be used.
        World.First<VirtualCursor>()!.MoveTo(
            World.All<EquipSlotController>().Single(slot => slot.Layer == worn).Object.GetBelow<Selectable>(inactiveToo: false).First());
        Wait(0.3f);
        Press(Key.DownArrow);
        Assert.Equal(button, Pointed);
    }

    [Fact]
    public void In_a_tall_window_the_arrow_of_the_dungeon_leads_right_to_its_card_left_and_down_to_the_quests_and_on_to_Play()
    {
        Quendal.Engine.Screen.Size = new Vector2(720, 1280);
        // Selected before the cursor is placed, because the walk starts on the arrow to the
        // previous dungeon.
        Get<DungeonService>().SelectDungeon(3);
        Wait(1);
        World.First<VirtualCursor>()!.MoveTo(World.First<DungeonSelectorView>()!._previousBtn.GetBelow<Button>().First());
        Wait(0.3f);
        Press(Key.RightArrow);
        Assert.Equal("ui/choose_dungeon", Pointed);
        Press(Key.LeftArrow);
        Press(Key.LeftArrow);
        Assert.Equal("ui/quests", Pointed);
        Press(Key.RightArrow);
        Press(Key.DownArrow);
        Assert.Equal("ui/quests", Pointed);
        Playing.Hands.ButtonsFor("ui/dungeon_quests").First().Object.Active = false; // it comes with the guild's notices
        List<string> way = [];
        // Notes each control before stepping down, so the list begins with "ui/quests" itself.
        // Play must come after at most seven entries, and a name containing "page" means the walk
        // strayed onto the page buttons. The limit also ends a walk that goes in circles.
        for (; Pointed != "ui/play"; Press(Key.DownArrow))
        {
            way.Add(Pointed);
            Assert.True(way.Count < 8 && !Pointed.Contains("page"), string.Join(", ", way));
        }
    }

    [Fact]
    public void Up_from_the_end_of_a_wide_row_leads_to_the_cross_however_far_aslant_it_lies()
    {
        Open(MainMenuWindows.CraftingMenu);
        Wait(0.8f);
        Go("ui/fuse");
        Press(Key.UpArrow);
        Assert.Equal("Close", Pointed);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Arrows_lead_to_whoever_calls_the_player(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Wait(12); // all is said
        var smith = World.All<FigureControl>().Single(person => person.Object.Name == "Smith");
        // Checked before he calls, so that the last assertion is about a smith who stands in view
        // and not one covered by something.
        Assert.True(NextSelectable.IsInFront(smith.Node));
        Get<TownTalk>().HasNewBench.Value = true;
        Wait(0.1f);
        // Unreached starts from the control under the cursor, so the smith must be reachable by
        // arrows from there, not necessarily in one step.
        Assert.DoesNotContain(smith, ArrowWalk.Unreached(CanvasInput.Hovered!));
    }

    [Fact]
    public void The_shop_begins_on_a_ware_and_the_pad_s_Start_opens_the_settings_there_too()
    {
        Tap("<Gamepad>/leftShoulder");
        Wait(0.8f);
        Tap("<Gamepad>/leftShoulder");
        Wait(0.8f);
        Assert.NotNull(CanvasInput.Hovered!.Object.GetAbove<ShopSlotController>());
        Tap("<Gamepad>/start");
        Wait(0.8f);
        Assert.Equal(MainMenuWindows.Settings, Focused);
        Click("ui/help");
        Assert.Equal(Windows.Help, Focused);
        Assert.True(Shows(Localization.Get("ui/help_keys")));
    }

    [Fact]
    public void Left_and_right_change_the_choice_between_two_arrows()
    {
        Tap("<Gamepad>/start");
        Wait(0.8f);
        var quality = World.First<QualitySettingsView>()!;
        // Puts the cursor on the first button below the view. Left must change the shown quality
        // and Right must bring the earlier text back.
        World.First<VirtualCursor>()!.MoveTo(quality.Object.GetBelow<Button>().First());
        Wait(0.2f);
        var before = quality._qualityText.Text;
        Press(Key.LeftArrow);
        Assert.NotEqual(before, quality._qualityText.Text);
        Press(Key.RightArrow);
        Assert.Equal(before, quality._qualityText.Text);
        // A full second is longer than the 0.7 after which a held stick roams elsewhere. Between
        // two arrows it must go on changing the choice instead.
        Push(-1, 0, 1, () => Assert.False(World.First<VirtualCursor>()!.IsRoaming));
        Assert.NotNull(CanvasInput.Hovered!.Object.GetAbove<Stepper>());
    }

    [Fact]
    public void Habitual_Enters_on_the_daily_gift_whose_button_then_goes_begin_no_run()
    {
        Go("ui/daily_login");
        // More presses than the gift needs. Once its button is gone, the remaining Enters hit
        // whatever the cursor has moved to, and that must not start an adventure.
        for (var i = 0; i < 6; i++)
            Press(Key.Enter);
        Assert.Equal((GameScenes.MainMenu, false), (Scenes.Active, Runs.ExistAdventure));
        Assert.Empty(Playing.Hands.ButtonsFor("ui/daily_login"));
    }

    [Fact]
    public void At_the_end_of_the_dungeons_the_cursor_turns_to_the_dungeon_and_not_to_Play()
    {
        World.First<VirtualCursor>()!.MoveTo(World.First<DungeonSelectorView>()!._nextBtn.GetBelow<Button>().First());
        Wait(0.2f);
        // The button is looked up again in each round, since it goes inactive at the last dungeon.
        // The limit of 20 ends the loop if it never does.
        for (var i = 0; i < 20 && World.First<DungeonSelectorView>()!._nextBtn.Active; i++)
            Press(Key.Enter);
        Assert.Equal("ui/choose_dungeon", Pointed);
    }

    [Fact]
    public void Left_from_the_bag_leads_to_what_the_hero_wears_and_right_from_its_last_column_nowhere()
    {
        Press(Key.PageUp);
        Go("ui/inventory");
        Press(Key.LeftArrow);
        Assert.Contains("Equipment", CanvasInput.Hovered!.Object.Path);

        // This button stands for the last column: with nothing to its right, the arrow must leave
        // the cursor where it is.
        Go("ui/statistics");
        Press(Key.RightArrow);
        Assert.Equal("ui/statistics", Pointed);
    }

    [Theory]
    [InlineData("<Keyboard>/pageUp", "<Keyboard>/enter", "<Keyboard>/escape")]
    [InlineData("<Gamepad>/leftShoulder", "<Gamepad>/buttonSouth", "<Gamepad>/buttonEast")]
    public void Back_leads_to_Play_whatever_was_opened_on_the_page_before(string page, string press, string back)
    {
        Tap(page);
        Wait(0.8f);
        Go("ui/page_heroes");
        Tap(press);
        Wait(0.8f);
        Assert.Equal(MainMenuWindows.Heroes, Focused);
        // Two steps back for two levels: first the heroes window, then the page it was opened
        // from.
        for (var i = 0; i < 2; i++)
        {
            Tap(back);
            Wait(0.8f);
        }

        Assert.Equal("ui/play", Pointed);
    }

    [Fact]
    public void The_perks_begin_on_one_that_can_be_paid_and_its_window_on_the_upgrade()
    {
        Own(ProductID.Coins, 60);
        Press(Key.PageDown);
        Press(Key.PageDown);
        Assert.Equal("perks/strong_arm", CanvasInput.Hovered!.Object.GetAbove<PerkSlotController>()!.Perk.Value!.Title);
        // The first Enter opens the perk's window and the second buys. Coins must drop from 60 to
        // exactly 0, so the test depends on that price.
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal(0, Count(ProductID.Coins));
    }

    [Fact]
    public void From_a_perk_that_has_no_more_to_sell_Enter_leads_on_to_the_next_and_buys_it()
    {
        Own(ProductID.Coins, 100_000);
        Press(Key.PageDown);
        Press(Key.PageDown);
        Press(Key.Enter);
        for (var i = 0; i < 12; i++)
            Press(Key.Enter);
        Assert.Equal(Windows.PerkDetail, Focused);
        // A level of 0 already counts as bought. Twelve Enters spread over 4 to 6 perks come to
        // two or three for each, which shows that the cursor moved on instead of staying on a perk
        // that is sold out.
        Assert.InRange(Get<PlayerPerksService>().Perks.Count(perk => perk.CurrentLevel.Value >= 0), 4, 6);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Where_every_perk_can_be_paid_they_begin_on_the_first(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Own(ProductID.Coins, 100_000);
        Press(Key.PageDown);
        Press(Key.PageDown);
        Assert.Equal("perks/strong_arm", CanvasInput.Hovered!.Object.GetAbove<PerkSlotController>()!.Perk.Value!.Title);
    }

    [Fact]
    public void Two_Enters_on_the_heroes_page_put_on_a_better_piece()
    {
        Press(Key.PageUp);
        // The piece is remembered before Enter is pressed, as the cursor may rest on something
        // else afterwards.
        var piece = Assert.IsType<EquipItem>(CanvasInput.Hovered!.Object.GetAbove<ItemThumbnailController>()!.Item);
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Contains(piece, Get<EquipService>().Slots.Values);
    }

    [Fact]
    public void Habitual_Enters_on_the_heroes_page_never_take_a_better_piece_off()
    {
        Press(Key.PageUp);
        for (var i = 0; i < 60; i++)
            Press(Key.Enter);
        // A better piece that had been taken off would lie in the inventory with the Upgrade
        // badge. Sixty presses give the cursor ample chance to come back to a worn piece.
        Assert.DoesNotContain(Get<InventoryService>().Equipments.Value, piece => piece.Badge.Value == ShowState.Upgrade);
    }

    [Fact]
    public void Each_chest_of_the_day_that_is_ready_waits_under_Enter_and_then_the_way_out()
    {
        var chests = Get<DailyQuestChestsSystem>();
        Give(ProductID.XPQuest, 30);
        Go("ui/quests");
        Press(Key.Enter);
        // The first round runs even if no chest is ready, so a missing first chest cannot pass
        // unnoticed. After that it goes on while the next chest can be opened; Enter alone must
        // find it, as the cursor is not moved by hand.
        for (var chest = 0; chest == 0 || chests.CanOpen(chest); chest++)
        {
            Press(Key.Enter);
            Accept();
            Wait(0.8f);
            Assert.False(chests.CanOpen(chest));
        }

        Assert.Equal("Close", Pointed);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Every_screen_gives_the_cursor_a_place_from_which_arrows_lead_to_whatever_a_click_reaches(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        // Gathered over the whole walk and checked once at the end, so a failure lists all the
        // unreached controls with their screens instead of stopping at the first.
        List<string> unreached = [];
        new ScreenWalk(Wait) { Seen = Look }.WalkOnce();
        Assert.True(unreached.Count == 0, string.Join("\n", unreached));

        // what people before the gate open has a button, too, and a parcel's dot does what the arrows beside it do
        void Look(string name, string language) => unreached.AddRange(ArrowWalk.Unreached(CanvasInput.Hovered!)
            .Where(control => control is not FigureControl and not { Navigation: Navigation.None, Object.Name: "Page" })
            .Select(control => $"{name}: {control.Object.Path}"));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void The_tabs_show_what_turns_the_pages_on_the_device_in_use(int width, int height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Wait(0.1f);
        // The pairs stand for the keyboard's hint and the pad's. The key pressed in the
        // constructor makes the keyboard the device in use; the pad then swaps the two, and the
        // mouse must hide both.
        Assert.Equal((true, false), (Shows("PgDn"), Shows("RB")));
        Tap("<Gamepad>/rightShoulder");
        Assert.Equal((false, true), (Shows("PgDn"), Shows("RB")));
        MoveMouse(40);
        MoveMouse(50);
        Assert.Equal((false, false), (Shows("PgDn"), Shows("RB")));
    }

    /// <summary>
    /// Holds the stick for the given seconds of real time, then lets go and waits 0.4 seconds, so
    /// callers see the cursor after release. What happens during the push can only be checked
    /// through meanwhile, which runs after each step. With zero seconds no step runs and meanwhile
    /// is not called.
    /// </summary>
    private void Push(float x, float y, float seconds, Action? meanwhile = null)
    {
        var stick = Devices.Find("<Gamepad>/leftStick")!;
        stick.Stick = new Vector2(x, y);
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end; meanwhile?.Invoke())
            Host.Step();
        stick.Stick = default;
        Wait(0.4f);
    }

    private void Press(Key key)
    {
        Host.Press(key);
        // Held keys and quick repeats need Devices or Host directly, because this pause follows
        // every press.
        Wait(0.8f);
    }

    /// <summary>Of several buttons of that name to the lowest: the highest is a tab.</summary>
    private void Go(string button)
    {
        // Y grows upwards, so the smallest Y is the lowest button. MinBy gives null when no button
        // has the name, so it must be on the screen already. The cursor is only moved there;
        // nothing is pressed.
        World.First<VirtualCursor>()!.MoveTo(Playing.Hands.ButtonsFor(button).MinBy(found => found.Node.Corners.LowerLeft.Y)!);
        Wait(0.2f);
    }
}
