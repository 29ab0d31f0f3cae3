namespace Quendal.Abilities;

/// <summary>Falls from the sky onto a point, or onto a moving target.</summary>
internal sealed class MeteorProjectile : LandingProjectile
{
    public static readonly Vector3 StartOffset = new(0, 10, 0);

    /// <summary>The hit effect that shows where it came down, whether anybody stood there or not; negative for none.</summary>
    internal int _impactID = -1;

    public SceneObject? Target { get; set; }

    protected override float Way => StartOffset.Length();

    protected override bool ShowsHitEffect => false;

    public override void DestroyProjectile(bool showHitEffect, bool placeAOE)
    {
        if (placeAOE && !IsDestroyed && _impactID >= 0)
            SpawnHitEffect(_impactID);
        base.DestroyProjectile(showHitEffect, placeAOE);
    }

    protected override Vector3 GetTargetPosition() => TargetPosition = Target.OrNull()?.Position ?? TargetPosition;

    protected override Vector3 Place(float share, Vector3 target) => Vector3.Lerp(_startPosition, target, Math.Clamp(share, 0, 1));
}
