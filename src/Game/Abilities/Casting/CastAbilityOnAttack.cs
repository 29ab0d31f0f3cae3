using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Casts what bonuses add to the hero's attacks. Stands before the sources of bonuses on the template.</summary>
internal sealed class CastAbilityOnAttack : BaseModule
{
    internal List<CastAbilityData> _data = [];
}

[Flags]
public enum CastType { None = 0, Melee = 1, Ranged = 2, Charge = 4 }

internal sealed record CastAbilityData(
    CastType CastType, Requiremets[] Requirements, int AbilityID, int AbilityLevelIncrement, float Chance, string Description = "");

internal readonly record struct Requiremets(BonusType RequiredBonus, float RequiredBonusValue);
