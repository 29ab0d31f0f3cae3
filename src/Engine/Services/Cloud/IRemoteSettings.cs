namespace Quendal.Engine;

/// <summary>Where an answer came from.</summary>
public enum RemoteOrigin { Default, Cached, Remote }

/// <summary>Values that can be tuned without a new version of the game.</summary>
public interface IRemoteSettings
{
    event Action<RemoteOrigin> Fetched;

    bool IsSignedIn { get; }

    IOperation SignIn();

    void Fetch(RemoteRequest request);

    /// <summary>The record under a key as JSON text; "{}" when there is none.</summary>
    string Json(string key);

    /// <summary>A plain text; empty when there is none.</summary>
    string Text(string key);
}
