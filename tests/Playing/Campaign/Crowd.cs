using Quendal.Characters;

namespace Playing;

/// <summary>Counts the living creatures, frame by frame. Pocketers don't fight, and a room without creatures is no fight.</summary>
internal sealed class Crowd
{
    private float _sum, _seconds;

    public float Average => _seconds > 0 ? _sum / _seconds : 0;

    public int Most { get; private set; }

    public void Count()
    {
        var count = World.All<EnemyCharacter>().Count(creature => creature is { IsAlive: true, IsTreasureGoblin: false });
        Most = Math.Max(Most, count);
        _sum += count * Clock.Delta;
        _seconds += count > 0 ? Clock.Delta : 0;
    }
}
