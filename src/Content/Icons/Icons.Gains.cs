namespace Quendal.Content;

/// <summary>"More of it", said without an arrow, which in the town would read as a badge.</summary>
internal static partial class Icons
{
    public static readonly Sprite
        StrongArm = Draw("StrongArm",
            "#f5b080 M3 36 C10 25 26 24 35 35 C37 29 37 25 35 21 L24 21 C18 17 20 5 28 3 H41 C52 12 62 38 60 52 C50 62 20 61 3 55Z|"
            + "#d98450 M35 35 C38 39 38 43 37 46 C35 41 31 37 27 35Z R(27,12,2.2,9,1) R(32,12,2.2,8,1)|#8a5330 M35 22 L49 14 L53 22 L37 30Z|"
            + "#1fa99c R(1,31,12,28,4)"),
        CoinStacks = Draw("CoinStacks",
            "#e68a1e R(27,10,32,44,6)|#a85a14 R(27,21,32,2,0) R(27,29,32,2,0) R(27,37,32,2,0) R(27,45,32,2,0)|#ffd768 E(43,11,16,6.5)|"
            + "#ffc43a E(22,42,19,19)|#e68a1e E(22,42,14,14)|#ffd768 S(22,42,11.5,5,4)");
}
