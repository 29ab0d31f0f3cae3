/*
 * Plays one measured fight, refilling the hero's health as it goes, and returns the seconds from
 * the arrival of new creatures in a wave to the first announcement after it.
 */
using Quendal.Characters;

namespace Playing;

/// <summary>How soon after the first creature of a wave is there somebody announces something against the hero: until then nothing happens.</summary>
internal static class Openings
{
    public static string Run(int seed)
    {
        using var fight = new MeasuredFight(seed);
        var (wave, since, waits) = (0, float.NaN, new List<string>());
        HashSet<EnemyCharacter> met = [];
        fight.Session.Until(() =>
        {
            fight.Health.Value = fight.Health.MaxValue;
            var awake = World.All<EnemyCharacter>().FindAll(static one =>
                one is { IsAlive: true, IsTreasureGoblin: false } && one.Controller.GetModule<RestModule>() is not { IsResting: true });
            // Add is true only for a creature not met before, so this both finds the newcomers and
            // remembers them.
            var come = awake.FindAll(met.Add);
            if (fight.Waves.WavesBegun > wave && come.Count > 0)
                (wave, since) = (fight.Waves.WavesBegun, Clock.Time);
            // NaN means that no wave is waiting for its first announcement, so an arrival gives at
            // most one wait.
            if (awake.Exists(Announces) && !float.IsNaN(since))
            {
                waits.Add($"{Clock.Time - since:0.0}");
                since = float.NaN;
            }

            return fight.IsOver;
        });
        return $"{fight}, {fight.Waves.Shape}: {string.Join(" ", waits)}";
    }

    private static bool Announces(EnemyCharacter one) =>
        one.Controller.GetModule<DazeModule>() is { Threatens: true } || one.Controller.GetModule<RangedWeaponCombatModule>() is { IsAttacking: true };
}
