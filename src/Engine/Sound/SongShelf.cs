using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>
/// A cache of synthesised songs. They are large, so only the last few are kept; a voice that still plays an evicted song keeps it until it ends.
/// </summary>
internal static class SongShelf
{
    /// <summary>The cache's size besides the songs that stay: a dungeon's two versions, one of which gives way to its boss's song. Each takes 20 MB.</summary>
    private const int Places = 2;

    private static readonly Lock Gate = new();
    private static readonly List<Recording> Shelf = [];
    private static Task _making = Task.CompletedTask;

    static SongShelf() => Statics.OnReset(Clear);

    public static Samples? Find(string song, bool fight)
    {
        lock (Gate)
            foreach (var recording in Shelf)
                if (recording.Song == song && recording.Fight == fight)
                    return recording.Samples;
        return null;
    }

    /// <summary>Begins to make a song, and its other version right after it, where there is one.</summary>
    public static void Fetch(string song, bool fight, bool stays = false)
    {
        Take(song, fight, stays);
        if (SoundLibrary.Songs.Songs[song].HasFight)
            Take(song, !fight, stays);
    }

    private static void Take(string song, bool fight, bool stays)
    {
        lock (Gate)
        {
            var known = Shelf.Find(r => r.Song == song && r.Fight == fight);
            var recording = known ?? new Recording(song, fight, stays);
            Shelf.Remove(recording);
            if (stays)
                Shelf.RemoveAll(r => !r.Stays);
            Shelf.Add(recording);
            if (Shelf.Count(r => !r.Stays) > Places)
                Shelf.Remove(Shelf.First(r => !r.Stays));
            if (known is null)
                _making = _making.ContinueWith(_ => Make(recording), TaskScheduler.Default);
        }
    }

    /// <summary>Songs are synthesised one after the other, each on all cores.</summary>
    private static void Make(Recording recording)
    {
        lock (Gate)
            if (!Shelf.Contains(recording))
                return;
        try
        {
            var songs = SoundLibrary.Songs;
            var song = songs.Songs[recording.Song];
            var role = SoundLibrary.Effects.Roles[recording.Fight ? "fight" : song.Role];
            recording.Samples = Sequencer.Render(songs, song, recording.Fight, role);
        }
        catch (Exception failure)
        {
            News.Post(() => Log.Error($"Song {recording.Song}", failure));
        }
    }

    private static void Clear()
    {
        lock (Gate)
            Shelf.Clear();
    }

    private sealed class Recording(string song, bool fight, bool stays)
    {
        public string Song => song;

        public bool Fight => fight;

        public bool Stays => stays;

        public Samples? Samples { get; set; }
    }
}
