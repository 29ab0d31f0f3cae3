namespace Quendal.Content;

/// <summary>All text styles. Sizes are canvas units; nothing below 24.</summary>
internal static class Fonts
{
    private const string Bold = "bold", Medium = "medium", Heavy = "heavy", Titles = "title";

    public static readonly Font
        PageTitle = new(Titles, 84) { LineHeight = 96, Outline = 0.09f, OutlineColor = "#3a1230", Shadow = 0.07f, LowerColor = "#ffae3a" },
        Title = new(Titles, 62) { LineHeight = 70, Outline = 0.08f, OutlineColor = "#4a0f38", Shadow = 0.05f, LowerColor = "#ffe0b0" },
        Heading = new(Titles, 44) { Outline = 0.09f, OutlineColor = "#3a1230", Shadow = 0.05f, LowerColor = "#ffb84a" },
        Number = new(Bold, 46) { Outline = 0.085f, Steady = true },
        CardName = new(Bold, 39) { LineHeight = 44 },
        Speech = new(Bold, 44) { LineHeight = 58 },
        Label = new(Bold, 34),
        Text = new(Bold, 29) { LineHeight = 40 },
        Small = new(Medium, 24) { LineHeight = 32 },
        Long = new("regular", 28) { LineHeight = 40 };

    /// <summary>For texts on pictures and on the scene: dark round the letters.</summary>
    public static Font Outlined(float size, Color? edge = null) => new(Bold, size) { Outline = 0.09f, OutlineColor = edge ?? Tones.Edge };

    /// <summary>For the face of a button, in its own dark colour.</summary>
    public static Font Button(float size, Tone tone) =>
        new(size >= 60 ? Heavy : Bold, size) { Outline = 0.09f, OutlineColor = tone.Lower.Dim(0.42f), Shadow = 0.03f };

    /// <summary>For numbers that jump out of a fight.</summary>
    public static Font Damage(float size, Color color) =>
        new(Heavy, size) { Outline = 0.09f, OutlineColor = "#2a0f2c", Shadow = 0.05f, LowerColor = color };

    public static Font Plain(float size) => new(size < 28 ? Medium : Bold, size);

    public static Font Steady(float size) => Plain(size) with { Steady = true };
}
