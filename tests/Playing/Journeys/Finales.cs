/*
 * Plays one fight chosen by the seed and sums it up in a line. Run starts the outing, waits until
 * creatures are there, and then gathers its figures in the condition it hands to session.Until,
 * which ends the watch when no creature remains. The locals captured there carry the figures from
 * one check to the next.
 */
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>How long a fight lasts, how far up the room it leads, and its last creature once it is alone: that is the end which the player remembers.</summary>
internal static class Finales
{
    /// <summary>Any 40 seeds in a row cover an early, two middle and a late fight of dungeons 2 to 6 on Medium and Hard.</summary>
    public static string Run(int seed)
    {
        // Seed 27 gives dungeon 4, Hard and room 5.
        var (dungeon, difficulty, room) = (2 + seed % 5, seed / 5 % 2 == 0 ? GameDifficulty.Medium : GameDifficulty.Hard, 1 + 2 * (seed / 10 % 4));
        using var session = new Session(seed, Past.Beginner, () => new Player());
        session.Until(() => Outing.CanBegin);
        var outing = new Outing(dungeon, difficulty, Hero: 1 + seed % 3, room);
        outing.Begin();
        // Without the wait for a creature, the watch below could end at its first check, with a
        // count of 0.
        session.Until(() => MapEventsModule.IsRoomPrepared && Session.Get<MapEnemiesModule>().RemainingEnemyCount > 0);
        outing.TakeWhatWasOffered();
        var (creatures, health) = (Session.Get<MapEnemiesModule>(), Session.Get<AttributesModule>(DIConstants.Player).Hits);
        var waves = Session.Get<MapEnemiesModule>().WaveEnemySpawner!;
        var (start, since, last, left) = (Clock.Time, 0f, "", 0f);
        var (hero, near, far) = (World.First<PlayerCharacter>()!, float.MaxValue, 0f);
        HashSet<EnemyCharacter> seen = [], thrown = [];
        session.Until(() =>
        {
            // Refilled at each check, so that wounds do not cut the fight short.
            health.Value = health.MaxValue;
            (near, far) = (Math.Min(near, hero.Object.Position.Z), Math.Max(far, hero.Object.Position.Z));
            // Add is true only at the first sight of a creature, so each gets one handler at most.
            foreach (var one in World.All<EnemyCharacter>())
                if (seen.Add(one) && one.Controller.GetModule<PlungeModule>() is { } plunge)
                    plunge.OnFallen += _ => thrown.Add(one);
            // While more than one remains, the clock restarts and the name is cleared, so a new
            // wave undoes an earlier last creature. Name and health are then taken once, when it
            // is first found alone.
            if (creatures.RemainingEnemyCount > 1)
                (since, last) = (Clock.Time, "");
            else if (last == "" && World.All<EnemyCharacter>().Find(static one => one is { IsAlive: true, IgnoreSpawnCount: false }) is { } one)
                (last, left) = (Describe(one), one.Controller.GetModule<AttributesModule>()!.Hits.Progress);
            return creatures.RemainingEnemyCount <= 0;
        });
        // The metres are the span between the hero's lowest and highest z, not the way he walked.
        return $"dungeon {dungeon} {difficulty}, room {room}: {Clock.Time - start,3:0} s, {waves.Shape} of {waves.WavesCount}; "
            + $"over {far - near,4:0.0} m, {thrown.Count} fell over an edge; {Clock.Time - since,4:0.0} s for {last}, who had {left:P0} of its health";
    }

    private static string Describe(EnemyCharacter one) =>
        $"{one.ID} ({(one.LeadsTheRoom ? "leader" : one.Quality)}{(one.Controller.GetModule<ShieldModule>() is { IsHeavy: true } ? ", shield" : "")})";
}
