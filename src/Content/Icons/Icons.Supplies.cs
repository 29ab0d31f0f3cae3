/*
 * Makes families of materials and potions, where members share a drawing and differ in their
 * colours or, for potions, also in the bottle. Each field calls a family helper, which puts the
 * colours into a fixed layer string and passes the name and the finished text to Draw. The helpers
 * only join strings and keep no state, so a change to one redraws its whole family. A colour lands
 * at the start of a layer and must therefore be written as the strings expect, such as #6f6478.
 */
namespace Quendal.Content;

/// <summary>Materials and potions: one drawing a family, in each member's own colours.</summary>
internal static partial class Icons
{
    /// <summary>
    /// Colours are told apart only by position, and since they are all strings, swapping two still
    /// compiles and merely paints the wrong parts. Each bottle shape serves two potions, so shape
    /// and colour together tell them apart.
    /// </summary>
    public static readonly Sprite
        IronOre = Rock("IronOre", "#6f6478", "#c8703a", "#f0a878"),
        SilverOre = Rock("SilverOre", "#56608a", "#b9cdec", "#ffffff"),
        Ore = Rock("Ore", "#5a4480", "#ffa82c", "#fff0a0"),
        Log = Timber("Log", "#9a6232", "#6f4222", "#f0cc90", "#6fb63e"),
        BlackOak = Timber("BlackOak", "#4c4262", "#2c2440", "#c8a888", "#e2702f"),
        SingingWood = Timber("SingingWood", "#8a52c8", "#e3c4ff", "#ffe0f4", "#5fe0ff"),
        Hide = Pelt("Hide", "#cf9a60", "#f0d0a0"),
        ThickHide = Pelt("ThickHide", "#8a4a30", "#4f281e"),
        MurkHide = Pelt("MurkHide", "#6a3ab0", "#e08cff"),
        Moss = Tuft("Moss", "#5aa83a", "#b4e87a"),
        GlowMoss = Tuft("GlowMoss", "#2fa8c8", "#d0fff4"),
        RedPotion = Flask("RedPotion", "#f0384e", Pointed),
        BrownPotion = Flask("BrownPotion", "#a8642e", Stout),
        BluePotion = Flask("BluePotion", "#2f8ff0", Slim),
        BlackPotion = Flask("BlackPotion", "#3c3058", Pointed),
        GreenPotion = Flask("GreenPotion", "#5fc832", Stout),
        GildedPotion = Flask("GildedPotion", "#ffbf2a", Slim);

    /// <summary>Bottles: the glass, and what is in it.</summary>
    private static (string Glass, string Liquid) Pointed =>
        ("M25 14 H39 V24 L56 52 Q60 61 50 61 H14 Q4 61 8 52 L25 24Z", "M23 34 H41 L53 53 Q55 58 49 58 H15 Q9 58 11 53Z");

    /// <summary>
    /// The bottles are properties, not fields, so they are computed when asked for. Static fields
    /// written below the potions would still be empty while the potions are being initialised. Here
    /// the liquid, x 14 to 50, stays 3 inside the glass, 11 to 53.
    /// </summary>
    private static (string Glass, string Liquid) Stout => ("R(25,14,14,14,0) R(11,23,42,38,10)", "M14 33 H50 V51 Q50 58 43 58 H21 Q14 58 14 51Z");

    /// <summary>
    /// The liquid's slanted sides run nearly parallel to the glass, so the wall looks equally thick
    /// all the way down.
    /// </summary>
    private static (string Glass, string Liquid) Slim =>
        ("M26 14 H38 V22 L50 35 L41 61 H23 L14 35 L26 22Z", "M19.5 33 H44.5 L46.5 35.5 L38.8 58 H25.2 L17.5 35.5Z");

    /// <summary>
    /// The stopper ends at y 13 and the glass starts at 14; the pale lip, y 10 to 17, comes last
    /// and hides that gap. A new bottle needs its neck at the same place, and its liquid must lie
    /// under the three fixed glints around x 25 to 37, y 41 to 50.
    /// </summary>
    private static Sprite Flask(string name, string color, (string Glass, string Liquid) bottle) => Draw(name,
        $"#c48a52 R(26,2,12,11,3)|#bfdcf0 {bottle.Glass}|{color} {bottle.Liquid}|#e8f6ff R(21,10,22,7,3.5) E(25,43,2.4,5) E(37,50,2.2,2.2) E(35,41,1.5,1.5)");

    /// <summary>
    /// Metal and shine are each used twice because the stone lies between: the crystals come first
    /// so that the stone covers their feet, and the veins come after it so that they stay visible.
    /// </summary>
    private static Sprite Rock(string name, string stone, string metal, string shine) => Draw(name,
        $"{metal} M33 2 L44 14 L41 36 H25 L22 14Z M57 14 L60 28 L48 42 L38 34 L45 18Z|{shine} M33 2 L32 36 H25 L22 14Z M57 14 L42 37 L38 34 L45 18Z|"
        + $"{stone} M3 50 L8 31 L20 24 L33 32 L46 33 L58 39 L61 53 L50 60 H12Z|{metal} M14 39 L23 34 L28 43 L19 49Z M37 45 L46 41 L51 50 L41 54Z|"
        + $"{shine} M14 39 L23 34 L21 42Z M37 45 L46 41 L43 48Z");

    /// <summary>
    /// The sawn end is stacked on one centre, 18, 44: bark with radii 15 and 17, then the cut with
    /// 12 and 14, which leaves a rim 3 wide, then the rings. It has to follow the trunk, whose end
    /// it covers.
    /// </summary>
    private static Sprite Timber(string name, string bark, string grain, string cut, string leaf) => Draw(name,
        $"{leaf} M23 21 C12 20 8 11 10 3 C21 3 27 11 23 21Z|{bark} M19 17 L24 14 L31 24 L24 27Z M12 28 L45 12 C57 10 66 30 57 39 L24 59Z|"
        + $"{grain} M30 28 L51 17.5 L52 20 L31 30.5Z M35 38 L49 30.5 L50 33 L36 40.5Z M35 47 L56 35 L56.5 37.5 L36 49.5Z|"
        + $"{bark} E(18,44,15,17)|{cut} E(18,44,12,14)|{bark} O(18,44,5.8,7.5,1.6) E(18,44,1.6,2)");

    /// <summary>
    /// The outline is one closed path, split between two strings only for length. The marks come
    /// second, at heights 19, 30 and 41, a step of 11, and would vanish under the fur if the layers
    /// were swapped.
    /// </summary>
    private static Sprite Pelt(string name, string fur, string marks) => Draw(name,
        $"{fur} M32 2 C38 2 40 8 42 12 C48 13 53 9 57 8 L61 17 C52 21 49 26 50 33 C50 40 54 44 61 47 L56 57 C50 52 44 52 38 55 L32 63 L26 55 "
        + "C20 52 14 52 8 57 L3 47 C10 44 14 40 14 33 C15 26 12 21 3 17 L7 8 C11 9 16 13 22 12 C24 8 26 2 32 2Z|"
        + $"{marks} M20 19 L32 17 L44 19 L32 24Z M19 30 L32 27 L45 30 L32 35Z M20 41 L32 38 L44 41 L32 46Z");

    /// <summary>
    /// Each stalk is 3 wide and its tip is centred on it: 19 + 1.5 = 20.5, 33 + 1.5 = 34.5, 46 +
    /// 1.5 = 47.5. Move a stalk and its tip together. The cushions follow the stalks and hide their
    /// feet, and the ground keeps one colour for the whole family.
    /// </summary>
    private static Sprite Tuft(string name, string moss, string tips) => Draw(name,
        $"#74688c M5 58 L8 42 H56 L60 58Z|{moss} R(19,14,3,16,1) R(33,8,3,18,1) R(46,19,3,14,1)|"
        + $"{moss} E(13,40,10,9) E(25,34,12,11) E(40,34,12,11) E(52,41,9,9) E(23,46,7,7) E(39,46,8,6) R(14,36,36,10,0)|"
        + $"{tips} E(20.5,13,4.4,5) E(34.5,7,5,5.6) E(47.5,18,4,4.6) E(23,33,3,3) E(40,31,2.4,2.4) E(12,39,2.2,2.2) E(33,42,2.2,2.2) E(50,40,2.6,2.6)");
}
