using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>
/// Whatever flies in a fight. It finds out whom it touches and tells its maker, who deals the blow. Nothing here is required: a factory may add a kind to
/// a template that lacks it.
/// </summary>
internal abstract class BaseProjectile : Component, IBlockable, IDamageSource
{
    internal List<Component> _renderers = [];
    internal SoundSource? _audioSource;
    internal SoundClip? _hitImpactClip;
    internal Curve? __destroyingVolumeCurve;
    internal float _destroyingDuration;

    protected float _speed, _startTime;
    protected Vector3 _startPosition;

    public Actor? Owner { get; set; }
    public int HitsCountToDestroy { get; set; }
    public int BouncesCountToDestroy { get; set; }
    public int RicochetCount { get; set; }

    /// <summary>Seconds of flight; 0 for no limit.</summary>
    public float Livetime { get; set; }

    public Action<BaseProjectile, IHitable>? OnHit { get; set; }
    public Action<Vector3>? OnDestroyed { get; set; }
    public Action? ReturnToPoolAction { get; set; }
    public List<int> IgnoredLayers { get; } = [];

    /// <summary>Without one it touches nothing.</summary>
    public IHitter? Hitter { get; set; }

    /// <summary>Negative for none.</summary>
    public int HitEffectID { get; set; } = -1;

    public AOEData? AOEOnHitData { get; set; }
    public AOEData? AOEOnDestroyData { get; set; }

    /// <summary>In place of the hitter's own.</summary>
    public DamageType? DamageType { get; set; }

    public IProjectilePuller? Puller { get; set; }

    /// <summary>Halved by each ricochet.</summary>
    public virtual float DamageCoeff => 1;

    public virtual Vector3 DamageSourcePosition => Object.Position;

    public virtual Vector3 DamageDirection => Object.Forward;

    public virtual SceneObject CachedTransform => Object;

    public bool IsFirstHit => true;

    public virtual bool CanBeBlocked(IBlocker blocker) => true;

    /// <summary>Made as new, out of the pool.</summary>
    public void PrepareFromLimbo() { }

    /// <summary>Lets it fly.</summary>
    public virtual void Release(float speed) { }

    public virtual void DestroyProjectile(bool showHitEffect, bool placeAOE) { }

    protected virtual bool CanHitTarget(IHitable? hitable) => hitable is not null && Hitter is { } hitter && hitter.CanHit(hitable);

    protected abstract void HandleMovement(float step);

    protected virtual void Bounce(Collider surface) { }
}
