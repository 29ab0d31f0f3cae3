/*
 * Fires projectiles of many kinds on a test range and checks where they fly, whom they strike and
 * what they leave behind. Shoot launches a single one of a given class, with a callback to set it
 * up, while Volley builds its shots from projectile data and an order that the test alters. Time
 * then moves on in steps chosen from speed and distance, and the range's lists of hits, marks,
 * bursts and blasts show the outcome. Shots are used again after they end, so some tests look at
 * what a former flight may have left on them.
 */
using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Abilities;

public class ProjectileTests
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(0, 3)]
    public void A_shot_ends_after_its_hits_or_at_the_wall(int hitsToDestroy, int struck)
    {
        // The creatures stand at 2, 4 and 6, the wall at 8, and one more creature behind it at 10.
        // A limit of 0 means none: the shot strikes all three and ends at the wall.
        using var range = new Shooter();
        for (var i = 1; i <= 3; i++)
            Arena.Creature(100).At(0, i * 2);
        Shooter.Wall(8, GameLayers.Wall);
        Arena.Creature(100).At(0, 10);
        var shot = range.Shoot<Projectile>(20, hitsToDestroy, set: shot => shot.HitEffectID = 0);
        // 0.6 seconds at speed 20 make 12 units, far enough to strike the creature at 10 if the
        // wall let the shot through.
        range.Wait(0.6f);
        Assert.Equal(struck, range.Hits.Count);
        Assert.Equal(1, Shooter.Bursts);
        range.Wait(0.5f);
        Assert.False(shot.Object.ActiveInScene);
        Assert.Empty(World.All<BaseHitEffect>());
    }

    [Fact]
    public void A_ricochet_turns_to_the_next_one_and_strikes_half_as_hard()
    {
        using var range = new Shooter();
        var (first, second, third) = (Arena.Creature(100).At(0, 3), Arena.Creature(100).At(2, 6), Arena.Creature(100).At(-1, 9));
        var shot = range.Shoot<Projectile>(ricochets: 2);
        range.Wait(2);
        // The strength halves at each turn: 1, 0.5, 0.25. With both ricochets used up the shot
        // ends at the third creature.
        Assert.Equal([(first, 1), (second, 0.5f), (third, 0.25f)], range.Hits);
        Assert.False(shot.Object.ActiveInScene);
    }

    [Theory]
    [InlineData(0, 0.18f, 1.8f)]
    [InlineData(1, 0.54f, -1.8f)]
    [InlineData(2, 0.9f, 1.8f)]
    public void Mirrors_throw_shots_back_as_often_as_they_may(int bounces, float seconds, float z)
    {
        using var range = new Shooter();
        Shooter.Wall(2, GameLayers.Mirror);
        Shooter.Wall(-2, GameLayers.Mirror);
        // The shot starts at 0 with speed 10 and turns 0.2 short of a mirror, at 1.8. The way
        // between the mirrors is then 3.6 units or 0.36 seconds, which gives 0.18, 0.54 and 0.9
        // for none, one and two bounces.
        var (start, end) = (Clock.Time, (Time: 0f, Z: 0f));
        range.Shoot<Projectile>(bounces: bounces, set: shot => shot.OnDestroyed = at => end = (Clock.Time, at.Z));
        range.Wait(2);
        Assert.Equal(seconds, end.Time - start, 0.07f);
        Assert.Equal(z, end.Z, 0.01f);
    }

    [Fact]
    public void A_shot_used_again_is_seen_heard_and_felt()
    {
        using var range = new Shooter();
        var foreign = World.Add(new SceneObject { Components = { new Trail() } }).Get<Trail>()!;
        var creature = Arena.Creature(100).At(0, 2);
        // The first flight gets a blast and a volume that fades out at its end. Neither may carry
        // over when the same object is shot again.
        var first = range.Shoot<Projectile>(set: shot => (shot.AOEOnDestroyData, shot.__destroyingVolumeCurve) = (new AOEData(), new Curve((0, 1), (1, 0))));
        range.Wait(1);
        var second = range.Shoot<Projectile>();
        Assert.Same(first, second);
        // The end of the first flight had silenced the shot and switched it off, so each of these
        // has to be restored, or the second would fly unheard, unseen or without touching
        // anything.
        Assert.Equal((1, true, true), (second._audioSource!.Volume, second._collider!.Enabled, second.Object.Get<Trail>()!.On));
        Assert.Null(second.AOEOnDestroyData);
        range.Wait(1);
        Assert.Equal([(creature, 1), (creature, 1)], range.Hits);
        // Ending a shot stops its own trail only; the unrelated one in the world stays on.
        Assert.Equal((false, true), (second.Object.Get<Trail>()!.On, foreign.On));
    }

    [Fact]
    public void Shots_vanish_without_a_trace_when_the_room_is_cleared()
    {
        using var range = new Shooter();
        Arena.Creature(100).At(0, 5);
        var bomb = range.Shoot<ThrowableProjectile>(set: Bomb);
        range.Wait(0.1f);
        Assert.Single(Shooter.Marks);
        range.ClearRoom();
        range.Wait(1);
        Assert.False(bomb.Object.ActiveInScene);
        // A cleared room takes the bomb away in flight. Its usual end, with burst and blast, must
        // not run, and its mark has to go too.
        Assert.Equal((0, 0, 0), (range.Hits.Count, Shooter.Bursts, Shooter.Blasts));
        Assert.Empty(Shooter.Marks);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(47)]
    public void A_bomb_comes_down_on_its_mark_however_fast_it_flies(float speed)
    {
        using var range = new Shooter();
        Vector3? landed = null;
        range.Shoot<ThrowableProjectile>(speed, set: bomb =>
        {
            Bomb(bomb);
            bomb.OnDestroyed = at => landed = at;
        });
        // The target is 5 units away, so the flight takes 5 / speed: about 1.67 seconds at 3 and
        // 0.11 at 47. This stops 0.03 seconds short of it, and the next wait goes 0.07 past it.
        range.Wait(5 / speed - 0.03f);
        Assert.Null(landed);
        range.Wait(0.1f);
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 0, 5), landed!.Value), 0.2f);
        Assert.Equal(1, Shooter.Blasts);
    }

    [Theory]
    [InlineData(ProjectileType.Bomb, 5)]
    [InlineData(ProjectileType.Grenade, 4.6f)]
    public void A_wall_stops_a_grenade_and_no_bomb(ProjectileType type, float landsAt)
    {
        using var range = new Shooter();
        Shooter.Wall(4.8f, GameLayers.Wall);
        var data = new ProjectileData { ProjectileType = type, Speed = 10 };
        // Both kinds get the same list of ignored layers, but only the bomb heeds it and lands at
        // 5 behind the wall. The grenade stops at 4.6, just before it.
        var thrown = Assert.Single(range.Volley(data, order => order with { IgnoredLayersForBomb = [GameLayers.Wall] }));
        Vector3? landed = null;
        thrown.OnDestroyed = at => landed = at;
        range.Wait(1);
        Assert.Equal(landsAt, landed!.Value.Z, 0.15f);
    }

    [Fact]
    public void A_meteor_follows_who_runs_and_leaves_its_mark_behind()
    {
        using var range = new Shooter();
        var runner = World.Add(new SceneObject { Position = new Vector3(3, 0, 0) });
        var data = new ProjectileData { ProjectileType = ProjectileType.Meteor, Speed = 20, TargetAreaRange = 1, HitEffectID = 0 };
        var meteor = Assert.Single(range.Volley(data, order => order with { To = runner.Position, Target = runner }));
        // The target runs on in mid-fall. The mark stays at 3, where it was first aimed, while the
        // meteor itself bends towards 6.
        range.Wait(0.2f);
        runner.Position = new Vector3(6, 0, 0);
        range.Wait(0.2f);
        Assert.Equal(3, Assert.Single(Shooter.Marks).Object.Position.X);
        range.Wait(0.14f);
        Assert.Equal(6, meteor.Object.Position.X, 0.2f);
        Assert.Equal((0, 0), (Shooter.Bursts, Shooter.Marks.Count()));
    }

    [Fact]
    public void A_boomerang_comes_home_and_the_lost_ones_end()
    {
        using var range = new Shooter();
        var data = new ProjectileData { ProjectileType = ProjectileType.Boomerang, Speed = 12 };
        var boomerang = range.Volley(data, order => order with { AttackRange = 6, BoomerangReturnPoint = range.Hero.Object })[0];
        var nova = range.Shoot<LightningNovaProjectile>(12, set: shot => (shot.ReturnDelay, shot.ReturnPoint) = (0.5f, World.Add(new SceneObject())));
        // 0.48 seconds at speed 12 make 5.76 units, just short of the range of 6 where the
        // boomerang turns.
        range.Wait(0.48f);
        Assert.Equal(6, boomerang.Object.Position.Z, 0.3f);
        // The point to return to disappears 0.02 seconds before the nova's delay is over. The shot
        // then has to end instead of waiting for a way back.
        nova.ReturnPoint!.Destroy();
        range.Wait(0.4f);
        Assert.False(nova.Object.ActiveInScene);
        range.Wait(0.5f);
        // The way out and back is 6 + 11 = 17 units, as the hero stands at -5. After 1.38 seconds
        // 16.56 of them are done, and the boomerang is about to arrive one unit above his
        // position.
        Assert.Equal(0, Vector3.Distance(range.Hero.Object.Position + Vector3.UnitY, boomerang.Object.Position), 0.5f);
    }

    [Fact]
    public void A_weaving_shot_sways_ever_wider_and_gets_as_far_as_a_straight_one()
    {
        using var range = new Shooter();
        var (weaving, straight) = (range.Shoot<ZigZagProjectile>(6), range.Shoot<Projectile>(6));
        var widest = new float[2];
        for (var i = 0; i < 100; i++)
        {
            range.Wait(0.02f);
            // The integer division sorts the frames by second: 0 to 49 go into the first slot, 50
            // to 99 into the second.
            widest[i / 50] = MathF.Max(widest[i / 50], MathF.Abs(weaving.Object.Position.X));
        }

        // The sway is added sideways and takes nothing from the speed ahead. Its width grows to
        // about 1 in the first second and 2 in the second.
        Assert.Equal(straight.Object.Position.Z, weaving.Object.Position.Z, 0.001f);
        Assert.InRange(widest[0], 0.5f, 1.02f);
        Assert.InRange(widest[1], 1.2f, 2.02f);
    }

    [Theory]
    [InlineData(ProjectileType.Shot)]
    [InlineData(ProjectileType.Bomb)]
    public void An_announced_volley_repeats_itself_and_no_other_dice(ProjectileType type)
    {
        using var range = new Shooter();
        var data = new ProjectileData { ProjectileType = type, Speed = 5 };
        var before = Dice.Rules.State;
        // The array fires both volleys here and only once. Left as a lazy query, each look at it
        // would shoot again, and the dice might be compared before a shot was fired.
        var volleys = Enumerable.Range(0, 2).Select(_ => Ways(range.Volley(data, order => order with
        {
            Count = 3,
            Angle = 15,
            RandomAngleOffset = 4,
            TargetOffset = 1,
            ChannelingSeed = 7,
        }))).ToArray();
        Assert.Equal(volleys[0], volleys[1]);
        Assert.Equal(3, volleys[0].Distinct().Count());
        // The offsets are drawn from the seed in the order, so the shared dice stand where they
        // stood before.
        Assert.Equal(before, Dice.Rules.State);

        // A bomb shows its scatter in the place it is thrown at, other shots in the direction they
        // face.
        static List<Vector3> Ways(List<BaseProjectile> shots) =>
            [.. shots.Select(shot => shot is ThrowableProjectile bomb ? bomb.TargetPosition : shot.Object.Forward)];
    }

    [Fact]
    public void A_volley_spreads_evenly_to_both_sides()
    {
        using var range = new Shooter();
        var shots = range.Volley(new ProjectileData { Speed = 5 }, order => order with { Count = 3, Angle = 15 });
        // A yaw may come as 345 instead of -15. Adding 180, taking the rest by 360 and subtracting
        // 180 brings it into the range from -180 to 180: 525 % 360 - 180 = -15.
        Assert.Equal([-15, 0, 15], shots.Select(shot => MathF.Round((shot.Object.Yaw + 180) % 360 - 180)));
    }

    /// <summary>
    /// Sets a target 5 units ahead; the landing test counts on that distance for its flight times.
    /// </summary>
    private static void Bomb(ThrowableProjectile bomb)
    {
        (bomb.TargetPosition, bomb.TargetAreaRange, bomb.HitEffectID) = (new Vector3(0, 0, 5), 2, 0);
        bomb.AOEOnDestroyData = new AOEData { Range = 2, ChannellingTime = 1 };
    }
}
