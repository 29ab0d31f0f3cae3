/*
 * Gives each slot its own bit; None is EquipService's answer for no slot.
 */
namespace Quendal.Abilities;

/// <summary>Where a hero wears equipment.</summary>
[Flags]
public enum EquipLayer
{
    None = 0,
    MeleeWeapon = 1,
    RangedWeapon = 2,
    Armor = 4,
    Helmet = 8,
    Amulet = 16,
    Boots = 32,
    RingLeft = 64,
    RingRight = 128,
}
