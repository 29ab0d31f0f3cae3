using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Smashes what its carrier walks into; its trigger stands beside it.</summary>
internal sealed class DestroyDestructiblesModule : BaseModule, IHitter
{
    private const float Damage = 1000;

    internal List<string> _mapObjectTags = [];

    public DamageType DamageType => DamageType.Physical;

    public bool CanHit(IHitable? hitable) => true;

    public void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = (Damage, false);

    public void HandleHit(IHitable target, Hit hit) => target.GetHit(hit, out _);

    protected override void WhenEntered(Collider collider)
    {
        if (_mapObjectTags.Contains(collider.Object.Tag) && collider.Object.Get<DestructibleMapObject>() is { IgnoreLightningStrikes: false } thing
            && thing.CanBeHit(this))
            thing.GetHit(new Hit(this, thing.HitableTransform.Position, Vector3.UnitY, Damage), out _);
    }
}
