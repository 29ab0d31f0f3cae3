using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Whom the hero chooses among several, by himself or by the player's steps.</summary>
public sealed class AimChoiceTests : HeroOuting
{
    /// <summary>He stands at his elbow, or before the last of his guard. Once that has fallen he is the one.</summary>
    [Theory]
    [InlineData(1.5f, 90)]
    [InlineData(3, 0)]
    public void No_shot_is_wasted_on_a_captain_while_his_last_guard_is_in_reach(float distance, float aside)
    {
        var waves = BeginFight(3, FightShape.Captain);
        LeaveNothingToChance();
        Hero.Harden();
        Host.Until(() => Living.Exists(static one => one.LeadsTheRoom), limit: 3);
        Wait(1);
        while (waves.Guard.Count > 1)
            Kill(waves.Guard[0]);
        var (captain, guard, way) = (Living.Single(static one => one.LeadsTheRoom), waves.Guard[0], StandBeforeLane());
        var here = Hero.Object.Position;
        guard.Module<AttributesModule>().Hits.Value = guard.Module<AttributesModule>().Hits.MaxValue = 1e5f;
        var (aim, eyes) = (Hero.Module<ChargeAimModule>(), Hero.Module<NearestEnemyModule>());
        Stay(1);
        var shotAt = eyes.Enemy;
        Devices.Of(Key.Space).IsPressed = true;
        Stay(1);
        Assert.Equal((guard, guard), (aim.Target, shotAt));
        Kill(guard);
        Stay(1.5f);
        Assert.Equal(captain, aim.Target);

        void Stay(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
            {
                Hero.At(here.X, here.Z);
                captain.Object.Position = here + Vector3.Transform(way * distance, Turn.ByYaw(aside));
                if (guard.IsAlive)
                    guard.Object.Position = here + way * 5.5f;
            }
        }
    }

    /// <summary>The player holds a way beside which somebody stands, and another one runs across that way.</summary>
    [Fact]
    public void Whoever_runs_across_the_way_that_he_holds_does_not_draw_the_line_off()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        var (meant, runner) = (At(-35), At(100));
        (Devices.Of(Key.D).IsPressed, Devices.Of(Key.Space).IsPressed) = (true, true);
        for (var passed = 0f; passed < 2; passed += Clock.Delta)
        {
            Hero.At(place.X, place.Z);
            runner.Object.Position = PlaceAt(100 - 60 * passed);
            Host.Step();
            if (passed > 0.5f)
                Assert.Equal(meant, aim.Target);
        }

        Character At(float aside)
        {
            var one = Dummy(place);
            one.Object.Get<GroundAgent>()!.Enabled = false;
            one.Object.Position = PlaceAt(aside);
            return one;
        }

        Vector3 PlaceAt(float aside) => place + Vector3.Transform(Vector3.UnitX * 7, Turn.ByYaw(aside));
    }
}
