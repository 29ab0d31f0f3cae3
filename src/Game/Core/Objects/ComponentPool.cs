namespace Quendal.Core;

/// <summary>
/// Reuses instances of one template, the longest parked first. It switches nothing on or off: either <paramref name="limbo"/> is an inactive holder,
/// or <see cref="PutAction"/> sees to it.
/// </summary>
internal sealed class ComponentPool<T>(ITemplate<T> template, SceneObject? limbo = null) where T : Component
{
    private readonly Queue<T> _pool = [];
    private readonly HashSet<T> _parked = [];

    public ITemplate<T> Template => template;

    /// <summary>The parent of parked instances; null parks them at the root of the scene.</summary>
    public SceneObject? Limbo => limbo;

    /// <summary>What an instance keeps of its pose on its way into the limbo and out of it.</summary>
    public Keep Keep { get; init; } = Keep.World;

    /// <summary>Called after a new instance was made.</summary>
    public Action<T>? InstantiateAction { get; set; }

    /// <summary>Called before an instance is parked.</summary>
    public Action<T>? PutAction { get; set; }

    /// <summary>Called after an instance was handed out, new or used.</summary>
    public Action<T>? GetAction { get; set; }

    public void Preinstantiate(int count)
    {
        for (var i = 0; i < count; i++)
            Put(Instantiate(limbo));
    }

    /// <summary>The instance gets its position and rotation, if given, before it is activated.</summary>
    public T Get(SceneObject? parent, Vector3? position = null, Quaternion? rotation = null)
    {
        var instance = _pool.Count == 0 ? Instantiate(parent, position, rotation) : GetFromPool(parent, position, rotation);
        GetAction?.Invoke(instance);
        return instance;
    }

    /// <summary>Does nothing for an instance that is parked already.</summary>
    public void Put(T instance)
    {
        if (!_parked.Add(instance))
            return;
        PutAction?.Invoke(instance);
        instance.Object.AttachTo(limbo, Keep);
        _pool.Enqueue(instance);
    }

    private T Instantiate(SceneObject? parent, Vector3? position = null, Quaternion? rotation = null)
    {
        var instance = template.Create(parent, position, rotation);
        InstantiateAction?.Invoke(instance);
        return instance;
    }

    private T GetFromPool(SceneObject? parent, Vector3? position, Quaternion? rotation)
    {
        var instance = _pool.Dequeue();
        _parked.Remove(instance);
        if (position is { } at)
            instance.Object.Position = at;
        if (rotation is { } turn)
            instance.Object.Rotation = turn;
        instance.Object.AttachTo(parent, Keep);
        return instance;
    }
}
