/*
 * Lays out a run's display as one tree of kit nodes with fixed sample values; no module of the
 * game is read. Build pins each group to a corner, while Hero, Curses and Waiting prepare the
 * groups that need more than one call.
 */
using Quendal.Content;

namespace Tour;

/// <summary>The heads-up display of a run, as a screen written on the kit.</summary>
internal static class RunScreen
{
    /// <summary>
    /// Offsets count from the anchor, to the right and upwards, so the margin is negative on the
    /// right and at the top.
    /// </summary>
    private const float Edge = Sizes.Margin;

    /// <summary>
    /// Several offsets follow from a neighbour's size and must change with it: the curses start 148
    /// below the margin because Hero is 140 high, and the counters stand 120 from the right because
    /// the pause button takes 104.
    /// </summary>
    public static Node Build() => new()
    {
        Name = "Run",
        Components = { new Canvas() },
        Children =
        {
            Kit.EdgeShades(),
            Hero().At(Anchor.TopLeft, Edge, -Edge),
            Curses().At(Anchor.TopLeft, Edge, -Edge - 148),
            Kit.IconButton(Icons.Pause, Tones.Neutral, side: 104).At(Anchor.TopRight, -Edge, -Edge),
            Kit.Counter(Icons.Coin, "3 418", Tones.Coins).At(Anchor.TopRight, -Edge - 120, -Edge - 2),
            Kit.Counter(Icons.Skull, "86").At(Anchor.TopRight, -Edge - 120, -Edge - 56),
            Kit.RoomTrack(4, 8).At(Anchor.TopRight, -Edge, -Edge - 124).InWide(Anchor.Top, 0, -Edge),
            Kit.Ability(Icons.Volley, ("#3fd8c4", "#12717c"), "Q").At(Anchor.BottomRight, -Edge - 6, Edge + 6),
            Waiting().At(Anchor.BottomRight, -Edge - 246, Edge - 2),
        },
    };

    private static Node Hero()
    {
        // A bar's fill and its text are set separately and have to agree: 1284 of 1660 is about
        // 0.77.
        var (health, armour) = (Kit.HealthBar(value: 0.77f), Kit.ArmourBar(value: 0.55f));
        (health.Label.Text, armour.Label.Text) = ("1 284 / 1 660", "240");
        return new Node
        {
            Name = "Hero",
            Children =
            {
                health.At(Anchor.TopLeft, 122, -8),
                armour.At(Anchor.TopLeft, 128, -66),
                Kit.ExperienceBar(value: 0.62f).At(Anchor.TopLeft, 120, -102),
                Kit.Portrait(new Portrait(HeroModels.Ranger) { Centre = new Vector3(0, 1.22f, 0), Size = 0.86f, Yaw = 20 }.ToSprite("ranger", 104)).At(Anchor.TopLeft),
                Kit.Level(new Label { Text = "7", Font = Fonts.Outlined(31, "#12401c") }).At(Anchor.TopLeft, 84, -96),
            },
        }.Sized(522, 140);
    }

    private static Node Curses()
    {
        // The same share is given twice, as the fill and, on the next line, as text.
        var bar = Kit.CorruptionBar(value: 0.58f);
        bar.Label.Text = "58%";
        // The empty node is a spacer: 10 wide with a gap of 4 on either side, it keeps the bar 18
        // from the first slot, while the slots stand 4 apart.
        return new Node
        {
            Name = "Curses",
            Components = { new RowLayout { Gap = 4, Align = Align.Left } },
            Children = { bar, new Node().Sized(10, 1), Kit.CurseSlot(Icons.Lightning), Kit.CurseSlot(Icons.Poison), Kit.CurseSlot(null) },
        };
    }

    private static AbilityNode Waiting()
    {
        var dash = Kit.Ability(Icons.Dash, ("#8fb2ff", "#4354b8"), "E", 86);
        dash.Show(0.62f, 3);
        return dash;
    }
}
