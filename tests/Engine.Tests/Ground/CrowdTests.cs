/*
 * Checks how agents find their way, avoid each other and spread out. A test builds a room centred
 * on the origin, calls Ground.Rebuild after the walls are in place, adds walkers and sets
 * destinations, and then lets the host run for a number of steps or until a condition holds. Many
 * conditions also record the nearest approach on the way, which the end positions would not show.
 * The bounds leave room for different courses, so a change to steering may shift a value without
 * failing.
 */
namespace Engine.Tests;

public class CrowdTests
{
    [Fact]
    public void An_agent_walks_round_a_corner_to_its_destination_and_stands_there()
    {
        using var host = new TestHost();
        Room.Closed(10, 10);
        // Centred on -1 and 8 long, the wall reaches from the side wall at -5 to 3, so the only
        // way round is between 3 and 5.
        Room.Wall(new Vector3(-1, 0, 0), 8, 0.5f);
        Ground.Rebuild();
        var agent = Room.Walker(new Vector3(-3, 0, -3), speed: 4);

        agent.Destination = new Vector3(-3, 0, 3);
        Assert.True(agent.NextCorner(out var corner) && corner.X > 2.9f, "first round the open end");
        Assert.Equal(new Vector3(-3, 0, 3), agent.Corners[^1]);

        // Stopping holds the agent in place but keeps its path, so it can go on later without a
        // new destination.
        agent.IsStopped = true;
        host.Step(10);
        Assert.Equal((new Vector3(-3, 0, -3), true), (agent.Object.Position, agent.HasPath));

        agent.IsStopped = false;
        host.Until(() => !agent.HasPath, 5);
        Assert.Equal(0, Vector3.Distance(agent.Object.Position, new Vector3(-3, 0, 3)), 0.011f);
    }

    [Fact]
    public void Somebody_large_keeps_off_corners_yet_gets_through_a_door_and_up_to_a_wall()
    {
        using var host = new TestHost();
        Room.Closed(12, 12);
        Room.Wall(new Vector3(-2, 0, -2), 8, 0.5f);
        // These two walls end at -0.7 and 0.7, which leaves a door 1.4 wide. The boss measures 2.2
        // across, so his radius may keep him off corners but must not shut him out.
        Room.Wall(new Vector3(-3.4f, 0, 2), 5.4f, 0.5f);
        Room.Wall(new Vector3(3.4f, 0, 2), 5.4f, 0.5f);
        Ground.Rebuild();
        var boss = Room.Walker(new Vector3(-4, 0, -4), speed: 4);
        boss.Radius = 1.1f;
        // The free end of the first wall: its centre at -2 plus half of its length of 8.
        var corner = new Vector3(2, 0, -2);

        // Only 0.4 from the outer wall at 6, much less than his radius, and still he has to
        // arrive.
        boss.Destination = new Vector3(0, 0, 5.6f);
        var nearest = 9f;
        host.Until(() =>
        {
            // Taken at every check of the condition, since he is close to the corner only for a
            // moment on the way.
            nearest = MathF.Min(nearest, Vector3.Distance(boss.Object.Position, corner));
            return !boss.HasPath;
        }, 8);

        Assert.True(nearest > 1, $"{nearest}");
        Assert.Equal(5.6f, boss.Object.Position.Z, 0.011f);
    }

    [Fact]
    public void A_closed_door_leaves_no_way_until_it_opens()
    {
        using var host = new TestHost();
        Room.Closed(6, 10);
        Room.Wall(new Vector3(-2, 0, 0), 2.6f, 0.5f);
        Room.Wall(new Vector3(2, 0, 0), 2.6f, 0.5f);
        // The gap between the walls runs from -0.7 to 0.7, and a door 1.5 wide covers it with 0.05
        // to spare on each side.
        var door = Room.Wall(Vector3.Zero, 1.5f, 0.2f);
        Ground.Rebuild();
        var agent = Room.Walker(new Vector3(-2, 0, -3));

        agent.Destination = new Vector3(-2, 0, 3);
        host.Step(20);
        // With no way through he stays exactly where he was, not at the nearest point he could
        // reach.
        Assert.Equal((new Vector3(-2, 0, -3), false), (agent.Object.Position, agent.HasPath));

        // Neither Rebuild nor a new destination follows. The ground has to change with the
        // obstacle, and the agent has to remember where it was sent although it has no path.
        door.Get<Obstacle>()!.Enabled = false;
        host.Until(() => agent.Object.Position.Z > 2.9f, 5);
    }

    [Fact]
    public void Whoever_is_held_up_walks_on_as_soon_as_nobody_is_before_him()
    {
        using var host = new TestHost();
        // So narrow a room leaves no way round somebody in the middle who stands firm.
        Room.Closed(1.1f, 10);
        Ground.Rebuild();
        var (walker, stander) = (Room.Walker(new Vector3(0, 0, -3)), Room.Walker(Vector3.Zero));
        stander.StandsFirm = true;
        walker.Destination = new Vector3(0, 0, 3);
        host.Until(() => walker.Gait.IsWaiting, 5);

        stander.Object.Destroy();
        var from = walker.Object.Position.Z;
        // The short limit is the point of the test: someone who sat out a fixed wait before
        // looking again would be too late.
        host.Until(() => walker.Object.Position.Z > from + 0.5f, 0.4f);
    }

    [Fact]
    public void A_walker_goes_round_one_who_stands_and_does_not_move_him()
    {
        using var host = new TestHost();
        Room.Closed(10, 10);
        Ground.Rebuild();
        var (walker, stander) = (Room.Walker(new Vector3(0, 0, -3)), Room.Walker(Vector3.Zero));

        walker.Destination = new Vector3(0, 0, 3);
        var nearest = 9f;
        host.Until(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(walker.Object.Position, stander.Object.Position));
            return !walker.HasPath;
        }, 4);
        // The lower bound shows that he did not walk through the other one, the upper that he made
        // no wide detour.
        Assert.InRange(nearest, 0.65f, 0.85f);
        Assert.Equal(Vector3.Zero, stander.Object.Position);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_avoids_queues_takes_the_next_door_when_somebody_is_in_the_first(bool avoids)
    {
        using var host = new TestHost();
        Room.Closed(12, 10);
        // The walls leave two doors of 1.2, one from -1.6 to -0.4 straight ahead and one from 3.6
        // to 4.8 far to the right.
        Room.Wall(new Vector3(-3.8f, 0, 0), 4.4f, 0.5f);
        Room.Wall(new Vector3(1.6f, 0, 0), 4, 0.5f);
        Room.Wall(new Vector3(5.4f, 0, 0), 1.2f, 0.5f);
        Ground.Rebuild();
        var walker = Room.Walker(new Vector3(-1, 0, -4));
        walker.AvoidsQueues = avoids;
        // One stands in the first door and one right behind it, both on the walker's straight
        // line.
        foreach (var z in new[] { 0, 0.8f })
            Room.Walker(new Vector3(-1, 0, z));

        walker.Destination = new Vector3(-1, 0, 3);
        host.Step(450);
        // The expected result is the flag itself: without it, he must still be on the near side
        // after all these steps.
        Assert.Equal(avoids, walker.Object.Position.Z > 2.9f);
    }

    /// <summary>It stands in the way of each; behind a narrow door nobody can go round one.</summary>
    [Theory]
    [InlineData(true, 10, 1, 1.6f)]
    [InlineData(false, 10, 0, 0.5f)]
    [InlineData(true, 1.5f, 0, 0.5f)]
    public void Whoever_minds_his_steps_goes_round_a_hazard_if_there_is_a_way(bool isWary, float width, float atLeast, float atMost)
    {
        using var host = new TestHost();
        Room.Closed(width, 10);
        // Placed 0.1 beside the straight line, so whoever ignores it passes well within 0.5.
        World.Add(new SceneObject { Position = new Vector3(0.1f, 0, 0), Components = { new Hazard() } });
        Ground.Rebuild();
        var walker = Room.Walker(new Vector3(0, 0, -3.5f));
        walker.IsWary = isWary;

        walker.Destination = new Vector3(0, 0, 3.5f);
        var nearest = 9f;
        host.Until(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(walker.Object.Position, new Vector3(0.1f, 0, 0)));
            return !walker.HasPath;
        }, 5);
        // In the room of 1.5 the side walls are at 0.75, so a distance of 1 cannot be had. There
        // even the wary one has to walk through rather than stay behind.
        Assert.InRange(nearest, atLeast, atMost);
    }

    [Theory]
    [InlineData(1.2f)]
    [InlineData(2.5f)]
    public void Eighty_creatures_get_through_a_door(float width)
    {
        using var host = new TestHost();
        Room.Closed(20, 40);
        // For a width of 1.2 the centre is -5.3 and the length 9.4, so the wall runs from -10 to
        // -0.6; the other mirrors it.
        Room.Wall(new Vector3(-5 - width / 4, 0, 0), 10 - width / 2, 0.5f);
        Room.Wall(new Vector3(5 + width / 4, 0, 0), 10 - width / 2, 0.5f);
        Ground.Rebuild();
        var crowd = new List<GroundAgent>();
        for (var i = 0; i < 80; i++)
        {
            // Eight rows of ten, 1.5 apart; the integer division gives the row, so the last one
            // starts at (6.5, 0, -13.5).
            crowd.Add(Room.Walker(new Vector3(i % 10 * 1.5f - 7, 0, -3 - i / 10 * 1.5f)));
            // Left and right are swapped, from 9 down to -9, so their ways cross at the door. The
            // goals lie between 4 and 18 in depth, which is why all must end beyond 3.
            crowd[i].Destination = new Vector3(9 - i % 10 * 2, 0, 18 - i / 10 * 2);
        }

        host.Until(() =>
        {
            // Asserted inside the condition, so that leaving the ground for a moment fails as
            // well.
            Assert.All(crowd, agent => Assert.True(agent.OnGround));
            return crowd.TrueForAll(agent => !agent.HasPath);
        }, 90);
        Assert.All(crowd, agent => Assert.True(agent.Object.Position.Z > 3));
    }

    /// <summary>Those who walk one behind the other hide each other, so they want more room than those who walk abreast.</summary>
    [Theory]
    [InlineData(0.5f, 0, 0.9f)]
    [InlineData(0.1f, 0.6f, 1.2f)]
    public void Two_who_walk_together_through_the_open_are_soon_seen_apart(float aside, float behind, float atLeast)
    {
        using var host = new TestHost();
        Room.Closed(12, 40);
        Ground.Rebuild();
        // They start 0.5 or about 0.61 apart, less than the case demands, and their goals are no
        // farther apart. The distance has to come from the walking itself.
        var (one, other) = (Room.Walker(new Vector3(0, 0, 15)), Room.Walker(new Vector3(aside, 0, 15 + behind)));
        (one.Radius, other.Radius) = (0.4f, 0.4f);
        (one.Destination, other.Destination) = (new Vector3(0, 0, -15), new Vector3(aside, 0, -15));
        host.Until(() => one.Object.Position.Z < 9, 6);
        // The upper bound keeps them together; drifting apart without limit would be no solution.
        Assert.InRange(Vector3.Distance(one.Object.Position, other.Object.Position), atLeast, 2.7f);
    }

    /// <summary>Creatures that follow the hero down an aisle came as one lump, and nobody could count them.</summary>
    [Theory]
    [InlineData(2.1f)]
    [InlineData(12)]
    public void Whoever_follows_another_closely_falls_back_until_both_are_seen(float width)
    {
        using var host = new TestHost();
        Room.Closed(width, 50);
        Ground.Rebuild();
        // The first is at 15 and the others 0.8 behind each other, all with the same goal, so
        // file[0] leads.
        var file = Enumerable.Range(0, 4).Select(static i => Room.Walker(new Vector3(0, 0, 15 + 0.8f * i))).ToList();
        foreach (var one in file)
            (one.Radius, one.Destination) = (0.4f, new Vector3(0, 0, -20));
        host.Until(() => file[0].Object.Position.Z < 0, 10);
        // Zip pairs the second with the first, the third with the second and so on, which gives
        // three gaps to check.
        Assert.All(
            file.Skip(1).Zip(file, static (one, before) => Picture.Between(one.Object.Position, before.Object.Position)),
            static apart => Assert.InRange(apart, 0.9f, 2.5f));
    }

    /// <summary>In a heap nobody sees who is about to shoot. Most halls have narrow aisles.</summary>
    [Theory]
    [InlineData(2.1f)]
    [InlineData(8)]
    public void Whoever_stands_makes_room_for_the_others_also_between_walls(float width)
    {
        using var host = new TestHost();
        Room.Closed(width, 20);
        Ground.Rebuild();
        Room.Walker(new Vector3(0, 0, -9)).GivesWay = false;
        // Neighbours start about 0.36 apart, in a zigzag of 0.2, though two radii of 0.45 need
        // 0.9.
        var heap = Enumerable.Range(0, 5).Select(i => Room.Walker(new Vector3(0.2f * (i % 2), 0, 0.3f * i))).ToList();
        heap.ForEach(static one => (one.Radius, one.IsStopped) = (0.45f, true));
        host.Step(150);
        // Take(i) pairs each one with those before him only, so the ten pairs are checked once
        // each and nobody is compared with himself.
        Assert.All(
            heap.SelectMany((one, i) => heap.Take(i).Select(other => Vector3.Distance(one.Object.Position, other.Object.Position))),
            static apart => Assert.InRange(apart, 0.95f, 20));
    }

    /// <summary>A push or a hook has left them there, and dazed as they are they cannot walk.</summary>
    [Theory]
    [InlineData(0.4f, 0, 0.9f)]
    [InlineData(0, 0.4f, 1.3f)]
    public void Who_was_thrown_onto_another_one_reels_aside_before_he_can_walk(float aside, float behind, float atLeast)
    {
        using var host = new TestHost();
        Room.Closed(20, 20);
        Ground.Rebuild();
        Room.Walker(new Vector3(0, 0, -9)).GivesWay = false;
        var pair = new[] { Room.Walker(Vector3.Zero), Room.Walker(new Vector3(aside, 0, behind)) };
        // Stopped and with a speed of 0, they can come apart only by something other than walking.
        foreach (var one in pair)
            (one.Radius, one.Speed, one.IsStopped) = (0.4f, 0, true);
        host.Step(60);
        // One behind the other has to end farther apart, 1.3 against 0.9, for seen from the front
        // they would hide each other.
        Assert.InRange(Vector3.Distance(pair[0].Object.Position, pair[1].Object.Position), atLeast, 3);
    }

    [Fact]
    public void Creatures_that_press_round_the_hero_come_to_rest_side_by_side_and_never_push_him()
    {
        using var host = new TestHost();
        Room.Closed(20, 20);
        Ground.Rebuild();
        var hero = Room.Walker(Vector3.Zero);
        hero.GivesWay = false;
        var crowd = Enumerable.Range(0, 40).Select(i => Room.Walker(new Vector3(i % 10 * 1.5f - 7, 0, -3 - i / 10 * 1.5f))).ToList();
        var places = new List<Vector3>();
        for (var i = 0; i < 600; i++)
        {
            // Noted before each step, so after the loop it holds the places before the last one.
            // The comparison below then finds who did not move at all in that step.
            places = [.. crowd.Select(agent => agent.Object.Position)];
            foreach (var agent in crowd)
            {
                // The hero stands at the origin, so the length is the distance to him. It is set
                // anew in each round: whoever is pushed out of reach walks again.
                agent.IsStopped = agent.Object.Position.Length() < 1.7f;
                agent.Destination = hero.Object.Position;
            }
            host.Step();
        }

        Assert.Equal(Vector3.Zero, hero.Object.Position);
        // Bounds on how many find room within 1.7 of the hero: too few means they block each
        // other, too many that they overlap.
        Assert.InRange(crowd.Count(agent => agent.IsStopped), 6, 14);
        var standing = crowd.Where((agent, i) => agent.Object.Position == places[i]).Select(agent => agent.Object.Position).ToList();
        // Guards the next check, which would pass with nobody standing.
        Assert.True(standing.Count > 10);
        var crushed = standing.SelectMany((a, i) => standing.Take(i).Where(b => Vector3.Distance(a, b) < 0.6f)).Count();
        Assert.InRange(crushed, 0, 1);
    }
}
