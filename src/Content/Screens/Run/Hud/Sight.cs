namespace Quendal.Content;

/// <summary>Where a fighter is seen in the window, for what must not hide him.</summary>
internal static class Sight
{
    /// <summary>Metres from his feet to above his bar.</summary>
    private const float Tall = 3.1f;

    /// <summary>In pixels.</summary>
    public static Vector2 Of(Vector3 point, Camera camera)
    {
        var seen = camera.ToView(point);
        return new Vector2(seen.X, seen.Y) * Screen.Size;
    }

    /// <summary>How far something lies from him on the screen, in pixels; not above zero where it covers him.</summary>
    /// <param name="height">Of his body, which may be more than others have.</param>
    public static float Between(Rect place, SceneObject fighter, Camera camera, float height = 0)
    {
        var (feet, head) = (camera.ToView(fighter.Position), camera.ToView(fighter.Position + Math.Max(height, Tall) * Vector3.UnitY));
        var (x, low, high) = (feet.X * Screen.Size.X, feet.Y * Screen.Size.Y, head.Y * Screen.Size.Y);
        return Math.Max(Math.Max(place.Left - x, x - place.Right), Math.Max(place.Bottom - high, low - place.Top));
    }

    /// <summary>Whether <see cref="Between"/> is no more than that. Most fighters are far off to one side, which their feet tell alone.</summary>
    public static bool IsWithin(float distance, Rect place, SceneObject fighter, Camera camera, float height)
    {
        var feet = Of(fighter.Position, camera);
        return feet.X >= place.Left - distance && feet.X <= place.Right + distance && feet.Y <= place.Top + distance
            && Between(place, fighter, camera, height) <= distance;
    }
}
