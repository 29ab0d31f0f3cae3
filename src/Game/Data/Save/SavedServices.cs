/*
 * Copies the progress of the running services into the save record. The static constructor
 * registers one step per service type in Parts, and Gather runs these steps against the record and
 * the container it is given. Add wraps a typed step so that it looks up its service first, which
 * is why a scene without that service leaves its fields alone. Hold asks the same table, so a
 * service counts as held only if a step is registered for it. The steps assign fields of the
 * record and write no bytes themselves.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Data;

/// <summary>
/// What each service hands to the save record. A scene need not have all of them: the part of a missing one stays as it was saved last. Collections are mostly
/// the service's own and are shared from then on, never emptied here.
/// </summary>
internal static class SavedServices
{
    /// <summary>
    /// Filled by the static constructor and only read after that. The key is exactly the type given
    /// to Add, so asking for a base class or an interface of a service finds nothing.
    /// </summary>
    private static readonly Dictionary<Type, Action<SaveBinaryData, DIContainer>> Parts = [];

    /// <summary>
    /// Registering one type twice throws in Dictionary.Add, and inside a static constructor that
    /// makes the whole class unusable with a TypeInitializationException. So all that one service
    /// saves has to stand in a single call.
    /// </summary>
    static SavedServices()
    {
        // in alphabetical order
        Add<AdsStackService>((save, service) => save.AdsStack = service.GetSaveData());
        Add<AdventureService>((save, service) => save.Adventure = service.Data);
        Add<BoosterService>((save, service) => save.Boosters = service.GetSaveData());
        Add<ChallengeDungeonService>((save, service) => save.ChallengeDungeonEntries = service.GetEntries());
        Add<DailyLoginService>((save, service) => (save.DailyLoginLastClaimDate, save.DailyLoginClaimedDay) = (service.LastClaimDate, service.ClaimedDay));
        Add<DailyQuestService>((save, service) =>
        {
            save.DailyQuestSystem = service.QuestSystem.GetSaveData();
            save.DailyQuestChests = service.ChestsSystem.GetSaveData();
        });
        Add<DailyShopService>((save, service) => save.DailyShop = service.GetSaveData());
        Add<DropBoostService>((save, service) => save.DropBoosts = service.GetAllDropBoosts());
        Add<DungeonQuestService>((save, service) => save.DungeonQuestSystem = service.QuestSystem.GetSaveData());
        Add<DungeonService>((save, service) =>
        {
            // With no dungeon selected the current value is null, and the ID of the first dungeon
            // is saved instead.
            save.SelectedDungeonID = service.CurrentDungeon.Value?.ID ?? DungeonService.FirstDungeonID;
            save.SelectedDungeonDifficulty = service.CurrentDifficulty.Value;
            save.DungeonsProgress = service.DungeonsProgress;
            save.SelectedDungeonIDOnDifficulties = service.SelectedDungeonIDOnDifficulties;
            save.AddaptiveDifficultyRatio = service.AddaptiveDifficultyRatio;
        });
        Add<DungeonShops>((save, shops) => save.ChallengeDungeonShops = shops.GetSaveData());
        // Empty slots are left out, so a missing key means an empty slot. Keep turns the item into
        // a stack of 1 + Given: with Given at 2 the saved count is 3.
        Add<EquipService>((save, service) =>
            save.EquipItems = service.Slots.Where(slot => slot.Value is not null).ToDictionary(slot => slot.Key, slot => Keep(slot.Value!)));
        Add<HeroService>((save, service) => (save.SelectedHeroID, save.SelectedSkins) = (service.SelectedHeroID, service.SelectedSkins));
        Add<HeroTalentsService>((save, service) => save.HeroTalentLevels = service.TalentLevels);
        Add<HintService>((save, service) => save.VisitedHints = service.VisitedHints);
        Add<InventoryService>((save, service) =>
        {
            // ConvertAll builds a new list of stacks, so later changes to the service's own list
            // reach the record only with the next Gather.
            save.InventoryItems = service.Equipments.Value.ConvertAll(Keep);
            save.EquipmentSortType = (int)service.EquipmentSortType.Value;
        });
        Add<MagicChestService>((save, service) => save.MagicChestLastClaim = service.LastClaim);
        Add<NewsService>((save, service) => save.NewsLastVisited = service.LastVisited);
        Add<PlayerPerksService>((save, service) => save.PlayerPerkLevels = service.GetPlayerPerkLevels());
        Add<ProductService>((save, service) => save.ProductsCount = service.GetAllProductsCount());
        Add<RandomizeService>((save, service) => save.GuaranteedRandomCounters = service.GetGuaranteedRandomCounters());
        Add<RateAppService>((save, service) =>
        {
            (save.RateAppStatus, save.RateAppLastOffered) = ((int)service.State, service.LastOffered);
            (save.RateAppOffersCount, save.RateAppStars) = (service.OffersCount, service.Stars);
        });
        Add<RedeemCodeService>((save, service) => save.UsedRedeemCodes = service.UsedRedeems);
        Add<SeasonService>((save, service) => save.Season = service.GetSaveData());
        Add<ShopService>((save, service) => save.ShopOfferInteractions = service.Interactions);
        Add<TutorialService>((save, service) => save.Tutorial = service.Tutorial);
        Add<UserProfileService>((save, service) => (save.Experiences, save.Level) = (service.LevelSystem.Experiences, service.LevelSystem.CurrentLevel));
    }

    /// <summary>Whether the service's progress reaches the save at all.</summary>
    public static bool Hold(Type service) => Parts.ContainsKey(service);

    /// <summary>
    /// The steps set different fields of the record, so the order in which the dictionary yields
    /// them does not matter.
    /// </summary>
    public static void Gather(SaveBinaryData save, DIContainer services)
    {
        foreach (var take in Parts.Values)
            take(save, services);
    }

    /// <summary>For <see cref="ItemFactory.CreateItem(ItemStack)"/>.</summary>
    private static ItemStack Keep(EquipItem piece) => new(piece.ID, 1 + piece.Given, piece.Level, piece.Rarity);

    /// <summary>
    /// The lookup happens when the step runs, not when it is registered, so one table serves
    /// whichever container Gather receives.
    /// </summary>
    private static void Add<T>(Action<SaveBinaryData, T> take)
        where T : class =>
        Parts.Add(typeof(T), (save, services) =>
        {
            if (services.Get<T>() is { } service)
                take(save, service);
        });
}
