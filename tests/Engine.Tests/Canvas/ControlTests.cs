/*
 * Drives the controls of the canvas as a player does, with clicks, drags, keys and bare device
 * states, and checks what they report and show. A test puts a small tree of nodes into the World
 * through Kit.Canvas and lets frames pass with host.Step, because glides, page turns and key
 * repeats need time. Handlers add to lists, so that a report too many shows as clearly as a
 * missing one. Two witness components record what cannot be read afterwards: values within a drag
 * and passing button states.
 */
namespace Engine.Tests;

public class ControlTests
{
    [Fact]
    public void A_slider_tells_of_a_value_set_from_code_once()
    {
        using var host = new TestHost();
        List<float> heard = [];
        var slider = new Slider { Max = 10, Changed = heard.Add };
        World.Add(Kit.Canvas(new Node { Components = { slider } }));

        // The second 4 is no change and stays silent, 25 is cut to Max and reported as 10, and NaN
        // counts as 0.
        slider.Value = 4;
        slider.Value = 4;
        slider.Value = 25;
        slider.Value = float.NaN;

        Assert.Equal([4, 10, 0], heard);
    }

    [Fact]
    public void A_locked_page_is_refused_silently()
    {
        using var host = new TestHost();
        List<int> heard = [], rested = [];
        PageScroller pages = null!;
        pages = new PageScroller { StartPage = 1, Settled = rested.Add };
        pages.PageChanged = page =>
        {
            heard.Add(page);
            if (page == 2)
                pages.GoTo(1);
        };
        var view = new Node { Anchor = Anchor.Fill, Components = { new ClickArea(), pages }, Children = { Page(), Page(), Page() } };
        World.Add(Kit.Canvas(view));
        host.Step();
        Assert.Equal(view.Rect.Center, Middle(1));

        // Turning to page 2 is reported, and the handler turns back from within that report. The
        // way back is not reported, so heard keeps its one entry although the page is 1 again.
        host.Drag(view, new Vector2(-900, 0));
        Assert.Equal([2], heard);
        Assert.Equal(1, pages.Page);
        host.Until(() => rested.Count > 0);
        Assert.Equal(view.Rect.Center, Middle(1));

        host.Drag(view, new Vector2(900, 0));
        host.Step(20);
        Assert.Equal([2, 0], heard);
        Assert.Equal(0, pages.Page);
        Assert.Equal(view.Rect.Center, Middle(0));

        Vector2 Middle(int page) => ((Node)view.Children[page]) is var node ? new Vector2(node.LocalPosition.X, node.LocalPosition.Y) : default;
        static Node Page() => new() { Components = { new Image() } };
    }

    [Fact]
    public void A_page_that_leads_on_once_it_rests_turns_to_the_next()
    {
        using var host = new TestHost();
        List<int> rested = [];
        // Declared apart from its initializer, because the handler inside refers to the variable;
        // it is read only when a page settles.
        PageScroller pages = null!;
        pages = new PageScroller
        {
            Settled = page =>
            {
                rested.Add(page);
                pages.GoTo(2);
            },
        };
        var last = new Node();
        var view = new Node { Anchor = Anchor.Fill, Components = { pages }, Children = { new Node(), new Node(), last } };
        World.Add(Kit.Canvas(view));

        // Settling on 1 leads on to 2. Settling there calls GoTo(2) as well, but a turn to the
        // present page does not settle again, or rested would hold more than two entries.
        pages.GoTo(1);
        host.Step(30);

        Assert.Equal([1, 2], rested);
        Assert.Equal(view.Corners.Center, last.Corners.Center);
    }

    [Fact]
    public void A_sideways_swipe_over_a_list_turns_the_page_and_a_swipe_upwards_scrolls_the_list()
    {
        using var host = new TestHost();
        var list = new Node { Anchor = Anchor.TopEdge, Size = new Vector2(0, 3000), Components = { new Image() } };
        var scroller = new Scroller { Content = list };
        var pages = new PageScroller();
        var view = new Node
        {
            Anchor = Anchor.Fill,
            Components = { pages },
            Children = { new Node { Components = { new ClickArea(), scroller }, Children = { list } }, new Node() },
        };
        World.Add(Kit.Canvas(view));

        // The main direction of a drag decides who gets it: 400 upwards against 30 sideways
        // scrolls the list, 600 sideways against 30 turns the page of the node around it.
        host.Drag(view, new Vector2(30, 400));
        Assert.Equal(0, pages.Page);
        Assert.True(scroller.VerticalPosition < 0.9f);

        host.Drag(view, new Vector2(-600, 30));
        Assert.Equal(1, pages.Page);
    }

    [Fact]
    public void A_button_shows_its_state_on_activation_and_whenever_it_changes()
    {
        using var host = new TestHost();
        var button = new StateWitness();
        var node = new Node { Size = new Vector2(200, 92), Active = false, Components = { new Image(), button } };
        World.Add(Kit.Canvas(node));
        // An inactive button keeps the change to itself. Activation then reports Disabled and
        // unlocking it Normal; the click brings Highlighted, Pressed and Selected, and taking the
        // selection away leaves Highlighted because the pointer still rests on the button.
        button.Interactable = false;
        Assert.Empty(button.Seen);

        node.Active = true;
        button.Interactable = true;
        host.Click(node);
        CanvasInput.Selected = null;

        Assert.Equal(
            [ControlState.Disabled, ControlState.Normal, ControlState.Highlighted, ControlState.Pressed, ControlState.Selected, ControlState.Highlighted],
            button.Seen);
    }

    [Fact]
    public void A_pressed_face_sinks_and_comes_back_to_where_it_was()
    {
        using var host = new TestHost();
        var face = new Node { Anchor = Anchor.Fill, Components = { new Image() } };
        var node = new Node { Size = new Vector2(200, 92), Components = { new Button { Face = face, Drop = 6 } }, Children = { face } };
        World.Add(Kit.Canvas(node));
        host.Point(node);
        Devices.Find("<Mouse>/leftButton")!.IsPressed = true;
        host.Step(5);
        Assert.Equal(-6, face.Offset.Y, 3);

        Devices.Find("<Mouse>/leftButton")!.IsPressed = false;
        host.Step(10);
        Assert.Equal(0, face.Offset.Y, 3);
    }

    [Fact]
    public void A_bar_glides_to_its_value_while_the_game_stands_still()
    {
        using var host = new TestHost();
        var (fill, loss) = (new Image(), new Image());
        var bar = new ProgressBar { Bar = fill, Loss = loss };
        World.Add(Kit.Canvas(new Node { Size = new Vector2(200, 20), Components = { loss, fill, bar } }));
        // The bar must move on while the game's clock stands still, so its glide cannot depend on
        // scaled time. SetNow puts both images at 1 without a glide.
        Clock.Scale = 0;
        bar.SetNow(1);

        bar.Value = 0.4f;
        host.Step(10);
        Assert.Equal((0.4f, 1f), (fill.Fill, loss.Fill));
        host.Step(40);
        Assert.Equal((0.4f, 0.4f), (fill.Fill, loss.Fill));

        // On a loss the front image jumps and the one behind follows later; on a gain the front
        // image glides, so after two frames it is still on its way from 0.4 to 0.8.
        bar.Value = 0.8f;
        host.Step(2);
        Assert.InRange(fill.Fill, 0.41f, 0.79f);
    }

    [Fact]
    public void What_a_bar_gets_back_is_seen_in_its_colour_until_the_bar_has_filled_it_and_a_loss_has_its_own_again()
    {
        using var host = new TestHost();
        var (fill, behind) = (new Image(), new Image { Color = "#ff0000" });
        var bar = new ProgressBar { Bar = fill, Loss = behind, Gain = "#00ff00" };
        World.Add(Kit.Canvas(new Node { Size = new Vector2(200, 20), Components = { behind, fill, bar } }));
        bar.SetNow(0.4f);

        // With a Gain colour the image behind jumps ahead to 0.8, while the front one waits and
        // then glides after it. Once they meet, the image behind is switched off; the loss that
        // follows brings back its first colour.
        bar.Value = 0.8f;
        host.Step(10);
        Assert.Equal((0.4f, 0.8f, "#00ff00", true), (fill.Fill, behind.Fill, behind.Color, behind.Enabled));
        host.Step(40);
        Assert.InRange(fill.Fill, 0.41f, 0.799f);
        host.Step(60);
        Assert.Equal((0.8f, false), (fill.Fill, behind.Enabled));

        bar.Value = 0.5f;
        host.Step(5);
        Assert.Equal((0.5f, 0.8f, "#ff0000"), (fill.Fill, behind.Fill, behind.Color));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0.0001f, false)]
    [InlineData(0.001f, true)]
    public void A_bar_shows_its_round_end_only_while_something_is_left(float share, bool isSeen) =>
        Assert.Equal(isSeen, new Image { Fill = share }.IsVisible);

    [Fact]
    public void A_text_field_takes_what_is_typed_while_it_is_selected()
    {
        using var host = new TestHost();
        List<string> submitted = [];
        var label = new Label { Font = Kit.Text };
        var field = new TextField { Label = label, Limit = 6, Submitted = submitted.Add };
        World.Add(Kit.Canvas(new Node { Size = new Vector2(400, 92), Components = { new Image(), label, field } }));
        host.Type("lost");
        Assert.Equal("", field.Text);

        host.Click(field);
        Assert.Same(field.Node, CanvasInput.Selected);
        // Limit cuts the input to ABC123 and Backspace takes the last sign, which leaves ABC12.
        host.Type("ABC12345");
        host.Press(Key.Backspace);
        Assert.Equal("ABC12", label.Text);
        host.Press(Key.Enter);

        Assert.Equal(["ABC12"], submitted);
        Assert.Null(CanvasInput.Selected);

        host.Click(field);
        // Kept down, the key repeats: one press took one sign above, while 50 frames empty the
        // field.
        Devices.Of(Key.Backspace).IsPressed = true;
        host.Step(50);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void A_stick_on_the_screen_moves_its_axes_and_lets_them_go()
    {
        using var host = new TestHost();
        var stick = new ScreenStick { HorizontalAxis = "X", VerticalAxis = "Y", Radius = 100 };
        World.Add(Kit.Canvas(new Node { Size = new Vector2(300, 300), Components = { new Image(), stick } }));
        var seen = Vector2.Zero;
        // The drag lets go at its end and the axes return to 0, so the highest value is caught
        // frame by frame. A pull of 500 against a Radius of 100 still gives no more than 1.
        World.Add(new SceneObject()).Add<FrameWitness>().Seen = () => seen = Vector2.Max(seen, new Vector2(Input.Axis("X"), Input.Axis("Y")));

        host.Drag((Node)stick.Object, new Vector2(50, 500));

        Assert.Equal(1, seen.Y, 2);
        Assert.Equal((0, 0), (Input.Axis("X"), Input.Axis("Y")));
    }

    private sealed class FrameWitness : Component
    {
        /// <summary>
        /// Does nothing at first, because Add creates the component before the test can set its
        /// handler.
        /// </summary>
        public Action Seen { get; set; } = () => { };

        protected override void EachFrame() => Seen();
    }

    private sealed class StateWitness : Button
    {
        public List<ControlState> Seen { get; } = [];

        protected override void StateChanged(ControlState state) => Seen.Add(state);
    }
}
