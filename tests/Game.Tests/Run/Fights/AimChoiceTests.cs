using Game.Tests.Characters;
using Playing;
using Quendal.Characters;

namespace Game.Tests.Run;

/// <summary>Whom a charged shot is meant for among several, by the player's steps.</summary>
public sealed class AimChoiceTests : HeroOuting
{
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
