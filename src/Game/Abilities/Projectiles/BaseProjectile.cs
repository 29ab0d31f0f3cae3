using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// Whatever flies in a fight. It finds out whom it touches and tells its maker, who deals the blow. Components that are not set are looked up on its own
/// object, so a factory may add any projectile class to any template.
/// </summary>
internal abstract class BaseProjectile : Component, IBlockable, IDamageSource
{
    private const float RicochetAngle = 160;

    /// <summary>
    /// After so many seconds a creature's shot is spent if it is so many metres from the hero and flies away from him, within that cosine: it could meet nobody
    /// any more, and would only hide what can.
    /// </summary>
    private const float LeastFlight = 0.7f, Past = 4, Away = 0.25f;

    /// <summary>Seconds in which it strikes nobody twice: whoever is thrown back may be thrown along with it, and touch it again.</summary>
    private const float Moment = 0.2f;

    /// <summary>The components that draw it. Trails and particles are not hidden at the end: they stop and fade.</summary>
    internal List<Component> _renderers = [];

    internal Collider? _collider;

    /// <summary>What meets the walls, for a shot that is wider for characters.</summary>
    internal Collider? _core;

    internal SoundSource? _audioSource;
    internal SoundClip? _hitImpactClip;

    private readonly List<IHitable> _all = [];
    private readonly List<Collider> _beside = [];

    /// <summary>How its sound fades while it is hidden.</summary>
    internal Curve? __destroyingVolumeCurve;

    /// <summary>Seconds that it stays hidden before it may be used again: its trail fades in them.</summary>
    internal float _destroyingDuration = 0.3f;

    protected float _speed, _startTime;
    protected Vector3 _startPosition;
    protected int _bounces;

    private float _volume, _hiddenFor;
    private int _hits, _ricochets;
    private IHitable? _struck;
    private float _struckAt;

    // parked until it is prepared
    private bool _released, _destroyed = true;

    public Actor? Owner { get; set; }

    /// <summary>How many targets it hits before it is destroyed, ricochets not counted; 0 pierces everybody.</summary>
    public int HitsCountToDestroy { get; set; }

    /// <summary>Crates, chests and the like do not count: it breaks them, and flies on.</summary>
    public bool FliesThroughThings { get; set; }

    /// <summary>For so many metres nothing that grows or stands there stops it.</summary>
    public float FliesThroughGrowth { get; set; }

    /// <summary>For so many metres no railing stops it.</summary>
    public float FliesOverRailings { get; set; }

    /// <summary>It was aimed at nobody: where a wall ends it nothing draws the eye.</summary>
    public bool IsStray { get; set; }

    public int BouncesCountToDestroy { get; set; }

    public int BouncesLeft => BouncesCountToDestroy - _bounces;

    public int RicochetCount { get; set; }

    /// <summary>Lifetime: seconds of flight; 0 for no limit.</summary>
    public float Livetime { get; set; }

    public Action<BaseProjectile, IHitable>? OnHit { get; set; }
    public Action<Vector3>? OnDestroyed { get; set; }
    public Action? ReturnToPoolAction { get; set; }
    public List<int> IgnoredLayers { get; } = [];

    /// <summary>While null, the projectile hits nothing.</summary>
    public IHitter? Hitter { get; set; }

    /// <summary>Negative for none.</summary>
    public int HitEffectID { get; set; } = -1;

    public AOEData? AOEOnHitData { get; set; }
    public AOEData? AOEOnDestroyData { get; set; }

    /// <summary>Overrides the hitter's damage type.</summary>
    public DamageType? DamageType { get; set; }

    public IProjectilePuller? Puller { get; set; }

    /// <summary>How many times as hard as usual it was shot.</summary>
    public float Strength { get; set; } = 1;

    /// <summary>Halved by each ricochet.</summary>
    public virtual float DamageCoeff => Strength * MathF.Pow(0.5f, _ricochets);

    public virtual Vector3 DamageSourcePosition => Object.Position;

    public virtual Vector3 DamageDirection => Object.Forward;

    public virtual SceneObject CachedTransform => Object;

    public bool IsFirstHit => _hits == 0;

    public bool IsDestroyed => _destroyed;

    /// <summary>Metres that it flies ahead in a second.</summary>
    public float Speed => _speed;

    /// <summary>Seconds since <see cref="Release"/>.</summary>
    public float Elapsed => Clock.Time - _startTime;

    /// <summary>Seconds for which the place of its area effect has been marked.</summary>
    protected virtual float MarkedFor => 0;

    public virtual bool CanBeBlocked(IBlocker blocker) => true;

    /// <summary>Resets a projectile that was taken from the pool.</summary>
    public void PrepareFromLimbo()
    {
        IgnoredLayers.Clear();
        (_speed, _startTime, _startPosition) = (0, 0, Vector3.Zero);
        (_hits, _bounces, _ricochets, _struck) = (0, 0, 0, null);
        (FliesThroughThings, FliesThroughGrowth, FliesOverRailings, IsStray, Strength) = (false, 0, 0, false, 1);
        _all.Clear();
        (AOEOnHitData, AOEOnDestroyData, Puller, HitEffectID) = (null, null, null, -1);
        _released = _destroyed = false;
        Show(true);
        _audioSource?.Volume = _volume;
    }

    /// <summary>Where it will be in so many seconds, if it meets nothing and does not turn round.</summary>
    public virtual Vector3 PlaceIn(float seconds) => Object.Position + Object.Forward * (_speed * seconds);

    /// <summary>Starts the flight.</summary>
    public virtual void Release(float speed)
    {
        (_speed, _startTime, _startPosition) = (speed, Clock.Time, Object.Position);
        _released = true;
    }

    /// <summary>Those of creatures and traps: nothing that is in the air strikes the hero any more.</summary>
    public static void DestroyHostile()
    {
        foreach (var shot in World.All<BaseProjectile>().Where(shot => shot.Owner is not PlayerCharacter))
            shot.DestroyProjectile(showHitEffect: true, placeAOE: false);
    }

    /// <summary>What has left that one's hand within so many seconds.</summary>
    public static void DestroyOf(Character striker, float seconds)
    {
        if (!ProjectileFactory.IsCreated)
            return;
        foreach (var shot in ProjectileFactory.Instance.Flying)
            if (shot.Owner == striker && shot.Elapsed < seconds)
                shot.DestroyProjectile(showHitEffect: true, placeAOE: false);
    }

    /// <summary>Only the first call has any effect.</summary>
    public virtual void DestroyProjectile(bool showHitEffect, bool placeAOE)
    {
        if (_destroyed)
            return;
        _destroyed = true;
        _hiddenFor = 0;
        Show(false);
        Puller?.UnregisterProjectile(this);
        OnDestroyed?.Invoke(Object.Position);
        if (showHitEffect && HitEffectID >= 0)
            SpawnHitEffect(HitEffectID);
        if (placeAOE && AOEOnDestroyData is { } area)
            SpawnAOE(area);
    }

    /// <summary>It neither comes back nor down: only something in its way ends it.</summary>
    protected virtual bool FliesOn => false;

    protected virtual bool CanHitTarget(IHitable? hitable) => hitable is not null && Hitter is { } hitter && hitter.CanHit(hitable);

    protected abstract void HandleMovement(float step);

    protected virtual bool IsValidTargetLayer(Collider surface) => !IgnoredLayers.Contains(surface.Object.Layer);

    protected virtual bool TryHitTarget(IHitable hitable)
    {
        if (!CanHitTarget(hitable))
            return false;
        HitTarget(hitable);
        OnHit?.Invoke(this, hitable);
        return true;
    }

    protected virtual void HitTarget(IHitable hitable)
    {
        if (AOEOnHitData is { } area)
            SpawnAOE(area);
        if (_hitImpactClip is { } clip)
            _audioSource?.PlayOnce(clip);
    }

    /// <summary>Reflects the flight off the surface.</summary>
    protected virtual void Bounce(Collider surface)
    {
        var forward = Object.Forward;
        var nearest = surface.Bounds.Closest(Object.Position);
        Object.Rotation = Turn.Along(surface.Ray(nearest - forward, forward, 2, out var hit) ? Vector3.Reflect(forward, hit.Normal) : -forward);
        _bounces++;
        ForgetStruck();
    }

    /// <summary>On a new way it may strike at once whom it has struck on the old one.</summary>
    protected void ForgetStruck() => _struck = null;

    protected void FlyStraight(float step) => Object.Position += Object.Forward * (_speed * step);

    protected void SpawnHitEffect(int id) => SceneFactory<HitEffectFactory>()?.CreateAsync(id, Object.Position, Object.Rotation, null);

    protected static T? SceneFactory<T>() where T : class => Workflow.IsCreated ? Workflow.Instance.DIContainer.Get<T>() : null;

    protected override void WhenCreated()
    {
        _collider ??= Object.Get<Collider>();
        _audioSource ??= Object.Get<SoundSource>();
        _volume = _audioSource?.Volume ?? 0;
        if (_renderers.Count == 0)
            _renderers = [.. Object.GetBelow<Drawable>(inactiveToo: true), .. Object.GetBelow<SceneEffect>(inactiveToo: true)];
        MapEventsModule.OnRoomCleared += HandleRoomCleared;
    }

    protected override void WhenDestroyed() => MapEventsModule.OnRoomCleared -= HandleRoomCleared;

    protected override void EachPhysicsStep(float step)
    {
        if (!_released || _destroyed)
            return;
        HandleMovement(step);
        if ((Livetime > 0 && Elapsed > Livetime) || (FliesOn && Elapsed > LeastFlight && BouncesLeft <= 0 && IsPastHero()))
            DestroyProjectile(false, false);
    }

    protected override void EachFrame()
    {
        if (!_destroyed || ReturnToPoolAction is null)
            return;
        if (_hiddenFor > _destroyingDuration)
        {
            _released = false;
            ReturnToPoolAction();
            return;
        }

        if (_audioSource is not null && __destroyingVolumeCurve is { } curve)
            _audioSource.Volume = _volume * curve.At(_hiddenFor / _destroyingDuration);
        _hiddenFor += Clock.Delta;
    }

    protected override void WhenEntered(Collider other)
    {
        if (Hitter is null || !_released || _destroyed)
            return;
        if (_bounces > 0 && other.Object == Owner?.Object)
            Owner.Controller.GetModule<DazeModule>()?.Stumble();
        if (!IsValidTargetLayer(other))
            return;
        var layer = other.Object.Layer;
        var free = other.Object.Tag == Tags.Railing ? Math.Max(FliesOverRailings, FliesThroughGrowth) : FliesThroughGrowth;
        if (free > 0 && GameLayers.Walls.Has(layer) && Vector3.Distance(Object.Position, _startPosition) < free)
            return;
        if (layer is GameLayers.Wall or GameLayers.Obstacle || GameLayers.Reflects(layer) && _bounces >= BouncesCountToDestroy)
        {
            DestroyProjectile(!IsStray, true);
            return;
        }

        if (GameLayers.Reflects(layer))
            Bounce(other);
        if (other.Object.Get<IHitable>() is { } target && !IsBlocked(target))
            Strike(target);
    }

    private bool IsPastHero()
    {
        if (Owner is not EnemyCharacter || !Workflow.IsCreated || Workflow.Instance.DIContainer.Get<PlayerCharacter>().OrNull() is not { } hero)
            return false;
        var way = (Object.Position - hero.Object.Position) with { Y = 0 };
        return way.Length() > Past && Vector3.Dot(Turn.Unit(way), Object.Forward) > Away;
    }

    private bool IsBlocked(IHitable target)
    {
        if (target is not Character character || character.Controller.GetModule<IBlocker>() is not { } shield || !shield.CanBlock(this))
            return false;
        if (shield is IHitable struck)
            TryHitTarget(struck);
        shield.HandleBlock(this);
        DestroyProjectile(true, true);
        return true;
    }

    private void Strike(IHitable target)
    {
        (Hitter as StrikingAbility)?.Meet(target);
        if (BreaksOn(target))
        {
            DestroyProjectile(true, true);
            return;
        }

        if ((target == _struck && Clock.Time - _struckAt < Moment) || !target.CanBeHit(Hitter) || !TryHitTarget(target))
            return;
        (_struck, _struckAt) = (target, Clock.Time);
        _all.Add(target);
        if (FliesThroughThings && target is MapObject)
        {
            if (HitEffectID >= 0)
                SpawnHitEffect(HitEffectID);
            return;
        }

        _hits++;
        if (_ricochets < RicochetCount && Ricochet(target))
            return;
        var most = RicochetCount + HitsCountToDestroy;
        if (most >= 1 && _hits >= most)
        {
            StrikeBeside();
            DestroyProjectile(true, true);
        }
        else if (HitEffectID >= 0)
            SpawnHitEffect(HitEffectID);
    }

    /// <summary>Nothing hurts the hero for a moment: what would have ended in him does so all the same, or it would seem to fly through his body.</summary>
    private bool BreaksOn(IHitable target) => _hits + 1 == HitsCountToDestroy && Owner is EnemyCharacter
        && target is PlayerCharacter hero && hero.Controller.GetModule<AttributesModule>()?.TryWard() == true;

    /// <summary>A wide shot ends in all whom it touches at that moment, not only in the first; but for those behind their shields.</summary>
    private void StrikeBeside()
    {
        if (_core is null || _collider is not SphereCollider body)
            return;
        Physics.Overlap(Object.Position, body.Radius * Object.Scale.X, ~GameLayers.Walls, _beside);
        foreach (var other in _beside)
            if (IsValidTargetLayer(other) && other.Object.Get<IHitable>() is { } target && !_all.Contains(target) && target.CanBeHit(Hitter)
                && (target as Character)?.Controller.GetModule<IBlocker>()?.CanBlock(this) != true)
            {
                _all.Add(target);
                TryHitTarget(target);
            }
    }

    /// <summary>Turns towards the next target in sight, keeping its height above the floor.</summary>
    private bool Ricochet(IHitable struck)
    {
        var next = (Hitter as BaseCombatModule)?.GetNearestVisibleTargetExcept(struck.HitableTransform.Position, struck, Object.Forward, RicochetAngle);
        if (next is null)
            return false;
        Object.LookAt(next.HitableTransform.Position with { Y = Object.Position.Y });
        _ricochets++;
        return true;
    }

    private void HandleRoomCleared() => DestroyProjectile(false, false);

    private void Show(bool shown)
    {
        foreach (var part in _renderers)
            Show(part, shown);
        _collider?.Enabled = shown;
        _core?.Enabled = shown;
    }

    private static void Show(Component part, bool shown)
    {
        switch (part)
        {
            case Trail trail:
                trail.On = shown;
                if (shown)
                    trail.Clear();
                break;
            case Particles particles when shown:
                particles.Play();
                break;
            case Particles particles:
                particles.Stop();
                break;
            default:
                part.Enabled = shown;
                break;
        }
    }

    /// <summary>Places the area effect on the floor below the projectile.</summary>
    private void SpawnAOE(AOEData area) =>
        SceneFactory<AOEFactory>()?.CreateAOEAsync(area, Object.Position with { Y = 0 }, Quaternion.Identity, effect =>
        {
            (effect.Hitter, effect.Owner) = (Hitter, Owner);
            effect.ApplyAOE(area, MarkedFor);
        });
}
