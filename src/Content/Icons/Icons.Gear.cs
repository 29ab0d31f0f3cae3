/*
 * Supplies the sprites for the general kinds of gear, weapons first, then clothes and jewellery.
 * Each comes from one Draw call, run once with the class's other static initialisers, and none
 * reads another icon. Within a string the parts are stacked from back to front, so what crosses or
 * holds something else comes later in the text.
 */
namespace Quendal.Content;

/// <summary>Weapons, clothes and jewellery.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Bow lays down the string, then the wood, then the arrow across both. Dagger's darker half
    /// ends at 27, 37, the midpoint between 33, 43 and 21, 31. Coat's belt runs from 17 to 17 + 30
    /// = 47, exactly the width of the skirt, and the buckle shares its centre at 32, 45. Amulet's
    /// chain reaches down to y 36 and the pendant starts at 31, so the pendant has to follow the
    /// chain to cover the join.
    /// </summary>
    public static readonly Sprite
        Bow = Draw("Bow",
            "#fff1d6 M7 8 L9 6 L10 52 L58 55 L56 57.5 L7.5 55Z|#b5713a M5 3 C40 1 63 24 61 59 L53 58 C52 31 33 12 6 11Z|"
            + "#e8bd80 M8 52 L49 11 L53 15 L12 56Z|#dfe9fa M62 2 L57 21 L43 7Z|#ff8136 M4 50 L14 41 L16 48 L23 50 L14 60 L11 53Z"),
        Axe = Draw("Axe",
            "#a9713f M35 3 L43 8 L13 62 L5 57Z|#9fb0d0 M28 8 L42 15 C49 18 56 17 62 14 C65 30 56 45 42 49 C43 41 40 33 35 28 L22 20Z|"
            + "#eef4ff M62 14 C65 30 56 45 42 49 L42 42 C51 38 57 28 56 16Z|#5e3a24 M12 45 L20 49.5 L17 55 L9 50.5Z"),
        Dagger = Draw("Dagger",
            "#dfe9fa M57 7 L55 20 L33 43 L21 31 L44 9Z|#9fb7dc M57 7 L55 20 L33 43 L27 37Z|#ffc03a M16 30 L34 48 L28 54 L10 36Z|"
            + "#8a5330 M17 42 L22 47 L12 58 L6 52Z"),
        Staff = Draw("Staff",
            "#8a5330 M6 55 L36 22 L43 28 L13 61Z|#ffc03a M28 18 C30 32 42 38 52 34 L49 41 C34 45 22 34 22 21Z|#5fe0ff E(43,19,15,15)|"
            + "#d9fbff E(38,14,5,5)"),
        Coat = Draw("Coat",
            "#a9713f M20 5 L26 10 H38 L44 5 L61 18 L54 33 L47 29 V59 H17 V29 L10 33 L3 18Z|#f0cf98 M26 10 H38 L32 32Z|#5e3a24 R(17,42,30,6,1)|"
            + "#ffc03a R(27,40,10,10,2)"),
        Plate = Draw("Plate",
            "#9fb0d0 M18 6 L26 12 H38 L46 6 L58 14 L52 30 V46 L40 59 H24 L12 46 V30 L6 14Z|#dfe9fa M20 18 H44 V32 L32 40 L20 32Z|#ffc03a S(32,26,8,4,4)"),
        Boots = Draw("Boots", "#a9713f M20 5 H43 V33 L55 41 Q61 45 61 52 V58 H18Z|#5e3a24 R(15,50,48,10,3)|#e0a868 R(17,4,29,10,4)|#ffc03a R(26,24,11,8,2)"),
        Ring = Draw("Ring", "#ffc43a O(32,40,22,21,8)|#3fc0f5 M32 2 L45 13 L39 27 H25 L19 13Z|#c9f5ff M32 2 L36 13 L32 27 L25 27 L19 13Z"),
        Amulet = Draw("Amulet", "#ffc43a O(32,19,22,17,5)|#ffc43a E(32,46,15,15)|#e0508a E(32,46,9,9)|#ffc0dc E(29,43,3,3)");
}
