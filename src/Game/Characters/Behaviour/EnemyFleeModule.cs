namespace Quendal.Characters;

/// <summary>Runs from whoever comes close, the likelier the closer, and catches its breath between two flights.</summary>
internal sealed class EnemyFleeModule : BaseFleeModule
{
    private float _fleeAvailableInTime;

    /// <summary>Negative for creatures that never flee.</summary>
    public float FleeDistance { get; set; }

    public float IntervalBetweenFlee { get; set; } = 2;

    public override bool CanFlee() => FleeDistance >= 0 && base.CanFlee();

    public override void StopFlee()
    {
        base.StopFlee();
        _fleeAvailableInTime = Clock.Time + IntervalBetweenFlee;
    }

    public bool TryFlee(Vector3 aggressor) =>
        Clock.Time > _fleeAvailableInTime && Dice.Rules.Unit() < GetFleeChance(aggressor) && Flee(aggressor);

    public float GetFleeChance(Vector3 aggressor) => 1 - Vector3.Distance(Controller.Object.Position, aggressor) / FleeDistance;

    public bool InFleeRange(Vector3 aggressor) => Vector3.DistanceSquared(Controller.Object.Position, aggressor) <= FleeDistance * FleeDistance;
}
