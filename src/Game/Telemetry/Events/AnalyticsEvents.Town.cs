/*
 * Reports what happens outside the rooms: chests, perks, heroes and skins, daily points, ratings,
 * seasons, purchases and shops. SubscribeToTown attaches one listener per game event, some on
 * services taken from the container and some on static events. Events without arguments of their
 * own use Sender, while the others have a small method that adds their details after a shared set
 * of parameters. OfHero goes with heroes, perks, magic chests and store payments, OfDay with daily
 * points, seasons and shops, OfAccount with ratings.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Telemetry;

internal sealed partial class AnalyticsEvents
{
    private void SubscribeToTown(Subscriptions to, DIContainer services)
    {
        var perks = services.Get<PlayerPerksService>()!;
        var heroes = services.Get<HeroService>()!;
        var chests = services.Get<DailyQuestChestsSystem>()!;
        var rating = services.Get<RateAppService>()!;
        var store = services.Get<BaseIAPController>()!;
        to.Add(Sender("MagicChestOnShowed", OfHero), h => MagicChestView.OnShowed += h, h => MagicChestView.OnShowed -= h);
        to.Add(Sender("MagicChestOnClaimed", OfHero), h => MagicChestController.OnClaimed += h, h => MagicChestController.OnClaimed -= h);
        to.Add(Sender("MagicChestOnDoubleClaimed", OfHero), h => MagicChestController.OnClaimedDouble += h, h => MagicChestController.OnClaimedDouble -= h);
        // AnalyticsCounters listens to this event too, as it does to the unlocking and upgrading
        // of heroes, so PerksBought and its like in the parameters depend on which of the two
        // subscribed first.
        to.Add(BuyPerk, h => perks.OnPerkBoughtUpgraded += h, h => perks.OnPerkBoughtUpgraded -= h);
        to.Add(UnlockHero, h => heroes.OnHeroUnlocked += h, h => heroes.OnHeroUnlocked -= h);
        to.Add(UpgradeHero, h => heroes.OnHeroUpgraded += h, h => heroes.OnHeroUpgraded -= h);
        to.Add(UnlockSkin, h => heroes.OnHeroSkinUnlocked += h, h => heroes.OnHeroSkinUnlocked -= h);
        to.Add(AddChestPoints, h => chests.OnAddPoints += h, h => chests.OnAddPoints -= h);
        to.Add(OpenChest, h => chests.OnChestOpened += h, h => chests.OnChestOpened -= h);
        to.Add(AnswerRatingOffer, h => rating.OnRateAppOfferResult += h, h => rating.OnRateAppOfferResult -= h);
        to.Add(Rate, h => rating.OnRateApp += h, h => rating.OnRateApp -= h);
        to.Add(BuyInStore, h => store.OnPurchased += h, h => store.OnPurchased -= h);
        to.Add(EndSeason, h => SeasonService.OnEnded += h, h => SeasonService.OnEnded -= h);
        to.Add(BuyInDailyShop, h => DailyShopService.OnBought += h, h => DailyShopService.OnBought -= h);
        to.Add(ResetDailyShop, h => DailyShopService.OnResetOffer += h, h => DailyShopService.OnResetOffer -= h);
        to.Add(BuyInDungeonShop, h => DungeonShopService.OnBoughtOffer += h, h => DungeonShopService.OnBoughtOffer -= h);
        to.Add(ResetDungeonShop, h => DungeonShopService.OnResetOffer += h, h => DungeonShopService.OnResetOffer -= h);
        // Has to follow the subscription to OnEnded above, or an end announced during this call
        // would find no listener here.
        SeasonService.ReportEnded();
    }

    /// <summary>
    /// PerkLevel is the level the perk holds when the event is raised; AnalyticsCounters takes 0
    /// there as the first purchase.
    /// </summary>
    private void BuyPerk(Perk perk) => SendCustomEvent("PerkBoughtUpgraded", OfHero, Number("PerkID", perk.ID), Number("PerkLevel", perk.CurrentLevel.Value));

    /// <summary>
    /// OfHero already carries HeroID for the selected hero. The hero concerned can be another one,
    /// so it goes under a name of its own.
    /// </summary>
    private void UnlockHero(Hero hero) => SendCustomEvent("HeroUnlocked", OfHero, Number("UnlockedHeroID", hero.HeroID));

    /// <summary>
    /// HeroID and HeroLevel describe the selected hero, the two added numbers the upgraded one.
    /// With hero 1 selected and hero 4 upgraded, HeroID is 1 and BoughtForHeroID is 4.
    /// </summary>
    private void UpgradeHero(Hero hero) =>
        SendCustomEvent("HeroUpgradeBought", OfHero, Number("BoughtForHeroID", hero.HeroID), Number("BoughtHeroLevel", hero.Level.Value));

    private void UnlockSkin(HeroSkin skin) =>
        SendCustomEvent("HeroSkinUnlocked", OfHero, Number("UnlockedForHeroID", skin.HeroID), Number("UnlockedSkinID", skin.SkinID));

    /// <summary>
    /// AddedPoints is the step alone; the points held at the time of sending come with OfDay as
    /// DailyQuestsChestsPoints.
    /// </summary>
    private void AddChestPoints(int points) => SendCustomEvent("DailyQuestsChestsAddPoints", OfDay, Number("AddedPoints", points));

    private void OpenChest(int index) => SendCustomEvent("DailyQuestsChestsChestOpened", OfDay, Number("ChestIndex", index));

    private void EndSeason(SeasonService.OnEndedData season) => SendCustomEvent(
        "SeasonEnded",
        OfDay,
        Number("SeasonNumber", season.SeasonNumber),
        Number("TotalSeasonPoints", season.TotalPoints),
        Number("IapClaimed", season.IapClaimed),
        Number("AdClaimed", season.AdClaimed),
        Number("FreeClaimed", season.FreeClaimed));

    /// <summary>
    /// The answer is sent as the name of its enum member, so renaming a member changes the reported
    /// text.
    /// </summary>
    private void AnswerRatingOffer(int index, RateAppService.RateResultAction result) =>
        SendCustomEvent("RateAppResult", OfAccount, Number("index", index), Text("result", result.ToString()));

    private void Rate(int index, int stars) => SendCustomEvent("RateApp", OfAccount, Number("index", index), Number("value", stars));

    /// <summary>
    /// Sends both identifiers of the product, its Id and its StoreId, as text.
    /// </summary>
    private void BuyInStore(StoreProduct product) =>
        SendCustomEvent("InAppPayment", OfHero, Text("purchaseId", product.Id), Text("purchaseStoreSpecificId", product.StoreId));

    private void BuyInDailyShop(int page, int slot, int price, int currency) =>
        SendCustomEvent("DailyShopOfferPurchase", OfDay, Number("Page", page), Number("Slot", slot), Number("Price", price), Number("Currency", currency));

    private void ResetDailyShop(int page) => SendCustomEvent("DailyShopOfferReset", OfDay, Number("Page", page));

    /// <summary>
    /// The shop is part of the event's name, not a parameter: a purchase in shop 2 is sent as
    /// "DungeonShop_2_OfferPurchase". Content and price are both product stacks, so each is
    /// reported as a product and a count.
    /// </summary>
    private void BuyInDungeonShop(int shopID, ProductStack content, ProductStack price) => SendCustomEvent(
        $"DungeonShop_{shopID}_OfferPurchase",
        OfDay,
        Number("ContentProduct", content.ProductID),
        Number("ContentCount", content.Count),
        Number("PriceProduct", price.ProductID),
        Number("PriceCount", price.Count));

    /// <summary>
    /// Named by the same pattern as the purchase, so that both events of a shop share their prefix.
    /// </summary>
    private void ResetDungeonShop(int shopID) => SendCustomEvent($"DungeonShop_{shopID}_OfferReset", OfDay);
}
