using Quendal.Data;

namespace Quendal.Online;

/// <summary>What the shop asks of the season; registered by whoever keeps it, before the shop is made. Without one no season runs.</summary>
internal interface ISeasonOffers
{
    event Action? OnSeasonChanged;

    /// <summary>Whether a season runs, and the offer was not yet bought in it.</summary>
    bool IsOpen(ShopOffer offer);

    void Purchase(ShopOffer offer);

    /// <summary>The whole track of the pass, unrolled and added up, the rarest first.</summary>
    List<ProductStack> GetRawSeasonPassRewards();

    /// <summary>The rolled content of all that is not yet claimed on the track of the pass.</summary>
    List<ProductStack> GetSeasonPassRewards();

    void SeasonPassRewardsClaimed();
}
