/*
 * Checks how creatures and traps put pressure on the hero: nobody idles between shots, shooters
 * come close enough to be struck, bouncing shots are aimed one at a time, and the start of a run
 * is free of traps. The fights are sampled frame by frame on a bare piece of ground with a hero
 * who endures everything. Where a check could pass because nothing happened at all, a count at the
 * end proves that there was something to see.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Creatures press the hero, and one tells at a glance who strikes next.</summary>
public sealed class PressTests : RealOuting
{
    [Theory]
    [InlineData(Footman, CreatureQuality.Common)]
    [InlineData(Footman, CreatureQuality.Elite)]
    [InlineData(Glint, CreatureQuality.Elite)]
    [InlineData(Cantor, CreatureQuality.Common)]
    public void Whoever_waits_for_his_next_shot_does_not_stand_there_like_furniture(int kind, CreatureQuality quality)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.At(0, 4);
        var pack = Enumerable.Range(0, 3).Select(i => Outing.Summon(kind, new Vector3(2 * i - 2, 0, 8.5f), quality)).ToList();
        Wait(2);
        // Each creature has its own count of seconds without a deed, and the longest of all is
        // kept.
        var (stood, longest) = (new float[pack.Count], 0f);
        for (var end = Clock.Time + 12; Clock.Time < end; Host.Step())
            foreach (var (i, one) in pack.Index())
            {
                var acts = one.Module<MovementModule>().InMovement || one.Module<RangedWeaponCombatModule>().IsAttacking
                    || one.Module<CreatureAbilitiesModule>().IsCasting || one.Module<DazeModule>().IsDazed;
                // Any deed sets the count back to zero, otherwise the frame's time is added.
                // Standing for 0.5 seconds, moving, then standing for 0.3 leaves 0.5 as the
                // longest.
                longest = Math.Max(longest, stood[i] = acts ? 0 : stood[i] + Clock.Delta);
            }

        Assert.InRange(longest, 0, 0.7f);
    }

    /// <summary>Whoever stops for a shot of his own has somebody to shoot at.</summary>
    [Theory]
    [InlineData(Glint)]
    [InlineData(Cantor)]
    public void Nobody_shoots_from_where_the_hero_is_more_than_a_step_from_striking_him(int kind)
    {
        const float step = 0.8f;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var reach = Hero.Controller.GetModule<BaseEnemyModule>()!.Reach;
        // It starts two units outside the hero's reach, so it has to walk up before it may shoot.
        var one = Outing.Summon(kind, new Vector3(0, 0, 3 + reach + 2));
        var deeds = one.Module<CreatureAbilitiesModule>();
        for (var shots = 0; shots < 2; shots++)
        {
            // Measured in the frame in which the deed begins; the wait below lets it end, so that
            // the second round sees a new one.
            Host.Until(() => deeds.IsBusy, limit: 8);
            Assert.InRange(Vector3.Distance(one.Object.Position, Hero.Object.Position), 0, reach + step);
            Host.Until(() => !deeds.IsBusy, limit: 5);
        }
    }

    /// <summary>And of it only the way to the hero is seen, and of those that fly only one is bright.</summary>
    [Fact]
    public void Of_those_whose_shots_bounce_one_aims_at_a_time()
    {
        EnterAlone(new Outing(2, GameDifficulty.Hard) { Piece = "Ground 0" });
        // Without his behaviour tree the hero does not act by himself and disturb the aiming.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        LetTheHeroEndureAll();
        Hero.At(0, 4);
        for (var i = 0; i < 4; i++)
            Outing.Summon(Glint, new Vector3(2 * i - 3, 0, 8));
        var (aimed, flown) = (new HashSet<Actor?>(), 0);
        for (var frame = 0; frame < 1200; frame++, Host.Step())
        {
            // Lines of the hero's own shots are left out.
            var lines = World.All<ProjectileTarget>().FindAll(static one => one is { IsShowed: true, IsHeros: false });
            Assert.InRange(lines.Count, 0, 1);
            aimed.UnionWith(lines.Select(static line => line.Striker));
            // The line may have only as many parts as lead to the hero, but at least one: what
            // comes after a later bounce is not drawn.
            Assert.All(lines, static line => Assert.Equal(Math.Max(HerosWay.PartTo(line._lineRenderer), 1), line._lineRenderer.Parts));
            var ways = World.All<WayAhead>().FindAll(static way => way._line is { On: true, Strength: > 0.9f });
            // Counts all that are lit, however faint, whereas the list above holds only the bright
            // ones.
            flown = Math.Max(flown, World.All<WayAhead>().Count(static way => way._line.On));
            Assert.InRange(ways.Count, 0, 2); // for a moment one fades as the next one grows bright
        }

        // At least two of the four have aimed, so the turn passes on and does not stay with one.
        Assert.InRange(aimed.Count, 2, 4);
        Assert.InRange(flown, 1, 4);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void No_trap_reaches_the_hero_where_his_run_begins(int dungeon)
    {
        const float walk = 7;
        Begin(new Outing(dungeon, GameDifficulty.Medium) { IsFresh = true, Run = 1 });
        var traps = 0;
        for (var run = 2; run < 7; run++)
        {
            // Looks at the run begun last, before GoOn starts the next, so runs 1 to 5 are
            // checked. Marks that are inactive count too, since their traps may strike later.
            Assert.DoesNotContain(World.All<TrapMark>(inactiveToo: true), mark => mark.Covers(Hero.Object.Position, walk));
            traps += World.All<Trap>().Count;
            GoOn(new Outing(dungeon, GameDifficulty.Medium) { IsFresh = true, Run = run });
        }

        // Without a single trap in these runs the check above would prove nothing.
        Assert.NotEqual(0, traps);
    }

    /// <summary>So those whom he knows by then are met anew.</summary>
    [Fact]
    public void In_the_second_half_of_a_run_somebody_helps_the_others_from_the_first_wave_on()
    {
        Begin(new Outing(3, GameDifficulty.Medium, Room: 6) { Run = 0 });
        var waves = Get<MapEnemiesModule>().WaveEnemySpawner!;
        // The prepared spawns of the first wave are read directly, so no fight is needed.
        Assert.Contains(waves.GetWave(0)!.PreparedSpawns, static spawn => spawn.CreatureQuality == CreatureQuality.Bearer);
    }
}
