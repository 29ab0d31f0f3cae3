namespace Quendal.Content;

/// <summary>Every song of the game; the notes stand in assets/Sound/music.json.</summary>
internal static class Songs
{
    public static readonly SongClip Menu = new("menu") { Stays = true }, Result = new("result");

    /// <summary>Boss arenas.</summary>
    public static readonly SongClip Boss = new("boss");

    /// <summary>Also the tutorial and the long night.</summary>
    public static readonly SongClip Forest = new("forest"), ForestFight = new("forest", fight: true);

    public static readonly SongClip Mine = new("mine"), MineFight = new("mine", fight: true);

    /// <summary>Also the vault.</summary>
    public static readonly SongClip Castle = new("castle"), CastleFight = new("castle", fight: true);

    public static readonly Dictionary<SoundClip, SoundClip> FightVersions = new() { [Forest] = ForestFight, [Mine] = MineFight, [Castle] = CastleFight };
}
