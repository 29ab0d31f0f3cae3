using System.Collections;
using Quendal.Characters;
using Quendal.Characters.Tasks;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>An ability that deals blows of its own, as hard as its caster's ranged weapon times <see cref="DamageMultiplier"/>.</summary>
internal abstract class StrikingAbility : BaseAbility, IRangeHitter, IDamageSource, IGreatHitter
{
    /// <summary>Seconds that a blow takes once it is due.</summary>
    protected const float Blow = 0.05f;

    /// <summary>From this many times a creature's ordinary blow on, one is great.</summary>
    private const float Great = 1.4f;

    /// <summary>The share of a boss's health that is taken from him if he is struck in the hero's place.</summary>
    private const float OfBoss = 0.03f;

    /// <summary>Seconds for which a boss who sees no stars rests at most, except on Easy: he is open, or about to do something.</summary>
    private const float Lull = 1;

    private DazeModule? _daze;
    private BossStarsModule? _stars;
    private ShieldModule? _shield;
    private GroundAgent? _feet;
    private FlankModule? _flank;
    private bool _hasStruck;

    /// <summary>All that belongs to this cast has struck, or is on its way.</summary>
    protected bool _isSpent;

    static StrikingAbility() => Statics.OnReset(() => OnMissed = null);

    /// <summary>A creature's blow has struck nobody, and it has to get its breath back.</summary>
    public static event Action? OnMissed;

    public float DamageMultiplier { get; set; }

    /// <summary>Seconds for which everybody sees where the first blow will strike.</summary>
    public float TargetDuration { get; set; }

    /// <summary>Seconds in which the caster does nothing after the last one.</summary>
    public float RestDuration { get; set; }

    /// <summary>Only at somebody who has stayed in one corner for long, or as a first turn that is overdue.</summary>
    public bool IfStays { get; set; }

    /// <summary>Only over what keeps it from running at him: water, or those who queue before a bridge would have to be waited for.</summary>
    public bool IfCutOff { get; set; }

    /// <summary>It belongs to the place at which its caster has appeared.</summary>
    public bool AtHome { get; set; }

    /// <summary>What a boss does several times he does so many times more once he is wounded.</summary>
    public int Later { get; set; }

    /// <summary>The share of the hero's full health that it takes on Medium, whatever he wears; 0 if that follows from its strength.</summary>
    public float Share { get; set; }

    /// <summary>From Medium on it means the place to which the hero is walking: another way is the answer.</summary>
    public bool Leads { get; set; }

    public virtual DamageType DamageType { get; set; }

    public bool IsGreat => DamageMultiplier >= Great && Caster is EnemyCharacter;

    public override bool Threatens => !_isSpent;

    /// <summary>0 to 1: how much is left of the time for what the hero has to do about it.</summary>
    public virtual float Left => 0;

    public Actor? Owner => Caster;

    /// <summary>Somebody was where it came down.</summary>
    protected bool HasStruck => _hasStruck;

    /// <summary>Its blow is the caster himself.</summary>
    protected virtual bool ThrowsCaster => false;

    /// <summary>As many as <see cref="Later"/> says, or none as long as he is whole.</summary>
    protected int More => Later > 0 && Caster.Controller.GetModule<CreatureAbilitiesModule>() is { IsWounded: true } ? Later : 0;

    protected float Tempo => Caster.Controller.GetModule<CreatureAbilitiesModule>()?.Tempo ?? 1;

    private bool LeadsNow => Leads && Caster.Controller.GetModule<CreatureAbilitiesModule>() is { Difficulty: > GameDifficulty.Easy };

    public float DamageCoeff => DamageMultiplier;

    public Vector3 DamageSourcePosition => Caster.Object.Position;

    public Vector3 DamageDirection { get; protected set; }

    public override void Initialize()
    {
        base.Initialize();
        if (Caster is EnemyCharacter)
            (_daze, _stars) = (Caster.Controller.GetModule<DazeModule>(), Caster.Controller.GetModule<BossStarsModule>());
        _feet = Caster.Object.Get<GroundAgent>();
        (_shield, _flank) = (Caster.Controller.GetModule<ShieldModule>(), Caster.Controller.GetModule<FlankModule>());
    }

    public bool CanHit(IHitable? hitable) => hitable.Exists() && hitable.CanBeHit(this);

    public virtual void ComputeDamage(
        IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        (damage, isCritical) = (0, false);
        _rangedWeaponModule?.ComputeDamage(damageSource, out damage, out isCritical, damageType, ignoreCritical);
    }

    public virtual void HandleHit(IHitable target, Hit hit) => Strike(target, hit);

    /// <summary>What his last shots struck after that cast does not count.</summary>
    public override void Cast(Action callback)
    {
        _hasStruck = _isSpent = false;
        base.Cast(callback);
    }

    public override void StopCasting()
    {
        base.StopCasting();
        SetWinded(false);
    }

    /// <summary>It has met somebody whom nothing hurts for a moment, since another blow has just struck him: he has not got out of its way.</summary>
    public void Meet(IHitable? target) =>
        _hasStruck |= (target as Character)?.Controller.GetModule<AttributesModule>() is { IsSpared: true };

    /// <summary>
    /// Where a blow is to meet the enemy that strikes in so many seconds. Whoever cuts him off means the place where he will be, and others in their turn.
    /// </summary>
    protected Vector3 Foresee(Character enemy, float seconds) =>
        _flank is { CutsOff: true } flank ? flank.Foresee(enemy, seconds)
        : LeadsNow || StrideModule.IsCaughtBy(Caster, enemy) ? StrideModule.Foresee(enemy, seconds)
        : enemy.HitableTransform.Position;

    protected bool Reaches(Character enemy) =>
        CanHit(enemy) && InCastDistance(enemy) && (!IfStays && !IfCutOff || Caster is EnemyCharacter creature && HoldsOut(enemy, creature));

    /// <summary>
    /// What a boss means for him, one blow after the other, waits while he is spared for the last one: no mark that fills below his feet is an idle threat, and
    /// whoever was struck by the first has to mind the second.
    /// </summary>
    /// <param name="later">Seconds from the end of its announcement to the blow.</param>
    protected IEnumerator IE_AwaitEndOfMercy(float later = 0)
    {
        const float margin = 0.1f;
        while (Caster is EnemyCharacter { Boss: true }
            && _enemyModule?.Enemy?.Controller.GetModule<AttributesModule>() is { SparedFor: var seconds } && seconds > TargetDuration + later - margin)
            yield return null;
    }

    /// <summary>A step of its way there while it casts, at a speed of its own.</summary>
    protected void GoTo(Vector3 place, float speed)
    {
        if (_feet is not { Enabled: true } feet || _movementModule is not { } movement || !movement.CanMove())
            return;
        (feet.Destination, feet.IsStopped) = (place, true);
        var way = ((feet.NextCorner(out var corner) ? corner : place) - Caster.Object.Position) with { Y = 0 };
        feet.Steer(Turn.Unit(way) * Math.Min(speed * movement.MovementSpeedMultiplier * Clock.Delta, way.Length()));
        if (way != default)
            movement.LookDirection(Turn.Unit(way));
    }

    /// <summary>Whoever serves one thing after the other goes on round his enemy in between: from one spot he would be a turret.</summary>
    protected IEnumerator IE_GoRound(float seconds)
    {
        const float ahead = 55, away = 4.5f, speed = 4;
        var goal = Caster.Object.Position;
        if (_enemyModule?.Enemy is { } enemy && _feet is { } feet)
        {
            var way = Turn.Unit((goal - enemy.Object.Position) with { Y = 0 }) * away;
            var side = Dice.Rules.Int(0, 2) == 0 ? ahead : -ahead;
            foreach (var yaw in (ReadOnlySpan<float>)[side, -side, 0])
                if (enemy.Object.Position + Vector3.Transform(way, Turn.ByYaw(yaw)) is var place && feet.CanRunTo(place, near: 0))
                {
                    goal = place;
                    break;
                }
        }

        return IE_Announce(seconds, () => GoTo(goal, speed));
    }

    /// <returns>Whether the target took the blow.</returns>
    protected bool Strike(IHitable target, Hit hit)
    {
        _hasStruck = true;
        _stars?.Steady();
        hit.IsAsked = IsAsked;
        Retort?.Sharpen(hit, target);
        var isTaken = target.GetHit(hit, out _);
        Retort?.BreakOff(target);
        return isTaken;
    }

    /// <summary>What was meant for the hero takes so much of another creature's health.</summary>
    protected void StrikeInstead(EnemyCharacter other, float share)
    {
        if (other.Controller.GetModule<AttributesModule>() is not { IsAlive: true } life)
            return;
        var damage = (other.Boss ? OfBoss : share) * life.Hits.MaxValue;
        other.GetHit(new Hit(this, other.HitableTransform.Position, Vector3.UnitY, damage, DamageType, isCritical: true), out _);
    }

    /// <summary>The caster is out of breath, and everybody sees that this is the time to strike him; all the longer if he sees stars.</summary>
    /// <param name="canMiss">A boss may see stars for it if he has struck nobody.</param>
    /// <param name="mistake">And so does anybody else, for so many seconds.</param>
    /// <param name="slips">He sees stars for it, whomever he has struck.</param>
    protected IEnumerator IE_Rest(float seconds, bool canMiss = true, float mistake = 0, bool slips = false)
    {
        _isSpent = true;
        if (slips && _stars is not null)
        {
            seconds = Math.Max(seconds, _stars.Show());
        }
        else if (!_hasStruck && Caster is EnemyCharacter creature)
        {
            if (canMiss)
                OnMissed?.Invoke();
            if (creature.Boss && canMiss && _stars is not null)
                seconds = Math.Max(seconds, _stars.Miss());
            else if (!creature.Boss && mistake > 0)
            {
                _daze?.Stumble(mistake);
                seconds = Math.Max(seconds, mistake);
            }
        }

        StepOff();
        SetWinded(true);
        var isOnEasy = Caster.Controller.GetModule<CreatureAbilitiesModule>() is not { Difficulty: > GameDifficulty.Easy };
        if (_stars is not { SeesStars: true } || isOnEasy)
        {
            yield return After.Seconds(isOnEasy || Caster is not EnemyCharacter { Boss: true } ? seconds : Math.Min(seconds, Lull));
            yield break;
        }

        var end = Clock.Time + seconds;
        while (Clock.Time < end && _stars.SeesStars)
            yield return null;
        yield return After.Seconds(Math.Min(BossStarsModule.Breath, end - Clock.Time));
    }

    private bool HoldsOut(Character enemy, EnemyCharacter creature) =>
        IfCutOff && !creature.CanRunTo(enemy) || IfStays && (creature.Boss ? RootsModule.Waits(enemy) : RootsModule.Hold(enemy) || IsTurn.IsOverdue(creature));

    /// <summary>Whoever has to get his breath back has no arm left for his shield.</summary>
    private void SetWinded(bool isWinded)
    {
        _animator?.SetWinded(isWinded);
        if (_shield is { UseBlock: true } shield)
            shield.IsLowered = isWinded;
    }

    /// <summary>Whoever has come down on the hero, or run into him, does not stay on top of him: he is seen, and where he gets away.</summary>
    private void StepOff()
    {
        const float gap = 1, time = 0.2f, leap = 0.3f;
        if (Caster is not EnemyCharacter creature || _enemyModule?.Enemy is not { } enemy)
            return;
        if (creature.Boss)
        {
            var off = Berth.Beside(enemy, creature, creature.Object.Position) - creature.Object.Position;
            if (ThrowsCaster && off != default)
                creature.Controller.GetModule<KnockbackModule>()?.Leap(off, leap);
            return;
        }

        var way = (creature.Object.Position - enemy.Object.Position) with { Y = 0 };
        var missing = enemy.HitableRadius + creature.HitableRadius + gap - way.Length();
        if (missing > 0)
            creature.Controller.GetModule<KnockbackModule>()?.Leap(missing * Turn.Unit(way == default ? -creature.Object.Forward : way), time);
    }

    public List<IHitable> GetAreaTargets(Vector3 center, Vector3 forward, float range, float angle) =>
        _rangedWeaponModule?.GetAreaTargets(center, forward, range, angle) ?? [];
}
