using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Playing;

/// <summary>
/// How far a hero comes who stands where he came in as long as there is somebody to fight, touches no key, and is helped by nobody: a room that wins itself
/// is dull, also for one who gets up by himself. Between the fights he walks on like any player.
/// </summary>
internal static class Idler
{
    /// <summary>Seconds of a fight after which nobody is going to end it.</summary>
    private const float Limit = 120;

    /// <param name="arrivals">Where the campaign's saves are; null for a beginner, whose hero and weapons have the level that the dungeon recommends.</param>
    /// <param name="late">Until the last wave of that room he fights like any player; 0 for one who never does.</param>
    /// <param name="hero">0 for the one whom the save has chosen.</param>
    /// <param name="skipped">So many rooms lie behind him when he begins.</param>
    public static string Stand(string? arrivals, int dungeon, GameDifficulty difficulty, int seed, int late, int hero, int skipped)
    {
        var arrival = arrivals is null ? null : new Arrival(arrivals, dungeon, difficulty);
        using var session = new Session(arrival?.Wake(seed) ?? new TestHost(seed), arrival is null ? Past.Beginner : null, () => Campaign.NewPlayer());
        session.Until(() => Session.IsInTown);
        hero = hero > 0 ? hero : Session.Get<HeroService>().SelectedHeroID;
        new Outing(dungeon, difficulty, hero, skipped) { IsFresh = skipped == 0 }.Begin();
        session.Host.Step();
        session.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);

        var (events, map, life) = (Session.Get<MapEventsModule>(), Session.Get<MapDataModule>(), Session.Get<AttributesModule>(DIConstants.Player).Hits);
        var windows = Session.Get<WindowManager>();
        var secondLife = Session.Get<SecondLifeModule>(DIConstants.Player);
        var (isOver, rose) = (false, "");
        List<float> blows = [];
        secondLife.OnFinalDeath += () => isOver = true;
        var (lost, stood) = (new float[map.GetLastRoomIndex + 1], new float[map.GetLastRoomIndex + 1]);
        secondLife.OnSecondLife += () => rose = $" (got up once, in room {map.CurrentRoomIndex + 1} after {stood.Sum():0} s)";
        while (!isOver && stood[map.CurrentRoomIndex] < Limit && !(map.CurrentRoomIsLast && events.IsRoomCleared))
        {
            var (room, before) = (map.CurrentRoomIndex, life.Progress);
            var waves = Session.Get<MapEnemiesModule>().WaveEnemySpawner;
            var isFight = !events.IsRoomCleared && World.First<EnemyCharacter>() is not null && windows.FocusedWindow is null
                && (room >= late || room == late - 1 && waves is not null && waves.WavesBegun == waves.WavesCount);
            if (isFight)
                session.Player.LetGo();
            else
                session.Player.Turn();
            session.Host.Step();
            if (!isFight)
                continue;
            var blow = Math.Max(0, before - life.Progress);
            (stood[room], lost[room]) = (stood[room] + Clock.Delta, lost[room] + blow);
            if (blow > 0)
                blows.Add(blow);
        }

        blows.Sort();
        var end = isOver ? "he falls" : map.CurrentRoomIsLast && events.IsRoomCleared ? "he wins" : "nobody ends it";
        var rooms = stood.Zip(lost, (seconds, share) => seconds == 0 ? "-" : $"{share:0%} in {seconds:0} s").Take(map.CurrentRoomIndex + 1);
        var wave = Session.Get<MapEnemiesModule>().WaveEnemySpawner is { } last ? $"wave {last.WavesBegun} of {last.WavesCount}, " : "";
        return $"{dungeon} {difficulty}, hero {hero}, seed {seed}: {end}{rose} in {wave}room {map.CurrentRoomIndex + 1} of {stood.Length}, " +
            $"after {stood.Sum():0} s of fights, which took {string.Join(", ", rooms)}, " +
            $"in {blows.Count} blows of {blows.ElementAtOrDefault(blows.Count / 2):0%}, {blows.LastOrDefault():0%} at most";
    }
}
