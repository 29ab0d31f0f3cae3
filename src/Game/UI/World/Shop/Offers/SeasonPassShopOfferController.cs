using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The season's pass shows the best of its track as its content.</summary>
internal sealed class SeasonPassShopOfferController : IAPShopOfferController
{
    internal int _maxRewardCount = 12;

    protected override List<ProductStack> GetContent() => [.. _seasonService?.GetRawSeasonPassRewards().Take(_maxRewardCount) ?? []];

    /// <summary>The store would sell it again and again; outside a season, or a second time in one, it would give nothing.</summary>
    protected override bool CanBeBought(ShopOffer offer) => _seasonService?.IsOpen(offer) == true;
}
