/*
 * Plays up to five minutes of a run with a keyboard player and counts what the charged shots with
 * all sparks strike and fell, and how often the aiming line jumps late in a charge. Run first
 * hangs handlers on the weapon, the charge and the hero's death, then lets the session play until
 * time is up or the result window has the focus. The handlers fill two lists with one entry per
 * volley, which the closing summary reads.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Playing;

/// <summary>What becomes of the shots that a player charges with all sparks lit and aims by nothing but keys, in runs on Medium and on Hard.</summary>
internal static class Volleys
{
    private const float Minutes = 5, VolleyTime = 0.5f;

    /// <summary>A line jumps that turns by so many degrees at once. From that share of a charge on, the player has seen it and relies on it.</summary>
    private const float Jump = 25, Late = 0.6f;

    private static readonly int[] Dungeons = [1, 3, 4, 6];

    /// <summary>Any 24 seeds in a row cover these dungeons with each hero on both difficulties.</summary>
    public static string Run(int seed)
    {
        // The remainder picks the dungeon, the next digit the hero, and each block of 12 seeds the
        // difficulty. Seed 17 gives index 1, so dungeon 3; 17 / 4 = 4 and 4 % 3 = 1, so hero 2; 17
        // / 12 = 1 is odd, so Hard.
        var (dungeon, hero) = (Dungeons[seed % Dungeons.Length], 1 + seed / Dungeons.Length % 3);
        var difficulty = seed / 12 % 2 == 0 ? GameDifficulty.Medium : GameDifficulty.Hard;
        using var session = new Session(seed, Past.Beginner, () => new Player { Device = InputDevice.Keyboard });
        session.Until(() => Outing.CanBegin);
        new Outing(dungeon, difficulty, hero).Begin();
        session.Until(() => Scenes.Active == GameScenes.Run && Workflow.Instance.State == WorkflowState.Done && MapEventsModule.IsRoomPrepared);

        var modules = World.First<PlayerCharacter>()!.Controller;
        var (bow, sparks, charge) =
            (modules.GetModule<PlayerChargeRangedWeaponCombatModule>()!, modules.GetModule<SparksModule>()!, modules.GetModule<ChargeAttackModule>()!);
        var (volleys, felled, struck, full, last) = (new List<HashSet<IHitable>>(), new List<int>(), new HashSet<IHitable>(), 0, float.NegativeInfinity);
        var life = modules.GetModule<AttributesModule>()!;
        life.OnDeath += () => modules.GetModule<ReviveModule>()!.RevivedByAdOrGems = false;
        charge.OnCharged += () => full += sparks.AreFull ? 1 : 0;
        bow.OnShot += shot =>
        {
            if (bow.Sparks != SparksModule.Most)
                return;
            // Projectiles that follow one another within half a second belong to one volley. The
            // time is measured from the latest projectile, so shots at 0, 0.4 and 0.8 s are one
            // volley, and one at 1.4 s opens the next. Negative infinity makes the very first shot
            // open one.
            if (Clock.Time - last > VolleyTime)
            {
                volleys.Add(struck = []);
                felled.Add(0);
            }

            last = Clock.Time;
            // Copies for this projectile: it may land after a newer volley has begun, and must
            // still be counted for its own.
            var (targets, hit, volley) = (struck, shot.OnHit, felled.Count - 1);
            shot.OnHit = (projectile, target) =>
            {
                // Asked before the earlier handler runs, so that only a creature that dies during
                // that call counts as felled, and a hit on a dead one does not.
                var wasAlive = target is Character { IsAlive: true };
                if (target is Character)
                    targets.Add(target);
                hit?.Invoke(projectile, target);
                felled[volley] += wasAlive && target is Character { IsAlive: false } ? 1 : 0;
            };
        };
        var (end, windows) = (Clock.Time + 60 * Minutes, Session.Get<WindowManager>());
        var (aim, line, jumps) = (modules.GetModule<ChargeAimModule>()!, default(Vector3), 0);
        session.Until(() =>
        {
            // Without a goal, or up to 60% of a charge, the line is the zero vector, and that is
            // kept for the next comparison too.
            var now = charge.Progress.Value > Late && aim.Goal is { } goal ? goal - aim.Controller.Object.Position : default;
            jumps += Turn.Angle(line, now) > Jump ? 1 : 0;
            line = now;
            return Clock.Time > end || windows.IsFocusedWindow(Windows.GameResult);
        }, limit: 1800);
        // The counts include one another: volleys that struck 0, 1 and 3 give Striking(1) = 2,
        // hence one that struck nobody, and Striking(2) = Striking(3) = 1.
        int Striking(int least) => volleys.Count(one => one.Count >= least);
        int Felling(int least) => felled.Count(count => count >= least);
        return $"dungeon {dungeon} hero {hero} {difficulty}: {full} full charges with all sparks, {volleys.Count} shots; " +
            $"struck nobody {volleys.Count - Striking(1)}, " +
            $"two or more {Striking(2)}, three or more {Striking(3)}; " +
            $"felled two or more {Felling(2)}, three or more {Felling(3)}; " +
            $"creatures a shot {volleys.Select(one => one.Count).DefaultIfEmpty().Average():0.00}; " +
            $"late jumps of the line {jumps}";
    }
}
