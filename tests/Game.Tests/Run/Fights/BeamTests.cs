/*
 * Tests the beam that two Draughts sweep between them, its marks on the floor, and how it ends.
 * Meet prepares the room, an enduring hero and casters whose abilities are ready at once, and the
 * Beam property looks up the live mark in the world on each call. The tests therefore wait until
 * Beam is there, act, and wait for it to vanish or read its line renderer.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Two draughts sweep a beam of light over the floor between them.</summary>
public sealed class BeamTests : QuietRoom
{
    /// <param name="aside">Metres by which he leaves its way, which is longer than that to either side.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(5, false)]
    public void It_strikes_whoever_stays_in_its_way_once_and_nobody_who_has_gone_round_its_end(float aside, bool strikes)
    {
        var pair = Meet(count: 2);
        // Both are taken before the beam exists: the list goes on filling as blows fall, and the
        // place is the one that the beam is aimed at.
        var (blows, here) = (Blows(), Hero.Object.Position);
        Host.Until(() => Beam is not null, limit: 8);
        var seen = Clock.Time;
        Wait(0.5f);
        Stand(here + Vector3.UnitX * aside);
        Host.Until(() => Beam is null, limit: 8);
        // Only blows of the beam are counted, so other strikes of the two cannot spoil the number.
        var struck = blows.FindAll(blow => blow.Hit.hitter is BeamAbility);
        Assert.Equal(strikes ? 1 : 0, struck.Count);
        Assert.InRange(Clock.Time - seen, 1.5f, 5);
        Assert.All(pair, one => Assert.False(one.Module<DazeModule>().Stumbles));
    }

    /// <summary>
    /// Each of the two is felled in turn, as the beam must not depend on the one who happened to
    /// begin it. Two steps are enough for it to vanish and for the other to stumble.
    /// </summary>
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

    [Theory]
    [InlineData(Draught, 2)]
    [InlineData(Taper, 1)]
    public void The_floor_is_shaded_where_it_is_going_to_sweep(int creature, int count)
    {
        var casters = Meet(count, creature);
        ProjectileTarget? beam = null;
        Host.Until(() =>
        {
            // a taper does so only from afar, at whoever has stood there for long
            if (count == 1)
                casters[0].At(0, 9);
            // The mark is kept in beam while it is searched for, since the test follows this one
            // to the end. Unlike the Beam property, the search also takes marks that only
            // announce.
            return (beam = World.All<ProjectileTarget>().Find(mark => mark is { IsShowed: true, _lineRenderer.Next.Count: > 0 })) is not null;
        }, limit: 24);
        var line = beam!._lineRenderer;
        Host.Until(() => line.Full > 0.9f, limit: 2);
        // This makes sure that the moment was caught before the sweep, or the line would already
        // have moved and seen would not be its starting place.
        Assert.True(line.Full < 1);
        var (seen, next) = (line.Points[1], line.Next[1].To);
        Host.Until(() => line.Full >= 1, limit: 1);
        Wait(0.3f);
        // The far end of the line has to move towards the place that was announced for it, with at
        // most 30 degrees between the two directions.
        Assert.InRange(Turn.Angle(line.Points[1] - seen, next - seen), 0, 30);
    }

    /// <summary>All of it was red from the beginning, under a bomb that burst long before the beam came.</summary>
    [Fact]
    public void Of_what_it_sweeps_only_that_is_filled_which_it_reaches_next_and_nothing_while_another_blow_comes_first()
    {
        Meet(count: 2);
        Host.Until(() => Beam is not null, limit: 8);
        Wait(0.3f);
        var line = Beam!._lineRenderer;
        Assert.InRange(line.Reached, 0.1f, 0.5f);
        BaseAreaTarget bomb = null!;
        // The mark arrives through the callback, which sets it up before it is shown. Its 0.6
        // seconds are longer than the 0.2 waited next, so it still lies ahead when the line is
        // read.
        Get<TargetFactory>().CreateAreaTargetAsync(Hero.Object.Position, Quaternion.Identity, mark =>
        {
            (bomb, mark.Range, mark.Angle, mark.Remaining) = (mark, 1.5f, 360, 0.6f);
            mark.Show();
        }, AimMarkers.Circle);
        Wait(0.2f);
        Assert.Equal((0, 1), (line.Reached, bomb.Due));
        bomb.Hide();
        // Hiding the bomb must give the beam its filling back, which shows that it was only held
        // back and not lost.
        Wait(0.2f);
        Assert.InRange(line.Reached, 0.1f, 0.6f);
    }

    [Fact]
    public void One_alone_has_none()
    {
        Meet(count: 1);
        for (var end = Clock.Time + 6; Clock.Time < end; Host.Step())
            Assert.Null(Beam);
    }

    /// <summary>
    /// Marks that only announce are left out, so this is null until a beam really sweeps.
    /// </summary>
    private static ProjectileTarget? Beam => World.All<ProjectileTarget>().Find(mark => mark is { IsShowed: true, OnlyAnnounces: false });

    private List<EnemyCharacter> Meet(int count, int creature = Draught)
    {
        BeginAlone(new Outing(3, GameDifficulty.Medium) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LevelFloor();
        LetTheHeroEndureAll();
        Stand(new Vector3(0, 0, 4));
        // They stand 5 before the hero, at -1.5 and 1.5 to the sides, so that he is in the middle
        // of what lies between them. One alone stands at -1.5.
        var pair = Enumerable.Range(0, count).Select(i => Outing.Summon(creature, Hero.Object.Position + new Vector3(3 * i - 1.5f, 0, 5))).ToList();
        foreach (var one in pair)
        {
            var health = one.Module<AttributesModule>().Hits;
            health.Value = health.MaxValue = 1e6f;
            // Each ability counts as fully rested, so the tests need not wait for the first
            // cooldown.
            one.Module<CreatureAbilitiesModule>().Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        }

        return pair;
    }
}
