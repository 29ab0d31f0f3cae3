/*
 * Follows loot from a creature's death to the hero's bag, and checks how the bag counts, spends
 * and lists its contents. The constructor puts the product table, the pickup factory and the bag
 * into the shared container and gives the same bag to the hero as a module, so what he collects
 * can be read from it directly. Room events raised on the arena's map then decide when the loot
 * comes to him.
 */
using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Abilities;

/// <summary>What creatures leave, how it reaches the hero, and what he carries.</summary>
public sealed class FindsTests : IDisposable
{
    private const int Hide = 500;

    /// <summary>
    /// Field initialisers run before the constructor body, so the arena stands and the bag exists
    /// when the body fills the container.
    /// </summary>
    private readonly Arena _arena = new();
    private readonly DungeonInventory _bag = new();

    public FindsTests()
    {
        var scene = Workflow.Instance.DIContainer;
        scene.Set(new GameDesignDatabase
        {
            Products = Enumerable.ToDictionary(
                (ProductData[])[new() { ID = ProductID.Coins }, new() { ID = ProductID.Skull }, new() { ID = ProductID.XPDungeon },
                    new() { ID = ProductID.HealPotion }, new() { ID = Hide }],
                product => product.ID),
        });
        scene.Set(new CollectibleMapObjectFactory([Pickup<CoinsMapObject>(), Pickup<SkullMapObject>()], World.Add(new SceneObject())));
        Arena.Floor(30);
        Arena.Hero(100, _bag, new CollectItemsModule());
        scene.Set(_bag);
    }

    /// <summary>
    /// The test framework makes a new instance of the class for each test and disposes of it
    /// afterwards, so no test sees another's bag.
    /// </summary>
    public void Dispose() => _arena.Dispose();

    [Fact]
    public void Spending_stops_at_nothing_and_counts_as_no_find()
    {
        List<(int, int)> found = [], changed = [];
        DungeonInventory.AnalyticsOnDungeonInventoryPut += (product, count) => found.Add((product, count));
        _bag.OnChanged += (product, count) => changed.Add((product, count));

        _bag.Put(ProductID.Skull, 3, ItemRarity.Common, ignoreAnalytics: false);
        _bag.GetCommonProduct(ProductID.Skull, 10);
        _bag.GetCommonProduct(ProductID.Gems, 1);

        Assert.Equal([(ProductID.Skull, 3)], found);
        // The change event carries what is left, not what was taken: asking for 10 of 3 reports 0.
        // Gems, which the bag does not hold, raise no event.
        Assert.Equal([(ProductID.Skull, 3), (ProductID.Skull, 0)], changed);
    }

    [Fact]
    public void A_checkpoint_does_not_follow_what_is_found_later()
    {
        _bag.Put(Hide, 2, ItemRarity.Common, true);
        _bag.Put(Hide, 1, ItemRarity.Rare, true);
        _bag.Put(ProductID.HealPotion, 1, ItemRarity.Common, true);
        _bag.Put(ProductID.HealPotion, 1, ItemRarity.Common, true);
        var checkpoint = _bag.GetAll();
        _bag.Put(Hide, 5, ItemRarity.Common, true);

        // Hides are stacked by rarity, while each potion takes a place of its own. Coins and
        // skulls are listed even at 0. The common hides stay at 2 although the bag holds 7 by now.
        Assert.Equal(
            [(ProductID.HealPotion, 1), (ProductID.HealPotion, 1), (Hide, 2), (Hide, 1), (ProductID.Coins, 0), (ProductID.Skull, 0)],
            checkpoint.Select(stack => (stack.ProductID, stack.Count)));
    }

    [Fact]
    public void A_dead_creature_leaves_experience_at_once_and_coins_that_come_when_the_room_is_cleared()
    {
        var collected = 0;
        CollectItemsModule.OnItemsCollected += () => collected++;
        var loot = Kill(new LootModule { Coins = 10, Exp = 4 });
        Assert.Equal((4, 0), (Held(ProductID.XPDungeon), Held(ProductID.Coins)));

        _arena.Wait(2);
        // The loot has left the creature's list by now, but the coins wait outside the bag until
        // the room is cleared.
        Assert.False(loot.LootList.AnyLoot);
        Assert.Equal(0, Held(ProductID.Coins));

        _arena.Map.InvokeRoomCleared();
        _arena.Wait(4);
        Assert.Equal((10, 1), (Held(ProductID.Coins), collected));
    }

    [Fact]
    public void Who_goes_on_early_takes_along_what_was_still_to_fall()
    {
        Kill(new LootModule { Coins = 10, Skulls = 3 });
        _arena.Wait(0.1f);
        _arena.Map.InvokeRoomFinished();
        // No time passes after the room is finished, so the bag has to be filled within that call.
        Assert.Equal((10, 3), (Held(ProductID.Coins), Held(ProductID.Skull)));
    }

    [Fact]
    public void Loot_told_to_fall_in_no_piles_falls_in_one()
    {
        Kill(new LootModule { Coins = 10, PilesCountMultiplier = 0 });
        _arena.Wait(1);
        // A multiplier of 0 must not lose the coins: all 10 lie in a single pile.
        Assert.Equal(10, Assert.Single(World.All<CoinsMapObject>()).Amount);
    }

    private static Template<T> Pickup<T>() where T : CollectibleMapObject, new() => new(typeof(T).Name, () => new SceneObject { Components = { new T() } });

    /// <summary>
    /// One point of health against a blow of 100 makes sure of the death. The module is returned so
    /// that a test can look at its list.
    /// </summary>
    private static LootModule Kill(LootModule loot)
    {
        var creature = Arena.Creature(1, loot).At(5, 0);
        creature.Strike(100);
        return loot;
    }

    /// <summary>
    /// A product may fill several stacks, so they are added up; one that is not listed counts as 0.
    /// </summary>
    private int Held(int product) => _bag.GetAll().Where(stack => stack.ProductID == product).Sum(stack => stack.Count);
}
