using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Sheets;

/// <summary>
/// Packs of creatures beside the grounds that they come to. A creature that finds no place there stays away, which nobody would notice in play.
/// </summary>
internal static class PlaceRules
{
    public static void Test(DataCheck check, GameDesignDatabase data)
    {
        foreach (var (place, pieces) in RunMap.Environments.Environments.Select(place => (place.Type, place.Chunks)))
        {
            var grounds = pieces.MainChunks.Concat(pieces.Grounds).SelectMany(faces => faces).Concat(pieces.ChallengeCustomChunks)
                .Concat(pieces.ChallengeChunks.Values.SelectMany(chunks => chunks).Select(chunk => chunk.Chunk))
                .Select(ground => ground.Asset).OfType<PlannedTemplate>().Select(template => template.Design);
            foreach (var ground in grounds.DistinctBy(ground => ground.Name)) // its mirror image has as many places
            {
                var waves = ground.Things(ground).SelectMany(thing => thing.GetBelow<WaveEnemySpawner>()).SelectMany(Waves);
                foreach (var (pack, missing) in waves.DistinctBy(wave => wave.CreaturePack).Select(wave => (wave.CreaturePack, CountMissing(data, wave))))
                    if (missing > 0)
                        check.Fail("CreaturePack", $"{missing} of pack {pack} find no place on \"{ground.Name}\" ({place}); each m of a plan is three");
            }
        }
    }

    private static IEnumerable<Wave> Waves(WaveEnemySpawner spawner) =>
        spawner is ChallengeWaveEnemySpawner challenge ? [.. challenge.waves, .. challenge.uncommonWaves] : spawner.waves;

    /// <summary>On the difficulty that lacks most.</summary>
    private static int CountMissing(GameDesignDatabase data, Wave wave) => Enum.GetValues<GameDifficulty>().Max(difficulty =>
    {
        var places = new SpawnPlaces(wave.Spawners);
        return data.CreaturePacks[wave.CreaturePack].Entries.Where(entry => entry.DifficultyMin <= difficulty && difficulty <= entry.DifficultyMax)
            .SelectMany(entry => Enumerable.Repeat(entry.Creature, entry.Count)).Count(creature => places.Next(creature) is null);
    });
}
