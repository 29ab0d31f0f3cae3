namespace Quendal.Content;

/// <summary>A text that is too long for one line is broken into lines of about the same length, and takes no more room than they do.</summary>
internal sealed class EvenLines : FitContent
{
    /// <summary>The part of a word by which one line is longer than another.</summary>
    private const float Ragged = 80;

    /// <summary>Units that a line may have.</summary>
    public float Longest
    {
        get;
        set
        {
            field = value;
            (Object as Node)?.Relayout();
        }
    }

    protected override float SizeFor(Axis axis, float wanted) =>
        axis == Axis.Vertical || wanted <= Longest ? wanted : Math.Min(Longest, wanted / MathF.Ceiling(wanted / Longest) + Ragged);
}
