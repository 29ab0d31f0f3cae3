namespace Quendal.Content;

/// <summary>The ribbon that titles lie on.</summary>
internal sealed class RibbonNode : Node
{
    public const float Height = 118;

    private readonly Label title;
    private readonly Image front = Kit.Layer(Shapes.Box(21), default, 6);
    private readonly Image[] ends = [Kit.Layer(Shapes.Box(12), default, 6), Kit.Layer(Shapes.Box(12), default, 6)];

    public RibbonNode(Label title, float width)
    {
        this.title = title;
        Name = "Ribbon";
        Size = new Vector2(width, Height);
        var stitches = Kit.Layer(Shapes.Frame(15, 3), ("#ffd4e890", "#ffd4e830"), 13);
        Children.Add(
        [
            Kit.Paint(Kit.Layer(Shapes.Box(16), Tones.Edge), ends[0]).Sized(130, 100).At(Anchor.BottomLeft, -46, -12),
            Kit.Paint(Kit.Layer(Shapes.Box(16), Tones.Edge), ends[1]).Sized(130, 100).At(Anchor.BottomRight, 46, -12),
            Kit.Paint(Kit.Drop(30, 18, 0.6f), Kit.Layer(Shapes.Box(26), Tones.Edge), front, stitches).Over().Holding(
                new Node { Components = { title } }.Over(new Margins(36, 18))),
        ]);
    }

    public Tone Tone
    {
        set
        {
            front.Tint(value);
            foreach (var end in ends)
                end.Tint(value.Dim(0.55f));
            title.Font = title.Font with { OutlineColor = value.Lower.Dim(0.4f) };
        }
    }
}
