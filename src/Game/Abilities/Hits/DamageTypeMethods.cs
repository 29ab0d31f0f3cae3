/*
 * Maps each damage type to a colour built once, when the class is first used; a type without a
 * shade of its own, such as Physical, comes out white.
 */
namespace Quendal.Abilities;

internal static class DamageTypeMethods
{
    private static readonly Color Fire = Shade(255, 99, 0), Frost = Shade(0, 187, 255), Lightning = Shade(255, 255, 0);
    private static readonly Color Poison = Shade(15, 152, 67), Dark = Shade(79, 10, 45), Holy = Shade(219, 219, 177);

    /// <summary>The colour of numbers and effects of that damage type.</summary>
    public static Color GetColorForUI(this DamageType type) => type switch
    {
        DamageType.Fire => Fire,
        DamageType.Freeze => Frost,
        DamageType.Lightning => Lightning,
        DamageType.Poison => Poison,
        DamageType.Dark => Dark,
        DamageType.Holy => Holy,
        _ => Color.White,
    };

    /// <summary>
    /// Scales channels from 0–255 to 0–1, so 255, 99, 0 becomes about 1, 0.39, 0; float parameters
    /// keep the division from truncating.
    /// </summary>
    private static Color Shade(float red, float green, float blue) => new(red / 255, green / 255, blue / 255);
}
