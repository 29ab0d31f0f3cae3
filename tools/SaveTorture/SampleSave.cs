/*
 * Builds a large save from fixed values, so each call gives the same content. SavingGame
 * serializes it as the first save when its folder holds none that loads, and from then on rewrites
 * that progress with a new number each time. The bulk comes from the loop; the rest puts at least
 * one entry into the smaller parts.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.SaveTorture;

/// <summary>The progress of somebody who has played for long, so that a write takes its time.</summary>
internal static class SampleSave
{
    public static SaveBinaryData Make()
    {
        var date = new DateTime(2025, 6, 1);
        var save = new SaveBinaryData
        {
            Level = 60,
            Experiences = 123456,
            Adventure = new AdventureData { DungeonID = 4, PowerUps = [new(2003, 1), new(1003, 0)], Inventory = [new(1, 300), new(101, 40)], Curses = [4, 9] },
            DailyQuestSystem = new() { GeneratedDate = date, ActiveQuests = [new() { QuestID = 1, Current = 3 }], ClaimedQuests = [2, 3] },
            DungeonQuestSystem = new() { CompletedQuests = [.. Enumerable.Range(1000, 150)] },
            Tutorial = new(),
            DailyQuestChests = new() { Points = 90, OpenedChests = [0, 1] },
            DailyShop = new() { GeneratedDate = date, Slots = [new() { Price = new(2, 40), Content = new(1001, 1) }, new() { Content = new(13, 20) }] },
            Season = new() { SeasonNumber = 24300, Points = 900, FreeClaimed = 0xFF, Purchased = ["Season_pass"] },
            AdsStack = new() { LastClaimDateTime = date },
        };
        // Each round adds one entry to four collections, under keys that differ by i. Products
        // start at 10, clear of SavingGame.Number, which is 1 and counts the saves: the last round
        // stores 299 * 7 = 2093 under 309.
        for (var i = 0; i < 300; i++)
        {
            save.ProductsCount[i + 10] = i * 7;
            save.InventoryItems.Add(new ItemStack(1001000 + i, 1, i % 80, ItemRarity.Rare));
            save.ShopOfferInteractions[$"offer_{i}.IAP"] = new() { ID = $"offer_{i}.IAP", LastView = date, TotalViewsCount = i };
            save.GuaranteedRandomCounters[$"Pack:{i}_Entry:0_ProductID:{i}"] = 0.5f;
        }

        // Skips the lowest value of the enum; every other layer wears the same item.
        foreach (var layer in Enum.GetValues<EquipLayer>().Skip(1))
            save.EquipItems[layer] = new ItemStack(1001000);
        save.DungeonsProgress.Add(new() { DungeonID = 1, DifficultyReachedRooms = [9, 9, 2], DifficultyFinishedCounts = [3, 1, 0] });
        save.ChallengeDungeonShops.Add(new() { ShopID = 1, Slots = [new() { Price = new(50, 7), Content = new(1012, 25) }] });
        save.Boosters.Add(new() { BoosterID = 100, Activated = date, Expire = DateTime.MaxValue });
        save.UsedRedeemCodes.Add("WELCOME");
        return save;
    }
}
