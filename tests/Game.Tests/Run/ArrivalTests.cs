using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>When the creatures of a room come, and where they stand.</summary>
public sealed class ArrivalTests : RealOuting
{
    private const int SporeJar = 103, PowderKeg = 207;

    [Theory]
    [InlineData(2, "Ground 0", SporeJar)]
    [InlineData(3, "Ground 3", PowderKeg)]
    public void A_guard_strikes_whoever_comes_near_but_never_leaves_his_place(int dungeon, string ground, int kind)
    {
        Begin(new Outing(dungeon) { Piece = ground });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var post = World.All<EnemySpawner>().Single(place => place.StayOnPosition).Object.Position;
        var guard = Living.MinBy(creature => Vector3.Distance(creature.Object.Position, post))!;
        Assert.Equal(kind, guard.ID);
        Living.Where(creature => creature != guard).ToList().ForEach(Kill);
        Wait(8);
        Assert.InRange(Vector3.Distance(guard.Object.Position, post), 0, 0.3f);

        Hero.Object.Position = post - Vector3.UnitZ * 1.5f;
        var health = Hero.Health();
        Host.Until(() => Hero.Health() < health, limit: 10);
        Assert.InRange(Vector3.Distance(guard.Object.Position, post), 0, 0.3f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_second_half_of_an_ambush_comes_in_its_time_whether_the_first_still_stands_or_not(bool isFirstBeaten)
    {
        const int first = 2, second = 3;
        Begin(new Outing(2) { Piece = "Ground 4" });
        LetTheHeroEndureAll();
        Dictionary<int, float> came = [];
        var waves = World.First<WaveEnemySpawner>()!;
        waves.OnWaveSpawned += wave => came.Add(wave, Clock.Time);
        Host.Until(() =>
        {
            if (isFirstBeaten || !came.ContainsKey(first))
                Living.ForEach(Kill);
            return came.ContainsKey(second);
        }, limit: 40);
        Assert.InRange(came[second] - came[first], 5, 7);
        Assert.Equal(isFirstBeaten, Living.Count == 0);
    }
}
