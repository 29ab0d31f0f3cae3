namespace Quendal.Engine;

/// <summary>How a text is written: which pen, how large, with what around the letters. Made once and shared. Lengths in canvas units.</summary>
public sealed record Font(string PenName, float Size)
{
    /// <summary>From baseline to baseline; 1.25 times the size unless set.</summary>
    public float LineHeight
    {
        get => field > 0 ? field : Size * 1.25f;
        init;
    }

    /// <summary>Thickness of the dark line round the letters, as a part of the size; good ones are 0.08 to 0.1.</summary>
    public float Outline { get; init; }

    public Color OutlineColor { get; init; } = "#1a1230";

    /// <summary>How far a second copy of the outline lies below, as a part of the size.</summary>
    public float Shadow { get; init; }

    /// <summary>The colour at the foot of the letters, for titles; null for letters of one colour.</summary>
    public Color? LowerColor { get; init; }

    /// <summary>All digits equally wide: for numbers that change while one looks at them.</summary>
    public bool Steady { get; init; }

    /// <summary>An outline needs room between the letters; the pen for titles has it already.</summary>
    public Pen Pen => Typeface.Shipped.PenFor(PenName, Outline);
}
