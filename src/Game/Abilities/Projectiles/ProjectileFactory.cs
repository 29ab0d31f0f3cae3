using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>
/// Where all shots come from. Each is ready when the call returns; the callback lets it fly with <see cref="BaseProjectile.Release"/>. Angles are
/// degrees, clockwise from above.
/// </summary>
internal sealed class ProjectileFactory : SceneSingleton<ProjectileFactory>
{
    public const string ProjectileLayerMaskName = "Projectile";

    internal SceneObjectStorage _projectiles = new();

    /// <summary>Ends at (1, 1).</summary>
    internal Curve _grenadeMovementTimeCurve = Curve.Straight;

    public void CreateAsync<T>(
        int templateID, Vector3 position, Quaternion rotation, List<int>? ignoredLayers, IHitter hitter, Action<BaseProjectile, IHitable> onHit,
        Action<Vector3>? onDestroyed, int hitsToDestroy, int bounces, int ricochets, Action<T>? onCompleted, Actor? owner, DamageType? damageType = null)
        where T : BaseProjectile, new()
    {
    }

    public void CreateThrowableProjectile(
        int templateID, Vector3 position, Vector3 targetPosition, List<int>? ignoredLayers, IHitter hitter, Action<BaseProjectile, IHitable> onHit,
        Action<Vector3>? onDestroyed, Action<ThrowableProjectile>? onCompleted, Actor? owner, DamageType? damageType = null)
    {
    }

    public void CreateMeteorProjectile(
        int templateID, Vector3 position, Vector3 targetPosition, List<int>? ignoredLayers, IHitter hitter, Action<BaseProjectile, IHitable> onHit,
        Action<Vector3>? onDestroyed, Action<MeteorProjectile>? onCompleted, Actor? owner, DamageType? damageType = null, SceneObject? target = null)
    {
    }

    /// <summary>A volley of what the design record describes.</summary>
    public void Create(ProjectileData data, VolleyOrder order) { }

    public void ReturnToPool(BaseProjectile projectile, int templateID) { }
}
