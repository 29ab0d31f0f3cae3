/*
 * Checks the geometry that effects write into an EffectBatch, without showing it on a screen. A
 * test builds a Lens, calls Begin on a batch, lets an effect draw and then inspects Vertices, four
 * to a quad. Parts of a warning are held back during Draw and appended by DrawHeld, so tests about
 * them call it before they read. Effects that depend on the scene are first added to World under a
 * TestHost, and Ground.Rebuild follows the floors and obstacles. Where height or depth may differ,
 * places are compared as the lens sees them.
 */
namespace Engine.Tests;

public class EffectBatchTests
{
    /// <summary>The floor is level; a face that reaches below it is seen cut along a straight line.</summary>
    [Theory]
    [InlineData(54, 0.2f, true)]
    [InlineData(54, 3, false)]
    [InlineData(54, -1, false)]
    [InlineData(10, 0.2f, false)]
    public void Seen_from_above_smoke_clears_the_floor_and_stays_where_it_is_seen(float pitch, float height, bool moves)
    {
        var turn = Turn.ByPitch(pitch);
        // Turning (0, 0, -25) puts the eye 25 units behind the origin along its own line of sight;
        // at pitch 54 that is about 20 above the floor, looking down at the origin.
        var lens = Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), turn), turn, 37, 1.6f, 1, 90);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(lens);

        var at = new Vector3(4, height, 2);
        // With radius 1 at pitch 54 the lower edge lies cos 54° = 0.59 below the centre: at height
        // 0.2 it would dip under the floor and has to move, at 3 it is clear already. A centre
        // below the floor and a flat view of 10 degrees are left alone.
        var drawn = batch.AboveFloor(at, 1);

        Assert.Equal(moves, drawn != at);
        // The lowest point of a face of radius 1 is its centre less the lens's Up; it may miss the
        // floor by rounding only.
        Assert.True(!moves || drawn.Y - lens.Up.Y > -0.001f);
        // Only the depth may change: the face slides along the line of sight, so X and Y in the
        // view stay equal.
        var (before, after) = (lens.ToView(at), lens.ToView(drawn));
        Assert.Equal((before.X, before.Y), (after.X, after.Y), (one, other) => MathF.Abs(one.X - other.X) + MathF.Abs(one.Y - other.Y) < 0.001f);
    }

    /// <summary>A shot's wide light is as large below it as above.</summary>
    [Fact]
    public void The_floor_cuts_nothing_off_the_light_around_a_shot()
    {
        using var host = new TestHost();
        var halo = new Halo { Size = 2.2f };
        World.Add(new SceneObject { Position = Vector3.UnitY, Components = { halo } });
        var turn = Turn.ByPitch(54);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), turn), turn, 37, 1.6f, 1, 90));
        halo.Draw(batch);

        // The floor lies at 0 and would cut off anything drawn beneath it.
        Assert.All(batch.Vertices.ToArray(), vertex => Assert.True(vertex.Position.Y > -0.01f));
    }

    /// <summary>On the floor a warning ends at a wall, where rocks and bushes would hide what is left of it.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void Over_what_stands_at_a_wall_a_warning_is_seen_whole(bool isWarning, float reach)
    {
        using var host = new TestHost();
        // This floor ends at x = 1, inside the mark's radius of 2, so a mark that stops at walls
        // reaches 1 and one over bodies its full 2.
        World.Add(new SceneObject { Components = { new Surface { Size = new Vector2(2, 12) } } });
        // Must follow the surface and precede Draw, since the mark takes the ends of the floor
        // from Ground.
        Ground.Rebuild();
        var mark = new GroundMark { Radius = 2, EndsAtWalls = true, OverBodies = isWarning };
        World.Add(new SceneObject { Components = { mark } });
        var turn = Turn.ByPitch(54);
        var lens = Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), turn), turn, 37, 1.6f, 1, 90);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(lens);
        mark.Draw(batch);
        batch.DrawHeld();

        // Measured in the view and not in the world, because a vertex lifted towards the eye has
        // another world X than the floor point it covers.
        var farthest = 0f;
        foreach (var vertex in batch.Vertices)
            farthest = Math.Max(farthest, lens.ToView(vertex.Position).X);
        Assert.Equal(lens.ToView(new Vector3(reach, 0, 0)).X, farthest, 0.015f);
    }

    /// <summary>Where dozens of great blows come down together, the teeth of each lay over all others.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_teeth_of_a_warning_are_seen_where_its_edge_is(float edge, bool hasTeeth)
    {
        using var host = new TestHost();
        using var sheet = new EffectSheet();
        // Teeth show as additional visible vertices; with a strength of 0 both kinds of mark must
        // give the same count.
        Assert.Equal(hasTeeth, CountSeen(isGreat: true) > CountSeen(isGreat: false));

        int CountSeen(bool isGreat)
        {
            // A constant strength holds the edge at the tested value, whatever is passed in.
            var mark = new GroundMark { Radius = 2, OverBodies = true, IsGreat = isGreat, Strength = _ => edge };
            // The mark of the earlier call stays in World, but only this one is drawn into the new
            // batch.
            World.Add(new SceneObject { Components = { mark } });
            var batch = new EffectBatch(sheet);
            batch.Begin(Lens.Perspective(Vector3.UnitY * 25, Turn.ByPitch(90), 37, 1.6f, 1, 90));
            mark.Draw(batch);
            batch.DrawHeld();
            // Vertices with no alpha are not counted, so teeth that are written but faded do not
            // matter.
            return batch.Vertices.ToArray().Count(static vertex => vertex.Alpha > 0);
        }
    }

    /// <summary>In two pieces on both sides of a pit nobody knew it for one lane, and was struck.</summary>
    [Theory]
    [InlineData(0.2f, false, true)]
    [InlineData(3, false, false)]
    [InlineData(3, true, true)]
    [InlineData(5, false, true)]
    public void A_lane_and_the_floor_that_it_will_sweep_are_whole_over_a_pit_and_leave_out_what_stands_in_them(float z, bool isPit, bool isMarked)
    {
        using var host = new TestHost();
        World.Add(new SceneObject { Components = { new Surface { Size = new Vector2(14, 14) } } });
        // Covers z 2 to 4 across the whole floor, as a pit or as a solid block. The case at z 3
        // lies in it, 0.2 before it and 5 behind it, where the lane must go on.
        World.Add(new SceneObject { Position = new Vector3(0, -3, 3), Components = { new Obstacle { Size = new Vector2(14, 2), IsOpenAbove = isPit } } });
        Ground.Rebuild();
        var lane = new Polyline { Width = 1, EndsAtWalls = true, Reached = 1, Next = { (new(0.5f, 0, -1), new(0.5f, 0, 6)), (new(3, 0, -1), new(3, 0, 6)) } };
        lane.Set([new(0, 0, -1), new(0, 0, 6)]);
        World.Add(new SceneObject { Components = { lane } });
        var lens = Lens.Perspective(Vector3.UnitY * 25, Turn.ByPitch(90), 37, 1.6f, 1, 90);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(lens);
        lane.Draw(batch);
        batch.DrawHeld();

        // The lane is 1 wide and covers x up to 0.5, which takes in 0.1 and 0.45; 2 lies between
        // the two lines of Next at 0.5 and 3, on the floor still to be swept.
        foreach (var x in (float[])[0.1f, 0.45f, 2])
            Assert.Equal(isMarked, IsPainted(new Vector3(x, 0, z)));

        bool IsPainted(Vector3 place)
        {
            // Splits each quad along the diagonal from corner 0 to corner 2 and looks for the
            // place in either half, as seen by the lens. Alpha is not considered: any quad over
            // the place counts as paint.
            var (at, corners) = (Seen(place), batch.Vertices.ToArray().Select(vertex => Seen(vertex.Position)).ToArray());
            return corners.Chunk(4).Any(quad => Holds(quad[0], quad[1], quad[2], at) || Holds(quad[0], quad[2], quad[3], at));
        }

        // The pattern matches every time and only gives the result a name, so default is never
        // used.
        Vector2 Seen(Vector3 place) => lens.ToView(place) is var seen ? new Vector2(seen.X, seen.Y) : default;

        static bool Holds(Vector2 a, Vector2 b, Vector2 c, Vector2 at)
        {
            // Inside means on the same side of all three edges, whichever way the corners run. The
            // comparison is strict: a point on an edge or on a quad's diagonal is in neither
            // triangle, and a triangle without area holds nothing.
            var (one, two, three) = (Side(a, b, at), Side(b, c, at), Side(c, a, at));
            return (one > 0 && two > 0 && three > 0) || (one < 0 && two < 0 && three < 0);
        }

        // The cross product of the edge with the way to the point; its sign tells the side. From
        // (0, 0) to (1, 0) the point (0, 1) gives 1 and (0, -1) gives -1.
        static float Side(Vector2 from, Vector2 to, Vector2 at) => (to.X - from.X) * (at.Y - from.Y) - (to.Y - from.Y) * (at.X - from.X);
    }

    /// <summary>They reach inwards: beside its edge nobody is struck.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_the_warning_of_a_great_blow_has_teeth(bool isLane)
    {
        using var host = new TestHost();
        var lens = Lens.Perspective(Vector3.UnitY * 25, Turn.ByPitch(90), 37, 1.6f, 1, 90);
        var (plain, great) = (Draw(isGreat: false), Draw(isGreat: true));
        // Equal outer ends show that teeth add nothing outside. The light of a plain edge stays in
        // the outer 15 percent, while teeth come in as far as 0.5 to 0.85 of the way.
        Assert.Equal(plain.Farthest, great.Farthest, 0.001f);
        Assert.True(plain.Nearest > 0.85f);
        Assert.InRange(great.Nearest, 0.5f, 0.85f);

        (float Nearest, float Farthest) Draw(bool isGreat)
        {
            // Half of the width 4 equals the radius 2 of the round mark, so Share can measure both
            // against the same point at z = 2.
            var lane = new Polyline { Width = 4, IsGreat = isGreat };
            lane.Set([-5 * Vector3.UnitX, 5 * Vector3.UnitX]);
            SceneEffect mark = isLane ? lane : new GroundMark { Radius = 2, OverBodies = true, IsGreat = isGreat };
            World.Add(new SceneObject { Components = { mark } });
            using var sheet = new EffectSheet();
            var batch = new EffectBatch(sheet);
            batch.Begin(lens);
            mark.Draw(batch);
            batch.DrawHeld();
            // Keeps the bright vertices only, so that the darker parts of the mark do not count as
            // its edge.
            float[] light = [.. batch.Vertices.ToArray().Where(vertex => vertex.Green > 100).Select(vertex => Share(vertex.Position))];
            return (light.Min(), light.Max());
        }

        // of the way from its middle to its edge, as it is seen
        float Share(Vector3 place) => Away(lens.ToView(place)) / Away(lens.ToView(2 * Vector3.UnitZ));

        // View coordinates have their middle at 0.5. A lane runs along X, so only Y counts; for a
        // round mark X is stretched by the aspect of 1.6, as otherwise the circle would be
        // measured as an ellipse.
        float Away(Vector3 seen) => isLane ? MathF.Abs(seen.Y - 0.5f) : new Vector2(1.6f * (seen.X - 0.5f), seen.Y - 0.5f).Length();
    }

    /// <summary>Its edge lies over bodies, and so nearer to the eye than the floor; behind a hero it stays down there, and no line runs over him.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void A_warning_covers_everybody_but_the_hero(float hero, bool isBehindHim)
    {
        using var host = new TestHost();
        var mark = new GroundMark { Radius = 2, OverBodies = true };
        World.Add(new SceneObject { Components = { mark } });
        var turn = Turn.ByPitch(54);
        var lens = Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), turn), turn, 37, 1.6f, 1, 90);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(lens);
        // At x = 0 the hero stands in the middle, away from the edge at radius 2; at x = 2 he
        // stands on it.
        batch.Spare(new Vector3(hero, 0.8f, 0), 0.6f);
        mark.Draw(batch);
        // Taken before DrawHeld, so the quads from this index on are the ones that were held back.
        var floor = batch.Quads;
        batch.DrawHeld();
        batch.Trim(lens);

        var low = 0;
        foreach (var vertex in batch.Vertices[(floor * 4)..])
            low += vertex.Position.Y < 0.1f ? 1 : 0;
        Assert.Equal(isBehindHim, low > 0);
        // Even behind the hero at most a third of the held vertices may stay down, so the rest of
        // the edge still lies over bodies.
        Assert.InRange(low, 0, (batch.Quads - floor) * 4 / 3);
    }

    /// <summary>It is the last one that strikes whoever has minded the first.</summary>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.6f)]
    public void The_way_of_a_shot_is_as_plain_after_its_last_bend_as_after_the_first(float width)
    {
        using var host = new TestHost();
        // Draws ways of 2, 3 and 4 points that zigzag between x 0 and 5, one further in z each
        // time, so all legs are equally long.
        float[] light = [.. Enumerable.Range(2, 3).Select(points => Light([.. Enumerable.Range(0, points).Select(i => new Vector3(i % 2 * 5, 0, i))]))];
        // Each difference is what one more leg adds, together with the bend before it.
        var (first, second, third) = (light[0], light[1] - light[0], light[2] - light[1]);
        Assert.InRange(second, 0.5f * first, 1.5f * first); // a spot shows where it bends
        Assert.InRange(third, 0.95f * second, 1.05f * second);

        float Light(Vector3[] way)
        {
            var line = new Polyline { Width = width, Contour = Color.White };
            line.Set(way);
            World.Add(new SceneObject { Components = { line } });
            using var sheet = new EffectSheet();
            var batch = new EffectBatch(sheet);
            batch.Begin(Lens.Perspective(Vector3.UnitY * 25, Turn.ByPitch(90), 37, 1.6f, 1, 90));
            line.Draw(batch);
            batch.DrawHeld();
            // Sums red over all vertices as a measure of how plainly the line is seen, with the
            // contour in white.
            var sum = 0f;
            foreach (var vertex in batch.Vertices)
                sum += vertex.Red;
            return sum;
        }
    }

    /// <summary>A warning in the colours of fire would be taken for it.</summary>
    [Theory]
    [InlineData(0.9f, false)]
    [InlineData(1, true)]
    public void No_fire_lies_on_a_lane_before_it_burns(float full, bool burns)
    {
        using var host = new TestHost();
        var fire = new Fuse();
        var lane = new Polyline { Width = 1, Full = full, Cover = fire };
        lane.Set([Vector3.Zero, 5 * Vector3.UnitX]);
        World.Add(new SceneObject { Components = { lane } });
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(Lens.Perspective(Vector3.UnitY * 25, Turn.ByPitch(90), 37, 1.6f, 1, 90));
        lane.Draw(batch);
        // DrawHeld is not called, so the lane must call on its cover within Draw itself, and only
        // once Full has reached 1.
        Assert.Equal(burns, fire.IsSeen);
    }

    /// <summary>Where a blow is about to fall, what burns and shines round the hero must not drown its mark.</summary>
    [Theory]
    [InlineData(0.5f, 0.2f, 0.5f)]
    [InlineData(6, 1, 1)]
    public void Lights_close_to_whom_a_blow_means_are_faint(float distance, float least, float most)
    {
        using var host = new TestHost();
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(Lens.Perspective(Vector3.UnitY * 25, Turn.ByPitch(90), 37, 1.6f, 1, 90));
        batch.Face(EffectShape.Glow, Vector3.Zero, 0.2f, Color.White);
        // Remembers where the second light begins: Subdue works from this quad on, so the first
        // keeps its full 255 although it lies right at the place.
        var light = batch.Quads;
        batch.Face(EffectShape.Glow, Vector3.UnitX * distance, 0.2f, Color.White);
        batch.Subdue(light, Vector3.Zero, strength: 1);
        Assert.All(batch.Vertices[..(light * 4)].ToArray(), vertex => Assert.Equal(255, vertex.Red));
        // The nearer light at 0.5 must drop to between 0.2 and 0.5 of its red but not vanish; at 6
        // it keeps all of it.
        Assert.All(batch.Vertices[(light * 4)..].ToArray(), vertex => Assert.InRange(vertex.Red / 255f, least, most));
    }

    /// <summary>What is drawn later lies over what was drawn before, and what is nearer to the eye than the floor over bodies.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Neither_flames_nor_smoke_hide_a_warning_but_bodies_hide_a_quiet_one(float prominence, bool isOverBodies)
    {
        using var host = new TestHost();
        var mark = new GroundMark { Radius = 2, OverBodies = true, Prominence = prominence };
        World.Add(new SceneObject { Components = { mark } });
        var turn = Turn.ByPitch(54);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), turn), turn, 37, 1.6f, 1, 90));
        mark.Draw(batch);
        // Drawn between the mark and DrawHeld, so the held quads come after the flame and lie over
        // it, for the quiet warning too.
        batch.Face(EffectShape.Glow, Vector3.UnitY, 1, Color.White);
        var flame = batch.Quads;
        batch.DrawHeld();

        Assert.True(batch.Quads > flame);
        // A prominent warning has all its held vertices lifted above y = 2 towards the eye; with
        // prominence 0 none is, so bodies can cover it.
        Assert.All(batch.Vertices[(flame * 4)..].ToArray(), vertex => Assert.Equal(isOverBodies, vertex.Position.Y > 2));
    }

    /// <summary>It covers the whole floor, so that each layer of it would cost a tenth of a frame.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(9)]
    [InlineData(17.5f)]
    public void A_night_that_closes_in_and_the_floor_before_it_are_one_layer(float front)
    {
        using var host = new TestHost();
        var floor = new FloorAround { Inner = 2, Outer = 18, Front = front };
        World.Add(new SceneObject { Components = { floor } });
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(Lens.Perspective(Vector3.UnitY * 25, Turn.ByPitch(90), 37, 1.6f, 1, 90));
        floor.Draw(batch);

        var painted = 0f;
        // The cross product of its diagonals is twice the area of a flat quad. The sum must be
        // that of the ring, 320 * pi or about 1005: a second layer would raise it and a gap lower
        // it, wherever the front stands.
        foreach (var quad in batch.Vertices.ToArray().Chunk(4))
            painted += Vector3.Cross(quad[2].Position - quad[0].Position, quad[3].Position - quad[1].Position).Length() / 2;
        Assert.Equal(MathF.PI * (18 * 18 - 2 * 2), painted, 0.01f * painted);
    }

    /// <summary>
    /// Draws nothing and only records that a lane has called on it.
    /// </summary>
    private sealed class Fuse : LaneCover
    {
        public override Color? Fire => "#ffb45a";

        public bool IsSeen { get; private set; }

        public override void Draw(EffectBatch batch, Vector3 from, Vector3 to, float width, float full, float heat) => IsSeen = true;
    }

    [Fact]
    public void Of_all_effects_only_those_in_view_that_have_not_faded_are_drawn()
    {
        var turn = Turn.ByPitch(54);
        var lens = Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), turn), turn, 37, 1.6f, 1, 90);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(lens);
        // At 37 degrees from top to bottom and 1.6 times that width, the view reaches about 25 *
        // tan 18.5° * 1.6 = 13.4 to each side of the origin: 13 is just in view, 90 far outside.
        foreach (var x in (float[])[-90, -13, 0, 13, 90])
            batch.Ground(EffectShape.Solid, new Vector3(x, 0, 0), 2, 2, Color.White);
        // Separates the floor quads so far from the faces that follow; PlainQuads counts the
        // former, and Trim has to correct that count as well.
        batch.EndPlain();
        batch.Face(EffectShape.Glow, new Vector3(1, 1, 0), 1, Color.White.Fade(0));
        batch.Face(EffectShape.Glow, new Vector3(2, 1, 0), 1, Color.White);
        var last = batch.Vertices[^1];

        batch.Trim(lens);

        // Three floor quads and one face are left: two lay out of view, and one face had faded to
        // nothing.
        Assert.Equal((4, 3), (batch.Quads, batch.PlainQuads));
        // Trim closes the gaps but keeps the order, so what was drawn last is still last.
        Assert.Equal(last, batch.Vertices[^1]);
    }
}
