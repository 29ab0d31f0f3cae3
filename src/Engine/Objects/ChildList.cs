using System.Collections;

namespace Quendal.Engine;

/// <summary>An object's children in order. What is being destroyed is no longer among them.</summary>
public sealed class ChildList : IReadOnlyList<SceneObject>
{
    private readonly SceneObject owner;
    private readonly List<SceneObject> items = [];

    internal ChildList(SceneObject owner) => this.owner = owner;

    public int Count => items.Count;

    public SceneObject this[int index] => items[index];

    /// <summary>The child keeps its local pose, as it stands written in the initialiser.</summary>
    public void Add(SceneObject child) => child.AttachTo(owner, Keep.Local);

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children)
            Add(child);
    }

    /// <summary>A component alone gets an object of its own, named like its class.</summary>
    public void Add(Component component)
    {
        var child = owner.NewChild();
        child.Name = component.GetType().Name;
        child.Components.Add(component);
        Add(child);
    }

    public List<SceneObject>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();

    internal List<SceneObject> Items => items;
}
