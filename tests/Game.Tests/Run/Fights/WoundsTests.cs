using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>From Medium on a wound lasts as long as the fight does, whatever protects and heals the hero.</summary>
public sealed class WoundsTests : QuietRoom
{
    private static Image Coming => World.First<HeroVitalsView>()!._coming;

    /// <param name="atOnce">The share of what a potion heals.</param>
    [Theory]
    [InlineData(GameDifficulty.Easy, 1)]
    [InlineData(GameDifficulty.Medium, 0.3f)]
    [InlineData(GameDifficulty.Hard, 0.2f)]
    public void Little_comes_back_in_a_fight_and_the_rest_once_the_room_is_won(GameDifficulty difficulty, float atOnce)
    {
        Begin(new Outing(3, difficulty));
        LetTheHeroEndureAll();
        var wounded = Health.Value = Health.MaxValue / 4;
        var potion = 0f;
        Hero.Module<HealModule>().OnHealed += amount => potion += amount;
        Hero.Module<HealModule>().HealFromPotion();
        var inFight = Health.Value - wounded;
        Assert.Equal(atOnce < 1, Coming.Fill > Health.Progress);
        Get<MapEnemiesModule>().KillAllEnemies(includeBreakUpEnemies: true);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 5);
        Assert.Equal(atOnce, inFight / potion, tolerance: 0.02f);
        Assert.Equal((wounded + potion, 0), (Health.Value, Coming.Fill));
    }

    [Fact]
    public void Whoever_falls_loses_what_was_still_to_come()
    {
        Begin(new Outing(3, GameDifficulty.Hard));
        Health.Value = Health.MaxValue / 4;
        Hero.Module<HealModule>().HealFromPotion();
        Assert.True(Hero.Module<HealModule>().Coming.Value > 0);
        Kill(Hero);
        Assert.Equal(0, Hero.Module<HealModule>().Coming.Value);
    }
}
