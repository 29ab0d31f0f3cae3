using Quendal.Core;

namespace Quendal.Characters;

internal static class WeaponExtensions
{
    /// <summary>What a fighter shoots with. The hero has a second bow, for the shots that he charges: that is never meant.</summary>
    public static RangedWeaponCombatModule? GetBow(this ModulesController fighter) =>
        fighter.GetModule<PlayerRangedWeaponCombatModule>() ?? fighter.GetModule<RangedWeaponCombatModule>();
}
