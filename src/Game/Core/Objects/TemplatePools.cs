namespace Quendal.Core;

/// <summary>
/// Hands out instances of numbered templates and uses them again. A number without a template, or whose template lacks the component, gives nothing.
/// </summary>
internal sealed class TemplatePools<T> where T : Component
{
    private readonly string _kind;
    private readonly SceneObjectStorage _templates;
    private readonly SceneObject? _parent;
    private readonly SceneObject _limbo = new() { Name = "Pool", Active = false };
    private readonly Dictionary<int, ComponentPool<T>?> _pools = [];

    /// <summary>
    /// <paramref name="kind"/> names them in the log. Instances stand below the parent, parked ones
    /// below an inactive holder; without a parent, at the root of the scene.
    /// </summary>
    public TemplatePools(string kind, SceneObjectStorage templates, SceneObject? parent = null)
    {
        (_kind, _templates, _parent) = (kind, templates, parent);
        _limbo.AttachTo(parent, Keep.Local);
    }

    /// <summary>Called once for each new instance, with its number: the place to set how it returns to the pool.</summary>
    public required Action<T, int> Made { get; init; }

    /// <summary>Called before an instance is parked.</summary>
    public Action<T>? Parking { get; init; }

    /// <summary>Adapts a template for pooling; returns null to refuse it.</summary>
    public Func<Template, ITemplate<T>?> Fit { get; init; } = template =>
        template.Sample.Get<T>() is null ? null : new Template<T>(template.Name, template.Build);

    /// <summary>Called once for each template that cannot be pooled.</summary>
    public Action<Template>? Refused { get; init; }

    public T? Take(int id, Vector3 position, Quaternion rotation) => PoolOf(id)?.Get(_parent, position, rotation);

    public void Put(T instance, int id)
    {
        if (_pools.GetValueOrDefault(id) is { } pool)
        {
            pool.Put(instance);
            return;
        }

        Log.Error($"Trying to return {_kind} to non-existing pool");
        instance.Object.Destroy();
    }

    /// <summary>Makes <paramref name="count"/> instances of each template in advance.</summary>
    public void PrepareAll(int count)
    {
        foreach (var (id, _) in _templates.GetItems<Template>())
            PoolOf(id)?.Preinstantiate(count);
    }

    /// <summary>Builds some while there is time; the pool takes them when it runs empty.</summary>
    public void BuildAhead(int id, int count)
    {
        for (var i = 0; i < count; i++)
            _templates.Get(id)?.BuildAhead(count);
    }

    private ComponentPool<T>? PoolOf(int id) => _pools.TryGetValue(id, out var known) ? known : _pools[id] = PoolFor(id);

    private ComponentPool<T>? PoolFor(int id)
    {
        if (_templates.Get(id) is not { } found)
            return null;
        if (Fit(found) is not { } template)
        {
            Refused?.Invoke(found);
            return null;
        }
        return new ComponentPool<T>(template, _limbo) { InstantiateAction = instance => Made(instance, id), PutAction = Parking };
    }
}
