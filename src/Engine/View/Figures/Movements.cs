namespace Quendal.Engine;

/// <summary>The clips a kind of body knows, by name: "idle", "run", "attack" and so on.</summary>
public sealed class Movements
{
    private readonly Dictionary<string, Clip> _clips = [];

    public Clip? this[string name]
    {
        get => _clips.GetValueOrDefault(name);
        set => _clips[name] = value ?? throw new ArgumentNullException(name);
    }
}
