/*
 * Checks that creatures don't leave a waiting hero without an opponent: those who strike from afar
 * must come within his reach, and those who rush must hit him. Each test calls Meet first, and
 * then summons one untamed creature that acts by itself.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>A fight never goes still: whoever fights the hero can be struck by him, and means what he announces.</summary>
public sealed class StillFightTests : QuietRoom
{
    private const int Rootboar = 102, Picker = 202, Fusekeeper = 203, Overseer = 208, DustPage = 301, Mirror = 306, Snuffer = 308, Torchbearer = 313;

    /// <summary>The third hero has the shortest reach.</summary>
    [Theory]
    [InlineData(Fusekeeper)]
    [InlineData(Overseer)]
    [InlineData(Mirror)]
    [InlineData(Snuffer)]
    [InlineData(Torchbearer)]
    public void Whoever_strikes_from_afar_comes_to_where_a_hero_who_waits_can_answer(int kind)
    {
        Meet(new Outing(3, GameDifficulty.Medium, Hero: 3) { Piece = "Ground 0" });
        var eyes = Hero.Module<BaseEnemyModule>();
        var one = Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * (eyes.Reach + 1.2f));
        one.Module<BaseEnemyModule>().ApplyLongDetectionRange();
        var (idle, all) = (0f, 12f);
        // Adds up the length of the steps in which he has no enemy to answer. Of 12 seconds fewer
        // than 3.5 may pass like that, the approach included.
        for (var end = Clock.Time + all; Clock.Time < end; Host.Step())
            idle += eyes.Enemy is null ? Clock.Delta : 0;
        Assert.True(idle < 3.5f, $"{idle} {one.Object.Position} {Hero.Object.Position} {eyes.Reach} {eyes.RoundIsActive} {one.IsAlive} {one.Module<BaseEnemyModule>().Enemy}");
    }

    /// <summary>From too far away it comes nearer first.</summary>
    [Theory]
    [InlineData(Rootboar)]
    [InlineData(Picker)]
    [InlineData(DustPage)]
    public void A_rush_at_a_hero_who_stands_there_reaches_him(int kind)
    {
        Meet(new Outing(3, GameDifficulty.Medium) { Piece = "Ground 0" });
        var one = Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 8.5f);
        var (rush, blows) = (one.Module<CreatureAbilitiesModule>(), Blows());
        Host.Until(() => rush.IsCasting, limit: 12);
        // Forgets what struck him before the rush, so that only a blow after its start can count.
        blows.Clear();
        // There is no Assert here: the test relies on Until to fail when 2.5 seconds pass without
        // a blow from the rush.
        Host.Until(() => blows.Exists(blow => blow.Hit.hitter is ChargeAbility), limit: 2.5f);
    }

    /// <summary>
    /// Leaves the hero standing without his abilities and with the traps off, so that neither can
    /// hurt the creature or keep it away.
    /// </summary>
    private void Meet(Outing outing)
    {
        BeginAlone(outing);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        Stand(new Vector3(0, 0, 2));
    }
}
