namespace Quendal.Engine;

public enum CloudAccount { CouldNotDetermine, Available, Restricted, NoAccount }

public enum CloudChange { ServerChange, InitialSyncChange, QuotaViolationChange, AccountChange }

public readonly record struct CloudUser(string Id, CloudAccount Account);

/// <summary>A few named entries that follow the player from machine to machine. Changes travel when it synchronises.</summary>
public interface ICloudStore
{
    event Action<CloudUser, string?> UserChanged;

    /// <summary>Another machine changed these entries.</summary>
    event Action<CloudChange, IReadOnlyList<string>> DataChanged;

    event Action<bool> Synchronised;

    bool IsAvailable { get; }

    CloudUser User { get; }

    /// <summary>This machine's copy; empty when there is none.</summary>
    string Text(string key);

    void Set(string key, string text);

    void Set(string key, byte[] bytes);

    void Remove(string key);

    /// <summary>What the cloud itself held at the last synchronisation, whatever this machine's copy says by now.</summary>
    byte[]? ReadCloud(string key);

    /// <param name="done">Gets false also where another machine was faster: its changes came down, this one's did not go up.</param>
    void Synchronize(Action<bool>? done = null);

    /// <summary>The program ends, and no later frame will come: changes that still wait go out now.</summary>
    void Flush();
}

public enum SignInStatus { NotAvailable, Authenticating, Authenticated }

/// <summary>Signs the player in to the platform's services.</summary>
public interface ISignIn
{
    /// <summary>Passes the new status, the player, and the error.</summary>
    event Action<SignInStatus, string?, string?> StatusChanged;

    bool IsAvailable { get; }

    bool IsSignedIn { get; }

    void SignIn();
}
