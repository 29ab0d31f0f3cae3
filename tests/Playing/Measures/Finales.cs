/*
 * Follows one measured fight to its end and returns a line on its length, its stretch of the room
 * and its last creature. The condition in Run is checked again and again while the session plays;
 * it heals the hero and takes the samples that the summary uses. Describe words the last creature
 * at the moment it is first found alone.
 */
using Quendal.Characters;

namespace Playing;

/// <summary>How long a fight lasts, how far up the room it leads, and its last creature once it is alone: that is the end which the player remembers.</summary>
internal static class Finales
{
    public static string Run(int seed)
    {
        using var fight = new MeasuredFight(seed);
        var (start, since, last, left) = (Clock.Time, 0f, "", 0f);
        var (hero, near, far) = (World.First<PlayerCharacter>()!, float.MaxValue, 0f);
        HashSet<EnemyCharacter> seen = [], thrown = [];
        fight.Session.Until(() =>
        {
            fight.Health.Value = fight.Health.MaxValue;
            (near, far) = (Math.Min(near, hero.Object.Position.Z), Math.Max(far, hero.Object.Position.Z));
            // The set lets each creature be subscribed to only once, when it is first seen.
            foreach (var one in World.All<EnemyCharacter>())
                if (seen.Add(one) && one.Controller.GetModule<PlungeModule>() is { } plunge)
                    plunge.OnFallen += _ => thrown.Add(one);
            // While more than one remains, the start of the finale moves along with the clock. If
            // the count rises again after a lone creature, the name is cleared and the finale
            // begins anew.
            if (fight.Creatures.RemainingEnemyCount > 1)
                (since, last) = (Clock.Time, "");
            else if (last == "" && World.All<EnemyCharacter>().Find(static one => one is { IsAlive: true, IgnoreSpawnCount: false }) is { } one)
                (last, left) = (Describe(one), one.Controller.GetModule<AttributesModule>()!.Hits.Progress);
            return fight.IsOver;
        });
        return $"{fight}: {Clock.Time - start,3:0} s, {fight.Waves.Shape} of {fight.Waves.WavesCount}; "
            + $"over {far - near,4:0.0} m, {thrown.Count} fell over an edge; {Clock.Time - since,4:0.0} s for {last}, who had {left:P0} of its health";
    }

    private static string Describe(EnemyCharacter one) =>
        $"{one.ID} ({(one.LeadsTheRoom ? "leader" : one.Quality)}{(one.Controller.GetModule<ShieldModule>() is { IsHeavy: true } ? ", shield" : "")})";
}
