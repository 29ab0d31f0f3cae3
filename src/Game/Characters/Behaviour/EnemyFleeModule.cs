using Quendal.Characters.Tasks;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Runs from whoever comes close, the likelier the closer.</summary>
internal abstract class BaseFleeModule : BaseModule
{
    public float FleeRunDistance { get; set; } = 5;
    public bool IsFleeing { get; private set; }

    public virtual bool CanFlee() => false;

    public virtual bool Flee(Vector3 aggressor) => false;

    public virtual void StopFlee() => IsFleeing = false;
}

// unfinished
internal sealed class EnemyFleeModule : BaseFleeModule
{
    /// <summary>Negative for creatures that never flee.</summary>
    public float FleeDistance { get; set; }

    public float IntervalBetweenFlee { get; set; } = 2;

    public bool TryFlee(Vector3 aggressor) => false;

    public float GetFleeChance(Vector3 aggressor) => 0;

    public bool InFleeRange(Vector3 aggressor) => false;
}
