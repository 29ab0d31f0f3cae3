namespace Quendal.Engine;

/// <summary>The clips a kind of body knows, by name: "idle", "run", "attack" and so on.</summary>
public sealed class Movements
{
    private readonly Dictionary<string, Clip> clips = [];

    public Clip? this[string name]
    {
        get => clips.GetValueOrDefault(name);
        set => clips[name] = value ?? throw new ArgumentNullException(name);
    }
}
