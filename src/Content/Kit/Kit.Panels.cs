namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>A plain panel; what it holds stands inside its padding.</summary>
    public static Node Panel(float width, float height, params ReadOnlySpan<Node> content) => Panel(Tones.Panel, 40, width, height, content);

    public static Node Panel(Tone tone, float radius, float width, float height, params ReadOnlySpan<Node> content)
    {
        var node = new Node { Name = "Panel", Components = { PanelLayers(tone, Tones.Line, radius) } }.Sized(width, height);
        foreach (var child in content)
            node.Children.Add(child);
        return node;
    }

    /// <summary>A sunken field, for lists and for what is only read.</summary>
    public static Node Well(float width, float height, float radius = 24) =>
        new Node
        {
            Name = "Well",
            Components = { Layer(Shapes.Box(radius), Tones.Edge.Fade(0.55f)), Layer(Shapes.Frame(radius, 3), ("#00000040", "#ffffff18")) },
        }.Sized(width, height);

    /// <summary>Shadow, edge, line and fill.</summary>
    public static Image[] PanelLayers(Tone fill, Color line, float radius) =>
    [
        Drop(radius),
        Ground(Shapes.Box(radius), Tones.Edge),
        Layer(Shapes.Box(radius - 4), new Tone(line, line.Dim(0.62f)), 4),
        Layer(Shapes.Box(radius - 8), fill, 8),
    ];

    /// <summary>Gives a node that is made of <see cref="PanelLayers"/> other colours.</summary>
    public static void Repaint(Node panel, Tone fill, Tone line)
    {
        var layers = panel.Components.OfType<Image>().ToArray();
        layers[^2].Tint(line);
        layers[^1].Tint(fill);
    }

    /// <summary>Darkens the scene below what stands in front of it.</summary>
    public static Image Shade(float upper = 0.74f, float lower = 0.82f) =>
        Layer(null, new Tone(new Color(0.07f, 0.04f, 0.14f, upper), new Color(0.07f, 0.04f, 0.14f, lower)));
}
