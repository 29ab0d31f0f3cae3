using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Where creatures appear in a piece, and in which packs. The groups of a piece share its places; one of them takes part.</summary>
internal static class Waves
{
    /// <summary>Seconds after which the next wave comes at the latest.</summary>
    private const float UntilNext = 8, Never = 600;

    /// <summary>The third wave of a fight comes later: the first two should be thinned out by then.</summary>
    private const float UntilThird = 20;

    public static IEnumerable<SceneObject> In(PlannedChunk chunk, params ReadOnlySpan<(string Group, int[] Packs)> groups) =>
        Build(Places(chunk), UntilNext, groups);

    /// <summary>Each wave waits until the one before it is beaten, however long a new player looks about.</summary>
    public static IEnumerable<SceneObject> OneByOne(PlannedChunk chunk, string group, params int[] packs) => Build(Places(chunk), Never, (group, packs));

    /// <summary>
    /// Wave after wave by the clock, which the player sees. Each begins with a checkpoint; in the second half each is a level stronger than the one before.
    /// </summary>
    public static IEnumerable<SceneObject> Long(PlannedChunk chunk, float apart, string group, params int[] packs) =>
        Build(Places(chunk), apart, (group, packs));

    /// <summary>They wait for the room's activity to start them.</summary>
    public static IEnumerable<SceneObject> OfChallenge(PlannedChunk chunk, float apart, params int[] packs)
    {
        var places = Places(chunk);
        var spawners = places.ConvertAll(place => place.Get<EnemySpawner>()!);
        var waves = new ChallengeWaveEnemySpawner
        {
            waves = [.. packs.Select(pack => new Wave { CreaturePack = pack, Spawners = spawners, Duration = apart })],
            _challengeWaves = [.. packs.Select((_, i) => new ChallengeWave(WaveIndex: i))],
        };
        return [.. places, Heard("Waves", waves)];
    }

    private static List<SceneObject> Build(List<SceneObject> places, float untilNext, params ReadOnlySpan<(string Group, int[] Packs)> groups)
    {
        List<EnemySpawner> spawners = places.ConvertAll(place => place.Get<EnemySpawner>()!);
        foreach (var (group, packs) in groups)
        {
            var waves = packs.Select((pack, i) => new Wave { CreaturePack = pack, Spawners = spawners, Duration = i < packs.Length - 1 ? Duration(i) : 0 });
            var isLong = untilNext is > UntilNext and < Never;
            var spawner = new WaveEnemySpawner
            {
                waves = [.. waves],
                ShowWavesGUI = isLong,
                _saveBetweenWaveSpawns = isLong,
                WavesLevelIncrement = isLong ? Curve.Straight : null,
            };
            places.Add(Heard(group, spawner));
        }

        return places;

        float Duration(int wave) => wave == 0 ? untilNext : Math.Max(untilNext, UntilThird);
    }

    /// <summary>The first wave is there when the room begins; each that follows is announced.</summary>
    private static SceneObject Heard(string name, WaveEnemySpawner waves)
    {
        var voice = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.NewWave };
        waves.OnWaveSpawned += wave =>
        {
            if (wave > 0)
                voice.Play();
        };
        return new SceneObject { Name = name, Components = { waves, voice } };
    }

    private static List<SceneObject> Places(PlannedChunk chunk)
    {
        Vector2[] melee = [.. chunk.Places(Signs.Melee)], ranged = [.. chunk.Places(Signs.Ranged)], bosses = [.. chunk.Places(Signs.Boss)];
        Vector2[] taken = [.. melee, .. ranged, .. bosses, .. chunk.Places(Signs.Chest), .. chunk.Places(Signs.Vein)];
        return
        [
            .. chunk.PlacesAround(Signs.Melee, taken).Concat(melee).Select(at => Place(CreatureType.Melee, at.X, at.Y)),
            .. ranged.Select(at => Place(CreatureType.Ranged, at.X, at.Y)),
            .. bosses.Select(at => Place(CreatureType.Boss, at.X, at.Y)),
        ];
    }

    private static SceneObject Place(CreatureType type, float x, float z)
    {
        var warning = FightEffects.SpawnMark();
        return new SceneObject
        {
            Name = $"{type} place",
            Position = new Vector3(x, 0, z),
            Rotation = Turn.ByYaw(180),
            Components = { new EnemySpawner { CreatureType = type, _spawnWarningObject = warning } },
            Children = { warning },
        };
    }
}
