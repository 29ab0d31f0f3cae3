/*
 * Checks the walkable ground: how agents slide and are led along walls, how the nearest ground is
 * found, and whether changes to obstacles reach the grid. Room builds floors and walls,
 * Ground.Rebuild bakes them, and only then are agents placed. An agent's centre stays 0.4 off
 * walls and edges, which explains most of the expected numbers. Several tests throw dice over many
 * rounds and put the place into the failure message, so that a rare case can be found again.
 */
namespace Engine.Tests;

public class GroundTests
{
    private static bool Near(Vector3 a, Vector3 b, float within = 0.01f) => Vector3.Distance(a, b) <= within;

    [Fact]
    public void An_agent_displaced_towards_walls_slides_and_stays_on_the_ground()
    {
        using var host = new TestHost();
        Room.Closed(8, 8);
        // The near face is at 1.95, so the agent has to stop at 1.55. The step of 6 below would
        // end far behind the wall if only its end were tested.
        Room.Wall(new Vector3(0, 0, 2), 8, 0.1f);
        Room.Wall(new Vector3(2, 0, -2), 6, 0.3f, yaw: -45);
        Ground.Rebuild();
        var agent = Room.Walker(Vector3.Zero);

        agent.Move(new Vector3(0, 0, 6));
        Assert.True(Near(agent.Object.Position, new Vector3(0, 0, 1.55f)), $"no step is long enough to pass a thin wall: {agent.Object.Position}");
        // The part towards the wall is lost, while the part along it counts in full, so X reaches
        // -1.
        agent.Move(new Vector3(-1, 0, 1));
        Assert.True(Near(agent.Object.Position, new Vector3(-1, 0, 1.55f)), "along a wall nothing is lost");

        var dice = new Dice();
        for (var i = 0; i < 5000; i++)
        {
            agent.Move(dice.InSphere() * dice.Float(0, 2));
            Assert.True(agent.OnGround, $"{agent.Object.Position}");
            // Just above the 1.55 at which the wall stops an agent; anything more means that it
            // slipped through.
            Assert.True(agent.Object.Position.Z < 1.56f);
        }
    }

    /// <summary>Where frames were long, the hero stood for good in a gap that he could have left.</summary>
    [Fact]
    public void Where_a_short_step_leads_on_a_long_one_does_too()
    {
        using var host = new TestHost();
        Room.Closed(12, 12);
        var dice = new Dice();
        for (var i = 0; i < 12; i++)
            Room.Wall(new Vector3(dice.Float(-5, 5), 0, dice.Float(-5, 5)), 0.8f, 0.8f);
        Ground.Rebuild();
        var agent = Room.Walker(Vector3.Zero);
        agent.GivesWay = false;

        // Each round goes to a random place, tries a short step in one of eight directions and, if
        // that led on, a long one from the same place.
        for (var i = 0; i < 100000; i++)
        {
            agent.Move(dice.InSphere() * dice.Float(0, 2));
            var (here, way) = (agent.Object.Position, Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(45 * dice.Int(0, 8))));
            agent.Steer(way * 0.05f);
            // Less than 0.03 of the 0.05 counts as blocked, and then nothing is asked of the long
            // step.
            if (Vector3.Distance(here, agent.Object.Position) < 0.03f)
                continue;
            // Back to the start, so that both steps are judged from the same place.
            agent.Object.Position = here;
            agent.Steer(way * 0.13f);
            Assert.True(here != agent.Object.Position, $"at {here} towards {way}");
        }
    }

    /// <summary>A room of 8 m with two doors, 1.5 m wide, in its far wall.</summary>
    [Theory]
    [InlineData("a post", 0, 0, 0.6f, true)]
    [InlineData("an altar", 0, 0.1f, 2.6f, true)]
    [InlineData("the end of a wall", 3.8f, 3, 5, true)]
    [InlineData("nothing but a doorpost", 9, 1.5f, 1, true)]
    [InlineData("nothing but the corner of the room", 9, -3.6f, 1, true)]
    [InlineData("a wall from side to side", 0, 0, 9, false)]
    [InlineData("nothing but the pillar between both doors", 9, 0, 1, false)]
    public void Whoever_is_led_straight_ahead_gets_past(string what, float x, float start, float width, bool getsPast)
    {
        using var host = new TestHost();
        Room.Floor(8, 8);
        Room.Floor(8, 1, new Vector3(0, 0, 4.5f));
        // The pillar reaches from -1.75 to 1.75 and the side pieces begin at -3.25 and 3.25, which
        // leaves the two doors of 1.5.
        Room.Wall(new Vector3(0, 0, 4.5f), 3.5f, 1);
        Room.Wall(new Vector3(-3.9f, 0, 4.5f), 1.3f, 1);
        Room.Wall(new Vector3(3.9f, 0, 4.5f), 1.3f, 1);
        // With x at 9 it stands outside the room, whose side walls end the floor at 4, so those
        // cases have nothing in the middle.
        Room.Wall(new Vector3(x, 0, 0), width, 1);
        Ground.Rebuild();
        var agent = Room.Walker(new Vector3(start, 0, -3));
        agent.GivesWay = false;
        // Steps of 0.05 add up to 15, about twice the 7 from the start to the doors, so there is
        // enough left for a detour. Steer itself has to find the way aside, for no destination is
        // set.
        for (var i = 0; i < 300; i++)
            agent.Steer(Vector3.UnitZ * 0.05f);
        Assert.True(getsPast == agent.Object.Position.Z > 4, $"{what}: {agent.Object.Position}");
    }

    [Fact]
    public void An_agent_that_is_off_can_be_placed_anywhere_and_takes_no_orders()
    {
        using var host = new TestHost();
        Room.Closed(8, 8);
        Ground.Rebuild();
        var agent = Room.Walker(Vector3.Zero);

        agent.Enabled = false;
        // Far below the floor; nothing may pull it back while it is off.
        agent.Object.Position = new Vector3(0, -100, 0);
        agent.Move(Vector3.UnitX);
        agent.Destination = Vector3.UnitX;
        host.Step(50);
        Assert.Equal((new Vector3(0, -100, 0), false, false), (agent.Object.Position, agent.OnGround, agent.HasPath));

        // Turning it on does not carry it to the floor from so far away, so it still takes no
        // orders.
        agent.Enabled = true;
        agent.Move(Vector3.UnitX);
        agent.Destination = Vector3.UnitX;
        host.Step(50);
        Assert.Equal((new Vector3(0, -100, 0), false, false), (agent.Object.Position, agent.OnGround, agent.HasPath));

        // The place counts at the moment of turning on, so the agent is turned off, moved and
        // turned on, in this order.
        agent.Enabled = false;
        agent.Object.Position = new Vector3(2, 0, 3);
        agent.Enabled = true;
        Assert.Equal((new Vector3(2, 0, 3), true), (agent.Object.Position, agent.OnGround));
    }

    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(-3, 1)]
    public void A_mark_on_the_floor_ends_at_a_wall_and_goes_on_over_a_pit(float height, float share)
    {
        using var host = new TestHost();
        Room.Closed(12, 12);
        Room.Wall(new Vector3(0, height, 3), 4, 2);
        Ground.Rebuild();
        // The wall's near face is at 2, and 2 of 3.9 is 0.51, or 0.5 to one decimal. At a height
        // of -3 the same block lies below the floor and ends nothing.
        Assert.Equal(share, Ground.LastShareOn(Vector3.Zero, new Vector3(0, 0, 3.9f)), 1);
    }

    /// <summary>
    /// Each row has the point asked for, the reach, and the ground expected or null. The room's
    /// wall is at 4, so the ground ends at 3.6: from 3.9 that is 0.3 away, within a reach of 1 but
    /// not of 0.2. The chest ends at 1, so its nearest ground is at 1.4.
    /// </summary>
    public static TheoryData<Vector3, float, Vector3?> Places => new()
    {
        { new(1.234567f, 0, -2.345678f), 0.05f, new(1.234567f, 0, -2.345678f) },
        { new(3.9f, 0, 0.1f), 1, new(3.6f, 0, 0.1f) }, // too near to a wall
        { new(3.9f, 0, 0.1f), 0.2f, null }, // and farther from the ground than allowed
        { new(7, 0, 0.1f), 5, new(3.6f, 0, 0.1f) }, // beyond the wall
        { new(1, 2, 2), 3, new(1, 0, 2) }, // in the air
        { new(1, -100, 1), 5, null },
        { new(-2, 0, 0.1f), 2, new(-2, 0, 1.4f) }, // inside a chest
    };

    [Theory]
    [MemberData(nameof(Places))]
    public void The_nearest_ground_is_found_within_reach(Vector3 to, float within, Vector3? expected)
    {
        using var host = new TestHost();
        Room.Closed(8, 8);
        Room.Wall(new Vector3(-2, 0, 0), 2, 2);
        Ground.Rebuild();

        Assert.Equal(expected.HasValue, Ground.Nearest(to, within, out var found));
        // A point already on the ground must come back unchanged. Any other may be off by 0.15,
        // but has to lie on the ground itself, which a reach of 0 proves.
        if (expected is { } point)
            Assert.True(point == to ? found == to : Near(found, point, 0.15f) && Ground.Nearest(found, 0, out _), $"{found}");
    }

    [Fact]
    public void Floor_pieces_that_touch_have_no_seam_and_a_bare_edge_holds()
    {
        using var host = new TestHost();
        Room.Floor(5, 5);
        // The first piece ends at 2.5, exactly where this one begins.
        Room.Floor(5, 5, new Vector3(5, 0, 0));
        Ground.Rebuild();
        var agent = Room.Walker(Vector3.Zero);

        agent.Move(new Vector3(5, 0, 0));
        Assert.Equal(new Vector3(5, 0, 0), agent.Object.Position);
        agent.Move(new Vector3(5, 0, 0));
        // No wall stands at 7.5; the bare edge alone holds the agent back by 0.4, give or take
        // 0.13.
        Assert.InRange(agent.Object.Position.X, 7.5f - 0.4f - 0.13f, 7.5f - 0.4f + 0.13f);
    }

    [Fact]
    public void A_door_changes_the_ground_to_what_a_whole_new_bake_would_give()
    {
        using var host = new TestHost();
        Room.Closed(12, 12);
        var dice = new Dice();
        var things = Enumerable.Range(0, 12)
            .Select(_ => Room.Wall(new Vector3(dice.Float(-5, 5), 0, dice.Float(-5, 5)), dice.Float(0.1f, 3), 0.4f, dice.Float(0, 360))).ToList();
        Ground.Rebuild();
        for (var i = 0; i < 60; i++)
        {
            // Every third round moves a wall, active or not, and the others switch one on or off.
            // Walls may overlap, so taking one away must not open ground that another still
            // covers.
            var thing = things[dice.Int(0, things.Count)];
            if (i % 3 == 0)
                thing.Position += dice.InSphere() with { Y = 0 };
            else
                thing.Active = !thing.Active;
            // Has to be read before Rebuild, or the new bake would be compared with itself.
            var patched = Numbers();
            Ground.Rebuild();
            Assert.Equal(Numbers(), patched);
        }
    }

    /// <summary>
    /// The value at each node's place, in the order of the nodes, so that two states of the grid
    /// can be compared as arrays.
    /// </summary>
    private static float[] Numbers()
    {
        var grid = Ground.Grid!;
        return [.. Enumerable.Range(0, grid.NodeCount).Select(node => grid.At(grid.Place(node)))];
    }

    [Fact]
    public void After_a_room_is_torn_down_and_rebuilt_in_one_frame_only_the_new_one_is_there()
    {
        using var host = new TestHost();
        var old = World.Add(new SceneObject { Name = "old" });
        Room.Floor(10, 10).AttachTo(old);
        Room.Wall(new Vector3(0, 0, 2), 10, 1).AttachTo(old);
        Ground.Rebuild();
        host.Step();

        // No step follows, so the destroyed room has to be gone for the bake and for rays in this
        // same frame.
        old.Destroy();
        Room.Floor(10, 10, new Vector3(20, 0, 0));
        Room.Wall(new Vector3(20, 0, 2), 10, 1);
        Ground.Rebuild();

        Assert.False(Ground.Nearest(Vector3.Zero, 1, out _));
        Assert.True(Ground.Nearest(new Vector3(20, 0, 0), 0.01f, out _));
        Assert.False(Physics.Ray(Vector3.Zero, Vector3.UnitZ, 9, Layers.All, out _));
        Assert.True(Physics.Ray(new Vector3(20, 0, 0), Vector3.UnitZ, 9, Layers.All, out _));
        Assert.Single(World.All<Surface>());
    }

    /// <summary>However a gap falls on the grid: if a way leads through, a body gets through.</summary>
    [Fact]
    public void A_gap_that_counts_as_open_can_be_passed()
    {
        using var host = new TestHost();
        Room.Floor(14, 14);
        // Both are baked at the origin and then moved in each round without another Rebuild, so
        // this relies on the ground following its obstacles.
        var (left, right) = (Room.Wall(Vector3.Zero, 6, 0.3f), Room.Wall(Vector3.Zero, 6, 0.3f));
        Ground.Rebuild();
        var agent = Room.Walker(new Vector3(0, 0, -3), speed: 5);
        var dice = new Dice();
        var (open, wideAndShut, narrowAndOpen) = (0, 0, 0);
        for (var i = 0; i < 150; i++)
        {
            var (gap, yaw) = (dice.Float(0.5f, 1.3f), dice.Float(0, 40));
            var middle = new Vector3(dice.Float(-0.5f, 0.5f), 0, dice.Float(-0.5f, 0.5f));
            var along = Vector3.Transform(Vector3.UnitX, Turn.ByYaw(yaw));
            // Half the gap plus half the length of 6: for a gap of 1 the centres are 3.5 from the
            // middle and the inner ends 0.5.
            foreach (var (wall, side) in new[] { (left, -1), (right, 1) })
                (wall.Position, wall.Rotation) = (middle + along * (side * (gap / 2 + 3)), Turn.ByYaw(yaw));

            agent.Enabled = false;
            agent.Object.Position = new Vector3(0, 0, -3);
            agent.Enabled = true;
            agent.Destination = new Vector3(0, 0, 3);
            // The corners do not include the agent's own place, so it is put in front before
            // measuring.
            var path = agent.Corners;
            // a way round the ends of the walls is far longer
            var length = path.Prepend(agent.Object.Position).Zip(path, Vector3.Distance).Sum();
            // Straight through it is about 6, so a path longer than 9 leads round the walls and
            // the gap counts as shut.
            if (path.Count == 0 || length > 9)
            {
                // A gap of 1.2 or more must not be shut, nor one below 0.78 open. In between,
                // either may happen, depending on how it falls on the grid.
                wideAndShut += gap >= 1.2f ? 1 : 0;
                continue;
            }
            open++;
            narrowAndOpen += gap < 0.78f ? 1 : 0;
            host.Step(150);
            Assert.True(Near(agent.Object.Position, new Vector3(0, 0, 3)), $"gap {gap} at {middle}, yaw {yaw}: stuck at {agent.Object.Position}");
        }
        // Makes sure that the dice gave enough open gaps and at least ten shut ones, or the counts
        // below would prove little.
        Assert.InRange(open, 40, 140);
        Assert.Equal((0, 0), (wideAndShut, narrowAndOpen));
    }
}
