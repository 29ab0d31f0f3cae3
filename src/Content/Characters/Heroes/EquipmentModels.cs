/*
 * Turns the models' numbers into templates that put a weapon in the hand, through a list in which
 * the index is the number itself.
 */
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What the hero holds, by the models' numbers in the item sheet. What he wears is in <see cref="Garments"/>.</summary>
internal static class EquipmentModels
{
    private const int ChoirMace = 27, FirstLamp = 31, QuarryPick = 38, PatientBow = 42;

    /// <summary>
    /// Numbers without a weapon, such as 8 to 26, keep a default entry, or all later ones would
    /// slide down. The range ends at 42, so a higher number must raise it.
    /// </summary>
    public static readonly SceneObjectList All = new()
    {
        Items =
        [
            .. Enumerable.Range(0, PatientBow + 1).Select(number => Weapon(number) is { } figure ? new AssetRef<Template>(Held(figure)) : default),
        ],
    };

    private static Func<Figure>? Weapon(int number) => number switch
    {
        0 => () => WeaponModels.Axe,
        1 => () => WeaponModels.Sword,
        2 => () => WeaponModels.BellMace,
        3 => () => WeaponModels.Dagger,
        4 => () => WeaponModels.LampStaff,
        5 => () => WeaponModels.ThornBow,
        6 => () => WeaponModels.PeelKnife,
        7 => () => WeaponModels.Hatchet,
        ChoirMace => () => WeaponModels.ChoirMace,
        FirstLamp => () => WeaponModels.FirstLamp,
        QuarryPick => () => WeaponModels.QuarryPick,
        PatientBow => () => WeaponModels.PatientBow,
        _ => null,
    };

    /// <summary>
    /// The figure is fetched only when the template runs this function, not while the list is
    /// filled.
    /// </summary>
    private static Template Held(Func<Figure> figure) => new("Weapon", () => Hands.Held(figure()));
}
