/*
 * Creates two services from one save: the daily shop is registered on the side, the main shop is
 * returned.
 */
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>The shop and, beside it, the shop of the day.</summary>
internal sealed class PrepareShopService : PrepareService<ShopService>
{
    internal required ShopOffersStorage _offersStorage;

    protected override ShopService Create()
    {
        // Without a save, the daily shop starts from fresh data and the main shop from an empty
        // set of interactions.
        Register(CreateDailyShop(Saved?.DailyShop ?? new DailyShopSaveData()));
        return new ShopService(
            _offersStorage,
            Need<ProductService>(),
            Need<TimeService>(),
            Need<NoAdsService>(),
            Services.Get<ISeasonOffers>(),
            Need<BaseIAPController>(),
            Saved?.ShopOfferInteractions ?? []);
    }

    private DailyShopService CreateDailyShop(DailyShopSaveData saved)
    {
        // The saved slots go to the provider, the date and reset count to the service.
        var provider = new DailyShopOffersProvider(saved.Slots, Need<GameDesignDatabase>(), Need<LevelSystem>(DIConstants.Player));
        return new DailyShopService(
            saved.GeneratedDate, saved.ResetsCount, DailyShopOffersProvider.MAX_ROLLS, provider, Need<ProductService>(), Need<TimeService>());
    }
}
