namespace Quendal.Characters.Tasks;

/// <summary>Runs until the character faces the other, who may stand higher or lower.</summary>
internal sealed class LookToCharacter : BehaviourTask
{
    internal required SharedVariable<Character> character;
    internal required SharedVariable<MovementModule> movementModule;
    internal SharedVariable<bool>? instantRotation;

    /// <summary>What he aims with, if he looks where a shot will meet the other.</summary>
    internal WeaponCombatModule? _weapon;

    /// <summary>The cosine of how far he may still look aside.</summary>
    internal float _facing = 0.99f;

    protected override BehaviourStatus Update()
    {
        if (character.Value is not { } target || movementModule.Value is not { } movement)
            return BehaviourStatus.Failure;
        var (self, there) = (movement.CachedTransform, _weapon?.PlaceOf(target) ?? target.Object.Position);
        if (!movement.LookTo(there, instantRotation?.Value ?? false))
            return BehaviourStatus.Success;
        return Vector3.Dot(Turn.Unit(there - self.Position), self.Forward) < _facing ? BehaviourStatus.Running : BehaviourStatus.Success;
    }
}

internal sealed class LookToPosition : BehaviourTask
{
    internal required SharedVariable<Vector3> _position;
    internal required SharedVariable<MovementModule> _movementModule;
    internal SharedVariable<bool>? _instantRotation;

    protected override BehaviourStatus Update()
    {
        if (_movementModule.Value is not { } movement)
            return BehaviourStatus.Failure;
        movement.LookTo(_position.Value, _instantRotation?.Value ?? false);
        return BehaviourStatus.Success;
    }
}

internal sealed class MoveToEnemy : BehaviourTask
{
    internal required SharedVariable<MovementModule> _movementModule;
    internal required SharedVariable<Character> _enemy;

    /// <summary>Without one the way is the shortest.</summary>
    internal FlankModule? _flank;

    internal FormationModule? _formation;

    protected override BehaviourStatus Update()
    {
        if (_movementModule.Value is not { } movement || !movement.CanMove() || _enemy.Value is not { } enemy)
            return BehaviourStatus.Failure;
        movement.MoveTo(_formation?.PlaceAgainst(enemy) ?? _flank?.WayTo(enemy) ?? enemy.Object.Position);
        movement.LookTo(enemy.Object.Position);
        return BehaviourStatus.Success;
    }
}

internal sealed class Stay : BehaviourTask
{
    internal required SharedVariable<MovementModule> _movementModule;

    protected override BehaviourStatus Update()
    {
        if (_movementModule.Value is not { } movement || !movement.CanMove())
            return BehaviourStatus.Failure;
        movement.Stay();
        return BehaviourStatus.Success;
    }
}

/// <summary>It has something else to do than to fight the hero, and does it.</summary>
internal sealed class IsOccupied : BehaviourTask
{
    internal required Occupation _occupation;

    protected override BehaviourStatus Update()
    {
        if (!_occupation.GoesOn || _occupation.LetsHimStrike)
            return BehaviourStatus.Failure;
        _occupation.Act();
        return BehaviourStatus.Success;
    }
}

/// <summary>A refused patrol stops the character, at every update.</summary>
internal sealed class Patrol : BehaviourTask
{
    internal required SharedVariable<PatrolModule> _patrolModule;

    protected override BehaviourStatus Update()
    {
        if (_patrolModule.Value is not { } patrol)
            return BehaviourStatus.Failure;
        if (!patrol.CanPatrol())
        {
            patrol.StopPatrolling();
            return BehaviourStatus.Failure;
        }

        if (patrol.IsPatrolling)
            return BehaviourStatus.Running;
        patrol.Patrol();
        return BehaviourStatus.Success;
    }
}

/// <summary>Stands first in a creature's tree: while it runs, nothing turns the creature back.</summary>
internal sealed class Flee : BehaviourTask
{
    internal required SharedVariable<EnemyFleeModule> _fleeModule;
    internal required SharedVariable<Character> _enemy;

    protected override BehaviourStatus Update()
    {
        if (_fleeModule.Value is not { } flee)
            return BehaviourStatus.Failure;
        if (flee.IsFleeing)
            return BehaviourStatus.Running;
        if (_enemy.Value is not { } enemy || !flee.CanFlee() || !flee.InFleeRange(enemy.Object.Position))
            return BehaviourStatus.Failure;
        return flee.TryFlee(enemy.Object.Position) ? BehaviourStatus.Running : BehaviourStatus.Failure;
    }
}

/// <summary>It hovers where no blade reaches it: over water or the deep, which it may cross, but not fight from.</summary>
internal sealed class IsOverDeep : BehaviourTask
{
    protected override BehaviourStatus Update() =>
        Object.Get<GroundAgent>() is { Flies: true } && Ground.RoomAt(Object.Position) < 0 ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

internal sealed class IsRunning : BehaviourTask
{
    internal required SharedVariable<MovementModule> movementModule;

    protected override BehaviourStatus Update() => movementModule.Value is { InMovement: true } ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>Whoever stands over the fallen hero steps back, so that the player sees what has become of him. Runs for as long as that takes.</summary>
internal sealed class StepBackFromFallen : BehaviourTask
{
    /// <summary>Metres between the hero and the creature's feet.</summary>
    private const float Room = 1.8f;

    internal required SharedVariable<MovementModule> _movementModule;
    internal required SharedVariable<BaseEnemyModule> _enemyModule;

    protected override BehaviourStatus Update()
    {
        if (_enemyModule.Value is not { Enemy: null } || _movementModule.Value is not { } movement
            || World.First<PlayerCharacter>() is not { IsAlive: false } hero)
            return BehaviourStatus.Failure;
        var way = (Object.Position - hero.Object.Position) with { Y = 0 };
        if (way.Length() > Room + (Object.Get<GroundAgent>()?.Radius ?? 0))
            return BehaviourStatus.Failure;
        movement.Move(way == default ? -Object.Forward : Turn.Unit(way));
        movement.LookTo(hero.Object.Position);
        return BehaviourStatus.Running;
    }
}
