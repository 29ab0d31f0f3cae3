using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>
/// Whole files, read and written in one go. A relative path starts at <see cref="UserFolder"/>.
/// Failures are thrown; whoever keeps something decides what a failure means.
/// </summary>
public static partial class Files
{
    private static string? _userFolder;

    static Files() => Statics.OnReset(() => _userFolder = null);

    /// <summary>Where this player's saves and preferences live.</summary>
    public static string UserFolder
    {
        get => _userFolder ??= Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Quendal");
        set => _userFolder = Path.GetFullPath(value);
    }

    /// <summary>What came with the game; never written to.</summary>
    public static string ShippedFolder { get; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The whole path in the form in which a player would type it: short, and without his name.</summary>
    public static string ForPlayer(string path)
    {
        var (folder, sign) = OperatingSystem.IsWindows()
            ? (Environment.SpecialFolder.LocalApplicationData, "%LOCALAPPDATA%")
            : (Environment.SpecialFolder.UserProfile, "~");
        var (full, home) = (Full(path), Environment.GetFolderPath(folder));
        return home.Length > 0 && full.StartsWith(home + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? sign + full[home.Length..] : full;
    }

    public static bool Exists(string path) => File.Exists(Full(path));

    public static byte[] ReadWhole(string path) => File.ReadAllBytes(Full(path));

    /// <summary>Makes the folder if need be. Whatever goes wrong, even a power cut, the file holds either its old content or the new one.</summary>
    public static void WriteWhole(string path, ReadOnlySpan<byte> bytes)
    {
        var target = Full(path);
        var folder = Path.GetDirectoryName(target)!;
        Directory.CreateDirectory(folder);
        var beside = target + ".new";
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, target, overwrite: true);
        }
        catch
        {
            Discard(beside);
            throw;
        }
        FlushFolder(folder);
    }

    /// <summary>Replaces <paramref name="to"/> as safely as <see cref="WriteWhole"/> does.</summary>
    public static void Copy(string from, string to) => WriteWhole(to, ReadWhole(from));

    /// <summary>A file that is not there counts as deleted.</summary>
    public static void Delete(string path) => File.Delete(Full(path));

    public static void Move(string from, string to, bool overwrite = false) => File.Move(Full(from), Full(to), overwrite);

    private static string Full(string path) => Path.Combine(UserFolder, path);

    private static void Discard(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Report the write's own failure, not this one; the next write replaces the leftover file.
        }
    }

    /// <summary>The new name is only safe from a power cut once its folder is flushed to the disk; Windows does that by itself.</summary>
    private static void FlushFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            return;
        var handle = Open(folder, 0);
        if (handle < 0)
            return;
        Flush(handle);
        Close(handle);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Flush(int handle);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int handle);
}
