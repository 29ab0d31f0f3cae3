/*
 * Turns a physical hit into extra elemental hits, one for each table entry whose power-up is
 * active. Initialize must run first, as without the bonuses it looks up nothing is added.
 * BaseCombatModule calls ExtendHit once a Character has taken the blow, then deals the hits from
 * the list itself.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Adds blows of the elements that the attacker's power-ups command to each physical one.</summary>
internal sealed class AttackBoostModule : BaseModule
{
    private const float Share = 0.1f;

    private static readonly (BonusType PowerUp, DamageType Element)[] Elements =
    [
        (BonusType.LivingFlame, DamageType.Fire),
        (BonusType.FrostBurn, DamageType.Freeze),
        (BonusType.VenomFangs, DamageType.Poison),
        (BonusType.LightningStrike, DamageType.Lightning),
        (BonusType.HolyCondemn, DamageType.Holy),
        (BonusType.DarkGrasp, DamageType.Dark),
    ];

    private BonusesModule? _bonusesModule;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
    }

    /// <summary>The extra blows pass armour and cannot be dodged.</summary>
    public void ExtendHit(BaseCombatModule combatModule, IHitable target, Hit hit, List<Hit> hits)
    {
        if (hit.damageType != DamageType.Physical || _bonusesModule is not { } bonuses)
            return;
        foreach (var (powerUp, element) in Elements)
        {
            // The power-up's value only switches the blow on; its size does not count.
            if (bonuses.GetBonusValue(powerUp) <= 0)
                continue;
            // A hit of 50 with an element bonus of 0.2 adds 50 * 0.1 * 1.2 = 6.
            var damage = hit.damage * Share * (1 + bonuses.GetBonusValue(BonusesModule.GetDamageMultiplierBonusType(element)));
            hits.Add(new Hit(hit.hitter, hit.point, hit.normal, damage, element, canBeDodged: false, canBeReflected: hit.canBeReflected, armorIgnore: 1)
            {
                Greatness = hit.Greatness, // it is in the damage already
            });
        }
    }
}
