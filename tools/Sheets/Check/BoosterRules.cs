namespace Quendal.Sheets;

/// <summary>Boosters of the account and of runs.</summary>
internal static class BoosterRules
{
    private const string Boosters = "Boosters";

    /// <summary>The game starts these by number: no adverts, the two that come with adverts, the welcome, and one for each day.</summary>
    private static readonly int[] Called = [1, 2, 3, 4, 100, 101, 102, 103, 104];

    public static void Test(DataCheck check)
    {
        foreach (var sheet in (string[])[Boosters, "AdventureBoosters"])
        {
            foreach (var row in check.Rows(sheet))
                check.Expect(row["ClassType"].EndsWith("Booster"), sheet, row, "ClassType", "a kind of booster");
        }

        foreach (var missing in Called.Where(id => !check.Exists(Boosters, id)))
            check.Fail(Boosters, $"booster {missing} is missing; the game starts it by number");
        foreach (var row in check.Rows(Boosters).Where(row => row.Key is >= 1 and <= 3))
            check.Expect(row.Number("Duration") == 0, Boosters, row, "Duration", "0: it lasts as long as the player's choice");
        foreach (var (id, kind) in ((int, string)[])[(2, "IntersticialAdBooster"), (3, "BannerAdBooster")])
        {
            if (check.Find(Boosters, id) is { } row)
                check.Expect(row["ClassType"] == kind, Boosters, row, "ClassType", kind);
        }
    }
}
