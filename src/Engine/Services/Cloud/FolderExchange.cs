namespace Quendal.Engine;

/// <summary>
/// One meeting with the cloud's folder: this machine's changes go up, then those of others come down. Where another machine was faster, nothing goes up: this
/// one has to look at that first. A folder on the network may keep it waiting for ever, so it has a thread of its own.
/// </summary>
/// <param name="copy">This machine's entries.</param>
/// <param name="changed">Those that it has changed.</param>
/// <param name="seen">What the folder held at the last meeting.</param>
internal sealed class FolderExchange(
    string folder, IReadOnlyDictionary<string, byte[]> copy, IReadOnlyList<string> changed, IReadOnlyDictionary<string, byte[]> seen)
{
    private Task _meeting = Task.CompletedTask;

    public IReadOnlyList<string> Changed => changed;

    /// <summary>What the folder holds now; null if the meeting failed.</summary>
    public Dictionary<string, byte[]>? Found { get; private set; }

    public string? Failure { get; private set; }

    public bool IsOvertaken { get; private set; }

    /// <summary>Called once with whether this machine's changes went up.</summary>
    public Action<bool>? Done { get; init; }

    /// <summary>It takes so long that whoever waited was told it had failed.</summary>
    public bool IsGivenUp { get; set; }

    /// <summary>The entries that others have changed.</summary>
    public List<string> ByOthers { get; private set; } = [];

    public void Begin(Action ended) => _meeting = Errands.Cloud.Send(() =>
    {
        // a game that is killed meanwhile must not find the cloud ahead of its own disk
        Errands.Disk.Wait();
        try
        {
            Meet();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Failure = failure.Message;
        }

        News.Post(ended);
    });

    /// <summary>False if it has not ended by then.</summary>
    public bool Wait(TimeSpan limit) => _meeting.Wait(limit > TimeSpan.Zero ? limit : TimeSpan.Zero);

    /// <summary>Where two machines change a file at once, the program that carries the folder leaves a copy under another name, which is no entry.</summary>
    private static Dictionary<string, byte[]> Read(string folder) => Directory.EnumerateFiles(folder)
        .Select(file => (File: file, Key: Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(file))))
        .Where(entry => FileOf(entry.Key) == Path.GetFileName(entry.File))
        .ToDictionary(entry => entry.Key, entry => Files.ReadWhole(entry.File));

    private static string FileOf(string key) => Uri.EscapeDataString(key).Replace(".", "%2E") + ".entry";

    private static bool IsSame(string key, IReadOnlyDictionary<string, byte[]> one, IReadOnlyDictionary<string, byte[]> other) =>
        one.GetValueOrDefault(key).AsSpan().SequenceEqual(other.GetValueOrDefault(key));

    private void Meet()
    {
        Directory.CreateDirectory(folder);
        var there = Read(folder);

        // what is there already in the new form went up before an upload broke off
        IsOvertaken = changed.Any(key => !IsSame(key, there, seen) && !IsSame(key, there, copy));
        if (!IsOvertaken && changed.Count > 0)
        {
            Upload();
            there = Read(folder);
        }

        ByOthers = [.. there.Keys.Union(copy.Keys).Where(key => !IsSame(key, there, copy)).Order(StringComparer.Ordinal)];
        Found = there;
    }

    private void Upload()
    {
        foreach (var key in changed)
        {
            var place = Path.Combine(folder, FileOf(key));
            if (copy.TryGetValue(key, out var bytes))
                Files.WriteWhole(place, bytes);
            else
                Files.Delete(place);
        }
    }
}
