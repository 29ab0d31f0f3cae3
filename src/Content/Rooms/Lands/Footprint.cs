namespace Quendal.Content;

/// <summary>A bar between two points, or a disc where they are one. Colliders and looks are both made from it, so they cannot disagree.</summary>
internal readonly record struct Footprint(Vector2 From, Vector2 To, float Radius)
{
    public Vector2 Middle => (From + To) / 2;

    public float Length => Vector2.Distance(From, To);

    public float Yaw => float.RadiansToDegrees(MathF.Atan2(To.X - From.X, To.Y - From.Y));

    /// <summary>The signed distance to the nearest footprint; negative inside one.</summary>
    public static float Distance(ReadOnlySpan<Footprint> all, Vector2 point)
    {
        var least = 9f;
        foreach (var footprint in all)
            if (Vector2.DistanceSquared(footprint.From, point) < 25)
                least = Math.Min(least, footprint.Distance(point));
        return least;
    }

    private float Distance(Vector2 point)
    {
        if (From == To)
            return Vector2.Distance(point, From) - Radius;
        var (along, off) = ((To - From) / Length, point - Middle);
        var beyond = new Vector2(MathF.Abs(Vector2.Dot(off, along)) - Length / 2, MathF.Abs(off.X * along.Y - off.Y * along.X) - Radius);
        return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0);
    }
}
