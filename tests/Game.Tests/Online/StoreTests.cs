/*
 * Drives the store controller against the host's simulated store. Start subscribes to deliveries
 * before it initializes, so those that arrive during initialization are recorded too. Results,
 * refusals and deliveries go into _told as words, which lets a test compare their order as well.
 */
using Quendal.Online;

namespace Game.Tests.Online;

public sealed class StoreTests : IDisposable
{
    private static readonly List<IAPData> Products = [new("A", StoreProductType.Consumable, "a", 1), new("B", StoreProductType.NonConsumable, "b", 2.5f)];

    private readonly TestHost _host = new();
    private readonly List<string> _told = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Nothing_is_sold_before_the_store_has_answered_or_that_it_does_not_know()
    {
        var store = Start();
        Buy(store, "B");
        Assert.Equal("???", store.GetLocalizedPriceString("B"));
        // One step lets the store answer. Before it even a known product is refused and its price
        // reads as question marks.
        _host.Step();
        Buy(store, "C");
        Assert.Equal(["B: Not initialized", "C: Product not found"], _told);
        Assert.Equal("250", store.GetLocalizedPriceString("B"));
    }

    [Fact]
    public void A_late_delivery_of_one_product_does_not_hand_out_the_one_that_is_awaited()
    {
        // paid for, but the game ended before it could complete the purchase
        _host.Store.Start([new StoreProduct("B", StoreProductType.NonConsumable, "b", 1)]);
        _host.Step();
        _host.Store.Buy(_host.Store.Find("B")!);
        _host.Step();
        _host.Restart();

        Action<bool>? answer = null;
        // The reply is held back, so A is still awaited when the leftover delivery of B arrives.
        // Only answering true completes A.
        _host.Store.Asks = (_, reply) => answer = reply;
        var store = Start();
        store.Initialized += _ => Buy(store, "A");
        _host.Step(3);
        Assert.Equal(["B delivered"], _told);
        answer!(true);
        _host.Step();
        Assert.Equal(["B delivered", "A bought", "A delivered"], _told);
        // A consumable does not count as owned after its delivery, while the lasting B does.
        Assert.Equal((false, true), (store.IsPurchased("A"), store.IsPurchased("B")));
    }

    private StoreIAPController Start()
    {
        var store = new StoreIAPController(_host.Store);
        store.OnPurchased += product => _told.Add($"{product.Id} delivered");
        store.Initialize(Products);
        return store;
    }

    private void Buy(StoreIAPController store, string id) => store.Purchase(id, () => _told.Add($"{id} bought"), why => _told.Add($"{id}: {why}"));
}
