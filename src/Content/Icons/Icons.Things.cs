/*
 * Builds the pictures of collected things once, from strings of coloured shapes, when the static
 * class is initialised. Each initialiser uses only Draw and literals, so it needs no other icon to
 * exist first.
 */
namespace Quendal.Content;

/// <summary>What one collects, carries and finds.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Layers are split by |, each a colour and its shapes, and later ones cover earlier ones:
    /// Coin's 19.5 disc lies on its 26 disc. Door's R(30.5,13,3,45,0) starts at y 13 and is 45
    /// high, so it ends at 58, level with the door's foot.
    /// </summary>
    public static readonly Sprite
        Coin = Draw("Coin", "#ffc43a E(32,32,26,26)|#e68a1e E(32,32,19.5,19.5)|#ffd768 S(32,32,16,7,4)"),
        Gem = Draw("Gem", "#2fb0f5 M17 11 H47 L59 27 L32 58 L5 27Z|#8fe4ff M17 11 L23 27 H5Z|#c9f5ff M17 11 H47 L41 27 H23Z|#56cbff M23 27 H41 L32 58Z"),
        Skull = Draw("Skull",
            "#fff0d3 M32 6 C15 6 7 17 7 30 C7 38 11 43 17 46 V53 Q17 57 21 57 H43 Q47 57 47 53 V46 C53 43 57 38 57 30 C57 17 49 6 32 6Z|"
            + "#3a2140 E(21.5,31,7.5,8.5) E(42.5,31,7.5,8.5)|#3a2140 M32 38 L27.5 46 H36.5Z|#3a2140 R(25,50,2.6,8,1) R(31,50,2.6,8,1) R(37,50,2.6,8,1)"),
        Potion = Draw("Potion",
            "#ff4358 M25 16 H39 V26 C50 31 55 38 55 45 C55 54 47 60 32 60 C17 60 9 54 9 45 C9 38 14 31 25 26Z|#ffd9de R(22,10,20,9,3)|"
            + "#c48a52 R(25,3,14,9,3)|#ffb0b8 E(21,43,4,7)"),
        Chest = Draw("Chest",
            "#b4622e R(6,27,52,31,5)|#cf7a3a M6 28 V22 C6 12 13 7 22 7 H42 C51 7 58 12 58 22 V28Z|"
            + "#ffc63e R(13,8,7,50,0) R(44,8,7,50,0) R(6,25,52,6,0)|#ffe08a R(25,21,14,17,4)|#5e2f1c E(32,29,3,3.4)"),
        Door = Draw("Door",
            "#9a8fae M8 58 V28 C8 13 18 5 32 5 C46 5 56 13 56 28 V58Z|#a5612f M16 58 V29 C16 18 23 13 32 13 C41 13 48 18 48 29 V58Z|"
            + "#d08a4a R(30.5,13,3,45,0)|#ffd05a E(39,38,3,3)");
}
