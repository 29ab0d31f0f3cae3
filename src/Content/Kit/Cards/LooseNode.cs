using Quendal.Data;

namespace Quendal.Content;

/// <summary>A product without its frame, for where a card is the frame already. Light tells the rarity.</summary>
internal sealed class LooseNode : Node
{
    private readonly HaloNode _halo;
    private readonly PictureNode _picture;

    public LooseNode(Sprite? sprite, float side)
    {
        Name = "Loose";
        Size = new Vector2(side);
        _halo = Kit.Halo(Color.Clear, side * 1.35f);
        _picture = Kit.Picture(sprite, side);
        Amount = new AmountNode(Fonts.Outlined(Math.Clamp(side * 0.28f, 28, 48)));
        Children.Add([_halo, _picture, Amount.At(Anchor.BottomRight, 0, -side * 0.06f)]);
    }

    public Image Picture => _picture.Image;

    public AmountNode Amount { get; }

    public ItemRarity Rarity
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    }

    /// <summary>Grey, for a product that is taken or sold.</summary>
    public bool IsGrey
    {
        get => _picture.IsGrey;
        set
        {
            _picture.IsGrey = value;
            Paint();
        }
    }

    private void Paint()
    {
        _halo.Light = IsGrey || Rarity == ItemRarity.Common ? Color.Clear : Tones.Of(Rarity).Upper;
        Amount.Count.Color = IsGrey ? Tones.Faint : Color.White;
    }
}
