/*
 * Names the placements under which adverts are counted, as constants or, for entering a dungeon,
 * one name for each ID.
 */
namespace Quendal.Online;

/// <summary>What rewarded adverts are watched for, as the advert network counts them.</summary>
internal static class AdPlacement
{
    /// <summary>
    /// Constants are compiled into the code that uses them, so other assemblies need rebuilding
    /// after a change.
    /// </summary>
    public const string
        MagicChestReward = "Magic_Chest_Reward",
        Revive = "Revive",
        DungeonRouletteSecondSpin = "Dungeon_Roulette_Second_Spin",
        ShopWoodenChest = "Shop_Wooden_Chest",
        ShopHeroCoupon = "Shop_Hero_Coupon",
        ShopCoins = "Shop_Coins",
        DailyOffersFirstSlot = "Daily_Offers_First_Slot",
        DailyOffersReset = "Daily_Offers_Reset",
        AltarPowerupReset = "Altar_Powerup_Reset",
        AltarCleanseReset = "Altar_Cleanse_Reset",
        SeasonReward = "Season_Reward",
        AdsStack = "Ads_Stack",
        GameSpeed = "Game_Speed";

    /// <summary>
    /// Dungeon 3 gives "Enter_Dungeon_3"; the ID is not checked.
    /// </summary>
    public static string EnterDungeon(int dungeonID) => $"Enter_Dungeon_{dungeonID}";
}
