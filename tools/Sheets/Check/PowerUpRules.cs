/*
 * Checks the rows of AltarPowerUps and Curses against what the game asks of them, and reports each
 * breach through the DataCheck that Test is given. Test first looks at single power-up rows and at
 * the keys that must exist, then counts whether enough Common ones remain for a run and for an
 * altar. Curses follow in the same order: each row's class first, then the supply for every
 * difficulty and slot. Both supply checks are repeated for each list of forbidden entries and once
 * for an empty list, which stands for no restriction at all.
 */
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;
using static Quendal.Abilities.BonusType;

namespace Quendal.Sheets;

/// <summary>Power-ups and curses.</summary>
internal static class PowerUpRules
{
    /// <summary>Bonuses after which the hero's shots or blows do something that they did not do before.</summary>
    public static readonly HashSet<BonusType> ChangeAttacks =
    [
        FrontProjectilesCount, BackProjectile, SideProjectiles, DiagonalProjectiles, BurstProjectiles, ProjectileTargets, Bounce, Ricochet,
        LivingFlame, FrostBurn, LightningStrike, VenomFangs, HolyCondemn, DarkGrasp, GraplingHookCharge, DisplacementCharge, Whirldwind,
        OrbsFire, OrbsFrost, OrbsLightning, MeteorFire, MeteorFrost, MeteorLightning,
    ];

    /// <summary>The game asks for these curses by number.</summary>
    private static readonly Dictionary<int, string> Numbered = new() { [4] = "RandomRooms", [9] = "CorruptedDoors", [10] = "BlockedDoors" };

    /// <summary>Power-ups that kinds of bonuses or their own conditions name.</summary>
    private static readonly int[] Called = [1003, 1004, 2003, 2006, 2010, 3000, 3001, 3003, 3005, 3006, 3007, 3013, 3016, 3019, 3020, 3021];

    public static void Test(DataCheck check)
    {
        const string powerUps = "AltarPowerUps", curses = "Curses";
        foreach (var row in check.Rows(powerUps))
        {
            check.Expect(row["BonusType"] != "None", powerUps, row, "BonusType", "a kind: rows without one shift all later levels");
            // "None" passes here as long as the first kind is a real one, so a second bonus is
            // optional.
            check.Expect(row["SecondBonusType"] != row["BonusType"], powerUps, row, "SecondBonusType", "another kind than the first");
            // Zero is a multiple of 5 too, and a blank or unreadable cell reads as 0, hence the
            // first half of the test.
            check.Expect(row.Int("Coins") > 0 && row.Int("Coins") % 5 == 0, powerUps, row, "Coins", "a multiple of 5");
        }

        foreach (var missing in Called.Where(id => !check.Exists(powerUps, id)))
            check.Fail(powerUps, $"power-up {missing} is missing; the game calls it by number");

        // a trainer teaches one of these, and every altar has one, also the last in a survivor run
        var common = check.Rows(powerUps).Where(row => row["Rarity"] == "Common").ToList();
        // Enum.Parse throws on a name that the enum lacks, so these cells must hold valid kinds.
        foreach (var row in common)
            check.Expect(ChangeAttacks.Contains(Enum.Parse<BonusType>(row["BonusType"])), powerUps, row, "BonusType", "a kind that changes shots or blows");
        // Counts rows, that is levels, not different power-ups; as many as RunLevels is still one
        // too few.
        if (common.Count <= HeroTemplate.RunLevels)
            check.Fail(powerUps, $"a survivor run offers {HeroTemplate.RunLevels} power-ups: there must be more levels of Common ones");

        // First levels only: index 0, open from level 0. Their keys are enough, as the level is
        // known to be 0 below.
        var always = check.Rows(powerUps).Where(row => row.Index == 0 && row["Rarity"] == "Common" && row.Int("RequiredLevel") == 0)
            .Select(row => row.Key).ToList();
        foreach (var list in check.Groups("PowerupList").Select(Forbidden).Append([]))
        {
            if (always.Count(id => !list.Contains((id, 0))) < 3)
                check.Fail(powerUps, "an altar offers three power-ups: as many Common ones must be open to everybody, whatever the dungeon's list");
        }

        foreach (var row in check.Rows(curses))
        {
            // With the constructor "BlockedDoors" the class must end in ".BlockedDoorsCurse". The
            // length is tested because an empty constructor would match a class that ends in
            // ".Curse".
            check.Expect(row["Class"].EndsWith($".{row["Constructor"]}Curse") && row["Constructor"].Length > 0,
                curses, row, "Constructor", "the kind that its class names");
            if (Numbered.TryGetValue(row.Key, out var kind))
                check.Expect(row["Constructor"] == kind, curses, row, "Constructor", kind);
        }

        foreach (var list in check.Groups("CurseList").Select(ForbiddenCurses).Append([]))
        {
            // The loop and the comparisons in Fits rely on the numeric order of GameDifficulty.
            for (var difficulty = GameDifficulty.Easy; difficulty <= GameDifficulty.Nightmare2; difficulty++)
            {
                for (var slot = 0; slot <= 4; slot++)
                {
                    // Slots 0 to 2 need 3 fitting curses, slot 3 needs 4 and slot 4 needs 5: even
                    // if each earlier slot took a curse that fits here, one is left.
                    if (check.Rows(curses).Count(row => !list.Contains(row.Key) && Fits(row, difficulty, slot)) < Math.Max(3, slot + 1))
                        check.Fail(curses, $"too few for slot {slot} on {difficulty}, with the earlier slots taken and whatever the dungeon's list forbids");
                }
            }
        }
    }

    /// <summary>
    /// Pairs of key and level, so a list can close one level and leave the others open. Only the
    /// exact text "false" forbids; a blank cell does not.
    /// </summary>
    private static HashSet<(int, int)> Forbidden(IGrouping<int, SheetRow> list) =>
        [.. list.Where(row => row["Available"] == "false").Select(row => (row.Int("PowerupID"), row.Int("Level")))];

    private static HashSet<int> ForbiddenCurses(IGrouping<int, SheetRow> list) =>
        [.. list.Where(row => row["Available"] == "false").Select(row => row.Int("CurseID"))];

    /// <summary>
    /// All bounds are inclusive. A row whose difficulty cannot be parsed fits nowhere and so lowers
    /// the count instead of throwing.
    /// </summary>
    private static bool Fits(SheetRow row, GameDifficulty difficulty, int slot) =>
        Enum.TryParse<GameDifficulty>(row["DifficultyMin"], out var min) && Enum.TryParse<GameDifficulty>(row["DifficultyMax"], out var max)
        && difficulty >= min && difficulty <= max && slot >= row.Int("SlotMin") && slot <= row.Int("SlotMax");
}
