namespace Quendal.Engine;

/// <summary>An open scene: its roots in order.</summary>
internal sealed class Scene(string name, int number)
{
    public string Name => name;

    public int Number => number;

    public List<SceneObject> Roots { get; } = [];
}
