/*
 * Builds a page's tab once, with a backing for each window shape, and rearranges the same parts
 * afterwards. Two values decide the look: the window shape, kept in _isWide by the Shaped
 * callback, and IsOpen, set from outside. A change of either runs Arrange, which sets backing,
 * size, icon, corner and title anew.
 */
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A page's button. It hangs from the upper edge of a wide window and stands on the lower edge of a tall one; the open one is bright.</summary>
internal sealed class PageTab : Node
{
    public const float HangingWidth = 172, HangingHeight = 126;

    /// <summary>
    /// One open tab and four closed ones fill the page's width exactly: 264 + 4 * ClosedWidth =
    /// Sizes.Page. Another number of tabs needs another divisor.
    /// </summary>
    private const float OpenWidth = 264, ClosedWidth = (Sizes.Page - OpenWidth) / 4;

    private readonly Node _standing, _hanging, _picture;
    private readonly Feedback _pop;
    private bool _isWide;

    public PageTab(Sprite icon, string title)
    {
        Name = title;
        _standing = Kit.Paint(
            Kit.Layer(Shapes.Shadow(36, 16), Tones.Shadow.Fade(0.6f)),
            Kit.Layer(Shapes.Box(38), Tones.Edge),
            Kit.Layer(Shapes.Box(34), ("#b59bea", "#5b46a0"), 5),
            Kit.Layer(Shapes.Box(30), ("#7f66bd", "#48378a"), 10))
            .Over(new Margins(6, -34, 6, -50)).Holding(Kit.Glow("#ffe9a04a", 260, 180).At(Anchor.Top, 0, 28));
        _hanging = Kit.Plate(("#48378a", "#8a70cc"), 32, ("#5b46a0", "#ffd98a"))
            .Over(new Margins(0, -50, 0, -24)).Holding(Kit.Glow("#ffe9a04a", 220, 150).At(Anchor.Bottom, 0, 20));
        Icon = new Image { Sprite = icon, KeepsShape = true, TakesInput = false };
        // what stays to be seen of a page that is still locked
        var shade = new Image { Sprite = icon, Material = CanvasMaterial.Grey, Color = Color.White.Fade(0.4f), KeepsShape = true, TakesInput = false };
        // Icon lies over the grey shade and hides it, so disabling Icon leaves the shade in view.
        // The shade keeps the sprite given here, even if Icon's is replaced later.
        _picture = Kit.Paint(shade, Icon).Named("Icon");
        Lock = new Image { Sprite = Icons.Lock, KeepsShape = true, TakesInput = false, Enabled = false };
        var words = Kit.Words(title, Fonts.Text);
        Title = words.Label;
        var control = TouchControl.Over(Shapes.Box(24), new Margins(8, 10), dark: 0);
        Control = control;
        Control.Navigation = Navigation.BesidePage;
        _pop = Motions.Pop(_picture, 1.14f);
        var framed = new FramedPart { Part = _standing, OnlyInTallWindows = true };
        Components.Add([new ClickArea(), control.Veil, new PlayUISound { Sound = UISoundType.Page }, Control, _pop, framed]);
        Children.Add([_standing, _hanging, _picture.Holding(Lock.At(Anchor.BottomRight, 16, -6, 50, 50)), words, Corner.Sized(46, 46).At(Anchor.Top, 38, -20)]);
        this.Shaped(wide =>
        {
            _isWide = wide;
            Arrange();
        });
        // Gives the tab a layout from the start, for the tall shape as long as the callback has
        // not set _isWide.
        Arrange();
    }

    public Button Control { get; }

    public Image Icon { get; }

    /// <summary>Takes the icon's colour away, while the page cannot be opened.</summary>
    public Image Lock { get; }

    public Label Title { get; }

    /// <summary>For a badge, which stays until what it tells of is done.</summary>
    public Node Corner { get; } = new() { Name = "Corner" };

    public bool IsOpen
    {
        get;
        set
        {
            // Stored before Arrange, which reads it. Setting true again replays the pop; setting
            // false never plays it.
            field = value;
            Arrange();
            if (value)
                _pop.Play();
        }
    }

    /// <summary>
    /// Shows one backing at most: the hanging one for an open tab in a wide window, the standing
    /// one in a tall window, none while closed. Whatever one branch sets, the other must set too,
    /// or a value from the former window shape would stay.
    /// </summary>
    private void Arrange()
    {
        (_hanging.Active, _standing.Active) = (IsOpen && _isWide, IsOpen && !_isWide);
        Title.Color = IsOpen ? Color.White : Tones.Quiet;
        if (_isWide)
        {
            Size = new Vector2(HangingWidth, HangingHeight);
            _picture.At(Anchor.Top, 0, -8).Size = new Vector2(IsOpen ? 86 : 70);
            Corner.At(Anchor.Top, IsOpen ? 46 : 38, -20);
            Title.Font = IsOpen ? Fonts.Outlined(28) : Fonts.Plain(28);
            Title.Node.Sized(HangingWidth - 20, 40).At(Anchor.Bottom, 0, IsOpen ? -8 : 10);
            return;
        }

        Size = new Vector2(IsOpen ? OpenWidth : ClosedWidth, Kit.FooterHeight);
        _picture.At(Anchor.Top, 0, IsOpen ? 24 : -18).Size = new Vector2(IsOpen ? 138 : 104);
        Corner.At(Anchor.Top, IsOpen ? 72 : 38, IsOpen ? 22 : -20);
        Title.Font = IsOpen ? Fonts.Outlined(32) with { LowerColor = "#ffe9b8" } : Fonts.Text;
        // Reads Size.X, so it must follow the new Size: an open tab leaves 264 - 56 = 208 for the
        // title.
        Title.Node.Sized(Size.X - (IsOpen ? 56 : 20), 48).At(Anchor.Bottom, 0, 20);
    }
}
