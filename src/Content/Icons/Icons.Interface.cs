/*
 * Provides the sprites for buttons, menu pages and small status marks, built once by Draw and read
 * from then on. The three mouse signs are put together from the constant MouseBody and a highlight
 * added at its end; the others are written out whole. Pairs such as Next and Previous are mirrored
 * by hand about x 32, so an edit to one needs the matching edit in the other.
 */
namespace Quendal.Content;

/// <summary>Buttons, pages and states.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Ends without a bar, so whatever is appended must begin with one, or the next colour would
    /// run into the last path. As a constant it is joined at compile time and does not depend on
    /// the order in which static fields are initialised. The two buttons are closed paths of their
    /// own, and MouseHold and MouseHoldRight repeat one of them exactly to recolour it; a changed
    /// button must be changed there too.
    /// </summary>
    private const string MouseBody =
        "#fff1d6 M30 5 V27 H13 C13 14 19 6 30 5Z M34 5 V27 H51 C51 14 45 6 34 5Z M13 31 H51 V41 C51 53 43 60 32 60 C21 60 13 53 13 41Z";

    /// <summary>
    /// HalfStar lays a gold left half over the whole grey star. Its six points are worked out from
    /// S(32,34,29,13.5,5): the top is 34 - 29 = 5 and the bottom notch 34 + 13.5 = 47.5, so new
    /// star numbers mean new points. Reroll's second arrow is the first turned half round, x and y
    /// both taken from 64: 30, 7 becomes 34, 57. MouseWheel's highlight is inset by 3 on each side,
    /// from 25, 10 to 28, 13. In Reroll the space after A15 keeps two radii from running together.
    /// </summary>
    public static readonly Sprite
        Pause = Draw("Pause", "#fff1d6 R(13,10,14,44,5) R(37,10,14,44,5)"),
        Faster = Draw("Faster", "#fff1d6 M9 12 L33 32 L9 52Z M33 12 L57 32 L33 52Z"),
        Pointer = Draw("Pointer", "#fff1d6 M7 4 L53 33 L32 37 L22 57Z"),
        MouseHold = Draw("MouseHold", MouseBody + "|#ffb52e M30 5 V27 H13 C13 14 19 6 30 5Z"),
        MouseWheel = Draw("MouseWheel", MouseBody + "|#4a3566 R(25,10,14,24,7)|#ffb52e R(28,13,8,18,4)"),
        MouseHoldRight = Draw("MouseHoldRight", MouseBody + "|#ffb52e M34 5 V27 H51 C51 14 45 6 34 5Z"),
        Reroll = Draw("Reroll",
            "#fff1d6 M30 7 A25 25 0 0 1 56 27 L63 26 L51 42 L38 29 L46 28 A15 15 0 0 0 30 17Z M34 57 A25 25 0 0 1 8 37 L1 38 L13 22 L26 35 L18 36 A15 "
            + "15 0 0 0 34 47Z"),
        Lock = Draw("Lock",
            "#aab8d2 M17 32 V21 A15 15 0 0 1 47 21 V32 H39 V21 A7 7 0 0 0 25 21 V32Z|#ffbf3a R(10,28,44,31,7)|"
            + "#6a3d1c E(32,41,5,5) R(29.8,42,4.4,10,2)"),
        Settings = Draw("Settings", "#c3cde3 G(32,32,29,22,8)|#5b6580 E(32,32,9.5,9.5)"),
        FullScreen = Draw("FullScreen",
            "#c3cde3 R(4,9,56,38,6) M25 46 H39 L42 57 H22Z|#4a3566 R(9,14,46,28,3)|#fff1d6 M13 18 H25 L13 30Z M51 38 H39 L51 26Z"),
        Speaker = Draw("Speaker", "#c3cde3 M5 23 H17 L34 9 V55 L17 41 H5Z|#ffd04a M40 22 Q48 32 40 42 L45 47 Q57 32 45 17Z"),
        Note = Draw("Note", "#b98aff M20 13 L55 5 V19 L27 25 V48 H20Z M48 8 H55 V42 H48Z|#d9bcff E(17,49,11,8.5) E(45,42,11,8.5)"),
        Quests = Draw("Quests",
            "#fff0cf R(13,9,38,46,3)|#dba766 R(7,5,50,11,5.5) R(7,48,50,11,5.5)|#b98a52 R(20,22,24,4,2) R(20,30,24,4,2)|#e8483f R(20,38,15,4,2)"),
        Daily = Draw("Daily",
            "#fff3dc R(7,11,50,48,8)|#f0493f M15 11 H49 Q57 11 57 19 V27 H7 V19 Q7 11 15 11Z|#5e3a6a R(18,5,6,14,3) R(40,5,6,14,3)|"
            + "#ffbe32 S(32,43,13,6,5)"),
        Shop = Draw("Shop",
            "#c0793f M21 17 H43 C60 30 60 59 32 59 C4 59 4 30 21 17Z|#e8a25c M17 5 L25 10 L32 5 L39 10 L47 5 L43 18 H21Z|#f0453f R(18,15,28,6,3)|"
            + "#ffc93e E(32,40,11,11)|#e58c1e S(32,40,8,3.5,4)"),
        Hero = Draw("Hero",
            "#c9d5ea M32 12 C16 12 9 21 9 35 V54 Q9 59 14 59 H25 V43 H19 V33 H45 V43 H39 V59 H50 Q55 59 55 54 V35 C55 21 48 12 32 12Z|"
            + "#ef4640 M26 3 C36 0 50 4 56 15 C48 10 42 11 38 16 H26Z|#ffc33a R(28.5,14,7,20,2)"),
        World = Draw("World",
            "#9d90b5 M4 58 V20 H11 V26 H17 V20 H24 V31 H40 V20 H47 V26 H53 V20 H60 V58Z|#ef4640 M32 3 L46 9 L32 15Z|#c7bbd8 M24 58 V22 H40 V58Z|"
            + "#8d5a34 R(30,2,3.5,20,1.5)|#2f1d3d M25 58 V46 A7 7 0 0 1 39 46 V58Z"),
        Events = Draw("Events",
            "#ffc43a M17 6 H47 V23 C47 36 41 42 32 42 C23 42 17 36 17 23Z|"
            + "#f09c24 M17 11 H6 C5 24 10 31 20 32 L18 26 C13 25 12 21 12 17 H17Z M47 11 H58 C59 24 54 31 44 32 L46 26 C51 25 52 21 52 17 H47Z|"
            + "#e68a1e R(28,41,8,9,0)|#8f5a34 R(16,49,32,10,3)|#fff0b0 S(32,21,10,4.6,5)"),
        Perks = Draw("Perks", "#7d6aa8 M29 14 H35 L52 46 L46 50 L32 25 L18 50 L12 46Z|#ffd04a E(32,13,11,11)|#35cdb8 E(13,48,11,11)|#ff6f86 E(51,48,11,11)"),
        Plus = Draw("Plus", "#fff6e0 R(26,8,12,48,4) R(8,26,48,12,4)"),
        Next = Draw("Next", "#fff1d6 M20 8 L30 4 L52 32 L30 60 L20 56 L34 32Z"),
        Previous = Draw("Previous", "#fff1d6 M44 8 L34 4 L12 32 L34 60 L44 56 L30 32Z"),
        Close = Draw("Close", "#fff1d6 M14 5 L32 23 L50 5 L59 14 L41 32 L59 50 L50 59 L32 41 L14 59 L5 50 L23 32 L5 14Z"),
        Clock = Draw("Clock", "#fff1d6 E(32,32,27,27)|#4a3566 E(32,32,20,20)|#fff1d6 R(29.5,17,5,18,2) R(29.5,30,15,5,2)"),
        Crown = Draw("Crown", "#ffc43a M6 16 L20 30 L32 8 L44 30 L58 16 L53 54 H11Z|#f0453f E(32,43,5,5)|#5fe0ff E(19,44,3.4,3.4) E(45,44,3.4,3.4)"),
        Star = Draw("Star", "#ffd23f S(32,34,29,13.5,5)"),
        HalfStar = Draw("Half star", "#9488bc S(32,34,29,13.5,5)|#ffd23f M32 5 L24.1 23.1 L4.4 25 L19.2 38.2 L15 57.5 L32 47.5Z"),
        Doze = Draw("Doze", "#d6e8ff M11 8 H53 V20 L30 44 H53 V56 H11 V44 L34 20 H11Z"),
        Awake = Draw("Awake", "#fff6e0 E(17,32,15,19) E(47,32,15,19)|#2f1d3d E(19,34,6.5,9) E(45,34,6.5,9)"),
        Startled = Draw("Startled", "#ffd23f M23 3 H41 L38 41 H26Z E(32,53,8,8)");
}
