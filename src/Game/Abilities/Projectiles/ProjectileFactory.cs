/*
 * Takes projectiles from pools, fills them in and keeps the list of those in use. CreateAsync is
 * the common way in: Take fetches and resets an instance, the arguments are written to it, and the
 * callback runs last, within the same call. The throwable and meteor methods wrap that callback so
 * that the target is set before the caller sees the projectile. The way back is the action given
 * to each instance when it is made, which calls ReturnToPool with the template it came from.
 */
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Makes all projectiles. Each exists when the call returns; the callback starts it with <see cref="BaseProjectile.Release"/>. Any template serves every
/// projectile class: the component is added where it is missing.
/// </summary>
internal sealed partial class ProjectileFactory : SceneSingleton<ProjectileFactory>
{
    private const int MostBuiltAhead = 64;

    internal SceneObjectStorage _projectiles = new();

    /// <summary>Ends at (1, 1).</summary>
    internal Curve _grenadeMovementTimeCurve = Curve.Straight;

    /// <summary>
    /// Keyed by the exact class, because one template can serve several classes and an instance
    /// must go back among those with the same component.
    /// </summary>
    private readonly Dictionary<Type, TemplatePools<BaseProjectile>> _projectilePools = [];

    /// <summary>Those that have left the pool. The ones that are destroyed still fade.</summary>
    public List<BaseProjectile> Flying { get; } = [];

    public void CreateAsync<T>(
        int templateID, Vector3 position, Quaternion rotation, List<int>? ignoredLayers, IHitter hitter, Action<BaseProjectile, IHitable> onHit,
        Action<Vector3>? onDestroyed, int hitsToDestroy, int bounces, int ricochets, Action<T>? onCompleted, Actor? owner, DamageType? damageType = null)
        where T : BaseProjectile, new()
    {
        // If the pools yield nothing, the call ends quietly and onCompleted is not invoked, so
        // callers cannot count on the callback.
        if (Take<T>(templateID, position, rotation, ignoredLayers) is not { } projectile)
            return;
        (projectile.Hitter, projectile.Owner, projectile.OnHit, projectile.OnDestroyed) = (hitter, owner, onHit, onDestroyed);
        (projectile.HitsCountToDestroy, projectile.BouncesCountToDestroy, projectile.RicochetCount) = (hitsToDestroy, bounces, ricochets);
        projectile.DamageType = damageType;
        // Runs after all the assignments above, because the callback may release the projectile at
        // once. Without a callback nothing here starts it, though it is already listed in Flying.
        onCompleted?.Invoke(projectile);
    }

    /// <summary>
    /// A throwable is made with one hit to destroy it and no bounces or ricochets.
    /// </summary>
    public void CreateThrowableProjectile(
        int templateID, Vector3 position, Vector3 targetPosition, List<int>? ignoredLayers, IHitter hitter, Action<BaseProjectile, IHitable> onHit,
        Action<Vector3>? onDestroyed, Action<ThrowableProjectile>? onCompleted, Actor? owner, DamageType? damageType = null) =>
        CreateAsync<ThrowableProjectile>(
            templateID, position, Turn.Along(targetPosition - position), ignoredLayers, hitter, onHit, onDestroyed, 1, 0, 0,
            projectile => onCompleted?.Invoke(Aim(projectile, targetPosition)), owner, damageType);

    /// <summary>The meteor starts high above the given position.</summary>
    public void CreateMeteorProjectile(
        int templateID, Vector3 position, Vector3 targetPosition, List<int>? ignoredLayers, IHitter hitter, Action<BaseProjectile, IHitable> onHit,
        Action<Vector3>? onDestroyed, Action<MeteorProjectile>? onCompleted, Actor? owner, DamageType? damageType = null, SceneObject? target = null) =>
        CreateAsync<MeteorProjectile>(
            templateID, position + MeteorProjectile.StartOffset, Turn.Along(targetPosition - position), ignoredLayers, hitter, onHit, onDestroyed, 1, 0, 0,
            projectile =>
            {
                // Set on every use, null included, so that a reused meteor does not follow the
                // target of its last flight.
                projectile.Target = target;
                onCompleted?.Invoke(Aim(projectile, targetPosition));
            },
            owner, damageType);

    /// <summary>Builds some while there is time; the pools take them when they run empty.</summary>
    public void Prepare(int templateID, int count)
    {
        // Asks once for each wanted instance; a template that the storage does not find is passed
        // over.
        for (var i = 0; i < count; i++)
            _projectiles.Get(templateID)?.BuildAhead(MostBuiltAhead);
    }

    /// <summary>
    /// The ID must be the one under which the projectile was taken. This changes Flying, so a
    /// foreach over that list must not lead here.
    /// </summary>
    public void ReturnToPool(BaseProjectile projectile, int templateID)
    {
        Flying.Remove(projectile);
        _projectilePools[projectile.GetType()].Put(projectile, templateID);
    }

    /// <summary>
    /// Returns the projectile so that it can be aimed within the call to the callback.
    /// </summary>
    private T Aim<T>(T projectile, Vector3 target) where T : LandingProjectile
    {
        (projectile.TargetPosition, projectile.MovementTimeCurve) = (target, _grenadeMovementTimeCurve);
        return projectile;
    }

    private T? Take<T>(int templateID, Vector3 position, Quaternion rotation, List<int>? ignoredLayers) where T : BaseProjectile, new()
    {
        // The pools of a class are made at its first use, so a new projectile class needs no
        // registration.
        if (!_projectilePools.TryGetValue(typeof(T), out var pools))
            _projectilePools.Add(typeof(T), pools = PoolsFor<T>());
        // Leaves before the list is touched, so Flying holds no entry for a failed request.
        if (pools.Take(templateID, position, rotation) is not T projectile)
            return null;
        Flying.Add(projectile);
        projectile.PrepareFromLimbo();
        projectile.Livetime = 0;
        // The projectile's own layer is added to those it ignores, even if the caller names none.
        // The caller's entries are added to the list and do not replace it.
        projectile.IgnoredLayers.Add(projectile.Object.Layer);
        if (ignoredLayers is not null)
            projectile.IgnoredLayers.AddRange(ignoredLayers);
        return projectile;
    }

    private TemplatePools<BaseProjectile> PoolsFor<T>() where T : BaseProjectile, new() => new("projectile", _projectiles, Object)
    {
        // Wraps the template under its own name and adds the component only if the built object
        // lacks it, so a template that already carries T keeps its own.
        Fit = template => new Template<T>(template.Name, () =>
        {
            var made = template.Build();
            if (made.Get<T>() is null)
                made.Add<T>();
            return made;
        }),
        Made = (projectile, id) =>
        {
            // The layer has to be set before Take reads it for the ignored layers. The closure
            // below keeps the template ID, so the projectile finds its way back without knowing
            // it.
            projectile.Object.Layer = GameLayers.Projectile;
            projectile.ReturnToPoolAction = () => ReturnToPool(projectile, id);
        },
    };
}
