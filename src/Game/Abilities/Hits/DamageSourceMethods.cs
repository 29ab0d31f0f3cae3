namespace Quendal.Abilities;

internal static class DamageSourceMethods
{
    /// <summary>The direction in which a blow pushes a target: the source's own direction, or else away from the source.</summary>
    public static Vector3 WayOfPush(this IDamageSource source, Vector3 target) =>
        source.DamageDirection != Vector3.Zero ? source.DamageDirection : Turn.Unit(target - source.DamageSourcePosition);
}
