using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>A rare card costs half the murk that the hero can bear: the next fight has to show it.</summary>
public sealed class RareCardTests : RealOuting
{
    private const int DeepCut = 3000, LightningStrike = 3003, KillersEye = 3005, FireOrbs = 3007, FrostMeteors = 3014, LightningMeteors = 3016;

    [Theory]
    [InlineData(DeepCut)]
    [InlineData(LightningStrike)]
    [InlineData(KillersEye)]
    [InlineData(FireOrbs)]
    [InlineData(FrostMeteors)]
    [InlineData(LightningMeteors)]
    public void A_group_of_creatures_loses_at_least_a_fifth_more_to_it(int card)
    {
        EnterAlone(new Outing(3)); // from Medium on he would pay for standing there
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        World.All<DestructibleMapObject>().ForEach(thing => thing.Object.Destroy());
        Hero.At(0, 7);
        var before = LostInHalfAMinute();
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(card, 0), ignoreAnalytics: true);
        Assert.InRange(LostInHalfAMinute() / before, 1.2f, 1.8f);
    }

    private float LostInHalfAMinute()
    {
        List<EnemyCharacter> group = [.. new Vector3[] { new(0, 0, 9.2f), new(1.6f, 0, 8), new(-1.6f, 0, 8), new(0, 0, 4.8f) }.Select(Dummy)];
        Wait(30);
        var lost = group.Sum(creature => 1e5f - creature.Health());
        group.ForEach(Kill);
        Wait(3);
        return lost;
    }
}
