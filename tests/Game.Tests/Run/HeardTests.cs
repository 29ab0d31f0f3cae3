using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Data;

namespace Game.Tests.Run;

/// <summary>What a player hears of a fight whose picture he does not see.</summary>
public sealed class HeardTests : RealOuting
{
    private const int Rootboar = 102, Lampmoth = 105;

    [Theory]
    [InlineData(Rootboar, 1.5f, "bite")]
    [InlineData(Lampmoth, 5, "spit")]
    public void Creatures_strike_and_shoot_with_sounds_of_their_own(int creature, float distance, string sound)
    {
        Begin(new Outing(2));
        ClearRoom();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Outing.Summon(creature, Hero.Object.Position + Vector3.UnitZ * distance);
        var ears = new Ears();
        Host.Until(() => ears.Count(sound) == 2, limit: 20);
    }

    [Fact]
    public void The_heart_beats_once_a_second_while_little_health_is_left()
    {
        Begin(new Outing(2));
        ClearRoom();
        Wait(3);
        var (ears, health) = (new Ears(), Hero.Module<AttributesModule>().Hits);
        Wait(2);
        Assert.Equal(0, ears.Count("heartbeat"));

        health.Value = 0.2f * health.MaxValue;
        Wait(4);
        Assert.Equal(4, ears.Count("heartbeat"));

        health.Value = health.MaxValue;
        Wait(2);
        Assert.Equal(4, ears.Count("heartbeat"));
    }
}
