namespace Quendal.Content;

/// <summary>Signs over the fight, or at the edge of the picture: now and then they look for whom they mean, and follow him in every picture.</summary>
internal abstract class FollowingPin : Component
{
    private const float Interval = 0.2f;

    private double _next;

    /// <summary>From the middle of the picture to its corner.</summary>
    protected Vector2 Half => new Vector2(((Node)Object).Rect.Width, ((Node)Object).Rect.Height) / 2;

    protected override void WhenCreated() => Canvas.BeforeDraw += Place;

    protected override void WhenDestroyed() => Canvas.BeforeDraw -= Place;

    protected override void EachFrame()
    {
        if (Clock.Time < _next)
            return;
        _next = Clock.Time + Interval;
        Look();
    }

    protected abstract void Look();

    protected abstract void Place();

    /// <param name="seen">In shares of the picture.</param>
    protected Vector2 OnCanvas(Vector3 seen) => (new Vector2(seen.X, seen.Y) * 2 - Vector2.One) * Half;
}
