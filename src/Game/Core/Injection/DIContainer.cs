using System.Collections;

namespace Quendal.Core;

/// <summary>
/// Finds services, factories, modules and values of a scene by exact type and identifier. A missing one is simply absent (0 for numbers).
/// A container made from another one shares the tables of every type that the other knew by then: what either registers there, both find.
/// </summary>
internal sealed class DIContainer
{
    private readonly DIContainer? _source;
    private readonly List<(Type Type, string ID)> _preventFromClear = [];
    private readonly Dictionary<(Type Type, string ID), object?> _apart = [];

    /// <summary>What <see cref="KeepApart"/> was given first. It is looked into, not copied: a creature has dozens of modules.</summary>
    private IDictionary? _own;

    /// <summary>Every creature has a container, so the list of tables is copied only once a type is added to one that is shared.</summary>
    private Dictionary<Type, Dictionary<string, object?>> _instances;

    private bool _isListShared;

    static DIContainer() => Statics.OnReset(() => Application = null);

    public DIContainer(DIContainer? source = null)
    {
        _source = source;
        _instances = source?._instances ?? [];
        if (source is not null)
            _isListShared = source._isListShared = true;
        if (source is { _preventFromClear.Count: > 0 })
            _preventFromClear.AddRange(source._preventFromClear);
    }

    /// <summary>The container that lives as long as the program; set by the application object alone.</summary>
    public static DIContainer? Application { get; set; }

    /// <summary>Registers under the instance's own class.</summary>
    public void Set(object instance, string id = "", bool copyToApplicationContainer = false, bool preventFromClear = false) =>
        Set(instance.GetType(), instance, id, copyToApplicationContainer, preventFromClear);

    /// <summary>Registers under the type that readers ask for. The type has to be written out, or <c>Set(x)</c> would take the variable's.</summary>
    public void Set<T>(object? instance, string id = "", bool copyToApplicationContainer = false, bool preventFromClear = false) =>
        Set(typeof(T), instance, id, copyToApplicationContainer, preventFromClear);

    public void Set(Type type, object? instance, string id = "", bool copyToApplicationContainer = false, bool preventFromClear = false)
    {
        if (IsApart(type))
            _apart[(type, id)] = instance;
        else
            TableOf(type)[id] = instance;

        if (copyToApplicationContainer)
            Application?.Set(type, instance, id, false, preventFromClear);
        if (preventFromClear)
            _preventFromClear.Add((type, id));
    }

    public T? Get<T>(string id = "") => Find(typeof(T), id) is T found ? found : default;

    public object? Get(Type type, string id = "") => Find(type, id) ?? (type.IsValueType ? Activator.CreateInstance(type) : null);

    /// <summary>
    /// Registers each instance under its type. From now on registrations under those types stay in this container, while those of the container it was
    /// made from, later ones too, are still found: the modules of one creature are its own, and it knows the hero's.
    /// </summary>
    public void KeepApart<T>(Dictionary<Type, T> instances)
    {
        if (_own is not null)
            foreach (var (type, instance) in instances)
                _apart[(type, "")] = instance;
        _own ??= instances;
    }

    /// <summary>Disposes and removes everything but the protected registrations; those go too when forced.</summary>
    public void Clear(bool force = false)
    {
        foreach (var (type, entries) in _instances)
            foreach (var (id, instance) in entries.ToArray())
            {
                if (!force && _preventFromClear.Contains((type, id)))
                    continue;
                (instance as IDisposable)?.Dispose();
                entries.Remove(id);
            }

        // the emptied tables stay: copies made later go on sharing them
        if (force)
            (_instances, _isListShared) = ([], false);
    }

    private bool IsApart(Type type) => _own is not null && (_own.Contains(type) || _apart.ContainsKey((type, "")));

    private Dictionary<string, object?> TableOf(Type type)
    {
        if (_instances.TryGetValue(type, out var entries))
            return entries;
        if (_isListShared)
            (_instances, _isListShared) = (new(_instances), false);
        return _instances[type] = [];
    }

    private object? Find(Type type, string id)
    {
        if (!IsApart(type))
            return _instances.GetValueOrDefault(type)?.GetValueOrDefault(id);
        if (_apart.TryGetValue((type, id), out var registered))
            return registered;
        return id == "" ? _own![type] : _source?.Find(type, id);
    }
}
