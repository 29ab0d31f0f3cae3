/*
 * Lays a title on a front plate with two folded ends, and colours all of it from one Tone. The
 * caller makes the label and hands it over; it becomes part of a child here, and its font is
 * changed with the tone.
 */
namespace Quendal.Content;

/// <summary>The ribbon that titles lie on.</summary>
internal sealed class RibbonNode : Node
{
    public const float Height = 118;

    private readonly Label _title;
    private readonly Image _front = Kit.Layer(Shapes.Box(21), default, 6);
    private readonly Image[] _ends = [Kit.Layer(Shapes.Box(12), default, 6), Kit.Layer(Shapes.Box(12), default, 6)];

    public RibbonNode(Label title, float width)
    {
        _title = title;
        Name = "Ribbon";
        Size = new Vector2(width, Height);
        var stitches = Kit.Layer(Shapes.Frame(15, 3), ("#ffd4e890", "#ffd4e830"), 13);
        // The ends come before the front, which has to cover their inner parts; they reach 46 out
        // to the sides and 12 down.
        Children.Add(
        [
            Kit.Paint(Kit.Layer(Shapes.Box(16), Tones.Edge), _ends[0]).Sized(130, 100).At(Anchor.BottomLeft, -46, -12),
            Kit.Paint(Kit.Layer(Shapes.Box(16), Tones.Edge), _ends[1]).Sized(130, 100).At(Anchor.BottomRight, 46, -12),
            Kit.Paint(Kit.Drop(30, 18, 0.6f), Kit.Layer(Shapes.Box(26), Tones.Edge), _front, stitches).Over().Holding(
                new Node { Components = { title } }.Over(new Margins(36, 18))),
        ]);
    }

    public Tone Tone
    {
        set
        {
            _front.Tint(value);
            foreach (var end in _ends)
                end.Tint(value.Dim(0.55f));
            // The font is copied with a new outline, so other labels that use the same one keep
            // theirs.
            _title.Font = _title.Font with { OutlineColor = value.Lower.Dim(0.4f) };
        }
    }
}
