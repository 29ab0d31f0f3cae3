namespace Quendal.Core;

/// <summary>
/// Finds services, factories, modules and values of a scene by exact type and identifier. A missing one is simply absent (0 for numbers).
/// A container made from another one shares the tables of every type that the other knew by then: what either registers there, both find.
/// </summary>
internal sealed class DIContainer
{
    private readonly Dictionary<Type, Entries> _instances;
    private readonly List<(Type Type, string ID)> _preventFromClear;

    static DIContainer() => Statics.OnReset(() => Application = null);

    public DIContainer(DIContainer? source = null)
    {
        _instances = source is null ? [] : new(source._instances);
        _preventFromClear = source is null ? [] : [.. source._preventFromClear];
    }

    /// <summary>The container of the whole run; set by the application object alone.</summary>
    public static DIContainer? Application { get; set; }

    /// <summary>Registers under the instance's own class.</summary>
    public void Set(object instance, string id = "", bool copyToApplicationContainer = false, bool preventFromClear = false) =>
        Set(instance.GetType(), instance, id, copyToApplicationContainer, preventFromClear);

    /// <summary>Registers under the type that readers ask for. The type has to be written out, or <c>Set(x)</c> would take the variable's.</summary>
    public void Set<T>(object? instance, string id = "", bool copyToApplicationContainer = false, bool preventFromClear = false) =>
        Set(typeof(T), instance, id, copyToApplicationContainer, preventFromClear);

    public void Set(Type type, object? instance, string id = "", bool copyToApplicationContainer = false, bool preventFromClear = false)
    {
        if (!_instances.TryGetValue(type, out var entries))
            _instances.Add(type, entries = new Entries());
        entries.Own[id] = instance;

        if (copyToApplicationContainer)
            Application?.Set(type, instance, id, false, preventFromClear);
        if (preventFromClear)
            _preventFromClear.Add((type, id));
    }

    public T? Get<T>(string id = "") => Find(typeof(T), id) is T found ? found : default;

    public object? Get(Type type, string id = "") => Find(type, id) ?? (type.IsValueType ? Activator.CreateInstance(type) : null);

    /// <summary>
    /// From now on registrations under the type stay in this container, while those of the shared table are still found:
    /// the modules of one creature are its own.
    /// </summary>
    public void KeepApart(Type type) => _instances[type] = new Entries(_instances.GetValueOrDefault(type));

    /// <summary>Disposes and removes everything but the protected registrations; those go too when forced.</summary>
    public void Clear(bool force = false)
    {
        foreach (var (type, entries) in _instances)
            foreach (var (id, instance) in entries.Own.ToArray())
            {
                if (!force && _preventFromClear.Contains((type, id)))
                    continue;
                (instance as IDisposable)?.Dispose();
                entries.Own.Remove(id);
            }

        // the emptied tables stay: copies made later go on sharing them
        if (force)
            _instances.Clear();
    }

    private object? Find(Type type, string id) => _instances.GetValueOrDefault(type)?.Find(id);

    private sealed class Entries(Entries? shared = null)
    {
        public Dictionary<string, object?> Own { get; } = [];

        public object? Find(string id) => Own.TryGetValue(id, out var instance) ? instance : shared?.Find(id);
    }
}
