/*
 * Plays one fight with a hero who is healed in each step, and measures for its waves the time from
 * the first new creature awake to the first threat or shot. The seed chooses dungeon, difficulty,
 * room and hero; one loop follows waves and creatures until none remain, with Announces as its
 * test.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>How soon after the first creature of a wave is there somebody announces something against the hero: until then nothing happens.</summary>
internal static class Openings
{
    /// <summary>Any 40 seeds in a row cover an early, two middle and a late fight of dungeons 2 to 6 on Medium and Hard.</summary>
    public static string Run(int seed)
    {
        // Seed 27 gives dungeon 4, Hard (27 / 5 = 5 is odd) and room 5 (1 + 2 * 2).
        var (dungeon, difficulty, room) = (2 + seed % 5, seed / 5 % 2 == 0 ? GameDifficulty.Medium : GameDifficulty.Hard, 1 + 2 * (seed / 10 % 4));
        using var session = new Session(seed, Past.Beginner, () => new Player());
        session.Until(() => Outing.CanBegin);
        var outing = new Outing(dungeon, difficulty, Hero: 1 + seed % 3, room);
        outing.Begin();
        // Without creatures the loop below would end at its first look.
        session.Until(() => MapEventsModule.IsRoomPrepared && Session.Get<MapEnemiesModule>().RemainingEnemyCount > 0);
        outing.TakeWhatWasOffered();
        var (creatures, health) = (Session.Get<MapEnemiesModule>(), Session.Get<AttributesModule>(DIConstants.Player).Hits);
        var waves = creatures.WaveEnemySpawner!;
        // NaN means that no wait is running.
        var (wave, since, waits) = (0, float.NaN, new List<string>());
        HashSet<EnemyCharacter> met = [];
        session.Until(() =>
        {
            health.Value = health.MaxValue;
            var awake = World.All<EnemyCharacter>().FindAll(static one =>
                one is { IsAlive: true, IsTreasureGoblin: false } && one.Controller.GetModule<RestModule>() is not { IsResting: true });
            // Add is true only at the first meeting, so this both finds the newcomers and
            // remembers them.
            var come = awake.FindAll(met.Add);
            // If the next wave comes before anybody has announced something, the clock starts anew
            // and the earlier wave leaves no number.
            if (waves.WavesBegun > wave && come.Count > 0)
                (wave, since) = (waves.WavesBegun, Clock.Time);
            // Survivors of earlier waves count too, so a wait can be 0.0.
            if (awake.Exists(Announces) && !float.IsNaN(since))
            {
                waits.Add($"{Clock.Time - since:0.0}");
                since = float.NaN;
            }

            return creatures.RemainingEnemyCount <= 0;
        });
        return $"dungeon {dungeon} {difficulty}, room {room}, {waves.Shape}: {string.Join(" ", waits)}";
    }

    private static bool Announces(EnemyCharacter one) =>
        one.Controller.GetModule<DazeModule>() is { Threatens: true } || one.Controller.GetModule<RangedWeaponCombatModule>() is { IsAttacking: true };
}
