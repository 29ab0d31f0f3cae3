namespace Quendal.Characters;

/// <summary>The area in front of an attacker.</summary>
internal static class Cone
{
    /// <summary>
    /// Whether a point lies within half of <paramref name="angle"/> to either side. What stands right before the attacker is inside whatever the angle.
    /// </summary>
    public static bool IsInArea(Vector3 target, Vector3 center, float range, float angle, Vector3 forward, bool checkDistance)
    {
        var way = target - center;
        var distance = way.LengthSquared();
        if (checkDistance && distance > range * range)
            return false;
        return (distance < 1 && Vector3.Dot(way, forward) > 0.7071f) || angle / 2 >= Turn.Angle(way, forward);
    }
}
