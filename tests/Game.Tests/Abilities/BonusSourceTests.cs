/*
 * Checks bonuses that come from what the hero carries, kills or suffers, by reading his
 * BonusesModule or the DungeonService after events in an Arena. Each test builds its hero from
 * just the modules it needs, and the arena is disposed after it.
 */
using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Abilities;

public sealed class BonusSourceTests : IDisposable
{
    private readonly Arena _arena = new();

    public void Dispose() => _arena.Dispose();

    /// <summary>
    /// With 250 skulls two hundreds are full, and 2 times 0.05 gives 0.1; 99 give nothing. The
    /// skulls are in the bag before the bonus is granted, so the grant itself has to count them.
    /// </summary>
    [Theory]
    [InlineData(99, 0)]
    [InlineData(250, 0.1f)]
    public void Skulls_in_the_bag_count_by_the_full_hundred(int skulls, float damage)
    {
        Workflow.Instance.DIContainer.Set(new GameDesignDatabase { Products = { [ProductID.Skull] = new ProductData { ID = ProductID.Skull } } });
        var bag = new DungeonInventory();
        var hero = Arena.Hero(100, bag, new BonusesBasedOnProductCountModule());
        bag.Put(ProductID.Skull, skulls, ItemRarity.Common, true);
        hero.Grant(BonusType.DamagePercentBasedOnCurrentSkullsCount, 0.05f);
        Assert.Equal(damage, hero.Module<BonusesModule>().GetBonusValue(BonusType.DamagePercent), 4);
    }

    /// <summary>
    /// The kill before the grant earns nothing. Later kills come at 0 s and 2 s: at 4 s the first 3
    /// s are over but the second still run, until 5 s. The value stays 0.5, so repeated kills do
    /// not add up.
    /// </summary>
    [Fact]
    public void Each_kill_begins_the_time_of_its_bonus_anew()
    {
        var rage = new ApplyModsAfterKillModule { _onKillBonuses = [new("Rage", BonusType.BerserkerRage, [new(BonusType.AttackSpeed, 0.5f)], 3)] };
        var hero = Arena.Hero(100, rage);
        Arena.Creature(1).Strike(5);
        Assert.Equal(0, Speed());

        hero.Grant(BonusType.BerserkerRage, 1);
        Arena.Creature(1).Strike(5);
        _arena.Wait(2);
        Arena.Creature(1).Strike(5);
        _arena.Wait(2);
        Assert.Equal(0.5f, Speed());
        _arena.Wait(1.1f);
        Assert.Equal(0, Speed());

        float Speed() => hero.Module<BonusesModule>().GetBonusValue(BonusType.AttackSpeed);
    }

    /// <summary>
    /// Five hits on a curve from (0, 0) to (10, 1) give 0.5 when the round ends. Death lifts the
    /// ratio to 1, where the next hero's module reads -0.3.
    /// </summary>
    [Fact]
    public void Who_is_hit_often_or_dies_is_hit_less_hard_in_the_next_run()
    {
        var dungeons = new DungeonService([], null, [1], [], 0);
        Workflow.Instance.DIContainer.Set(dungeons);
        var first = Arena.Hero(100, Easing());
        for (var i = 0; i < 5; i++)
            first.Strike(1);
        _arena.Map.InvokeRoomFinished();
        first.Controller.RoundEnded();
        Assert.Equal(0.5f, dungeons.AddaptiveDifficultyRatio, 3);

        first.Strike(1000);
        Assert.Equal(1, dungeons.AddaptiveDifficultyRatio);
        var next = Easing();
        Arena.Hero(100, next);
        Assert.Equal(-0.3f, next.EnemyHealthPercent, 3);
    }

    private static AddaptiveDifficultyModule Easing() => new()
    {
        _rationIncrementPerHits = new((0, 0), (10, 1)),
        _damageReductionByRatio = new((0, 0), (1, 0.3f)),
        _enemyHealthPercentByRatio = new((0, 0), (1, -0.3f)),
        _effectAttenuationByAccountLevel = new((5, 0), (40, 1)),
    };
}
