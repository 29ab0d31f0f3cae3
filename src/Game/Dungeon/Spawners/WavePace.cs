using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>How fast the hero beats a wave.</summary>
internal static class WavePace
{
    /// <summary>Seconds until nobody stands there, if he goes on like this.</summary>
    /// <param name="came">How many they were.</param>
    /// <param name="since">Seconds since then.</param>
    public static float Rest(int came, float since)
    {
        var left = World.All<EnemyCharacter>().Where(static one => one is { IsAlive: true, IgnoreSpawnCount: false })
            .Sum(static one => one.Controller.GetModule<AttributesModule>()?.Hits.Progress ?? 0);
        return left < came ? left * since / (came - left) : float.PositiveInfinity;
    }
}
