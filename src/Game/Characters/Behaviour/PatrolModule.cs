using Quendal.Characters.Tasks;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Wanders about while there is nobody to fight or, for some, after each attack.</summary>
internal sealed class PatrolModule : BaseModule
{
    public bool PatrollingIsAvailable { get; set; }
    public bool PatrollAfterAttack { get; set; }
    public float PatrolPointMinDistance { get; set; } = 3;
    public float PatrolPointMaxDistance { get; set; } = 5;
    public float PatrolPointMinWaitTime { get; set; } = 1;
    public float PatrolPointMaxWaitTime { get; set; } = 5;

    /// <summary>On its way, or standing at the point that it reached.</summary>
    public bool IsPatrolling => false;

    public bool CanPatrol() => false;

    public void Patrol() { }

    public void StopPatrolling() { }
}
