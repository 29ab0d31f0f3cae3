using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Data;

namespace Game.Tests.Run;

/// <summary>How many creatures a player has to deal with at a time, and how near they stand.</summary>
public sealed class CrowdingTests : RealOuting
{
    /// <summary>Without pocketers, which come when they like.</summary>
    private static List<EnemyCharacter> Fighters => Living.FindAll(creature => !creature.IsTreasureGoblin);

    [Fact]
    public void A_wave_comes_when_the_one_before_it_is_nearly_beaten_and_never_fills_the_room_too_much()
    {
        Begin(new Outing(4, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        var first = Fighters.Count;
        Assert.InRange(first, 8, 12);
        for (var second = 0; second < 40; second++)
        {
            Wait(1);
            Assert.Equal(first, Fighters.Count);
        }

        Fighters.Skip(first / 4).ToList().ForEach(Kill);
        Wait(2);
        Assert.InRange(Fighters.Count, 8, 14);
    }

    /// <summary>He does not strike back either.</summary>
    private static void LetTheHeroEndureAll()
    {
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var health = Hero.Module<AttributesModule>().Hits;
        health.MaxValue = 1e6f;
        health.Value = health.MaxValue;
    }
}
