/*
 * Builds the controls a player sets or types into, and tabs. Each method first makes the parts
 * that move or change, then puts them into the node tree and hands the same objects to a control
 * component, which works on them from then on. A part given to the control but not placed in the
 * tree would not be seen. Components are listed from back to front, so their order decides what
 * covers what.
 */
using Quendal.Core;

namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>On or off.</summary>
    public static Node Switch(bool isOn, Action<bool>? changed = null)
    {
        // The knob is a child of the node and also the control's Knob, so both must be the same
        // object.
        var knob = Knob(50);
        var track = Layer(Shapes.Pill, Tones.Inset, 5);
        return new Node
        {
            Name = "Switch",
            Components =
            {
                Ground(Shapes.Pill, Tones.Edge), track, new PlayUISound { Sound = UISoundType.Toggle },
                new SwitchControl { Knob = knob, Track = track, IsOn = isOn, Changed = changed },
            },
            Children = { knob },
        }.Sized(104, 54);
    }

    public static Node Slider(float value, Action<float>? changed = null, float width = 400)
    {
        // The bar has the same margins as the dark groove below it and must keep them to fill it
        // exactly: 56 high less 21 above and below leaves 14. The rim, with 16, is 24 high. The
        // ClickArea spans the whole node, so presses need not hit that thin strip.
        var (knob, bar) = (Knob(46), Layer(Shapes.Bar(Tones.Other), Color.White, new Margins(5, 21)));
        return new Node
        {
            Name = "Slider",
            Components =
            {
                new ClickArea(),
                Layer(Shapes.Pill, Tones.Edge, new Margins(0, 16)),
                Layer(Shapes.Pill, Tones.Inset, new Margins(5, 21)),
                bar,
                new Slider { Bar = bar, Handle = knob, Value = value, Changed = changed },
            },
            Children = { knob },
        }.Sized(width, 56);
    }

    /// <summary>A line to type into. Of a text that is too long for it the end is seen.</summary>
    /// <param name="hint">Shown while it is empty.</param>
    public static Node TextField(string hint, float width = 480)
    {
        var text = Text("", Fonts.Label, null, Align.Left);
        // The hint is a label of its own, outside the masked row. Its 24 from the left equals the
        // row's margin of 16 plus its padding of 8, so hint and typed text begin at the same
        // place.
        var note = Text(hint, Fonts.Label, Tones.Quiet.Fade(0.6f), Align.Left);
        // The caret stands after the text in one row and so moves along as the text grows. The
        // mask cuts off what no longer fits at the front.
        var caret = Layer(null, Tones.Text);
        return new Node
        {
            Name = "TextField",
            Components =
            {
                Ground(Shapes.Box(22), Tones.Edge),
                Layer(Shapes.Box(18), ("#2a1d44", "#3a2a55"), 4),
                new TextField { Label = text, Hint = note, Caret = caret },
            },
            Children =
            {
                note.At(Anchor.Left, 24),
                new Node
                {
                    Components = { new RowLayout { Gap = 3, Padding = new Margins(8, 0), ShowsEnd = true }, new Mask() },
                    Children = { text, new Node { Components = { caret } }.Sized(4, 40) },
                }.Over(new Margins(16, 8)),
            },
        }.Sized(width, 76);
    }

    /// <summary>A round handle of light stone.</summary>
    public static Node Knob(float size) =>
        new Node { Name = "Knob", Components = { Layer(Shapes.Pill, Tones.Edge), Layer(Shapes.Pill, Tones.Knob, 4) } }.Sized(size, size).At(Anchor.Center);

    /// <summary>Tabs side by side, above what they open.</summary>
    public static Node Tabs(params ReadOnlySpan<Node> tabs)
    {
        var row = new Node
        {
            Name = "Tabs",
            Components = { Layer(Shapes.Box(28), Tones.Edge.Fade(0.6f)), new RowLayout { Gap = 6, Padding = 8, Align = Align.Center } },
        };
        // A span cannot be passed on as an IEnumerable, so the tabs are added one by one; their
        // order is that from left to right.
        foreach (var tab in tabs)
            row.Children.Add(tab);
        return row;
    }

    /// <summary>
    /// Whether a tab is chosen is told to each one separately; Tabs does not compare them. With a
    /// width of 0 the tab is as wide as its text and the padding of 30 on both sides.
    /// </summary>
    public static Node Tab(string text, bool isChosen, Action? clicked = null, float width = 0)
    {
        var (back, label) = (Ground(Shapes.Box(22), default), Text(text, Fonts.Label));
        return new Node
        {
            Name = text,
            Components =
            {
                back,
                Layer(Shapes.Frame(22, 3), ("#ffffff38", "#ffffff08")),
                new RowLayout { Padding = new Margins(30, 0), Align = Align.Center },
                new PlayUISound { Sound = UISoundType.Page },
                new TabControl { Back = back, Text = label, IsChosen = isChosen, Clicked = clicked },
            },
            Children = { label },
        }.Sized(width, 76);
    }
}
