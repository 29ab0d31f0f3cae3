/*
 * Puts a hero into one room of a dungeon, plays the fight against its leader until no enemies
 * remain or time runs out, and returns one line of text. Hits on the leader are gathered by an
 * event handler, while the frame loop samples his crown and his deed. The hero's health is
 * refilled in each pass after the loss is noted.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Playing;

/// <summary>Who leads the fights of a first try: for how long he is fought, and how often he does what he is known for in each half of that.</summary>
internal static class LeaderTrial
{
    /// <summary>Seconds after which a fight is given up.</summary>
    private const float Limit = 200;

    /// <summary>Empty if nobody leads that room.</summary>
    public static string Meet(Arrival arrival, int hero, int room, int seed)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer(Skill.Practised));
        session.Until(() => Session.IsInTown);
        var outing = new Outing(arrival.Dungeon, arrival.Difficulty, hero, room);
        outing.Begin();
        session.Until(() => MapEventsModule.IsRoomPrepared);
        outing.TakeWhatWasOffered();
        var creatures = Session.Get<MapEnemiesModule>();
        if (creatures.WaveEnemySpawner is not ({ HasCaptain: true } or { IsLeaderLast: true }) || creatures.RemainingEnemyCount <= 0)
            return "";
        var player = World.First<PlayerCharacter>()!.Controller;
        var (own, start, lost, shape) = (player.GetModule<AttributesModule>()!.Hits, Clock.Time, 0f, creatures.WaveEnemySpawner.Shape);
        Dictionary<string, float> taken = [];
        // Subscribed before the fight is stepped, so that a leader who comes last is covered as
        // well. Damage is summed by the name of the hit as a share of his full health.
        MapEnemiesModule.OnLeaderCame += leader => leader.Controller.GetModule<HitableModule>()!.OnHit += hit =>
            taken[DeedTrial.NameOf(hit)] = taken.GetValueOrDefault(DeedTrial.NameOf(hit))
                + hit.damage / leader.Controller.GetModule<AttributesModule>()!.Hits.MaxValue;
        var (who, deed, seconds, times) = ("nobody", default(EliteDeed), new float[2], new int[2]);
        while (creatures.RemainingEnemyCount > 0 && Clock.Time - start < Limit)
        {
            // Once he has fallen this no longer matches, and the name, deed and counts last seen
            // remain for the report.
            if (World.All<EnemyCharacter>().Find(static one => one is { LeadsTheRoom: true, IsAlive: true })?.Controller is { } leader
                && leader.GetModule<CrownModule>() is { } crown)
            {
                (who, deed) = ($"{leader.Object.Get<EnemyCharacter>()!.ID}", leader.GetModule<EliteDeed>()!);
                var half = crown.IsFree ? 1 : 0;
                // Time in which he is covered or resting doesn't count for either half.
                seconds[half] += crown.IsCovered || leader.GetModule<RestModule>() is { IsResting: true } ? 0 : Clock.Delta;
                // The deed's counter runs through both halves, so the second takes off what the
                // first had: 3 before the crown is free and 5 in the end give 3 + 2.
                times[half] = deed.Times - times[0] * half;
            }

            // The loss must be added before the refill wipes it out. The sum can thus exceed one
            // bar.
            lost += 1 - own.Progress;
            own.Value = own.MaxValue;
            session.Player.Turn();
            session.Host.Step();
        }

        return $"{arrival.Dungeon} {arrival.Difficulty}, hero {hero}, room {room}, {shape}: {Clock.Time - start,3:0} s, {lost:0.0} bars; "
            + $"{who} {deed?.Words} for {seconds[0]:0} + {seconds[1]:0} s, {times[0]} + {times[1]} times: "
            + string.Join(", ", taken.OrderByDescending(static one => one.Value).Select(static one => $"{one.Value:0%} {one.Key}"));
    }
}
