/*
 * Builds a footer button once, in its constructor, and from then on changes its look through
 * IsOpen alone. The setter resizes the tab, shows or hides the plate, and moves and restyles
 * picture and title. A press does not set IsOpen here; that, like the lock and the badge, is left
 * to whoever holds the tab.
 */
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A page's button in the footer. The open page's one is wider, higher and bright.</summary>
internal sealed class PageTab : Node
{
    /// <summary>
    /// One open tab and four closed ones fill the page's width: (1080 - 264) / 4 = 204, and 264 + 4
    /// * 204 = 1080.
    /// </summary>
    public const float OpenWidth = 264, ClosedWidth = (Sizes.Page - OpenWidth) / 4;

    private readonly Node plate, picture;
    private readonly Feedback pop;

    public PageTab(Sprite icon, string title)
    {
        Name = title;
        Size = new Vector2(ClosedWidth, Kit.FooterHeight);
        plate = new Node
        {
            Name = "Plate",
            Components =
            {
                Kit.Layer(Shapes.Shadow(36, 16), Tones.Shadow.Fade(0.6f)), Kit.Layer(Shapes.Box(38), Tones.Edge),
                Kit.Layer(Shapes.Box(34), ("#b59bea", "#5b46a0"), 5), Kit.Layer(Shapes.Box(30), ("#7f66bd", "#48378a"), 10),
            },
            Children = { Kit.Glow("#ffe9a04a", 260, 180).At(Anchor.Top, 0, 28) },
        }.Over(new Margins(6, -34, 6, -50));
        Icon = new Image { Sprite = icon, KeepsShape = true, TakesInput = false };
        // what stays to be seen of a page that is still locked
        var shade = new Image { Sprite = icon, Material = CanvasMaterial.Grey, Color = Color.White.Fade(0.4f), KeepsShape = true, TakesInput = false };
        // Icon comes after its grey, faded twin, so the twin is what remains when Icon is
        // disabled.
        picture = new Node { Name = "Icon", Components = { shade, Icon } };
        Lock = new Image { Sprite = Icons.Lock, KeepsShape = true, TakesInput = false, Enabled = false };
        Title = Kit.Text(title);
        Badge = Kit.Badge("!", 44).At(Anchor.Top, 50, -8);
        Badge.Active = false;
        var control = TouchControl.Over(Shapes.Box(24), new Margins(8, 14, 8, 10), dark: 0);
        // The property is typed as Button, which hides Veil; the local keeps it in reach for the
        // component list.
        Control = control;
        pop = Motions.Pop(picture, 1.14f);
        Components.Add([new ClickArea(), control.Veil, new PlayUISound { Sound = UISoundType.Page }, Control, pop]);
        Children.Add([plate, picture, Lock.At(Anchor.Top, 36, -72, 50, 50), Title.At(Anchor.Bottom, 0, 24), Badge]);
        // Runs the setter for the closed look, so plate, picture, Title and pop must be set
        // before.
        IsOpen = false;
    }

    public Button Control { get; }

    public Image Icon { get; }

    /// <summary>Takes the icon's colour away, while the page cannot be opened.</summary>
    public Image Lock { get; }

    public Label Title { get; }

    public Node Badge { get; }

    public bool IsOpen
    {
        get;
        set
        {
            // Equal values are not filtered out: setting true again replays the pop.
            field = value;
            Size = new Vector2(value ? OpenWidth : ClosedWidth, Kit.FooterHeight);
            plate.Active = value;
            picture.Sized(value ? 138 : 104, value ? 138 : 104).At(Anchor.Top, 0, value ? 24 : -18);
            Title.Font = value ? Fonts.Outlined(38) with { LowerColor = "#ffe9b8" } : Fonts.Text;
            Title.Color = value ? Color.White : Tones.Quiet;
            if (value)
                pop.Play();
        }
    }
}
