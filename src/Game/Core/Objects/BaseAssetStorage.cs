namespace Quendal.Core;

/// <summary>Assets by number, with a placeholder for the unknown: <c>new SpriteStorage { MissingObject = Icons.Unknown, [1] = Icons.Coin }</c>.</summary>
internal abstract class BaseAssetStorage<T> where T : class
{
    private readonly SortedDictionary<int, T> _items = [];

    public T? MissingObject { get; init; }

    public T this[int id]
    {
        init => _items.Add(id, value);
    }

    public T? Get(int id) => _items.GetValueOrDefault(id, MissingObject!);

    /// <summary>Absent when the asset is of another kind.</summary>
    public U? Get<U>(int id) where U : class => Get(id) as U;

    /// <summary>In the order of their numbers.</summary>
    public List<IndexedAsset<U>> GetItems<U>() where U : class => [.. _items.Select(item => new IndexedAsset<U>(item.Key, item.Value as U))];
}

internal readonly record struct IndexedAsset<T>(int ID, T? Asset);

/// <summary>Templates by number.</summary>
internal sealed class SceneObjectStorage : BaseAssetStorage<Template>;

/// <summary>Pictures by number.</summary>
internal sealed class SpriteStorage : BaseAssetStorage<Sprite>;
