using System.Diagnostics;
using System.Text;

namespace Quendal.Engine;

/// <summary>
/// A cloud in a folder, named by the setting "CloudFolder"; put where several machines see it, it carries saves between them. It has one user.
/// Without the setting it is not available.
/// </summary>
public sealed class FolderCloud : ICloudStore, ISignIn
{
    /// <summary>A program that ends waits no longer than this for its last changes to go up: the system may end it by force.</summary>
    private static readonly TimeSpan LongestGoodbye = TimeSpan.FromSeconds(5);

    private readonly List<string> _changed = [];
    private Dictionary<string, byte[]> _copy = [];

    /// <summary>What was in the folder when this machine last looked.</summary>
    private Dictionary<string, byte[]> _seen = [];

    /// <summary>The meeting that has not ended yet.</summary>
    private FolderExchange? _running;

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
        MarkAsChanged(key);
    }

    public void Remove(string key)
    {
        _copy.Remove(key);
        MarkAsChanged(key);
    }

    public byte[]? ReadCloud(string key) => _seen.GetValueOrDefault(key);

    public void Synchronize(Action<bool>? done = null)
    {
        // without a folder there is nobody to meet; one that has not answered the last time is not asked again before it does
        if (Folder is null || _running is not null)
        {
            News.Post(() => Answer(false, done));
            return;
        }

        var exchange = Begin(done);
        Task.Delay(Http.TimeLimit).ContinueWith(_ => News.Post(() => GiveUp(exchange)), TaskScheduler.Default);
    }

    public void Flush()
    {
        var start = Stopwatch.GetTimestamp();
        var patience = Http.TimeLimit < LongestGoodbye ? Http.TimeLimit : LongestGoodbye;
        if (_running is null && _changed.Count > 0 && Folder is not null)
            Begin(null);
        while (_running is { IsGivenUp: false } running && running.Wait(patience - Stopwatch.GetElapsedTime(start)))
        {
            var wentUp = Take(running);
            running.Done?.Invoke(wentUp);
            if (wentUp && _changed.Count > 0)
                Begin(null);
        }
    }

    public void SignIn() => News.Post(() =>
    {
        IsSignedIn = IsAvailable;
        StatusChanged?.Invoke(
            IsSignedIn ? SignInStatus.Authenticated : SignInStatus.NotAvailable, IsSignedIn ? User.Id : null, IsSignedIn ? null : "There is no cloud folder");
    });

    private void MarkAsChanged(string key)
    {
        if (!_changed.Contains(key))
            _changed.Add(key);
    }

    private FolderExchange Begin(Action<bool>? done)
    {
        var exchange = new FolderExchange(Path.GetFullPath(Folder!), new Dictionary<string, byte[]>(_copy), [.. _changed], _seen) { Done = done };
        _changed.Clear();
        _running = exchange;
        exchange.Begin(() => End(exchange));
        return exchange;
    }

    /// <summary>The answer still counts when it comes.</summary>
    private void GiveUp(FolderExchange exchange)
    {
        if (_running != exchange)
            return;
        Log.Warning("The cloud folder does not answer");
        exchange.IsGivenUp = true;
        Answer(false, exchange.Done);
    }

    private void End(FolderExchange exchange)
    {
        if (_running != exchange)
            return;
        var wentUp = Take(exchange);
        if (exchange.ByOthers.Count > 0 && _synchronisedBefore)
            DataChanged?.Invoke(CloudChange.ServerChange, exchange.ByOthers);
        _synchronisedBefore |= exchange.Found is not null;
        if (!exchange.IsGivenUp)
            exchange.Done?.Invoke(wentUp);
        Synchronised?.Invoke(exchange.Found is not null);
    }

    private void Answer(bool succeeded, Action<bool>? done)
    {
        done?.Invoke(succeeded);
        Synchronised?.Invoke(succeeded);
    }

    /// <summary>Takes over what the meeting brought. True if this machine's changes went up.</summary>
    private bool Take(FolderExchange exchange)
    {
        _running = null;
        if (exchange.Found is not { } found)
        {
            Log.Warning($"The cloud folder cannot be used: {exchange.Failure}");
            foreach (var key in exchange.Changed)
                MarkAsChanged(key);
            return false;
        }

        _seen = found;
        if (exchange.ByOthers.Count == 0)
            return true;

        // whatever was changed here meanwhile knew nothing of the others' changes
        _changed.Clear();
        _copy = new(found);
        return !exchange.IsOvertaken;
    }
}
