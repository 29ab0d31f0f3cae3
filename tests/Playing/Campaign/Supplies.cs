using Quendal.Abilities;
using Quendal.Content;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Playing;

/// <summary>What the player gets in the shops and at the still, and what he drinks and eats before a run.</summary>
internal sealed class Supplies(TownWays ways)
{
    /// <summary>Of each potion and meal he keeps no more than this.</summary>
    private const int Stock = 1;

    /// <summary>The potions of damage and health, and the pie that adds armour.</summary>
    private static readonly int[] Tonics = [910001, 910002, 910102];

    private static readonly ShopOffer[] LockedChests = [ShopCatalogue.IronChest, ShopCatalogue.GildedChest];

    private static ProductService Purse => Session.Get<ProductService>();

    /// <param name="lacking">The materials that keep him from an upgrade.</param>
    public IEnumerable<Errand> Purchases(IEnumerable<int> lacking) => Wares(lacking).Concat(Chests()).Concat(Brews()).Concat(Sales());

    public IEnumerable<Errand> Helpings() =>
        from item in Session.Get<InventoryService>().Consumables.Value
        where !Session.Get<BoosterService>().IsActiveBooster(item.Data.BoosterID)
        select new Errand($"consume {item.Title}", () => ways.Consume(item));

    private static bool IsRunningOut(int product) => Tonics.Contains(product) && Purse.GetProductCount(product) < Stock;

    private static bool IsKey(int product) => LockedChests.Any(chest => chest.SecondaryProduct.ProductStack!.ProductID == product);

    private IEnumerable<Errand> Wares(IEnumerable<int> lacking) =>
        from dungeon in Session.Get<ChallengeDungeonService>().ActiveDungeons.Value
        from offer in Session.Get<DungeonShops>().GetShop(dungeon.ShopID)!.OffersProvider.Offers.Value
        let product = offer.Content.Value.ProductID
        where Session.Get<TownPlaces>().IsOpen(TownPlace.Events) && !offer.IsSoldOut && Purse.CanPay(offer.Price.Value!)
            && (IsRunningOut(product) || IsKey(product) || lacking.Contains(product))
        select new Errand($"buy {product} after {offer.PurchasedCount.Value} in dungeon {dungeon.ID}", () => ways.Buy(dungeon.ID, offer));

    /// <summary>Of each material he keeps as much as he sells.</summary>
    private IEnumerable<Errand> Sales() =>
        from offer in Surplus.All
        where Session.Get<TownPlaces>().IsOpen(TownPlace.Shop) && Session.Get<ShopService>().IsAvailablePurchase(offer, PayType.PrimaryProduct)
            && Purse.GetProductCount(offer.PrimaryProduct.ProductStack.ProductID) >= 2 * offer.PrimaryProduct.ProductStack.Count
        select new Errand($"sell {offer.ID}", () => ways.Buy(offer));

    private IEnumerable<Errand> Chests() =>
        from chest in LockedChests
        let keys = Purse.GetProductCount(chest.SecondaryProduct.ProductStack!.ProductID)
        where keys > 0 && Session.Get<TownPlaces>().IsOpen(TownPlace.Shop)
        select new Errand($"open {chest.ID} with one of {keys} keys", () => ways.Buy(chest));

    private IEnumerable<Errand> Brews() =>
        from recipe in Session.Get<AlchemyCraftingSystem>().Recipes.Value
        where Session.Get<TownPlaces>().IsOpen(TownPlace.Workshop) && recipe.Badge.Value == ShowState.Craft && IsRunningOut(recipe.ID)
            && Session.Get<PlayerPerksService>().GetBonusValue(BonusType.Alchemy) > 0
        select new Errand($"brew {recipe.Title}", () => ways.Brew(recipe));
}
