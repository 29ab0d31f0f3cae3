namespace Quendal.Dungeon;

// unfinished
/// <summary>The waves of a room.</summary>
internal class WaveEnemySpawner : Component
{
    /// <summary>Its index.</summary>
    public event Action<int>? OnWaveSpawned;

    public int WaveIndex { get; private set; }

    public void Spawn() { }
}
