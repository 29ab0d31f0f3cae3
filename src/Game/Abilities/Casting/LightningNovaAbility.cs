/*
 * Sends shots out from the caster at even angles round the full circle and has each come back to
 * him. Markers and shots both take their direction from Lane, so a warning lies where its shot
 * will fly. With a TargetDuration above zero the cast itself shows the markers, waits and hides
 * them before it fires; otherwise it fires at once. Hits are dealt through the weapon module
 * fetched in Initialize.
 */
using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>A ring of lightning that flies out and back, piercing everybody both ways. Its directions do not depend on where the caster looks.</summary>
internal sealed class LightningNovaAbility : BaseAbility
{
    private const int LineMarker = 1;
    private const float LineWidth = 0.25f, LineHeight = 0.05f, Livetime = 30;

    /// <summary>So many seconds before one of them is there it is about to meet the hero.</summary>
    private const float Ahead = 0.7f;

    /// <summary>
    /// The marker at index i lies on Lane(i), so the order must be kept.
    /// </summary>
    private readonly List<ProjectileTarget> _projectileTargets = [];
    /// <summary>
    /// Without one the cast sends out nothing, but still finishes.
    /// </summary>
    private RangedWeaponCombatModule? _combatModule;

    public int ProjectileGraphicsID { get; set; } = 1;
    public int ProjectileHitEffectID { get; set; } = -1;
    public int ProjectilesCount { get; set; }
    public int ProjectileDamage { get; set; }
    public float ProjectileSpeed { get; set; }
    public float ProjectileRange { get; set; }
    public DamageType DamageType { get; set; }

    /// <summary>One that a creature has sent out is about to meet the hero: beside a blow nobody could tell which comes first.</summary>
    public static bool MeetsHero => ProjectileFactory.IsCreated && ProjectileFactory.Instance.Flying.Exists(static shot =>
        shot is LightningNovaProjectile { IsDestroyed: false, Owner: EnemyCharacter }
        && Vector3.Distance(shot.Object.Position, HerosWay.Here) < Ahead * shot.Speed && HerosWay.Crosses(shot));

    /// <summary>Seconds for which a caster whom nobody aims for shows the lanes first.</summary>
    public float TargetDuration { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _combatModule = Caster.Controller.GetBow();
    }

    public override void ShowTarget()
    {
        base.ShowTarget();
        for (var i = 0; i < ProjectilesCount; i++)
            _targetFactory?.CreateProjectileTargetAsync(Caster.Object.Position, Quaternion.Identity, _projectileTargets.Add, LineMarker);
        UpdateTarget();
        foreach (var lane in _projectileTargets)
        {
            (lane.Warning, lane.IsGreat, lane.Striker) = (TargetDuration, false, Caster);
            lane.Show();
        }
    }

    public override void UpdateTarget()
    {
        var start = Caster.Object.Position + Vector3.UnitY * LineHeight;
        for (var i = 0; i < _projectileTargets.Count; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Lane(i));
            // Only walls shorten the marker; the shots are told to ignore obstacles, mirrors and
            // low things, so it runs on past those.
            var reach = Physics.Ray(start, way, ProjectileRange, Layers.Of(GameLayers.Wall), out var wall) ? wall.Distance : ProjectileRange;
            _projectileTargets[i].SetLine([start, start + way * reach], LineWidth);
        }
    }

    public override void HideTarget()
    {
        base.HideTarget();
        foreach (var lane in _projectileTargets)
            lane.ReturnToPool?.Invoke();
        // Markers handed back must not be moved again, and a second call, as from StopCasting
        // after the warning has ended, finds nothing to return.
        _projectileTargets.Clear();
    }

    public override void StopCasting()
    {
        base.StopCasting();
        // At zero the cast has shown no markers itself, so it takes none away here.
        if (TargetDuration > 0)
            HideTarget();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (TargetDuration > 0)
        {
            _movementModule?.Stay();
            _animator?.SetCasting(true);
            ShowTarget();
            // UpdateTarget goes along so that the lanes can be laid anew from where the caster is
            // during the warning.
            yield return IE_Announce(TargetDuration, UpdateTarget);
            HideTarget();
        }

        if (_combatModule is { } weapon)
        {
            var from = Caster.Object.Position with { Y = weapon.Muzzle.LocalPosition.Y };
            List<int> ignored = [0, GameLayers.Obstacle, GameLayers.Mirror, GameLayers.Low, .. weapon.IgnoredLayers];
            // A creature's shots start this far out along their own lanes; for other casters it is
            // 0.
            var skin = Vector3.UnitZ * ((Caster as EnemyCharacter)?.Skin ?? 0);
            for (var i = 0; i < ProjectilesCount; i++)
                ProjectileFactory.Instance.CreateAsync<LightningNovaProjectile>(
                    ProjectileGraphicsID, from + Vector3.Transform(skin, Lane(i)), Lane(i), ignored, weapon, Strike, null, int.MaxValue, 0, 0, Release, Caster);
        }

        Finish(callback);
    }

    /// <summary>
    /// Eight shots lie 45 degrees apart, so index 2 points to 90. With a count of 0 no loop gets
    /// here to divide by it.
    /// </summary>
    private Quaternion Lane(int index) => Turn.ByYaw(360f / ProjectilesCount * index);

    private void Release(LightningNovaProjectile projectile)
    {
        projectile.ReturnPoint = (Caster as IHitable)?.HitableTransform ?? Caster.Object;
        // The time a shot needs for its range: 12 metres at 8 a second give 1.5 seconds.
        projectile.ReturnDelay = ProjectileRange / ProjectileSpeed;
        projectile.Livetime = Livetime;
        projectile.HitEffectID = ProjectileHitEffectID;
        projectile.Release(ProjectileSpeed);
    }

    /// <summary>
    /// The module cannot be null here, as shots are created only when there is one. A coefficient
    /// of 0.5 and a damage of 40 make a hit of 20.
    /// </summary>
    private void Strike(BaseProjectile projectile, IHitable target) => _combatModule!.HandleHit(
        target,
        new Hit(_combatModule, target.HitableTransform.Position, Vector3.UnitY, projectile.DamageCoeff * ProjectileDamage, DamageType));
}
