namespace Quendal.Content;

/// <summary>Makes its node cover the parent, and shrinks it as a whole where the parent has less room than the town's screens are laid out for.</summary>
internal sealed class StageFitter : Component
{
    private static readonly Vector2 Wide = new(1920, 1200), Tall = new(1080, 1920);

    private Vector2 _fittedTo;

    protected override void WhenActive() => EachFrame();

    protected override void EachFrame()
    {
        var room = ((Node)Object.Parent!).Rect.Size;
        if (room == _fittedTo || room.X <= 0 || room.Y <= 0)
            return;
        _fittedTo = room;
        var share = room / (ByShape.IsWide ? Wide : Tall);
        var scale = MathF.Min(1, MathF.Min(share.X, share.Y));
        ((Node)Object).Size = room / scale;
        Object.LocalScale = new Vector3(scale);
    }
}
