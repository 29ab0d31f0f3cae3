namespace Quendal.Content;

/// <summary>
/// What screens are put together from. Functions return nodes that have their size; <see cref="Placing"/> puts them into place. See README.md in this folder.
/// </summary>
internal static partial class Kit
{
    public static Node Icon(Sprite icon, float size) =>
        new() { Name = icon.Name, Components = { new Image { Sprite = icon, KeepsShape = true, TakesInput = false } }, Size = new Vector2(size) };

    public static Label Text(string text, Font? font = null, Color? color = null, Align align = Align.Center) =>
        new() { Text = text, Font = font ?? Fonts.Text, Color = color ?? Tones.Text, Align = align, TakesInput = false };

    /// <summary>One of the shapes that lie on each other to make a panel; it does not take pointer input.</summary>
    public static Image Layer(Sprite? shape, Tone tone, Margins inset = default) =>
        new Image { Sprite = shape, Inset = inset, TakesInput = false }.Tint(tone);

    /// <summary>The layer that takes pointer input.</summary>
    public static Image Ground(Sprite? shape, Tone tone) => new Image { Sprite = shape }.Tint(tone);

    /// <summary>Soft shadow, a little lower than what casts it.</summary>
    public static Image Drop(float radius, float blur = 18, float strength = 0.45f) =>
        Layer(Shapes.Shadow(radius, blur), Tones.Shadow.Fade(strength), new Margins(0, 8, 0, -8));

    /// <summary>Light behind something that matters.</summary>
    public static Node Glow(Color color, float width, float height = 0) =>
        new Node { Name = "Glow", Components = { Layer(Shapes.Glow, color) } }.Sized(width, height == 0 ? width : height);

    /// <summary>Colours the words with digits in them: what a player compares.</summary>
    public static string MarkNumbers(string text, Color color)
    {
        var hex = $"#{(int)(color.R * 255):x2}{(int)(color.G * 255):x2}{(int)(color.B * 255):x2}";
        return string.Join(' ', text.Split(' ').Select(word => word.Any(char.IsDigit) && !word.Contains('<') ? $"<color={hex}>{word}</color>" : word));
    }
}
