using System.Numerics;

namespace Quendal.Engine;

/// <summary>A stick drawn on the screen that moves two named axes of <see cref="Input"/>.</summary>
public sealed class ScreenStick : Component, ITakesPress, ITakesDrag
{
    private Vector2 _middle;

    public string HorizontalAxis { get; init; } = "Horizontal";

    public string VerticalAxis { get; init; } = "Vertical";

    /// <summary>Units from the middle to the rim.</summary>
    public float Radius { get; init; } = 90;

    /// <summary>The part under the thumb; its place at rest is the middle.</summary>
    public Node? Handle { get; init; }

    /// <summary>The middle is where the thumb comes down, not where the stick is drawn.</summary>
    public bool FollowsTouch { get; set; }

    /// <summary>As if the thumb were lifted.</summary>
    public void Release() => Tilt(default);

    public void WhenPressed()
    {
        _middle = FollowsTouch ? Pointer.In(Object) : ((Node)Object).Rect.Center;
        Tilt(Pointer.In(Object) - _middle);
    }

    public void WhenReleased() => Release();

    public void WhenDragReady() { }

    public void WhenDragBegan() { }

    public void WhenDragged() => Tilt(Pointer.In(Object) - _middle);

    public void WhenDragEnded() => Release();

    internal override void Left() => Release();

    private void Tilt(Vector2 way)
    {
        var length = way.Length();
        if (length > Radius)
            way *= Radius / length;
        if (Handle is { } handle)
            handle.Offset = way;
        Input.SetAxis(HorizontalAxis, way.X / Radius);
        Input.SetAxis(VerticalAxis, way.Y / Radius);
    }
}
