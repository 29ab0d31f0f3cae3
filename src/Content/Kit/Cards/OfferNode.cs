namespace Quendal.Content;

/// <summary>Anything a shop sells: name above, picture, how many, and the price at the foot.</summary>
internal sealed class OfferNode : PlateNode
{
    /// <summary>Clear of the frame that the price has for keys and pad.</summary>
    private const float AboveFoot = 111;

    private readonly HaloNode _halo;
    private readonly PictureNode _picture;

    /// <param name="side">The side length of the picture.</param>
    /// <param name="hasAmount">Lifts the picture, to leave room for the amount.</param>
    public OfferNode(float side, bool hasAmount) : base(default, 32)
    {
        var title = Kit.Words("", Fonts.Outlined(30));
        var amount = Kit.Words("", Fonts.Number, Color.White);
        Name = "Offer";
        Title = title.Label;
        Amount = amount.Label;
        _picture = Kit.Picture(null, side);
        _halo = Kit.Halo(Color.Clear, side * 1.3f, _picture);
        SoldOut.Active = false;
        Children.Add(
        [
            _halo.At(Anchor.Center, 0, hasAmount ? 42 : 22),
            title.Sized(-36, 48).At(Anchor.TopEdge, 0, -16),
            amount.At(Anchor.Bottom, 0, AboveFoot),
            Foot.Holding(SoldOut.Over()).Sized(-40, 84).At(Anchor.BottomEdge, 0, 20),
        ]);
    }

    public Label Title { get; }

    public Image Picture => _picture.Image;

    public Label Amount { get; }

    /// <summary>Holds the price, and what stands there instead: a countdown or <see cref="SoldOut"/>.</summary>
    public Node Foot { get; } = new() { Name = "Foot" };

    /// <summary>Switched off at first.</summary>
    public Node SoldOut { get; } = Kit.Words("shop/sold_out", Fonts.Label, Tones.Faint);

    public Tone Tone
    {
        set
        {
            Showcase(value);
            _halo.Light = value.Upper;
        }
    }

    /// <summary>Moves the picture away from the middle, and its amount with it.</summary>
    public void MoveGoods(float x, float y)
    {
        _halo.At(Anchor.Center, x, y);
        Amount.Node.At(Anchor.Bottom, x, AboveFoot);
    }
}
