namespace Quendal.Content;

/// <summary>A door's plaque in the heads-up display, under an arrow that points ahead.</summary>
internal sealed class DoorPinNode : Node
{
    public const float Side = 104;

    private const float BarredOpacity = 0.75f;

    private readonly FadeGroup _fade = new() { TakesInput = false };
    private readonly PictureNode _plaque = Kit.Picture(null, Side);
    private readonly PictureNode _warning = Kit.Picture(null, 56);
    private readonly PictureNode _crown = Kit.Picture(Icons.Crown, 52);

    public DoorPinNode()
    {
        (Name, Active, Size) = ("Door pin", false, new Vector2(Side));
        Components.Add(_fade);
        Children.Add([Kit.Icon(Icons.Rise, 40).At(Anchor.Top, 0, 32), _plaque.At(Anchor.Center), _warning.At(Anchor.BottomRight, 14, -6),
            _crown.At(Anchor.BottomLeft, -14, -6)]);
    }

    public Sprite? Plaque => _plaque.Image.Sprite;

    public void Show(DoorSign sign, float x)
    {
        Offset = Offset with { X = x };
        _fade.Opacity = sign.Door.IsBlocked ? BarredOpacity : 1;
        _plaque.Image.Sprite = sign.Plaque?.Sprite;
        _warning.Image.Sprite = sign.Warning;
        _warning.Active = sign.Warning is not null;
        _crown.Active = sign.ShowsCrown;
    }

    public void Fade(float share) => _fade.Opacity *= share;
}
