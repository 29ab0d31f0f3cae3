using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Game.Tests.Run;

/// <summary>How a boss falls.</summary>
public sealed class BossEndTests : BossOuting
{
    /// <summary>The hero stands in his mark, and a moment later it would strike.</summary>
    [Theory]
    [InlineData(OldGate, false)]
    [InlineData(OldGate, true)]
    [InlineData(LowestLamp, false)]
    [InlineData(LowestLamp, true)]
    public void A_blow_that_a_boss_has_announced_does_not_come_once_he_has_fallen(int dungeon, bool falls)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Get<BonusesModule>(DIConstants.Player).AddMod("Clumsy", BonusType.Dodge, -1);
        Host.Until(() => Heal() && BaseTarget.Shown.Exists(static mark =>
            mark is { IsShowed: true, Remaining: < 0.1f, Striker: EnemyCharacter { Boss: true } } && mark.Covers(Hero.Object.Position, 0)), limit: 30);
        var (life, before) = (Hero.Module<AttributesModule>().Hits, Hero.Module<AttributesModule>().Hits.Value);
        if (falls)
            Kill(Boss);
        Wait(1);
        Assert.Equal(falls, life.Value == before);
    }
}
