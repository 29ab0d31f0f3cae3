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
        List<string> rooms = [];
        for (var isLast = false; !isLast;)
            rooms.Add(Stand(arrival, seed, rooms.Count, out isLast));
        return $"{arrival.Dungeon} {arrival.Difficulty}, seed {seed}: {string.Join("  ", rooms)}";
    }

    /// <summary>
    /// A dash for a room without a fight. His wounds close before they could end it, so more than a whole bar may go. Each room has a game of its own:
    /// a run that is given up in a won room would leave its mark on the next.
    /// </summary>
    private static string Stand(Arrival arrival, int seed, int room, out bool isLast)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer());
        session.Until(() => Session.IsInTown);
        var (host, outing) = (session.Host, new Outing(arrival.Dungeon, arrival.Difficulty, Session.Get<HeroService>().SelectedHeroID, room));
        outing.Begin();
        host.Step();
        host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);
        isLast = Session.Get<MapDataModule>().NextRoomIsBoss;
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
