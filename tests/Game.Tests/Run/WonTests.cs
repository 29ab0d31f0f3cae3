using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

public sealed class WonTests : RealOuting
{
    [Theory]
    [InlineData(0.5f)]
    [InlineData(2f)]
    public void Poison_after_the_boss(float wait)
    {
        var died = false;
        Begin(new Outing(6, Room: Outing.Arena));
        Wait(1);
        var health = Hero.Module<AttributesModule>().Hits;
        GameDeathController.OnPlayerDeath += () => died = true;
        Hero.Module<PoisonDOTModule>().Add("spore", 5, 5, 8);
        health.Value = 4 * wait;
        Kill(Living.Single());
        Host.Until(() => Focused is not null, limit: 30);
        Assert.Equal((false, "GameResult", false), (died, Focused, Focused == "GameResult" && Screen<GameResultController>().GameOver.Value));
    }
}
