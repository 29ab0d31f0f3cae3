/*
 * Turns a contact passed on by BaseOrb into a blow of the hero's weapon. Interact filters the
 * collider, works out the damage and hands a Hit to the weapon module, naming the orb as both
 * hitter and damage source. OrbsModule sets CombatModule and BonusesModule after it creates the
 * orb; until then the damage is 0 and HandleHit does nothing.
 */
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>Strikes with a share of the strength of the hero's weapon.</summary>
internal sealed class ElementalOrb : BaseOrb, IHitter, IDamageSource
{
    internal float _damageMultiplier = 0.1f;
    internal DamageType _type;
    internal Layers _targetLayerMask;

    public WeaponCombatModule? CombatModule { get; set; }

    public BonusesModule? BonusesModule { get; set; }

    /// <summary>Called at each blow, for flashes and sounds.</summary>
    public Action? Struck { get; set; }

    public DamageType DamageType => _type;

    public Actor? Owner => CombatModule?.Owner;

    public float DamageCoeff => 1;

    public Vector3 DamageSourcePosition => Object.Position;

    public Vector3 DamageDirection { get; set; }

    public bool CanHit(IHitable? hitable) => hitable.Exists() && hitable.CanBeHit(this);

    /// <summary>Never critical.</summary>
    public void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        isCritical = false;
        damage = CombatModule?.ComputeStrength(damageSource, damageType) ?? 0;
        // The orb bonus raises the orb's share, not the weapon's strength: strength 200 with the
        // default 0.1 and a bonus of 0.5 gives 200 * 0.1 * 1.5 = 30.
        damage *= _damageMultiplier * (1 + (BonusesModule?.GetBonusValue(BonusType.OrbsDamagePercent) ?? 0));
    }

    public void HandleHit(IHitable target, Hit hit) => CombatModule?.HandleHit(target, hit);

    protected override void Interact(Collider collider)
    {
        // CanHit comes last because it needs the target that the lookup before it finds.
        if (!_targetLayerMask.Has(collider.Object.Layer) || collider.Object.Get<IHitable>() is not { } target || !CanHit(target))
            return;
        ComputeDamage(this, out var damage, out _, _type);
        HandleHit(target, new Hit(this, target.HitableTransform.Position, Vector3.UnitY, damage, _type, damageSource: this));
        Struck?.Invoke();
    }
}
