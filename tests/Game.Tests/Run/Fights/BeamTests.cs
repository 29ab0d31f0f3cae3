using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Two draughts sweep a beam of light over the floor between them.</summary>
public sealed class BeamTests : QuietRoom
{
    private const int Draught = 305;

    /// <param name="aside">Metres by which he leaves its way, which is longer than that to either side.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(5, false)]
    public void It_strikes_whoever_stays_in_its_way_once_and_nobody_who_has_gone_round_its_end(float aside, bool strikes)
    {
        var pair = Meet(count: 2);
        var (blows, here) = (Blows(), Hero.Object.Position);
        Host.Until(() => Beam is not null, limit: 8);
        var seen = Clock.Time;
        Wait(0.5f);
        Stand(here + Vector3.UnitX * aside);
        Host.Until(() => Beam is null, limit: 8);
        var struck = blows.FindAll(blow => blow.Hit.hitter is BeamAbility);
        Assert.Equal(strikes ? 1 : 0, struck.Count);
        Assert.InRange(Clock.Time - seen, 1.5f, 5);
        Assert.All(pair, one => Assert.False(one.Module<DazeModule>().Stumbles));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void If_one_of_them_falls_the_other_sees_stars(int fallen)
    {
        var pair = Meet(count: 2);
        Host.Until(() => Beam is not null, limit: 8);
        Wait(0.5f);
        Kill(pair[fallen]);
        Host.Step(2);
        Assert.Equal((true, true), (Beam is null, pair[1 - fallen].Module<DazeModule>().Stumbles));
    }

    [Fact]
    public void One_alone_has_none()
    {
        Meet(count: 1);
        for (var end = Clock.Time + 6; Clock.Time < end; Host.Step())
            Assert.Null(Beam);
    }

    private static ProjectileTarget? Beam => World.All<ProjectileTarget>().Find(mark => mark is { IsShowed: true, OnlyAnnounces: false });

    private List<EnemyCharacter> Meet(int count)
    {
        BeginAlone(new Outing(3) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        LetTheHeroEndureAll();
        Stand(new Vector3(0, 0, 4));
        var pair = Enumerable.Range(0, count).Select(i => Outing.Summon(Draught, Hero.Object.Position + new Vector3(3 * i - 1.5f, 0, 5))).ToList();
        foreach (var one in pair)
            one.Module<CreatureAbilitiesModule>().Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        return pair;
    }
}
