/*
 * Supplies the fonts, panels, buttons and root canvas from which the tests and SampleScreens build
 * their interfaces. Panel and Button make new components with each call, while the fonts and the
 * Box sprite are shared, so a change to a font shifts sizes that the layout tests expect, such as
 * the 40 units of a line in Text.
 */
using SkiaSharp;

namespace Engine.Tests;

/// <summary>The few pieces that the sample screens are made of, as a game would have them.</summary>
internal static class Kit
{
    public static readonly Font Text = new("bold", 29) { LineHeight = 40 };
    public static readonly Font Number = new("bold", 46) { Outline = 0.09f, Steady = true },
        Title = new("title", 62) { Outline = 0.09f, LowerColor = "#f28a1c" };

    /// <summary>
    /// Two borders of 50 and a single pixel between them make 101, so the round corners of radius
    /// 50 lie wholly within the border.
    /// </summary>
    private static readonly Sprite Box = new("Box", 101, 101, Draw) { Border = 50 };

    public static Node Canvas(params IEnumerable<SceneObject> screens) => new() { Name = "Canvas", Components = { new Canvas() }, Children = { screens } };

    /// <summary>
    /// Insets of 0, 4 and 8 leave two rims of 4 units around the innermost face, provided that the
    /// order stays as it is.
    /// </summary>
    public static IEnumerable<Image> Panel() =>
    [
        new Image { Sprite = Box, Color = "#1a1230" },
        new Image { Sprite = Box, Color = "#6d5792", Inset = 4 },
        new Image { Sprite = Box, Color = "#43335f", LowerColor = "#2c2046", Inset = 8 },
    ];

    public static Node Button(string text, Action clicked) => new()
    {
        Name = text,
        Components = { new Image { Sprite = Box, Color = "#ffd95a", LowerColor = "#f28a1c" }, new Button { Clicked = clicked } },
        Children = { new Node { Anchor = Anchor.Fill, Margins = new Margins(32, 20), Components = { new Label { Font = Text, Text = text } } } },
    };

    private static void Draw(SKCanvas canvas)
    {
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawRoundRect(0, 0, 101, 101, 50, 50, white);
    }
}
