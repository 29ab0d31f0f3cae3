namespace Quendal.Engine;

/// <summary>
/// Keeps the user folder to one instance of the game: two would overwrite each other's progress. The claim is a lock on an open file, not the file's existence,
/// so the system lifts it however the program ends.
/// </summary>
public sealed class FolderClaim : IDisposable
{
    private readonly FileStream? _held;

    public FolderClaim()
    {
        var path = Path.Combine(Files.UserFolder, "Quendal.lock");
        try
        {
            Directory.CreateDirectory(Files.UserFolder);
            _held = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            IsRefused = true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // a folder that cannot be written cannot hold a save either, and the player is told of that
            Log.Warning($"The user folder could not be claimed: {failure.Message}");
        }
    }

    /// <summary>Another instance has the folder; this one must not write there.</summary>
    public bool IsRefused { get; }

    public void Dispose() => _held?.Dispose();
}
