using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>
/// Takes the payment for an offer of the catalogue and keeps count of what was bought. It hands out nothing and does not save: the caller does both.
/// </summary>
internal sealed class ShopService : IDisposable
{
    /// <summary>The number of purchases left for a way of paying that has no limit.</summary>
    public const int NoLimit = -1;

    private readonly ShopOffersStorage _offersStorage;
    private readonly ProductService _productService;
    private readonly TimeService _timeService;
    private readonly ISeasonOffers? _seasonService;
    private readonly BaseIAPController _store;
    private readonly RewardedAdvert _advert = new();

    public ShopService(
        ShopOffersStorage offersStorage,
        ProductService productService,
        TimeService timeService,
        NoAdsService noAdsService,
        ISeasonOffers? seasonService,
        BaseIAPController store,
        Dictionary<string, ShopOfferInteraction> interactions)
    {
        (_offersStorage, _productService, _timeService, _seasonService, _store) = (offersStorage, productService, timeService, seasonService, store);
        Interactions = interactions;
        var bundles = offersStorage.Offers.FindAll(offer => offer.Provider == ShopOffer.BundlesProviderID);
        BundlesProvider = new BundlesProvider(ShopOffer.BundlesProviderID, this, timeService, seasonService, bundles);
        store.Initialized += StoreStarted;
        StoreStarted(store.IsInitialized);
        if (AnyIAPPurchased)
            noAdsService.SetDisableIntersticial(true);
    }

    /// <summary>Raised once the purchase is recorded, before the buyer's callback.</summary>
    public event Action<ShopOffer, PayType>? OnPurchased;

    public ObservableProperty<bool> IAPInitialized { get; } = new();

    /// <summary>A purchase in the store is under way.</summary>
    public ObservableProperty<bool> ShowIAPLoadingScreen { get; } = new();

    /// <summary>Shared with the save. Asking about an offer adds its record.</summary>
    public Dictionary<string, ShopOfferInteraction> Interactions { get; }

    public BundlesProvider BundlesProvider { get; }

    /// <summary>
    /// While it takes no money, bundles that cost some neither show nor begin to run out, and nothing on its shelves is free, for an advert or without one.
    /// </summary>
    public bool TakesMoney { get; set; } = true;

    public bool AnyIAPPurchased => _store.IsAnyPurchased() || _offersStorage.Offers.Exists(HasStoreRecord);

    private DateTime Now => _timeService.GetCurrentTime();

    /// <summary>Null outside the catalogue.</summary>
    public ShopOffer? GetOffer(int index) => _offersStorage.Offers.ElementAtOrDefault(index);

    /// <summary>The offer that sells a product of the store; null if none does any more.</summary>
    public ShopOffer? GetOffer(StoreProduct product) => _offersStorage.Offers.Find(offer => offer.IAP.IsAvailable && offer.IAP.IAPID == product.Id);

    public int GetOfferIndex(ShopOffer offer) => _offersStorage.Offers.IndexOf(offer);

    public ShopOfferInteraction GetShopOfferInteraction(ShopOffer offer, PayType payType)
    {
        var id = offer.GetOfferInteractionID(payType);
        if (!Interactions.TryGetValue(id, out var interaction))
            Interactions.Add(id, interaction = new ShopOfferInteraction { ID = id });
        return interaction;
    }

    /// <summary>The record that also holds when the offer came up as a bundle and when it was seen.</summary>
    public ShopOfferInteraction GetMainInteraction(ShopOffer offer) => GetShopOfferInteraction(offer, offer.GetPayTypeWithHightPriority());

    public void MarkAsViewed(ShopOffer offer) => GetMainInteraction(offer).View(Now);

    /// <summary>Does not look at the limit: ask <see cref="IsAvailablePurchase"/> before offering a way to pay.</summary>
    public void Buy(ShopOffer offer, PayType payType, Action<bool>? onCompleted)
    {
        switch (offer.GetPaymentMethod(payType))
        {
            case null or { IsAvailable: false }:
                Paid(false);
                break;
            case ShopOfferIAPPaymentMethod method:
                PayInMoney(method.IAPID, Paid);
                break;
            case ShopOfferAdsPaymentMethod method:
                _advert.Claim(method.PlacementID, Paid);
                break;
            case ShopOfferProductPaymentMethod method:
                SaveSystem.SaveTogether(() => Paid(_productService.TryPay(method.ProductStack)));
                break;
            default:
                Paid(true);
                break;
        }

        void Paid(bool paid)
        {
            if (paid)
                PurchaseOffer(offer, payType);
            onCompleted?.Invoke(paid);
        }
    }

    /// <summary>Records a purchase that is paid for.</summary>
    public void PurchaseOffer(ShopOffer offer, PayType payType)
    {
        GetShopOfferInteraction(offer, payType).Purchase(Now);
        if (offer.IsSeasonOffer)
            _seasonService?.Purchase(offer);
        OnPurchased?.Invoke(offer, payType);
    }

    /// <summary>The purchases left in the present interval, or <see cref="NoLimit"/>.</summary>
    public int GetAvailablePurchaseCount(ShopOffer offer, PayType payType) => offer.GetPaymentMethod(payType) switch
    {
        _ when !TakesMoney && offer.Provider != BundlesProvider.ProviderID && payType is PayType.Ads or PayType.Gift => 0,
        null or { IsAvailable: false } => 0,
        RepeatableShopOfferPaymentMethod { LimitInterval: ShopOfferLimitInterval.Unlimited } => NoLimit,
        RepeatableShopOfferPaymentMethod method => Math.Max(0, method.CountPerLimit - Validated(offer, payType, method).CurrentPurchasesCount),
        _ => 1,
    };

    /// <summary>How much of these offers can be had for nothing now.</summary>
    public int CountGifts(List<ShopOffer> offers) => offers.Sum(offer => GetAvailablePurchaseCount(offer, PayType.Gift));

    /// <summary>The method is offered and its limit is not used up.</summary>
    public bool IsAvailablePurchase(ShopOffer offer, PayType payType) => GetAvailablePurchaseCount(offer, payType) != 0;

    /// <summary>Available, and the player owns the price.</summary>
    public bool CanPurchase(ShopOffer offer, PayType payType) =>
        IsAvailablePurchase(offer, payType)
        && (offer.GetPaymentMethod(payType) is not ShopOfferProductPaymentMethod method || _productService.CanPay(method.ProductStack));

    public DateTime GetEndOfLimitInterval(ShopOffer offer, PayType payType) => offer.GetPaymentMethod(payType) switch
    {
        RepeatableShopOfferPaymentMethod { IsAvailable: true, LimitInterval: ShopOfferLimitInterval.Unlimited } => DateTime.MaxValue,
        RepeatableShopOfferPaymentMethod { IsAvailable: true } method => Validated(offer, payType, method).GetEndOfLimitInterval(method.LimitInterval),
        _ => DateTime.MinValue,
    };

    /// <summary>The next moment at which a limit of these offers ends, in any way of paying; null when they have none.</summary>
    public DateTime? GetNextEndOfLimit(params IEnumerable<ShopOffer> offers) => offers
        .SelectMany(offer => Enum.GetValues<PayType>().Select(payType => GetEndOfLimitInterval(offer, payType)))
        .Where(end => end >= Now && end < DateTime.MaxValue)
        .Min(end => (DateTime?)end);

    /// <summary>When a bundle runs out; without a record, as if it came up now.</summary>
    public DateTime ExpireAt(ShopOffer offer, ShopOfferInteraction? interaction) =>
        offer.IsTimeLimitedOffer ? (interaction?.LastCreated ?? Now).AddHours(offer.TimeLimitInHours) : DateTime.MaxValue;

    public bool IsExpired(ShopOffer offer, ShopOfferInteraction? interaction) => interaction is { IsCreated: true } && ExpireAt(offer, interaction) < Now;

    public bool IsIAPPurchased(ShopOffer offer) => _store.IsPurchased(offer.IAP.IAPID) || HasStoreRecord(offer);

    public string GetLocalizedPriceString(string iapID) => iapID == "" ? Localization.Get("ui/free") : _store.GetLocalizedPriceString(iapID);

    public void Dispose()
    {
        _store.Initialized -= StoreStarted;
        BundlesProvider.Dispose();
    }

    private void PayInMoney(string iapID, Action<bool> paid)
    {
        if (iapID == "" || !_store.CanPurchase(iapID))
        {
            paid(iapID == "");
            return;
        }
        ShowIAPLoadingScreen.Value = true;
        _store.Purchase(iapID, () => Answered(true), _ => Answered(false));

        void Answered(bool bought)
        {
            ShowIAPLoadingScreen.Value = false;
            paid(bought);
        }
    }

    /// <summary>The record, begun anew if its interval is over.</summary>
    private ShopOfferInteraction Validated(ShopOffer offer, PayType payType, RepeatableShopOfferPaymentMethod method)
    {
        var interaction = GetShopOfferInteraction(offer, payType);
        interaction.Validate(method.LimitInterval, Now);
        return interaction;
    }

    private bool HasStoreRecord(ShopOffer offer) => GetShopOfferInteraction(offer, PayType.IAP).TotalPurchasesCount > 0;

    private void StoreStarted(bool started)
    {
        IAPInitialized.Value = started;
        if (started)
            ValidateNonConsumableInteractions();
    }

    /// <summary>What the store knows from an earlier installation counts as bought.</summary>
    private void ValidateNonConsumableInteractions()
    {
        foreach (var offer in _offersStorage.Offers)
            if (!offer.Consumable && !HasStoreRecord(offer) && _store.IsPurchased(offer.IAP.IAPID))
                GetShopOfferInteraction(offer, PayType.IAP).TotalPurchasesCount = 1;
    }
}
