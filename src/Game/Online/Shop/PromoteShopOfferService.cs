using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>The bundles that the town shows unasked: in a popup on arrival, and as thumbnails.</summary>
internal sealed class PromoteShopOfferService
{
    /// <summary>Hours for which a bundle that was seen stays out of the popup.</summary>
    public const int VIEW_INTERVAL = 4;

    private const int MostShown = 3;

    /// <summary>The popup keeps a record among those of the offers that it shows.</summary>
    private static readonly ShopOffer Popup = new() { ID = "Promoted_offers" };

    private readonly BundlesProvider _shopBundleProvider;
    private readonly TimeService _timeService;
    private readonly ShopService _shopService;

    public PromoteShopOfferService(BundlesProvider shopBundleProvider, TimeService timeService, ShopService shopService)
    {
        (_shopBundleProvider, _timeService, _shopService) = (shopBundleProvider, timeService, shopService);
        shopBundleProvider.OnChanged += Refresh;
    }

    public event Action? OnChanged;

    /// <summary>The bundles for the popup.</summary>
    public ObservableProperty<List<ShopOffer>> Offers { get; } = new() { Value = [] };

    public ObservableProperty<List<ShopOffer>> Thumbnails { get; } = new() { Value = [] };

    public bool AnyOfferToPromotion => Offers.Value.Count > 0;

    /// <summary>However many parcels arrive in one evening, the popup opens by itself for the first only.</summary>
    public bool CanGreet => AnyOfferToPromotion && IsAvailableToShow(Popup);

    public void MarkAsGreeted() => _shopService.MarkAsViewed(Popup);

    public void Refresh()
    {
        Offers.Value = Best(offer => _shopService.GetMainInteraction(offer).TotalViewsCount < offer.GreetsUntilViews && IsAvailableToShow(offer));
        Thumbnails.Value = Best(offer => offer.IsThumbnailAvailable);
        OnChanged?.Invoke();
    }

    public bool IsAvailableToShow(ShopOffer offer) => _timeService.IsExpired(_shopService.GetMainInteraction(offer).LastView.AddHours(VIEW_INTERVAL));

    private List<ShopOffer> Best(Func<ShopOffer, bool> fits) =>
    [
        .. _shopBundleProvider.Bundles.Value
            .Where(offer => offer.Promotable && fits(offer))
            .OrderByDescending(offer => offer.PromotionPriority)
            .Take(MostShown),
    ];
}
