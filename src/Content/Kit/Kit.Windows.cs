using Quendal.Core;

namespace Quendal.Content;

internal static partial class Kit
{
    private const float RibbonWidth = 740, RibbonRise = 62, Radius = 48;
    private const string Rim = "#a78ad8";

    /// <summary>A framed window of a run, the same in every shape of the screen, with a title on a ribbon.</summary>
    /// <param name="height">At most 1080: more does not fit into a wide window, and scrolls inside.</param>
    /// <param name="closed">If given, there is a close button in the corner, and a click beside the frame does the same.</param>
    public static WindowNode Window(string title, float height, Action? closed = null, float width = Sizes.Window)
    {
        var (panel, ribbon, body) = Framed(title, MathF.Min(RibbonWidth, width - 200), out var heading);
        var close = closed is null ? null : Cross(closed);
        panel.Holding(close).Sized(width, height).At(Anchor.Center, 0, -RibbonRise / 2);
        var window = Screen(heading, panel, body, close, ribbon: ribbon).With(Shade()).Holding(Backlight(), panel);
        return close is null ? window : window.ClosedBeside(close);
    }

    /// <summary>
    /// A window of the town, closed by its cross or by a click beside its frame. Its room is 60 narrower and 110 lower than that frame.
    /// </summary>
    /// <param name="wide">Its size in a wide window, at most that of a <see cref="Hall"/>.</param>
    /// <param name="tall">Its height in a tall window, where it is 1016 wide.</param>
    public static WindowNode Window(string title, (float Width, float Height) wide, float tall, params IEnumerable<Node?> content)
    {
        var (panel, ribbon, body) = Framed(title, MathF.Min(RibbonWidth, wide.Width - 200), out var heading);
        var close = Cross(null);
        body.Holding(content);
        panel.Holding(close).Shaped(isWide =>
            panel.Sized(isWide ? wide.Width : Sizes.Window, isWide ? wide.Height : tall).At(Anchor.Center, 0, isWide ? -54 : -70));
        return Screen(heading, panel, body, close, ribbon: ribbon).With(Shade(0.92f, 0.89f)).Holding(Stage(Backlight(), panel)).ClosedBeside(close);
    }

    /// <summary>A click beside the frame does what that button does.</summary>
    public static WindowNode ClosedBeside(this WindowNode window, ButtonNode button)
    {
        window.Panel.Components.Add(new ButtonEvents());
        return window.With(new ButtonEvents { OnClicked = Press });

        // keys and pad press wherever their cursor happens to rest
        void Press()
        {
            if (button.Active && !CursorHome.KeysInUse)
                button.Control.Click();
        }
    }

    /// <summary>The largest window. Its room is 1796 x 926 wide, 956 x 1610 tall.</summary>
    public static WindowNode Hall(string title, params IEnumerable<Node?> content) => Window(title, (1856, 1036), 1720, content);

    /// <summary>
    /// A window without a frame, on the night sky, for celebrations. Its body is the whole stage, and its title is empty until someone writes one.
    /// </summary>
    public static WindowNode Moment(params IEnumerable<Node?> content)
    {
        var title = Words("", Fonts.PageTitle, Color.White);
        var body = Box(content).Holding(title.At(Anchor.Top, 0, -120)).Named("Body").Over();
        var moment = Screen(title.Label, body, body, null);
        moment.IsMoment = true;
        return moment.With(Shade(1, 1)).Holding(Stage(body));
    }

    /// <summary>A window of a run that leaves the room in sight: low on the screen, without a shade. Its body, 904 x 118, lies below the words.</summary>
    public static WindowNode Strip(MedalNode medal, string title, string text, params IEnumerable<Node?> content)
    {
        var heading = Words(title, Fonts.Heading, Color.White, Align.Left);
        var line = Words(text, Fonts.Text, Tones.Quiet, Align.TopLeft);
        var body = Box(content).Named("Body").Sized(-56, Sizes.LargeButton).At(Anchor.BottomEdge, 0, 18);
        var close = Cross(null);
        var panel = Panel(Tones.Window, 44, 960, 308,
            medal.At(Anchor.TopLeft, 26, 40),
            heading.Put(216, 20, 660, 58),
            line.Put(218, 78, 700, 76),
            body,
            close).At(Anchor.Bottom, 0, Sizes.RunFoot).InWide(Anchor.Bottom, 0, 24);
        return Screen(heading.Label, panel, body, close, line.Label, coversAll: false).Holding(panel);
    }

    /// <summary>
    /// A window of a run so low that it hides neither the hero nor who stands around him, without a shade: 1480 x 262 wide, 1016 x 650 tall.
    /// </summary>
    public static WindowNode Footing(string title, params IEnumerable<Node?> content)
    {
        const float TallHeading = 1.4f;
        var heading = Tag(title, Tones.Ribbon, 48);
        var panel = Panel(Tones.Window, 44, 1480, 262, heading.At(Anchor.Top, 0, 34).InWide(Anchor.TopLeft, 184, 28)).Holding(content);
        panel.Shaped(isWide =>
        {
            heading.LocalScale = new Vector3(isWide ? 1 : TallHeading);
            panel.Sized(isWide ? 1480 : Sizes.Window, isWide ? 262 : 650).At(Anchor.Bottom, 0, isWide ? 6 : Sizes.RunFoot - 10);
        });
        return Screen(heading.Label, panel, panel, null).Holding(panel);
    }

    /// <summary>Somebody speaks, low on the screen, with the scene in sight: 1460 x 300 wide, 1016 x 440 tall. A press anywhere goes on.</summary>
    public static WindowNode Speech(TextNode title, params IEnumerable<Node?> content)
    {
        var panel = Panel(Tones.Window, 44, 1460, 300).Holding(title).Holding(content);
        panel.Shaped(isWide => panel.Sized(isWide ? 1460 : Sizes.Window, isWide ? 300 : 440).At(Anchor.Bottom, 0, isWide ? 92 : 260));
        return Screen(title.Label, panel, panel, null).With(Shade(0, 0.7f)).Holding(
            Stage(panel),
            Box().With(new ClickArea(), new Button()).Named("ui/press_to_continue").ClosesWindow().AsMain().Over());
    }

    /// <summary>A small question or message, without a ribbon: text above, buttons in a row below.</summary>
    public static WindowNode Dialog(string title, string text, params ReadOnlySpan<Node> buttons) => Prompt(null, title, text, null, buttons);

    /// <summary>A dialog with a picture of 160 above its title, and a control between text and buttons. Null leaves any of the three out.</summary>
    public static WindowNode Prompt(Node? picture, string title, string? text, Node? control, params ReadOnlySpan<Node> buttons)
    {
        var heading = Text(title, Fonts.Heading, Color.White);
        var words = text is null ? null : Text(text);
        var panel = new Node
        {
            Name = "Panel",
            Components = { PanelLayers(Tones.Window, Rim, Radius), new ColumnLayout { Gap = 28, Padding = new Margins(56, 44), Align = Align.Top } },
        }.Sized(840).Holding(
            picture is null ? null : Box(Halo(Tones.Gold.Upper.Fade(0.6f), LargeHalo, picture)).Sized(160, 160),
            new Node { Components = { heading } },
            words is null ? null : new Node { Components = { words } },
            control,
            Row(Sizes.Gap, [.. buttons]).Named("Buttons"));
        return Screen(heading, panel, panel, null, words).With(Shade()).Holding(Backlight(), panel);
    }

    public static RibbonNode Ribbon(Label title, float width, Tone? tone = null) => new(title, width) { Tone = tone ?? Tones.Ribbon };

    private static (Node Panel, RibbonNode Ribbon, Node Body) Framed(string title, float ribbonWidth, out Label heading)
    {
        heading = new Label { Text = title, Font = Fonts.Title, Shrinks = true, TakesInput = false };
        var ribbon = Ribbon(heading, ribbonWidth).At(Anchor.Top, 0, RibbonRise);
        var body = new Node { Name = "Body" }.Over(new Margins(Sizes.Padding, RibbonNode.Height - RibbonRise + 24, Sizes.Padding, Sizes.Padding));
        return (new Node { Name = "Panel", Components = { PanelLayers(Tones.Window, Rim, Radius) }, Children = { body, ribbon } }, ribbon, body);
    }

    private static ButtonNode Cross(Action? closed) => CloseButton(closed).At(Anchor.TopRight, 18, 26);

    private static Node Backlight() => Glow("#b45cff6b", 1400, 840).At(Anchor.Center, 0, 380);

    /// <param name="coversAll">False leaves what lies around the panel free for the mouse.</param>
    private static WindowNode Screen(
        Label title, Node panel, Node body, ButtonNode? close, Label? text = null, RibbonNode? ribbon = null, bool coversAll = true)
    {
        var fade = new FadeGroup();
        var (opens, closes) = (Motions.Open(panel, fade), Motions.Close(panel, fade));
        var sound = new PlayUISound { Sound = UISoundType.WindowOpen };
        opens.Effects.Add(new CallEffect { Call = sound.Play });
        var opening = new SimpleWindowViewTransition { StartEffect = () => Turn(closes, opens) };
        var closing = new SimpleWindowViewTransition { StartEffect = () => Turn(opens, closes) };
        (opens.Ended, closes.Ended) = (opening.InvokeCallback, closing.InvokeCallback);
        return new WindowNode
        {
            Name = "Content",
            Title = title,
            Text = text,
            Ribbon = ribbon,
            Panel = panel,
            Body = body,
            CloseButton = close,
            Fade = fade,
            Opening = opening,
            Closing = closing,
            Components = { new ClickArea { Enabled = coversAll }, fade, opens, closes, opening, closing, sound },
        }.Over();

        // a window may open again while it still closes
        static void Turn(Feedback from, Feedback to)
        {
            from.Stop();
            to.Play();
        }
    }
}
