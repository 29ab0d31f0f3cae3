namespace Engine.Tests;

public sealed class StoreTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<string> told = [];

    public StoreTests() => Open();

    public void Dispose() => host.Dispose();

    [Fact]
    public void What_was_paid_for_is_delivered_until_the_game_has_it_safe()
    {
        Buy("Gems_0");
        Buy("No_ads");
        Assert.Equal(["started True", "Gems_0", "No_ads"], told);
        host.Store.Complete(host.Store.Find("No_ads")!);

        host.Restart();
        told.Clear();
        Open();
        host.Step();

        Assert.Equal(["started True", "Gems_0"], told);
        host.Store.Complete(host.Store.Find("Gems_0")!);
        Assert.Equal((false, true), (host.Store.Find("Gems_0")!.HasReceipt, host.Store.Find("No_ads")!.HasReceipt));
        Buy("No_ads");
        Assert.Equal("No_ads AlreadyOwned", told[^1]);
    }

    [Fact]
    public void The_player_is_asked_once_and_may_decline()
    {
        Action<bool>? answer = null;
        host.Store.Asks = (product, reply) => answer = reply;

        Buy("Gems_0");
        Assert.True(Input.IsBlocked(InputScope.All));
        Buy("No_ads");
        answer!(false);
        answer(true);
        host.Step();

        Assert.Equal(["started True", "No_ads AlreadyBuying", "Gems_0 Cancelled"], told);
        Assert.False(Input.IsBlocked(InputScope.All));
    }

    private void Open()
    {
        host.Store.Started += started => told.Add($"started {started}");
        host.Store.Delivered += product => told.Add(product.Id);
        host.Store.Failed += (product, reason) => told.Add($"{product.Id} {reason}");
        host.Store.Start(
        [
            new StoreProduct("Gems_0", StoreProductType.Consumable, "gems_0", 1.99f),
            new StoreProduct("No_ads", StoreProductType.NonConsumable, "no_ads", 4.99f),
        ]);
        host.Step();
    }

    private void Buy(string id)
    {
        host.Store.Buy(host.Store.Find(id)!);
        host.Step();
    }
}
