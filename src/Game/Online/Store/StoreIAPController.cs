using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>Buys from the platform's store, one thing at a time. The store's receipts are the only record of what is owned.</summary>
internal sealed class StoreIAPController(IStore store) : BaseIAPController
{
    /// <summary>Handed out, while the save with the goods could not be written.</summary>
    private readonly List<StoreProduct> _unsaved = [];

    private (string ID, Action? OnSuccess, Action<string>? OnFailed)? _pending;

    public List<string> IAP_IDs { get; } = [];

    /// <summary>The answer comes later. A store that fails to start is not asked again.</summary>
    public void Initialize(List<IAPData> products)
    {
        IAP_IDs.AddRange(products.Select(product => product.ID));
        store.Started += Started;
        store.Delivered += Delivered;
        store.Failed += Failed;
        SaveSystem.AfterSave += CompleteSaved;
        store.Start(products.Select(product => new StoreProduct(product.ID, product.ProductType, product.StoreProductID, product.TestPriceInUSD)));
    }

    public override bool IsPurchased(string id) => Find(id) is { HasReceipt: true };

    public override bool IsAnyPurchased() => IAP_IDs.Exists(IsPurchased);

    public override bool CanPurchase(string id) => Find(id) is { IsAvailable: true };

    public override string GetLocalizedPriceString(string id) => Find(id)?.Price ?? "???";

    public override void Purchase(string id, Action? onSuccess, Action<string>? onFailed)
    {
        if (Find(id) is not { } product)
        {
            onFailed?.Invoke(IsAvailable ? "Product not found" : "Not initialized");
            return;
        }
        _pending = (id, onSuccess, onFailed);
        store.Buy(product);
    }

    public override void RestorePurchases(Action? onSuccess, Action? onFailed)
    {
        if (!IsAvailable || store is not IRestoringStore restoring)
            return;
        restoring.Restore(restored =>
        {
            NotifyRestored(restored);
            (restored ? onSuccess : onFailed)?.Invoke();
        });
    }

    private StoreProduct? Find(string id) => IsAvailable ? store.Find(id) : null;

    private void Started(bool success)
    {
        if (!success)
            Log.Warning("IAPController.OnInitializeFailed");
        IsInitialized = success;
        NotifyInitialized(success);
    }

    private void Delivered(StoreProduct product)
    {
        var pending = TakePending(product);
        if (pending is null)
            LateDeliveries.Enqueue((product, () => Complete(product)));
        pending?.OnSuccess?.Invoke();
        NotifyPurchase(product);
        if (pending is not null)
            Complete(product);
    }

    /// <summary>The store forgets a purchase that is completed, and delivers it again otherwise: the goods have to be saved first.</summary>
    private void Complete(StoreProduct product)
    {
        _unsaved.Add(product);
        SaveSystem.Save(invokeCloudSave: true);
        CompleteSaved();
    }

    private void CompleteSaved()
    {
        if (_unsaved.Count == 0 || SaveSystem.Disabled || !SaveNotices.IsAllWritten())
            return;
        _unsaved.ForEach(store.Complete);
        _unsaved.Clear();
    }

    private void Failed(StoreProduct product, StoreFailure reason) => TakePending(product)?.OnFailed?.Invoke(reason.ToString());

    /// <summary>
    /// Takes the pending purchase of that product. Null for any other product: the store may deliver an old purchase while the player waits for a new one.
    /// </summary>
    private (string ID, Action? OnSuccess, Action<string>? OnFailed)? TakePending(StoreProduct product)
    {
        if (_pending is not { } pending || pending.ID != product.Id)
            return null;
        _pending = null;
        return pending;
    }
}
