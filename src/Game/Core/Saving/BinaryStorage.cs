using System.Diagnostics.CodeAnalysis;

namespace Quendal.Core;

/// <summary>Whole files in one folder. Whatever goes wrong is logged and reported as false; the former content of a file then stays whole.</summary>
internal sealed class BinaryStorage(string path)
{
    public string StoragePath { get; set; } = path;

    public bool Exists(string fileName) => Files.Exists(PathOf(fileName));

    public bool Delete(string fileName) => Try(() => Files.Delete(PathOf(fileName)));

    public bool Copy(string sourceFileName, string copyFileName) => Try(() => Files.Copy(PathOf(sourceFileName), PathOf(copyFileName)));

    /// <summary>
    /// Renames a file so that nothing loads or overwrites it any more: "Data.save" becomes the first free "Data.damaged-1.save", or whatever word says why.
    /// </summary>
    public bool PutAside(string fileName, string reason) => !Exists(fileName) || Try(() => Files.Move(PathOf(fileName), PathOf(Aside(fileName, reason))));

    /// <summary>Copies a file to where <see cref="PutAside"/> would move it.</summary>
    public bool KeepCopy(string fileName, string reason) => Copy(fileName, Aside(fileName, reason));

    public bool IsStill(string fileName, byte[]? bytes) => Files.IsStill(PathOf(fileName), bytes);

    /// <summary>Null bytes write nothing and count as success.</summary>
    public bool Save(string fileName, byte[]? bytes) => bytes is null || Try(() => Files.WriteWhole(PathOf(fileName), bytes));

    public bool Save(string fileName, IBinaryData data)
    {
        byte[] bytes = [];
        return Try(() => bytes = data.Serialize()) && Save(fileName, bytes);
    }

    /// <summary>Gives both the record and its bytes, or neither. A file that is not there is not logged.</summary>
    public bool TryLoad<T>(string fileName, [NotNullWhen(true)] out T? output, [NotNullWhen(true)] out byte[]? data)
        where T : class, IBinaryData, new() => Load(fileName, out output, out data) == LoadOutcome.Loaded;

    /// <summary>Like <see cref="TryLoad"/>, for callers who must know why it failed.</summary>
    public LoadOutcome Load<T>(string fileName, out T? output, out byte[]? data)
        where T : class, IBinaryData, new()
    {
        (output, data) = (null, null);
        byte[]? bytes = null;
        try
        {
            bytes = Files.ReadWhole(PathOf(fileName));
            var record = new T();
            record.Load(bytes);
            (output, data) = (record, bytes);
            return LoadOutcome.Loaded;
        }
        catch (Exception failure) when (failure is FileNotFoundException or DirectoryNotFoundException)
        {
            return LoadOutcome.Missing;
        }
        catch (Exception failure)
        {
            Log.Error(failure.ToString());
            return bytes is null && failure is not UnreadableFileException ? LoadOutcome.CannotBeOpened : LoadOutcome.Malformed;
        }
    }

    private string Aside(string fileName, string reason)
    {
        var number = 1;
        while (Exists(Name()))
            number++;
        return Name();

        string Name() => Path.ChangeExtension(fileName, $"{reason}-{number}{Path.GetExtension(fileName)}");
    }

    private static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception failure)
        {
            Log.Error(failure.ToString());
            return false;
        }
    }

    private string PathOf(string fileName) => Path.Combine(StoragePath, fileName);
}
