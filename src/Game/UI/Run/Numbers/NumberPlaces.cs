namespace Quendal.UI;

/// <summary>
/// Finds places for the numbers of a fight, in canvas units: on no other text while there is room, and nearer to their owner than to anybody else.
/// </summary>
/// <param name="rise">How far a text climbs by itself, on top of its offset.</param>
internal sealed class NumberPlaces(float rise)
{
    /// <summary>The step and limit by which a text is moved up or down to keep others readable.</summary>
    private const float Lift = 14, MostLift = 112;

    /// <summary>A text goes at most this share of the way to another figure.</summary>
    private const float OwnShare = 0.33f;

    private const int Turns = 8;

    /// <summary>Units that stay free between a text and the edge of the window.</summary>
    private const float Margin = 10;

    /// <summary>What a text would hide: a fighter counts for one, the hero and the display for more than all.</summary>
    private const int Crowd = 100;

    private static readonly Vector2 TextSize = new(104, 41);

    /// <summary>Half of a fighter.</summary>
    private static readonly Vector2 HalfFighter = new(36, 50);

    /// <summary>The width of each letter of a word, which may need more room than a number.</summary>
    private const float LetterWidth = 26;

    /// <summary>The width of a line; a longer sentence goes on in the next one.</summary>
    private const float LineWidth = 480;

    /// <summary>The middle of each fighter; the owner of a text may be among them.</summary>
    public List<Vector2> Figures { get; } = [];

    /// <summary>The parts of the display that no text may lie under, each with all between it and the edge of the window.</summary>
    public List<Box> Display { get; } = [];

    /// <summary>The other texts.</summary>
    public List<Box> Texts { get; } = [];

    /// <summary>What a text with that offset from its owner takes up. 1 is the size of an ordinary one.</summary>
    public static Box Around(Vector2 owner, Vector2 offset, float size, int letters = 0)
    {
        var width = MathF.Max(TextSize.X, LetterWidth * letters);
        return new(owner + offset, new Vector2(MathF.Min(width, LineWidth), TextSize.Y * MathF.Ceiling(width / LineWidth)) * size / 2);
    }

    /// <summary>The wanted offset, turned away from other figures, and moved up, down or across while it would cover another text.</summary>
    public Vector2 Find(Vector2 owner, Vector2 wanted, float size, int letters = 0)
    {
        var offset = TurnedFromOthers(owner, wanted);
        for (var lift = 0f; MathF.Abs(lift) <= MostLift; lift = lift < 0 ? -lift : -lift - Lift)
            foreach (var side in (ReadOnlySpan<float>)[1, 0, -1])
                if (new Vector2(offset.X * side, offset.Y + lift) is var moved && !Strays(owner, moved)
                    && !Around(owner, moved, size, letters).TouchesAny(Texts))
                    return moved;
        return offset;
    }

    /// <summary>The offset that puts a text beside a body, as high up as others leave room.</summary>
    /// <param name="side">1 for the right, -1 for the left.</param>
    public Vector2 FindBeside(Box body, int side, Vector2 owner, float size, int letters = 0)
    {
        var away = side * (body.Half.X + Around(default, default, size, letters).Half.X);
        var beside = body.Middle - owner + Vector2.UnitX * away;
        for (var lift = 0f; lift <= MostLift; lift += Lift)
            if (beside + Vector2.UnitY * lift is var raised && !Around(owner, raised, size, letters).TouchesAny(Texts))
                return raised;
        return beside;
    }

    /// <summary>How much of that way a text may go from its owner before it comes too near to another figure; at most 1.</summary>
    public float AllowedShare(Vector2 owner, Vector2 way)
    {
        var (share, length) = (1f, way.Length());
        foreach (var figure in Figures)
        {
            // figures are wide: a way past one counts half, and only a way straight from it is free
            var distance = Vector2.Distance(figure, owner);
            var towards = (length * distance + Vector2.Dot(figure - owner, way)) / 2;
            if (towards > 0)
                share = Math.Min(share, OwnShare * distance * distance / towards);
        }

        return share;
    }

    /// <summary>The shortest way for a text into the window, and out from under the display: beside a part of it, or else below or above it.</summary>
    /// <param name="body">What it may not lie on either; null for nothing.</param>
    public Vector2 WayIntoTheClear(Box text, Vector2 window, Box? body = null)
    {
        var (start, edge) = (text.Middle, text.Half + new Vector2(Margin));
        text = text with { Middle = Vector2.Clamp(start, edge, Vector2.Max(edge, window - edge)) };
        foreach (var part in Display)
            text = LeadOut(text, part);
        return (body is { } other ? LeadOut(text, other) : text).Middle - start;
    }

    private Box LeadOut(Box text, Box part)
    {
        if (!text.Touches(part))
            return text;
        var (apart, reach) = (text.Middle - part.Middle, text.Half + part.Half);
        var (aside, upright) = (reach.X * MathF.Sign(apart.X) - apart.X, reach.Y * MathF.Sign(apart.Y) - apart.Y);
        var beside = text with { Middle = text.Middle + Vector2.UnitX * aside };
        return MathF.Abs(aside) < MathF.Abs(upright) && !beside.TouchesAny(Display) ? beside : text with { Middle = text.Middle + Vector2.UnitY * upright };
    }

    /// <summary>How much of a fight a text would hide there.</summary>
    public int CountHidden(Box text, Box? hero)
    {
        var hidden = text.TouchesAny(Display) || (hero is { } body && body.Touches(text)) ? Crowd : 0;
        foreach (var figure in Figures)
            hidden += text.Touches(new(figure, HalfFighter)) ? 1 : 0;
        return hidden;
    }

    /// <summary>Of two texts that lie on each other neither could be read: marks the lighter one, or else the older.</summary>
    /// <param name="texts">The oldest first.</param>
    public static void MarkCovered(ReadOnlySpan<Box> texts, Span<bool> isCovered)
    {
        for (var newer = texts.Length - 1; newer > 0; newer--)
            for (var older = newer - 1; older >= 0 && !isCovered[newer]; older--)
                if (!isCovered[older] && texts[newer].Touches(texts[older]))
                    isCovered[texts[older].Weight > texts[newer].Weight ? newer : older] = true;
    }

    /// <summary>With others on all sides, the text stays on its owner.</summary>
    private Vector2 TurnedFromOthers(Vector2 owner, Vector2 offset)
    {
        for (var i = 0; i < Turns; i++)
            if (Vector2.Transform(offset, Matrix3x2.CreateRotation(i * MathF.Tau / Turns)) is var turned && !Strays(owner, turned))
                return turned;
        return new Vector2(0, -rise / 2);
    }

    /// <summary>Whether a text with that offset comes too near to another figure, before its rise or after it.</summary>
    private bool Strays(Vector2 owner, Vector2 offset) => AllowedShare(owner, offset) < 1 || AllowedShare(owner, offset + Vector2.UnitY * rise) < 1;

    /// <param name="Weight">Of two boxes that cannot both stay, the heavier one does.</param>
    internal readonly record struct Box(Vector2 Middle, Vector2 Half, float Weight = 0)
    {
        public static Box Of(Node node)
        {
            var (low, high) = (node.Corners.LowerLeft / Screen.Unit, node.Corners.UpperRight / Screen.Unit);
            return new((low + high) / 2, (high - low) / 2);
        }

        public bool Touches(Box other)
        {
            var (apart, reach) = (Vector2.Abs(Middle - other.Middle), Half + other.Half);
            return apart.X < reach.X && apart.Y < reach.Y;
        }

        public bool TouchesAny(List<Box> others)
        {
            foreach (var other in others)
                if (Touches(other))
                    return true;
            return false;
        }
    }
}
