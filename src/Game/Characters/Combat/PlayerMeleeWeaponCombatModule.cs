using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// The hero draws his blade when somebody beside him is too close to shoot at or stands round a corner, when told to, and in the whirlwind. He faces whom he
/// strikes until the blow has landed, wherever he walks. A blow that was asked for begins at once: it takes the place of a shot, also of one that has just
/// left, and of a blow that he strikes by himself. Whoever asks again before he has recovered has a weaker one. He stands still until it lands; it throws small
/// creatures back, and breaks off what they announce. It opens a gap in a crowd: two feel all of it, whoever else stands there half. What else it does differs
/// from hero to hero.
/// </summary>
internal sealed class PlayerMeleeWeaponCombatModule : MeleeWeaponCombatModule, IMovementBlocker
{
    /// <summary>How far a blow that was asked for throws a small creature, in metres, and for how many seconds.</summary>
    private const float Shove = 1.3f, FarShove = 2.2f, ShoveTime = 0.14f;

    /// <summary>Seconds for which it begins no blow after that.</summary>
    private const float Respite = 0.9f;

    /// <summary>Seconds from one blow that was asked for to the next: each is seen to land.</summary>
    private const float Shortest = 0.28f;

    /// <summary>Blows that follow each other within so many seconds are meant for the same one.</summary>
    private const float Series = 1;

    /// <summary>So many metres a thrust reaches farther than his arm, and how near it carries him.</summary>
    private const float Leap = 1, LeapsTo = 1.3f;

    /// <summary>The Delver steps up to whom his arm does not reach. So many metres nearer than that he stops.</summary>
    private const float Step = 0.7f, Near = 0.2f;

    /// <summary>Seconds that a step takes, or else metres a second: he is there before the blow lands.</summary>
    private const float StepTime = 0.1f, Fastest = 20;

    /// <summary>Whom he leaps at has stepped back by so many metres at most, and is struck all the same.</summary>
    private const float Follow = 1;

    /// <summary>How much those feel of a blow that was asked for who stand beside the first two.</summary>
    private const float ShareOfCrowd = 0.5f;

    /// <summary>How hard a sweep and a hammer strike: what else they do is worth something, too.</summary>
    private const float ShareOfOthers = 0.85f;

    /// <summary>Seconds from the beginning of a blow until its arc has been seen.</summary>
    private const float Seen = 0.35f;

    /// <summary>Seconds for which a hammer dazes small creatures.</summary>
    private const float Daze = 0.9f;

    /// <summary>Whoever strikes at somebody in his wind-up is safe for so many seconds, since others stand around; and both stop as it lands.</summary>
    private const float Breath = 0.45f, Jolt = 0.1f;

    internal float _clickInputPhaseDuration = 0.1f;

    /// <summary>How many times as hard a blow is that was asked for: it is worth stepping up to somebody.</summary>
    internal float _askedStrength = 1;

    /// <summary>
    /// The share of his full health that a blow that was asked for takes at most of whoever is no small one, by difficulty: it wins a moment, and not the
    /// fight.
    /// </summary>
    internal float[] _mostOfStrong = [1];

    [Inject] internal AdventureService? _adventureService;

    private PlayerRangedWeaponCombatModule? _rangedWeaponModule;
    private ChargeControllerModule? _chargeControllerModule;
    private SparksModule? _sparks;
    private DirectionMovementInputModule? _steering;
    private bool _attackRequested;
    private IHitable? _aim;
    private float _askedAt = float.MinValue, _begunAt = float.MinValue, _force = 1;
    private bool _isTimely, _hasMetAim;
    private int _others;

    /// <summary>So many metres farther than usual the blow reaches, since a mark has kept him from stepping up.</summary>
    private float _farther;

    /// <summary>A blow that was asked for comes down, whether it strikes anybody or not.</summary>
    public event Action? OnLanded;

    /// <summary>A blow that was asked for has found somebody in the middle of his own.</summary>
    public event Action? OnCaught;

    public BladeKind Kind { get; set; }

    /// <summary>Seconds that the button must be held before charging begins.</summary>
    public float InputPhaseDuration => _clickInputPhaseDuration;

    /// <summary>The player has asked for the latest blow.</summary>
    public bool IsAsked { get; private set; }

    /// <summary>How far a blow reaches that is asked for, to the middle of a common creature.</summary>
    public float Reach => GetAttackRange + Kind switch
    {
        BladeKind.Thrust => Leap,
        BladeKind.Sweep => Step,
        _ => 0,
    };

    /// <summary>What somebody who is no small one loses at most to such a blow, as a share of his full health.</summary>
    public float MostOfStrong => IsAsked && !IsWhirling ? _mostOfStrong.On(_adventureService?.Data?.Difficulty) : 1;

    /// <summary>The charge button is held, or an attack was asked for.</summary>
    public bool InvokingAttack => _attackRequested || _chargeControllerModule is { ChargeControllerState: true };

    /// <summary>Once he charges no blow follows, and none holds him.</summary>
    public bool CanMove => IsCharging || !(IsAsked && IsRaised && !IsWhirling);

    public override bool FullCircleArea => IsWhirling || (IsAsked && Kind == BladeKind.Sweep);

    private bool MayFollowRequest => _attackRequested && Clock.Time >= _askedAt + Shortest;

    public override void Initialize()
    {
        base.Initialize();
        _rangedWeaponModule = Controller.GetModule<PlayerRangedWeaponCombatModule>();
        _chargeControllerModule = Controller.GetModule<ChargeControllerModule>();
        _sparks = Controller.GetModule<SparksModule>();
        _steering = Controller.GetModule<DirectionMovementInputModule>();
    }

    /// <summary>Whether the latest blow was meant for that one.</summary>
    public bool Means(IHitable? one) => one is not null && _aim == one;

    /// <summary>Whom the player has struck at a moment ago, even if that one has fallen.</summary>
    public IHitable? JustMeant => IsAsked && Clock.Time < _askedAt + Series ? _aim : null;

    /// <summary>Asks for one attack.</summary>
    public void HandleInput() => _attackRequested = true;

    /// <summary>Takes that back.</summary>
    public void ForgetInput() => _attackRequested = false;

    /// <summary>Whether a blow that is asked for now strikes him, or would if he came so many metres nearer. Who is large is struck at his edge.</summary>
    public bool Reaches(Character one, float nearer = 0) => one.IsAlive && one.CanBeHit(this)
        && Vector3.Distance(CachedTransform.Position, one.HitableTransform.Position) - Math.Max(0, one.HitableRadius - BodySize.Common) <= Reach + nearer
        && !IsHidden(one.HitableTransform.Position) && CanStepTo(one);

    /// <summary>Where he would stand as a blow lands that is asked for now.</summary>
    public Vector3 StandsFor(Character enemy) =>
        CachedTransform.Position + Turn.Unit((enemy.Object.Position - CachedTransform.Position) with { Y = 0 }) * Math.Max(0, StepTo(enemy));

    /// <summary>The blow that was asked for, if he may strike now: he does not finish anything else first, nor turn slowly.</summary>
    public void Answer(Character enemy)
    {
        var guard = enemy.Controller.GetModule<GuardModule>();
        var isOpen = guard is { IsOpen: true };

        // his blow does not wait until the last one of the hero has been seen
        if (!(isOpen ? _attackRequested : MayFollowRequest) || !MayFight || IsCharging || IsWhirling)
            return;
        DropAttack();
        _movementModule?.LookTo(enemy.HitableTransform.Position, instant: true);
        var left = StepTo(enemy);
        Attack(enemy);
        _farther = Math.Max(0, GapTo(enemy) - left);
        if (isOpen)
        {
            // however short ago the last one was
            (_isTimely, _force) = (true, 1);
            guard!.Catch();
            if (enemy is EnemyCharacter { Boss: false })
                _attributesModule?.Spare(Breath);
        }

        if (left > 0)
            Controller.GetModule<KnockbackModule>()?.Knockback(enemy.Object.Position - CachedTransform.Position, left, Math.Max(StepTime, left / Fastest));
    }

    /// <summary>A blow at nobody, which is seen and heard, and costs him nothing.</summary>
    public void Flourish()
    {
        if (IsAttacking || IsWhirling || Clock.Time < _begunAt + Shortest)
            return;
        _begunAt = Clock.Time;
        Controller.GetModule<CharacterAnimator>()?.MeleeAttack();
        Swing();
    }

    public override bool CanAttack(IHitable? hitable) =>
        (IsWhirling || MayFollowRequest || (IsLeftToBlade(hitable) && !TurningPointModule.Wastes(hitable))) && base.CanAttack(hitable);

    public override void Attack(IHitable? hitable)
    {
        (IsAsked, _attackRequested, _aim, _force, _isTimely, _begunAt) = (_attackRequested && !IsWhirling, false, hitable, 1, false, Clock.Time);
        (_hasMetAim, _farther, _others) = (false, 0, 0);
        if (!IsAsked)
        {
            base.Attack(hitable);
            return;
        }

        var recovery = Math.Max(ComputeAttackTime(), AttackDuration);
        _force = Math.Clamp((Clock.Time - _askedAt) / recovery, 0, 1);
        _askedAt = Clock.Time;
        _rangedWeaponModule?.GiveWay(_force * recovery);
        base.Attack(hitable);
    }

    public override void Hit()
    {
        FaceAim();
        base.Hit();
        if (IsAsked && !IsWhirling && !_hasMetAim && _aim is Character aim && Reaches(aim, Follow + _farther))
            TryHit(this, aim);
        if (IsAsked && !IsWhirling)
            OnLanded?.Invoke();
    }

    public override void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        // a blow that was asked for is as hard as the moment makes it, and luck adds nothing
        base.ComputeDamage(damageSource, out damage, out isCritical, damageType, ignoreCritical || (IsAsked && !IsWhirling));
        damage *= !IsAsked ? 1 : _askedStrength * _force * (Kind == BladeKind.Thrust ? 1 : ShareOfOthers);
    }

    public override void HandleHit(IHitable target, Hit hit)
    {
        var isCaught = _isTimely && target == _aim;
        _hasMetAim |= target == _aim;
        if (IsAsked && !IsWhirling && target is Character && target != _aim && _others++ > 0)
            hit.damage *= ShareOfCrowd;
        base.HandleHit(target, hit);
        if (!IsWhirling)
            _sparks?.Light(target, isCaught);
        if (!IsAsked || target is not EnemyCharacter { Boss: false } struck)
            return;
        var (way, daze) = (struck.Object.Position - Controller.Object.Position, struck.Controller.GetModule<DazeModule>());
        if (isCaught)
        {
            daze?.Interrupt(way);
            Triumph();
            return;
        }

        // whoever is about to strike, and does not lose his blow, stays where his mark is
        if (struck.Quality >= CreatureQuality.Elite || daze?.Interrupt(way, isByBlade: true) == true
            || struck.Controller.GetModule<ReactionModule>() is { WindsUp: true })
            return;
        struck.Knockback(way, _force * (Kind == BladeKind.Sweep ? FarShove : Shove), ShoveTime);
        foreach (var module in struck.Controller.Modules)
            if (module is WeaponCombatModule weapon)
                weapon.Wait(_force * Respite);
        if (Kind == BladeKind.Hammer && _force == 1)
            daze?.Stun(Daze);
    }

    /// <summary>After his feet, which turn him where he walks.</summary>
    protected override void EachFrameLate()
    {
        if (IsAttacking && Clock.Time < _begunAt + Seen)
            FaceAim();
    }

    private void FaceAim()
    {
        if (_aim.Exists() && !IsWhirling)
            _movementModule?.LookTo(_aim.HitableTransform.Position, instant: true);
    }

    /// <summary>
    /// How many metres he comes nearer to strike him. That carries him into no mark, but for that of a blow which he breaks off, and never back while the
    /// player leads him away. Nor does he leave his place while his blade is to meet a shot, or for somebody who would throw him back.
    /// </summary>
    private float StepTo(Character enemy)
    {
        var way = (enemy.Object.Position - CachedTransform.Position) with { Y = 0 };
        if (Owner is not PlayerCharacter hero || Vector3.Dot(_steering?.Meant ?? default, way) < 0)
            return 0;
        var breaksOff = enemy is EnemyCharacter { Boss: false } && enemy.Controller.GetModule<GuardModule>() is { IsOpen: true };
        if (!breaksOff && (enemy.Controller.GetModule<RebuffModule>() is { Warns: true } || Controller.GetModule<ParryModule>() is { HasShotToMeet: true }))
            return 0;
        return Warnings.FreeWay(hero, way, GapTo(enemy), breaksOff ? enemy : null);
    }

    /// <summary>How many metres he is too far away.</summary>
    private float GapTo(Character enemy) => ((enemy.Object.Position - CachedTransform.Position) with { Y = 0 }).Length()
        - (Kind == BladeKind.Thrust ? LeapsTo : GetAttackRange - Near) - Math.Max(0, enemy.HitableRadius - BodySize.Common);

    /// <summary>Neither water nor a rock would hold him before his arm is long enough.</summary>
    private bool CanStepTo(Character enemy)
    {
        const float stride = 0.35f;
        var (here, way) = (CachedTransform.Position, (enemy.Object.Position - CachedTransform.Position) with { Y = 0 });
        var left = way.Length() - Math.Max(0, enemy.HitableRadius - BodySize.Common) - GetAttackRange;
        for (var at = Math.Min(stride, left); at > 0 && at <= left; at += stride)
            if (Ground.RoomAt(here + Turn.Unit(way) * at) < 0)
                return false;
        return true;
    }

    private void Triumph()
    {
        Controller.GetModule<ReactionModule>()?.Hold(Jolt);
        OnCaught?.Invoke();
    }

    private bool IsLeftToBlade(IHitable? hitable) => hitable?.HitableTransform.Position is { } place
        && (_rangedWeaponModule?.IsInMinAttackRange(place) == true || _lineOfSightModule?.StopsShots(place) == true);
}
