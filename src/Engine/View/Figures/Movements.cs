namespace Quendal.Engine;

/// <summary>The clips a kind of body knows, by name: "idle", "run", "attack" and so on.</summary>
/// <param name="like">Whose clips it shares wherever it has none of its own.</param>
public sealed class Movements(Movements? like = null)
{
    private readonly Dictionary<string, Clip> _clips = [];

    /// <summary>Most things have none.</summary>
    public bool Any => _clips.Count > 0 || like is { Any: true };

    public Clip? this[string name]
    {
        get => _clips.GetValueOrDefault(name) ?? like?[name];
        set => _clips[name] = value ?? throw new ArgumentNullException(name);
    }
}
