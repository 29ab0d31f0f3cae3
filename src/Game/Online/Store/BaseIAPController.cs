namespace Quendal.Online;

/// <summary>The store as the rest of the game sees it. Before it has started, nothing is owned and nothing can be bought.</summary>
internal abstract class BaseIAPController
{
    /// <summary>Also raised for purchases that an earlier session began.</summary>
    public event Action<StoreProduct>? OnPurchased;

    /// <summary>The store has started, or has failed to.</summary>
    public event Action<bool>? Initialized;

    /// <summary>Raised when restoring purchases has ended, with whether it succeeded.</summary>
    public event Action<bool>? PurchasesRestored;

    /// <summary>Whether the last restore succeeded.</summary>
    public bool IsPurchasesRestored { get; private set; }

    public bool IsInitialized { get; protected set; }

    /// <summary>Paid for, and delivered when nobody waited for it any more. Whoever hands it out calls back.</summary>
    public Queue<(StoreProduct Product, Action HandedOut)> LateDeliveries { get; } = [];

    public virtual bool IsAvailable => IsInitialized;

    public abstract bool IsPurchased(string id);

    public abstract bool IsAnyPurchased();

    public abstract bool CanPurchase(string id);

    public abstract void Purchase(string id, Action? onSuccess, Action<string>? onFailed);

    public abstract string GetLocalizedPriceString(string id);

    /// <summary>Calls neither callback where the store cannot restore.</summary>
    public abstract void RestorePurchases(Action? onSuccess, Action? onFailed);

    protected void NotifyRestored(bool success)
    {
        IsPurchasesRestored = success;
        PurchasesRestored?.Invoke(success);
    }

    protected void NotifyInitialized(bool success) => Initialized?.Invoke(success);

    protected void NotifyPurchase(StoreProduct product) => OnPurchased?.Invoke(product);
}
