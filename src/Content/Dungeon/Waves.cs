using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Where creatures appear in a piece, and in which packs. The groups of a piece share its places; one of them takes part.</summary>
internal static class Waves
{
    /// <summary>Seconds after which the next wave comes at the latest.</summary>
    private const float UntilNext = 15;

    /// <summary>Between two distances into the piece.</summary>
    public static IEnumerable<SceneObject> In(float from, float to, params ReadOnlySpan<(string Group, int[] Packs)> groups) =>
        Build(Places(from, to), UntilNext, groups);

    /// <summary>Wave after wave by the clock, which the player sees.</summary>
    public static IEnumerable<SceneObject> Long(float from, float to, float apart, string group, params int[] packs) =>
        Build(Places(from, to), apart, (group, packs));

    /// <summary>Each boss has a group of his own, named as his pack.</summary>
    public static IEnumerable<SceneObject> Boss(float from, float to, params int[] packs) =>
        Build(
            [.. Places(from, to), Place(CreatureType.Boss, 0, float.Lerp(from, to, 0.7f))], UntilNext, [.. packs.Select(pack => ($"{pack}", new[] { pack }))]);

    private static List<SceneObject> Build(List<SceneObject> places, float untilNext, params ReadOnlySpan<(string Group, int[] Packs)> groups)
    {
        List<EnemySpawner> spawners = places.ConvertAll(place => place.Get<EnemySpawner>()!);
        foreach (var (group, packs) in groups)
        {
            var waves = packs.Select((pack, i) => new Wave { CreaturePack = pack, Spawners = spawners, Duration = i < packs.Length - 1 ? untilNext : 0 });
            places.Add(new SceneObject { Name = group, Components = { new WaveEnemySpawner { waves = [.. waves], ShowWavesGUI = untilNext > UntilNext } } });
        }

        return places;
    }

    /// <summary>For close combat all over the middle, for shooters at the far end.</summary>
    private static List<SceneObject> Places(float from, float to)
    {
        List<SceneObject> places = [];
        for (var i = 0; i < 8; i++)
            places.Add(Place(CreatureType.Melee, (i % 4 - 1.5f) * 1.9f, float.Lerp(from, to, i < 4 ? 0.35f : 0.7f) + i % 2 * 0.7f));
        for (var i = 0; i < 4; i++)
            places.Add(Place(CreatureType.Ranged, (i - 1.5f) * 2.3f, to - i % 2 * 0.8f));
        return places;
    }

    private static SceneObject Place(CreatureType type, float x, float z)
    {
        var warning = new SceneObject
        {
            Name = "Warning",
            Active = false,
            Components =
            {
                new GroundMark { Shape = EffectShape.Zone, Color = "#ff3226c0", Radius = 0.6f, Add = 0.12f },
                new GroundMark { Shape = EffectShape.Ring, Color = "#ff8a4ac0", Radius = 0.42f, Add = 0.5f, Order = 1 },
            },
        };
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
