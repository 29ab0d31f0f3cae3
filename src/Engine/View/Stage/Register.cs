namespace Quendal.Engine;

/// <summary>A list whose members know their index in it, so that adding and removing take constant time.</summary>
internal sealed class Register<T> where T : Component, IRegistered
{
    private readonly List<T> _items = [];

    public int Count => _items.Count;

    public T this[int index] => _items[index];

    public void Add(T item)
    {
        item.Place = _items.Count;
        _items.Add(item);
    }

    public void Remove(T item)
    {
        if ((uint)item.Place >= (uint)_items.Count || _items[item.Place] != item)
            return;
        var last = _items[^1];
        _items[item.Place] = last;
        last.Place = item.Place;
        _items.RemoveAt(_items.Count - 1);
        item.Place = -1;
    }

    public void Clear() => _items.Clear();
}

internal interface IRegistered
{
    int Place { get; set; }
}
