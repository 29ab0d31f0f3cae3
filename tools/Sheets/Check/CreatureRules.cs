/*
 * Tests creatures, their levels and their projectiles for values that would stop a creature from
 * shooting, casting or paying as meant. Test first looks at keys and counts, then compares each
 * level with the creature of the same key, and leaves each projectile to TestProjectile.
 */
namespace Quendal.Sheets;

/// <summary>Creatures and what they shoot.</summary>
internal static class CreatureRules
{
    /// <summary>
    /// Asked for by number, so each has to exist as a key in Creature.
    /// </summary>
    private static readonly int[] Pocketers = [1000000, 1000001, 1000002, 1000003];

    /// <summary>Meteors that a hero calls: they hit by themselves, without an area.</summary>
    private static readonly int[] HeroMeteors = [21, 22, 23];

    /// <summary>How much longer than a salvo the time between two has to be, also for whom curses and elites hurry.</summary>
    private const float SalvoShare = 1.3f;

    public static void Test(DataCheck check)
    {
        foreach (var sheet in (string[])["Creature", "Projectiles", "Ability"])
        {
            if (check.Exists(sheet, 0))
                check.Fail(sheet, "0 means \"nothing set\" to some readers and cannot be a key");
        }

        foreach (var missing in Pocketers.Where(id => !check.Exists("Creature", id)))
            check.Fail("Creature", $"pocketer {missing} is missing; the game calls it by number");

        foreach (var sheet in (string[])["Creature", "AbilityLevel"])
        {
            foreach (var row in check.Rows(sheet).Where(row => row.Has("ProjectileCount")))
            {
                foreach (var column in (string[])["ProjectileCount", "ProjectileBurstCount", "ProjectileHitsToDestroy"])
                    check.Expect(row.Int(column) >= 1, sheet, row, column, "1 or more, or nothing is shot");
            }
        }

        foreach (var group in check.Groups("CreatureLevel"))
        {
            // Seconds from the first to the last shot of a burst: 5 shots 0.5 apart have 4 gaps
            // and last 2, so AttackInterval has to be above 2.6. A single shot, or a level without
            // a creature, gives 0, and any interval above 0 passes.
            var salvo = check.Find("Creature", group.First().Key) is { } shooter
                ? (shooter.Int("ProjectileBurstCount") - 1) * shooter.Number("ProjectileBurstInterval") : 0;
            foreach (var row in group)
            {
                check.Expect(row.Number("AttackInterval") > salvo * SalvoShare, "CreatureLevel", row, "AttackInterval",
                    $"above {salvo * SalvoShare:0.0}: whoever shoots without a pause never casts");
                // A CoinsMax of 0 stands for no coins. Otherwise 4 to 5 always pays 4, and 4 to 4
                // is reported.
                check.Expect(row.Int("CoinsMax") == 0 || row.Int("CoinsMax") > row.Int("CoinsMin"), "CreatureLevel",
                    row, "CoinsMax", "above CoinsMin: it is never drawn itself");
                // The group's first row is the model for BonusType0 to BonusType2 in all its
                // levels.
                BonusRules.TestColumns(check, "CreatureLevel", group.First(), row, "BonusType", 3);
            }
        }

        foreach (var row in check.Rows("Projectiles"))
            TestProjectile(check, row);
    }

    private static void TestProjectile(DataCheck check, SheetRow row)
    {
        // The key test applies to all three types, since the pattern binds before the "and".
        // Meteor 21 therefore counts as a direct hit: AOE "false", DamageOnHit "true". Both cells
        // are compared as text, in lower case.
        var falls = row["ProjectileType"] is "Grenade" or "Bomb" or "Meteor" && !HeroMeteors.Contains(row.Key);
        check.Expect(row["AOE"] == (falls ? "true" : "false"), "Projectiles", row, "AOE", "true for what falls to the ground, else false");
        check.Expect(row["DamageOnHit"] == (falls ? "false" : "true"), "Projectiles", row, "DamageOnHit",
            "the opposite of AOE, or a shot hurts twice or never");
        check.Expect(row.Number("AOEDamageCoeficient") == 1, "Projectiles", row, "AOEDamageCoeficient", "1");
    }
}
