using Quendal.Abilities;
using Quendal.Dungeon;

namespace Quendal.Characters.Tasks;

/// <summary>
/// Strikes the enemy, else the thing in the room, else straight ahead. While an attack is under way the character keeps its eyes on the enemy.
/// </summary>
internal sealed class Attack : BehaviourTask
{
    internal required SharedVariable<WeaponCombatModule> combatModule;
    internal SharedVariable<MovementModule>? movementModule;
    internal SharedVariable<Character>? enemy;
    internal SharedVariable<MapObject>? mapObject;

    /// <summary>Whoever can do more than strike does not strike again first.</summary>
    internal BaseAbilitiesModule? _abilities;

    /// <summary>Set where an attack is under way: what a creature begins right after it.</summary>
    internal IsTurn.Deed? _next;

    private bool _stopTargeting;

    protected override BehaviourStatus Update()
    {
        if (combatModule.Value is not { } weapon)
            return BehaviourStatus.Failure;
        if (weapon.IsAttacking)
        {
            FollowEnemy(weapon);
            return BehaviourStatus.Running;
        }

        if (_abilities?.CanCast() == true)
            return BehaviourStatus.Failure;
        IHitable? target = enemy?.Value;
        if (target is null && mapObject?.Value is { } thing && (target = thing as IHitable) is null)
            return BehaviourStatus.Failure;
        if (!weapon.CanAttack(target) || (_next is { } deed && !IsTurn.Follow(deed, Object)))
            return BehaviourStatus.Failure;
        weapon.Attack(target);
        return BehaviourStatus.Success;
    }

    private void FollowEnemy(WeaponCombatModule weapon)
    {
        if (movementModule?.Value is not { } movement)
            return;
        if (weapon.CanTarget && enemy?.Value is { } target)
        {
            _stopTargeting = true;
            movement.LookTo(weapon.PlaceOf(target));
        }
        else if (_stopTargeting)
        {
            _stopTargeting = false;
            movement.LookForward();
        }
    }
}

internal sealed class CanAttack : BehaviourTask
{
    internal required SharedVariable<WeaponCombatModule> combatModule;

    protected override BehaviourStatus Update() =>
        combatModule.Value is { } weapon && weapon.CanAttack(null) ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

internal sealed class IsInAttackRange : BehaviourTask
{
    internal required SharedVariable<WeaponCombatModule> _combatModule;
    internal required SharedVariable<Vector3> _position;

    protected override BehaviourStatus Update() =>
        _combatModule.Value is { } weapon && weapon.IsInAttackRange(_position.Value) ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>Another weapon has struck in its place.</summary>
internal sealed class LoseTurn : BehaviourTask
{
    internal required WeaponCombatModule _weapon;

    protected override BehaviourStatus Update()
    {
        _weapon.LoseTurn();
        return BehaviourStatus.Success;
    }
}
