/*
 * Puts a label on a plate of fixed height whose width starts at 0 and follows the text, through
 * the row's padding and the fitting component.
 */
namespace Quendal.Content;

/// <summary>A word or number on a small bright plate: level, value, first purchase.</summary>
internal sealed class TagNode : Node
{
    private readonly Image _face = Kit.Layer(Shapes.Box(10), default, 4);

    public TagNode(string text, float height)
    {
        Name = "Tag";
        Size = new Vector2(0, height);
        // Letters stay at 24 or more: a height of 38 would give 22.8 and gets 24, while 50 gives
        // 30.
        Label = Kit.Text(text, Fonts.Outlined(MathF.Max(24, height * 0.6f)), Color.White);
        Components.Add([Kit.Layer(Shapes.Box(14), Tones.Edge), _face, new FitContent { Height = false }]);
        Components.Add(new RowLayout { Padding = new Margins(14, 0), Align = Align.Center });
        Children.Add(Label);
    }

    public Label Label { get; }

    public Tone Tone
    {
        set
        {
            _face.Tint(value);
            Label.Font = Label.Font with { OutlineColor = value.Lower.Dim(0.4f) };
        }
    }
}
