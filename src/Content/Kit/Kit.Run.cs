namespace Quendal.Content;

internal static partial class Kit
{
    public static AbilityNode Ability(Sprite icon, Tone tone, string key = "", float radius = 112) => new(tone, icon, key, radius);

    /// <summary>A key of the keyboard, as a hint.</summary>
    public static Node KeyCap(string key) => new Node
    {
        Name = "Key",
        Components =
        {
            Layer(Shapes.Box(12), Tones.Edge),
            Layer(Shapes.Box(9), ("#fff1d6", "#cdbbd6"), new Margins(4, 3, 4, 7)),
            new RowLayout { Padding = new Margins(12, 0, 12, 4), Align = Align.Center },
            new LayoutSize { MinWidth = 46, Free = true },
        },
        Children = { Text(key, Fonts.Plain(28), "#2c2046") },
    }.Sized(0, 46);

    /// <summary>A face in a gold ring.</summary>
    public static DiscNode Portrait(Sprite? face, float size = 136)
    {
        var picture = new Image { Sprite = face, Enabled = face != null, KeepsShape = true, Inset = size * 0.12f, TakesInput = false };
        return new DiscNode
        {
            Name = "Portrait",
            Picture = picture,
            Components =
            {
                Drop(size / 2, 16, 0.55f),
                Ground(Shapes.Pill, Tones.Edge),
                Layer(Shapes.Pill, ("#ffdb7a", "#d98524"), 5),
                Layer(Shapes.Pill, Tones.Edge, size * 0.1f),
                Layer(Shapes.Pill, ("#5f8fd0", "#6a3fa0"), size * 0.13f),
                picture,
            },
        }.Sized(size, size);
    }

    /// <summary>Room for a curse; an empty one shows a lock.</summary>
    public static DiscNode CurseSlot(Sprite? curse, float size = 62)
    {
        var picture = curse == null
            ? new Image { Sprite = Icons.Lock, Material = CanvasMaterial.Grey, Color = Color.White.Fade(0.8f) }
            : new Image { Sprite = curse };
        (picture.KeepsShape, picture.Inset, picture.TakesInput) = (true, size * (curse == null ? 0.25f : 0.18f), false);
        return new DiscNode
        {
            Name = "Curse",
            Picture = picture,
            Components =
            {
                Ground(Shapes.Pill, Tones.Edge),
                Layer(Shapes.Pill, curse == null ? ("#6d5792", "#4a3968") : ("#d58cff", "#8a2fd0"), 4),
                Layer(Shapes.Pill, ("#2b1744", "#45246c"), 9),
                picture,
            },
        }.Sized(size, size);
    }

    /// <summary>Where one stands on the way to the boss.</summary>
    /// <param name="room">From 0, the entrance.</param>
    public static RoomTrackNode RoomTrack(int room, int last)
    {
        var track = new RoomTrackNode { Count = { Text = $"{room}/{last}" } };
        track.Show(room, last);
        return track;
    }

    /// <summary>Dark edges that keep texts readable on any scene.</summary>
    public static Node[] EdgeShades(float upper = 290, float lower = 420)
    {
        Color dark = new(0.06f, 0.03f, 0.12f, 0.64f), clear = dark.Fade(0);
        return
        [
            new Node { Name = "Above", Components = { Layer(null, new Tone(dark, clear)) } }.Sized(0, upper).At(Anchor.TopEdge),
            new Node { Name = "Below", Components = { Layer(null, new Tone(clear, dark)) } }.Sized(0, lower).At(Anchor.BottomEdge),
        ];
    }
}
