namespace Quendal.Engine;

/// <summary>
/// What a store without money lets the player spend: the same sum at the start and on the first of each month. Without an end to it, everything that
/// costs money would cost nothing.
/// </summary>
public sealed class StoreCredit
{
    public const int Monthly = 5;

    private readonly StoredRecord<Account> _file = new("StoreCredit");
    private Account _account = new();

    /// <summary>In dollars. A clock that was set back takes nothing away for good.</summary>
    public decimal Left => Math.Max(0, Monthly * (1 + Math.Max(0, MonthOf(Clock.UtcNow) - _account.FirstMonth)) - _account.Spent);

    public bool Covers(StoreProduct product) => PriceOf(product) <= Left;

    internal void Open()
    {
        _account = _file.Load();
        if (_account.FirstMonth > 0)
            return;
        _account.FirstMonth = MonthOf(Clock.UtcNow);
        _file.Save(_account);
    }

    /// <summary>For tests that buy more than a player can.</summary>
    public void Give(decimal dollars) => _account.Spent -= dollars;

    internal void Pay(StoreProduct product)
    {
        _account.Spent += PriceOf(product);
        _file.Save(_account);
    }

    private static decimal PriceOf(StoreProduct product) => Math.Round((decimal)product.PriceInDollars, 2, MidpointRounding.ToEven);

    private static int MonthOf(DateTime time) => time.Year * 12 + time.Month;

    private sealed class Account
    {
        public int FirstMonth { get; set; }
        public decimal Spent { get; set; }
    }
}
