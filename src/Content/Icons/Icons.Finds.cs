/*
 * Draws the things a player picks up, from keys and tickets to food, as layered sprites made once
 * when the class is initialised. The name given to Draw is plain text, so renaming a field does
 * not change it. Borders are made by laying a smaller shape over a larger one, with the inset
 * worked out by hand. Ribbons and braces run on beneath the layer that covers their ends, so the
 * order of layers hides the joins.
 */
namespace Quendal.Content;

/// <summary>What chests, rocks and creatures give.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Ticket's notches run from y 26 to 39, a distance of 13, so the arc radius of 6.5 gives an
    /// exact half circle; change both together. Card's inner panel is inset by 6: 11 + 6 = 17 and
    /// 42 - 12 = 30. Crate's brace spans x 14 to 50 while the side posts cover 6 to 16 and 48 to
    /// 58, so the posts must come after it to hide its ends. SoulShard's light and dark facets meet
    /// at 29, 30, and what they leave bare shows the base colour.
    /// </summary>
    public static readonly Sprite
        SoulShard = Draw("SoulShard", "#a85cff M34 2 L49 22 L42 56 L27 62 L14 30Z|#e3c4ff M34 2 L29 30 L14 30Z|#7a35d0 M34 2 L49 22 L42 56 L29 30Z"),
        Ticket = Draw("Ticket", "#ffd98a M4 15 H60 V26 A6.5 6.5 0 0 0 60 39 V50 H4 V39 A6.5 6.5 0 0 0 4 26Z|#f0493f S(32,33,14,7,5)"),
        Medal = Draw("Medal", "#f0493f M16 3 H48 L39 30 H25Z|#ffc43a E(32,42,19,19)|#fff0b0 S(32,42,13,6,5)"),
        Card = Draw("Card", "#6a4fb0 R(11,3,42,58,7)|#9a80e0 R(17,9,30,46,4)|#ffd56a S(32,32,13,6,5)"),
        Seal = Draw("Seal", "#c8304a G(32,32,30,25,10)|#f0667a E(32,32,18,18)|#c8304a S(32,32,12,5.5,5)"),
        Keepsake = Draw("Keepsake",
            "#ffc43a O(32,17,20,14,5)|#ffc43a M32 61 C15 51 10 40 13 33 C17 24 28 25 32 33 C36 25 47 24 51 33 C54 40 49 51 32 61Z|#ff6a7a E(32,42,7,7)"),
        LampSeed = Draw("LampSeed",
            "#ffd45a M32 14 C47 22 52 39 43 52 C38 60 26 60 21 52 C12 39 17 22 32 14Z|#fff6c8 E(32,42,8,11)|"
            + "#4fae4a M31 17 C28 6 40 -1 54 4 C52 15 42 20 31 17Z"),
        Key = Draw("Key", "#ffc43a O(20,20,17,17,9)|#ffc43a M27 33 L33 27 L61 55 L55 61Z M40 52 L49 43 L57 51 L48 60Z M31 43 L39 35 L46 42 L38 50Z"),
        Token = Draw("Token", "#d9a05a E(32,32,30,30)|#8a5a34 E(32,32,24,24)"),
        Insignia = Draw("Insignia",
            "#c8a04a M32 2 L59 11 V34 C59 48 46 58 32 63 C18 58 5 48 5 34 V11Z|#5a3a7a M32 10 L52 17 V34 C52 44 42 51 32 55 C22 51 12 44 12 34 V17Z"),
        Blood = Draw("Blood", "#e8304a M32 3 C40 19 53 28 53 42 C53 54 43 61 32 61 C21 61 11 54 11 42 C11 28 24 19 32 3Z|#ff9aa4 E(23,42,5,8)"),
        Gift = Draw("Gift",
            "#e2574c R(8,28,48,31,4)|#ff8070 R(4,17,56,14,3)|#ffd45a R(27,17,10,42,0)|"
            + "#ffd45a M32 18 C17 18 12 2 23 3 C30 4 32 12 32 18 C32 12 34 4 41 3 C52 2 47 18 32 18Z"),
        Lantern = Draw("Lantern",
            "#f5b93c O(32,8,7,7,3)|#ffa82c M14 24 H50 L44 53 H20Z|#ffe58a M23 24 H41 L38.5 53 H25.5Z|"
            + "#ffffff M32 30 C39 39 37 48 32 48 C27 48 25 39 32 30Z|#5f5688 M26 12 H38 L54 23 V27 H10 V23Z M17 51 H47 L43 61 H21Z"),
        Crate = Draw("Crate",
            "#d09350 R(6,7,52,51,4)|#9a6232 M14 16 H23 L50 43 V50 H42 L14 23Z|#a9713f R(6,7,52,10,3) R(6,48,52,10,3) R(6,7,10,51,3) R(48,7,10,51,3)"),
        Broth = Draw("Broth",
            "#9a6a44 M4 29 H60 C60 48 48 59 32 59 C16 59 4 48 4 29Z|#f5a84a E(32,29,26,9)|#fff0c0 E(23,28,6,3) E(42,30,6,3)|#5f9a3a E(32,26,5,2.4)"),
        Pie = Draw("Pie",
            "#c47a34 M7 31 H57 L51 54 Q50 58 45 58 H19 Q14 58 13 54Z|#f5c06a M3 32 C5 16 18 9 32 9 C46 9 59 16 61 32Z|"
            + "#a85a24 M22 17 L26 26 H19Z M32 15 L36 24 H28Z M43 17 L46 26 H39Z"),
        Cheese = Draw("Cheese",
            "#ffd65a M3 36 L45 9 C56 14 61 24 61 36Z|#ffc02c R(3,34,58,22,3)|#d98a1e E(17,45,6,5) E(38,47,7,5) E(52,42,4,4)|#e8a52a E(44,25,6,5)"),
        Cake = Draw("Cake",
            "#f5dcc0 M6 32 H58 V54 Q58 59 52 59 H12 Q6 59 6 54Z|"
            + "#ff8fb4 M6 32 C6 19 58 19 58 32 V41 C52 47 47 36 41 42 C36 49 30 36 25 42 C19 49 12 38 6 43Z|#f0303f E(32,15,9,9)|#ffb0b8 E(29,12,2.6,2.6)");
}
