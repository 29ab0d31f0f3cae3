namespace Quendal.Engine;

/// <summary>A list whose members know their index in it, so that adding and removing take constant time.</summary>
internal sealed class Register<T> where T : Component, IRegistered
{
    private readonly List<T> items = [];

    public int Count => items.Count;

    public T this[int index] => items[index];

    public void Add(T item)
    {
        item.Place = items.Count;
        items.Add(item);
    }

    public void Remove(T item)
    {
        if ((uint)item.Place >= (uint)items.Count || items[item.Place] != item)
            return;
        var last = items[^1];
        items[item.Place] = last;
        last.Place = item.Place;
        items.RemoveAt(items.Count - 1);
        item.Place = -1;
    }

    public void Clear() => items.Clear();
}

internal interface IRegistered
{
    int Place { get; set; }
}
