/*
 * Lowers damage by one share per element, the sum of a base value set from outside and the
 * matching bonus. The bonus is read anew at each call, so a change counts from the next blow on;
 * without a BonusesModule only the base share is left.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>What the hero's nature and bonuses take off blows of each element.</summary>
internal sealed class InjuryReductionModule : BaseModule
{
    private BonusesModule? _bonusesModule;

    /// <summary>This and the next five are shares of the damage.</summary>
    public float BaseReductionPhysical { get; set; }

    public float BaseReductionFire { get; set; }
    public float BaseReductionFreeze { get; set; }
    public float BaseReductionLightning { get; set; }
    public float BaseReductionPoison { get; set; }
    public float BaseReductionDark { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
    }

    public float ReduceDamage(float damage, DamageType type)
    {
        // A type not listed here has no base share and asks for BonusType.None.
        var (share, bonus) = type switch
        {
            DamageType.Physical => (BaseReductionPhysical, BonusType.DamageReductionPhysical),
            DamageType.Fire => (BaseReductionFire, BonusType.DamageReductionFire),
            DamageType.Freeze => (BaseReductionFreeze, BonusType.DamageReductionFreeze),
            DamageType.Lightning => (BaseReductionLightning, BonusType.DamageReductionLightning),
            DamageType.Poison => (BaseReductionPoison, BonusType.DamageReductionPoison),
            DamageType.Dark => (BaseReductionDark, BonusType.DamageReductionDark),
            _ => (0, BonusType.None),
        };
        // Base 0.2 and bonus 0.3 leave 50 of 100. The clamp keeps a sum above 1 from turning
        // damage negative, and one below 0 from making the blow harder.
        return damage * (1 - Math.Clamp(share + (_bonusesModule?.GetBonusValue(bonus) ?? 0), 0, 1));
    }
}
