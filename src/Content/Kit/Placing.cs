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

    /// <summary>0 is as large as what it holds.</summary>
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
        node.Components.Add(new ByShape { Wide = (anchor, new Vector2(x, y)), From = from });
        return node;
    }

    /// <summary>A graphic on a node of its own.</summary>
    public static Node At(this Graphic graphic, Anchor anchor, float x = 0, float y = 0, float width = 0, float height = 0) =>
        new Node { Components = { graphic } }.Sized(width, height).At(anchor, x, y);
}
