/*
 * Forwards hits to its hitable module and passes the death of its attributes on to a static event.
 * Both modules are looked up each time the object appears; without them it cannot be hit and
 * announces nothing.
 */
using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>A thing that breaks.</summary>
internal sealed class DestructibleMapObject : MapObject, IHitable
{
    private MapObjectHitableModule? _hitableModule;
    private AttributesModule? _attributesModule;

    static DestructibleMapObject() => Statics.OnReset(() => OnMapObjectDestroyed = null);

    public static event Action<DestructibleMapObject>? OnMapObjectDestroyed;

    public bool IgnoreLightningStrikes { get; init; }

    public SceneObject HitableTransform => Object;

    public float HitableRadius => _hitableModule?.HitableRadius ?? 0;

    public bool CanBeHit(IHitter? hitter) => _hitableModule is { } module && module.CanBeHit(hitter);

    public bool GetHit(Hit hit, out float injury)
    {
        injury = _hitableModule?.GetHit(hit) ?? 0;
        // True even without a module, when the injury is 0.
        return true;
    }

    public void MarkTargeted(IHitter? hitter, bool isTargeted) { }

    protected override void Initialize()
    {
        _hitableModule = Controller?.GetModule<MapObjectHitableModule>();
        _attributesModule = Controller?.GetModule<AttributesModule>();
        _attributesModule?.OnDeath += Announce;
    }

    protected override void Deinitilize()
    {
        // The base method is not called, so the modules outlive a disappearance and end in
        // WhenDestroyed.
        _attributesModule?.OnDeath -= Announce;
    }

    private void Announce() => OnMapObjectDestroyed?.Invoke(this);
}
