using Quendal.Core;

namespace Quendal.Content;

/// <summary>A picture with a few words to its right, as high as the words.</summary>
internal sealed class NoticeNode : Node
{
    private const float PictureWidth = 190, PictureHeight = 124;

    private static readonly Margins StripPadding = new(PictureWidth, 18, 30, 22), CardPadding = new(16, PictureHeight + 14, 16, 22);
    private static readonly Font AsideFont = Fonts.Small with { LineHeight = 28 };
    private static readonly Font CardTitle = Fonts.Heading with { Size = 34, LineHeight = 38 }, CardText = Fonts.Text with { Size = 26, LineHeight = 31 };

    private readonly ColumnLayout _layout = new() { Gap = 6, Stretch = true, Align = Align.Center, Padding = StripPadding };
    private readonly float _width;

    /// <param name="pictures">All in one place: only one of them is to be active.</param>
    /// <param name="width">At most so much that the things found in a run show beside it.</param>
    public NoticeNode(IEnumerable<Node> pictures, float width = 832)
    {
        (Name, _width, Size) = ("Notice", width, new Vector2(width, 0));
        Picture = Kit.Box(pictures.Select(picture => picture.At(Anchor.Center))).Sized(PictureWidth, PictureHeight).At(Anchor.Left).Free();
        Components.Add(_layout);
        Aside.Object.Active = false;
        Children.Add([Picture, Title.Node(), Text.Node(), Aside.Node()]);
    }

    public Node Picture { get; }

    public LocalizeText Title { get; } = Parts.Text("", Fonts.Heading, Color.White, Align.Left);

    public LocalizeText Text { get; } = Parts.Text("", Fonts.Text, Tones.Text, Align.Left);

    /// <summary>A smaller line below the text, switched off at first.</summary>
    public LocalizeText Aside { get; } = Parts.Text("", AsideFont, Tones.Coins, Align.Left);

    /// <summary>Puts it on a panel that lets clicks through, and makes it a narrow card, with the picture on top, while the side column is in use.</summary>
    public NoticeNode AsCard(Color? rim = null)
    {
        this.With(Kit.PanelLayers(("#5a4784", "#3a2a5c"), rim ?? "#a78ad8", 34)).Shaped(Arrange, SideColumn.From);
        foreach (var layer in GetBelow<Graphic>(inactiveToo: true))
            layer.TakesInput = false;
        return this;
    }

    private void Arrange(bool isCard)
    {
        Size = new Vector2(isCard ? SideColumn.Width : _width, 0);
        _layout.Padding = isCard ? CardPadding : StripPadding;
        Picture.At(isCard ? Anchor.Top : Anchor.Left, 0, isCard ? -14 : 0);
        (Title._text!.Font, Text._text!.Font) = isCard ? (CardTitle, CardText) : (Fonts.Heading, Fonts.Text);
        Title._text.Align = Text._text.Align = Aside._text!.Align = isCard ? Align.Center : Align.Left;
    }
}
