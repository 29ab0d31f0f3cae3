namespace Quendal.Content;

/// <summary>A count, or a range of counts, on one line.</summary>
internal sealed class AmountNode : Node
{
    public AmountNode(Font font)
    {
        Name = "Amount";
        Count = Kit.Text("", font, Color.White);
        Most = Kit.Text("", font, Color.White);
        UpTo = new Node { Name = "Up to", Active = false, Components = { new RowLayout() }, Children = { Kit.Text("–", font, Color.White), Most } };
        Components.Add(new RowLayout { Align = Align.Right });
        Children.Add(Count);
        Children.Add(UpTo);
    }

    public Label Count { get; }

    /// <summary>The dash and <see cref="Most"/>; switched off at first.</summary>
    public Node UpTo { get; }

    public Label Most { get; }
}
