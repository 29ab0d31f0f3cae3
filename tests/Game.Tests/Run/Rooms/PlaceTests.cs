/*
 * Tries the hazards of single grounds on a hero or on creatures put at measured spots. BeginAlone
 * empties the room first, so that a blow can be put down to the ground; GroundSearch supplies a
 * piece that has the wanted sign. Offsets are taken from the hazard's own object, and time runs
 * through Host.Step, Wait or Host.Until. Blows only records hits from its call on, so it is called
 * before the hazard is provoked.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What decides the fight of a ground: it is survived by whoever minds it, and is worth leading creatures there.</summary>
public class PlaceTests : QuietRoom
{
    /// <summary>Metres a second at which everybody gets across.</summary>
    private const float Pace = 3;

    [Fact]
    public void A_bridge_carries_whoever_goes_across_and_throws_ashore_whoever_stays_on_it()
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Bridge) });
        var (bridge, blows) = (World.ByName("Bridge")!.Position, Blows());
        // He is moved by hand, 3 metres a second over 4.8 metres, which makes about 1.6 seconds on
        // the bridge. The three seconds ashore afterwards would bring out a blow that comes late.
        for (var z = -2.4f; z < 2.4f; z += Pace * Clock.Delta)
        {
            Hero.At(bridge.X, bridge.Z + z);
            Host.Step();
        }

        Stand(bridge + 4 * Vector3.UnitZ);
        Wait(3);
        Assert.Empty(blows);

        // After 1.6 seconds there is a mark but no blow, and by 2.8 seconds exactly one. He stood
        // 0.3 past the middle and must end more than a cell beyond it, so the throw carries him
        // off the bridge.
        Stand(bridge + 0.3f * Vector3.UnitZ);
        Wait(1.6f);
        Assert.Empty(blows);
        Assert.Contains(TrapMark.Shown, mark => mark.Covers(bridge, 0));
        Wait(1.2f);
        Assert.Single(blows);
        Assert.True(Hero.Object.Position.Z > bridge.Z + Plan.Cell);
    }

    [Fact]
    public void Two_creatures_that_crowd_on_a_bridge_sink_with_it()
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Bridge) });
        LetTheHeroEndureAll(); // nor does he drive them off
        var bridge = World.ByName("Bridge")!.Position;
        var crowd = new[] { -0.7f, 0.7f }.Select(z => Dummy(bridge + z * Vector3.UnitZ)).ToList();
        crowd.ForEach(one => one.Module<BaseEnemyModule>().Enemy = Hero);
        Wait(1.6f);
        // Between a quarter and a half of their health is gone after 1.6 seconds, a time in which
        // the hero alone on a bridge is not yet struck.
        Assert.All(crowd, one => Assert.InRange(one.Health() / one.Module<AttributesModule>().Hits.MaxValue, 0.5f, 0.75f));
    }

    /// <summary>The half that it is about to sweep is marked for more than a second.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 3)]
    public void A_pipe_sweeps_one_side_after_the_other_and_never_meets_who_changes_sides_with_it(bool changesSides, int struck)
    {
        BeginAlone(new Outing(4) { Piece = GroundSearch.GroundWith(4, Signs.Sweeper) });
        LetTheHeroEndureAll();
        var (pipe, blows) = (World.ByName("Sweeping pipe")!.Position, Blows());
        var side = -1;
        // The hero is put back in his place at every step, 2.2 metres from the pipe, so nothing
        // can push him out of reach. The mark is tested where he stands now: if it covers side -1,
        // he is at side 1 within the same pass. Staying put costs him three blows in 33 seconds.
        for (var end = Clock.Time + 33; Clock.Time < end; Host.Step())
        {
            var place = pipe + side * 2.2f * Vector3.UnitZ;
            if (changesSides && TrapMark.Shown.Exists(mark => mark.Covers(place, 0)))
                side = -side;
            Hero.At(pipe.X, pipe.Z + side * 2.2f);
        }

        Assert.Equal(struck, blows.Count);
    }

    [Fact]
    public void Wind_blows_creatures_over_the_edge_and_hurts_the_hero_once_he_knows_it()
    {
        BeginAlone(new Outing(6) { Piece = GroundSearch.GroundWith(6, Signs.Gust) });
        var (wind, blows) = (World.ByName("Wind over the edge")!, Blows());
        // The creature stands 0.8 to the right of the wind's line and the hero 0.6 to the left, so
        // one gust can reach both.
        var creature = Dummy(wind.Position - wind.Forward * 2 + wind.Right * 0.8f);
        creature.Module<BaseEnemyModule>().Enemy = Hero;
        Stand(wind.Position - wind.Forward * 2 - wind.Right * 0.6f);
        Host.Until(() => !creature.IsAlive, limit: 8);
        Wait(1);
        Assert.Empty(blows); // the first gust only shows him what it does

        // He is put back because the first gust may have moved him. The second of waiting after
        // the blow shows that it stays a single one.
        Stand(wind.Position - wind.Forward * 2 - wind.Right * 0.6f);
        Host.Until(() => blows.Count > 0, limit: 12);
        Wait(1);
        Assert.Single(blows);
        Assert.True(Hero.IsAlive);
    }

    /// <summary>One hangs at a side, and one in the middle: the sparks of both cross the floor on which the hero fights.</summary>
    [Theory]
    [InlineData("Ground 0")]
    [InlineData("Ground 7")]
    public void A_gong_strikes_whoever_stays_in_one_of_its_lines_and_leaves_room_between_them(string ground)
    {
        BeginAlone(new Outing(6) { Piece = ground });
        // Lines that are not yet shown are inactive, so they are gathered with inactiveToo. Once
        // the first appears, half a second passes before those still inactive are dropped.
        var (blows, lines) = (Blows(), World.ByName("Waves")!.GetBelow<Polyline>(inactiveToo: true).ToList());
        Host.Until(() => lines.Exists(static line => line.Object.ActiveInScene), limit: 8);
        Wait(0.5f);
        lines.RemoveAll(static line => !line.Object.ActiveInScene);
        // Points at whole metres, 1 to 16, along the shown lines. A point stays if its own line
        // covers it and floor lies there, and the nearest to the hero comes first. Each must be
        // covered by one line only, which proves that the lines keep apart.
        var places = (from line in lines
                      from metre in Enumerable.Range(1, 16)
                      let at = line.Object.Position with { Y = 0 } + line.Object.Forward * metre
                      where line.Covers(at, 0) && Ground.Nearest(at, 0.01f, out _)
                      orderby Vector3.Distance(at, Hero.Object.Position)
                      select at).ToList();
        Assert.All(places, at => Assert.Single(lines, line => line.Covers(at, 0)));
        Stand(places[0]);
        Host.Until(() => blows.Count > 0, limit: 4);
    }

    /// <summary>The thorns lie on its straight way to the hero.</summary>
    [Theory]
    [InlineData(false, 0, 0.6f)]
    [InlineData(true, 0.9f, 2.5f)]
    public void A_creature_walks_into_thorns_unless_a_trap_has_struck_it_before(bool knowsThem, float atLeast, float atMost)
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Thorns) });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var thorns = World.ByName("Thorns")!.Position;
        // Hero, thorns and creature stand in one line along Z, at -5, 0 and 1.6, so the straight
        // way leads over the thorns.
        Stand(thorns - 5 * Vector3.UnitZ);
        var creature = Outing.Summon(Thornling, thorns + 1.6f * Vector3.UnitZ);
        var health = creature.Module<AttributesModule>().Hits;
        // The right-hand assignment runs first, so the maximum is raised before the value. With a
        // million points the creature outlasts the thorns.
        health.Value = health.MaxValue = 1e6f;
        if (knowsThem)
            World.First<TrapCombatModule>()!.Hit(creature);
        var nearest = float.MaxValue;
        // The condition also keeps the record: at each check it notes the smallest distance to the
        // thorns, until the creature is within 2 metres of the hero. A creature that knows no
        // traps must come within 0.6, one struck before must keep at least 0.9 away.
        Host.Until(() =>
        {
            nearest = Math.Min(nearest, Vector3.Distance(creature.Object.Position, thorns));
            return Vector3.Distance(creature.Object.Position, Hero.Object.Position) < 2;
        }, limit: 9);
        Assert.InRange(nearest, atLeast, atMost);
    }
}
