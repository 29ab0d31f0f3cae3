using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>The offers of the day, which the player may have rolled anew a few times. The caller of a purchase hands out its content and saves.</summary>
internal sealed class DailyShopService : IDisposable
{
    /// <summary>This many resets a day cost an advert, the others gems.</summary>
    public const int FREE_RESETS = 2;

    private const int ResetGems = 20;

    private readonly ProductService _productService;
    private readonly TimeService _timeService;
    private readonly RewardedAdvert _advert = new();

    /// <summary>The midnight that began the day of the offers.</summary>
    private DateTime _generated;

    static DailyShopService() => Statics.OnReset(() => (OnBought, OnResetOffer) = (null, null));

    public DailyShopService(
        DateTime generated, int resetCount, int maxResetCount, DailyShopOffersProvider provider, ProductService productService, TimeService timeService)
    {
        (_generated, OffersProvider, _productService, _timeService) = (generated, provider, productService, timeService);
        MaxResetCount.Value = maxResetCount;
        SetResetCount(resetCount);
        timeService.OnReseted += TryUpdateOffers;
    }

    /// <summary>Passes the resets used today, the slot, the price, and its currency: 0 for an advert, 1 for coins, 2 for anything else.</summary>
    public static event Action<int, int, int, int>? OnBought;

    /// <summary>Passes the number of resets used before this one.</summary>
    public static event Action<int>? OnResetOffer;

    public DailyShopOffersProvider OffersProvider { get; }

    public ObservableProperty<int> CurrentResetCount { get; } = new();

    public ObservableProperty<int> MaxResetCount { get; } = new();

    public ObservableProperty<PaymentData> ResetPrice { get; } = new();

    public ObservableProperty<bool> ResetIsAvailable { get; } = new();

    public static PaymentData GetResetPrice(int index) =>
        index < FREE_RESETS ? new PaymentData(PaymentType.Ad) : new PaymentData(PaymentType.Product, new ProductStack(ProductID.Gems, ResetGems));

    public int GetVideoOffersCount() => OffersProvider.Offers.Value is [{ Purchased.Value: false, Price.Value: null }, ..] ? 1 : 0;

    /// <summary>Rolls the offers if they are not yet today's.</summary>
    public void TryUpdateOffers()
    {
        var today = _timeService.GetCurrentTime().Date;
        if (_generated >= today)
            return;
        _generated = today;
        SetResetCount(0);
        if (OffersProvider.TakesAdverts)
            OffersProvider.UpdateOffers(0);
        else
            Restock();
    }

    /// <summary>After a run. Where adverts are watched, they bring new offers instead.</summary>
    public void Restock()
    {
        if (!OffersProvider.TakesAdverts)
            OffersProvider.Restock();
    }

    /// <summary>Does not check whether the offer is sold already.</summary>
    public void Buy(DailyShopOffer offer, Action<bool>? onCompleted) => Pay(offer.Price.Value, AdPlacement.DailyOffersFirstSlot, paid =>
    {
        if (paid)
            PurchaseOffer(offer);
        onCompleted?.Invoke(paid);
    });

    public void Reset()
    {
        if (!ResetIsAvailable.Value)
            return;
        Pay(ResetPrice.Value.PriceAsStack, AdPlacement.DailyOffersReset, paid =>
        {
            if (paid)
                FinishReset();
        });
    }

    public DailyShopSaveData GetSaveData() => new()
    {
        ResetsCount = CurrentResetCount.Value,
        GeneratedDate = _generated,
        Slots = OffersProvider.Offers.Value.ConvertAll(offer =>
            new DailyShopSlotSaveData { Price = offer.Price.Value, Content = offer.Content.Value, Purchased = offer.Purchased.Value }),
    };

    public void Dispose() => _timeService.OnReseted -= TryUpdateOffers;

    private void Pay(ProductStack? price, string placement, Action<bool> paid)
    {
        if (price is null)
            _advert.Claim(placement, paid);
        else
            SaveSystem.SaveTogether(() => paid(_productService.TryPay(price)));
    }

    private void PurchaseOffer(DailyShopOffer offer)
    {
        offer.Purchased.Value = true;
        var slot = OffersProvider.Offers.Value.IndexOf(offer);
        var (count, currency) = slot > 0 && offer.Price.Value is { } price ? (price.Count, price.ProductID == ProductID.Coins ? 1 : 2) : (0, 0);
        OnBought?.Invoke(CurrentResetCount.Value, slot, count, currency);
    }

    private void FinishReset()
    {
        OnResetOffer?.Invoke(CurrentResetCount.Value);
        SetResetCount(CurrentResetCount.Value + 1);
        OffersProvider.UpdateOffers(CurrentResetCount.Value);
        SaveSystem.Save();
    }

    private void SetResetCount(int count)
    {
        CurrentResetCount.Value = count;
        ResetPrice.Value = GetResetPrice(count);
        ResetIsAvailable.Value = count < MaxResetCount.Value;
    }
}
