namespace Quendal.Engine;

/// <summary>
/// The play money that the player may spend: the same sum at the start and on the first of each month. Without an end to it, everything that is sold for it
/// would cost nothing. A hundred of it stand for a dollar of a real store.
/// </summary>
public sealed class StoreCredit
{
    public const int Monthly = 500;

    private const int InADollar = 100;

    /// <summary>Before that there was no game: a clock that says so is wrong.</summary>
    private static readonly int Oldest = MonthOf(new DateTime(2025, 1, 1));

    private readonly StoredRecord<Account> _file = new("StoreCredit");
    private Account _account = new();

    /// <summary>A clock that was set back takes nothing away for good.</summary>
    public int Left => Math.Max(0, Monthly * (1 + (BeganRightly ? Now - _account.FirstMonth : 0)) - (int)(_account.Spent * InADollar));

    private static int Now => MonthOf(Clock.UtcNow);

    /// <summary>False where the first start was under a clock that has been put right since, be it by years.</summary>
    private bool BeganRightly => _account.FirstMonth >= Oldest && _account.FirstMonth <= Now;

    public bool Covers(StoreProduct product) => PriceOf(product) <= Left;

    internal static int PriceOf(StoreProduct product) => (int)MathF.Round(product.PriceInDollars * InADollar);

    internal void Open()
    {
        _account = _file.Load();
        if (BeganRightly || Now < Oldest)
            return;
        _account.FirstMonth = Now;
        _file.Save(_account);
    }

    /// <summary>For tests that buy more than a player can.</summary>
    public void Give(int sum) => _account.Spent -= InDollars(sum);

    internal void Pay(StoreProduct product)
    {
        _account.Spent += InDollars(PriceOf(product));
        _file.Save(_account);
    }

    private static decimal InDollars(int sum) => (decimal)sum / InADollar;

    private static int MonthOf(DateTime time) => time.Year * 12 + time.Month;

    private sealed class Account
    {
        public int FirstMonth { get; set; }

        /// <summary>In dollars, as the first versions counted: what they left keeps its worth.</summary>
        public decimal Spent { get; set; }
    }
}
