/*
 * Sends damage back as a new blow, scaled by a set value plus the DamageReflect bonus.
 * TryReflectDamage finds whom to strike and reports whether there was such a target.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Throws a share of each blow back at whoever owns what dealt it.</summary>
internal sealed class ReflectDamageModule : BaseModule, IReflectDamage
{
    internal float _damageReflectValue;

    private BonusesModule? _bonusesModule;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
    }

    public void SetDamageReflect(float value) => _damageReflectValue = value;

    public bool TryReflectDamage(Hit hit)
    {
        var multiplier = _damageReflectValue + (_bonusesModule?.GetBonusValue(BonusType.DamageReflect) ?? 0);
        if (!hit.canBeReflected || multiplier <= 0)
            return false;
        // A damage source takes precedence: the hitter is asked only if there is none, not if the
        // source has no owner.
        var owner = hit.damageSource is { } source ? source.Owner : (hit.hitter as IOwnable)?.Owner;
        if (!owner.Exists() || owner is not IInjurable target)
            return false;
        ReflectDamage(hit, multiplier, target);
        return true;
    }

    private static void ReflectDamage(Hit hit, float multiplier, IInjurable target)
    {
        // A target that can't be injured now is left alone, yet the caller still gets true.
        if (target.CanBeInjured(null))
            target.Injure(new Hit(null, Vector3.Zero, Vector3.Zero, hit.damage * multiplier));
    }
}
