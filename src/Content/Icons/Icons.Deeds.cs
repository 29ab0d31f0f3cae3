/*
 * Turns short drawing strings into the sprites for attacks, hazards and their effects, each made
 * by one call to Draw during static initialisation. The fields are readonly and no initialiser
 * reads another icon. The initialisers of all the partial declarations run as one step, so an
 * exception out of a single Draw call would surface as a TypeInitializationException and make
 * every icon unusable, not just the one with the bad string. Outlines that recur are copied as
 * text rather than shared, so a change to one has to be made by hand in its twins.
 */
namespace Quendal.Content;

/// <summary>Attacks and what makes them stronger.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Prey and Threat differ only in colour; BrokenHeart lays a crack over the outline of Heart.
    /// Target's four discs must go from large to small, radius 29, 21, 13 and 5, or the largest
    /// would hide the rest. Each glint in Orbs sits 4 up and 4 left of its ball, as 28, 8 for the
    /// ball at 32, 12. In Fangs the gum reaches down to y 15 and hides the tops of the teeth, which
    /// begin at 8. Wind is cut in the middle of a curve: without the space after C40 the next piece
    /// would make it 4047.
    /// </summary>
    public static readonly Sprite
        Arrow = Draw("Arrow", "#fff3dc M32 2 L46 22 H37 V47 H27 V22 H18Z|#ff8136 M27 44 H37 V62 L32 56 L27 62Z"),
        Prey = Draw("Prey", "#ffc43a M32 3 L59 54 C43 45 21 45 5 54Z|#fff0b0 M32 20 L41 38 C35 36 29 36 23 38Z"),
        Threat = Draw("Threat", "#ff3b4e M32 3 L59 54 C43 45 21 45 5 54Z|#ffd0c0 M32 20 L41 38 C35 36 29 36 23 38Z"),
        Wind = Draw("Wind",
            "#d9f7ff M4 17 H36 C43 17 43 9 36 10 L33 3 C54 -1 56 26 37 26 H4Z M4 32 H48 C66 32 63 58 44 56 L45 48 C54 49 54 41 47 41 H4Z M4 47 H28 C40 "
            + "47 38 63 26 62 L26 55 H4Z"),
        Whirl = Draw("Whirl", "#d0e6ff M4 5 H60 L54 19 H12Z|#9cc6f8 M14 22 H52 L46 34 H22Z|#6f9fe8 M24 37 H46 L40 48 H29Z|#4f7acc M31 51 H41 L32 63Z"),
        Hourglass = Draw("Hourglass",
            "#d9f0ff M15 10 H49 C49 24 39 28 37 32 C39 36 49 40 49 54 H15 C15 40 25 36 27 32 C25 28 15 24 15 10Z|"
            + "#ffc43a M20 17 H44 C43 25 34 27 32 31 C30 27 21 25 20 17Z M19 54 C21 45 28 43 32 41 C36 43 43 45 45 54Z|"
            + "#c48a52 R(9,3,46,10,4) R(9,51,46,10,4)"),
        OpenEye = Draw("OpenEye",
            "#e8f4ff M2 32 C14 12 24 8 32 8 C40 8 50 12 62 32 C50 52 40 56 32 56 C24 56 14 52 2 32Z|#ff5a4a E(32,32,15,15)|#2a1030 E(32,32,8,8)|"
            + "#ffffff E(27,26,4,4)"),
        ShutEye = Draw("ShutEye",
            "#e8f4ff M2 24 C12 40 22 45 32 45 C42 45 52 40 62 24 L56 20 C48 32 40 36 32 36 C24 36 16 32 8 20Z M12 38 L17 42 L10 52 L5 48Z M29 46 H35 V58 H29Z "
            + "M52 38 L47 42 L54 52 L59 48Z"),
        Target = Draw("Target", "#f0493f E(32,32,29,29)|#fff1d6 E(32,32,21,21)|#f0493f E(32,32,13,13)|#fff1d6 E(32,32,5,5)"),
        Thorns = Draw("Thorns", "#6fae3a S(32,32,31,17,9)|#b4e066 E(32,32,13,13)|#3f7a26 E(32,32,5,5)"),
        Rage = Draw("Rage",
            "#e83a3a M5 5 L22 16 H42 L59 5 L55 34 C54 50 43 61 32 61 C21 61 10 50 9 34Z|#fff0b0 M14 26 L29 34 L17 40Z M50 26 L35 34 L47 40Z|"
            + "#4a0f1c M18 46 H46 L41 55 L36.5 50 L32 55 L27.5 50 L23 55Z"),
        Claws = Draw("Claws",
            "#ff4f5e M8 6 C23 18 28 40 23 60 C13 46 8 26 8 6Z M26 2 C42 16 46 42 39 62 C29 46 25 24 26 2Z M45 6 C58 20 61 40 55 58 C47 44 44 26 45 6Z"),
        Fangs = Draw("Fangs",
            "#fff6e0 M9 8 H27 C27 32 23 48 17 58 C10 46 7 26 9 8Z M37 8 H55 C57 26 54 46 47 58 C41 48 37 32 37 8Z|#e8566a R(4,2,56,13,6)|"
            + "#97e346 E(17,58,4,4) E(47,58,4,4)"),
        Grasp = Draw("Grasp",
            "#7a4ac0 M15 62 C9 52 4 42 4 30 L12 28 L18 39 L14 12 L23 10 L28 34 L28 3 H37 L38 34 L44 9 L53 12 L47 39 L55 28 L62 33 L50 54 L46 62Z|"
            + "#c9a4ff E(32,49,7,7)"),
        Hook = Draw("Hook",
            "#c48a52 O(32,9,9,8,4)|"
            + "#c9d5ea M27 15 H38 V34 C52 32 57 40 55 48 C52 58 42 62 31 62 C18 62 8 54 8 40 L20 46 C24 53 34 54 41 50 C45 46 42 43 36 43 H27Z"),
        Bell = Draw("Bell",
            "#a9651a E(32,53,9,8)|#ffc43a M32 7 C47 7 48 22 50 35 L58 50 H6 L14 35 C16 22 17 7 32 7Z|"
            + "#fff0b0 M24 15 C20 20 20 30 18 38 L24 38 C25 30 26 20 30 13Z|#ffe08a R(27,2,10,9,4)"),
        Spores = Draw("Spores",
            "#fff0d3 M21 30 H43 L46 55 Q46 61 40 61 H24 Q18 61 18 55Z|#e8566a M3 34 C4 13 19 4 32 4 C45 4 60 13 61 34Z|"
            + "#ffe0d8 E(19,20,6,6) E(39,15,7,6) E(50,27,4,4)"),
        Charge = Draw("Charge", "#ffc43a M3 19 H32 V6 L61 32 L32 58 V45 H3Z|#fff3b0 M3 23 H36 V16 L50 28 H3Z"),
        Meteor = Draw("Meteor",
            "#ff8a2c M62 2 C42 4 22 18 10 36 L34 54 C50 42 60 24 62 2Z|#ffd95a M55 9 C42 14 29 25 20 38 L32 47 C44 37 52 24 55 9Z|"
            + "#7a5a70 E(21,44,18,17)|#a88aa0 E(16,38,5,5)|#5a3f58 E(26,50,6,5) E(30,38,3,3)"),
        Orbs = Draw("Orbs", "#ffb070 O(32,34,25,23,4)|#ff6a2c E(32,12,12,12) E(12,46,12,12) E(52,46,12,12)|#ffd9a0 E(28,8,4,4) E(8,42,4,4) E(48,42,4,4)"),
        Bomb = Draw("Bomb", "#544a70 E(28,39,23,22)|#8f84b0 E(20,31,6,6)|#c48a52 M40 20 L49 9 L55 14 L47 25Z|#ffb03a S(54,10,11,4.5,6)"),
        Sparkle = Draw("Sparkle", "#fff6b8 S(27,35,27,8,4)|#9fe8ff S(52,14,12,4,4)"),
        BrokenHeart = Draw("BrokenHeart",
            "#ff4f5e M32 57 C8 41 5 27 7 20 C11 8 26 8 32 20 C38 8 53 8 57 20 C59 27 56 41 32 57Z|"
            + "#3a1028 M30 15 L25 28 L35 33 L27 44 L33 58 L37 44 L45 32 L34 26 L38 15Z");
}
