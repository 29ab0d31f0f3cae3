using Quendal.Core;

namespace Quendal.Content;

/// <summary>Puts what the kit makes into its place, where it is written: <c>Kit.Icon(Icons.Crown, 48).At(Anchor.TopRight, -8, 8)</c>.</summary>
internal static class Placing
{
    /// <param name="x">How far from its anchor, in units, to the right.</param>
    /// <param name="y">Upwards.</param>
    public static T At<T>(this T node, Anchor anchor, float x = 0, float y = 0) where T : Node
    {
        node.Anchor = anchor;
        node.Offset = new Vector2(x, y);
        return node;
    }

    /// <summary>Stretched over its parent, but for margins.</summary>
    public static T Over<T>(this T node, Margins margins = default) where T : Node
    {
        node.Anchor = Anchor.Fill;
        node.Margins = margins;
        return node;
    }

    /// <summary>A size of 0 means as large as its content.</summary>
    public static T Sized<T>(this T node, float width, float height = 0) where T : Node
    {
        node.Size = new Vector2(width, height);
        return node;
    }

    public static T Named<T>(this T node, string name) where T : Node
    {
        node.Name = name;
        return node;
    }

    /// <summary>Takes this share of the room that its row or column has left.</summary>
    public static T Growing<T>(this T node, float share = 1) where T : Node
    {
        node.Components.Add(new LayoutSize { Grow = share });
        return node;
    }

    /// <summary>Keeps to its anchor, whatever layout its parent has.</summary>
    public static T Free<T>(this T node) where T : Node
    {
        node.Components.Add(new LayoutSize { Free = true });
        return node;
    }

    /// <summary>Its place in a wide window.</summary>
    /// <param name="from">How many times wider than high such a window is.</param>
    public static T InWide<T>(this T node, Anchor anchor, float x = 0, float y = 0, float from = 1) where T : Node
    {
        (Anchor Anchor, Vector2 Offset)? tall = null;
        return node.Shaped(isWide =>
        {
            tall ??= (node.Anchor, node.Offset);
            (node.Anchor, node.Offset) = isWide ? (anchor, new Vector2(x, y)) : tall.Value;
        }, from);
    }

    /// <summary>Runs at first and whenever the window changes its shape, with true for a wide one.</summary>
    /// <param name="from">How many times wider than high such a window is.</param>
    public static T Shaped<T>(this T node, Action<bool> arrange, float from = 1) where T : Node
    {
        node.Components.Add(new ByShape { Arrange = arrange, From = from });
        return node;
    }

    /// <summary>Calls it with true in a window so small that letters have to grow, and again whenever that changes.</summary>
    public static T InSmall<T>(this T node, Action<bool> arrange) where T : Node
    {
        node.Components.Add(new ByShape { Arrange = arrange, AsksForSmall = true });
        return node;
    }

    /// <summary>From the parent's upper left corner, y downwards.</summary>
    public static T Put<T>(this T node, float x, float y, float width, float height) where T : Node => node.Sized(width, height).At(Anchor.TopLeft, x, -y);

    /// <summary>Like the other overload, with one place for a wide window and one for a tall one.</summary>
    public static T Put<T>(this T node, (float X, float Y, float W, float H) wide, (float X, float Y, float W, float H) tall) where T : Node =>
        node.Shaped(isWide =>
        {
            var (x, y, width, height) = isWide ? wide : tall;
            node.Put(x, y, width, height);
        });

    /// <summary>Null children are left out.</summary>
    public static T Holding<T>(this T node, params IEnumerable<Node?> children) where T : Node
    {
        node.Children.Add(children.OfType<Node>());
        return node;
    }

    public static T With<T>(this T node, params Component[] components) where T : Node
    {
        node.Components.Add(components);
        return node;
    }

    /// <summary>Switched off, until a view switches it on.</summary>
    public static T Hidden<T>(this T node) where T : Node
    {
        node.Active = false;
        return node;
    }

    /// <summary>Makes a plate a button: bright and a little larger under the pointer, with the sound of a click.</summary>
    public static T Pressable<T>(this T plate, Action? clicked) where T : PlateNode
    {
        plate.TakePresses(clicked);
        return plate;
    }

    /// <summary>Like <see cref="Pressable"/>, for pictures without a plate.</summary>
    public static T Touchable<T>(this T node, Action clicked) where T : Node
    {
        var control = TouchControl.Over(Shapes.Glow);
        (control.Swells, control.Clicked) = (true, clicked);
        return node.With(new ClickArea(), control.Veil, new PlayUISound(), control);
    }

    /// <summary>Names a button that has no word on it, in a tooltip.</summary>
    public static T Tip<T>(this T button, string key) where T : Node => button.With(new HoverTip { Text = key });

    /// <summary>The button goes on while it is held, and says so.</summary>
    /// <param name="achieved">What a click achieves, as a number that changes with it.</param>
    public static T GoesOn<T>(this T button, Func<int> achieved) where T : Node =>
        button.Tip("ui/hold_for_more").With(new HeldClick { Achieved = achieved });

    /// <summary>For a label of a piece that a view writes keys or parameters into.</summary>
    public static LocalizeText Localized(this Label label, string key = "")
    {
        var text = new LocalizeText { _text = label, _locID = key };
        label.Text = "";
        label.Object.Components.Add(text);
        return text;
    }

    public static Image Tint(this Image layer, Tone tone)
    {
        (layer.Color, layer.LowerColor) = (tone.Upper, tone.IsPlain ? default(Color?) : tone.Lower);
        return layer;
    }

    /// <summary>A graphic on a node of its own.</summary>
    public static Node At(this Graphic graphic, Anchor anchor, float x = 0, float y = 0, float width = 0, float height = 0) =>
        new Node { Components = { graphic } }.Sized(width, height).At(anchor, x, y);
}
