namespace Quendal.Engine;

/// <summary>How a model is painted beyond its own colours. Shared until <see cref="Copy"/> gives somebody one of their own.</summary>
public sealed class Material
{
    private readonly Dictionary<string, float> _numbers = [];

    /// <summary>Laid over the model's colours; its opacity says how strongly.</summary>
    public Color Tint { get; set; } = Color.Clear;

    /// <summary>Light along the outline: marks elites and minions.</summary>
    public Color Outline { get; set; } = Color.Clear;

    public Texture? Texture { get; set; }

    /// <summary>Named numbers; one never set is 0. "_AnimationPosition" lets what glows grow from dark to its full light.</summary>
    public float this[string name]
    {
        get => _numbers.GetValueOrDefault(name);
        set => _numbers[name] = value;
    }

    internal bool Has(string name) => _numbers.ContainsKey(name);

    public Material Copy()
    {
        var copy = new Material { Tint = Tint, Outline = Outline, Texture = Texture };
        foreach (var (name, value) in _numbers)
            copy._numbers[name] = value;
        return copy;
    }
}
