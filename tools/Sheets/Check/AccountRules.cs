/*
 * Tests the quest sheets, the perks, the season's length and the advert ladder. DataCheck runs
 * Test as one of its rules; whatever breaks a rule becomes a finding through Fail or Expect and
 * the tests go on, while an exception ends this class's tests and leaves one finding with its
 * message. TestPerks ends in a chain that crosses three sheets: the tutorial's quest, the pack it
 * pays, and the price of the perk bought with it.
 */
using Quendal.Meta;

namespace Quendal.Sheets;

/// <summary>Quests, perks, the season, the magic chest and the advert ladder.</summary>
internal static class AccountRules
{
    /// <summary>
    /// TutorialQuest is looked up in the ID cell, not by the row's key, which has to be 2 for that
    /// quest. TutorialPerk and AdvertLadder are keys, and CoinsByLevel is compared with ProductID.
    /// </summary>
    private const int TutorialQuest = 1002, TutorialPerk = 0, CoinsByLevel = 10, AdvertLadder = 1;

    /// <summary>Perks that pages and workshops ask for by number; all but the first explain themselves there.</summary>
    private static readonly int[] Trades = [16, 22, 23];

    public static void Test(DataCheck check)
    {
        foreach (var sheet in (string[])["DailyQuests", "WeeklyQuest", "DungeonQuests"])
            TestQuests(check, sheet);
        TestPerks(check);
        BonusRules.Test(check);

        foreach (var track in check.Groups("SeasonRewards").Where(track => track.Count() > 39))
            check.Fail("SeasonRewards", track.First(), "Row", $"{track.Count()} levels; saves keep 39");
        if (!check.Exists("AdsStackRewards", AdvertLadder))
            check.Fail("AdsStackRewards", $"ladder {AdvertLadder} is missing; the game shows that one");
        foreach (var row in check.Rows("AdsStackRewards"))
        {
            for (var slot = 0; slot < 12; slot++)
                check.Expect(row.Int($"Slot{slot}Count") > 0, "AdsStackRewards", row, $"Slot{slot}Count", "above 0: all twelve cells are filled");
        }
    }

    private static void TestQuests(DataCheck check, string sheet)
    {
        // A new set for each sheet: the second row with an ID is reported, while the same ID in
        // two quest sheets passes.
        HashSet<int> ids = [];
        foreach (var quest in check.Rows(sheet))
        {
            check.Expect(ids.Add(quest.Int("ID")), sheet, quest, "ID", "unique in the sheet");
            check.Expect(QuestData.FindCondition(quest["Condition"]) is not null, sheet, quest, "Condition", "a condition that the game counts");
            check.Expect(quest.Int("RequestedCount") > 0, sheet, quest, "RequestedCount", "above 0");
            check.Expect(quest.Int("RewardProductPackID") > 0, sheet, quest, "RewardProductPackID", "a pack: every quest can be claimed");
            check.Expect(PackRules.Pack(check, quest.Int("RewardProductPackID")).Rows.Count <= 2, sheet, quest, "RewardProductPackID",
                "a pack of two at most: a quest's row has no room for more");
            // Chooses the sheet in which RequestedID has to be a key: "SpendProduct" looks in
            // Products, whatever starts with "FinishDungeonWith" in Dungeon. For other conditions
            // the number is not looked up.
            var named = quest["Condition"] switch
            {
                "KillCreatureWithID" => "Creature",
                "SpendProduct" => "Products",
                "EnterDungeonWithID" or "FinishDungeon" => "Dungeon",
                var other when other.StartsWith("FinishDungeonWith") => "Dungeon",
                _ => null,
            };
            if (named is not null)
                check.Expect(check.Exists(named, quest.Int("RequestedID")), sheet, quest, "RequestedID", $"a key of {named}");
        }
    }

    private static void TestPerks(DataCheck check)
    {
        const string perks = "PlayerPerks";
        foreach (var perk in check.Groups(perks))
        {
            // Ranks count from 0 in the order of the sheet, so a perk's third row needs index 2.
            foreach (var (rank, row) in perk.Index())
                check.Expect(row.Index == rank, perks, row, "Row", $"{rank}, its rank");
        }

        // A perk that is missing altogether gives null here and is reported like one with an empty
        // description.
        foreach (var trade in Trades.Where(id => check.Find(perks, id)?["Description"] is null or ""))
            check.Fail(perks, $"perk {trade} needs a description in its first row: its workshop shows it");

        // Tier 0 needs no rank, hence one rank fewer than tiers: five rows of key 0 ask for the
        // values 1, 2, 3, 4, in just this order of rows.
        var tiers = check.Rows("MagicChestTiers").Count(row => row.Key == 0);
        if (!check.Rows(perks).Where(row => row["BonusType"] == "MagicChestTier").Select(row => row.Int("Value")).SequenceEqual(Enumerable.Range(1, tiers - 1)))
            check.Fail(perks, $"the ranks of MagicChestTier should be 1 to {tiers - 1}, or chest tiers are never reached");

        var quest = check.Rows("DungeonQuests").FirstOrDefault(row => row.Int("ID") == TutorialQuest);
        // The pattern also catches a quest that was not found, so the cells after it are read only
        // from a row that exists.
        if (quest is not { Key: 2 } || quest["Condition"] != "EnterDungeonWithID"
            || quest.Int("RequestedID") != 2 || quest["Difficulty"] != "Easy" || quest.Int("Order") > 9)
        {
            check.Fail("DungeonQuests", $"quest {TutorialQuest} is entering dungeon 2 on Easy, a story quest: the tutorial waits for it");
            return;
        }

        // Counts the least that the pack pays: coin rows with a CountMin of 50 and 30 make 80, and
        // a price of 80 still passes.
        var coins = check.Rows("ProductPacks").Where(row => row.Key == quest.Int("RewardProductPackID") && row.Int("ProductID") == CoinsByLevel)
            .Sum(row => row.Int("CountMin"));
        var price = check.Find(perks, TutorialPerk)!;
        check.Expect(price.Int("PriceProductCount") <= coins, perks, price, "PriceProductCount", $"{coins} or less, which the tutorial's quest pays");
    }
}
