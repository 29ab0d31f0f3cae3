using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Playing;

/// <summary>
/// What the rooms of a first try take from a hero who only stands where he came in: about half of his health each, for a room that wins itself is dull.
/// </summary>
internal static class Idler
{
    private const float Limit = 90;

    public static string Stand(Arrival arrival, int seed)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer());
        session.Until(() => Session.IsInTown);
        var hero = Session.Get<HeroService>().SelectedHeroID;
        List<string> rooms = [];
        for (var room = 0; rooms.Count == 0 || !Session.Get<MapDataModule>().NextRoomIsBoss; room++)
            rooms.Add(Stand(session.Host, new Outing(arrival.Dungeon, arrival.Difficulty, hero, room)));
        return $"{arrival.Dungeon} {arrival.Difficulty}, seed {seed}: {string.Join("  ", rooms)}";
    }

    /// <summary>A dash for a room without a fight. His wounds close before they could end it, so more than a whole bar may go.</summary>
    private static string Stand(TestHost host, Outing outing)
    {
        host.Until(() => Outing.CanBegin);
        outing.Begin();
        host.Step();
        host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared
            && Session.Get<MapDataModule>().CurrentRoomIndex == outing.Room);
        outing.TakeWhatWasOffered();
        var (events, life) = (Session.Get<MapEventsModule>(), Session.Get<AttributesModule>(DIConstants.Player).Hits);
        var (lost, before, start, isFight) = (0f, life.Progress, Clock.Time, false);
        while (!events.IsRoomCleared && Clock.Time - start < Limit)
        {
            host.Step();
            isFight |= World.First<EnemyCharacter>() is not null;
            lost += Math.Max(0, before - life.Progress);
            if (life.Progress < 0.3f)
                life.Value = life.MaxValue;
            before = life.Progress;
        }

        return isFight ? $"{lost:0%}" : "-";
    }
}
