using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Creatures that come together.</summary>
internal sealed class Wave(List<PreparedSpawn>? spawns = null)
{
    /// <summary>Seconds until the next wave may come.</summary>
    public float Duration { get; init; }

    /// <summary>Seconds before this one comes.</summary>
    public float Delay { get; init; }

    /// <summary>Even when nobody is left to fight, the time is waited out.</summary>
    public bool KeepDelay { get; init; }

    /// <summary>It comes into the fight with the one before it, whatever has become of that, and earlier only if nobody is left to fight.</summary>
    public bool IsAmbush { get; init; }

    /// <summary>It does not wait until the one before it is beaten.</summary>
    public bool ComesInto => KeepDelay || IsAmbush;

    /// <summary>The pack of the design data that it is made of.</summary>
    public int CreaturePack { get; init; }

    /// <summary>From this difficulty on an elite leads it, whatever chance says; null for never.</summary>
    public GameDifficulty? LedFrom { get; init; }

    public List<EnemySpawner> Spawners { get; set; } = [];

    /// <summary>All its creatures have come.</summary>
    public bool Spawned { get; set; }

    /// <summary>So many come at once, however many creatures a room holds otherwise; null for as many as that.</summary>
    public int? Together { get; init; }

    /// <summary>So many degrees they keep between them, as the hero sees it, if the room allows it; 0 for those who come from anywhere.</summary>
    public float Elbow { get; set; }

    public List<PreparedSpawn> PreparedSpawns { get; } = spawns ?? [];

    /// <summary>A copy without creatures: one wave's design is shared by many rooms.</summary>
    public Wave Copy(float durationMultiplier = 1) =>
        new()
        {
            Duration = Duration * durationMultiplier,
            Delay = Delay,
            KeepDelay = KeepDelay,
            IsAmbush = IsAmbush,
            CreaturePack = CreaturePack,
            LedFrom = LedFrom,
            Spawners = Spawners,
        };

    /// <summary>
    /// Decides where each creature of the pack will come, and which of them are better than common. A creature for which no place is left is dropped.
    /// </summary>
    public void PrepareSpawnWave(
        GameDesignDatabase gdd, int level, GameDifficulty difficulty, CreatureQuality quality, float spawnWarningTime, int seed, bool enemyLongDistance,
        CreatureData? testCreature = null)
    {
        if (Spawners.Count == 0)
            return;
        if (testCreature is not null)
        {
            Prepare(Spawners[0], testCreature, quality, dropsMore: false);
            return;
        }

        // on the lowest one they lead for the fight's sake, and not for what they leave
        var paysMore = quality != CreatureQuality.Common || difficulty > LedFrom;
        if (difficulty >= LedFrom)
            quality = CreatureQuality.Elite;
        Dice.Rules.Seed(seed);
        var places = new SpawnPlaces(Spawners);
        var specials = CountSpecials(quality);
        var slot = 0;
        foreach (var entry in gdd.CreaturePacks[CreaturePack].Entries)
        {
            for (var i = 0; i < entry.Count; i++)
            {
                // a creature that this difficulty leaves out uses up its slot, also a special one
                if (difficulty < entry.DifficultyMin || difficulty > entry.DifficultyMax)
                {
                    slot++;
                    continue;
                }

                if (places.Next(entry.Creature) is not { } spawner)
                    continue;
                var isSpecial = slot < specials;
                Prepare(spawner, entry.Creature, isSpecial ? quality : CreatureQuality.Common, dropsMore: isSpecial && slot == 0 && paysMore);
                slot++;
            }
        }

        void Prepare(EnemySpawner spawner, CreatureData creature, CreatureQuality rank, bool dropsMore) => PreparedSpawns.Add(new PreparedSpawn
        {
            Spawner = spawner,
            CreatureData = creature,
            CreatureLevel = level,
            Difficulty = difficulty,
            CreatureQuality = rank,
            CreatureQualityDrop = dropsMore,
            SpawnWarningTime = spawnWarningTime,
            Seed = AdventureData.GenerateSeed(),
            EnemyLongDistance = enemyLongDistance,
        });
    }

    /// <summary>Nobody leads these, who would leave much: each fifth of them leaves as much as two.</summary>
    public static void Enrich(IEnumerable<Wave> waves)
    {
        const int each = 5;
        foreach (var (i, spawn) in waves.SelectMany(static wave => wave.PreparedSpawns).Index())
            if (i % each == 0)
                spawn.Purses++;
    }

    /// <summary>Its kinds take turns. So whoever meets only a part of it meets their company, and the first is still the first.</summary>
    public void Mingle()
    {
        List<PreparedSpawn> mingled =
        [
            .. PreparedSpawns.GroupBy(static spawn => spawn.CreatureData)
                .SelectMany(static kind => kind.Select((spawn, i) => (Spawn: spawn, Turn: (float)i / kind.Count())))
                .OrderBy(static one => one.Turn).Select(static one => one.Spawn),
        ];
        PreparedSpawns.Clear();
        PreparedSpawns.AddRange(mingled);
    }

    /// <summary>They come from several sides, and a third of them later: one charged shot strikes them all only where the hero has herded them.</summary>
    public void Spread(float elbow)
    {
        const float later = 0.6f;
        Elbow = elbow;
        foreach (var spawn in PreparedSpawns.Skip(2 * PreparedSpawns.Count / 3))
            spawn.SpawnWarningTime += spawn.SpawnWarningTime > 0 ? later : 0;
    }

    /// <summary>Cancels the creatures that have not appeared yet, and returns how many.</summary>
    public int StopSpawn()
    {
        var missing = PreparedSpawns.FindAll(spawn => !spawn.IsThere);
        missing.ForEach(spawn => spawn.StopSpawn());
        return missing.Count;
    }

    /// <summary>How many of a wave's first creatures are special: one in an elite wave, up to three in a minion wave.</summary>
    private static int CountSpecials(CreatureQuality quality)
    {
        if (quality != CreatureQuality.Minion)
            return quality == CreatureQuality.Elite ? 1 : 0;
        var count = 0;
        while (count <= Dice.Rules.Int(0, 3))
            count++;
        return count;
    }
}
