using System.Collections;
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>Shoots volleys: straight ones from the muzzle, or shots that come down around a point. An announced volley follows the lines it showed.</summary>
internal partial class RangedWeaponCombatModule : WeaponCombatModule, IRangedWeaponCombatModule
{
    /// <summary>Where whoever does not aim shoots, whichever way he looks: towards the near wall of the room.</summary>
    private static readonly Vector3 Unaimed = -Vector3.UnitZ;

    internal List<int> _ignoredLayers = [], _ignoredLayersForBomb = [];

    /// <summary>The character's own object when null.</summary>
    internal SceneObject? _muzzle;

    /// <summary>How far ahead it aims without a target.</summary>
    internal float _defaultTargetDistance = 5;

    /// <summary>Hidden for a while when it is thrown.</summary>
    internal SceneObject? _weaponGraphics;

    internal float _weaponGraphicsHideDuration;

    private WhirldwindModule? _whirldwindModule;
    private Routine? _channelling, _attack, _hiding;
    private Vector3 _attackPosition;
    private bool _isAhead;
    private float _letsGoAt;

    /// <summary>A straight shot of the hero's is about to fly.</summary>
    public event Action<BaseProjectile>? OnShot;

    public float ProjectileSpeed { get; set; } = 5;

    /// <summary>How far from their point ground shots may come down.</summary>
    public float ProjectileTargetOffset { get; set; }

    public float ProjectileTargetAreaRange { get; set; }
    public int ProjectileCount { get; set; } = 1;

    /// <summary>Degrees between neighbours.</summary>
    public float ProjectileAngle { get; set; }

    public float ProjectileAngleOffset { get; set; }
    public float ProjectileRandomAngleOffset { get; set; }
    public int ProjectileBurstCount { get; set; } = 1;
    public float ProjectileBurstInterval { get; set; }
    public int ProjectileHitsToDestroy { get; set; } = 1;
    public int ProjectileBounces { get; set; }
    public bool ProjectileNotAiming { get; set; }

    /// <summary>So many metres farther than its enemies stand what comes back turns round.</summary>
    public float FliesPast { get; set; }

    /// <summary>If false, shots deal no direct damage, only their other effects.</summary>
    public bool DamageOnHit { get; set; } = true;

    public int HitEffectID { get; set; } = -1;

    /// <summary>Without a projectile of its own the weapon never attacks.</summary>
    public bool CanCreateProjectile { get; set; }

    public ProjectileType ProjectileType { get; set; }
    public int ProjectileGraphicsID { get; set; }
    public int ProjectileTargetAreaGraphicsID { get; set; }
    public AOEData? AOEData { get; set; }

    public virtual SceneObject Muzzle => _muzzle ?? CachedTransform;

    public virtual List<int> IgnoredLayers => _ignoredLayers;

    public virtual List<int> IgnoredLayersForBomb => _ignoredLayersForBomb;

    /// <summary>Between its bombs and those of others there is a way to walk. Bosses mean each for the hero.</summary>
    private bool LeavesWays => ProjectileFactory.IsLobbed(ProjectileType) && Owner is EnemyCharacter { Boss: false };

    /// <summary>The damage factor of each shot: power-ups that add shots make each one weaker.</summary>
    protected float ShareOfEachShot => (Bonus(BonusType.BurstProjectiles) > 0 ? 0.55f : 1) * (Bonus(BonusType.FrontProjectilesCount) > 0 ? 0.55f : 1);

    public override void Initialize()
    {
        base.Initialize();
        _lines = Controller.GetModule<AttackAreaModule>() is { } area ? new AimLines(area, _aimingLineMask) : null;
        _whirldwindModule = Controller.GetModule<WhirldwindModule>();
        if (Controller.GetModule<EnemyGraphicsModule>() is { } body)
            _weaponGraphics = body.Weapon;
    }

    public override bool CanAttack(IHitable? hitable) =>
        CanCreateProjectile && _whirldwindModule is not { IsWhirlwindActive: true } && base.CanAttack(hitable);

    public override void Attack(IHitable? hitable)
    {
        var delay = BeginAttack();
        (_letsGoAt, _isAhead) = (Clock.Time + delay, StrideModule.IsCaughtBy(Owner, hitable as Character));
        Aim(hitable);
        if (Channelling)
        {
            _channelling = Run(IE_Channelling(hitable));
            if (TargetingTime > 0)
                Run(IE_Targeting());
        }

        _attack = Run(IE_Attack(delay, hitable));
        if (_weaponGraphics is { } weapon && _weaponGraphicsHideDuration > 0)
            _hiding = Run(IE_Hide(weapon, delay));
    }

    public override float Remaining => _letsGoAt - Clock.Time;

    /// <summary>From letting go until a single shot has struck there.</summary>
    public float SecondsTo(Vector3 place) => (ProjectileType == ProjectileType.Meteor
        ? MeteorProjectile.StartOffset.Length()
        : Vector3.Distance(Muzzle.Position, place)) / ProjectileSpeed + (AOEData?.ChannellingTime ?? 0);

    public virtual void ShotTo(Vector3 position) => Shot(Muzzle.Position, position, ProjectileHitsToDestroy, ProjectileBounces);

    public virtual void ShotNotAimed() => ShotTo(Muzzle.Position + Unaimed);

    /// <summary>One volley.</summary>
    public virtual void Shot(Vector3 from, Vector3 to, int hitsToDestroy, int bounces)
    {
        if (!CanCreateProjectile)
            return;
        var projectile = new ProjectileData
        {
            ProjectileType = ProjectileType,
            ProjectileGraphicsID = ProjectileGraphicsID,
            TargetAreaGraphicsID = ProjectileTargetAreaGraphicsID,
            TargetAreaRange = ProjectileTargetAreaRange,
            Speed = ProjectileSpeed,
            HitEffectID = HitEffectID,
        };
        ProjectileFactory.Instance.Create(projectile, new VolleyOrder
        {
            Hitter = this,
            OnHit = HandleHit,
            From = from,
            To = to,
            Count = ProjectileCount,
            Angle = ProjectileAngle,
            AngleOffset = ProjectileAngleOffset,
            RandomAngleOffset = ProjectileRandomAngleOffset,
            TargetOffset = ProjectileTargetOffset,
            ChannelingSeed = Channelling ? _channelingSeed : null,
            BoomerangReturnPoint = (Owner as IHitable)?.HitableTransform ?? CachedTransform,
            AttackRange = GetAttackRange + FliesPast,
            Bounces = bounces,
            HitsToDestroy = hitsToDestroy,
            IgnoredLayers = IgnoredLayers,
            IgnoredLayersForBomb = ProjectileType == ProjectileType.Meteor ? IgnoredLayers : IgnoredLayersForBomb,
            CreateAOEData = CreateAOEData,
            Owner = Owner,
        });
    }

    /// <summary>Called when a shot of this weapon touches a target. Only the shot's first target can take a headshot.</summary>
    public virtual void HandleHit(BaseProjectile projectile, IHitable target)
    {
        ComputeDamage(projectile, out var damage, out var isCritical, DamageType);
        if (!DamageOnHit)
            (damage, isCritical) = (0, false);
        var hit = CreateHit(projectile, target, target.HitableTransform.Position, Vector3.UnitY, damage, isCritical);
        hit.Puller = projectile.Puller;
        hit.isHeadshot = projectile.IsFirstHit && target is IHeadshotable { CanGetHeadshot: true } && Bonus(BonusType.Headshot) > Dice.Rules.Unit();
        HandleHit(target, hit);
    }

    /// <summary>Gives a shot the area effect that it leaves.</summary>
    public virtual void CreateAOEData(BaseProjectile projectile) => projectile.AOEOnDestroyData = AOEData;

    protected override bool IsHidden(LineOfSight eyes, Vector3 position) => eyes.StopsShots(position);

    public override void DropAttack()
    {
        _channelling?.Stop();
        _attack?.Stop();
        _hiding?.Stop();
        _lines?.Hide();
        IsAttacking = false;
    }

    /// <summary>One straight shot, as the hero's weapons fire them.</summary>
    protected void Loose(
        Vector3 from, Quaternion rotation, int hitsToDestroy, int bounces, int ricochets, Action<BaseProjectile, IHitable> onHit,
        Action<BaseProjectile>? prepare = null)
    {
        if (CanCreateProjectile)
            ProjectileFactory.Instance.CreateAsync<Projectile>(
                ProjectileGraphicsID, from, rotation, IgnoredLayers, this, onHit, null, hitsToDestroy, bounces, ricochets, Release, Owner);

        void Release(Projectile projectile)
        {
            projectile.HitEffectID = HitEffectID;
            CreateAOEData(projectile);
            prepare?.Invoke(projectile);
            OnShot?.Invoke(projectile);
            projectile.Release(ProjectileSpeed);
        }
    }

    /// <summary>Its shots may be meant for where he will be when they have flown there.</summary>
    public override Vector3 PlaceOf(Character target)
    {
        const int guesses = 3; // the farther he gets, the longer they fly
        var place = base.PlaceOf(target);
        for (var i = 0; _isAhead && i < guesses; i++)
            place = StrideModule.Foresee(target, Math.Max(0, _letsGoAt - Clock.Time) + SecondsTo(place));
        if (ProjectileType != ProjectileType.ZigZag)
            return place;
        var skin = (Owner as EnemyCharacter)?.Skin ?? 0;
        return ZigZagProjectile.AimAt(Muzzle.Position + Turn.Unit((place - Muzzle.Position) with { Y = 0 }) * skin, place, ProjectileSpeed);
    }

    /// <summary>Bosses mean each shot for him. Of others the next bomb falls beside the one before it, or closes the way that he goes.</summary>
    private void AimAnew(IHitable? target)
    {
        var isCaught = StrideModule.IsCaughtBy(Owner, target as Character);
        if (!isCaught && Owner is not EnemyCharacter { Boss: true })
            return;
        (_letsGoAt, _isAhead) = (Clock.Time, isCaught);
        Aim(target);
    }

    private void Aim(IHitable? target) => _attackPosition = target is Character enemy ? PlaceOf(enemy)
        : target?.HitableTransform.Position ?? CachedTransform.Position + CachedTransform.Forward * _defaultTargetDistance;

    private IEnumerator IE_Attack(float delay, IHitable? target)
    {
        yield return After.Seconds(delay);
        InvokeOnAttackEvent();
        _soundController?.Play(0);
        for (var i = 0; i < ProjectileBurstCount; i++)
        {
            if (i > 0)
                yield return After.Seconds(ProjectileBurstInterval);
            if (i > 0 && !Channelling)
                AimAnew(target);
            if (ProjectileNotAiming)
                ShotNotAimed();
            else
                ShotTo(LeavesWays ? Warnings.PlaceBesideCircles(_attackPosition, ProjectileTargetAreaRange, CachedTransform.Position) : _attackPosition);
        }

        IsAttacking = false;
    }

    private IEnumerator IE_Hide(SceneObject weapon, float delay)
    {
        yield return After.Seconds(delay);
        weapon.Active = false;
        yield return After.Seconds(_weaponGraphicsHideDuration);
        weapon.Active = true;
    }
}
