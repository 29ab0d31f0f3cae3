/*
 * Sets one carp or five before the hero and checks when a prowling carp bites, what brings it up,
 * and how many come for him at once. The tests start through Prowl, or through BeginIdle and
 * Ready, which leave a hero without skills before carps that can hardly die and whose abilities
 * are due. The first two tests go on only once the fin is below, since both are about how it comes
 * up again. Marks, fins and health are read afresh from the world after the steps that may have
 * changed them.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A carp goes below the floor and comes after the hero: a step aside is no answer, and neither is a plain shot.</summary>
public sealed class FinTests : QuietRoom
{
    /// <param name="runs">Seconds for which he runs away from it, from a moment after its mark has appeared.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0.3f, true)]
    [InlineData(1, false)]
    public void It_catches_whoever_stands_or_steps_aside_and_lies_gasping_if_he_keeps_running(float runs, bool isCaught)
    {
        const float reaction = 0.3f;
        var (carp, fin) = Prowl();
        var blows = Blows();
        Host.Until(() => IsMarked, limit: 6);
        Wait(reaction);
        // He runs from the side that the carp is on: D if it has the smaller X, otherwise A, also
        // when both are equal.
        var way = Devices.Of(carp.Object.Position.X < Hero.Object.Position.X ? Key.D : Key.A);
        way.IsPressed = runs > 0;
        Wait(runs);
        way.IsPressed = false;
        Host.Until(() => !fin.IsBelow, limit: 3);
        Wait(0.3f);
        // Just one of the two may hold: he is bitten and it does not stumble, or it misses and
        // does. A bite after which the carp stumbles would fail, too.
        Assert.Equal((isCaught, !isCaught), (blows.Exists(blow => blow.Hit.hitter == fin), carp.Module<DazeModule>().Stumbles));
    }

    [Theory]
    [InlineData("plain shot", false)]
    [InlineData("charged shot", true)]
    [InlineData("blade", true)]
    public void Only_a_blade_or_a_charged_shot_brings_it_up(string answer, bool comesUp)
    {
        var (carp, fin) = Prowl();
        var (bow, blade) = (Hero.Module<PlayerRangedWeaponCombatModule>(), Hero.Module<PlayerMeleeWeaponCombatModule>());
        var before = carp.Health();
        // The charged shot is played by calling the interruption itself, while blade and bow each
        // pass a hit of 100 through HandleHit.
        if (answer == "charged shot")
            carp.Module<DazeModule>().Interrupt(Vector3.UnitZ);
        else if (answer == "blade")
            blade.HandleHit(carp, new Hit(blade, carp.Object.Position, Vector3.UnitY, 100));
        else
            bow.HandleHit(carp, new Hit(bow, carp.Object.Position, Vector3.UnitY, 100));
        Host.Step();
        Assert.Equal((comesUp, comesUp), (!fin.IsBelow, carp.Module<DazeModule>().Stumbles));
        // Of a plain shot worth 100 the carp below the floor may feel 30 at most.
        if (!comesUp)
            Assert.InRange(before - carp.Health(), 0, 30);
    }

    /// <summary>He runs from one, and would run into the next. Whoever bites him meanwhile takes up room, too.</summary>
    [Fact]
    public void Of_many_only_one_at_a_time_comes_for_him()
    {
        BeginIdle();
        for (var i = -2; i <= 2; i++)
            Ready(Hero.Object.Position + new Vector3(i, 0, 5));
        var (most, below, came) = (0, 0, 0);
        for (var (end, before) = (Clock.Time + 20, 0); Clock.Time < end; Host.Step())
        {
            var marks = World.All<CircleAreaTarget>().Count(mark => mark is { IsShowed: true, Striker: EnemyCharacter });
            // Only a rise counts as a new attack: marks of 0, 1, 1, 0, 1 in successive steps add
            // up to two.
            came += Math.Max(marks - before, 0);
            before = marks;
            most = Math.Max(most, marks);
            below = Math.Max(below, Living.Count(one => Fin(one).IsBelow));
        }

        Assert.Equal(1, most);
        // At the fullest moment two to four of the five are below, so they do prowl together, but
        // not all of them.
        Assert.InRange(below, 2, 4);
        Assert.InRange(came, 5, 12);
    }

    private static bool IsMarked => World.All<CircleAreaTarget>().Exists(mark => mark is { IsShowed: true, Striker: EnemyCharacter });

    /// <summary>
    /// Single throws for a creature that has no such ability or has two, so whoever is counted in
    /// Living must be a carp.
    /// </summary>
    private static ProwlAbility Fin(EnemyCharacter carp) =>
        carp.Module<CreatureAbilitiesModule>().Slots.Select(slot => slot.Ability).OfType<ProwlAbility>().Single();

    /// <summary>Until nothing but its fin is seen.</summary>
    private (EnemyCharacter Carp, ProwlAbility Fin) Prowl()
    {
        BeginIdle();
        var carp = Ready(Hero.Object.Position + Vector3.UnitZ * 5);
        Host.Until(() => Fin(carp).IsBelow, limit: 8);
        return (carp, Fin(carp));
    }

    private void BeginIdle()
    {
        BeginAlone(new Outing(3) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        LetTheHeroEndureAll();
        Stand(new Vector3(0, 0, 5));
    }

    /// <summary>It lasts, and need not wait.</summary>
    private static EnemyCharacter Ready(Vector3 place)
    {
        var carp = Outing.Summon(CourtCarp, place);
        var health = carp.Module<AttributesModule>().Hits;
        // Assigned from the right: the maximum is raised before the health is filled up to it.
        health.Value = health.MaxValue = 1e6f;
        carp.Module<CreatureAbilitiesModule>().Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        return carp;
    }
}
