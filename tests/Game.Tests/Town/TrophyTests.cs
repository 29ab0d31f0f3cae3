/*
 * Checks that two beaten dungeons put the first two of the six trophies before the gate, and none
 * of the rest.
 */
using Playing;
using Quendal.Content;

namespace Game.Tests.Town;

public sealed class TrophyTests() : RealTown(Past.Beginner with { Dungeons = 2 })
{
    [Fact]
    public void Something_of_each_beaten_boss_and_of_no_other_lies_before_the_gate() =>
        Assert.Equal([true, true, false, false, false, false], TrophyModels.All.Select(trophy => World.All<Model>().Exists(model => model.Figure == trophy)));
}
