using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The sections of the shop, and how much in it is free.</summary>
internal sealed class ShopPageController : BaseController
{
    /// <summary>The offers that the shop's badge counts besides the parcels. Each must have a limit of purchases: without one it would count as -1.</summary>
    internal List<ShopOffer> _freeOffers = [], _videoOffers = [];

    internal required ShopSection _bundlesSection, _dailyShopSection, _chestsSection, _skinTicketsSection;
    internal required ShopSection _gemsSection, _coinSection, _redeemCodeSection, _restorePurchaseSection, _surplusSection;

    [Inject] internal ShopService _shopService = null!;
    [Inject] internal DailyShopService _dailyShopService = null!;

    /// <summary>Bundles, daily shop, chests, coupons, gems, coins, codes, restoring, and what the shop buys.</summary>
    public ObservableProperty<List<ShopSectionData>> Sections { get; } = new() { Value = [] };

    public int GetFreeOffersCount() => _shopService.CountGifts(_freeOffers) + _shopService.CountGifts(_shopService.BundlesProvider.Bundles.Value);

    public int GetVideoRewardOffersCount() =>
        _videoOffers.Sum(offer => _shopService.GetAvailablePurchaseCount(offer, PayType.Ads)) + _dailyShopService.GetVideoOffersCount();

    /// <summary>When one of the two counts may rise by itself; null for never.</summary>
    public DateTime? GetNextEndOfLimit() => _shopService.GetNextEndOfLimit([.. _freeOffers, .. _videoOffers]);

    protected override void Initialize()
    {
        var provider = _shopService.BundlesProvider;
        var bundles = Section(_bundlesSection, provider.IsAvailableBundle);
        Listen(() => bundles.IsVisible.Value = provider.IsAvailableBundle, (Action h) => provider.OnChanged += h, h => provider.OnChanged -= h);
        Sections.Value =
        [
            bundles,
            Section(_dailyShopSection, _dailyShopService.OffersProvider.IsAvailableOffers),
            Section(_chestsSection),
            Section(_skinTicketsSection),
            Section(_gemsSection),
            Section(_coinSection),
            Section(_redeemCodeSection),
            Section(_restorePurchaseSection, visible: false),
            Section(_surplusSection),
        ];
    }

    private static ShopSectionData Section(ShopSection section, bool visible = true) => new(section) { IsVisible = { Value = visible } };
}
