namespace Quendal.Content;

/// <summary>A bar with the parts that screens bind to.</summary>
internal sealed class BarNode : Node
{
    /// <summary>Glides to its value.</summary>
    public required ProgressBar Progress { get; init; }

    /// <summary>Shows the value by its share that is filled.</summary>
    public required Image Filling { get; init; }

    /// <summary>Written in the middle; empty at first.</summary>
    public required Label Label { get; init; }

    /// <summary>How much farther right than the bar its filling begins, beside an icon.</summary>
    public required float Start { get; init; }

    /// <summary>Puts something where the filling ends when it has that share.</summary>
    public Node Mark(float share, Image look, float width, float height)
    {
        var mark = look.At(Anchor.At(share, 0.5f), Start * (1 - share), 0, width, height);
        Children.Add(mark);
        return mark;
    }
}
