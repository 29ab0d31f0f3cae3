using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The lit plaque over a door. It shows what lies behind, and the light that falls through the open door takes its colour.</summary>
internal static class DoorSigns
{
    private const float Size = 1.5f;

    private const int WayOut = -1;

    private static readonly Look Fight = new(Icons.Sword, "#ff9c48");

    private static readonly Look Boss = new(Icons.Skull, "#ff4438");

    /// <summary>Keyed by the numbers of the room kinds.</summary>
    private static readonly Dictionary<int, Look> Kinds = new()
    {
        [WayOut] = new(Icons.Lantern, "#ffe9b0"),
        [(int)BonusChunkType.Roulette] = new(Icons.Wheel, "#ff7ab8"),
        [(int)BonusChunkType.Altars] = new(Icons.Altar, "#b878ff"),
        [(int)BonusChunkType.Challenge] = new(Icons.Hourglass, "#58b4ff"),
        [(int)BonusChunkType.Healing] = new(Icons.Heart, "#78e070"),
        [(int)BonusChunkType.Treasure] = new(Icons.Chest, "#ffe060"),
        [(int)BonusChunkType.Equip] = new(Icons.Book, "#48dcc0"),
        [(int)BonusChunkType.Skull] = new(IconPaint.Compose("Skulls",
            new IconPart(Icons.Skull, 32, 19, 0.56f), new IconPart(Icons.Skull, 17, 42, 0.56f), new IconPart(Icons.Skull, 47, 42, 0.56f)), "#e8dcc4"),
        [(int)BonusChunkType.Random] = new(Icons.Question, "#98a0ff"),
        [(int)BonusChunkType.CleanseCurse] = new(Icons.Sparkle, "#a8f0ff"),
        [(int)BonusChunkType.Treasure_EternalConflict] = new(Icons.Chest, "#ffd84a"),
    };

    public static Sprite WayOutPlaque => Kinds[WayOut].Plaque;

    /// <summary>Every sign, with the key of what it promises.</summary>
    public static (Sprite Sign, string Text)[] Legend =>
    [
        (Fight.Plaque, "ui/door_fight"),
        (Boss.Plaque, "ui/door_boss"),
        (Plaque(BonusChunkType.Altars), "ui/door_altar"),
        (Plaque(BonusChunkType.Skull), "ui/door_skulls"),
        (Plaque(BonusChunkType.Treasure), "ui/door_treasure"),
        (Plaque(BonusChunkType.Challenge), "ui/door_challenge"),
        (Plaque(BonusChunkType.Healing), "ui/door_healing"),
        (Plaque(BonusChunkType.CleanseCurse), "ui/door_cleanse"),
        (Plaque(BonusChunkType.Equip), "ui/door_trainer"),
        (Plaque(BonusChunkType.Roulette), "ui/door_roulette"),
        (Plaque(BonusChunkType.Random), "ui/door_random"),
        (WayOutPlaque, "ui/door_out"),
    ];

    /// <param name="eye">Marks the sign of a corrupted door.</param>
    /// <param name="tint">Called with the colour of the face that is shown.</param>
    public static SceneObject Over(EndPortal door, WorldSprite eye, bool leadsToBoss, Action<Color> tint)
    {
        var sign = new DoorSign { Door = door, Eye = eye };
        var face = Face(leadsToBoss ? Boss : Fight, Show);
        var icons = Kinds.ToDictionary(kind => kind.Key, kind => Face(kind.Value, Show));
        foreach (var icon in icons.Values)
            icon.Active = false;
        return new SceneObject
        {
            Name = "Sign",
            Position = new Vector3(0, 2.9f, -0.6f),
            Components = { sign, new RoomNumber { _leftDoor = door.LeftDoor, _icons = icons, _face = face } },
            Children = { face, icons.Values },
        };

        void Show(Look look, WorldSprite plaque)
        {
            sign.Plaque = plaque;
            tint(look.Light);
        }
    }

    private static Sprite Plaque(BonusChunkType kind) => Kinds[(int)kind].Plaque;

    private static SceneObject Face(Look look, Action<Look, WorldSprite> shown)
    {
        var plaque = new WorldSprite { Sprite = look.Plaque, Height = Size };
        var glow = new GroundMark { Shape = EffectShape.Glow, Color = look.Light.Fade(0.3f), Radius = 2, Add = 1 };
        return new SceneObject { Name = look.Icon.Name, Components = { plaque, glow, new Shown(() => shown(look, plaque)) } };
    }

    private sealed class Look(Sprite icon, string light)
    {
        public Sprite Icon => icon;

        public Color Light => light;

        public Sprite Plaque { get; } = IconPaint.Plaque(icon, light);
    }

    private sealed class Shown(Action call) : Component
    {
        protected override void WhenActive() => call();
    }
}
