/*
 * Builds the help window out of two pages that lie in the same place and a row of tabs that
 * switches between them. A page holds two sections, and a section is a column of plates made by a
 * few small helpers: deeds with their keys, pictures or bars with words, and pairs of doors. The
 * positions inside the plates are fixed numbers that depend on each other, so a wider picture or
 * bar also needs a wider text margin.
 */
using Quendal.Core;

namespace Quendal.Content;

/// <summary>One page with keys, mouse and pad and what a fight knows besides, and one with the meaning of the bars and of the signs over doors.</summary>
internal static class HelpWindow
{
    private const float Gap = 8, PadSide = 50;

    /// <summary>Units below the tabs at which the pages begin.</summary>
    private const float Below = 106;

    public static Node Build()
    {
        // Each section has two places, given as left, top, width and height: the first sets the
        // sections side by side, the second one below the other. Side by side, the second begins
        // at 860 + 24 = 884. Stacked, the first ends at 106 + 670 = 776 and the second begins 16
        // lower, at 792.
        var fight = Page(
            Section("ui/help_keys",
                Deed("ui/help_move", WithMouse(Icons.MouseHold, "W", "A", "S", "D"), Kit.Stick(PadSide, "L")),
                Deed("ui/help_attack", WithMouse(Icons.MouseHold), Kit.Stick(PadSide, "R")),
                Deed("ui/help_charge_or_tap", WithMouse(Icons.MouseHoldRight, Kit.Space), Kit.Row(6, Cap("RT", 60), Kit.FaceButtons(PadSide, Anchor.Left))),
                Deed("ui/help_ability", Keys("Q", "E"), Kit.Row(6, Cap("LB", 60), Cap("RB", 60))),
                Deed("ui/help_press", WithMouse(Icons.MouseHold, "Enter"), Kit.FaceButtons(PadSide, Anchor.Bottom)),
                Deed("ui/help_pause", WithMouse(Icons.MouseHold, "Esc"), Kit.Row(6, Cap("Start", 86), Kit.FaceButtons(PadSide, Anchor.Right))),
                Deed("ui/help_pages", WithMouse(Icons.MouseHold, "PgUp", "PgDn"), Kit.Row(6, Cap("LB", 60), Cap("RB", 60))),
                Deed("ui/help_scroll", WithMouse(Icons.MouseWheel), Kit.Row(6, Cap("LT", 60), Cap("RT", 60))),
                Deed("ui/help_speed", WithMouse(Icons.MouseHold, "Tab"), Kit.KeyCap("Select")),
                Deed("ui/help_full_screen", WithMouse(Icons.MouseHold, "F11"), null)).Put((0, Below, 860, 820), (0, Below, 956, 670)),
            Section("ui/help_moves",
                Told(HelpPictures.Danger(), "hints/movement_description"),
                Told(HelpPictures.Sparks(), "ui/help_all_sparks"),
                Told(HelpPictures.Shot(), "ui/help_parry"),
                Told(HelpPictures.Opening(), "hints/openings_description"),
                Told(Kit.Icon(Icons.Doze, 64), "ui/help_unawares"),
                Told(HelpPictures.Away(), "ui/help_rooted"),
                Told(HelpPictures.Ability(), "hints/retorts_description")).Put((884, Below, 912, 820), (0, 792, 956, 818)));
        // Stacked, the split differs from the other page's, yet both end at the same depth: 832 +
        // 778 = 1610, as 792 + 818 does there.
        var signs = Page(
            Section("ui/help_bars",
                Meter(Kit.HealthBar(250, 0.75f), "ui/help_health"),
                Meter(HelpPictures.Cracked(250), "ui/help_cracks"),
                Meter(Kit.ArmourBar(240, 0.6f), "ui/help_armour"),
                Meter(Kit.CorruptionBar(240, 0.45f), "hints/corruption_description"),
                Told(Kit.Icon(Icons.Crown, 68), "ui/help_captain")).Put((0, Below, 860, 820), (0, Below, 956, 710)),
            Section("hints/doors", DoorSigns.Legend.Chunk(2).Select(Doors)).Put((884, Below, 912, 820), (0, 832, 956, 778)));

        var tabs = Widgets.Tabs(400, ("ui/help_in_fight", fight, null), ("ui/help_signs", signs, null));
        // Pages start unshown, so the window selects the fight page each time it is shown.
        tabs.Get<TabsPanelView>()!.SelectIndexOnShow = 0;
        var keys = Kit.Row(6, Kit.PageKey("PgUp", "LB"), Kit.PageKey("PgDn", "RB")).At(Anchor.TopRight, 0, -23);
        return Parts.Window(Windows.Help, Kit.Hall("ui/help",
            fight,
            signs,
            tabs.At(Anchor.Top).InWide(Anchor.TopLeft),
            keys.Shaped(isWide => keys.Active = isWide)), new SimpleView());
    }

    private static Node Page(params ReadOnlySpan<Node> content) => Parts.Part("Page", [new SimpleView()], content).Unshown().Over();

    /// <summary>
    /// Rows start at a height of 10 and grow to share what the section has, so one more row makes
    /// its neighbours lower and not the section taller.
    /// </summary>
    private static Node Section(string title, params IEnumerable<Node> rows) =>
        Kit.Column(Gap, [Kit.Heading(title), .. rows.Select(row => row.Sized(0, 10).Growing())]);

    /// <summary>
    /// The pad's column ends 20 from the right edge and the keys end at 180. The widest pad hint,
    /// "Start" with the face buttons, takes 86 + 6 + 50 = 142 and so stays clear of the keys. A
    /// deed without a pad button passes null and leaves that column empty.
    /// </summary>
    private static Node Deed(string text, Node keys, Node? pad) => Kit.Plate(Tones.Raised, 22).Holding(
        Words(text).Over(new Margins(24, 4, 400, 4)),
        keys.At(Anchor.Right, -180),
        pad?.At(Anchor.Right, -20));

    /// <summary>
    /// Width goes by the name: "W" gets 50, the space bar 150, and longer names such as "Esc" or
    /// "PgUp" 120.
    /// </summary>
    private static Node Keys(params string[] keys) =>
        Kit.Row(6, keys.Select(key => Cap(key, key.Length == 1 ? 50 : key == Kit.Space ? 150 : 120)));

    private static Node Cap(string key, float width) => Kit.Box(Kit.KeyCap(key).At(Anchor.Right)).Sized(width, 46);

    private static Node WithMouse(Sprite mouse, params string[] keys) => Kit.Row(6, Kit.Icon(mouse, 52), Keys(keys));

    /// <summary>
    /// The picture's box ends at 16 + 92 = 108, which leaves 14 before the words at 122.
    /// </summary>
    private static Node Told(Node picture, string text) => Kit.Plate(Tones.Raised, 22).Holding(
        Kit.Box(picture.At(Anchor.Center)).Sized(HelpPictures.Side).At(Anchor.Left, 16),
        Words(text).Over(new Margins(122, 4, 12, 4)));

    /// <summary>
    /// The widest bar here is 250 and ends at 274, so the words at 300 stay clear of it.
    /// </summary>
    private static Node Meter(Node bar, string text) => Kit.Plate(Tones.Raised, 22).Holding(
        bar.At(Anchor.Left, 24),
        Words(text).Over(new Margins(300, 4, 20, 4)));

    /// <summary>
    /// Takes up to two signs. With an odd number of them the last row holds a single door, which
    /// grows over the whole width.
    /// </summary>
    private static Node Doors(DoorSigns.Look[] doors) =>
        new Node { Components = { new RowLayout { Gap = Gap, Stretch = true } } }.Holding(doors.Select(Door));

    private static Node Door(DoorSigns.Look door) => Kit.Plate(Tones.Raised, 22).Sized(10, 0).Growing().Holding(
        Kit.Icon(door.Plaque, 88).At(Anchor.Left, 12),
        Words(door.Promise).Over(new Margins(112, 4, 12, 4)));

    private static Node Words(string text) => Kit.Words(text, Fonts.Text with { LineHeight = 34 }, align: Align.Left);
}
