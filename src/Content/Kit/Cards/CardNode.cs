using Quendal.Core;

namespace Quendal.Content;

/// <summary>One of the things to choose from: what it is, what it does, what it costs. Its frame tells how rare it is.</summary>
internal sealed class CardNode : Node
{
    public const float Width = 304, Height = 748;

    /// <summary>The card's width in a wide window.</summary>
    public const float WideWidth = 456;

    /// <summary>Between its texts and its edges.</summary>
    private const float BesideText = 36;

    /// <summary>In a tall window it is higher by that, for the text.</summary>
    private const float Taller = 170;

    private const float Rise = 14;

    private static readonly Font Loud = Fonts.Plain(38) with { LineHeight = 42 }, Quiet = Fonts.Small with { LineHeight = 27 };

    private readonly Image _shadow, _glow, _frame, _ground, _line;
    private readonly Node _face, _disc;
    private readonly Image _discLight, _discRing, _discGround;
    private Tone _tone;

    public CardNode(Tone tone)
    {
        Name = "Card";
        Size = new Vector2(Width, Height);
        (_shadow, _glow) = (Kit.Drop(36, 16, 0.55f), Kit.Layer(Shapes.Shadow(44, 38), default, -6));
        (_frame, _ground) = (Kit.Layer(Shapes.Box(33), default, 5), Kit.Layer(Shapes.Box(22), default, new Margins(17, 69, 17, 17)));
        (_discLight, _discRing, _discGround) = (Kit.Layer(Shapes.Glow, default, -58), Kit.Layer(Shapes.Pill, default, 6), Kit.Layer(Shapes.Pill, default, 21));
        Rarity = new Label { Font = Fonts.Outlined(32), TakesInput = false };
        Picture = new Image { KeepsShape = true, Inset = 28, TakesInput = false };
        Title = new Label { Font = Fonts.CardName, Color = Color.White, Shrinks = true, TakesInput = false };
        Text = new Label { Font = Loud, Shrinks = true, TakesInput = false };
        Aside = new Label { Font = Quiet, Color = Tones.Quiet, Shrinks = true, TakesInput = false };
        _line = Kit.Layer(null, default);
        _disc = new Node
        {
            Name = "Picture",
            Components = { _discLight, Kit.Layer(Shapes.Pill, Tones.Edge), _discRing, Kit.Layer(Shapes.Pill, Tones.Edge, 17), _discGround, Picture },
        }.Sized(184, 184).At(Anchor.Top, 0, -94);
        Price = Kit.PriceButton("", Icons.Skull, null, Width - 60).At(Anchor.Bottom, 0, 26);
        var control = TouchControl.Over(Shapes.Box(33), 5);
        Control = control;
        _face = new Node
        {
            Name = "Face",
            Components =
            {
                _glow, _shadow, Kit.Ground(Shapes.Box(38), Tones.Edge), _frame, Kit.Layer(Shapes.Box(25), Tones.Edge.Fade(0.9f), new Margins(14, 66, 14, 14)),
                _ground,
            },
            Children =
            {
                Rarity.At(Anchor.TopEdge, 0, -12, -40, 52),
                _disc,
                Title.At(Anchor.TopEdge, 0, -288, -50, 76),
                _line.At(Anchor.TopEdge, 0, -368, -108, 3),
                Text.At(Anchor.Center),
                Aside.At(Anchor.BottomEdge, 0, 128, -2 * BesideText, 74),
                Price,
            },
        }.Over();
        _face.Children.Add(new Node { Name = "Veil", Components = { control.Veil } }.Over());
        Components.Add([new PlayUISound(), Control]);
        this.InSmall(isSmall =>
        {
            Aside.Node.Active = !isSmall;
            Text.Node.Over(new Margins(BesideText, 378, BesideText, isSmall ? 130 : 204)); // larger letters take the room of the remark
        });
        Children.Add(_face);
        Tone = tone;
        IsChosen = false;
    }

    public Button Control { get; }

    /// <summary>Above the picture.</summary>
    public Label Rarity { get; }

    public Image Picture { get; }

    public Label Title { get; }

    /// <summary>What it does, large and in its colour.</summary>
    public Label Text { get; }

    /// <summary>A remark, small below that.</summary>
    public Label Aside { get; }

    public ButtonNode Price { get; }

    public Tone Tone
    {
        get => _tone;
        set
        {
            _tone = value;
            _frame.Tint(value);
            _discRing.Tint(value);
            _ground.Tint(new Tone(value.Lower.Mix("#3a2a5c", 0.68f), "#231739"));
            _discGround.Tint(new Tone(value.Lower.Mix("#2b1e48", 0.35f), "#1d1334"));
            _discLight.Color = value.Upper.Fade(0.62f);
            _glow.Color = value.Upper.Fade(0.95f);
            Text.Color = value.Upper.Mix(Color.White, 0.2f);
            _line.Color = value.Upper.Fade(0.5f);
            Rarity.Font = Fonts.Outlined(32, value.Lower.Dim(0.42f));
        }
    }

    /// <summary>For whatever has to be as high as a card, or has cards in it: it grows with them.</summary>
    public static T Grow<T>(T node) where T : Node
    {
        var height = node.Size.Y;
        return node.Shaped(isWide => node.Size = node.Size with { Y = isWide ? height : height + Taller }, from: 0.7f);
    }

    /// <summary>Lies on the card's ground, behind all that is written on it.</summary>
    public void Underlay(Node node)
    {
        _face.Children.Add(node);
        node.Index = 0;
    }

    /// <summary>The last sentence is the remark, unless it is the only one or has a number in it.</summary>
    public void Describe(string text)
    {
        var last = text.LastIndexOf(". ", StringComparison.Ordinal) + 1;
        var effect = last > 0 && !text[last..].Any(char.IsDigit) ? text[..last] : text;
        (Text.Text, Aside.Text) = (Kit.MarkNumbers(effect, Tones.Coins), text[effect.Length..].TrimStart());
    }

    /// <summary>The chosen one stands higher and glows.</summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            (_glow.Enabled, _shadow.Enabled) = (value, !value);
            _face.Offset = new Vector2(0, value ? Rise : 0);
        }
    }
}
