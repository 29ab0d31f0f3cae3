using System.Numerics;

namespace Quendal.Engine;

/// <summary>Hands out assets. Everything is in memory from the start, so there is nothing to wait for and nothing to free.</summary>
public static class Assets
{
    private static readonly List<Action> Waiting = [];
    private static bool _held;

    static Assets() => Statics.OnReset(() =>
    {
        Waiting.Clear();
        _held = false;
    });

    /// <summary>For tests of waiting code: while set, no load completes.</summary>
    internal static bool Held
    {
        get => _held;
        set
        {
            _held = value;
            if (_held)
                return;
            List<Action> due = [.. Waiting];
            Waiting.Clear();
            foreach (var complete in due)
                complete();
        }
    }

    public static AssetHandle<T> Load<T>(AssetRef<T> what) where T : class => Begin(new AssetHandle<T>(), () => what.Asset);

    /// <summary>Makes an object of a template; releasing the handle destroys it.</summary>
    public static AssetHandle<SceneObject> Create(AssetRef<Template> what, SceneObject? parent = null, Vector3? at = null, Quaternion? turn = null) =>
        Begin(new AssetHandle<SceneObject>(static made => made.Destroy()), () => what.Asset?.Create(parent, at, turn));

    /// <summary>A shipped text by its path, without its extension: "Spreadsheets/974147216". Null when there is no such file.</summary>
    public static string? Text(string path)
    {
        var folder = Path.GetDirectoryName(Path.Combine(Files.ShippedFolder, path))!;
        return Directory.Exists(folder) && Directory.EnumerateFiles(folder).Where(IsMeant).Order(StringComparer.Ordinal).FirstOrDefault() is { } file
            ? File.ReadAllText(file)
            : null;

        // the folder could be asked for "name.*", but Wine finds nothing then
        bool IsMeant(string file) => Path.GetFileNameWithoutExtension(file) == Path.GetFileName(path);
    }

    /// <summary>Like <see cref="Text"/>, but throws when the file is missing.</summary>
    public static string NeededText(string path) => Text(path) ?? throw new FileNotFoundException($"The file assets/{path} is missing.");

    /// <summary>A shipped file by its whole name. Throws when it cannot be read.</summary>
    public static byte[] Bytes(string file) => File.ReadAllBytes(Path.Combine(Files.ShippedFolder, file));

    private static AssetHandle<T> Begin<T>(AssetHandle<T> handle, Func<T?> load) where T : class
    {
        if (_held)
            Waiting.Add(Complete);
        else
            Complete();
        return handle;

        void Complete() => handle.Complete(load);
    }
}
