using Quendal.Abilities;
using Quendal.Content;

namespace Quendal.Sheets;

/// <summary>Kinds of bonuses in cells.</summary>
internal static class BonusRules
{
    /// <summary>No rule of the game reads these, so whoever gets one gets nothing.</summary>
    public static readonly HashSet<string> WithoutEffect =
    [
        "GainGold", "CooldownReduction", "DropChance", "PotionDurationIncrement",
        "OrbsPoison", "OrbsDark", "OrbsHoly", "MeteorPoison", "MeteorDark", "MeteorHoly", "RouletteOnStart", "PlayWithoutAds",
        "ResetAltarForFreeOnEveryAdventure", "Jewelcrafting", "Herbalism", "Cartography", "TreasureHunting", "Lockpicking",
    ];

    /// <summary>No share is that large: what is shown as 300 % or more was meant as an amount.</summary>
    private const float LargestShare = 3;

    public static void Test(DataCheck check)
    {
        foreach (var sheet in Catalogue.All)
        {
            foreach (var row in check.Rows(sheet.Name))
            {
                foreach (var column in row.Columns.Where(column => WithoutEffect.Contains(row[column])))
                    check.Fail(sheet.Name, row, column, $"{row[column]} has no effect in the game");
                foreach (var (column, next) in row.Columns.Zip(row.Columns.Skip(1))
                    .Where(pair => pair.First.Contains("Bonus") && pair.Second.Contains("Value")))
                {
                    if (Enum.TryParse<BonusType>(row[column], out var kind) && kind != BonusType.None && BonusTable.Bonuses.IsPercentValueBonusType(kind))
                        check.Expect(row.Number(next) < LargestShare, sheet.Name, row, next, $"a share: {kind} is shown in percent");
                }
            }
        }
    }

    /// <summary>A row's kinds differ, and each column keeps its kind through the group: values slide between rows, kinds do not.</summary>
    public static void TestColumns(DataCheck check, string sheet, SheetRow first, SheetRow row, string prefix, int count)
    {
        HashSet<string> seen = [];
        for (var i = 0; i < count; i++)
        {
            var kind = row[$"{prefix}{i}"];
            check.Expect(kind == "None" || seen.Add(kind), sheet, row, $"{prefix}{i}", "a kind that the row does not have yet");
            check.Expect(kind == first[$"{prefix}{i}"], sheet, row, $"{prefix}{i}", "the same in all rows of the group");
        }
    }
}
