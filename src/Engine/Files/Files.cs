using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>
/// Whole files, read and written in one go. A relative path starts at <see cref="UserFolder"/>.
/// Failures are thrown; whoever keeps something decides what a failure means.
/// </summary>
public static partial class Files
{
    /// <summary>Far more than any file that the game keeps.</summary>
    private const long MostBytes = 256 << 20;

    private static readonly TimeSpan UsualPatience = TimeSpan.FromSeconds(OperatingSystem.IsWindows() ? 1 : 0);

    private static string? _userFolder;

    /// <summary>The last file that was refused to the end. It is not waited for again until it can be replaced: each wait holds up others.</summary>
    private static volatile string? _hopeless;

    static Files() => Statics.OnReset(() =>
    {
        // what is still to be written belongs to the old folder
        Errands.Disk.Finish();
        (_userFolder, _hopeless, Patience, MayLosePower) = (null, null, UsualPatience, true);
    });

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

    /// <summary>How long a refused file is tried again. On Windows another program, mostly a virus scanner, may hold it for a moment.</summary>
    internal static TimeSpan Patience { get; set; } = UsualPatience;

    /// <summary>False for tests, which end before any power cut: nothing waits until the disk itself has it.</summary>
    internal static bool MayLosePower { get; set; } = true;

    /// <summary>Whether anything has that name, be it a folder.</summary>
    public static bool Exists(string path) => Path.Exists(Full(path));

    /// <summary>Throws an <see cref="UnreadableFileException"/> for what no wait makes readable, other exceptions for a file that cannot be opened.</summary>
    public static byte[] ReadWhole(string path)
    {
        var full = Full(path);
        if (Directory.Exists(full))
            throw new UnreadableFileException($"{full} is a folder");
        using var file = Insist(full, () => File.OpenHandle(full));
        try
        {
            var length = RandomAccess.GetLength(file);
            if (length > MostBytes)
                throw new IOException($"It has {length} bytes");
            var bytes = new byte[length];
            for (var done = 0; done < length;)
                done += RandomAccess.Read(file, bytes.AsSpan(done), done) is > 0 and var read ? read : throw new EndOfStreamException();
            return bytes;
        }
        catch (IOException failure)
        {
            throw new UnreadableFileException($"{full} cannot be read: {failure.Message}", failure);
        }
    }

    /// <summary>Whether the file still holds these bytes, or is gone; null stands for no file. One that another program holds counts as unchanged.</summary>
    public static bool IsStill(string path, byte[]? bytes)
    {
        try
        {
            return ReadWhole(path).AsSpan().SequenceEqual(bytes);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return !Exists(path) || (bytes is not null && failure is not UnreadableFileException);
        }
    }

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
                file.Flush(flushToDisk: MayLosePower);
            }
            Replace(target, beside);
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

    /// <summary>Moves folders too, but overwrites files only.</summary>
    public static void Move(string from, string to, bool overwrite = false)
    {
        if (Directory.Exists(Full(from)))
            Directory.Move(Full(from), Full(to));
        else
            File.Move(Full(from), Full(to), overwrite);
    }

    private static string Full(string path) => Path.Combine(UserFolder, path);

    private static void Replace(string target, string beside)
    {
        Insist(target, () =>
        {
            // Windows replaces no file that is marked read-only, as one from an archive or a disc may be
            if (OperatingSystem.IsWindows() && new FileInfo(target) is { Exists: true, IsReadOnly: true } old)
                old.IsReadOnly = false;
            File.Move(beside, target, overwrite: true);
            return true;
        });
        if (_hopeless == target)
            _hopeless = null;
    }

    private static T Insist<T>(string path, Func<T> step)
    {
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(10))
        {
            try
            {
                return step();
            }
            catch (Exception failure) when (IsRefusal(failure) && _hopeless != path)
            {
                if (Stopwatch.GetElapsedTime(start) < Patience)
                    continue;
                _hopeless = path;
                throw;
            }
        }
    }

    private static bool IsRefusal(Exception failure) =>
        failure is UnauthorizedAccessException or (IOException and not (FileNotFoundException or DirectoryNotFoundException));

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
        if (OperatingSystem.IsWindows() || !MayLosePower)
            return;
        var handle = Open(folder, 0);
        if (handle < 0)
            return;
        Flush(handle);
        Close(handle);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Flush(int handle);

    [LibraryImport("libc", EntryPoint = "close")]
    internal static partial int Close(int handle);
}
