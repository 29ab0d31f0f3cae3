using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>Who comes to each fight of a run, how many they are, and how much health they have together.</summary>
internal static class Casts
{
    private const int Difficulties = 3, Dungeons = 6;

    /// <summary>Any 18 seeds in a row cover each dungeon on Easy, Medium and Hard, and 72 of them four runs through each.</summary>
    public static string Run(int seed)
    {
        var (round, place) = Math.DivRem(seed, Dungeons * Difficulties);
        var (dungeon, difficulty) = (1 + place / Difficulties, (GameDifficulty)(place % Difficulties));
        using var session = new Session(seed, Past.Beginner);
        session.Until(() => Outing.CanBegin);
        List<string> fights = [];
        var (count, health, led) = (0, 0f, 0);
        for (var (room, isLast) = (0, false); !isLast; room++)
        {
            new Outing(dungeon, difficulty, Room: room) { Run = round }.Begin();
            session.Host.Step();
            session.Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);
            var map = Session.Get<MapDataModule>();
            isLast = map.CurrentRoomIsLast;
            if (isLast || Session.Get<MapEnemiesModule>().WaveEnemySpawner is not { SpawnOnLevelLoad: true, WavesCount: > 0 } waves)
                continue;
            var parts = Enumerable.Range(0, waves.WavesCount).Select(i => waves.GetWave(i)!.PreparedSpawns).ToList();
            List<PreparedSpawn> all = [.. parts.SelectMany(static part => part)];
            var sum = all.Sum(Health);
            (count, health) = (count + all.Count, health + sum);
            led += all.Exists(static one => one.CreatureQuality == CreatureQuality.Elite) ? 1 : 0;
            fights.Add($"      {room,2} {waves.Shape,-7} {all.Count,2} {sum,6:N0}  {string.Join(" | ", parts.Select(Describe))}");
        }

        return $"dungeon {dungeon} {difficulty}, run {round}: {fights.Count} fights, {led} with an elite, {count} creatures, {health:N0} health\n"
            + string.Join('\n', fights) + "\n     ";
    }

    /// <summary>An elite has about as much of it as two, and whoever breaks up leaves others.</summary>
    private static float Health(PreparedSpawn one)
    {
        var row = one.CreatureData.GetLevelData(one.CreatureLevel);
        var parts = row.BreakupCreature?.GetLevelData(one.CreatureLevel).HealthMax * row.BreakupCreatureCount ?? 0;
        return row.HealthMax * (one.CreatureQuality == CreatureQuality.Elite ? 2 : 1) + parts;
    }

    private static string Describe(List<PreparedSpawn> part) => string.Join(' ', part.GroupBy(static one => (one.CreatureData.Name, one.CreatureQuality))
        .Select(static kind => $"{kind.Count()} {kind.Key.Name[(kind.Key.Name.IndexOf('/') + 1)..]}{Rank(kind.Key.CreatureQuality)}"));

    private static string Rank(CreatureQuality rank) => rank == CreatureQuality.Common ? "" : $" ({rank})";
}
