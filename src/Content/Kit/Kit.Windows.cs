using Quendal.Core;

namespace Quendal.Content;

internal static partial class Kit
{
    private const float RibbonHeight = 118, RibbonRise = 62, Radius = 48;

    /// <summary>A framed window in the middle of the screen, with a title on a ribbon.</summary>
    /// <param name="height">At most 1080: more does not fit into a wide window, and scrolls inside.</param>
    /// <param name="closed">Given, there is a close button in the corner.</param>
    public static WindowNode Window(string title, float height, Action? closed = null, float width = Sizes.Window)
    {
        var heading = new Label { Text = title, Font = Fonts.Title, Shrinks = true, TakesInput = false };
        var ribbon = MathF.Min(740, width - 200);
        var body = new Node { Name = "Body" }.Over(new Margins(Sizes.Padding, RibbonHeight - RibbonRise + 24, Sizes.Padding, Sizes.Padding));
        var close = closed == null ? null : CloseButton(closed).At(Anchor.TopRight, 18, 26);
        var panel = new Node
        {
            Name = "Panel",
            Components = { PanelLayers(Tones.Window, "#a78ad8", Radius) },
            Children = { body, Ribbon(heading, ribbon).At(Anchor.Top, 0, RibbonRise) },
        }.Sized(width, height).At(Anchor.Center, 0, -RibbonRise / 2);
        if (close != null)
            panel.Children.Add(close);
        return Screen(heading, panel, body, close);
    }

    /// <summary>A small question or message, without a ribbon: text above, buttons in a row below.</summary>
    public static WindowNode Dialog(string title, string text, params ReadOnlySpan<Node> buttons)
    {
        var (heading, words) = (new Label { Text = title, Font = Fonts.Heading, TakesInput = false }, Text(text));
        var row = new Node { Name = "Buttons", Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center } } };
        foreach (var button in buttons)
            row.Children.Add(button);
        var panel = new Node
        {
            Name = "Panel",
            Components = { PanelLayers(Tones.Window, "#a78ad8", Radius), new ColumnLayout { Gap = 28, Padding = new Margins(56, 44) } },
            Children = { heading, words, row },
        }.Sized(840);
        return Screen(heading, panel, panel, null, words);
    }

    /// <summary>The ribbon that titles lie on.</summary>
    public static Node Ribbon(Label title, float width, Tone? tone = null)
    {
        var fill = tone ?? Tones.Ribbon;
        return new Node
        {
            Name = "Ribbon",
            Children =
            {
                End(Anchor.BottomLeft, -46),
                End(Anchor.BottomRight, 46),
                new Node
                {
                    Name = "Front",
                    Components =
                    {
                        Drop(30, 18, 0.6f),
                        Layer(Shapes.Box(26), Tones.Edge),
                        Layer(Shapes.Box(21), fill, 6),
                        Layer(Shapes.Frame(15, 3), ("#ffd4e890", "#ffd4e830"), 13),
                    },
                    Children = { new Node { Components = { title } }.Over(new Margins(36, 18)) },
                }.Over(),
            },
        }.Sized(width, RibbonHeight);

        Node End(Anchor side, float x) => new Node
        {
            Components = { Layer(Shapes.Box(16), Tones.Edge), Layer(Shapes.Box(12), fill.Dim(0.55f), 6) },
        }.Sized(130, 100).At(side, x, -12);
    }

    private static WindowNode Screen(Label title, Node panel, Node body, ButtonNode? close, Label? text = null)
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
            Panel = panel,
            Body = body,
            CloseButton = close,
            Fade = fade,
            Opening = opening,
            Closing = closing,
            Components = { new ClickArea(), Shade(), fade, opens, closes, opening, closing, sound },
            Children = { Glow("#b45cff6b", 1400, 840).At(Anchor.Center, 0, 380), panel },
        }.Over();

        // a window may open again while it still closes
        static void Turn(Feedback from, Feedback to)
        {
            from.Stop();
            to.Play();
        }
    }
}
