using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>
/// A cache of synthesised songs. They are large, so only the last few are kept; a voice that still plays an evicted song keeps it until it ends.
/// </summary>
internal static class SongShelf
{
    /// <summary>The cache's size besides the songs that stay: a dungeon's two versions, one of which gives way to its boss's song. Each takes 9 MB.</summary>
    private const int Places = 2;

    private static readonly Lock Gate = new();
    private static readonly List<Recording> Shelf = [];
    private static Task _making = Task.CompletedTask;

    static SongShelf() => Statics.OnReset(Clear);

    /// <summary>Ends once no song is being made.</summary>
    public static Task Making
    {
        get
        {
            lock (Gate)
                return _making;
        }
    }

    public static Samples? Find(string song, bool fight)
    {
        lock (Gate)
            return Recorded(song, fight)?.Samples;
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
            var known = Recorded(song, fight);
            var recording = known ?? new Recording(song, fight, stays);
            Shelf.Remove(recording);
            if (stays)
                LetGo(r => !r.Stays);
            Shelf.Add(recording);
            if (Shelf.Count(r => !r.Stays) > Places)
                LetGo(Shelf.First(r => !r.Stays).Equals);
            if (known is null)
                _making = _making.ContinueWith(_ => Make(song, fight), TaskScheduler.Default);
        }
    }

    private static Recording? Recorded(string song, bool fight)
    {
        foreach (var recording in Shelf)
            if (recording.Song == song && recording.Fight == fight)
                return recording;
        return null;
    }

    /// <summary>Songs are synthesised one after the other, each on all cores. Only the shelf holds them, since a task outlives its work.</summary>
    private static void Make(string name, bool fight)
    {
        Recording? recording;
        lock (Gate)
            recording = Recorded(name, fight);
        if (recording is null)
            return;
        try
        {
            var songs = SoundLibrary.Songs;
            var song = songs.Songs[name];
            var role = SoundLibrary.Effects.Roles[song.RoleIn(fight)];
            recording.Samples = Sequencer.Render(songs, song, fight, role, recording.Unwanted);
        }
        catch (OperationCanceledException)
        {
            // nobody will hear it, and what it is made in takes a hundred megabytes
        }
        catch (Exception failure)
        {
            News.Post(() => Log.Error($"Song {name}", failure));
        }
    }

    private static void Clear()
    {
        lock (Gate)
            LetGo(_ => true);
    }

    private static void LetGo(Predicate<Recording> isOld)
    {
        foreach (var recording in Shelf)
            if (isOld(recording))
                recording.LetGo();
        Shelf.RemoveAll(isOld);
    }

    private sealed class Recording(string song, bool fight, bool stays)
    {
        private readonly CancellationTokenSource _unwanted = new();

        public string Song => song;

        public bool Fight => fight;

        public bool Stays => stays;

        public Samples? Samples { get; set; }

        public CancellationToken Unwanted => _unwanted.Token;

        public void LetGo() => _unwanted.Cancel();
    }
}
