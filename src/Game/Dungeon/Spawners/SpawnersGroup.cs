using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Hands out places one after the other, each once.</summary>
internal sealed class SpawnersGroup
{
    private readonly List<EnemySpawner> _spawners = [];
    private int _index;

    public void AddSpawner(EnemySpawner spawner) => _spawners.Add(spawner);

    public void Shuffle() => _spawners.Shuffle();

    public EnemySpawner? GetSpawner() => _index < _spawners.Count ? _spawners[_index++] : null;
}
