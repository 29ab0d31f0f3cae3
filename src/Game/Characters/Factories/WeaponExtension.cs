/*
 * Copies a projectile's type, graphics, speed and target area into a ranged weapon's own settings,
 * so that assigning other values to the data later changes nothing until Load is called again.
 */
using Quendal.Data;

namespace Quendal.Characters;

internal static class WeaponExtension
{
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
