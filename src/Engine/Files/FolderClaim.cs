using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>
/// Keeps the user folder to one instance of the game: two would overwrite each other's progress. The claim is a lock on an open file, not the file's existence,
/// so the system lifts it however the program ends. Only Windows keeps such a file from being deleted; elsewhere the folder is locked besides.
/// </summary>
public sealed partial class FolderClaim : IDisposable
{
    private const int ExclusiveAtOnce = 2 | 4;

    /// <summary>No program that the game starts, like a browser, takes the lock over.</summary>
    private static readonly int CloseOnStart = OperatingSystem.IsMacOS() ? 0x1000000 : 0x80000;

    /// <summary>The system's answer for a lock that another program has. Some network folders know no locks, and answer otherwise.</summary>
    private static readonly int WouldWait = OperatingSystem.IsMacOS() ? 35 : 11;

    private readonly FileStream? _held;
    private readonly int _folder = -1;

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
        if (OperatingSystem.IsWindows())
            return;
        _folder = Files.Open(Files.UserFolder, CloseOnStart);
        IsRefused |= Lock(_folder, ExclusiveAtOnce) != 0 && Marshal.GetLastPInvokeError() == WouldWait;
    }

    /// <summary>Another instance has the folder; this one must not write there.</summary>
    public bool IsRefused { get; }

    public void Dispose()
    {
        _held?.Dispose();
        if (_folder >= 0)
            Files.Close(_folder);
    }

    [LibraryImport("libc", EntryPoint = "flock", SetLastError = true)]
    private static partial int Lock(int handle, int kind);
}
