/*
 * Checks conditions that last: fire and darkness that hurt with each tick, and the list of icons
 * that shows them. The tests add a condition directly, without a blow, then step the arena and
 * compare health and events. Starting health is chosen so that each tick can be counted from what
 * is left.
 */
using Quendal.Characters;

namespace Game.Tests.Characters;

public class ConditionTests
{
    [Fact]
    public void Fire_burns_past_armour_and_a_weaker_one_is_refused()
    {
        using var arena = new Arena();
        var (fire, conditions) = (new FireDOTModule { _conditionIconID = 3 }, new ConditionModule());
        var creature = Arena.Creature(1000, new ArmorModule { BaseArmorIncrement = 500 }, fire, conditions);
        Assert.True(fire.Add("DOT_Fire", 10, 10, 5));
        Assert.False(fire.Add("DOT_Fire", 9, 9, 5));
        Assert.Equal(3, Assert.Single(conditions.Conditions).ID);

        arena.Wait(3.5f);
        // Three ticks of 10 have fallen by 3.5 s, and all reach the health although there are 500
        // points of armour.
        Assert.Equal(970, creature.Health());
        arena.Wait(5);
        Assert.InRange(creature.Health(), 940, 950);
        Assert.Empty(conditions.Conditions);
    }

    [Fact]
    public void Conditions_of_one_icon_replace_each_other()
    {
        using var arena = new Arena();
        var conditions = new ConditionModule();
        Arena.Creature(100, conditions);
        List<string> told = [];
        conditions.OnConditionAdded += condition => told.Add($"+{condition.Duration}");
        conditions.OnConditionRemoved += condition => told.Add($"-{condition.Duration}");
        conditions.AddCondition(1, 5, cleansable: true);
        conditions.AddCondition(1, 8, cleansable: true);
        conditions.AddCondition(2, 9, cleansable: false);
        conditions.Cleanse();
        // The second condition uses icon 1 again, so the first goes before the new one is
        // announced. Cleansing takes the 8 and leaves the 9, which is not cleansable.
        Assert.Equal(["+5", "-5", "+8", "+9", "-8"], told);
    }

    [Fact]
    public void Darkness_strikes_the_neighbours_with_every_tick_and_once_more_in_death()
    {
        using var arena = new Arena();
        var dark = new DarkDOTModule { _explosionRange = 3, _explosionTargetsMask = Layers.All };
        var (carrier, near, far) = (Arena.Creature(15, dark), Arena.Creature(100), Arena.Creature(100));
        near.Object.Position = new Vector3(2, 0, 0);
        // The capsule's edge, 0.4 nearer, lies within the range of 3, so staying unhurt shows that
        // the centre counts.
        far.Object.Position = new Vector3(3.2f, 0, 0);
        dark.Add("DOT_Dark", 10, 10, 5);
        arena.Wait(1.1f);
        Assert.Equal((5, 90, 100), (carrier.Health(), near.Health(), far.Health()));

        arena.Wait(5);
        // The second tick finds only 5 health and kills the carrier. The near one loses 10 to it
        // and 10 more to the death, from 90 to 70.
        Assert.Equal((0, 70, 100), (carrier.Health(), near.Health(), far.Health()));
    }
}
