namespace Quendal.Engine;

public enum StoreProductType { Consumable, NonConsumable, Subscription }

public enum StoreFailure { AlreadyBuying, AlreadyOwned, Cancelled, Unavailable }

/// <summary>Something sold for real money, as the game lists it.</summary>
public sealed record StoreProduct(string Id, StoreProductType Kind, string StoreId, float PriceInDollars)
{
    /// <summary>As the player sees it, in his language.</summary>
    public string Price => Written();

    internal Func<string> Written { get; set; } = () => "";

    /// <summary>Paid for: owned, or delivered and not yet completed.</summary>
    public bool HasReceipt { get; internal set; }

    public bool IsAvailable { get; internal set; } = true;
}

/// <summary>Sells for real money, one purchase at a time. What is delivered is completed by the game once it has it safe, or it is delivered again.</summary>
public interface IStore
{
    event Action<bool> Started;

    event Action<StoreProduct> Delivered;

    event Action<StoreProduct, StoreFailure> Failed;

    void Start(IEnumerable<StoreProduct> products);

    /// <summary>Null before the store has started, and for what it does not sell.</summary>
    StoreProduct? Find(string id);

    void Buy(StoreProduct product);

    void Complete(StoreProduct product);
}
