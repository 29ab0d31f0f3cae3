/*
 * Draws the town's interface pictures from strings of coloured layers, which Draw hands to
 * IconPaint.Sprite under the given name. The results are static fields, made once and then shared
 * by whoever reads them. No initialiser here refers to another icon, which matters because C#
 * fixes no order between field initialisers in separate files of a partial class.
 */
namespace Quendal.Content;

/// <summary>The town's buttons, marks and prompts.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Coordinates lie on a square of about 64 units, with y growing downwards. R takes left, top,
    /// width, height and corner radius: Sort's bars keep left 5 and step down by 18 (9, 27, 45)
    /// while their widths shrink by 16 (54, 38, 22). E takes a centre and two radii: HoldOut's two
    /// red bars meet over (32,31), the centre of both its discs, so they have to move together.
    /// WaveAfterWave is one band drawn three times, each y 18 less than before (46, 28, 10), so a
    /// change to its curve belongs in all three layers.
    /// </summary>
    public static readonly Sprite
        Info = Draw("Info", "#fff1d6 E(32,11,8,8) R(25,25,14,35,4)"),
        Sort = Draw("Sort", "#fff1d6 R(5,9,54,11,4) R(5,27,38,11,4) R(5,45,22,11,4)"),
        Talk = Draw("Talk", "#63bdf7 R(3,7,58,40,14) M14 44 L32 44 L12 60Z|#fff1d6 E(18,27,4.5,4.5) E(32,27,4.5,4.5) E(46,27,4.5,4.5)"),
        Letter = Draw("Letter", "#f0dcb4 R(3,12,58,42,6)|#fff6e4 M5 14 H59 L32 38Z|#e2413f E(32,36,8,8)"),
        Tick = Draw("Tick", "#7ddb45 M4 35 L14 24 L25 35 L50 8 L61 19 L25 57Z"),
        Pin = Draw("Pin", "#ffd95a M12 6 H52 V26 L32 60 L12 26Z"),
        Rise = Draw("Rise", "#ffffff M32 4 L58 34 H43 V58 H21 V34 H6Z"),
        Cloud = Draw("Cloud",
            "#bfe6ff E(15,39,13,13) E(31,27,17,17) E(49,38,14,14) R(14,34,36,18,0)|#f2fbff E(26,21,7,5)|#2b8fe6 M32 25 L43 37 H36 V47 H28 V37 H21Z"),
        NoNotices = Draw("NoNotices",
            "#fff1d6 M16 13 L46 10 L49 50 L19 53Z|#a9713f R(22,22,20,3.5,1.5) R(22.5,30,20,3.5,1.5) R(23,38,13,3.5,1.5)|"
            + "#e8182f O(32,32,31,31,7.5)|#e8182f M15 11 L53 49 L49 53 L11 15Z"),
        Glove = Draw("Glove",
            "#f0dcc0 R(29,20,11,20,5.5) R(38,23,11,20,5.5) R(47,27,10,19,5)|"
            + "#fff6e8 M19 7 C19 -1 31 -1 31 7 V32 C40 33 50 35 57 38 C57 46 54 50 51 54 H25 C18 49 11 42 6 35 C3 29 10 25 14 29 L19 34Z|"
            + "#dcc4a4 R(32,39,2.4,9,1.2) R(39,40,2.4,8,1.2) R(46,41,2.4,7,1.2)|#1fa99c R(22,52,32,10,4)"),
        HealthAndArmour = Draw("HealthAndArmour",
            "#8fb4e8 M32 3 L58 10 V30 C58 46 46 56 32 62 C18 56 6 46 6 30 V10Z|#3f5c96 M32 9 L52 14.5 V30 C52 42 43 50 32 55.5 C21 50 12 42 12 30 V14.5Z|"
            + "#ff4f5e M32 48 C17 38 15 29 16.5 25 C19 17 28 17 32 24.5 C36 17 45 17 47.5 25 C49 29 47 38 32 48Z|#ffb9b4 E(23.5,25,3.2,2.4)"),
        HoldTheLamp = Draw("HoldTheLamp",
            "#dfe9fa M2 2 L14 5 L56 49 L49 56 L5 14Z M62 2 L59 14 L15 56 L8 49 L50 5Z|#8a5330 E(7,57,5,5) E(57,57,5,5)|"
            + "#ffc93a O(32,11,7,7,3.5) R(21,21,22,28,3)|#fff6c8 E(32,35,6,9)|#5a4f78 R(18,15,28,8,4) R(18,46,28,10,4) R(20,20,4,28,0) R(40,20,4,28,0)"),
        WalkTheGrate = Draw("WalkTheGrate",
            "#b9c8e6 M5 47 L13 17 L22 47Z M42 47 L51 17 L59 47Z|#e6eefa M21 47 L32 4 L43 47Z|#9fb0d0 M32 4 L43 47 H32Z|#e2413f R(2,44,60,15,4)|"
            + "#ffd45a M11 47 H18 L13 56 H6Z M25 47 H32 L27 56 H20Z M39 47 H46 L41 56 H34Z M53 47 H59 L55 56 H48Z"),
        HoldOut = Draw("HoldOut",
            "#7fa8e8 M32 2 L59 9 V30 C59 46 47 57 32 62 C17 57 5 46 5 30 V9Z|#2f4c8c E(32,31,20,20)|#fff1d6 E(32,31,15.5,15.5)|"
            + "#e2413f R(30,19,4,14,2) R(30,29,12,4,2)"),
        WaveAfterWave = Draw("WaveAfterWave",
            "#2b6fd0 M2 46 C10 32 22 32 32 42 C42 52 52 50 62 38 V50 C52 62 42 64 32 54 C22 44 10 46 2 58Z|"
            + "#58b4ff M2 28 C10 14 22 14 32 24 C42 34 52 32 62 20 V32 C52 44 42 46 32 36 C22 26 10 28 2 40Z|"
            + "#dff2ff M2 10 C10 -4 22 -4 32 6 C42 16 52 14 62 2 V14 C52 26 42 28 32 18 C22 8 10 10 2 22Z"),
        QuickHands = Draw("QuickHands",
            "#d09350 R(4,16,46,44,4)|#9a6232 M11 24 H19 L43 46 V53 H36 L11 31Z|#a9713f R(4,16,46,9,3) R(4,51,46,9,3) R(4,16,9,44,3) R(41,16,9,44,3)|"
            + "#ffd04a S(45,18,19,9,8)|#fff6e4 S(45,18,10,5,8)");
}
