/*
 * Builds the caption told during a fight: a plate with a picture and words, and a separate arrow,
 * both under one fade group that starts transparent. Captions hands these nodes to CaptionView
 * together with the corners, notices and signs its caller supplies. The view also receives
 * PictureOf as a function that turns a caption's key into a sprite.
 */
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>
    /// With both anchors at zero and the pivot in the middle, a position is that of the node's
    /// centre, counted from the parent's corner.
    /// </summary>
    private static readonly Anchor InCanvas = new(default, default, new Vector2(0.5f));

    /// <summary>What is told in a fight in whole sentences.</summary>
    private static Node Captions(Node[] corners, IReadOnlyList<(Node Card, FadeGroup Fade)> notices, IReadOnlyList<Node> signs)
    {
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var words = Kit.Words("", Fonts.Outlined(32), Color.White);
        words.Label.Shrinks = false;
        var lines = new EvenLines();
        var picture = Kit.Icon(Icons.Crown, 42);
        // Since the label may not shrink, EvenLines governs its length: up to 960 in a wide
        // window, 700 otherwise.
        var plate = Kit.Row(16, picture, words.With(lines).Shaped(isWide => lines.Longest = isWide ? 960 : 700, SideColumn.From)).Named("Plate")
            .With(Kit.Layer(Shapes.Shadow(22, 8), "#0d0716c8")).At(InCanvas);
        plate.Get<RowLayout>()!.Padding = new Margins(22, 5);
        var arrow = Kit.Icon(Icons.Prey, 46).Named("Arrow").At(InCanvas);
        // Half a turn in the plane of the screen, which stands the icon on its head.
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI);
        var view = new CaptionView
        {
            _plate = plate,
            _arrow = arrow,
            _words = words.Label.Localized(),
            _picture = picture.Get<Image>()!,
            _fade = fade,
            _pictureOf = PictureOf,
            _corners = corners,
            _notices = notices,
            _signs = signs,
        };
        return Parts.Part("Captions", [new CaptionController(), view], Kit.Box(plate, arrow).With(fade).Over()).Over();
    }

    /// <summary>
    /// Keys named here win over the hint table. Others are sought among the hints that are lines
    /// and have exactly this text. With no such hint, or one without an icon, the crown is used, so
    /// an unknown key still gets a picture.
    /// </summary>
    private static Sprite PictureOf(string caption) => caption switch
    {
        "combat/asleep" or "combat/muster" => Icons.Doze,
        "combat/role_shield" => Icons.Shield,
        "combat/role_mender" or "combat/potion_waits" => Icons.Heart,
        "combat/role_drummer" => Icons.Rage,
        "combat/shield_fades" => Icons.HolyShield,
        "combat/rooted" or "combat/stand_and_charge" => Icons.Boots,
        "combat/way_root" or "combat/way_ore" or "combat/way_cold_wicks" => Icons.Boots,
        "combat/parted_light" => Icons.Candle,
        "combat/between" or "combat/tap_to_aim" => Icons.Volley,
        "combat/strikes_back" => Icons.Thorns,
        "combat/way_charge" or "combat/way_table" => Icons.Volley,
        "combat/take_it_back" => Icons.Bomb,
        "elites/line_of_light" => Icons.Hook,
        "combat/wandering_stars" => Icons.Orbs,
        "combat/lantern_tree" => Icons.Lantern,
        "combat/geode" or "combat/taken_over" => Icons.Sparkle,
        "combat/leviathan" or "combat/organ" => Icons.Wind,
        _ => HintTable.InRun.Hints.Find(hint => hint.IsLine && hint.Text == caption)?.Icon ?? Icons.Crown,
    };
}
