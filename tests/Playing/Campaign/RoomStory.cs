using Quendal.Characters;

namespace Playing;

/// <summary>What the hero's health did in one room, in bars of it.</summary>
internal sealed class RoomStory
{
    public float Lost { get; private set; }

    /// <summary>What came back while somebody still fought him; a revive is no healing.</summary>
    public float Regained { get; private set; }

    /// <summary>How near he came to a fall.</summary>
    public float Least { get; private set; } = 1;

    /// <summary>Once a frame.</summary>
    public void Watch(float before, float now)
    {
        Lost += Math.Max(0, before - now);
        Least = Math.Min(Least, now);
        if (before > 0 && now > before && World.All<EnemyCharacter>().Exists(static one => one.IsAlive))
            Regained += now - before;
    }
}
