using System.Collections;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Wanders about while there is nobody to fight or, for some, after each attack.</summary>
internal sealed class PatrolModule : BaseModule
{
    private const int Attempts = 10;
    private const float Tolerance = 0.5f, CheckInterval = 0.1f, ReachedSquared = 0.05f;

    private MovementModule? _movement;
    private BaseEnemyModule? _enemyModule;
    private Routine? _reachPatrolPointRoutine, _waitOnPatrolPointRoutine;
    private bool _waitForAttack;

    public bool PatrollingIsAvailable { get; set; }
    public bool PatrollAfterAttack { get; set; }
    public float PatrolPointMinDistance { get; set; } = 3;
    public float PatrolPointMaxDistance { get; set; } = 5;
    public float PatrolPointMinWaitTime { get; set; } = 1;
    public float PatrolPointMaxWaitTime { get; set; } = 5;

    /// <summary>True while walking to a patrol point or waiting at it.</summary>
    public bool IsPatrolling => _reachPatrolPointRoutine is { IsRunning: true } || _waitOnPatrolPointRoutine is { IsRunning: true };

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        foreach (var weapon in Controller.Modules.OfType<WeaponCombatModule>())
            Listen(weapon, SetAttack, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
    }

    /// <summary>In a fight it may walk one leg for each of its attacks.</summary>
    public bool CanPatrol() =>
        PatrollingIsAvailable && _movement is { } movement && movement.CanMove()
        && (_enemyModule?.Enemy is null || PatrollAfterAttack && !_waitForAttack);

    public void Patrol()
    {
        var point = GetNextPatrolPoint();
        _movement?.MoveTo(point);
        _reachPatrolPointRoutine?.Stop();
        _reachPatrolPointRoutine = Run(IE_Reach(point));
    }

    public void StopPatrolling()
    {
        _movement?.Stay();
        _reachPatrolPointRoutine?.Stop();
        _waitOnPatrolPointRoutine?.Stop();
        _waitForAttack = true;
    }

    private void SetAttack() => _waitForAttack = false;

    /// <summary>In a fight it stays where its enemy can strike it. Returns the current position when no walkable point is found.</summary>
    private Vector3 GetNextPatrolPoint()
    {
        var (here, enemy) = (Controller.Object.Position, _enemyModule?.Enemy);
        var reach = enemy?.Controller.GetModule<BaseEnemyModule>()?.Reach;
        for (var i = 0; i < Attempts; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(Dice.Rules.Float(0, 360)));
            if (Ground.Nearest(here + way * Dice.Rules.Float(PatrolPointMinDistance, PatrolPointMaxDistance), Tolerance, out var point)
                && !(Vector3.Distance(point, enemy?.Object.Position ?? point) > reach))
                return point;
        }

        return here;
    }

    /// <summary>Whoever is held up on the way stands there instead.</summary>
    private IEnumerator IE_Reach(Vector3 point)
    {
        var wait = After.Seconds(CheckInterval);
        do
            yield return wait;
        while (_movement is { InMovement: true } && Vector3.DistanceSquared(Controller.Object.Position, point) >= ReachedSquared);
        _movement?.Stay();
        _waitOnPatrolPointRoutine = Run(IE_Wait());
    }

    private IEnumerator IE_Wait()
    {
        yield return After.Seconds(Dice.Rules.Float(PatrolPointMinWaitTime, PatrolPointMaxWaitTime));
        StopPatrolling();
    }
}
