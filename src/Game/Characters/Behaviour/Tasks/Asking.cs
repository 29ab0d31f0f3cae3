namespace Quendal.Characters.Tasks;

/// <summary>An attack is under way, its announcement included.</summary>
internal sealed class IsAttacking : BehaviourTask
{
    internal required SharedVariable<WeaponCombatModule> combatModule;

    protected override BehaviourStatus Update() => combatModule.Value is { IsAttacking: true } ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>Check this before <see cref="Patrol"/>, because a refused patrol stops the creature.</summary>
internal sealed class CanPatrol : BehaviourTask
{
    internal required SharedVariable<PatrolModule> _patrolModule;

    protected override BehaviourStatus Update() =>
        _patrolModule.Value is { } patrol && (patrol.IsPatrolling || patrol.CanPatrol()) ? BehaviourStatus.Success : BehaviourStatus.Failure;
}
