/*
 * Checks who gets a click, a press, a drag or typed text, and who does not. TestHost moves the
 * pointer and sets the devices, and the tests count what the handlers on the nodes hear. The cases
 * range from covered nodes, disabled buttons and blocked input scopes to handlers that throw or
 * destroy their own node.
 */
namespace Engine.Tests;

public class PointerTests
{
    [Theory]
    [InlineData(true, "button other")]
    [InlineData(false, "other")]
    public void A_disabled_button_takes_no_click_but_others_on_its_node_do(bool interactable, string heard)
    {
        using var host = new TestHost();
        List<string> log = [];
        var node = Box(new Button { Interactable = interactable, Clicked = () => log.Add("button") }, new ClickWitness(() => log.Add("other")));
        // The card around the node hears nothing in either case: the click ends at the node that
        // was hit, even if its button is disabled.
        World.Add(
            Kit.Canvas(new Node { Size = new Vector2(400, 400), Components = { new Image(), new ClickWitness(() => log.Add("card")) }, Children = { node } }));

        host.Click(node);

        Assert.Equal(heard, string.Join(' ', log));
    }

    [Fact]
    public void What_lies_in_front_takes_the_click_unless_it_is_deaf_clear_or_decoration()
    {
        using var host = new TestHost();
        var clicks = 0;
        var behind = Box(new Button { Clicked = () => clicks++ });
        var (fade, cover) = (new FadeGroup(), new Image());
        var window = new Node { Anchor = Anchor.Fill, Components = { fade, cover } };
        World.Add(Kit.Canvas(behind, window));

        // An Image in front stops the click even without a handler, until its own TakesInput is
        // off. A ClickArea stops it again, even while the FadeGroup on its node takes no input,
        // and Opacity 0 opens the way.
        host.Click(behind);
        Assert.Equal(0, clicks);

        cover.TakesInput = false;
        host.Click(behind);
        Assert.Equal(1, clicks);

        window.Add<ClickArea>();
        fade.TakesInput = false;
        host.Click(behind);
        Assert.Equal(1, clicks);

        fade.Opacity = 0;
        host.Click(behind);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void While_the_interface_is_blocked_buttons_are_dead_and_a_gameplay_action_lives()
    {
        using var host = new TestHost();
        var clicks = 0;
        var button = Box(new Button { Clicked = () => clicks++ });
        World.Add(Kit.Canvas(button));
        var maps = InputActions.FromJson("""
            { "Maps": [{ "Name": "Gameplay", "Scope": "Gameplay", "Actions": [{ "Name": "Charge", "Kind": "Button", "Bindings": ["<Keyboard>/space"] }] }] }
            """);
        maps["Gameplay"].Enabled = true;

        // Shuts out the scope of the interface alone: Charge belongs to a map of the Gameplay
        // scope and still fires. The block ends with the using, after which the same click counts.
        using (Input.Block(InputScope.Interface))
        {
            host.Click(button);
            host.Hold("Gameplay", "Charge");
            host.Step();
            Assert.True(maps["Gameplay"]["Charge"].PressedNow);
        }
        Assert.Equal(0, clicks);
        host.Click(button);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Blocking_half_way_through_a_press_lets_go_without_a_click()
    {
        using var host = new TestHost();
        var clicks = 0;
        var button = new Button { Clicked = () => clicks++ };
        World.Add(Kit.Canvas(Box(button)));
        host.Point(button.Node);
        Devices.Find("<Mouse>/leftButton")!.IsPressed = true;
        host.Step();
        Assert.Equal(ControlState.Pressed, button.State);

        // The step under the block takes the press away. The mouse button stays down until the
        // block is gone, so its release meets an open interface and must still not count as a
        // click.
        var fade = Input.Block(InputScope.Interface);
        host.Step();
        fade.Dispose();
        Devices.Find("<Mouse>/leftButton")!.IsPressed = false;
        host.Step();

        Assert.Equal((0, false), (clicks, button.State == ControlState.Pressed));
    }

    [Fact]
    public void A_drag_that_begins_on_a_button_scrolls_the_list_and_clicks_nothing()
    {
        using var host = new TestHost();
        World.Add(Kit.Canvas(SampleScreens.Quests(out var list, out var scroller)));
        var clicks = 0;
        for (var i = 0; i < 20; i++)
            list.Children.Add(Kit.Button($"Entry {i}", () => clicks++));
        host.Step();

        host.Drag((Node)list.Children[3], new Vector2(0, 200));
        Assert.Equal(0, clicks);
        Assert.True(scroller.VerticalPosition < 0.95f);

        // Waits for the list to stop coasting, so that scrolling back to the top, position 1,
        // starts from rest and the entry lies in view for the click.
        host.Until(() => scroller.Velocity == default);
        host.Scroll(scroller.Viewport, 20);
        host.Step(100);
        Assert.Equal(1, scroller.VerticalPosition, 3);
        host.Click((Node)list.Children[3]);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_handler_that_throws_is_logged_and_the_next_one_is_still_called()
    {
        using var host = new TestHost();
        host.ExpectError("no such page");
        var clicks = 0;
        var node = Box(new ClickWitness(() => throw new InvalidOperationException("no such page")), new ClickWitness(() => clicks++));
        World.Add(Kit.Canvas(node));

        host.Click(node);

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Controls_that_fail_while_they_are_chosen_or_typed_into_are_named_and_the_frame_goes_on()
    {
        using var host = new TestHost();
        // The log has to name the control that failed. Moody throws on a change of state, the
        // TextField when Enter submits.
        host.ExpectError("(Moody, StateChanged)");
        host.ExpectError("(TextField");
        var field = new TextField { Label = new Label { Font = Kit.Text }, Submitted = _ => throw new InvalidOperationException("no such code") };
        var (moody, code) = (Box(new Moody()), Box(field));
        code.Offset = new Vector2(0, 300);
        var counter = new Counter();
        World.Add(Kit.Canvas(moody, code)).Components.Add(counter);

        host.Click(moody);
        host.Click(code);
        host.Type("LAMP");
        host.Press(Key.Enter);

        // Seven frames pass in the two clicks, the typing and Enter, so the number changes if a
        // gesture of TestHost takes more or fewer frames.
        Assert.Equal(("LAMP", 7), (field.Text, counter.Frames));
    }

    [Fact]
    public void A_control_destroyed_by_its_own_click_leaves_nothing_behind()
    {
        using var host = new TestHost();
        // Declared before the node is built, because the handler refers to the variable; it is
        // read only when the click comes.
        Node node = null!;
        node = Box(new Button { Clicked = () => node.Destroy() });
        World.Add(Kit.Canvas(node));

        host.Click(node);
        host.Step(3);

        Assert.Null(CanvasInput.Selected);
        Assert.Empty(CanvasInput.Selectables);
        Assert.False(CanvasInput.PointerOverCanvas);
    }

    /// <summary>
    /// The Image gives the pointer something to hit.
    /// </summary>
    private static Node Box(params IEnumerable<Component> components) => new() { Size = new Vector2(200, 92), Components = { new Image(), components } };

    private sealed class ClickWitness(Action clicked) : Component, ITakesClick
    {
        public void WhenClicked() => clicked();
    }

    private sealed class Moody : Button
    {
        protected override void StateChanged(ControlState state) => throw new InvalidOperationException($"not {state} again");
    }
}
