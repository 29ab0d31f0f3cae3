/*
 * Holds an object's components in an array in order of adding; Add also binds each one to the
 * owner, which then adopts it.
 */
using System.Collections;

namespace Quendal.Engine;

/// <summary>The components of one object. Their order matters: hooks run and events fire in it.</summary>
public sealed class ComponentList : IReadOnlyList<Component>
{
    private readonly SceneObject _owner;
    private Component[] _items = [];

    internal ComponentList(SceneObject owner) => _owner = owner;

    public int Count { get; private set; }

    public Component this[int index] => _items[index];

    public void Add(Component component)
    {
        // Object outlasts destruction, so a component can be added only once, even to the same
        // object.
        if (component.Object is { } other)
            throw new InvalidOperationException($"{component.GetType().Name} already stands on {other.Path}");
        // Capacity grows 0, 2, 4, 8.
        if (Count == _items.Length)
            Array.Resize(ref _items, Math.Max(2, Count * 2));
        _items[Count++] = component;
        component.Object = _owner;
        _owner.Adopt(component);
    }

    public void Add(IEnumerable<Component> components)
    {
        foreach (var component in components)
            Add(component);
    }

    public IEnumerator<Component> GetEnumerator()
    {
        // Count is read anew each step, so components added meanwhile are visited too.
        for (var i = 0; i < Count; i++)
            yield return _items[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// A span already taken misses later additions.
    /// </summary>
    internal ReadOnlySpan<Component> Span => _items.AsSpan(0, Count);
}
