using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// The rim of every mark on the floor forgives. The hero is judged by his feet: whoever sees them outside a mark, or on its rim, has got away.
/// </summary>
internal static class Rim
{
    /// <summary>In metres. The mark of a blow that must strike whoever is in its reach is so much larger than that.</summary>
    public const float Width = 0.15f;

    /// <summary>So many metres from its edge he touches a place that is safe, and that is enough.</summary>
    public const float Touch = 0.5f;

    /// <summary>For a circle, or a slice of so many degrees.</summary>
    public static bool Spares(IHitable target, Vector3 middle, Vector3 forward, float range, float angle, float rim = Width) =>
        target is PlayerCharacter hero && DepthIn(hero.Object.Position, middle, forward, range, angle) < rim;

    /// <summary>For a lane.</summary>
    public static bool Spares(IHitable target, Vector3 from, Vector3 to, float width) =>
        target is PlayerCharacter hero && DepthIn(hero.Object.Position, from, to, width) < Width;

    /// <summary>Metres from a place within a circle, or a slice of it, to the nearest edge; negative outside.</summary>
    public static float DepthIn(Vector3 place, Vector3 middle, Vector3 forward, float range, float angle)
    {
        var way = (place - middle) with { Y = 0 };
        var far = way.Length();
        if (angle is 0 or >= 360)
            return range - far;
        var toCut = Math.Clamp(angle / 2 - Turn.Angle(way, forward), -90, 90);
        return Math.Min(range - far, far * MathF.Sin(float.DegreesToRadians(toCut)));
    }

    /// <summary>The same for a lane, whose ends are straight.</summary>
    public static float DepthIn(Vector3 place, Vector3 from, Vector3 to, float width)
    {
        var (way, lane) = ((place - from) with { Y = 0 }, (to - from) with { Y = 0 });
        var (length, ahead) = (lane.Length(), Turn.Unit(lane));
        var along = Vector3.Dot(way, ahead);
        return Math.Min(width / 2 - (way - ahead * along).Length(), Math.Min(along, length - along));
    }
}
