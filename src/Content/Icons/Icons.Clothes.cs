/*
 * Builds the pictures of the clothes, rings and amulets once, when the static class is
 * initialised, and keeps them in readonly fields. Each initialiser hands Draw a name and one
 * string of layers split by bars; a layer starts with its colour and goes on with path commands or
 * shape calls such as R(...) and E(...). Layers are listed from back to front, so a later one
 * covers an earlier one. The three amulets get their first layer from Cord, whose text already
 * ends in a bar, so the next colour can follow at once. No initialiser reads another icon.
 */
namespace Quendal.Content;

/// <summary>The ordinary items that are worn. The general sign of each kind is in Icons.Gear.cs.</summary>
internal static partial class Icons
{
    /// <summary>
    /// The drawings sit on a field of about 64 by 64 units, so a mirrored point is 64 - x:
    /// WorkCoat's left sleeve starts at 19, 7 and its right one at 45, 7. A box mirrors to 64 -
    /// left - width: 64 - 17 - 10 = 37. Belt, buckle and buckle hole share the middle height 38 (35
    /// + 3, 33 + 5, 36 + 2) and must move together. WickRing, EmberRing and SaltRing repeat one
    /// band, O(32,43,20,19,7). Cord draws its outer and inner loops in opposite directions, so the
    /// inner one cuts a hole and a thin band is left.
    /// </summary>
    public static readonly Sprite
        WorkCoat = Draw("WorkCoat",
            "#8a5330 M19 7 L7 14 L1 42 L12 45 L19 26Z M45 7 L57 14 L63 42 L52 45 L45 26Z|#e0a868 M1 38 L13 41 L12 48 L0 45Z M63 38 L51 41 L52 48 L64 45Z|"
            + "#b5783f M18 6 H46 L48 38 L52 60 H12 L16 38Z|#4a2a20 M24 5 H40 L33.2 24 V60 H30.8 V24Z|"
            + "#f0cf98 M24 3 L32 24 L21 20 L16 8Z M40 3 L48 8 L43 20 L32 24Z|"
            + "#8a5330 R(17,46,10,9,2) R(37,46,10,9,2)|#5e3a24 R(15,35,34,6,1)|#ffc03a R(27,33,10,10,2)|#5e3a24 R(30,36,4,4,1)"),
        RivetedMail = Draw("RivetedMail",
            "#7786a8 M18 7 L26 11 H38 L46 7 L50 28 L48 44 L52 58 L32 62 L12 58 L16 44 L14 28Z|#b9c8e6 M19 17 H45 V32 L32 40 L19 32Z|"
            + "#9fb0d0 M20 6 C8 5 1 15 2 27 L17 24Z M44 6 L47 24 L62 27 C63 15 56 5 44 6Z|#39405e M24 8 H40 C39 18 25 18 24 8Z|#8a5330 R(15,43,34,6,1)|"
            + "#ffd45a E(24,23,2,2) E(40,23,2,2) E(24,31,2,2) E(40,31,2,2) E(32,35,2,2) E(10,18,2,2) E(54,18,2,2) R(28,42,8,8,2)|"
            + "#4f5a7c R(22,51,2.4,8,1) R(31,52,2.4,8,1) R(40,51,2.4,8,1)"),
        BellPlate = Draw("BellPlate",
            "#d98f2a M19 7 H45 C50 20 47 38 55 52 H9 C17 38 14 20 19 7Z|"
            + "#ffc43a M21 5 C8 3 0 13 1 27 L18 24Z M43 5 L46 24 L63 27 C64 13 56 3 43 5Z R(6,50,52,10,4)|"
            + "#5e3418 M23 6 H41 C40 18 24 18 23 6Z|#2f8f86 M14.5 41 H49.5 L52 46 H12Z|"
            + "#fff0b0 M32 19 C38 19 38 26 39 30 L42 34 H22 L25 30 C26 26 26 19 32 19Z E(32,35,3,3)"),
        FeltCap = Draw("FeltCap",
            "#e2413f M40 34 C40 17 49 5 61 2 C63 16 56 30 44 38Z|#5f9a4a M11 44 C12 24 20 11 30 10 C40 11 48 26 50 44Z|#8a5330 M12 35 H48.5 L50 43 H11Z|"
            + "#7dbb5c M1 50 C10 40 40 43 58 35 C61 46 54 54 40 55 C24 57 12 50 1 50Z|#ffc03a E(43,38,4.5,4.5)"),
        MinersLamp = Draw("MinersLamp",
            "#f0a82c M8 45 C8 22 18 10 32 10 C46 10 56 22 56 45Z|#ffd05a R(27,6,10,22,4)|#5e3a24 M9 33 H55 L56 41 H8Z|#d9841e R(1,44,62,11,5.5)|"
            + "#69728c E(32,33,14,14)|#fff0a0 E(32,33,10,10)|#ffffff S(32,33,9,3,4)"),
        IronVisor = Draw("IronVisor",
            "#8595b8 M9 56 V30 C9 13 19 5 32 5 C45 5 55 13 55 30 V56 L32 61Z|#b9c8e6 R(28,2,8,22,3)|#c9d5ea M7 22 L32 25 L57 22 V45 L32 58 L7 45Z|"
            + "#2a2344 M13 29 L29 31 V36 L13 34Z M51 29 V34 L35 36 V31Z R(21,41,3,7,1.5) R(27,42,3,9,1.5) R(34,42,3,9,1.5) R(40,41,3,7,1.5)|"
            + "#ffc03a E(7,28,4,4) E(57,28,4,4)"),
        Clogs = Draw("Clogs",
            "#b9813f M13 12 C22 17 30 14 34 9 C42 16 53 20 62 14 C64 28 54 37 42 37 H15Z|"
            + "#e8b060 M3 29 C12 34 22 32 27 25 C36 33 48 37 58 30 C61 46 50 57 36 57 H24 L22 53 L19 57 H6 C2 48 1 38 3 29Z|"
            + "#6a3d1c M5 29 C10 24 20 22 26 25 C22 33 12 34 5 29Z|#e2413f S(38,44,7.5,4,6)|#fff0b0 E(38,44,2.4,2.4)"),
        Runners = Draw("Runners",
            "#3f8fe0 M19 14 H39 L41 30 L55 38 Q62 42 62 50 V53 H16Z|#fff1d6 R(14,49,49,9,4.5)|#ffc03a R(17,10,24,8,4)|"
            + "#fff6e4 M27 37 C14 38 6 33 7 29 L11 28 C4 26 1 21 2 18 L7 19 C2 15 1 9 2 5 C10 14 26 18 29 29Z|#ffc03a E(27,34,4.5,4.5)|"
            + "#fff1d6 M41 30 L44 32 L40 38 L37 36Z M48 34 L51 36 L47 42 L44 40Z"),
        IronSoles = Draw("IronSoles",
            "#7786a8 M12 8 H37 V30 L50 37 V52 H9Z|#b9c8e6 M9 4 H40 L38 16 H11Z M38 50 C38 38 44 34 48 35 C57 38 61 43 61 50Z|#9fb0d0 R(10,23,28,7,2)|"
            + "#454d6e M6 48 H63 V57 H56 V61 H49 V57 H43 V61 H36 V57 H24 V61 H6Z|#ffc03a E(16,10,2.2,2.2) E(33,10,2.2,2.2) E(21,39,4.5,4.5)"),
        WickRing = Draw("WickRing", "#d98a4a O(32,43,20,19,7)|#a85a2c E(32,20,15,15)|#3a2a6a E(32,20,11,11)|#ffe23f M37 2 L22 23 H30 L27 36 L43 16 H34Z"),
        EmberRing = Draw("EmberRing",
            "#ffc43a O(32,43,20,19,7)|#ff4a2c M33 0 C36 8 45 11 45 20 C45 27 39 31 32 31 C25 31 19 27 19 20 C19 15 22 12 24 8 L28 13 C30 9 30 5 33 0Z|"
            + "#ffd04a M32 14 C39 20 39 28 32 28 C25 28 25 20 32 14Z|#e68a1e M17 24 C24 30 40 30 47 24 L43 34 H21Z"),
        SaltRing = Draw("SaltRing",
            "#c3cde3 O(32,43,20,19,7)|#6fc8f5 M14 10 L24 14 L29 29 H19 L12 19Z M50 10 L52 19 L45 29 H35 L40 14Z|#c9f5ff M32 0 L40 10 L37 29 H27 L24 10Z|"
            + "#ffffff M32 0 V29 H27 L24 10Z|#8595b8 R(17,26,30,7,3)"),
        GlassAmulet = Draw("GlassAmulet",
            Cord("#c48a52") + "#5fd0f5 M32 24 C38 31 48 37 48 47 C48 56 41 62 32 62 C23 62 16 56 16 47 C16 37 26 31 32 24Z|"
            + "#ff7a2c M33 38 C42 46 41 56 32 56 C24 56 23 48 28 43 L30 46Z|#e6fbff E(22,45,2.4,5)|#ffc43a R(26,22,12,8,3)"),
        BoneAmulet = Draw("BoneAmulet",
            Cord("#8a5330") + "#e0cba8 M14 17 L21 22 C17 28 12 31 5 32Z M50 17 L59 32 C52 31 47 28 43 22Z|"
            + "#fff0d3 M32 26 C21 26 16 33 16 41 C16 47 19 50 23 52 V58 Q23 61 26 61 H38 Q41 61 41 58 V52 C45 50 48 47 48 41 C48 33 43 26 32 26Z|"
            + "#5a2a9a E(25,42,4.6,5) E(39,42,4.6,5) M32 47 L35 52 H29Z R(28,56,2,5,0) R(34,56,2,5,0)"),
        BellAmulet = Draw("BellAmulet",
            Cord("#4fae4a") + "#a9651a E(32,57,5.5,5.5)|#ffc43a M32 26 C42 26 43 36 44 45 L50 55 H14 L20 45 C21 36 22 26 32 26Z R(28,21,8,8,3)|"
            + "#3f9a4a M20 44 H44 L46.5 49 H17.5Z|#fff0b0 E(27,35,2.2,5)");

    /// <summary>The first layer of an amulet; the pendant hangs from (32, 26).</summary>
    private static string Cord(string color) => $"{color} M32 30 C4 20 6 1 32 1 C58 1 60 20 32 30Z M32 25 C53 17 51 5 32 5 C13 5 11 17 32 25Z|";
}
