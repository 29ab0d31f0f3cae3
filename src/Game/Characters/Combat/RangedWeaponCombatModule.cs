using Quendal.Abilities;
using Quendal.Characters.Tasks;
using Quendal.Data;

namespace Quendal.Characters;

// unfinished
/// <summary>Shoots volleys: straight ones from the muzzle, or shots that come down around a point. An announced volley follows the lines it showed.</summary>
internal class RangedWeaponCombatModule : WeaponCombatModule, IRangedWeaponCombatModule
{
    internal List<int> _ignoredLayers = [], _ignoredLayersForBomb = [];

    /// <summary>The character's own object when empty.</summary>
    internal SceneObject? _muzzle;

    /// <summary>How far ahead it aims without a target.</summary>
    internal float _defaultTargetDistance = 5;

    /// <summary>Hidden for a while when it is thrown.</summary>
    internal SceneObject? _weaponGraphics;

    internal float _weaponGraphicsHideDuration;

    /// <summary>What the lines of aim end or bounce at.</summary>
    internal Layers _aimingLineMask;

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

    /// <summary>Off: shots only bring what else their blow carries.</summary>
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

    public override void Attack(IHitable? hitable) { }

    public virtual void ShotTo(Vector3 position) { }

    public virtual void ShotNotAimed() { }

    /// <summary>One volley.</summary>
    public virtual void Shot(Vector3 from, Vector3 to, int hitsToDestroy, int bounces) { }

    /// <summary>A shot of this weapon touched somebody.</summary>
    public virtual void HandleHit(BaseProjectile projectile, IHitable target) { }

    /// <summary>Gives a shot the area effect that it leaves.</summary>
    public virtual void CreateAOEData(BaseProjectile projectile) => projectile.AOEOnDestroyData = AOEData;
}
