namespace Quendal.Abilities;

internal static class DamageTypeMethods
{
    private static readonly Color _fire = Shade(255, 99, 0), _frost = Shade(0, 187, 255), _lightning = Shade(255, 255, 0);
    private static readonly Color _poison = Shade(15, 152, 67), _dark = Shade(79, 10, 45), _holy = Shade(219, 219, 177);

    /// <summary>The colour of numbers and effects of that damage type.</summary>
    public static Color GetColorForUI(this DamageType type) => type switch
    {
        DamageType.Fire => _fire,
        DamageType.Freeze => _frost,
        DamageType.Lightning => _lightning,
        DamageType.Poison => _poison,
        DamageType.Dark => _dark,
        DamageType.Holy => _holy,
        _ => Color.White,
    };

    private static Color Shade(float red, float green, float blue) => new(red / 255, green / 255, blue / 255);
}
