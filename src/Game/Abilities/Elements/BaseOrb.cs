using Quendal.Characters;

namespace Quendal.Abilities;

// unfinished
/// <summary>Touches each thing at most once a second.</summary>
internal abstract class BaseOrb : Component
{
    public virtual void RoundEnd() { }

    protected abstract void Interact(Collider collider);
}

// unfinished
internal sealed class ElementalOrb : BaseOrb
{
    internal float _damageMultiplier = 0.1f;
    internal DamageType _type;
    internal Layers _targetLayerMask;

    public WeaponCombatModule? CombatModule { get; set; }
    public BonusesModule? BonusesModule { get; set; }

    protected override void Interact(Collider collider) { }
}
