using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Content;

namespace Game.Tests.Run;

/// <summary>The rooms of the bosses. What stands in them shapes the fight and never ends it.</summary>
public class ArenaTests : RealOuting
{
    /// <summary>Seconds in which even a boss who is at the other end has come and struck.</summary>
    private const float Enough = 16;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void A_boss_gets_at_whoever_stands_still_wherever_that_is(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var health = Hero.Module<AttributesModule>().Hits;
        health.MaxValue = 1e7f;
        var near = World.ByName("Arena")!.Position;
        List<Vector3> safe = [];
        for (var row = 0; row < 8; row++)
        {
            foreach (var column in (int[])[-3, 0, 3])
            {
                if (!Ground.Nearest(near + new Vector3(column * Plan.Cell, 0, (row + 0.5f) * Plan.Cell), 0.5f, out var place))
                    continue;
                health.Value = health.MaxValue;
                var end = Clock.Time + Enough;
                while (health.Value == health.MaxValue && Clock.Time < end)
                {
                    Hero.At(place.X, place.Z);
                    Host.Step();
                }
                if (health.Value == health.MaxValue)
                    safe.Add(place);
            }
        }
        Assert.Empty(safe);
    }
}
