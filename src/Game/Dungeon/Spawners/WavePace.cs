using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>How fast the hero beats a wave. It looks a few times a second.</summary>
internal sealed class WavePace
{
    private const float Interval = 0.25f;

    private readonly List<EnemyCharacter> _creatures = [];
    private float _looksAt = float.NegativeInfinity, _left;

    /// <summary>Seconds until nobody stands there, if he goes on like this.</summary>
    /// <param name="came">How many they were.</param>
    /// <param name="since">Seconds since then. Before half of it is done nothing is known: the first volley often takes most.</param>
    public float Rest(int came, float since)
    {
        if (Clock.Time >= _looksAt || since < Interval)
            Look();
        return 2 * _left <= came ? _left * since / (came - _left) : float.PositiveInfinity;
    }

    private void Look()
    {
        (_looksAt, _left) = (Clock.Time + Interval, 0);
        World.FindAll(_creatures);
        foreach (var one in _creatures)
            if (one is { IsAlive: true, IgnoreSpawnCount: false })
                _left += one.Controller.GetModule<AttributesModule>()?.Hits.Progress ?? 0;
        _creatures.Clear();
    }
}
