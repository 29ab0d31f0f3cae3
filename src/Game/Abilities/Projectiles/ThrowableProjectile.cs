namespace Quendal.Abilities;

/// <summary>Flies in an arc onto a point of the ground.</summary>
internal sealed class ThrowableProjectile : LandingProjectile
{
    private static readonly Vector3 Rise = new(0, 4, 0);

    protected override float Way => Vector3.Distance(Object.Position, TargetPosition);

    protected override bool ShowsHitEffect => true;

    /// <summary>The point at <paramref name="t"/> of the cubic Bézier curve with these four control points.</summary>
    public static Vector3 DeCasteljausAlgorithm(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        var (ab, bc, cd) = (Vector3.Lerp(a, b, t), Vector3.Lerp(b, c, t), Vector3.Lerp(c, d, t));
        return Vector3.Lerp(Vector3.Lerp(ab, bc, t), Vector3.Lerp(bc, cd, t), t);
    }

    protected override Vector3 Place(float share, Vector3 target) =>
        DeCasteljausAlgorithm(_startPosition, _startPosition + Rise, target + Rise, target, share);
}
