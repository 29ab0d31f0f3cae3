/*
 * Checks that level tables have the rows that lookups by level count on: key rows ten levels
 * apart, prices for each level, and the experience ladder of the account. Test sends each group of
 * a level sheet to TestKeyRows, compares the price sheets with an unbroken run of keys, and gives
 * the rows with key 0 of ProfileLevelUps to TestLadder.
 */
namespace Quendal.Sheets;

/// <summary>Level rows, prices and the account's ladder.</summary>
internal static class LevelRules
{
    private static readonly string[] KeyRowSheets = ["CreatureLevel", "HeroLevel", "AbilityLevel", "WeaponLevel", "ArmorLevel", "AccessoryLevel"];

    private static readonly string[] Multipliers = ["CoinsMultiplier", "XPMultiplier", "UpgMatMultiplier", "HeroShardMultiplier"];

    public static void Test(DataCheck check)
    {
        foreach (var sheet in KeyRowSheets)
        {
            foreach (var group in check.Groups(sheet))
                TestKeyRows(check, sheet, [.. group]);
        }

        foreach (var (sheet, first) in ((string, int)[])[("WeaponLevelPrice", 0), ("ArmorLevelPrice", 0), ("AccessoryLevelPrice", 0), ("HeroLevelPrice", 1)])
        {
            // Range takes a count, not an end: from 1 it gets 99 numbers and stops at 99.
            // SequenceEqual also rejects doubled keys and rows out of order.
            if (!check.Rows(sheet).Select(row => row.Key).SequenceEqual(Enumerable.Range(first, 100 - first)))
                check.Fail(sheet, $"its keys should run from {first} to 99 without a gap");
        }

        foreach (var row in check.Rows("HeroLevelPrice"))
            check.Expect(check.Find("Products", row.Int("MaterialProductID"))?["ProductType"] != "HeroCard",
                "HeroLevelPrice", row, "MaterialProductID", "no hero card");
        TestLadder(check, [.. check.Rows("ProfileLevelUps").Where(row => row.Key == 0)]);
    }

    private static void TestKeyRows(DataCheck check, string sheet, IReadOnlyList<SheetRow> rows)
    {
        // Row i stands for level 10 * i, so row 10 is level 100 and eleven rows are needed.
        if (rows.Count < 11)
            check.Fail(sheet, rows[0], "Row", $"{rows.Count} rows; levels 0 to 100 need 11");
        foreach (var (i, row) in rows.Index())
        {
            check.Expect(row.Index == i, sheet, row, "Row", $"{i}");
            // Not each of these sheets has a Rank or ClassType column, so either rule applies only
            // where its column is found.
            if (row.Has("Rank"))
                check.Expect(row.Int("Rank") == 10 * i, sheet, row, "Rank", $"{10 * i}");
            if (row.Has("ClassType"))
                check.Expect(row["ClassType"] == rows[0]["ClassType"] && row.Class.EndsWith($".{row["ClassType"]}"),
                    sheet, row, "ClassType", "the class of the whole group");
        }
    }

    private static void TestLadder(DataCheck check, IReadOnlyList<SheetRow> rows)
    {
        const string ladder = "ProfileLevelUps";
        // The ladder reaches at least level 99, or further if a difficulty does: with a LevelMax
        // of 120, row 120 must exist, which takes 121 rows. Max throws if there are no
        // difficulties.
        var last = Math.Max(99, check.Rows("DungeonDifficulties").Select(row => row.Int("LevelMax")).Max());
        if (rows.Count <= last)
            check.Fail(ladder, $"{rows.Count} rows; rooms and accounts reach level {last}");

        // Prepending null shifts the list by one, so each row meets the one before it and the
        // first meets null. Zip drops the leftover last element.
        foreach (var (row, before) in rows.Zip(rows.Prepend(null)))
        {
            check.Expect(before is null ? row.Int("RequiredExperiences") == 0 : row.Int("RequiredExperiences") > before.Int("RequiredExperiences"),
                ladder, row, "RequiredExperiences", "0 in the first row and higher in each one after");
            foreach (var column in Multipliers)
                check.Expect(row.Number(column) >= (column == "CoinsMultiplier" ? .42f : .01f), ladder, row,
                    column, "above 0; coins at least 0.42, or daily offers become free");
        }
    }
}
