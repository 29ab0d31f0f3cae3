using Quendal.Core;

namespace Quendal.Dungeon;

// unfinished
/// <summary>Fills a room with creatures, and knows when it is cleared.</summary>
internal sealed class MapEnemiesModule : BaseModule
{
    public WaveEnemySpawner? WaveEnemySpawner { get; private set; }

    /// <summary>May fall below 0.</summary>
    public int RemainingEnemyCount { get; internal set; }

    public void StopSpawning() => WaveEnemySpawner = null;

    public void KillAllEnemies(bool includeBreakUpEnemies) { }
}
