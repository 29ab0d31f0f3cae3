using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Hands out things to pick up, and takes them back when they are collected. There is one pool for each class of them.</summary>
internal sealed class CollectibleMapObjectFactory
{
    /// <summary>So many there are of each from the beginning, and of what falls in piles.</summary>
    private const int MadeAhead = 15, PilesAhead = 40;

    private readonly SceneObject _objectsParent;
    private readonly Dictionary<Type, ComponentPool<CollectibleMapObject>> _pools = [];

    public CollectibleMapObjectFactory(IEnumerable<ITemplate<CollectibleMapObject>> templates, SceneObject objectsParent)
    {
        _objectsParent = objectsParent;
        var holder = new SceneObject { Name = "Pool", Active = false };
        objectsParent.Children.Add(holder);
        foreach (var template in templates)
        {
            var kind = template.Sample.GetType();
            var limbo = new SceneObject { Name = $"Pool - {kind.Name}" };
            holder.Children.Add(limbo);
            var pool = new ComponentPool<CollectibleMapObject>(template, limbo);
            pool.InstantiateAction = made => made.ReturnToPoolAction = () => pool.Put(made);
            pool.Preinstantiate(template.Sample is ProductMapObject ? PilesAhead : MadeAhead);
            _pools[kind] = pool;
        }
    }

    /// <summary>Null when there is no template of that class.</summary>
    public T? Create<T>(Vector3 position) where T : CollectibleMapObject
    {
        if (!_pools.TryGetValue(typeof(T), out var pool))
            return null;
        var instance = (T)pool.Get(_objectsParent);
        instance.Object.Position = position;
        instance.PrepareFromLimbo();
        return instance;
    }
}
