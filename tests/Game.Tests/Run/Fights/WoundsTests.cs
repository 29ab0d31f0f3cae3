/*
 * Strikes an armoured hero once for 10 points and checks, for each difficulty, what the armour
 * loses and whether his health stays full.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Game.Tests.Run;

public sealed class WoundsTests : QuietRoom
{
    [Theory]
    [InlineData(GameDifficulty.Easy, 10)]
    [InlineData(GameDifficulty.Medium, 6)]
    [InlineData(GameDifficulty.Hard, 5)]
    public void From_Medium_on_armour_softens_a_blow_and_does_not_swallow_it(GameDifficulty difficulty, float absorbed)
    {
        BeginAlone(new Outing(3, difficulty));
        var armour = Get<ArmorModule>(DIConstants.Player).Hits;
        Get<HolyShieldModule>(DIConstants.Player).Hits.Value = 0;
        Hero.Module<GraceModule>()._danger = 1; // each dungeon has its own
        (armour.MaxValue, armour.Value) = (100, 100);
        Hero.GetHit(new Hit(null, Hero.Object.Position, Vector3.UnitY, 10, canBeDodged: false), out _);
        // On Medium the armour ends at 94, so health must have lost something; on Easy it takes
        // all 10.
        Assert.Equal((100 - absorbed, absorbed == 10), (armour.Value, Health.IsFull));
    }
}
