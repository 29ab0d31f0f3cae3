namespace Quendal.Content;

/// <summary>Every song of the game; the notes stand in assets/Sound/music.json.</summary>
internal static class Songs
{
    public static readonly SongClip Menu = new("menu") { Stays = true }, Result = new("result");

    /// <summary>What all bosses share. Each can be told by his own version; only the last one has another song.</summary>
    public static readonly SongClip Boss = new("boss");

    public static readonly SongClip GateBoss = new("gate_boss"), HollowBoss = new("hollow_boss"), ScalesBoss = new("scales_boss");
    public static readonly SongClip DrillBoss = new("drill_boss"), StewardBoss = new("steward_boss"), LampBoss = new("lamp_boss");

    /// <summary>Old Gate, where every player begins.</summary>
    public static readonly SongClip Road = new("road"), RoadFight = new("road", fight: true);

    /// <summary>Also the long night.</summary>
    public static readonly SongClip Forest = new("forest"), ForestFight = new("forest", fight: true);

    public static readonly SongClip Mine = new("mine"), MineFight = new("mine", fight: true);
    public static readonly SongClip Deep = new("deep"), DeepFight = new("deep", fight: true);

    /// <summary>Also the vault.</summary>
    public static readonly SongClip Castle = new("castle"), CastleFight = new("castle", fight: true);

    public static readonly SongClip Lamp = new("lamp"), LampFight = new("lamp", fight: true);

    public static readonly Dictionary<SoundClip, SoundClip> FightVersions = new()
    {
        [Road] = RoadFight,
        [Forest] = ForestFight,
        [Mine] = MineFight,
        [Deep] = DeepFight,
        [Castle] = CastleFight,
        [Lamp] = LampFight,

        // others join in once he is wounded
        [Boss] = new SongClip("boss", fight: true),
        [GateBoss] = new SongClip("gate_boss", fight: true),
        [HollowBoss] = new SongClip("hollow_boss", fight: true),
        [ScalesBoss] = new SongClip("scales_boss", fight: true),
        [DrillBoss] = new SongClip("drill_boss", fight: true),
        [StewardBoss] = new SongClip("steward_boss", fight: true),
        [LampBoss] = new SongClip("lamp_boss", fight: true),
    };
}
