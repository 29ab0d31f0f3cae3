using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A named factory: making an object runs it again, nothing is ever cloned. So initialisers are complete and the pose is right before any hook runs.
/// </summary>
public class Template(string name, Func<SceneObject> build)
{
    private SceneObject? _sample;

    public string Name => name;

    /// <summary>An unattached instance to read settings from; made once, never shown.</summary>
    public SceneObject Sample => _sample ??= BuildNew();

    /// <summary>Builds an unattached tree: no hooks run, and no search finds it.</summary>
    public SceneObject Build() => Scenes.Current.BuiltAhead.TryGetValue(this, out var ready) && ready.TryPop(out var made) ? made : BuildNew();

    /// <summary>
    /// Builds one now, while there is time, for a later call in the current scene. Returns it, or null when <paramref name="most"/> wait already.
    /// </summary>
    public SceneObject? BuildAhead(int most)
    {
        if (!Scenes.Current.BuiltAhead.TryGetValue(this, out var ready))
            Scenes.Current.BuiltAhead[this] = ready = [];
        if (ready.Count >= most)
            return null;
        var made = BuildNew();
        foreach (var model in made.GetBelow<Model>(inactiveToo: true))
            _ = model.Rig; // or each would make its own in the frame in which it comes
        ready.Push(made);
        return made;
    }

    /// <summary>
    /// Builds, places, attaches. <paramref name="at"/> and <paramref name="turn"/> are in the world; without them the authored local pose counts.
    /// </summary>
    public SceneObject Create(SceneObject? parent = null, Vector3? at = null, Quaternion? turn = null)
    {
        var made = Build();
        made.Link(parent, Scenes.Current);
        made.PlaceFirst(at, turn);
        Activation.Settle(made);
        return made;
    }

    private SceneObject BuildNew()
    {
        try
        {
            var made = build();
            if (made.Name == "")
                made.Name = name;
            return made;
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"Template {name} could not be built: {failure.Message}", failure);
        }
    }
}

/// <summary>A template known by one of its components.</summary>
public class Template<T>(string name, Func<SceneObject> build) : Template(name, build), ITemplate<T> where T : class
{
    public new T Sample => Part(base.Sample);

    public new T Create(SceneObject? parent = null, Vector3? at = null, Quaternion? turn = null) => Part(base.Create(parent, at, turn));

    private T Part(SceneObject made) => made.Get<T>() ?? throw new InvalidOperationException($"Template {Name} has no {typeof(T).Name}");
}

public interface ITemplate<out T>
{
    T Sample { get; }

    T Create(SceneObject? parent = null, Vector3? at = null, Quaternion? turn = null);
}
