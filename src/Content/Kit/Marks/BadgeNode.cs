using Quendal.Meta;

namespace Quendal.Content;

/// <summary>
/// The five marks that can stand on an upper right corner. A lantern waits to be taken, a number only counts, gold is new, green can be upgraded, blue can be
/// made.
/// </summary>
internal sealed class BadgeNode : Node
{
    public BadgeNode()
    {
        Name = "Content";
        Size = new Vector2(46);
        var counted = Kit.Badge("0");
        Count = counted.Label;
        Counted = counted;
        foreach (var mark in (Node[])[Counted, Waiting, New, Upgrade, Craft])
            Children.Add(mark.At(mark == New ? Anchor.Right : Anchor.Center));
        Components.Add(new Feedback
        {
            AtOnce = true,
            Effects = { new ScaleEffect { Target = this, From = new Vector3(0.5f), Length = 0.2f, Curve = Curve.Back } },
        });
        State = ShowState.None;
    }

    public Label Count { get; }

    public Node Counted { get; }

    public Node Waiting { get; } = Kit.Lit();

    public Node New { get; } = Kit.Tag("ui/new", Tones.Main, 38);

    public Node Upgrade { get; } = Kit.Disc(Tones.Yes, Icons.Rise);

    public Node Craft { get; } = Kit.Disc(Tones.Other, Icons.Hammer);

    public ShowState State
    {
        set
        {
            Counted.Active = value == ShowState.Count;
            Waiting.Active = value == ShowState.ExcalationMark;
            New.Active = value == ShowState.New;
            Upgrade.Active = value == ShowState.Upgrade;
            Craft.Active = value == ShowState.Craft;
        }
    }

    /// <summary>Takes the other's look and place. For a badge that hangs from the middle of the window.</summary>
    public void CoverExactly(BadgeNode other)
    {
        for (var i = 0; i < Children.Count; i++)
            Children[i].Active = other.Children[i].Active;
        Count.Text = other.Count.Text;
        var (from, to) = (other.Corners.LowerLeft, other.Corners.UpperRight);
        Offset = ((from + to) / 2 - Screen.Size / 2) / Screen.Unit;
        LocalScale = new Vector3((to.X - from.X) / Screen.Unit / Size.X);
    }
}
