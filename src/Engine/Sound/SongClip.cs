using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>
/// A song, as it is played outside fights or in one. Both versions have the same length and bars:
/// a source that changes from one to the other keeps its position.
/// </summary>
public sealed class SongClip(string song, bool fight = false) : SoundClip(fight ? song + " (fight)" : song)
{
    private float _seconds;

    /// <summary>For the song that the player always comes back to: once made it is kept for good, and when it begins the others are let go.</summary>
    public bool Stays { get; init; }

    public override float Seconds => _seconds > 0 ? _seconds : _seconds = SoundLibrary.Songs.Songs[song].Frames / (float)Synth.Rate;

    public override bool Continues(SoundClip other) => other is SongClip clip && clip.Song == song;

    public override void Prepare()
    {
        if (Mixer.Main.IsHeard && CanBePlayed)
            SongShelf.Fetch(song, fight, Stays);
    }

    internal override bool Repeats => true;

    internal override Samples? Samples(int variation) => SongShelf.Find(song, fight);

    private string Song => song;
}
