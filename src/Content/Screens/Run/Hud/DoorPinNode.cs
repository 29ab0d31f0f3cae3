namespace Quendal.Content;

/// <summary>A door's plaque in the heads-up display, with an arrow that points at the door.</summary>
internal sealed class DoorPinNode : Node
{
    public const float Side = 104;

    private const float BarredOpacity = 0.75f;

    /// <summary>From the middle of the plaque to that of the arrow.</summary>
    private const float ToArrow = 64;

    private readonly FadeGroup _fade = new() { TakesInput = false };
    private readonly Node _arrow = Kit.Icon(Icons.Rise, 40).At(Anchor.Center);
    private readonly PictureNode _plaque = Kit.Picture(null, Side);
    private readonly PictureNode _warning = Kit.Picture(null, 56);
    private readonly PictureNode _crown = Kit.Picture(Icons.Crown, 52);

    public DoorPinNode()
    {
        (Name, Active, Size) = ("Door pin", false, new Vector2(Side));
        Components.Add(_fade);
        Children.Add([_arrow, _plaque.At(Anchor.Center), _warning.At(Anchor.BottomRight, 14, -6),
            _crown.At(Anchor.BottomLeft, -14, -6)]);
    }

    public Sprite? Plaque => _plaque.Image.Sprite;

    /// <param name="aim">Where the door's own plaque is, which counts like the place.</param>
    public void Show(DoorSign sign, Vector2 place, Vector2 aim)
    {
        Offset = place;
        _arrow.LocalRotation = PictureEdge.Towards(aim, place);
        var way = Vector3.Transform(Vector3.UnitY, _arrow.LocalRotation) * ToArrow;
        _arrow.Offset = new Vector2(way.X, way.Y);
        _fade.Opacity = sign.Door.IsBlocked ? BarredOpacity : 1;
        _plaque.Image.Sprite = sign.Plaque?.Sprite;
        _warning.Image.Sprite = sign.Warning;
        _warning.Active = sign.Warning is not null;
        _crown.Active = sign.ShowsCrown;
    }

    public void Fade(float share) => _fade.Opacity *= share;
}
