/*
 * Plays a dungeon run with the hero's health refilled before each step, and measures what volleys
 * from the charged bow take from the ordinary creatures alive at the time. A handler on the bow
 * opens a Volley with a snapshot of their health and wraps the hit callback to add up direct
 * damage. The frame loop notes the creatures' full health, lets recent volleys watch their
 * snapshots, and turns the collected data into a Wave when the room or wave number changes. A wave
 * still under way when the loop ends is therefore not reported.
 */
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;

namespace Playing;

/// <summary>How much of a wave's health one charged shot takes: the best one of each wave, in a run whose hero is healed all the time.</summary>
internal static class ChargeTrial
{
    /// <summary>Seconds after a shot in which everything counts that happens to those who stood there: flames, traps, the next plain shots.</summary>
    private const float After = 1.2f;

    /// <summary>A wave of fewer is no crowd, and after so many seconds of play enough has been seen.</summary>
    private const int Crowd = 4;
    private const float Limit = 1500;

    public static string Meet(Arrival arrival, int hero, int waves, int seed)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer());
        session.Until(() => Session.IsInTown);
        new Outing(arrival.Dungeon, arrival.Difficulty, hero) { IsFresh = true }.Begin();
        session.Host.Step();
        session.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);

        var modules = World.First<PlayerCharacter>()!.Controller;
        var (bow, life) = (modules.GetModule<PlayerChargeRangedWeaponCombatModule>()!, modules.GetModule<AttributesModule>()!.Hits);
        var (health, volleys, results) = (new Dictionary<EnemyCharacter, float>(), new List<Volley>(), new List<Wave>());
        var (room, wave) = (-1, -1);
        bow.OnShot += shot =>
        {
            // Shots within half a second of the volley's first shot belong to it: after one at
            // 10.0 s, a shot at 10.4 s joins and one at 10.6 s opens a new volley with a new
            // snapshot.
            if (volleys.Count == 0 || Clock.Time - volleys[^1].At > 0.5f)
                volleys.Add(new Volley(Clock.Time, bow.Sparks, [.. Alive().Select(static one => (one, Left(one)))]));
            var (volley, hit) = (volleys[^1], shot.OnHit);
            // The earlier callback runs between two readings of the target's health, so the
            // difference is what this hit took. Without that call in the middle nothing would be
            // measured.
            shot.OnHit = (projectile, target) =>
            {
                var before = target is EnemyCharacter one ? Left(one) : 0;
                hit?.Invoke(projectile, target);
                volley.Direct += target is EnemyCharacter struck ? before - Left(struck) : 0;
            };
        };
        for (var start = Clock.Time; results.Count < waves && Clock.Time - start < Limit && Scenes.Active == GameScenes.Run;)
        {
            life.Value = life.MaxValue;
            session.Player.Turn();
            session.Host.Step();
            if (Scenes.Active != GameScenes.Run || Workflow.Instance.State != WorkflowState.Done)
                continue;
            var (nowRoom, nowWave) = (Session.Get<MapDataModule>().CurrentRoomIndex, Session.Get<MapEnemiesModule>().WaveEnemySpawner?.WavesBegun ?? 0);
            // The first pass always differs from -1 and -1, but no health is noted yet, so nothing
            // is recorded. The volleys are copied into the Wave because the working list is
            // cleared right after.
            if ((nowRoom, nowWave) != (room, wave))
            {
                var whole = health.Values.Sum();
                if (health.Count >= Crowd && volleys.Count > 0)
                    results.Add(new Wave(whole, $"{room + 1}.{wave}, {health.Count} creatures", [.. volleys]));
                (room, wave) = (nowRoom, nowWave);
                health.Clear();
                volleys.Clear();
            }

            // Creatures may join a wave late, and the fallen must still count towards its whole
            // health, so entries are only added here and stay until the wave changes.
            foreach (var one in Alive())
                health.TryAdd(one, one.Controller.GetModule<AttributesModule>()!.Hits.MaxValue);
            // The volleys of the last recorded wave are watched too, since their time may run on
            // after the next wave has begun.
            foreach (var volley in volleys.Concat(results.TakeLast(1).SelectMany(static one => one.Volleys)))
                volley.Watch();
        }

        // Sorted upwards, so that the middle element serves as the median and the last as the
        // maximum. With no waves both come out as 0.
        var (direct, all) = (results.Select(static one => one.Direct).Order().ToList(), results.Select(static one => one.All).Order().ToList());
        return $"{arrival.Dungeon} {arrival.Difficulty}, hero {hero}: {results.Count} waves; a charged shot takes " +
            $"{direct.ElementAtOrDefault(direct.Count / 2):0%}, at most {direct.LastOrDefault():0%}; with all that happens within {After} s " +
            $"{all.ElementAtOrDefault(all.Count / 2):0%}, at most {all.LastOrDefault():0%}" +
            string.Concat(results.OrderByDescending(static one => one.All).Take(4).Select(static one => $"\n    {one}"));
    }

    private static List<EnemyCharacter> Alive() =>
        World.All<EnemyCharacter>().FindAll(static one => one is { IsAlive: true, IgnoreSpawnCount: false, Boss: false });

    /// <summary>
    /// Held at zero, so damage beyond a creature's last health doesn't count.
    /// </summary>
    private static float Left(EnemyCharacter one) => Math.Max(0, one.Controller.GetModule<AttributesModule>()?.Hits.Value ?? 0);

    private sealed record Volley(float At, int Sparks, List<(EnemyCharacter One, float Health)> Before)
    {
        public float Direct { get; set; }

        public float All { get; private set; }

        public void Watch()
        {
            // Overwritten on each call until the time is up, so the last reading stands. A
            // creature that no longer exists has lost all it had in the snapshot.
            if (Clock.Time - At <= After)
                All = Before.Sum(static one => one.Health - (one.One.Exists() ? Left(one.One) : 0));
        }
    }

    private sealed record Wave(float Whole, string Place, List<Volley> Volleys)
    {
        public float Direct => Volleys.Max(static one => one.Direct) / Whole;

        public float All => Volleys.Max(static one => one.All) / Whole;

        /// <summary>
        /// Both shares and the sparks describe the volley with the greatest total, so the direct
        /// share here can be lower than the wave's own Direct.
        /// </summary>
        public override string ToString() => Volleys.MaxBy(static one => one.All) is { } best
            ? $"{Place}: {best.Direct / Whole:0%} and {All:0%} with {best.Sparks} sparks, {best.Before.Count} stood there" : Place;
    }
}
