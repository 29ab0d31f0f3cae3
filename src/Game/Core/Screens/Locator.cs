namespace Quendal.Core;

/// <summary>A scene's controllers or views, by class and identifier.</summary>
internal abstract class Locator<TPart> where TPart : class, IScreenPart
{
    private readonly Dictionary<Type, Dictionary<string, TPart>> _cache = [];
    private readonly List<TPart> _all = [];

    /// <summary>The last one registered under a class and identifier is the one found.</summary>
    public void Register(TPart? part)
    {
        if (!part.Exists())
            return;
        if (!_cache.TryGetValue(part.GetType(), out var byID))
            _cache.Add(part.GetType(), byID = []);
        byID[part.ID] = part;
        if (!_all.Contains(part))
            _all.Add(part);
    }

    /// <summary>For a part made later, which nobody finds here: it is taken down with the others unless it has ended before.</summary>
    public void EndWithScene(TPart part) => _all.Add(part);

    public void Unregister(TPart? part)
    {
        if (!part.Exists())
            return;
        _cache.GetValueOrDefault(part.GetType())?.Remove(part.ID);
        _all.Remove(part);
    }

    /// <summary>
    /// Where the exact class was ever registered, only its own entries count; otherwise the first registered subclass that has the identifier.
    /// </summary>
    public TPart? Get(Type type, string id = "")
    {
        if (_cache.TryGetValue(type, out var exact))
            return exact.GetValueOrDefault(id);
        foreach (var (registered, byID) in _cache)
            if (type.IsAssignableFrom(registered) && byID.TryGetValue(id, out var part))
                return part;
        return null;
    }

    public T? Get<T>(string id = "") where T : class => Get(typeof(T), id).OrNull() as T;

    /// <summary>The scene ends: everything is taken down, the last registered first.</summary>
    public void Clear()
    {
        for (var i = _all.Count - 1; i >= 0; i--)
            _all[i].TryDeinitialize();
    }
}
