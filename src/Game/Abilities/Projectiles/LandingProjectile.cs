namespace Quendal.Abilities;

/// <summary>Comes down on a point of the ground, which is marked from the start.</summary>
internal abstract class LandingProjectile : BaseProjectile
{
    private const float SquaredReach = 0.025f;

    private float _throwDuration;
    private BaseAreaTarget? _areaTarget;

    public Vector3 TargetPosition { get; set; }

    /// <summary>Radius of the mark, which fills until the blow is due; 0 for none.</summary>
    public float TargetAreaRange { get; set; }

    public int TargetAreaGraphicsID { get; set; }

    /// <summary>The share of the way over the share of the time.</summary>
    public Curve? MovementTimeCurve { get; set; }

    /// <summary>The distance that the time of flight is computed from.</summary>
    protected abstract float Way { get; }

    protected abstract bool ShowsHitEffect { get; }

    protected override float MarkedFor => TargetAreaRange > 0 ? Elapsed : 0;

    public override void Release(float speed)
    {
        _throwDuration = Way / speed;
        base.Release(speed);
        if (TargetAreaRange > 0)
            SceneFactory<TargetFactory>()?.CreateAreaTargetAsync(GetTargetPosition(), Quaternion.Identity, Mark, TargetAreaGraphicsID);
    }

    public override void DestroyProjectile(bool showHitEffect, bool placeAOE)
    {
        _areaTarget?.ReturnToPool?.Invoke();
        _areaTarget = null;
        base.DestroyProjectile(showHitEffect, placeAOE);
    }

    /// <summary>Where it is going to come down.</summary>
    protected virtual Vector3 GetTargetPosition() => TargetPosition;

    protected abstract Vector3 Place(float share, Vector3 target);

    /// <summary>Ends the flight when its time is over, if it has not arrived before.</summary>
    protected override void HandleMovement(float step)
    {
        var target = GetTargetPosition();
        var share = _throwDuration > 0 ? Elapsed / _throwDuration : 1;
        var whole = _throwDuration + (AOEOnDestroyData?.ChannellingTime ?? 0);
        if (_areaTarget is not null)
            (_areaTarget.Progress, _areaTarget.Remaining) = (Math.Min(Elapsed / whole, 1), whole - Elapsed);
        Object.Position = share < 1 ? Place(MovementTimeCurve?.At(share) ?? share, target) : target;
        if (Vector3.DistanceSquared(Object.Position, target) < SquaredReach)
            DestroyProjectile(ShowsHitEffect, true);
    }

    private void Mark(BaseAreaTarget mark)
    {
        _areaTarget = mark;
        (mark.Range, mark.Angle, mark.Progress, mark.Remaining) = (TargetAreaRange, 360, 0, float.MaxValue);
        (mark.IsGreat, mark.Striker) = (Hitter is StrikingAbility { IsGreat: true }, Owner);
        mark.Times = AOEOnDestroyData?.GetDamageCoeff?.Invoke() ?? 1;
        mark.Show();
    }
}
