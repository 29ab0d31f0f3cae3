/*
 * Buys products from the host's store and checks delivery, refusals and the monthly credit that
 * pays for them. Open attaches the handlers and starts the store; it runs before each test and
 * again after each _host.Restart. Results collect in _told, and Buy steps one frame so that they
 * can arrive. Credit depends on the host's clock, which Sleep moves forwards or backwards.
 */
namespace Engine.Tests;

public sealed class StoreTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly List<string> _told = [];

    public StoreTests() => Open();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void What_was_paid_for_is_delivered_until_the_game_has_it_safe()
    {
        Buy("Gems_0");
        Buy("No_ads");
        Assert.Equal(["started True", "Gems_0", "No_ads"], _told);
        _host.Store.Complete(_host.Store.Find("No_ads")!);

        _host.Restart();
        _told.Clear();
        Open();
        _host.Step();

        // Gems_0 was never completed, so it is delivered again after the restart; No_ads was
        // completed and is not.
        Assert.Equal(["started True", "Gems_0"], _told);
        _host.Store.Complete(_host.Store.Find("Gems_0")!);
        // Completing a consumable takes its receipt away, while the other product keeps its
        // receipt and cannot be bought twice.
        Assert.Equal((false, true), (_host.Store.Find("Gems_0")!.HasReceipt, _host.Store.Find("No_ads")!.HasReceipt));
        Buy("No_ads");
        Assert.Equal("No_ads AlreadyOwned", _told[^1]);
    }

    [Fact]
    public void The_player_is_asked_once_and_may_decline()
    {
        Action<bool>? answer = null;
        _host.Store.Asks = (product, reply) => answer = reply;

        Buy("Gems_0");
        Assert.True(Input.IsBlocked(InputScope.All));
        Buy("No_ads");
        answer!(false);
        // The second reply must be ignored: the purchase was already cancelled by the first.
        answer(true);
        _host.Step();

        Assert.Equal(["started True", "No_ads AlreadyBuying", "Gems_0 Cancelled"], _told);
        Assert.False(Input.IsBlocked(InputScope.All));
    }

    [Fact]
    public void Credit_is_spent_for_good_and_grows_with_each_month()
    {
        var gems = _host.Store.Find("Gems_0")!;
        Buy("Gems_0");
        _host.Store.Complete(gems);
        Buy("Gems_0");
        // Each purchase at 1.99 takes 199 from the 500 of the first month: 500 - 2 * 199 = 102,
        // too little for a third.
        Assert.Equal((102, false), (_host.Store.Credit.Left, _host.Store.Credit.Covers(gems)));

        _host.Sleep(TimeSpan.FromDays(31));
        _host.Restart();
        Open();
        Assert.Equal(602, _host.Store.Credit.Left);

        // Going back to before the first month still leaves that month's 500 to count, so credit
        // does not fall below 102.
        _host.Sleep(TimeSpan.FromDays(-62));
        Assert.Equal(102, _host.Store.Credit.Left);
    }

    [Fact]
    public void A_start_without_a_clock_takes_no_month_away()
    {
        var decades = TimeSpan.FromDays(40 * 365);
        _host.Sleep(TimeSpan.FromDays(31));
        // Jumps 40 years back and then forward again, restarting each time. The two months' worth
        // of 1000 must survive the false start.
        foreach (var change in (TimeSpan[])[-decades, decades])
        {
            _host.Sleep(change);
            _host.Restart();
            Open();
        }

        Assert.Equal(1000, _host.Store.Credit.Left);
    }

    [Theory]
    [InlineData(10 * 365)]
    [InlineData(-25 * 365)]
    public void Whoever_began_under_a_wrong_clock_gets_each_month_what_others_get(int daysAhead)
    {
        // Without the file, the restarted store has to begin its credit under the wrong clock.
        File.Delete(Path.Combine(Files.UserFolder, "StoreCredit.json"));
        _host.Sleep(TimeSpan.FromDays(daysAhead));
        _host.Restart();
        Open();
        _host.Sleep(TimeSpan.FromDays(-daysAhead));
        Assert.Equal(500, _host.Store.Credit.Left);

        _host.Restart();
        Open();
        _host.Sleep(TimeSpan.FromDays(31));
        // Once the clock is right, one further month adds 500 and no more, whether the store began
        // years ahead or years behind.
        Assert.Equal(1000, _host.Store.Credit.Left);
    }

    [Fact]
    public void What_the_first_versions_left_keeps_its_worth()
    {
        // Months are numbered as year * 12 + month, so December 2025 is 24312. The older file
        // states what was spent as a price: 1.99 becomes 199, which leaves 301 of 500.
        var month = _host.UtcNow.Year * 12 + _host.UtcNow.Month;
        File.WriteAllText(Path.Combine(Files.UserFolder, "StoreCredit.json"), $$"""{"FirstMonth":{{month}},"Spent":1.99}""");
        _host.Restart();
        Open();
        Assert.Equal(301, _host.Store.Credit.Left);
    }

    private void Open()
    {
        // Handlers go on before Start, because starting may also deliver purchases left unfinished
        // earlier.
        _host.Store.Started += started => _told.Add($"started {started}");
        _host.Store.Delivered += product => _told.Add(product.Id);
        _host.Store.Failed += (product, reason) => _told.Add($"{product.Id} {reason}");
        _host.Store.Start(
        [
            new StoreProduct("Gems_0", StoreProductType.Consumable, "gems_0", 1.99f),
            new StoreProduct("No_ads", StoreProductType.NonConsumable, "no_ads", 4.99f),
        ]);
        _host.Step();
    }

    private void Buy(string id)
    {
        _host.Store.Buy(_host.Store.Find(id)!);
        _host.Step();
    }
}
