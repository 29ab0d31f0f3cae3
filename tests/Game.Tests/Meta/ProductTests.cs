/*
 * Checks the player's stock of products, and how products that stand for something else are opened
 * into real ones. The stock is changed through the account's ProductService, which keeps the
 * counts and reports each change. Open hands it a stack and an empty list and returns what was put
 * there, with rarities held to Common unless the test widens them. Where level, difficulty or
 * design must be chosen freely, a LootContext is built by hand instead. The dice are shared static
 * state, so the test that compares their state seeds them itself.
 */
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class ProductTests : IDisposable
{
    private readonly Account _account = new();

    public void Dispose() => _account.Dispose();

    [Fact]
    public void Every_change_is_told_and_none_is_refused()
    {
        List<ProductCountChangeArgs> changes = [];
        var products = _account.Products;
        products.OnProductCountChanged += changes.Add;

        // Count times multiplier is cut to a whole number: 3 * 0.5 adds 1, 1 * 1.9 adds 1, and
        // removing 3 * 0.5 takes 1. Removal does not stop at zero: 1 less 5 is kept as -4.
        products.AddProduct(new ProductStack(ProductID.Gems, 3, ItemRarity.Epic), 0.5f);
        products.AddProduct(new ProductStack(ProductID.Gems, 1), 1.9f);
        products.RemoveProduct(new ProductStack(ProductID.Gems, 3), 0.5f);
        products.RemoveProduct(ProductID.Gems, 5);
        // A change of nothing is reported too, as 0 to 0.
        products.AddProduct(-77, 0); // not even a product

        Assert.Equal([(2, 0, 1), (2, 1, 2), (2, 2, 1), (2, 1, -4), (-77, 0, 0)], changes.Select(change => (change.ProductID, change.From, change.To)));
        Assert.Equal(-4, products.GetAllProductsCount(ProductType.Currency)[ProductID.Gems]);

        // The account starts with 1000 coins, so 1001 is one too many unless currency is left out
        // of the check.
        ProductStack all = new(ProductID.Coins, 1000), more = new(ProductID.Coins, 1001);
        Assert.Equal((true, false, true), (products.CanPay([all]), products.CanPay([more]), products.CanPay([more], ignoreCurrency: true)));
    }

    /// <summary>Of the first material the player had one before.</summary>
    [Theory]
    [InlineData(5, new[] { 900000, 900001, 900002, 900003, 1001001 })]
    [InlineData(4, new[] { 1001001, 900001, 900002, 900003 })]
    [InlineData(2, new[] { 1001001, 900001 })]
    [InlineData(0, new[] { 1001001 })]
    public void Of_many_finds_equipment_is_shown_large_and_then_what_is_new(int room, int[] expected)
    {
        _account.Products.AddProduct(900000, 1);
        List<ProductStack> found = [new(900000, 2), new(900001, 2), new(900002, 2), new(900003, 1), new(1001001, 1)];
        // The finds are added before FindNoted is asked, so it has to tell new from old with them
        // already counted. While all five fit, they keep the order in which they were found. With
        // less room, equipment comes first, even at room 0, and 900000 is the first to go because
        // it was owned before.
        found.ForEach(stack => _account.Products.AddProduct(stack));
        Assert.Equal(expected, _account.Products.FindNoted(found, room).Select(stack => stack.ProductID));
    }

    /// <summary>
    /// Counts go to the nearest ten, and halves to the even ten: 15 becomes 20, but 25 also becomes
    /// 20, and 35 becomes 40. The multiplier is applied first, so 100 * 1.25 = 125 becomes 120.
    /// </summary>
    [Theory]
    [InlineData(10, 1, 10)]
    [InlineData(14, 1, 10)]
    [InlineData(15, 1, 20)]
    [InlineData(25, 1, 20)]
    [InlineData(35, 1, 40)]
    [InlineData(100, 1.25f, 120)]
    [InlineData(100, 0.1f, 10)]
    public void Great_counts_become_full_tens(int count, float multiplier, int expected) =>
        Assert.Equal(expected, ProductService.ComputeCountByLevel(count, multiplier, applyRound: true));

    [Fact]
    public void Every_promise_of_the_design_becomes_something_to_own()
    {
        // Types that only stand for something else. If one of them came out of Open, the content
        // would have been resolved only halfway, as with a chest that yields another chest.
        ProductType[] promises =
        [
            ProductType.RandomHeroCard, ProductType.RandomEquipItem, ProductType.RandomInsignia, ProductType.RandomCraftMaterial, ProductType.Chest,
            ProductType.ShopChestCommon, ProductType.ShopChestUncommon, ProductType.ShopChestEpic,
            ProductType.ProductCountByLevel, ProductType.ProductCountByRoomLevel, ProductType.ProductCountByDifficulty,
        ];
        foreach (var product in Account.Design.Products.Values.Where(product => promises.Contains(product.ProductType)))
        {
            var content = Open(product.ID, 12, ItemRarity.Common, ItemRarity.Mythical);
            Assert.True(content.Count > 0, $"{product.ID} {product.Title} gives nothing");
            Assert.All(content, stack => Assert.DoesNotContain(Account.Design.Products[stack.ProductID].ProductType, promises));
        }
    }

    [Theory]
    [InlineData(ProductID.RandomRangedWeaponCommon, "RangedWeapon")]
    [InlineData(ProductID.RandomAccessoryCommon, "Amulet Ring")]
    [InlineData(ProductID.RandomAllArmorCommon, "Armor Boots Helmet")]
    public void A_random_piece_is_of_the_promised_kind_and_rarity(int id, string kinds)
    {
        // The rarity comes from these bounds, not from the word in the ID's name. The sets below
        // are compared whole, so a hundred draws have to bring each kind and both rarities at
        // least once.
        var pieces = Open(id, 100, ItemRarity.Uncommon, ItemRarity.Rare);

        Assert.Equal(100, pieces.Count);
        Assert.Equal(kinds, string.Join(' ', pieces.Select(piece => Account.Design.EquipItems[piece.ProductID].ItemType.ToString()).Distinct().Order()));
        Assert.Equal([ItemRarity.Uncommon, ItemRarity.Rare], pieces.Select(piece => piece.Rarity).Distinct().Order());
        Assert.DoesNotContain(pieces, piece => Account.Design.EquipItems[piece.ProductID].RarityMin >= ItemRarity.Artifact);
    }

    /// <summary>
    /// A hero for every five cards begun, but three at most: 5 cards go to one, 6 to two, 11 to
    /// three. 200 does not divide by three, and the sum shows that the remainder is still handed
    /// out.
    /// </summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(6, 2)]
    [InlineData(11, 3)]
    [InlineData(200, 3)]
    [InlineData(0, 0)]
    public void Heroes_share_random_cards_without_losing_one(int count, int heroes)
    {
        var content = Open(Account.Design.Products.Values.First(product => product.ProductType == ProductType.RandomHeroCard).ID, count);
        Assert.Equal((heroes, heroes, count), (content.Count, content.DistinctBy(stack => stack.ProductID).Count(), content.Sum(stack => stack.Count)));
    }

    [Fact]
    public void Cards_also_fit_when_there_are_fewer_heroes_than_shares()
    {
        var card = new ProductData { ID = 7, ProductType = ProductType.HeroCard };
        // A design with a single hero card. Fifty cards are enough for three shares, yet all fifty
        // must land on this one hero in one stack.
        var loot = new LootContext { Design = new() { Products = { [7] = card } } };
        List<ProductStack> content = [];
        loot.GenerateProductContent(new ProductData { ProductType = ProductType.RandomHeroCard }, 50, content, 0, 0, 0);
        Assert.Equal((7, 50), (Assert.Single(content).ProductID, content[0].Count));
    }

    [Theory]
    [InlineData(20, "20")]
    [InlineData(27, "13 13")]
    [InlineData(600, "200 200 200")]
    public void Materials_come_in_equal_parts(int count, string parts)
    {
        // Unlike with hero cards, the remainder is dropped to keep the parts equal: 27 gives 13
        // twice and loses one. Each part is a different material.
        var content = Open(ProductID.RandomCraftMaterialCommon, count, ItemRarity.Common, ItemRarity.Mythical);
        Assert.Equal(parts, string.Join(' ', content.Select(stack => stack.Count)));
        Assert.Equal(content.Count, content.DistinctBy(stack => stack.ProductID).Count());
    }

    /// <summary>Loot of a seed stays the same only if nothing draws more or less than it did.</summary>
    [Fact]
    public void Plain_products_take_one_draw()
    {
        Dice.Rules.Seed(5);
        Open(ProductID.Coins, 10);
        // Opening must leave the dice where a single Unit from the same seed leaves them, so a
        // second draw, or none at all, would be noticed.
        var after = Dice.Rules.State;
        Dice.Rules.Seed(5);
        Dice.Rules.Unit();
        Assert.Equal(Dice.Rules.State, after);
    }

    [Fact]
    public void Amounts_grow_with_the_account()
    {
        var before = Assert.Single(Open(ProductID.CoinsByLevel, 100));
        _account.Products.AddProduct(ProductID.XPAccount, 1_000_000);
        // Experience only makes levels available, so they are claimed one by one. The loop stops
        // at 30 because that entry of the multiplier table is used below; if the levels ran out
        // earlier, the expected count would not match.
        while (_account.Levels.LevelUpIsAvailable && _account.Levels.CurrentLevel < 30)
            _account.Levels.LevelUp();

        var after = Assert.Single(Open(ProductID.CoinsByLevel, 100));
        Assert.Equal((ProductID.Coins, ProductID.Coins), (before.ProductID, after.ProductID));
        Assert.Equal(ProductService.ComputeCountByLevel(100, Account.Design.CoinsMultiplierOnLevel[30], applyRound: true), after.Count);
        Assert.True(after.Count > before.Count);
    }

    /// <summary>
    /// The bounds are what a run pays in the dungeons of that difficulty. On Easy the bosses' purses come first. The coins in the Book of Lamps, for which one
    /// does all quests of a day, are worth a little more.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 150, 400)]
    [InlineData(1, 20, 1200, 2400)]
    [InlineData(2, 50, 2600, 4600)]
    [InlineData(3, 85, 5000, 7000)]
    public void The_quests_of_a_day_pay_about_as_much_as_a_run_on_the_highest_difficulty(int difficulty, int level, int least, int most)
    {
        // Level and difficulty are set directly, so no account has to be played up to them.
        var day = new LootContext { Design = Account.Design, AccountLevel = level, HighestDifficulty = () => difficulty };
        var coins = Account.Design.DailyQuests.Values.SelectMany(quest => quest.Rewards!.GenerateDrop(context: day))
            .Where(stack => stack.ProductID == ProductID.Coins).Sum(stack => stack.Count);
        Assert.InRange(coins, least, most);
        var lamp = Account.Design.SeasonRewards[1].Rows[0].IAP!;
        // The lamp shares the lower bound but may exceed the upper one by 30 percent: on
        // difficulty 0 that is 1.3 * 400 = 520.
        Assert.InRange(day.GetCountByLevel(lamp.ProductID, lamp.Count, multiplierBonus: 0), least, 1.3 * most);
    }

    private List<ProductStack> Open(int id, int count, ItemRarity min = ItemRarity.Common, ItemRarity max = ItemRarity.Common)
    {
        List<ProductStack> content = [];
        _account.Products.GenerateProductContent(new ProductStack(id, count), content, min, max);
        return content;
    }
}
