using System.Text;

namespace Quendal.Engine;

/// <summary>
/// A cloud in a folder, named by the setting "CloudFolder"; put where several machines see it, it carries saves between them. It has one user.
/// Without the setting it is not available.
/// </summary>
public sealed class FolderCloud : ICloudStore, ISignIn
{
    private readonly Dictionary<string, byte[]> copy = [];
    private readonly HashSet<string> changed = [];
    private bool synchronisedBefore;

    public event Action<CloudUser, string?>? UserChanged
    {
        add { }
        remove { }
    }

    public event Action<CloudChange, IReadOnlyList<string>>? DataChanged;

    public event Action<bool>? Synchronised;

    public event Action<SignInStatus, string?, string?>? StatusChanged;

    public bool IsAvailable => Folder != null;

    public bool IsSignedIn { get; private set; }

    public CloudUser User => IsAvailable ? new CloudUser("player", CloudAccount.Available) : new CloudUser("", CloudAccount.NoAccount);

    private static string? Folder => Host.Setting("CloudFolder");

    public string Text(string key) => copy.TryGetValue(key, out var bytes) ? Encoding.UTF8.GetString(bytes) : "";

    public void Set(string key, string text) => Set(key, Encoding.UTF8.GetBytes(text));

    public void Set(string key, byte[] bytes)
    {
        copy[key] = bytes;
        changed.Add(key);
    }

    public void Remove(string key)
    {
        copy.Remove(key);
        changed.Add(key);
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
        var succeeded = Exchange(out var others);
        if (others.Count > 0 && synchronisedBefore)
            DataChanged?.Invoke(CloudChange.ServerChange, others);
        synchronisedBefore |= succeeded;
        done?.Invoke(succeeded);
        Synchronised?.Invoke(succeeded);
    });

    public void Flush()
    {
        if (changed.Count > 0)
            Exchange(out _);
    }

    public void SignIn() => News.Post(() =>
    {
        IsSignedIn = IsAvailable;
        StatusChanged?.Invoke(
            IsSignedIn ? SignInStatus.Authenticated : SignInStatus.NotAvailable, IsSignedIn ? User.Id : null, IsSignedIn ? null : "There is no cloud folder");
    });

    /// <summary>Uploads this machine's changes first, then downloads those of others.</summary>
    private bool Exchange(out List<string> others)
    {
        others = [];
        if (Folder is not { } folder)
            return false;
        try
        {
            foreach (var key in changed)
            {
                if (copy.TryGetValue(key, out var bytes))
                    Files.WriteWhole(Place(folder, key), bytes);
                else if (Files.Exists(Place(folder, key)))
                    Files.Delete(Place(folder, key));
            }
            changed.Clear();
            Directory.CreateDirectory(folder);
            var keys = Directory.EnumerateFiles(folder, "*" + Extension).Select(file => Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(file)));
            foreach (var key in keys.Union(copy.Keys).Order(StringComparer.Ordinal).ToList())
            {
                var bytes = Files.Exists(Place(folder, key)) ? Files.ReadWhole(Place(folder, key)) : null;
                if (bytes.AsSpan().SequenceEqual(copy.GetValueOrDefault(key)))
                    continue;
                others.Add(key);
                if (bytes == null)
                    copy.Remove(key);
                else
                    copy[key] = bytes;
            }
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cloud folder cannot be used: {failure.Message}");
            return false;
        }
    }

    private const string Extension = ".entry";

    private static string Place(string folder, string key) => Path.Combine(Path.GetFullPath(folder), Uri.EscapeDataString(key) + Extension);
}
