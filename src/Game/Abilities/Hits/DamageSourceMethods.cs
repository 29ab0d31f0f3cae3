namespace Quendal.Abilities;

internal static class DamageSourceMethods
{
    /// <summary>Where a blow drives what stands there: as its source says, or else away from it.</summary>
    public static Vector3 WayOfPush(this IDamageSource source, Vector3 target) =>
        source.DamageDirection != Vector3.Zero ? source.DamageDirection : Turn.Unit(target - source.DamageSourcePosition);
}
