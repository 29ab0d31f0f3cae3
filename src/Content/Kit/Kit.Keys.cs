namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>The one key that bears no letters, so its name is another in each language.</summary>
    public const string Space = "ui/key_space";

    /// <summary>A key of the keyboard, as a hint.</summary>
    public static Node KeyCap(string key) => new Node
    {
        Name = "Key",
        Components =
        {
            Layer(Shapes.Box(12), Tones.Edge),
            Layer(Shapes.Box(9), ("#fff1d6", "#cdbbd6"), new Margins(4, 3, 4, 7)),
            new RowLayout { Padding = new Margins(12, 0, 12, 4), Align = Align.Center },
            new LayoutSize { MinWidth = 46, Free = true },
        },
        Children = { Text(key, Fonts.Plain(28), "#2c2046") },
    }.Sized(0, 46);

    /// <summary>What charges a shot, strikes and skips a cutscene: the space bar or the mouse's right button. A pad has several for that.</summary>
    public static Node ActionKey(Node pad)
    {
        var key = KeyCap(Space).At(Anchor.BottomRight);
        var button = pad.At(Anchor.BottomRight, 6, -12);
        var mouse = Icon(Icons.MouseHoldRight, 66).At(Anchor.BottomRight, 10, -10);
        return Box(key, button, mouse).Named("Action key")
            .With(new ByDevice { Keyboard = key, Pad = button, Mouse = mouse, IsForCharge = true }).Sized(120, 46);
    }

    /// <summary>One of the pad's face buttons, on a dark disc of its own.</summary>
    public static Node FaceButton(Anchor lit) => Knob(Tones.Sunk, 84).Holding(FaceButtons(68, lit).At(Anchor.Center));

    /// <summary>A press anywhere goes on, and so does the button that it shows.</summary>
    public static Node PressOn()
    {
        var (keyboard, pad, mouse) = (Box(KeyCap("Enter").At(Anchor.Center)).Sized(96, 46), FaceButtons(56, Anchor.Bottom), Icon(Icons.MouseHold, 56));
        var words = Box().With(Text("ui/press_to_continue", Fonts.Label, Tones.Quiet));
        return Row(16, keyboard, pad, mouse, words).Named("Press on").With(new ByDevice { Keyboard = keyboard, Pad = pad, Mouse = mouse });
    }

    /// <summary>What presses the control that the cursor is on, for whoever plays by keys or pad.</summary>
    public static Node PressKey() => HintFor("Enter", Anchor.Bottom);

    /// <summary>What closes the window in front, wherever the cursor is.</summary>
    public static Node BackKey() => HintFor("Esc", Anchor.Right);

    /// <summary>What turns the pages one way, for whoever plays by keys or pad.</summary>
    public static Node PageKey(string key, string shoulder)
    {
        var (keyboard, pad) = (KeyCap(key).At(Anchor.Center), KeyCap(shoulder).At(Anchor.Center));
        return Box(keyboard, pad).Named("Page key").With(new ByDevice { Keyboard = keyboard, Pad = pad, IsHiddenForMouse = true }).Sized(100, 46);
    }

    private static Node HintFor(string key, Anchor face)
    {
        var (keyboard, pad) = (KeyCap(key).At(Anchor.Center), FaceButtons(56, face).At(Anchor.Center));
        return Box(keyboard, pad).Named($"{key} key").With(new ByDevice { Keyboard = keyboard, Pad = pad, IsHiddenForMouse = true }).Sized(90, 56);
    }

    /// <summary>A pad's four face buttons with one of them lit. Pads differ in their letters, so a button is shown by its place.</summary>
    public static Node FaceButtons(float side, Anchor lit) => Box(((Anchor[])[Anchor.Top, Anchor.Left, Anchor.Right, Anchor.Bottom])
        .Select(place => (place == lit ? Knob(Tones.Gold, side * 0.4f) : Knob(Tones.Neutral, side * 0.37f)).At(place))).Named("Face buttons").Sized(side, side);

    /// <param name="letter">Tells one of two.</param>
    public static Node Stick(float side, string letter = "") => Box(
        Knob(Tones.Sunk, side).At(Anchor.Center),
        Knob(("#fff1d6", "#cdbbd6"), side * 0.62f).Holding(Text(letter, Fonts.Plain(side * 0.44f), "#2c2046").At(Anchor.Center))
            .At(Anchor.Center, side * 0.1f, side * 0.12f)).Named("Stick").Sized(side, side);

    private static Node Knob(Tone tone, float side) => Paint(Layer(Shapes.Disc, Tones.Edge), Layer(Shapes.Disc, tone, 4)).Sized(side, side);
}
