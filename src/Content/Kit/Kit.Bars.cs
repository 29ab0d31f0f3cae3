namespace Quendal.Content;

internal static partial class Kit
{
    private static readonly Anchor LeftEnd = new(new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(0.5f));

    /// <param name="value">0 to 1</param>
    /// <param name="icon">Over its left end.</param>
    /// <param name="parts">The number of equal parts that marks divide it into.</param>
    /// <param name="lends">Whether part of it may be gone for a while only.</param>
    public static BarNode Bar(
        Tone tone, float width, float height, float value = 0, Sprite? icon = null, int parts = 1, float iconSize = 0, bool lends = false)
    {
        var edge = height > 40 ? 6 : height > 20 ? 5 : 4;
        iconSize = iconSize > 0 ? iconSize : height * 0.6f + 24;

        // the fill begins beside the icon, which would otherwise hide a small value
        var room = new Margins(icon is null ? edge : height * 0.55f + iconSize * 0.42f, edge, edge, edge);
        var (fill, loss) = (Layer(Shapes.Bar(tone), Color.White, room), Layer(Shapes.Pill, Tones.Loss, room));
        var size = MathF.Max(height * 0.56f, 22);
        var label = new Label { Font = Fonts.Outlined(size, tone.Lower.Dim(0.35f)) with { Steady = true }, TakesInput = false };
        var lent = lends ? LentPart(room) : null;
        var progress = new ProgressBar { Bar = fill, Loss = loss, Lent = lent };
        progress.SetNow(value);
        var node = new BarNode
        {
            Name = "Bar",
            Progress = progress,
            Filling = fill,
            Label = label,
            Start = room.Left - edge,
            Components = { Layer(Shapes.Pill, Tones.Edge), Layer(Shapes.Pill, Tones.Inset, room), lent is null ? [] : [lent], loss, fill, progress },
        }.Sized(width, height);
        for (var i = 1; i < parts; i++)
        {
            node.Mark((float)i / parts, Layer(null, Tones.Edge.Fade(0.35f)), 3, height - 2 * edge);
        }
        node.Children.Add(new Node { Components = { label } }.Over(new Margins(icon is null ? 0 : height * 0.8f, 0, 0, 0)));
        if (icon is not null)
            node.Children.Add(Icon(icon, iconSize).At(LeftEnd, height * 0.55f));
        return node;
    }

    public static BarNode HealthBar(float width = 400, float value = 1) => Bar(Tones.Health, width, 56, value, Icons.Heart, 8);

    /// <summary>In the violet of dark things.</summary>
    public static Image LentPart(Margins inset)
    {
        var part = Layer(Shapes.Pill, Tones.Corruption, inset);
        part.Enabled = false;
        return part;
    }

    /// <summary>Lies over the bar's filling, from its right end on.</summary>
    public static ProgressBar CrackedEnd(BarNode bar)
    {
        var cracks = Layer(Shapes.Cracks, Color.White, bar.Filling.Inset);
        cracks.FillFrom = FillFrom.Right;
        var progress = new ProgressBar { Bar = cracks };
        progress.SetNow(0);
        bar.With(cracks, progress);
        return progress;
    }

    public static BarNode ArmourBar(float width = 354, float value = 1) => Bar(Tones.Armour, width, 34, value, Icons.Shield);

    public static BarNode ExperienceBar(float width = 314, float value = 0) => Bar(Tones.Experience, width, 28, value);

    /// <summary>The bar of corruption (murk); its text stands at the right end.</summary>
    public static BarNode CorruptionBar(float width = 270, float value = 0)
    {
        var bar = Bar(Tones.Corruption, width, 40, value, Icons.Curse, 3, 74);
        bar.Label.Align = Align.Right;
        bar.Label.Node.Margins = new Margins(0, 0, 18, 0);
        return bar;
    }
}
