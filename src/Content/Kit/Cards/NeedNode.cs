namespace Quendal.Content;

/// <summary>A material that a step needs: its tile, its name, and how many one has of how many, red while too few.</summary>
internal sealed class NeedNode : Node
{
    public NeedNode(Node tile)
    {
        var title = Kit.Words("", Fonts.Small, Tones.Quiet, Align.Left);
        var count = Kit.Words("", Fonts.Steady(38), Tones.Gain, Align.Left);
        var owned = Kit.Words("", Fonts.Small, Tones.Quiet, Align.Left);
        owned.Label.LeastShare = 0.6f;
        Name = "Need";
        Title = title.Label;
        Count = count.Label;
        Owned = owned.Label;
        Components.Add(new RowLayout { Gap = 14 });
        Children.Add([tile, Kit.Column(0, title, Kit.Row(12, Align.Left, count, owned))]);
    }

    public Label Title { get; }

    public Label Count { get; }

    /// <summary>How many the player has, behind the count.</summary>
    public Label Owned { get; }
}
