using Quendal.Characters;

namespace Playing;

/// <summary>Counts the living creatures, frame by frame. Pocketers don't fight, and a room without creatures is no fight.</summary>
internal sealed class Crowd
{
    private float _sum;

    public float Seconds { get; private set; }

    public int Most { get; private set; }

    public float Alive => Seconds > 0 ? _sum / Seconds : 0;

    public void Count()
    {
        var count = World.All<EnemyCharacter>().Count(creature => creature is { IsAlive: true, IsTreasureGoblin: false });
        if (count == 0)
            return;
        (Seconds, _sum, Most) = (Seconds + Clock.Delta, _sum + count * Clock.Delta, Math.Max(Most, count));
    }
}
