/*
 * Gives a run its basic signs, from health and armour to the kinds of damage, each a sprite built
 * once from a string and then only read. The colours are flat, so light and shade come from laying
 * a paler or darker shape over part of the one below. Such a shape repeats corner points of the
 * lower one, and moving a corner in one layer alone leaves a gap or a stray edge. Some signs are
 * one figure recoloured or shifted, which ties their numbers together.
 */
namespace Quendal.Content;

/// <summary>What a run is about: life, damage, abilities.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Shield and HolyShield share their outer outline; Shield splits the inner field along x 32
    /// into a light and a dark half. The second figure of Guards is the first moved 26 to the
    /// right, 19 to 45 and 12 to 38, and comes later so that it stands in front. Sword's darker
    /// half ends at 24, 40, the midpoint of the blade's base between 30, 46 and 18, 34. Dark is a
    /// crescent because its two arcs have opposite sweep flags, 0 and then 1, and so bulge to the
    /// same side of the line between their ends.
    /// </summary>
    public static readonly Sprite
        Heart = Draw("Heart", "#ff4f5e M32 57 C8 41 5 27 7 20 C11 8 26 8 32 20 C38 8 53 8 57 20 C59 27 56 41 32 57Z|#ffb9b4 E(19,21,5.5,4)"),
        Shield = Draw("Shield",
            "#7fa3d8 M32 5 L55 12 V30 C55 45 45 54 32 60 C19 54 9 45 9 30 V12Z|#b9d3f5 M32 12 L48 17 V30 C48 41 41 48 32 52.5Z|"
            + "#5d80b8 M32 12 L16 17 V30 C16 41 23 48 32 52.5Z"),
        Guards = Draw("Guards",
            "#5d80b8 E(19,19,11,12) M4 58 C4 41 10 34 19 34 C28 34 34 41 34 58Z|#b9d3f5 E(45,19,11,12) M30 58 C30 41 36 34 45 34 C54 34 60 41 60 58Z|"
            + "#1d0f2e R(12,17,14,4,2) R(38,17,14,4,2)"),
        Guard = Draw("Guard", "#b9d3f5 E(32,19,14,15) M12 60 C12 42 20 35 32 35 C44 35 52 42 52 60Z|#1d0f2e R(23,17,18,5,2)"),
        HolyShield = Draw("HolyShield",
            "#f5a82c M32 5 L55 12 V30 C55 45 45 54 32 60 C19 54 9 45 9 30 V12Z|#ffd95a M32 12 L48 17 V30 C48 41 41 48 32 52.5 C23 48 16 41 16 30 V17Z|"
            + "#fffbe6 S(32,31,14,6,8)"),
        Experience = Draw("Experience", "#63d0ff S(32,34,29,13.5,5)"),
        Curse = Draw("Curse",
            "#a24bf2 M32 12 C46 12 56 24 60 33 C56 43 46 54 32 54 C18 54 8 43 4 33 C8 24 18 12 32 12Z|#f4e2ff E(32,33,15,15)|#6a1fb5 E(32,33,9,10)|"
            + "#1d0f2e E(32,33,3.5,9)"),
        Sword = Draw("Sword",
            "#dfe9fa M59 5 L56 21 L30 46 L18 34 L43 8Z|#9fb7dc M59 5 L56 21 L30 46 L24 40Z|#ffc03a M13 29 L35 51 L29 57 L7 35Z|"
            + "#8a5330 M15 43 L21 49 L13 57 L7 51Z|#ffc03a E(9,55,5.5,5.5)"),
        Volley = Draw("Volley",
            "#fff3dc M32 3 L43 19 H36 V47 H28 V19 H21Z|#ffb14a M13 17 L22 31 H17 V55 H9 V31 H4Z M51 17 L60 31 H55 V55 H47 V31 H42Z|"
            + "#ff8136 M28 47 H36 V60 L32 55 L28 60Z"),
        Lance = Draw("Lance",
            "#fff3dc M32 2 L46 22 H38 V50 H26 V22 H18Z|#ff8136 M26 50 H38 V62 L32 57 L26 62Z|#ffb14a M11 30 H53 V36 H11Z M11 41 H53 V47 H11Z"),
        Toll = Draw("Toll",
            "#fff3dc M32 8 C43 8 46 17 47 28 C48 37 51 40 55 45 H9 C13 40 16 37 17 28 C18 17 21 8 32 8Z|#ffb14a M9 45 H55 V51 H9Z E(32,55,6,6) E(32,7,5,5)"),
        Shot = Draw("Shot", "#e8285c S(32,32,31,13,4)|#fff3f5 E(32,32,8,8)"),
        Dash = Draw("Dash",
            "#2fc7b4 M22 6 H44 V30 L56 39 Q60 42 60 49 V55 H20Z|#14807c M20 49 H60 V57 H20Z|#fff1d0 M18 12 L3 10 L8 17 L2 20 L9 26 L4 31 L18 32Z|"
            + "#ffc03a R(20,6,26,7,2)"),
        Physical = Draw("Physical", "#fff1d6 S(32,32,30,13,7)|#ffb25a S(32,32,16,8,7)"),
        Fire = Draw("Fire",
            "#ff7326 M34 3 C37 16 53 23 53 40 C53 53 43 61 32 61 C20 61 11 53 11 40 C11 30 17 25 20 17 C23 23 25 27 29 28 C31 21 29 11 34 3Z|"
            + "#ffd04a M33 31 C40 37 43 42 43 48 C43 55 38 59 32 59 C26 59 21 55 21 48 C21 41 29 39 33 31Z"),
        Freeze = Draw("Freeze",
            "#7fdcff M32 3 L42 19 L39 58 H25 L22 19Z|#d9f7ff M32 3 L32 58 H25 L22 19Z|#4fb2f0 M50 22 L57 33 L50 58 H40 L43 30Z|"
            + "#a9ecff M14 25 L21 33 L25 58 H14 L7 36Z"),
        Lightning = Draw("Lightning", "#ffdd3c M38 3 L12 36 H27 L22 61 L53 25 H36Z|#fff3a8 M38 3 L12 36 H21 L41 8Z"),
        Poison = Draw("Poison",
            "#83d83c M32 4 C40 19 52 27 52 41 C52 53 43 60 32 60 C21 60 12 53 12 41 C12 27 24 19 32 4Z|#d8ff9a E(24,42,5,6)|"
            + "#3f8a26 E(38,36,4,4) E(41,47,2.6,2.6)"),
        Dark = Draw("Dark", "#9a56f0 M43 6 A27 27 0 1 0 58 43 A21 21 0 1 1 43 6Z|#e3c4ff S(48,21,9,3,4)"),
        Holy = Draw("Holy", "#ffe58a S(32,32,30,15,8)|#fffbe6 E(32,32,11,11)");
}
