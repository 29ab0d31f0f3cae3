using System.Diagnostics.CodeAnalysis;

namespace Quendal.Core;

/// <summary>Whole files in one folder. Whatever goes wrong is logged and answered with false; the former content of a file then stays whole.</summary>
internal sealed class BinaryStorage(string path)
{
    public string StoragePath { get; set; } = path;

    public bool Exists(string fileName) => Files.Exists(PathOf(fileName));

    public void Delete(string fileName) => Try(() => Files.Delete(PathOf(fileName)));

    public void Copy(string sourceFileName, string copyFileName) => Try(() => Files.Copy(PathOf(sourceFileName), PathOf(copyFileName)));

    /// <summary>No bytes are nothing to write, which always succeeds.</summary>
    public bool Save(string fileName, byte[]? bytes) => bytes is null || Try(() => Files.WriteWhole(PathOf(fileName), bytes));

    public bool Save(string fileName, IBinaryData data)
    {
        byte[] bytes = [];
        return Try(() => bytes = data.Serialize()) && Save(fileName, bytes);
    }

    /// <summary>Gives both the record and its bytes, or neither. A file that is not there is no failure worth a line.</summary>
    public bool TryLoad<T>(string fileName, [NotNullWhen(true)] out T? output, [NotNullWhen(true)] out byte[]? data)
        where T : class, IBinaryData, new()
    {
        T? record = null;
        byte[]? bytes = null;
        var loaded = Exists(fileName) && Try(() =>
        {
            bytes = Files.ReadWhole(PathOf(fileName));
            record = new T();
            record.Load(bytes);
        });
        (output, data) = loaded ? (record, bytes) : (null, null);
        return loaded;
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
