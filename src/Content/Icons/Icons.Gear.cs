namespace Quendal.Content;

/// <summary>Weapons, clothes and jewellery.</summary>
internal static partial class Icons
{
    public static readonly Sprite
        Bow = Draw("Bow",
            "#fff1d6 M7 12 L11 8 L57 53 L53 57Z|#b5713a M6 5 C40 1 63 24 59 58 L50 57 C51 31 35 13 6 14Z|#ffc03a M39 12 L52 25 L45 31 L33 19Z"),
        Axe = Draw("Axe",
            "#8a5330 M44 6 L50 12 L14 61 L7 55Z|#b9c8e6 M28 10 C40 1 56 6 62 24 C63 34 60 42 54 48 C51 36 43 26 30 22Z|"
            + "#e6eefa M50 10 C58 14 62 24 62 30 C62 38 59 44 54 48 C56 34 55 20 50 10Z"),
        Mace = Draw("Mace", "#8a5330 M7 52 L36 22 L43 29 L14 59Z|#9fb0d0 S(43,21,20,13,8)|#dfe9fa E(43,21,8,8)|#ffc03a M24 33 L31 40 L27 44 L20 37Z"),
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
        Cap = Draw("Cap", "#5f8f4a M8 42 C8 20 18 8 32 8 C46 8 56 20 56 42Z|#86b86a M14 38 C16 22 24 14 32 14 L32 38Z|#c48a52 R(3,39,58,13,6)"),
        Boots = Draw("Boots", "#a9713f M20 5 H43 V33 L55 41 Q61 45 61 52 V58 H18Z|#5e3a24 R(15,50,48,10,3)|#e0a868 R(17,4,29,10,4)|#ffc03a R(26,24,11,8,2)"),
        Ring = Draw("Ring", "#ffc43a O(32,40,22,21,8)|#3fc0f5 M32 2 L45 13 L39 27 H25 L19 13Z|#c9f5ff M32 2 L36 13 L32 27 L25 27 L19 13Z"),
        Amulet = Draw("Amulet", "#ffc43a O(32,19,22,17,5)|#ffc43a E(32,46,15,15)|#e0508a E(32,46,9,9)|#ffc0dc E(29,43,3,3)");
}
