using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Run;

/// <summary>With whom a charged shot begins.</summary>
public sealed class AimBeginsTests : HeroOuting
{
    /// <summary>He saw the signs of a goat on the floor, pointed at them and charged, and the shot went to a frog.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_appears_where_he_points_is_meant_but_not_one_who_walks_there(bool appears)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        var (frog, there) = (Fixed(place + Vector3.UnitX * 3), place + Vector3.UnitZ * 4);
        var goat = appears ? null : Fixed(place - Vector3.UnitX * 5);
        Devices.MousePosition = Project(there);
        Devices.Of(Key.Space).IsPressed = true;
        Stay();
        Assert.Equal(frog, aim.Target);
        goat ??= Fixed(there);
        goat.Object.Position = there;
        Stay();
        Assert.Equal(appears ? goat : frog, aim.Target);

        void Stay()
        {
            for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }
    }

    /// <summary>The crowd stands in a file on the other side.</summary>
    [Fact]
    public void A_shot_goes_through_a_crowd_and_not_to_a_lone_one_at_his_elbow()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        Hero.Module<SparksModule>().LightAll();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var place = Hero.Object.Position;
        var lone = Fixed(place - Vector3.UnitX * 1.5f);
        for (var i = 0; i < 3; i++)
            Fixed(place + Vector3.UnitX * (3 + i));
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.5f);
        Assert.NotEqual(lone, Hero.Module<ChargeAimModule>().Target);
    }
}
