/*
 * Holds the strings by which the main menu's windows are opened, so that callers such as
 * MainMenuOnLoadedHandler hand WindowManager a constant and not a literal. Nearly all values come
 * from nameof, so renaming such a constant also changes the string at run time, and whatever knows
 * the window by that string must change with it.
 */
namespace Quendal.UI;

/// <summary>Identifiers of the main menu's windows.</summary>
internal static class MainMenuWindows
{
    /// <summary>
    /// Evaluates to "MagicChest", exactly as the constant is spelled.
    /// </summary>
    public const string MagicChest = nameof(MagicChest);
    public const string DailyLogin = nameof(DailyLogin);
    public const string Heroes = nameof(Heroes);
    public const string HeroDetail = nameof(HeroDetail);
    public const string Quests = nameof(Quests);
    public const string DungeonQuests = nameof(DungeonQuests);
    public const string Rewards = nameof(Rewards);
    public const string Settings = nameof(Settings);
    public const string Redeem = nameof(Redeem);
    public const string ItemDetail = nameof(ItemDetail);
    public const string FuseItems = nameof(FuseItems);
    public const string DismantleItems = nameof(DismantleItems);
    public const string CraftItems = nameof(CraftItems);
    public const string CraftingMenu = nameof(CraftingMenu);
    public const string GameDifficulty = nameof(GameDifficulty);
    public const string Dungeons = nameof(Dungeons);
    public const string Languages = nameof(Languages);
    public const string ChestContent = nameof(ChestContent);
    public const string ShopOfferDetail = nameof(ShopOfferDetail);
    public const string Season = nameof(Season);
    public const string TalentDetail = nameof(TalentDetail);
    public const string HeroSkinDetail = nameof(HeroSkinDetail);
    public const string SubscribeNotifications = nameof(SubscribeNotifications);
    public const string RateUs = nameof(RateUs);
    public const string BoosterHub = nameof(BoosterHub);
    public const string ItemsComparator = nameof(ItemsComparator);
    public const string AppUpdate = nameof(AppUpdate);
    /// <summary>
    /// Here name and value differ: callers write ItemRespec, but the window manager would receive
    /// "RespecItemOrDismantle". Putting nameof here would change the identifier.
    /// </summary>
    public const string ItemRespec = "RespecItemOrDismantle";
    public const string PromoteShopOffers = nameof(PromoteShopOffers);
    public const string DungeonShop = nameof(DungeonShop);
    public const string Alchemy = nameof(Alchemy);
    public const string Cooking = nameof(Cooking);
    public const string News = nameof(News);
    public const string NewHero = nameof(NewHero);
    public const string Tale = nameof(Tale);
}
