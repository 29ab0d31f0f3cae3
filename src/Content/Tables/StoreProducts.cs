using Quendal.Online;

namespace Quendal.Content;

/// <summary>What is sold for money, with its price in dollars. The store knows each product by its offer's name in small letters.</summary>
internal static class StoreProducts
{
    public static readonly IAPStorage Storage = new(
    [
        Sold(ShopCatalogue.StarterPack, 1.99f),
        Sold(ShopCatalogue.DeepPack, 4.99f),
        Sold(ShopCatalogue.GuildPack, 5.99f),
        Sold(ShopCatalogue.Gems[0], 0.99f),
        Sold(ShopCatalogue.Gems[1], 4.99f),
        Sold(ShopCatalogue.Gems[2], 9.99f),
        Sold(ShopCatalogue.Gems[3], 19.99f),
        Sold(ShopCatalogue.Gems[4], 49.99f),
        Sold(ShopCatalogue.SeasonPass, 1.99f),
        Sold(ShopCatalogue.NoAds, 0), // whoever wants to play without notices does
    ]);

    private static IAPData Sold(ShopOffer offer, float dollars) =>
        new(offer.IAP.IAPID, offer.Consumable ? StoreProductType.Consumable : StoreProductType.NonConsumable, offer.IAP.IAPID.ToLowerInvariant(), dollars);
}
