namespace Quendal.Abilities;

internal static class DamageSourceMethods
{
    /// <summary>The direction in which a blow pushes a target: the source's own direction, or else away from the source.</summary>
    public static Vector3 WayOfPush(this IDamageSource source, Vector3 target) =>
        source.DamageDirection != Vector3.Zero ? source.DamageDirection : Turn.Unit(target - source.DamageSourcePosition);

    /// <summary>The same along the floor; none for what has no source.</summary>
    public static Vector3 WayOverFloor(this Hit hit, Vector3 target) =>
        hit.damageSource is { } source ? Turn.Unit(source.WayOfPush(target) with { Y = 0 }) : Vector3.Zero;
}
