using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The lit plaque over a door. It shows what lies behind, and the light that falls through the open door takes its colour.</summary>
internal static class DoorSigns
{
    private const float Size = 1.5f;

    /// <summary>The height of the crown beside it, in metres.</summary>
    private const float CrownSize = 0.7f;

    /// <summary>Each place has built something else round its doors. None of it reaches so many metres into the room, so none hides a sign.</summary>
    public const float BeforePorch = 1.6f;

    private const int WayOut = -1;

    /// <summary>What a question mark promises, and what it does once a curse has put one over every door.</summary>
    public const string Surprise = "ui/door_surprise", Anything = "ui/door_random";

    private static readonly Look Fight = new(Icons.Sword, "#ff9c48", "ui/door_fight");

    private static readonly Look Boss = new(Icons.Skull, "#ff4438", "ui/door_boss");

    /// <summary>Keyed by the numbers of the room kinds.</summary>
    private static readonly Dictionary<int, Look> Kinds = new()
    {
        [WayOut] = new(Icons.Lantern, "#ffe9b0", "ui/door_out"),
        [(int)BonusChunkType.Roulette] = new(Icons.Wheel, "#ff7ab8", "ui/door_roulette", isGift: true),
        [(int)BonusChunkType.Altars] = new(Icons.Altar, "#b878ff", "ui/door_altar", isGift: true),
        [(int)BonusChunkType.Challenge] = new(Icons.Hourglass, "#58b4ff", "ui/door_challenge"),
        [(int)BonusChunkType.Healing] = new(Icons.Heart, "#78e070", "ui/door_healing", isGift: true),
        [(int)BonusChunkType.Treasure] = new(Icons.Chest, "#ffe060", "ui/door_treasure", isGift: true),
        [(int)BonusChunkType.Equip] = new(Icons.Book, "#48dcc0", "ui/door_trainer", isGift: true),
        [(int)BonusChunkType.Skull] = new(Skulls(), "#e8dcc4", "ui/door_skulls", isGift: true),
        [(int)BonusChunkType.Random] = new(Icons.Question, "#98a0ff", Surprise),
        [(int)BonusChunkType.CleanseCurse] = new(Icons.Sparkle, "#a8f0ff", "ui/door_cleanse", isGift: true),
        [(int)BonusChunkType.Treasure_EternalConflict] = new(Icons.Chest, "#ffd84a", "ui/door_treasure", isGift: true),
    };

    public static Sprite WayOutPlaque => Kinds[WayOut].Plaque;

    public static Sprite PlaqueOf(BonusChunkType kind) => Kinds[(int)kind].Plaque;

    /// <summary>Every sign once.</summary>
    public static Look[] Legend =>
    [
        Fight,
        Boss,
        Kinds[(int)BonusChunkType.Altars],
        Kinds[(int)BonusChunkType.Skull],
        Kinds[(int)BonusChunkType.Treasure],
        Kinds[(int)BonusChunkType.Challenge],
        Kinds[(int)BonusChunkType.Healing],
        Kinds[(int)BonusChunkType.CleanseCurse],
        Kinds[(int)BonusChunkType.Equip],
        Kinds[(int)BonusChunkType.Roulette],
        Kinds[(int)BonusChunkType.Random],
        Kinds[WayOut],
    ];

    /// <param name="eye">Marks the sign of a corrupted door.</param>
    /// <param name="tint">Called with the colour of the face that is shown.</param>
    public static SceneObject Over(EndPortal door, WorldSprite eye, bool leadsToBoss, Action<Color> tint)
    {
        var crown = new WorldSprite { Sprite = Icons.Crown, Height = CrownSize, Nearer = BeforePorch };
        eye.Nearer = BeforePorch;
        var sign = new DoorSign { Door = door, Eye = eye, Crown = crown };
        var face = Face(leadsToBoss ? Boss : Fight, Show);
        var icons = Kinds.ToDictionary(kind => kind.Key, kind => Face(kind.Value, Show));
        foreach (var icon in icons.Values)
            icon.Active = false;
        return new SceneObject
        {
            Name = "Sign",
            Position = new Vector3(0, 2.9f, -0.6f),
            Components = { sign, new RoomNumber { _leftDoor = door.LeftDoor, _icons = icons, _face = face } },
            Children = { face, icons.Values, Beside(crown) },
        };

        void Show(Look look, WorldSprite plaque, GroundMark glow)
        {
            (sign.Plaque, sign.Glow, sign.Promise) = (plaque, glow, look.Promise);

            // once he walks through, the map is a room ahead
            var next = RunDepth.Map?.GetNextRoom(door.LeftDoor);
            sign.IsGuarded = look.IsGift && next is { IsRest: false };
            sign.IsLed = (look.IsGift || look == Fight) && next is not null && RunDepth.IsLed(next);
            tint(look.Light);
        }
    }

    private static SceneObject Beside(WorldSprite crown) =>
        new() { Name = "Crown", Active = false, Position = new Vector3(-0.62f, -0.55f, -0.6f), Components = { crown } };

    private static Sprite Skulls() => IconPaint.Compose("Skulls",
        new IconPart(Icons.Skull, 32, 19, 0.56f), new IconPart(Icons.Skull, 17, 42, 0.56f), new IconPart(Icons.Skull, 47, 42, 0.56f));

    private static SceneObject Face(Look look, Action<Look, WorldSprite, GroundMark> shown)
    {
        var plaque = new WorldSprite { Sprite = look.Plaque, Height = Size, Nearer = BeforePorch };
        var glow = new GroundMark { Shape = EffectShape.Glow, Color = look.Light.Fade(0.3f), Radius = 2, Add = 1 };
        return new SceneObject { Name = look.Icon.Name, Components = { plaque, glow, new Shown(() => shown(look, plaque, glow)) } };
    }

    /// <param name="promise">The key of what waits behind such a door.</param>
    /// <param name="isGift">It is something to take, whoever guards it.</param>
    internal sealed class Look(Sprite icon, string light, string promise, bool isGift = false)
    {
        public bool IsGift => isGift;

        public string Promise => promise;

        public Sprite Icon => icon;

        public Color Light => light;

        public Sprite Plaque { get; } = IconPaint.Plaque(icon, light);
    }

    private sealed class Shown(Action call) : Component
    {
        protected override void WhenActive() => call();
    }
}
