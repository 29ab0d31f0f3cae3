using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Where creatures appear in a piece, and in which packs. The groups of a piece share its places; one of them takes part.</summary>
internal static class Waves
{
    /// <summary>For waves that wait until the one before them is nearly beaten.</summary>
    public const float Never = 600;

    /// <summary>Seconds after which the next wave comes at the latest, if the room has a place for it.</summary>
    public const float UntilNext = 20;

    /// <summary>The same where a run begins in one of the last dungeons. In the others it waits there until the last one is nearly beaten.</summary>
    public const float UntilNextSoon = 9;

    /// <summary>The next wave is announced when a third of the last one is left: by the time it is there, those have fallen too.</summary>
    private const float ShareLeft = 0.33f;

    /// <summary>Before the boss more of it may be left, and one more comes at once: the nearer he is, the less rest there is.</summary>
    private const float MoreLeftAtLast = 0.25f;

    /// <summary>
    /// Seconds for which a hero may stay on one spot until nobody waits for him any longer. Where nothing is guarded, as in the first dungeon and before
    /// bosses, all wait; and so they do in a race, which counts the waves that have come.
    /// </summary>
    private const float Patience = 5, PatienceInChallenge = 2.5f;

    /// <summary>Seconds that a wave of a challenge has for itself at least, unless it is nearly beaten.</summary>
    private const float AloneInChallenge = 7;

    /// <summary>With more creatures than this nobody sees any longer who strikes him. So of a large pack some come later.</summary>
    private const int MostAtOnce = 7, MostTogether = 5;

    /// <summary>At the end of a long night there are more: it begins with a third of them.</summary>
    private const int MostInNight = 14;

    /// <summary>Against the clock there are a few more, but not on Easy: whoever comes hurt to his first task is to see it through.</summary>
    private const int MostInChallenge = 12, MostInEasyChallenge = 6;

    /// <summary>In a first long night the index of the first wave that another one follows before it is beaten.</summary>
    public const int FirstStorm = 3;

    /// <summary>
    /// From then on so many come into each other; then all must be beaten. The number of waves is a multiple of it, so the master comes alone.
    /// </summary>
    private const int InStorm = 3;

    /// <summary>How many levels above the last night's the first wave is for whoever has won that.</summary>
    private const int HeadStart = 4;

    /// <summary>
    /// A pack whose number ends with this digit is the second half of an ambush: it comes so many seconds after the first, or as soon as that is beaten.
    /// </summary>
    private const int SecondHalf = 9, SecondHalfAfter = 5;

    /// <summary>
    /// Packs whose numbers end with these digits come from both sides, and from everywhere. The second half of an ambush comes from where the hero did.
    /// </summary>
    private const int Rush = 1, Hunt = 3;

    /// <summary>So many places they share, each for two: those who follow come where others have come before them.</summary>
    private const int Shared = 8;

    public static IEnumerable<SceneObject> In(PlannedChunk chunk, params ReadOnlySpan<WaveGroup> groups) =>
        Guarded(chunk, guard: 0, groups);

    /// <param name="guard">The creature that stands on the places for guards, if it is among those that come, until the fight begins.</param>
    public static IEnumerable<SceneObject> Guarded(PlannedChunk chunk, int guard, params ReadOnlySpan<WaveGroup> groups) =>
        Build(Places(chunk, guard), waves => new WaveEnemySpawner
        {
            waves = waves,
            Limits = new()
            {
                ShareLeft = ShareLeft + MoreLeftAtLast * RunDepth.Press,
                Patience = guard > 0 ? Patience : float.PositiveInfinity,
                MostAtOnce = MostAtOnce,
                MostTogether = MostTogether + (int)MathF.Round(RunDepth.Press),
            },

            // who comes to a boss's help is not what decides the fight
            ShowWavesGUI = !chunk.Plan.Find(Signs.Boss).Any(),
            HidenWavesCountdown = true,
        }, groups);

    /// <summary>Each wave waits until the one before it is beaten, however long a new player looks about.</summary>
    public static IEnumerable<SceneObject> OneByOne(PlannedChunk chunk, string group, params int[] packs) =>
        Build(Places(chunk), waves => new WaveEnemySpawner { waves = waves }, new WaveGroup(group, packs, Never));

    /// <summary>
    /// Wave after wave. Each begins with a checkpoint and is stronger than the one before. The first come one by one; from the fourth on two come together, and
    /// later three: the second comes by the clock, which the player sees, or when the first is nearly beaten. After that it is quiet. The last one comes alone.
    /// </summary>
    /// <param name="lead">How many levels above the room's all of them are.</param>
    /// <param name="rise">How many levels the last ones are above the first.</param>
    /// <param name="notice">Seconds for which a wave is called out before it comes.</param>
    /// <param name="ahead">How many nights were won before, as far as they count: the first waves are the harder for it.</param>
    /// <param name="manners">
    /// How its guests fight. Those who know more than on Easy press the hero from the beginning, but at the end not all at once, and he heals better there.
    /// </param>
    /// <param name="hasHost">Its master brings company of his own.</param>
    public static IEnumerable<SceneObject> Long(
        PlannedChunk chunk, float apart, float notice, GameDifficulty manners, int lead, float rise, int ahead, int[] packs, bool hasHost) =>
        Build(Places(chunk), waves => new WaveEnemySpawner
        {
            waves = waves,
            Limits = new() { ShareLeft = ShareLeft, MostAtOnce = MostInNight },
            ShowWavesGUI = true,
            _saveBetweenWaveSpawns = true,
            WavesLevelIncrement = Rising(packs.Length, lead, HeadStart * ahead, rise),
            Night = new(notice, wave => wave > FirstStorm - ahead && wave % InStorm != InStorm - 1)
            {
                Manners = manners,
                Ahead = ahead,
                Healing = new(0.6f, manners > GameDifficulty.Easy ? 0.5f : 0.2f),
                HealingKills = 9,
                LedAtLast = 2,
                HasHost = hasHost,
                Bite = new(0.75f, 1.15f),
                Press = manners > GameDifficulty.Easy ? new(0.45f, 0.7f) : new(0.3f, 1),
            },
        }, new WaveGroup("night", packs, apart));

    /// <summary>
    /// The first two are equal, the next rise faster than the later ones, which press by how many they are. The last one is a master, and strong by himself.
    /// </summary>
    private static Curve Rising(int waves, int lead, float start, float rise)
    {
        const int Equal = 2, Milder = 4;
        const float Bend = 0.7f;
        return new([.. Enumerable.Range(0, waves).Select(i => new CurveKey((float)i / waves, i == 0 ? Above(0) : Above(i) - Above(i - 1)))]);

        float Above(int wave) => MathF.Round(wave == waves - 1 ? (lead + rise - Milder) / 2
            : lead + start + (rise - start) * MathF.Pow(Math.Max(0, wave - Equal + 1) / (float)(waves - 1 - Equal), Bend));
    }

    /// <summary>
    /// They wait for the room's activity to start them. It always begins with the same large pack; then comes a small one with somebody tough in it, which is
    /// given less time, and another large one, both drawn by chance.
    /// </summary>
    /// <param name="growth">With 2 each pack is a level stronger than the one before it.</param>
    /// <param name="isLong">More come than anybody can beat in time, and nobody counts them.</param>
    public static IEnumerable<SceneObject> OfChallenge(PlannedChunk chunk, float apart, int growth, Crowd crowd, bool isLong = false)
    {
        var places = Places(chunk);
        var spawners = places.ConvertAll(place => place.Get<EnemySpawner>()!);
        var small = new ChallengeWave(Uncommon: true, DurationMultiplier: 0.75f);
        var waves = new ChallengeWaveEnemySpawner
        {
            Limits = new()
            {
                ShareLeft = ShareLeft,
                Patience = apart < Never ? PatienceInChallenge : float.PositiveInfinity,
                Alone = AloneInChallenge,
                MostAtOnce = RunDepth.Map is { CurrentDifficulty: (int)GameDifficulty.Easy } ? MostInEasyChallenge : MostInChallenge,
                MostTogether = MostTogether,
            },
            waves = Design(crowd.Large),
            uncommonWaves = Design(crowd.Small),
            _challengeWaves = [new(WaveIndex: 0), .. Enumerable.Range(0, isLong ? 4 : 2).Select(i => i % 2 == 0 ? small : new())],
            WavesLevelIncrement = Curve.Straight,
            LevelIncrementMultiplier = growth,
            ShowWavesGUI = !isLong,
            HidenWavesCountdown = true,
        };
        return [.. places, Heard("Waves", waves)];

        List<Wave> Design(int[] packs) => [.. packs.Select(pack => new Wave { CreaturePack = pack, Spawners = spawners, Duration = apart })];
    }

    private static List<SceneObject> Build(
        List<SceneObject> places, Func<List<Wave>, WaveEnemySpawner> make, params ReadOnlySpan<WaveGroup> groups)
    {
        List<EnemySpawner> spawners = places.ConvertAll(place => place.Get<EnemySpawner>()!);
        foreach (var (group, packs, untilNext, ledFrom, shape) in groups)
        {
            var waves = packs.Select((pack, i) => new Wave
            {
                CreaturePack = pack,
                Spawners = PlacesFor(pack, spawners),
                Duration = i == packs.Length - 1 || IsSecondHalf(packs[i + 1]) ? 0 : untilNext,
                Delay = IsSecondHalf(pack) ? SecondHalfAfter : 0,
                IsAmbush = IsSecondHalf(pack),
                LedFrom = i == packs.Length - 1 ? ledFrom : null,
            });
            var spawner = make([.. waves]);
            (spawner.Shape, spawner.KeepsWatch, spawner.HasPost) = (shape, RunDepth.IsHeardOf, RunDepth.HasPost);
            places.Add(Heard(group, spawner));
        }

        return places;

        static bool IsSecondHalf(int pack) => pack % 10 == SecondHalf;
    }

    private static List<EnemySpawner> PlacesFor(int pack, List<EnemySpawner> places)
    {
        List<EnemySpawner> melee = [.. places.Where(place => place.CreatureType == CreatureType.Melee && !place.StayOnPosition)];
        if (pack % 10 is not (Rush or Hunt or SecondHalf) || melee.Count < Shared)
            return places;
        var chosen = pack % 10 == Hunt ? FarApart(melee)
            : [.. melee.OrderBy(place => pack % 10 == Rush ? -Math.Abs(place.Object.Position.X) : place.Object.Position.Z).Take(Shared)];
        return [.. chosen, .. chosen, .. places.Except(melee)];
    }

    /// <summary>Each is as far from those before it as it can be.</summary>
    private static List<EnemySpawner> FarApart(List<EnemySpawner> places)
    {
        List<EnemySpawner> chosen = [places[0]];
        while (chosen.Count < Shared)
            chosen.Add(places.Except(chosen).MaxBy(place => chosen.Min(other => Vector3.DistanceSquared(place.Object.Position, other.Object.Position)))!);
        return chosen;
    }

    /// <summary>Each wave that the player sees come is announced. The first one is mostly there when the room begins.</summary>
    public static SceneObject Heard(string name, WaveEnemySpawner waves)
    {
        var voice = new SoundSource { Output = Mixer.Main.Sound };
        waves.OnWaveSpawned += wave =>
        {
            var isLast = waves is { IsCounted: true, Night: null, IsLeaderLast: false } && wave == waves.WavesCount - 1;
            if (wave > 0 || MapEventsModule.IsRoomPrepared)
                voice.PlayOnce(isLast ? Sounds.LastWave : Sounds.NewWave);
        };
        return new SceneObject { Name = name, Components = { waves, voice } };
    }

    public static List<SceneObject> Places(PlannedChunk chunk, int guard = 0)
    {
        Vector2[] melee = [.. chunk.Places(Signs.Melee)], ranged = [.. chunk.Places(Signs.Ranged)], bosses = [.. chunk.Places(Signs.Boss)];
        Vector2[] guards = [.. chunk.Places(Signs.Guard)];
        char[] things = [Signs.Chest, Signs.Vein, Signs.Crate, Signs.PowderKeg, Signs.Blade];
        Vector2[] taken = [.. melee, .. ranged, .. bosses, .. guards, .. things.SelectMany(chunk.Places)];

        // a trial is fought among traps
        Vector2[] traps = guard > 0 ? [.. Signs.Spots.SelectMany(chunk.Plan.Find)] : [];
        return
        [
            .. chunk.PlacesAround(Signs.Melee, taken, traps).Concat(melee).Select(at => Place(CreatureType.Melee, at.X, at.Y)),
            .. ranged.Select(at => Place(CreatureType.Ranged, at.X, at.Y)),
            .. bosses.Select(at => Place(CreatureType.Boss, at.X, at.Y)),
            .. guards.Where(_ => guard > 0).Select(at => Place(CreatureType.Ranged, at.X, at.Y, guard)),
        ];
    }

    public static SceneObject Place(CreatureType type, float x, float z, int guard = 0)
    {
        var warning = PresentLand.Arrival.Sign();
        var spawner = new EnemySpawner
        {
            CreatureType = type,
            CreatureID = guard,
            StayOnPosition = guard > 0,

            // a boss's chest would stand in the way of the fight that goes on around it
            IgnoreLootDecorator = type != CreatureType.Boss,
            _spawnWarningObject = warning,
            _comesUp = CreaturePaint.ComeUp,
        };
        return new SceneObject
        {
            Name = $"{type} place",
            Position = new Vector3(x, 0, z),
            Rotation = Turn.ByYaw(180),
            Components = { spawner },
            Children = { warning },
        };
    }
}
