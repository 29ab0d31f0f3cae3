using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>
/// The shop of one challenge dungeon. It changes its collection at the end of each interval, and earlier for a price. The caller of a purchase hands out the
/// content and saves.
/// </summary>
internal sealed class DungeonShopService : IDisposable
{
    private readonly TimeService _timeService;
    private readonly ProductService _productService;

    static DungeonShopService() => Statics.OnReset(() => (OnBoughtOffer, OnResetOffer) = (null, null));

    public DungeonShopService(DungeonShopData data, DungeonShopSaveData? saved, ProductService productService, TimeService timeService, ItemService itemService)
    {
        (Data, _productService, _timeService) = (data, productService, timeService);
        OffersProvider = new DungeonShopOffersProvider(data, saved, timeService, itemService);
        CurrentResetCount.Value = saved?.ResetsCount ?? 0;
        MaxResetCount.Value = data.MaxResets;
        ResetIsAvailable.Value = data.MaxResets > 0 && data.GetResetPrice(0) is not null;
        UpdateResetValues();
        productService.OnProductCountChanged += ProductCountChanged;

        // a shop that was never saved counts as long overdue, so it begins with its second collection
        if (timeService.IsExpired(GetEndOfLimitInterval(data.Interval, saved?.GeneratedDate ?? DateTime.MinValue)))
            Renew();
        else
            AwaitEndOfInterval();
    }

    /// <summary>Passes the shop, the content and the price.</summary>
    public static event Action<int, ProductStack, ProductStack>? OnBoughtOffer;

    /// <summary>Passes the shop; raised for paid and automatic resets alike.</summary>
    public static event Action<int>? OnResetOffer;

    /// <summary>A reset has brought new offers.</summary>
    public event Action? OnChanged;

    public DungeonShopData Data { get; }

    public DungeonShopOffersProvider OffersProvider { get; }

    /// <summary>The paid resets used in this interval.</summary>
    public ObservableProperty<int> CurrentResetCount { get; } = new();

    public ObservableProperty<int> MaxResetCount { get; } = new();

    public ObservableProperty<ProductStack?> ResetPrice { get; } = new();

    /// <summary>The shop has paid resets at all.</summary>
    public ObservableProperty<bool> ResetIsAvailable { get; } = new();

    /// <summary>A paid reset is left, and the player owns its price.</summary>
    public ObservableProperty<bool> CanReset { get; } = new();

    /// <summary>The end of the interval that <paramref name="time"/> lies in.</summary>
    public static DateTime GetEndOfLimitInterval(ShopOfferCollectionLimitInterval interval, DateTime time) => interval switch
    {
        ShopOfferCollectionLimitInterval.Unlimited => DateTime.MaxValue,
        ShopOfferCollectionLimitInterval.PerWeek => time.Date.AddDays(7 - DaysSinceMonday(time.DayOfWeek)),
        ShopOfferCollectionLimitInterval.PerDay => time.Date.AddDays(1),
        ShopOfferCollectionLimitInterval.Per12Hours => EndOfBlock(time, 12),
        ShopOfferCollectionLimitInterval.Per8Hours => EndOfBlock(time, 8),
        ShopOfferCollectionLimitInterval.Per6Hours => EndOfBlock(time, 6),
        ShopOfferCollectionLimitInterval.Per4Hours => EndOfBlock(time, 4),
        ShopOfferCollectionLimitInterval.Per2Hours => EndOfBlock(time, 2),
        ShopOfferCollectionLimitInterval.Per1Hours => EndOfBlock(time, 1),
        _ => time,
    };

    /// <summary>False for a shop that never changes by itself.</summary>
    public bool TryGetEndOfLimitInterval(out DateTime end)
    {
        var limited = Data.Interval != ShopOfferCollectionLimitInterval.Unlimited;
        end = limited ? GetEndOfLimitInterval(Data.Interval, _timeService.GetCurrentTime()) : DateTime.MinValue;
        return limited;
    }

    public void Buy(DungeonShopOffer offer, Action<bool>? onCompleted) => SaveSystem.SaveTogether(() =>
    {
        var bought = TryPurchase(offer);
        onCompleted?.Invoke(bought);
    });

    /// <summary>The player's reset leaves the end of the interval where it is; the one at that end gives back all paid resets.</summary>
    public void Reset(bool byUser)
    {
        if (byUser && !CanReset.Value)
            return;
        if (byUser && ResetPrice.Value is { } price)
            _productService.RemoveProduct(price);
        CurrentResetCount.Value = byUser ? CurrentResetCount.Value + 1 : 0;
        OnResetOffer?.Invoke(Data.ShopID);
        UpdateResetValues();
        OffersProvider.GenerateNextOffers();
        OnChanged?.Invoke();
        SaveSystem.Save();
        AwaitEndOfInterval();
    }

    public DungeonShopSaveData GetSaveData() => new()
    {
        ShopID = Data.ShopID,
        OffersCollectionIndex = OffersProvider.CurrentCollectionIndex,
        ResetsCount = CurrentResetCount.Value,
        GeneratedDate = OffersProvider.Generated,
        Slots = OffersProvider.Offers.Value.ConvertAll(offer => new DungeonShopSlotSaveData
        {
            Price = offer.Price.Value,
            Content = offer.Content.Value,
            PurchasedCount = offer.PurchasedCount.Value,
            PurchaseCountLimit = offer.PurchaseCountLimit.Value,
        }),
    };

    public void Dispose() => _productService.OnProductCountChanged -= ProductCountChanged;

    private static int DaysSinceMonday(DayOfWeek day) => ((int)day + 6) % 7;

    private static DateTime EndOfBlock(DateTime time, int hours) => time.Date.AddHours((time.Hour / hours + 1) * hours);

    private bool TryPurchase(DungeonShopOffer offer)
    {
        if (offer.Price.Value is not { } price)
        {
            Log.Warning($"DungeonShopService: a slot of shop {Data.ShopID} has no price");
            return false;
        }
        if (offer.IsSoldOut || !_productService.TryPay(price))
            return false;
        offer.PurchasedCount.Value++;
        OnBoughtOffer?.Invoke(Data.ShopID, offer.Content.Value, price);
        return true;
    }

    /// <summary>Always passes the same method, so that asking again after a paid reset does not schedule a second call.</summary>
    private void AwaitEndOfInterval()
    {
        if (TryGetEndOfLimitInterval(out var end))
            _timeService.InvokeAt(end, Renew);
    }

    private void Renew() => Reset(byUser: false);

    private void UpdateResetValues()
    {
        ResetPrice.Value = Data.GetResetPrice(CurrentResetCount.Value);
        CanReset.Value = CurrentResetCount.Value < MaxResetCount.Value && (ResetPrice.Value is not { } price || _productService.CanPay(price));
    }

    private void ProductCountChanged(ProductCountChangeArgs change)
    {
        if (change.ProductID == ResetPrice.Value?.ProductID)
            UpdateResetValues();
    }
}
