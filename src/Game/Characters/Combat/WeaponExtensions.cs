using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

internal static class WeaponExtensions
{
    /// <summary>What a fighter shoots with. The hero has a second bow, for the shots that he charges: that is never meant.</summary>
    public static RangedWeaponCombatModule? GetBow(this ModulesController fighter) =>
        fighter.GetModule<PlayerRangedWeaponCombatModule>() ?? fighter.GetModule<RangedWeaponCombatModule>();

    /// <summary>Sets the projectile that the weapon shoots from now on.</summary>
    public static void Load(this RangedWeaponCombatModule weapon, ProjectileData projectile)
    {
        weapon.ProjectileType = projectile.ProjectileType;
        weapon.ProjectileGraphicsID = projectile.ProjectileGraphicsID;
        weapon.ProjectileTargetAreaGraphicsID = projectile.TargetAreaGraphicsID;
        weapon.ProjectileSpeed = projectile.Speed;
        weapon.ProjectileTargetAreaRange = projectile.TargetAreaRange;
    }
}
