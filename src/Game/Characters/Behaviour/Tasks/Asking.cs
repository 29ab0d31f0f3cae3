namespace Quendal.Characters.Tasks;

/// <summary>An attack is under way, its announcement included.</summary>
internal sealed class IsAttacking : BehaviourTask
{
    internal required SharedVariable<WeaponCombatModule> combatModule;

    protected override BehaviourStatus Update() => combatModule.Value is { IsAttacking: true } ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

internal sealed class IsAlarmed : BehaviourTask
{
    internal required SharedVariable<BaseEnemyModule> _enemyModule;

    protected override BehaviourStatus Update() => _enemyModule.Value is { IsAlarmed: true } ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>It waits with the others until all go in.</summary>
internal sealed class HoldsBack : BehaviourTask
{
    internal required FormationModule _formation;

    protected override BehaviourStatus Update() => _formation.HoldsBack ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>Only bosses ask: others may well stay behind what keeps the enemy from them.</summary>
internal sealed class IsBossCutOff : BehaviourTask
{
    /// <summary>Seconds for which whoever is near goes on looking for a way to him, and until he does so again: he would only tremble on one spot.</summary>
    private const float Patience = 2.5f, Pause = 1.5f;

    /// <summary>So many metres farther off he is not near.</summary>
    private const float Beyond = 1;

    internal required SharedVariable<Character> _enemy;

    /// <summary>The metres that he likes to have before him.</summary>
    internal required float _room;

    private float _comesUntil;

    protected override BehaviourStatus Update()
    {
        if (_enemy.Value is not { } enemy || Object.Get<EnemyCharacter>() is not { Boss: true } boss)
            return BehaviourStatus.Failure;
        if (boss.CanRunTo(enemy))
        {
            _comesUntil = Math.Min(_comesUntil, Clock.Time);
            return BehaviourStatus.Failure;
        }

        if (Clock.Time > _comesUntil + Pause)
            _comesUntil = Clock.Time + Patience;
        return Clock.Time < _comesUntil || Vector3.Distance(enemy.Object.Position, Object.Position) > _room + Beyond
            ? BehaviourStatus.Success : BehaviourStatus.Failure;
    }
}

/// <summary>It has shot from where the enemy's own shots do not reach. Bosses keep to the distance that their room is made for.</summary>
internal sealed class IsBeyondReach : BehaviourTask
{
    /// <summary>So many metres farther in it stops, or his next step back would take it out again.</summary>
    private const float Inside = 0.5f;

    internal required SharedVariable<Character> _enemy;

    protected override BehaviourStatus Update() =>
        _enemy.Value is { } enemy && Object.Get<EnemyCharacter>() is { Boss: false }
        && enemy.Controller.GetModule<BaseEnemyModule>() is { } eyes && Vector3.Distance(enemy.Object.Position, Object.Position) > eyes.Reach - Inside
            ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>
/// For a while the hero has had nobody whom he could strike. So it begins nothing more from where it is, but comes over: a fight never waits for him to come,
/// and nobody strikes him whom he cannot answer.
/// </summary>
internal sealed class LeavesHeroIdle : BehaviourTask
{
    private const float Patience = 1, Haste = 0.5f;

    /// <summary>He sees a thin body only so many metres nearer than a broad one.</summary>
    private const float Thin = 0.5f;

    internal required SharedVariable<Character> _enemy;
    internal required HurryModule _hurry;

    private float? _came;

    protected override BehaviourStatus Update()
    {
        _came ??= Clock.Time; // before that he has not waited for this one
        if (Clock.Time - _came < Patience)
            return BehaviourStatus.Failure;
        if (Object.Get<EnemyCharacter>() is not { Boss: false } || _enemy.Value is not { } hero
            || hero.Controller.GetModule<NearestEnemyModule>() is not { IdleFor: > Patience } eyes
            || (Vector3.Distance(hero.Object.Position, Object.Position) <= eyes.Reach - Thin && eyes._LOS?.IsOutOfReach(Object.Position) != true))
            return BehaviourStatus.Failure;
        if (!_hurry.IsHurrying)
            _hurry.Begin(Haste);
        return BehaviourStatus.Success;
    }
}

/// <summary>It has begun to run at the hero, whatever the others do.</summary>
internal sealed class IsRushing : BehaviourTask
{
    internal required HurryModule _hurry;

    protected override BehaviourStatus Update() => _hurry.IsRushing ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>
/// It would begin something from where the hero cannot strike it, and leave him nothing to do meanwhile: he does not shoot so far, or something stands between
/// them. Whoever keeps running away is not followed for ever.
/// </summary>
internal sealed class IsTooFar : BehaviourTask
{
    /// <summary>Seconds for which it comes nearer, and until it does so again.</summary>
    private const float Patience = 2.5f, Pause = 2;

    /// <summary>So many metres farther in it stops, or the next step would take it out again.</summary>
    private const float Inside = 0.8f;

    /// <summary>Seconds from one look at what stands between to the next.</summary>
    private const float Interval = 0.15f;

    internal required SharedVariable<Character> _enemy;

    private float _comesUntil, _looksAt;
    private bool _isHidden;

    protected override BehaviourStatus Update()
    {
        if (Object.Get<EnemyCharacter>() is not { } self || _enemy.Value is not { } enemy
            || enemy.Controller.GetModule<BaseEnemyModule>() is not { } eyes || !IsSafeFrom(enemy, eyes, self))
            return BehaviourStatus.Failure;
        if (Clock.Time > _comesUntil + Pause)
            _comesUntil = Clock.Time + Patience;
        return Clock.Time < _comesUntil ? BehaviourStatus.Success : BehaviourStatus.Failure;
    }

    /// <summary>Bosses keep to their side of what their room is made of.</summary>
    private bool IsSafeFrom(Character enemy, BaseEnemyModule eyes, EnemyCharacter self)
    {
        if (Vector3.Distance(enemy.Object.Position, Object.Position) >= eyes.Reach - Inside)
            return !self.Boss || self.CanRunTo(enemy);
        if (self.Boss || Clock.Time < _looksAt)
            return _isHidden;
        _looksAt = Clock.Time + Interval;
        return _isHidden = eyes is NearestEnemyModule { _LOS: { } sight } && sight.IsOutOfReach(Object.Position);
    }
}

/// <summary>Check this before <see cref="Patrol"/>, because a refused patrol stops the creature.</summary>
internal sealed class CanPatrol : BehaviourTask
{
    internal required SharedVariable<PatrolModule> _patrolModule;

    protected override BehaviourStatus Update() =>
        _patrolModule.Value is { } patrol && (patrol.IsPatrolling || patrol.CanPatrol()) ? BehaviourStatus.Success : BehaviourStatus.Failure;
}
