using Quendal.Core;

namespace Quendal.Content;

/// <summary>Keys, mouse and pad, and what the bars and the signs over doors and creatures mean.</summary>
internal static class HelpWindow
{
    private const float Gap = 8, PadSide = 50;

    public static Node Build()
    {
        var frame = Kit.Hall("ui/help",
            Section("ui/help_keys",
                Deed("ui/help_move", WithMouse(Icons.MouseHold, "W", "A", "S", "D"), Kit.Stick(PadSide)),
                Kit.Plate(Tones.Raised, 22).Holding(Words("hints/movement_description").Over(new Margins(24, 4))),
                Deed("ui/help_attack", WithMouse(Icons.MouseHold), null),
                Deed("ui/help_charge_or_tap", WithMouse(Icons.MouseHoldRight, Kit.Space), Kit.FaceButtons(PadSide, Anchor.Bottom)),
                Kit.Plate(Tones.Raised, 22).Holding(Words("ui/help_sparks").Over(new Margins(24, 4))),
                Deed("ui/help_press", WithMouse(Icons.MouseHold, "Enter"), Kit.FaceButtons(PadSide, Anchor.Bottom)),
                Deed("ui/help_pause", WithMouse(Icons.MouseHold, "Esc"), Kit.Row(6, Cap("Start", 86), Kit.FaceButtons(PadSide, Anchor.Right))),
                Deed("ui/help_pages", WithMouse(Icons.MouseHold, "PgUp", "PgDn"), Kit.Row(6, Cap("LB", 60), Cap("RB", 60))),
                Deed("ui/help_scroll", WithMouse(Icons.MouseWheel), Kit.Row(6, Cap("LT", 60), Cap("RT", 60))),
                Deed("ui/help_speed", WithMouse(Icons.MouseHold, "Tab"), Kit.KeyCap("Select")),
                Deed("ui/help_full_screen", WithMouse(Icons.MouseHold, "F11"), null)).Put((0, 0, 860, 616), (0, 0, 956, 570)),
            Section("ui/help_bars",
                Meter(Kit.HealthBar(250, 0.75f), "ui/help_health"),
                Meter(Kit.ArmourBar(240, 0.6f), "ui/help_armour"),
                Meter(Kit.CorruptionBar(240, 0.45f), "hints/corruption_description")).Put((0, 626, 860, 300), (0, 576, 956, 286)),
            Section("hints/doors", DoorSigns.Legend.Chunk(2).Select(Doors))
                .Put((884, 0, 912, 836), (0, 868, 956, 654)),
            Kit.Plate(Tones.Raised, 22).Holding(Kit.Icon(Icons.Glare, 68).At(Anchor.Left, 22), Words("ui/help_bold").Over(new Margins(112, 4, 12, 4)))
                .Put((884, 844, 912, 82), (0, 1530, 956, 80)));
        return Parts.Window(Windows.Help, frame, new SimpleView());
    }

    private static Node Section(string title, params IEnumerable<Node> rows) =>
        Kit.Column(Gap, [Kit.Heading(title), .. rows.Select(row => row.Sized(0, 10).Growing())]);

    private static Node Deed(string text, Node keys, Node? pad) => Kit.Plate(Tones.Raised, 22).Holding(
        Words(text).Over(new Margins(24, 4, 400, 4)),
        keys.At(Anchor.Right, -180),
        pad?.At(Anchor.Right, -20));

    private static Node Keys(params string[] keys) =>
        Kit.Row(6, keys.Select(key => Cap(key, key.Length == 1 ? 50 : key == Kit.Space ? 150 : 120)));

    private static Node Cap(string key, float width) => Kit.Box(Kit.KeyCap(key).At(Anchor.Right)).Sized(width, 46);

    private static Node WithMouse(Sprite mouse, params string[] keys) => Kit.Row(6, Kit.Icon(mouse, 52), Keys(keys));

    private static Node Meter(Node bar, string text) => Kit.Plate(Tones.Raised, 22).Holding(
        bar.At(Anchor.Left, 24),
        Words(text).Over(new Margins(300, 4, 20, 4)));

    private static Node Doors(DoorSigns.Look[] doors) =>
        new Node { Components = { new RowLayout { Gap = Gap, Stretch = true } } }.Holding(doors.Select(Door));

    private static Node Door(DoorSigns.Look door) => Kit.Plate(Tones.Raised, 22).Sized(10, 0).Growing().Holding(
        Kit.Icon(door.Plaque, 88).At(Anchor.Left, 12),
        Words(door.Promise).Over(new Margins(112, 4, 12, 4)));

    private static Node Words(string text) => Kit.Words(text, Fonts.Text with { LineHeight = 34 }, align: Align.Left);
}
