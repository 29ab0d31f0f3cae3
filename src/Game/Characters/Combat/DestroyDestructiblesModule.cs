using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Smashes what a heavy carrier walks into. Its trigger sphere is on the same object, and is off for all others.</summary>
internal sealed class DestroyDestructiblesModule : BaseModule, IHitter
{
    private const float Damage = 1000;

    /// <summary>How far before its carrier a thing gives way: whoever rushes covers as much in a frame, and would be stopped by it.</summary>
    private const float Ahead = 0.15f;

    internal List<string> _mapObjectTags = [];

    public DamageType DamageType => DamageType.Physical;

    /// <param name="reach">How far its carrier's body extends.</param>
    public void Trample(float reach)
    {
        if (Object.Get<SphereCollider>() is { } trigger)
            (trigger.Radius, trigger.Enabled) = (reach + Ahead, true);
    }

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
