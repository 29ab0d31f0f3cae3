using System.Globalization;

namespace Quendal.Engine;

/// <summary>
/// A store that takes play money. Whoever draws its dialog binds <see cref="Asks"/>, and declines what the credit does not cover; without a dialog every
/// purchase is agreed to. Receipts are kept in a file of their own.
/// </summary>
public sealed class SimulatedStore : IStore
{
    private readonly StoredRecord<Dictionary<string, bool>> _store = new("Receipts");
    private readonly Dictionary<string, StoreProduct> _products = [];

    /// <summary>What was paid for, and whether the game has completed it.</summary>
    private Dictionary<string, bool> _receipts = [];

    private bool _buying;

    public event Action<bool>? Started;

    public event Action<StoreProduct>? Delivered;

    public event Action<StoreProduct, StoreFailure>? Failed;

    /// <summary>Shows the product and calls back once with the player's answer.</summary>
    public Action<StoreProduct, Action<bool>>? Asks { get; set; }

    /// <summary>Names a sum of play money in the player's language.</summary>
    public Func<int, string> Writes { get; set; } = sum => sum.ToString(CultureInfo.InvariantCulture);

    public StoreCredit Credit { get; } = new();

    /// <summary>For tests of failure handling: the store does not start, or refuses every purchase.</summary>
    internal bool Fails { get; set; }

    public void Start(IEnumerable<StoreProduct> list)
    {
        List<StoreProduct> offered = [.. list];
        News.Post(() =>
        {
            if (!Fails)
                Open(offered);
            Started?.Invoke(!Fails);
        });
    }

    public StoreProduct? Find(string id) => _products.GetValueOrDefault(id);

    /// <summary>All input is blocked from this call until the answer, but for the dialog's own.</summary>
    public void Buy(StoreProduct product)
    {
        if (Refusal(product) is { } refusal)
        {
            News.Post(() => Failed?.Invoke(product, refusal));
            return;
        }
        _buying = true;
        var block = Input.Block(InputScope.All);
        if (Asks is { } ask)
            ask(product, Answer);
        else
            Answer(true);

        void Answer(bool agreed) => News.Post(() =>
        {
            if (!_buying)
                return;
            _buying = false;
            block.Dispose();
            if (agreed)
                Deliver(product);
            else
                Failed?.Invoke(product, StoreFailure.Cancelled);
        });
    }

    public void Complete(StoreProduct product)
    {
        if (!_receipts.ContainsKey(product.Id))
            return;
        if (product.Kind == StoreProductType.Consumable)
            _receipts.Remove(product.Id);
        else
            _receipts[product.Id] = true;
        product.HasReceipt = _receipts.ContainsKey(product.Id);
        _store.Save(_receipts);
    }

    private StoreFailure? Refusal(StoreProduct product) =>
        Fails || !_products.ContainsKey(product.Id) ? StoreFailure.Unavailable
        : _buying ? StoreFailure.AlreadyBuying
        : product.HasReceipt ? StoreFailure.AlreadyOwned
        : null;

    private void Open(List<StoreProduct> offered)
    {
        _receipts = _store.Load();
        Credit.Open();
        foreach (var product in offered)
        {
            product.Written = () => Writes(StoreCredit.PriceOf(product));
            product.HasReceipt = _receipts.ContainsKey(product.Id);
            _products[product.Id] = product;
            if (_receipts.TryGetValue(product.Id, out var completed) && !completed)
                News.Post(() => Delivered?.Invoke(product));
        }
    }

    private void Deliver(StoreProduct product)
    {
        // the receipt first: a game that is killed between the two may give something away, but takes nothing for nothing
        _receipts[product.Id] = false;
        product.HasReceipt = true;
        _store.Save(_receipts);
        Credit.Pay(product);
        Delivered?.Invoke(product);
    }
}
