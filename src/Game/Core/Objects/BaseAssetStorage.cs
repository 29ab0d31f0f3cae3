namespace Quendal.Core;

/// <summary>Assets by number, with a placeholder for the unknown: <c>new SpriteStorage { MissingObject = Icons.Unknown, [1] = Icons.Coin }</c>.</summary>
internal abstract class BaseAssetStorage<T> where T : class
{
    private readonly SortedList<int, T> _rows = [];
    private Dictionary<int, T>? _items;

    public T? MissingObject { get; init; }

    /// <summary>The identifiers in rising order, including edits that lookups do not see yet.</summary>
    public IList<int> Keys => _rows.Keys;

    /// <summary>In the order of <see cref="Keys"/>.</summary>
    public IList<T> Assets => _rows.Values;

    private Dictionary<int, T> Items => _items ??= new(_rows);

    public T this[int id]
    {
        init => _rows.Add(id, value);
    }

    /// <summary>Rebuilds the lookup table: edits made after the first lookup count only after this call.</summary>
    public void Initialize() => _items = new(_rows);

    public T? Get(int id) => Items.GetValueOrDefault(id, MissingObject!);

    /// <summary>Null when the asset is of another kind.</summary>
    public U? Get<U>(int id) where U : class => Get(id) as U;

    /// <summary>In the order of their numbers.</summary>
    public List<IndexedAsset<U>> GetItems<U>() where U : class => [.. Items.Select(item => new IndexedAsset<U>(item.Key, item.Value as U))];

    public void Add(int id, T asset)
    {
        _items ??= new(_rows);
        _rows.Add(id, asset);
    }

    public void Remove(int id) => RemoveAt(_rows.IndexOfKey(id));

    /// <summary>Does nothing for a negative index.</summary>
    public void RemoveAt(int index)
    {
        _items ??= new(_rows);
        if (index >= 0)
            _rows.RemoveAt(index);
    }
}

internal readonly record struct IndexedAsset<T>(int ID, T? Asset);

/// <summary>Templates by number.</summary>
internal sealed class SceneObjectStorage : BaseAssetStorage<Template>;

/// <summary>Pictures by number.</summary>
internal sealed class SpriteStorage : BaseAssetStorage<Sprite>;
