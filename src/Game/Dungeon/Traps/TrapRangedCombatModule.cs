/*
 * Fires one projectile from each muzzle per call of Attack or Shot, along that muzzle's forward.
 * Initialize looks the projectile up once, so its ID has to be set before then. Hits come back
 * through HandleHit, which passes the projectile and its target to the inherited Strike.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Shoots straight out of its muzzles. On the map it is the weapon that the casters' abilities take their damage from.</summary>
internal sealed class TrapRangedCombatModule : BaseTrapCombatModule, IRangedWeaponCombatModule
{
    private const float AimAhead = 3, AttackRange = 6;

    internal List<SceneObject> _muzzles = [];
    internal List<int> _ignoredLayers = [];
    internal List<int> _ignoredLayersForBomb = [];
    internal int _projectileID;

    private ProjectileData? _projectileData;
    private bool _hasReportedMissingProjectile;

    /// <summary>The first muzzle; null without any.</summary>
    public SceneObject? Muzzle => _muzzles.FirstOrDefault();

    public List<int> IgnoredLayers => _ignoredLayers;

    public List<int> IgnoredLayersForBomb => _ignoredLayersForBomb;

    /// <summary>
    /// The interface must return an object, so CachedTransform stands in when the list is empty.
    /// </summary>
    SceneObject IRangedWeaponCombatModule.Muzzle => Muzzle ?? CachedTransform;

    public override void Initialize()
    {
        base.Initialize();
        // An unknown ID gives null here and is reported only at the first shot.
        _projectileData = _gdd.Projectiles.GetValueOrDefault(_projectileID);
    }

    /// <summary>Shoots without aiming; the target is ignored.</summary>
    public override void Attack(IHitable? hitable) => Shot();

    /// <summary>One shot out of every muzzle.</summary>
    public void Shot()
    {
        if (_projectileData is not { } projectile)
        {
            ReportMissingProjectile();
            return;
        }

        foreach (var muzzle in _muzzles)
        {
            // A muzzle at (0, 1, 0) with forward (0, 0, 1) gets To = (0, 1, 3). Without muzzles
            // nothing is shot or logged.
            ProjectileFactory.Instance.Create(projectile, new VolleyOrder
            {
                Hitter = this,
                OnHit = HandleHit,
                From = muzzle.Position,
                To = muzzle.Position + muzzle.Forward * AimAhead,
                AttackRange = AttackRange,
                IgnoredLayers = _ignoredLayers,
                Owner = Owner,
            });
        }
    }

    public void HandleHit(BaseProjectile projectile, IHitable target) => Strike(projectile, target);

    private void ReportMissingProjectile()
    {
        // Each further shot would end here again, so the flag keeps it to one log entry per
        // module.
        if (!_hasReportedMissingProjectile)
            Log.Error($"{Object.Path} cannot shoot: there is no projectile {_projectileID}");
        _hasReportedMissingProjectile = true;
    }
}
