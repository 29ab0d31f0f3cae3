using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Lets a thing be struck. It neither dodges nor wears armour: all damage goes off its hit points.</summary>
internal sealed class MapObjectHitableModule : BaseModule
{
    internal required CapsuleCollider _collider;

    /// <summary>Whose blows it feels; null for everybody's.</summary>
    internal Predicate<IHitter>? _feels;

    private AttributesModule? _attributesModule;

    public bool CanNotBeHitted { get; set; }

    public CapsuleCollider Collider => _collider;

    public float HitableRadius => _collider.Radius;

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
    }

    public bool CanBeHit(IHitter? hitter) => !CanNotBeHitted && _attributesModule is { IsAlive: true } && (hitter is null || _feels?.Invoke(hitter) != false);

    public float GetHit(Hit hit)
    {
        _attributesModule?.Injure(hit.damage);
        return hit.damage;
    }
}
