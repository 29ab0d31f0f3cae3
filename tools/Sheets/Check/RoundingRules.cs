using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>Loot comes in whole numbers. Each rank that a player pays for must be large enough, beside what it acts on, to outlast the rounding.</summary>
internal static class RoundingRules
{
    private const int ToughCreature = 104, CommonChest = 200;

    /// <summary>A trade's strength picks each count between the ends of a pack's row. For each trade, one of its packs.</summary>
    private static readonly Dictionary<string, int> Trades = new()
    {
        ["Minning"] = 300,
        ["Lumberjacking"] = 310,
        ["Skinning"] = 130,
        ["Blacksmithing"] = 500,
        ["Alchemy"] = 512,
        ["Cooking"] = 518,
    };

    public static void Test(DataCheck check)
    {
        foreach (var (trade, pack) in Trades)
            TestRanks(check, trade, strength => Rows(pack).Sum(row => KeyRows.Truncated(row.Int("CountMin"), row.Int("CountMax"), strength)));

        var skulls = check.Rows("CreatureLevel").First(row => row.Key == ToughCreature).Int("Skulls");
        TestRanks(check, "SkullDropValue", bonus => (int)MathF.Round(skulls * (1 + bonus)));
        var coins = Rows(CommonChest).First().Int("CountMax");
        TestRanks(check, "CoinDropValue", bonus => (int)MathF.Round(coins * (1 + bonus)));

        IEnumerable<SheetRow> Rows(int pack) => PackRules.Pack(check, pack).Rows;
    }

    /// <summary>
    /// Whoever pays for an upgrade sees a number change, also on a common piece, which shows no more than its first bonus. From Uncommon on something grows by
    /// at least a hundredth: nobody feels less.
    /// </summary>
    public static void TestUpgrades(DataCheck check, GameDesignDatabase data)
    {
        foreach (var item in data.EquipItems.Values.Where(item => item.RarityMin < ItemRarity.Artifact))
        {
            foreach (var level in item.LevelsPrice.Keys.Where(level => level > 0 && Shown(item, level) == Shown(item, level - 1)))
                check.Fail("Item", $"{item.ID}: its window shows the same numbers at level {level - 1} and {level}");
            foreach (var level in item.LevelsPrice.Keys.Where(level => level > 0 && !IsFelt(item.GetLevelData(level - 1), item.GetLevelData(level))))
                check.Fail("Item", $"{item.ID}: nobody feels the step to level {level}");
        }
    }

    private static bool IsFelt(EquipItemLevelData before, EquipItemLevelData after)
    {
        const float least = .0099f;
        return Share(before.Damage, after.Damage) || Grows(after.Bonus0, before.Value0, after.Value0) || Grows(after.Bonus1, before.Value1, after.Value1);

        static bool Grows(BonusType kind, float before, float after) =>
            BonusTable.Bonuses.IsPercentValueBonusType(kind) ? after - before >= least : Share(before, after);

        static bool Share(float before, float after) => after > before * (1 + least);
    }

    private static (string Damage, string Bonus) Shown(EquipItemData item, int level)
    {
        var row = item.GetLevelData(level);
        return (Written(BonusType.DamageIncrement, row.Damage / MathF.Max(row.AttackTime, .1f)), Written(row.Bonus0, row.Value0));

        static string Written(BonusType kind, float value) => BonusTable.Bonuses.GetBonusValueString(kind, value, showOperands: true);
    }

    private static void TestRanks(DataCheck check, string kind, Func<float, int> count)
    {
        foreach (var sheet in (string[])["PlayerPerks", "Talents", "AltarPowerUps"])
        {
            foreach (var ranks in check.Rows(sheet).Where(row => row["BonusType"] == kind).GroupBy(row => row.Key))
            {
                foreach (var (rank, before) in ranks.Zip(ranks.Select(row => row.Number("Value")).Prepend(0)))
                    check.Expect(count(rank.Number("Value")) != count(before), sheet, rank, "Value", "a step that rounding does not swallow");
            }
        }
    }
}
