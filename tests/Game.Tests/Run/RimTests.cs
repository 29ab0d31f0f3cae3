using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Marks on the floor mean what they show, whatever their shape.</summary>
public sealed class RimTests : RealOuting
{
    /// <param name="shape">Of the mark that the creature strikes after: half a circle, a lane or a circle.</param>
    /// <param name="depth">Metres from its edge to the hero's feet, as he steps there in the last moment.</param>
    [Theory]
    [InlineData(Thornling, typeof(FOVAreaTarget), 0.25f, true)]
    [InlineData(Thornling, typeof(FOVAreaTarget), 0.08f, false)]
    [InlineData(Rootboar, typeof(ProjectileTarget), 0.25f, true)]
    [InlineData(Rootboar, typeof(ProjectileTarget), 0.08f, false)]
    [InlineData(Lampfrog, typeof(CircleAreaTarget), 0.25f, true)]
    [InlineData(Lampfrog, typeof(CircleAreaTarget), 0.08f, false)]
    public void Only_who_has_his_feet_within_the_rim_of_a_mark_is_struck(int kind, Type shape, float depth, bool isStruck)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var health = Outing.Summon(kind, Hero.Object.Position + Vector3.UnitX * 3.5f).Module<AttributesModule>().Hits;
        health.Value = health.MaxValue = 1e5f; // his abilities strike by themselves
        BaseTarget? mark = null;
        Host.Until(() => (mark = BaseTarget.Shown.Find(one => one.GetType() == shape && one is { IsShowed: true, OnlyAnnounces: false, Remaining: < 0.05f }))
            is not null, limit: 20);
        Hero.Object.Position = FindPlace(mark!, depth);
        var before = Hero.Health();
        Wait(0.6f);
        Assert.Equal(isStruck, Hero.Health() < before);
    }

    /// <summary>His red outline tells that he will be struck where he stands, and nobody is struck without it.</summary>
    /// <param name="inside">Metres from the far end of the lane that a rush has marked to the hero's feet.</param>
    [Theory]
    [InlineData(0.3f, true)]
    [InlineData(0.08f, false)]
    [InlineData(-0.3f, false)]
    public void Whoever_stands_at_the_end_of_a_rush_is_struck_if_he_was_warned(float inside, bool isStruck)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var health = Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitX * 3.5f).Module<AttributesModule>().Hits;
        health.Value = health.MaxValue = 1e5f;
        ProjectileTarget? lane = null;
        Host.Until(() => (lane = BaseTarget.Shown.OfType<ProjectileTarget>()
            .FirstOrDefault(one => one is { IsShowed: true, OnlyAnnounces: false, Remaining: < 0.12f })) is not null, limit: 20);
        var (from, to) = (lane!._lineRenderer.Points[0], lane._lineRenderer.Points[1]);
        Hero.Object.Position = (to - Turn.Unit(to - from) * inside) with { Y = 0 };
        var before = Hero.Health();
        Wait(0.08f);
        Assert.Equal(isStruck, lane.MeansHero);
        Wait(0.8f);
        Assert.Equal(isStruck, Hero.Health() < before);
    }

    /// <summary>What a new player learns from the first boar of all is to be true, wherever he stops to look at it.</summary>
    /// <param name="walk">Seconds for which he has walked towards it.</param>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.9f)]
    [InlineData(1.2f)]
    public void The_first_rush_of_all_costs_whoever_stays_in_the_red_an_eighth_of_his_health(float walk)
    {
        Past.StartGame();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);
        var (full, blows) = (Hero.Health(), new List<Hit>());
        Hero.Module<HitableModule>().OnHit += blows.Add;
        Hold(Key.W, walk);
        var boar = Assert.Single(Living).Module<ChargeModule>();
        Host.Until(() => boar.IsRushing, limit: 8);
        Host.Until(() => !boar.IsRushing, limit: 2);
        Assert.IsType<ChargeAbility>(Assert.Single(blows).hitter);
        Assert.InRange(blows[0].damage / full, 0.1f, 0.15f);
    }

    /// <summary>The nearest to where he stands.</summary>
    private static Vector3 FindPlace(BaseTarget mark, float depth)
    {
        const float reach = 4, step = 0.04f;
        var (here, places) = (Hero.Object.Position, new List<Vector3>());
        for (var x = -reach; x <= reach; x += step)
            for (var z = -reach; z <= reach; z += step)
                if (here + new Vector3(x, 0, z) is var place && mark.Covers(place, step - depth) && !mark.Covers(place, -step - depth))
                    places.Add(place);
        return places.MinBy(place => Vector3.DistanceSquared(place, here));
    }
}
