using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Gives the hero's blows what their element does: fire burns, frost slows, holy light sears the undead.</summary>
internal sealed class ElementalAttackValidator : BaseModule
{
    internal LightningModule? _ligtning;

    /// <summary>Call it before the blow is handed to the target.</summary>
    public void ValidateElementalDamage(BaseCombatModule combatModule, IHitable target, Hit hit)
    {
        switch (hit.damageType)
        {
            case DamageType.Fire:
                (hit.dotDamage, hit.dotCount, hit.dotInterval) = (2 * hit.damage / 5, 5, 1);
                break;
            case DamageType.Freeze:
                (hit.slowdowner, hit.slowdownRatio, hit.slowdownDuration) = (combatModule, 0.1f, 3);
                break;
            case DamageType.Lightning:
                hit.Lightning = _ligtning;
                break;
            case DamageType.Poison:
                (hit.dotDamage, hit.dotCount, hit.dotInterval) = (2 * hit.damage / 10, 10, 0.5f);
                break;
            case DamageType.Dark:
                (hit.dotDamage, hit.dotCount, hit.dotInterval) = (2 * hit.damage, 1, 2);
                break;
            case DamageType.Holy when target is EnemyCharacter { Faction: Faction.Undead }:
                hit.damage *= 3;
                break;
        }
    }
}
