/*
 * Tests three unrelated pieces of game data directly, with a TestHost around each test for the
 * state they share, such as Preferences.
 */
using Quendal.Data;

namespace Game.Tests.Data;

/// <summary>What the game's data offers and no scene uses at present.</summary>
public sealed class SpareTests : IDisposable
{
    private readonly TestHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Of_a_collection_each_pack_is_drawn_about_as_often()
    {
        var collection = new CreaturePackCollectionData { CreaturePacks = [new(), new(), new()] };
        var draws = Enumerable.Range(0, 900).CountBy(_ => collection.CreaturePacks.IndexOf(collection.GetRandomPack())).ToList();
        Assert.Equal(3, draws.Count);
        // 900 draws from three packs should give about 300 each. Chance alone spreads a count by
        // about 14, so a fair draw hardly ever strays by 60.
        Assert.All(draws, draw => Assert.InRange(draw.Value, 240, 360));
    }

    [Fact]
    public void The_terms_are_shown_until_this_machine_has_them_marked_as_accepted()
    {
        var terms = new TermsController { _tosAccepted = () => { }, _termsKey = "TERMS" };
        Assert.True(terms.CanShow());
        Preferences.Set("TERMS", 1);
        Assert.False(terms.CanShow());
    }

    [Fact]
    public void A_price_may_be_for_several_units()
    {
        var price = new ProductStackPriceWithAmount(new ProductStack(ProductID.Coins, 40, level: 3), amount: 5, ItemRarity.Rare);
        // The stack went in with level 3, but the price reports level 0. The number of units is
        // kept apart from the count of coins.
        Assert.Equal((ProductID.Coins, 40, 0, 5), (price.ProductID, price.Count, price.Level, price.Amount));
        Assert.False(ProductStack.IsTheSameStack(price, new ProductStack(ProductID.Coins, 40)));
    }
}
