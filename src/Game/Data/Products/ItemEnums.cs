/*
 * Sorts items by rarity, kind and weapon.
 */
namespace Quendal.Data;

/// <summary>
/// Item stacks save the number, so existing values must not shift; Set is 101, one above Artifact.
/// </summary>
public enum ItemRarity { Common, Uncommon, Rare, Epic, Legendary, Mythical, Artifact = 100, Set }

public enum ItemType
{
    MeleeWeapon = 0,
    RangedWeapon = 1,
    Armor = 2,
    Helmet = 3,
    Ring = 4,
    Amulet = 5,
    Boots = 6,
    Insignia = 7,
    HeroUpgrade = 8,
    HeroCard = 9,
    Currency = 10,
    CraftMaterial = 11,
    Recipe = 12,
    Chest = 13,
    Hidden = 14,
    Potion = 15,
    Food = 16,
    Gem = 17,
    Rune = 18,
}

public enum WeaponType { None, Sword, Axe, Staff, Dagger, Mace }
