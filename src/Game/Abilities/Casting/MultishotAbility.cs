using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Volleys of any projectile, one burst after the other.</summary>
internal sealed class MultishotAbility : StrikingAbility, IKnockbacker
{
    /// <summary>Degrees: whoever goes past somebody does not leave him.</summary>
    private const float Aside = 120;

    /// <summary>Seconds from one creature's last burst to the next creature's lines: nobody finds his way through two patterns at once.</summary>
    private const float Apart = 1.5f;

    /// <summary>Metres from the hero within which what he lets fly all round would wake somebody.</summary>
    private const float Earshot = 12;

    /// <summary>The share of its health that it costs another creature to stand in the way home.</summary>
    private const float OfFriends = 0.5f;

    private static double _airIsFullUntil, _fliesAllRoundUntil;

    private ProjectileData? _projectileData;
    private GraplingHookModule? _graplingHookModule;
    private AimLines? _lines;
    private BellyModule? _belly;
    private int _angleOffsetIterations = 1;
    private float _nearest;

    static MultishotAbility() => Statics.OnReset(() => _airIsFullUntil = _fliesAllRoundUntil = double.NegativeInfinity);

    /// <summary>Some creature's volleys are announced, or on their way, or the wind is.</summary>
    public static bool FillsAir => Clock.TotalTime < _airIsFullUntil;

    /// <summary>Shots fly off all round some creature, or are about to: whoever finds his way between them has no time for anything else.</summary>
    public static bool FliesAllRound => Clock.TotalTime < _fliesAllRoundUntil || (ProjectileFactory.IsCreated && ProjectileFactory.Instance.Flying
        .Exists(static shot => shot is { IsDestroyed: false, Owner: EnemyCharacter { Boss: false }, Hitter: MultishotAbility { ShootsAllRound: true } }));

    public int ProjectileID { get; set; }
    public int ProjectileCount { get; set; }
    public float ProjectileTargetOffset { get; set; }
    public float ProjectileAngleOffset { get; set; }
    public float ProjectileAngle { get; set; }
    public float ProjectileRandomAngleOffset { get; set; }
    public int ProjectileBurstCount { get; set; }
    public float ProjectileBurstInterval { get; set; }
    public int ProjectileHitsToDestroy { get; set; }
    public int ProjectileBounces { get; set; }

    /// <summary>Every burst uses the same random scatter.</summary>
    public bool Channelling { get; set; }

    /// <summary>The distance at which boomerangs turn round.</summary>
    public float AttackRange { get; set; }

    public bool NotAiming { get; set; }

    /// <summary>Every burst aims anew, not only the first.</summary>
    public bool AimingBursts { get; set; }

    /// <summary>Every burst turns the volley further, also from one cast to the next.</summary>
    public bool BurstProjectileAngleOffset { get; set; }

    public bool Knockback { get; set; }
    public float KnockbackDistance { get; set; }
    public float KnockbackDuration { get; set; }

    /// <summary>Whether the shots carry a grappling hook.</summary>
    public bool GraplingHook { get; set; }

    /// <summary>The effect shown at the muzzle; 0 or less for none.</summary>
    public int VFX { get; set; }

    /// <summary>The marker of his lines; 0 for the plain one.</summary>
    public int Look { get; set; }

    /// <summary>
    /// For so many seconds a boomerang spins where it has turned, and comes home through whoever stands there by then: the hero leads others into its way.
    /// 0 for one that comes back at once, and spares them.
    /// </summary>
    public float Spins { get; set; }

    /// <summary>It lets out the shots that it has swallowed, once it can hold no more, and has no breath left after that.</summary>
    public bool IfFull { get; set; }

    /// <summary>Again and again, as those do of whom only a few come at a time.</summary>
    public bool ShootsAllRound => ProjectileCount > 1 && ProjectileBurstCount > 1;

    public bool CanKnockback => Knockback && KnockbackDistance > 0 && KnockbackDuration > 0;

    public Vector3 KnockbackDirection => Caster is Character { IsAlive: true } ? Caster.Object.Forward : Vector3.Zero;

    public override bool HasToWait => Caster is EnemyCharacter { Boss: false } && (FillsAir || AskingAbility.Current is not null);

    private SceneObject Muzzle => _rangedWeaponModule?.Muzzle ?? Caster.Object;

    /// <summary>For so many seconds nobody's volleys begin.</summary>
    public static void TakeAir(float seconds) => _airIsFullUntil = Math.Max(_airIsFullUntil, Clock.TotalTime + seconds);

    public override void Initialize()
    {
        base.Initialize();
        _nearest = MinDistanceForCast;
        if (GraplingHook)
            _graplingHookModule = Caster.Controller.GetModule<GraplingHookModule>();
        if (_attackAreaModule is { } area)
            _lines = new AimLines(area, GameLayers.Walls);
        if (IfFull && (_belly = Caster.Controller.GetModule<BellyModule>()) is not null)
            _belly.Swallows = true;
        _projectileData = _gdd?.Projectiles.GetValueOrDefault(ProjectileID);
        if (_projectileData is null)
            Log.Error($"Neexistuje projectile pro ID {ProjectileID}");
        else if (Caster is PlayerCharacter or EnemyCharacter { Boss: true } && ProjectileFactory.IsCreated)
            ProjectileFactory.Instance.Prepare(_projectileData.ProjectileGraphicsID, ProjectileCount * ProjectileBurstCount);
    }

    public override bool CanCast() =>
        _projectileData is not null && (!IfFull || _belly is { IsFull: true }) && Enemy is { } enemy && Reaches(enemy);

    /// <summary>Whom the hero only reaches by hand, round a corner, his shots would not strike. Whoever hangs half over a wall is struck at his edge.</summary>
    public override bool WouldStrike(Character enemy)
    {
        var edge = Glide.Towards(enemy.HitableTransform.Position, Caster.Object.Position, enemy.HitableRadius);
        return base.WouldStrike(enemy) && Caster.Controller.GetBow()?._lineOfSightModule?.StopsShots(edge) != true;
    }

    /// <summary>The hero hooks nobody from whom he has just been led away. Nor does he wake anybody: when that is done the player chooses.</summary>
    public override bool SuitsTheMoment(Vector3 walk) => GraplingHook
        ? _enemyModule?.Enemy is not { } enemy || Turn.Angle(walk, (enemy.Object.Position - Caster.Object.Position) with { Y = 0 }) <= Aside
        : Targetable || !WouldWakeSomebody();

    private bool WouldWakeSomebody()
    {
        foreach (var one in Everybody.Here)
            if (one.IsAlive && Vector3.Distance(one.Object.Position, Caster.Object.Position) < Earshot
                && one.Controller.GetModule<RestModule>() is { IsResting: true })
                return true;
        return false;
    }

    public override void Cast(Action callback)
    {
        if (Caster is EnemyCharacter { Boss: false })
            TakeAir(TargetDuration + (ProjectileBurstCount - 1) * ProjectileBurstInterval + Apart);
        if (Caster is EnemyCharacter { Boss: false } && ShootsAllRound)
        {
            _fliesAllRoundUntil = _airIsFullUntil;
            _enemyModule?.Enemy?.Controller.GetModule<RootsModule>()?.Loosen();
        }

        base.Cast(callback);
    }

    public override void StopCasting()
    {
        base.StopCasting();
        _lines?.Hide();
    }

    public override void ComputeDamage(
        IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        base.ComputeDamage(damageSource, out damage, out isCritical, damageType, ignoreCritical);
        damage *= DamageMultiplier;
    }

    public override void HandleHit(IHitable target, Hit hit)
    {
        if (Strike(target, hit) && target is IKnockbackable pushed && CanKnockback && pushed.CanBeKnockbacked(this))
            pushed.Knockback(this, KnockbackDuration, hit.damageSource);
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        var to = Muzzle.Position - Vector3.UnitZ;
        if (VFX > 0)
            _vfxFactory?.CreateAsync(VFX, Muzzle.Position, Turn.Along(Muzzle.Forward), Play);

        // a caster that has lost its enemy stops shooting; one without an enemy module always shoots
        for (var burst = 0; burst < ProjectileBurstCount && (_enemyModule is null || Enemy is not null); burst++)
        {
            if (Enemy is { } enemy && !NotAiming && (burst == 0 || AimingBursts))
            {
                to = Foresee(enemy, TargetDuration + Vector3.Distance(Muzzle.Position, enemy.Object.Position) / Math.Max(1, _projectileData?.Speed ?? 0));
                _movementModule?.LookTo(to);
            }

            _animator?.SetCasting(true);
            if (burst == 0 && TargetDuration > 0)
            {
                _movementModule?.Stay();
                yield return IE_Announce(TargetDuration, () => ShowLines(to, TargetDuration));
                _lines?.Hide();
            }

            Shoot(to);
            _belly?.Empty();
            if (BurstProjectileAngleOffset)
                _angleOffsetIterations++;
            if (ProjectileBurstInterval <= 0 || burst == ProjectileBurstCount - 1)
                continue;

            // only a burst that aims anew cannot be shown before
            if (TargetDuration > 0 && !AimingBursts)
                yield return IE_Announce(ProjectileBurstInterval, () => ShowLines(to, ProjectileBurstInterval));
            else if (AimingBursts && Caster is EnemyCharacter { Boss: true })
                yield return IE_GoRound(ProjectileBurstInterval);
            else
                yield return After.Seconds(ProjectileBurstInterval);
            _lines?.Hide();
        }

        _isSpent = true;
        if (RestDuration > 0 && _projectileData is { Speed: > 0 and var speed })
        {
            _animator?.SetCasting(false);
            yield return After.Seconds(Vector3.Distance(Muzzle.Position, to) / speed + Blow);
            yield return IE_Rest(RestDuration, mistake: IfFull ? DazeModule.LongSeconds : 0);
        }

        Finish(callback);
    }

    /// <summary>What comes down from above has its marks on the floor instead.</summary>
    private void ShowLines(Vector3 to, float seconds)
    {
        if (_projectileData is not { ProjectileType: ProjectileType.Shot or ProjectileType.ZigZag or ProjectileType.Boomerang })
            return;
        var (from, offset) = (Muzzle.Position, ProjectileAngleOffset * _angleOffsetIterations);
        _lines?.Show(
            seconds, from, Turn.Unit((to - from) with { Y = 0 }), ProjectileCount, ProjectileAngle, offset, randomAngleOffset: 0, ProjectileBounces,
            _projectileData.ProjectileType == ProjectileType.Boomerang ? AttackRange : 0, Look);
    }

    private void Shoot(Vector3 to)
    {
        if (_projectileData is null)
            return;

        // what comes down all round him would lie over him, and over each other, if his enemy stands close
        var way = to - Muzzle.Position;
        if (way.Length() < _nearest)
            to = Muzzle.Position + Turn.Unit(way) * _nearest;
        ProjectileFactory.Instance.Create(_projectileData, new VolleyOrder
        {
            Hitter = this,
            OnHit = HandleHit,
            From = Muzzle.Position,
            To = to,
            Count = ProjectileCount,
            Angle = ProjectileAngle,
            AngleOffset = ProjectileAngleOffset * _angleOffsetIterations,
            RandomAngleOffset = ProjectileRandomAngleOffset,
            TargetOffset = ProjectileTargetOffset,
            ChannelingSeed = Channelling ? 0 : null,
            BoomerangReturnPoint = (Caster as IHitable)?.HitableTransform ?? Caster.Object,
            AttackRange = AttackRange,
            Spins = Spins,
            MeetsFriend = Spins > 0 ? friend => StrikeInstead(friend, OfFriends) : null,
            FliesOverRailings = Caster is PlayerCharacter ? ((to - Muzzle.Position) with { Y = 0 }).Length() : 0,
            Bounces = ProjectileBounces,
            HitsToDestroy = ProjectileHitsToDestroy,
            IgnoredLayers = _rangedWeaponModule?.IgnoredLayers,
            IgnoredLayersForBomb = _rangedWeaponModule?.IgnoredLayersForBomb,
            Owner = Caster,
            Puller = _graplingHookModule,
        });
    }

    private void HandleHit(BaseProjectile projectile, IHitable target)
    {
        ComputeDamage(projectile, out var damage, out var isCritical, DamageType);
        HandleHit(target, new Hit(
            this, target.HitableTransform.Position, Vector3.UnitY, damage, DamageType, isCritical, damageSource: projectile, canBeReflected: true,
            puller: _graplingHookModule));
    }
}
