namespace Quendal.Content;

/// <summary>Where a sign stands that tells of somebody beyond the picture. Places count from the middle of the display, in its units.</summary>
internal static class PictureEdge
{
    /// <summary>What the display takes of the upper corners and of the lower right one.</summary>
    private static readonly Vector2 UpperCorner = new(570, 260), LowerCorner = new(330, 330);

    public static Vector2 PlaceFor(Vector2 aim, Vector2 half, float side)
    {
        var place = Vector2.Clamp(aim, new Vector2(side) - half, half - new Vector2(side));
        if (MathF.Abs(place.X) > half.X - UpperCorner.X)
            place.Y = MathF.Min(place.Y, half.Y - UpperCorner.Y);
        if (place.X > half.X - LowerCorner.X)
            place.Y = MathF.Max(place.Y, LowerCorner.Y - half.Y);
        return place;
    }

    /// <summary>Turns an arrow that points up.</summary>
    public static Quaternion Towards(Vector2 aim, Vector2 place) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(place.X - aim.X, aim.Y - place.Y));
}
