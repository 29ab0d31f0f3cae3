/*
 * Lists the steps that turn design tables, a new player's belongings and the save into services.
 * The loader's workflow spreads the list in after its save storage step and before its closing
 * analytics event and the audio. Nothing is prepared when the list is made: each step is only
 * constructed and given its data. A call to All makes new steps, and the server's address is read
 * from the settings again for each of the two steps that take it.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>The steps that make the player's services from the design data and his save. One a line, each after those whose services it needs.</summary>
internal static class ServiceSteps
{
    /// <summary>The server's address; empty unless this machine's settings name one.</summary>
    public static string Server => Host.Setting("Server")?.TrimEnd('/') ?? "";

    /// <summary>
    /// Keep the order when adding a step: TakeDown follows the service without adverts, ChosenSpeed
    /// the game speed, and PutMoneyAway the shop. The starting products, bag, worn items and luck
    /// are built anew at each read of NewPlayer, so a step gets a collection of its own.
    /// LateDailyRewards gets a function instead of a value, so its condition is read when it is
    /// asked, not while this list is made.
    /// </summary>
    public static BaseWorkflowComponent[] All() =>
    [
        new PrepareTimeService(),
        new PrepareStoreIAPController { _iapStorage = StoreProducts.Storage },
        new PrepareAdsController(),
        new PrepareProductService { _defaultProducts = NewPlayer.Products },
        new PrepareProfileService(),
        new PrepareItemService { _bonusStorage = BonusTable.Bonuses },
        new PrepareInventoryService { _itemsOnStart = NewPlayer.Bag },
        new PrepareEquipService { _itemsOnStart = NewPlayer.Worn },
        new PrepareHeroService { _defaultHeroID = NewPlayer.HeroID },
        new PrepareRandomizeService(),
        new PrepareAdventureService(),
        new PrepareDungeonShops { _dungeonShopsDataStorage = DungeonShopTable.Storage },
        new PrepareDungeonService(),
        new PrepareChallengeDungeonService(),
        new PrepareNoAdsService { _noAdsOffer = ShopCatalogue.NoAds },
        new GuildNotices.TakeDown(),
        new PrepareGameSpeedService(),
        new ChosenSpeed(),
        new PrepareDropBoostService { _boostsOnStart = NewPlayer.Luck },
        new PreparePlayerPerksService(),
        new PrepareTownTalk(),
        new PrepareHeroTalentsService(),
        new PrepareDailyLoginService { RewardProductPackIDs = GiftPacks.DailyLogin },
        new PrepareDailyQuestService { _dailyQuestChestsLootpacks = GiftPacks.DailyChests },
        new LateDailyRewards { _isWanted = () => !GuildNotices.BringClocks },
        new PrepareDungeonQuestService(),
        new PrepareMagicChestService(),
        new PrepareAdsStackService(),
        new PrepareBoosterService(),
        new PrepareGearAdviser(),
        new PrepareAdventureBoosterService(),
        new PrepareSeasonService { _sellsPass = GuildNotices.BringMoney },
        new PrepareShopService { _offersStorage = ShopCatalogue.Storage },
        new GuildNotices.PutMoneyAway(),
        new PreparePromoteShopOfferService(),
        new PrepareCrafting(),
        new PrepareHintService { _hints = HintTable.InRun, _loadingHints = HintTable.Loading },
        new PrepareTutorialService(),
        new PrepareRateAppService { _settings = new() { FinishedDungeonID = 3 } },
        new PrepareNewsService { _serverUrl = Server },
        new PrepareRedeemCodeService { _serverUrl = Server },
        new PrepareGameAssetDatabase { _gameSprites = SheetIcons.PowerUps },
    ];
}
