/*
 * Tests the order of the dungeons and the rows that each has for its difficulties. The key tells
 * campaign from challenge, with challenges from FirstChallenge on, and a row's index within its
 * group is its difficulty. Single rows are tested first; then FirstDanger is compared from dungeon
 * to dungeon.
 */
namespace Quendal.Sheets;

internal static class DungeonRules
{
    private const int Tutorial = 1, FirstChallenge = 1000, Difficulties = 5;

    /// <summary>From this dungeon on, and on these difficulties, none begins more gently than the one before it.</summary>
    private const int Serious = 3, Medium = 1, Hard = 2;

    public static void Test(DataCheck check)
    {
        const string sheet = "Dungeon", levels = "DungeonDifficulties";
        var byOrder = check.Rows(sheet).OrderBy(row => row.Int("Order")).ToList();
        // An empty sheet fails here too, as there is no first row.
        if (byOrder.FirstOrDefault()?.Key != Tutorial || byOrder.Any(row => row.Key <= 0))
            check.Fail(sheet, "dungeon 1 comes first by Order, and no dungeon has the number 0");
        // Skips the campaign up to the first challenge, after which no campaign dungeon may
        // follow: by Order, 1, 2, 1000, 3 fails because of the 3.
        if (!byOrder.SkipWhile(row => row.Key < FirstChallenge).All(row => row.Key >= FirstChallenge))
            check.Fail(sheet, "challenge dungeons come after the whole campaign, which unlocks by neighbours");

        foreach (var group in check.Groups(levels))
        {
            if (group.Count() != Difficulties)
                check.Fail(levels, group.First(), "Row", $"{group.Count()} rows; every difficulty needs one");
            foreach (var row in group)
            {
                check.Expect(row.Int("Rooms") >= 1, levels, row, "Rooms", "the index of the last room, 1 or more");
                check.Expect(row.Int("LevelMax") >= row.Int("LevelMin"), levels, row, "LevelMax", "at least LevelMin");
                // Both limits are themselves excluded: 0.5 and 2 fail.
                check.Expect(row.Number("Danger") is > .5f and < 2, levels, row, "Danger", "near 1: beyond that the creatures' own damage is wrong");
                check.Expect(row.Number("FirstDanger") is > .5f and < 3, levels, row, "FirstDanger", "near 1, or the first fight is none");
                foreach (var column in (string[])["XPMultiplier", "InsigniaMultiplier", "SoulShardMultiplier"])
                    check.Expect(row.Number(column) > 0, levels, row, column, "above 0, or its rewards vanish");
            }
        }

        foreach (var difficulty in (int[])[Medium, Hard])
        {
            // Keeps the order of the sheet, not that of Order, so "before" means the dungeon whose
            // rows stand earlier.
            var campaign = check.Rows(levels).Where(row => row.Key is >= Serious and < FirstChallenge && row.Index == difficulty).ToList();
            // Pairs neighbours: 3 with 4, 4 with 5. Equal values pass, and dungeon 3 is only
            // compared against.
            foreach (var (before, row) in campaign.Zip(campaign.Skip(1)))
                check.Expect(row.Number("FirstDanger") >= before.Number("FirstDanger"), levels, row, "FirstDanger", "no less than in the dungeon before it");
        }
    }
}
