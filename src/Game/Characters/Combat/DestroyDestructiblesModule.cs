using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Smashes what its carrier walks into; its trigger stands beside it.</summary>
internal sealed class DestroyDestructiblesModule : BaseModule, IHitter
{
    internal List<string> _mapObjectTags = [];

    public DamageType DamageType => DamageType.Physical;

    public bool CanHit(IHitable? hitable) => true;

    public void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = (1000, false);

    public void HandleHit(IHitable target, Hit hit) => target.GetHit(hit, out _);
}
