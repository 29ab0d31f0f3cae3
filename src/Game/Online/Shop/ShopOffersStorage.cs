namespace Quendal.Online;

/// <summary>The shop's catalogue. Quests name an offer by its position, so new ones go to the end.</summary>
internal sealed class ShopOffersStorage
{
    public required List<ShopOffer> Offers { get; init; }
}
