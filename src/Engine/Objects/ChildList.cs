using System.Collections;

namespace Quendal.Engine;

/// <summary>An object's children in order. What is being destroyed is no longer among them.</summary>
public sealed class ChildList : IReadOnlyList<SceneObject>
{
    private readonly SceneObject _owner;
    private readonly List<SceneObject> _items = [];

    internal ChildList(SceneObject owner) => _owner = owner;

    public int Count => _items.Count;

    public SceneObject this[int index] => _items[index];

    /// <summary>The child keeps its local pose, as it stands written in the initialiser.</summary>
    public void Add(SceneObject child) => child.AttachTo(_owner, Keep.Local);

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children)
            Add(child);
    }

    /// <summary>A component alone gets an object of its own, named like its class.</summary>
    public void Add(Component component)
    {
        var child = _owner.NewChild();
        child.Name = component.GetType().Name;
        child.Components.Add(component);
        Add(child);
    }

    public List<SceneObject>.Enumerator GetEnumerator() => _items.GetEnumerator();

    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _items.GetEnumerator();

    internal List<SceneObject> Items => _items;
}
