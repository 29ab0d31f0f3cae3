/*
 * Checks what surrounds the pages of the town: purse, account bar, badges, tooltips, dialogs and
 * flying coins. The tests run in the town of a veteran player, act through Click, Open or the
 * services, step or wait until the motions are done, and then read labels, corners and the focused
 * window. Single widgets are laid over the town with Add, and Texts reads what they show.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>What stands around every page and window: account, purse, badges, and the motions between them.</summary>
public class FrameTests() : RealTown(Past.Veteran)
{
    private const int SeasonChest = 1102, SoulShard = 5;

    private static Node Purse => (Node)World.First<PurseGuard>()!.Object;

    private static Node Plus => Purse.GetBelow<KeyButton>().First().Node;

    /// <summary>
    /// The sizes run from narrow to very wide, with two just above and below a square.
    /// </summary>
    [Theory]
    [InlineData(1210, 1200)]
    [InlineData(1190, 1200)]
    [InlineData(1280, 960)]
    [InlineData(3840, 1200)]
    [InlineData(540, 1200)]
    public void Nothing_lies_over_the_face_of_the_hero(float width, float height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Host.Step(3);
        var head = World.First<StandingHero>()!.Object.Position + new Vector3(0, 1.3f, 0);
        // Three points stand for the face: left, right and top, measured from a spot 1.3 above the
        // hero's feet.
        foreach (var side in (Vector3[])[new(-0.3f, 0, 0), new(0.3f, 0, 0), new(0, 0.35f, 0)])
        {
            var seen = Camera.Main!.ToView(head + side);
            Assert.InRange(seen.X, 0.1f, 0.9f);
            // The view runs from 0 to 1 and is scaled to the screen: 0.5 at a width of 1210
            // becomes 605.
            var hits = CanvasInput.HitsAt(new Vector2(seen.X * width, seen.Y * height));
            // The node that lets the figure be turned may lie there. The others are listed by
            // path, so a failure names what covers the face.
            Assert.Empty(hits.Where(node => node.Get<FigureControl>() is null).Select(node => node.Path));
        }
    }

    [Theory]
    [InlineData(1920, 1200)]
    [InlineData(1920, 1080)]
    [InlineData(1280, 960)]
    public void A_rich_players_purse_keeps_clear_of_the_tabs(float width, float height)
    {
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        // Long numbers make the counters as wide as a rich player would see them.
        Own(ProductID.Coins, 987_654_321);
        Own(ProductID.Gems, 654_321);
        Wait(1.5f);
        var tabs = World.All<FooterMenuButton>().Max(tab => ((Node)tab.Object).Corners.LowerRight.X);
        var counters = Purse.GetBelow<ProductCountView>(inactiveToo: false).Select(counter => counter._count.Object.GetAbove<Button>()!.Node.Corners).ToList();
        // InRange serves as two comparisons here: the first counter must begin right of the last
        // tab, and the second must end within the screen.
        Assert.InRange(counters[0].LowerLeft.X, tabs, counters[0].LowerRight.X);
        Assert.InRange(counters[1].LowerRight.X, counters[1].LowerLeft.X, width);
    }

    [Fact]
    public void A_question_that_comes_while_another_is_open_waits_and_each_is_answered_once()
    {
        List<string> answers = [];
        Manager.OpenDialog("First?", Dialog.ResultType.OK, () => answers.Add("first"));
        // Asked while the first question is still open, so it has to queue up. The loop below then
        // expects both in the order in which they were asked.
        Manager.OpenDialog("Second?", Dialog.ResultType.OK, () => answers.Add("second"));

        foreach (var question in (string[])["First?", "Second?"])
        {
            Wait(0.7f);
            Assert.True(Shows(question));
            Click((Node)Manager.Dialog!.GetButtonInfo(Dialog.ButtonType.Positive).Parent);
        }

        Assert.Equal(["first", "second"], answers);
        Assert.Null(Focused);
    }

    [Fact]
    public void The_account_shows_its_way_to_the_next_level_and_the_level_once_it_is_claimed()
    {
        var levels = Get<UserProfileService>().LevelSystem;
        var bar = World.First<LevelAndXPBarView>()!._progressBar!;
        var before = bar.Value;
        // Half of what is missing is added: with 300 of 1000 reached, that is 350. The bar has to
        // move but must not be full, and the level stays.
        levels.AddExperiences((levels.NextLevelExperiences - levels.Experiences) / 2);
        Assert.InRange(bar.Value, before + 0.1f, 0.99f);
        Assert.True(Shows("Guild level 28"));

        // One point more than is missing, so the new level begins almost empty. Its number changes
        // only after Dismiss has gone through the windows that follow.
        levels.AddExperiences(levels.NextLevelExperiences - levels.Experiences + 1);
        Wait(1);
        Dismiss();
        Assert.True(Shows("Guild level 29"));
        Assert.InRange(bar.Value, 0, 0.1f);
    }

    [Fact]
    public void The_purse_can_be_pressed_over_a_window_but_not_over_a_question_or_rewards()
    {
        Open(MainMenuWindows.Dungeons);
        Assert.True(NextSelectable.IsInFront(Plus));

        Manager.OpenDialog("?", Dialog.ResultType.YesOrNo);
        Wait(0.4f);
        Assert.False(NextSelectable.IsInFront(Plus));
        // The question is closed first, so that the rewards alone are what covers the purse in the
        // next check.
        Manager.Close(WindowManager.DialogViewID);

        Screen<RewardsController>().Grant([new ProductStack(ProductID.Gems, 5)]);
        Wait(0.6f);
        Assert.False(NextSelectable.IsInFront(Plus));
        // The town's camera is off while the rewards are shown and has to be back once they are
        // dismissed.
        Assert.Null(Camera.Main);
        Dismiss();
        Assert.NotNull(Camera.Main);
    }

    [Theory]
    [InlineData(Windows.ConfirmPayment)]
    [InlineData(Windows.GetMoreCoins)]
    public void The_purse_cannot_be_pressed_while_a_sale_waits_below_another_window(string sale)
    {
        // Some windows need a preparation before they can be opened; for those without an entry
        // nothing happens here.
        WindowOpenings.All.GetValueOrDefault(sale)?.Invoke();
        Open(sale);
        // The sale is now below another window and no longer in front, yet it must still block the
        // purse.
        Open(MainMenuWindows.Dungeons);
        Assert.False(NextSelectable.IsInFront(Plus));
    }

    [Fact]
    public void Who_has_finished_a_difficulty_is_called_to_the_next_until_he_chooses_it()
    {
        var badge = Screen<GameDifficultyBadgeController>().Object;
        Assert.Single(badge.Children, mark => mark.Active);

        Get<DungeonService>().CurrentDifficulty.Value = 1;
        Assert.False(badge.Active);
    }

    [Fact]
    public void A_badge_comes_back_with_exactly_the_mark_of_its_state()
    {
        // The count is 150, but the badge is expected to show 99, and nothing at all until a state
        // is set.
        var controller = new SimpleBadgeController { Count = { Value = 150 } };
        var badge = Add(Widgets.Badge(controller));
        Assert.False(badge.Active);
        (ShowState, string?)[] steps = [(ShowState.Count, "99"), (ShowState.New, "New"), (ShowState.None, null), (ShowState.Count, "99")];
        // Count comes first and last, with New and None in between, so a mark left over from an
        // earlier state would be noticed. SingleOrDefault throws if two texts show at once.
        foreach (var (state, text) in steps)
        {
            controller.State.Value = state;
            Host.Step();
            Assert.Equal(text, Texts(badge).SingleOrDefault());
        }
    }

    [Fact]
    public void A_tile_shows_the_badge_of_its_item_and_a_chest_opens_its_content()
    {
        var tile = Add(Widgets.Thumbnail());
        var item = Get<InventoryService>().Equipments.Value[0];
        // The badge is cleared before the tile gets the item and set afterwards, so the tile has
        // to follow the change and not only read it once.
        item.Badge.Value = ShowState.None;
        tile.Controller.SetData(item);
        item.Badge.Value = ShowState.New;
        Host.Step();
        Assert.Contains("New", Texts(tile));

        // The tile is used again for a stack. The badge of the item it showed before must not stay
        // on it.
        tile.Controller.SetStack(new ProductStack(SeasonChest, 1));
        Assert.DoesNotContain("New", Texts(tile));
        Click(tile);
        Assert.Equal(MainMenuWindows.ChestContent, Focused);
        var content = Manager.FocusedWindow!.Object.GetBelow<ListItemController>().Count();
        Assert.Equal(Get<GameDesignDatabase>().ProductPacks[SeasonChest].GetRawProducts().Count, content);
    }

    [Fact]
    public void The_countdown_to_the_next_day_begins_again_at_the_reset()
    {
        var chip = Add(Widgets.Countdown(new DailyResetCountdownController()));
        var reset = Get<TimeService>().GetNextDailyReset();
        // Sleeps until two seconds before the reset, so the wait that follows crosses it.
        Host.Sleep(reset - Clock.UtcNow - TimeSpan.FromSeconds(2));
        Wait(4);
        Assert.Equal(reset.AddDays(1), chip.Controller.EndOfCountdown.Value);
        // Shortly after the reset nearly a whole day is left, so the label may begin with 1d, 24h
        // or 23h.
        Assert.Matches("^(1d|2[34]h)", chip.Look.Label.Text);
    }

    [Fact]
    public void A_button_without_a_word_names_itself_while_the_pointer_rests_on_it()
    {
        Host.Point(Playing.Hands.ButtonsFor("ui/settings").First().Node);
        // The name appears only after the pointer has rested for a while, and it must be gone
        // again after the click.
        Wait(0.7f);
        Assert.Equal(["Settings"], Texts(World.ByName("Tooltip")!));
        Host.Click();
        Wait(0.3f);
        Assert.Null(World.ByName("Tooltip"));
    }

    [Fact]
    public void The_name_beside_a_button_takes_the_click_too()
    {
        Click((Node)World.ByName("ui/quests")!.GetBelow<Label>().First(label => label.Text == "Quests").Object);
        Assert.Equal(MainMenuWindows.Quests, Focused);
    }

    [Fact]
    public void A_refusal_that_is_repeated_and_cut_short_leaves_the_price_as_it_was()
    {
        var price = Add(Widgets.Price(_ => Assert.Fail("It was paid")));
        // More shards than he owns, so the payment is refused; the callback fails the test if it
        // is accepted after all.
        price.Controller.SetProductPayment(new ProductStack(SoulShard, 1_000_000));
        var number = price.GetBelow<Label>().First(label => label.Object.ActiveInScene && label.Text == $"{Count(SoulShard)}");
        // Place, colour and size are noted before the first click, as the refusal moves and
        // colours them.
        var before = (price.Look.Offset, number.Color, number.Node.LocalScale);

        Host.Click(price);
        // The second click falls into the motion of the first. If it took the half-changed values
        // for the normal ones, the price would not return to what it was.
        Host.Click(price);
        Host.Step();
        Assert.NotEqual(before.Color, number.Color);
        // Hiding the price cuts the motion short, and everything must be back at once, without a
        // further step.
        price.Active = false;
        Assert.Equal(before, (price.Look.Offset, number.Color, number.Node.LocalScale));
    }

    [Fact]
    public void A_long_verb_makes_room_for_its_price()
    {
        var price = Add(Widgets.Pay("Freischalten", _ => { }, 346));
        price.Controller.SetProductPayment(new ProductStack(ProductID.Coins, 7100));
        var button = price.Corners;
        // Each visible label has to lie wholly between the left and right edge of the button; the
        // text of one that does not is reported.
        Assert.All(price.GetBelow<Label>().Where(label => label.Object.ActiveInScene), label =>
            Assert.True(label.Node.Corners.LowerLeft.X > button.LowerLeft.X && label.Node.Corners.UpperRight.X < button.UpperRight.X, label.Text));
    }

    [Fact]
    public void Coins_fly_to_the_purse_and_are_gone_also_when_a_run_begins_meanwhile()
    {
        var from = (Node)World.ByName("ui/play")!;
        Motions.FlyToPurse(ProductID.Coins, 500, from);
        // The list is kept and read again after the flight, so it has to be the live children:
        // eight coins for 500, and none once they have landed.
        var flyers = World.First<Foreground>()!.Object.Children;
        Assert.Equal(8, flyers.Count);
        Wait(1.2f);
        Assert.Empty(flyers);

        // A flight of 60 seconds is still under way when the run begins, and its landing must not
        // be called after the town is gone.
        Motions.Fly(Icons.Coin, from, Plus, seconds: 60, landed: () => Assert.Fail("It landed in a town that is gone"));
        Play();
    }

    /// <summary>
    /// Reads the labels that are visible and not empty, so hidden marks of a badge do not count.
    /// </summary>
    private static IEnumerable<string> Texts(SceneObject part) =>
        part.GetBelow<Label>().Where(label => label.Object.ActiveInScene && label.Text != "").Select(label => label.Text);

    /// <summary>Lays a widget over the town, as a screen would embed it.</summary>
    private T Add<T>(T widget) where T : Node
    {
        Purse.Children.Add(widget.Translated());
        Host.Step();
        return widget;
    }
}
