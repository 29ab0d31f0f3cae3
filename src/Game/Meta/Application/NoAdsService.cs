/*
 * Keeps two observable flags, raised by the given start state, the store's records and each
 * purchase as it happens. The constructor subscribes to the store and Dispose unsubscribes.
 * Without a store, only the start state and the setters decide.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.Meta;

/// <summary>Whether the player has bought the game free of adverts. Any purchase at all ends those that start by themselves.</summary>
internal sealed class NoAdsService : IDisposable
{
    private readonly BaseIAPController? _store;
    private readonly string _noAdsProductID;

    public NoAdsService(BaseIAPController? store, string noAdsProductID, bool defaultActiveState)
    {
        (_store, _noAdsProductID) = (store, noAdsProductID);
        IsActive.Value = defaultActiveState;
        if (store is null)
            return;
        store.OnPurchased += Purchased;
        store.Initialized += AskStore;
        // Covers a store that was ready before the subscription; otherwise this call does nothing
        // and Initialized asks later.
        AskStore(store.IsInitialized);
    }

    public ObservableProperty<bool> IsActive { get; } = new();

    /// <summary>Whether interstitial adverts are switched off.</summary>
    public ObservableProperty<bool> DisabledIntersticial { get; } = new();

    public void SetActiveState(bool active) => IsActive.Value = active;

    public void SetDisableIntersticial(bool disabled) => DisabledIntersticial.Value = disabled;

    public void Dispose()
    {
        if (_store is null)
            return;
        _store.OnPurchased -= Purchased;
        _store.Initialized -= AskStore;
    }

    private void AskStore(bool started)
    {
        if (!started)
            return;
        // Or-ing can only raise the flag: a start state of true stays true even if the store
        // reports no purchase.
        IsActive.Value |= _store!.IsPurchased(_noAdsProductID);
        DisabledIntersticial.Value |= _store.IsAnyPurchased();
    }

    private void Purchased(StoreProduct product)
    {
        if (product.Id == _noAdsProductID)
            IsActive.Value = true;
        DisabledIntersticial.Value = true;
    }
}
