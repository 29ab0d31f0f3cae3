using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>An ability that deals blows of its own, as hard as its caster's ranged weapon times <see cref="DamageMultiplier"/>.</summary>
internal abstract class StrikingAbility : BaseAbility, IRangeHitter, IDamageSource
{
    public float DamageMultiplier { get; set; }
    public virtual DamageType DamageType { get; set; }

    public Actor? Owner => Caster;

    public float DamageCoeff => DamageMultiplier;

    public Vector3 DamageSourcePosition => Caster.Object.Position;

    public Vector3 DamageDirection { get; protected set; }

    public bool CanHit(IHitable? hitable) => hitable.Exists() && hitable.CanBeHit(this);

    public virtual void ComputeDamage(
        IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        (damage, isCritical) = (0, false);
        _rangedWeaponModule?.ComputeDamage(damageSource, out damage, out isCritical, damageType, ignoreCritical);
    }

    public virtual void HandleHit(IHitable target, Hit hit) => target.GetHit(hit, out _);

    public List<IHitable> GetAreaTargets(Vector3 center, Vector3 forward, float range, float angle) =>
        _rangedWeaponModule?.GetAreaTargets(center, forward, range, angle) ?? [];
}
