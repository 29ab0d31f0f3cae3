using System.Text;

namespace Quendal.Engine;

/// <summary>
/// A cloud in a folder, named by the setting "CloudFolder"; put where several machines see it, it carries saves between them. It has one user.
/// Without the setting it is not available.
/// </summary>
public sealed class FolderCloud : ICloudStore, ISignIn
{
    private const string Extension = ".entry";

    private readonly HashSet<string> _changed = [];
    private Dictionary<string, byte[]> _copy = [];

    /// <summary>What was in the folder when this machine last looked.</summary>
    private Dictionary<string, byte[]> _seen = [];

    private bool _synchronisedBefore;

    public event Action<CloudUser, string?>? UserChanged
    {
        add { }
        remove { }
    }

    public event Action<CloudChange, IReadOnlyList<string>>? DataChanged;

    public event Action<bool>? Synchronised;

    public event Action<SignInStatus, string?, string?>? StatusChanged;

    public bool IsAvailable => Folder is not null;

    public bool IsSignedIn { get; private set; }

    public CloudUser User => IsAvailable ? new CloudUser("player", CloudAccount.Available) : new CloudUser("", CloudAccount.NoAccount);

    private static string? Folder => Host.Setting("CloudFolder");

    public string Text(string key) => _copy.TryGetValue(key, out var bytes) ? Encoding.UTF8.GetString(bytes) : "";

    public void Set(string key, string text) => Set(key, Encoding.UTF8.GetBytes(text));

    public void Set(string key, byte[] bytes)
    {
        _copy[key] = bytes;
        _changed.Add(key);
    }

    public void Remove(string key)
    {
        _copy.Remove(key);
        _changed.Add(key);
    }

    public byte[]? ReadCloud(string key)
    {
        try
        {
            return Folder is { } folder && Files.Exists(Place(folder, key)) ? Files.ReadWhole(Place(folder, key)) : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cloud folder cannot be read: {failure.Message}");
            return null;
        }
    }

    public void Synchronize(Action<bool>? done = null) => News.Post(() =>
    {
        var (succeeded, isOvertaken, others) = Exchange();
        if (others is { Count: > 0 } && _synchronisedBefore)
            DataChanged?.Invoke(CloudChange.ServerChange, others);
        _synchronisedBefore |= succeeded;
        done?.Invoke(succeeded && !isOvertaken);
        Synchronised?.Invoke(succeeded);
    });

    public void Flush()
    {
        if (_changed.Count > 0)
            Exchange();
    }

    public void SignIn() => News.Post(() =>
    {
        IsSignedIn = IsAvailable;
        StatusChanged?.Invoke(
            IsSignedIn ? SignInStatus.Authenticated : SignInStatus.NotAvailable, IsSignedIn ? User.Id : null, IsSignedIn ? null : "There is no cloud folder");
    });

    private static Dictionary<string, byte[]> Read(string folder) => Directory.EnumerateFiles(folder)
        .Where(file => file.EndsWith(Extension, StringComparison.Ordinal))
        .ToDictionary(file => Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(file)), Files.ReadWhole);

    private static bool IsSame(string key, Dictionary<string, byte[]> one, Dictionary<string, byte[]> other) =>
        one.GetValueOrDefault(key).AsSpan().SequenceEqual(other.GetValueOrDefault(key));

    /// <summary>
    /// Uploads this machine's changes, then downloads those of others. Where another machine was faster, nothing goes up: this one has to look at that first.
    /// </summary>
    private (bool Succeeded, bool IsOvertaken, List<string>? Others) Exchange()
    {
        if (Folder is not { } folder)
            return default;
        try
        {
            Directory.CreateDirectory(folder);
            var there = Read(folder);
            // what is there already in the new form went up before an upload broke off
            var isOvertaken = _changed.Any(key => !IsSame(key, there, _seen) && !IsSame(key, there, _copy));
            if (!isOvertaken && _changed.Count > 0)
            {
                Upload(folder);
                there = Read(folder);
            }
            _changed.Clear();
            List<string> others = [.. there.Keys.Union(_copy.Keys).Where(key => !IsSame(key, there, _copy)).Order(StringComparer.Ordinal)];
            (_copy, _seen) = (new(there), there);
            return (true, isOvertaken, others);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cloud folder cannot be used: {failure.Message}");
            return default;
        }
    }

    private void Upload(string folder)
    {
        foreach (var key in _changed)
        {
            if (_copy.TryGetValue(key, out var bytes))
                Files.WriteWhole(Place(folder, key), bytes);
            else
                Files.Delete(Place(folder, key));
        }
    }

    private static string Place(string folder, string key) => Path.Combine(Path.GetFullPath(folder), Uri.EscapeDataString(key) + Extension);
}
