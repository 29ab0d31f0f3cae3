/*
 * Checks the rules of items: limits by rarity, creation from the design, upgrade costs, and how
 * the inventory shows and sorts what the player owns. Some tests use items or factories made by
 * hand, while others go through the account, whose product counts feed the lists of materials.
 * Equipment is kept as separate pieces in the bag and other products as counts, and the
 * inventory's Count answers for both.
 */
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class ItemTests : IDisposable
{
    private const int Axe = 1001001;

    private readonly Account _account = new();

    public void Dispose() => _account.Dispose();

    [Theory]
    [InlineData(ItemRarity.Common, 18, true, true)]
    [InlineData(ItemRarity.Common, 19, false, true)]
    [InlineData(ItemRarity.Legendary, 78, true, true)]
    [InlineData(ItemRarity.Legendary, 79, false, true)]
    [InlineData(ItemRarity.Mythical, 0, false, false)]
    [InlineData(ItemRarity.Set, 50, false, false)]
    [InlineData((ItemRarity)50, 0, false, false)]
    public void Rarity_limits_upgrades(ItemRarity rarity, int level, bool canUpgrade, bool canRespec)
    {
        var price = new ItemUpgradePriceData { Price = new(), Material = new(ProductID.RingInsignia, 1) };
        // There is a price for level 1 alone, yet level 18 may be upgraded: CanUpgrade goes by the
        // rarity and not by the next price.
        var item = new EquipItem(new EquipItemData { LevelsPrice = { [1] = price } }, level, rarity);
        Assert.Equal((canUpgrade, canRespec), (item.CanUpgrade, item.CanRespec));
    }

    [Fact]
    public void Items_keep_the_rarities_of_their_design()
    {
        var factory = new ItemFactory(new GameDesignDatabase
        {
            EquipItems = { [1] = new() { ID = 1, RarityMin = ItemRarity.Uncommon, RarityMax = ItemRarity.Rare } },
            ConsumableItems = { [2] = new() { ID = 2, RarityMax = ItemRarity.Set } },
        });
        // Equipment is moved into its range of Uncommon to Rare, made as one piece whatever the
        // count, and keeps its level. A consumable keeps the count and loses the level, and an
        // unknown ID gives null.
        Assert.Equal((ItemRarity.Rare, 1, 7), Values(factory.CreateItem(1, 5, 7, ItemRarity.Mythical)));
        Assert.Equal((ItemRarity.Uncommon, 1, 7), Values(factory.CreateItem(1, 5, 7, ItemRarity.Common)));
        Assert.Equal((ItemRarity.Epic, 5, 0), Values(factory.CreateItem(2, 5, 7, ItemRarity.Epic)));
        Assert.Null(factory.CreateItem(3, 5, 7, ItemRarity.Epic));

        static (ItemRarity Rarity, int Count, int Level) Values(BaseItem? item) => (item!.Rarity, item.Count, item.Level);
    }

    [Fact]
    public void Prices_of_upgrades_add_up()
    {
        var items = _account.Get<ItemService>();
        var price = new ItemUpgradePriceData { Price = new(ProductID.Coins, 100), Material = new(ProductID.RingInsignia, 2) };
        var free = new ItemUpgradePriceData { Price = new(ProductID.Coins, 0), Material = new(ProductID.RingInsignia, 2) };
        var item = new EquipItem(new EquipItemData { LevelsPrice = { [1] = price, [2] = price, [3] = free } }, 0, ItemRarity.Epic);

        // The start level is left out and the end level included: 1 to 3 cost 100 + 100 + 0 coins
        // and 3 x 2 insignia, and levels 4 to 9, without a price, are skipped. The texts show
        // coins as ID 1.
        Assert.Equal("1x200 900000x6", Costs(items.GetUpgradeCosts(item, 0, 9, ignoreCurrency: false)));
        Assert.Equal("900000x6", Costs(items.GetUpgradeCosts(item, 0, 3, ignoreCurrency: true)));
        Assert.Equal("", Costs(items.GetUpgradeCosts(item, 2, 2, ignoreCurrency: false)));
        // Without a range, the cost is that of the next level.
        Assert.Equal("1x100 900000x2", Costs(items.GetUpgradeCosts(item)));

        Assert.False(items.CanUpgrade(item, ignoreCurrency: false));
        _account.Products.AddProduct(ProductID.RingInsignia, 2);
        Assert.True(items.CanUpgrade(item, ignoreCurrency: false));
        (item.Level, price.Price.Count) = (1, 100_000);
        Assert.Equal((false, true), (items.CanUpgrade(item, ignoreCurrency: false), items.CanUpgrade(item, ignoreCurrency: true)));

        static string Costs(List<ProductStack> costs) => string.Join(' ', costs.Select(cost => $"{cost.ProductID}x{cost.Count}"));
    }

    [Fact]
    public void Materials_are_items_while_the_player_has_any()
    {
        var (inventory, products) = (_account.Inventory, _account.Products);
        var told = 0;
        inventory.Materials.OnValueChanged += _ => told++;

        // Removing from nothing brings the count to -1, which shows no item. Adding 6 and 2 then
        // gives 7.
        products.RemoveProduct(ProductID.RingInsignia, 1);
        Assert.Equal((0, null), (told, Ring()));
        products.AddProduct(ProductID.RingInsignia, 6);
        products.AddProduct(ProductID.RingInsignia, 2);
        // The list is announced when the item appears and when it goes, not when its count grows
        // from 5 to 7.
        Assert.Equal((1, 7), (told, Ring()?.Count));
        products.RemoveProduct(ProductID.RingInsignia, 7);
        Assert.Equal((2, null), (told, Ring()));

        var card = products.GetProducts(ProductType.HeroCard)[0].ID;
        products.AddProduct(card, 3);
        Assert.Equal(card, Assert.Single(inventory.HeroMaterials.Value).ID);

        MaterialItem? Ring() => inventory.Materials.Value.Find(item => item.ID == ProductID.RingInsignia);
    }

    [Theory]
    [InlineData(EquipmentSortTypes.Rarity, "A2.1 B1.9 A0.5 A0.3")]
    [InlineData(EquipmentSortTypes.Item, "A2.1 A0.5 A0.3 B1.9")]
    [InlineData(EquipmentSortTypes.Level, "B1.9 A0.5 A0.3 A2.1")]
    public void The_bag_stays_sorted(EquipmentSortTypes sort, string expected)
    {
        var inventory = _account.Inventory;
        // Removes the equipment the account starts with, so that just the four pieces below are
        // listed.
        inventory.Equipments.Value.Clear();
        while (inventory.EquipmentSortType.Value != sort)
            inventory.ChangeEquipmentSorting();

        // The sorting is chosen beforehand and the pieces come unsorted, so Add itself has to put
        // each in its place.
        foreach (var (id, rarity, level) in new[] { (1, 0, 3), (2, 1, 9), (1, 0, 5), (1, 2, 1) })
            inventory.Add(new EquipItem(new EquipItemData { ID = id }, level, (ItemRarity)rarity));

        Assert.Equal(expected, string.Join(' ', inventory.Equipments.Value.Select(item => $"{(item.ID == 1 ? 'A' : 'B')}{(int)item.Rarity}.{item.Level}")));
    }

    [Fact]
    public void Equipment_is_granted_piece_by_piece_and_everything_else_counted()
    {
        _account.Inventory.Grant(new ProductStack(Axe, 2, ItemRarity.Rare, 4));
        _account.Inventory.Grant(new ProductStack(ProductID.Gems, 5));

        // Two new axes join the one the account starts with, and none is counted as a product.
        // Gems are the other way round: a count of 5 and no pieces.
        Assert.Equal((3, 0, 5), (_account.Inventory.Count(Axe), _account.Products.GetProductCount(Axe), _account.Inventory.Count(ProductID.Gems)));
        Assert.Equal(
            [(ItemRarity.Rare, 4), (ItemRarity.Rare, 4), (ItemRarity.Uncommon, 0)],
            _account.Inventory.Equipments.Value.Select(item => (item.Rarity, item.Level)));
    }
}
