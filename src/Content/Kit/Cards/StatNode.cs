namespace Quendal.Content;

/// <summary>One bonus on a line: icon, text with bright numbers, the gain in green; grey with a padlock and the reason while it is locked.</summary>
internal sealed class StatNode : Node
{
    private const float Height = 48;

    private readonly Image _ground = Kit.Layer(Shapes.Box(14), default);
    private readonly PictureNode _icon = Kit.Picture(null, 42);
    private readonly PictureNode _padlock = Kit.Picture(Icons.Lock, 42, grey: true);
    private readonly TextNode _difference = Kit.Words("", Fonts.Text);

    /// <param name="wraps">A long text makes the line higher, instead of its letters smaller.</param>
    public StatNode(bool wraps = false)
    {
        var words = Kit.Words("", Fonts.Text, align: Align.Left);
        Name = "Stat";
        Size = new Vector2(0, wraps ? 0 : Height);
        Label = words.Label;
        Label.Shrinks = !wraps;
        Components.Add([_ground, new RowLayout { Gap = 14, Padding = new Margins(12, wraps ? 3 : 0) }]);
        Children.Add([_icon, _padlock, words.Sized(0, Size.Y).Growing(), _difference]);
        Difference = "";
        IsLocked = false;
    }

    public Image Icon => _icon.Image;

    public Label Label { get; }

    /// <summary>Finished rich text at the right end.</summary>
    public string Difference
    {
        set
        {
            _difference.Label.Text = value;
            _difference.Active = value != "";
        }
    }

    public bool IsLocked
    {
        set
        {
            (_icon.Active, _padlock.Active) = (!value, value);
            _ground.Tint(Color.White.Fade(value ? 0.02f : 0.06f));
            Label.Color = value ? Tones.Faint : Tones.Text;
        }
    }

    /// <summary>
    /// Takes finished rich text. The numbers before its first tag or bracket become bright; what stands in the bracket is faint, being for those who reckon.
    /// </summary>
    public void Write(string text)
    {
        var plain = text.IndexOfAny(['<', '[']) is >= 0 and var end ? end : text.Length;
        Label.Text = Kit.MarkNumbers(text[..plain], Tones.Coins) + text[plain..].Replace("[", "<color=#9f92b4>[").Replace("]", "]</color>");
    }

    /// <summary>All texts are translated already.</summary>
    /// <param name="locked">What opens it; empty when it is open.</param>
    public void Show(Sprite? picture, string text, string gain = "", string locked = "")
    {
        Icon.Sprite = picture;
        IsLocked = locked != "";
        Label.Text = locked != "" ? $"{text} ({locked})" : Kit.MarkNumbers(text, Tones.Coins) + (gain == "" ? "" : $" <color=\"green\">({gain})</color>");
    }
}
