namespace Quendal.Engine;

/// <summary>An open scene: its roots in order.</summary>
internal sealed class Scene(string name, int number)
{
    public string Name => name;

    public int Number => number;

    public List<SceneObject> Roots { get; } = [];

    /// <summary>Loose trees that wait for their use; see <see cref="Template.BuildAhead"/>.</summary>
    public Dictionary<Template, Stack<SceneObject>> BuiltAhead { get; } = [];
}
