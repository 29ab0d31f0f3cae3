namespace Quendal.Engine;

/// <summary>A scene that is loading. While it is held back, its progress stays at 0.9 and the old scene runs on.</summary>
public sealed class SceneLoad : IOperation
{
    internal SceneLoad(SceneDefinition definition, bool add) => (Definition, Adds) = (definition, add);

    public float Progress => IsDone ? 1 : 0.9f;

    public bool MayActivate { get; set; } = true;

    public bool IsDone { get; internal set; }

    internal SceneDefinition Definition { get; }

    internal bool Adds { get; }
}

internal sealed record SceneDefinition(string Name, int Number, Func<IEnumerable<SceneObject>> Build);

internal sealed class SceneUnload(Scene scene) : IOperation
{
    public Scene Scene => scene;

    public bool IsDone { get; set; }
}
