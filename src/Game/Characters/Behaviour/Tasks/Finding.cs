/*
 * Small steps of a behaviour tree that look things up or test a condition, and answer with success
 * or failure within the same update. They keep no state of their own: what one finds goes into a
 * shared variable, where a later task bound to the same variable reads it. So a lookup has to run
 * before whatever uses its result, and after a failure the variable still holds its earlier value.
 */
using Quendal.Dungeon;

namespace Quendal.Characters.Tasks;

/// <summary>Succeeds also when there is no enemy.</summary>
internal sealed class GetEnemy : BehaviourTask
{
    internal required SharedVariable<BaseEnemyModule> _enemyModule;
    internal required SharedVariable<Character> _enemy;

    protected override BehaviourStatus Update()
    {
        if (_enemyModule.Value is not { } module)
            return BehaviourStatus.Failure;
        // Null is written too and wipes out the previous enemy, so success alone does not prove
        // that there is a target.
        _enemy.Value = module.Enemy;
        return BehaviourStatus.Success;
    }
}

/// <summary>Finds the place that the charged shot is meant for which is about to leave. Fails when there is none.</summary>
internal sealed class AimCharge : BehaviourTask
{
    internal required SharedVariable<ChargeAttackModule> _charge;
    internal required SharedVariable<ChargeAimModule> _aim;
    internal required SharedVariable<Vector3> _position;

    protected override BehaviourStatus Update()
    {
        // A requested charge without a goal fails just as a goal without a request does.
        if (_charge.Value is not { IsChargeAttackRequested: true } || _aim.Value is not { Goal: { } goal })
            return BehaviourStatus.Failure;
        _position.Value = goal;
        return BehaviourStatus.Success;
    }
}

internal sealed class IsDazed : BehaviourTask
{
    internal required SharedVariable<DazeModule> _daze;

    /// <summary>
    /// Without a module the pattern does not match, which counts as not dazed.
    /// </summary>
    protected override BehaviourStatus Update() => _daze.Value is { IsDazed: true } ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

internal sealed class GetMapObject : BehaviourTask
{
    internal required SharedVariable<BaseMapObjectModule> _mapObjectModule;
    internal required SharedVariable<MapObject> _mapObject;

    protected override BehaviourStatus Update()
    {
        if (_mapObjectModule.Value is not { } module)
            return BehaviourStatus.Failure;
        // Success only means that the module exists; the object is passed on unchecked.
        _mapObject.Value = module.MapObject;
        return BehaviourStatus.Success;
    }
}

/// <summary>Without a character the stored position is left unchanged.</summary>
internal sealed class GetCharacterPosition : BehaviourTask
{
    internal required SharedVariable<Character> _character;
    internal required SharedVariable<Vector3> _position;

    protected override BehaviourStatus Update()
    {
        if (_character.Value is { } character)
            _position.Value = character.HitableTransform.Position;
        // Success does not tell whether the position is fresh or left from an earlier run.
        return BehaviourStatus.Success;
    }
}

internal sealed class GetMapObjectPosition : BehaviourTask
{
    internal required SharedVariable<MapObject> _mapObject;
    internal required SharedVariable<Vector3> _position;

    protected override BehaviourStatus Update()
    {
        // Unlike the lookup for characters, this one fails when its source is empty.
        if (_mapObject.Value is not { } thing)
            return BehaviourStatus.Failure;
        _position.Value = thing.Object.Position;
        return BehaviourStatus.Success;
    }
}

internal sealed class SharedCharacterIsNull : BehaviourTask
{
    internal required SharedVariable<Character> variable;

    /// <summary>
    /// Only the reference is tested: a dead character that is still stored gives failure.
    /// </summary>
    protected override BehaviourStatus Update() => variable.Value is null ? BehaviourStatus.Success : BehaviourStatus.Failure;
}
