/*
 * Checks figures from their parts to their motion: where a pose puts a hand, that meshes face
 * outwards and lose buried triangles, that portraits are reused, and how a Rig combines and ends
 * clips. Body builds the figure that most tests share. The order of its parts gives the indices
 * into Rig.Pose: 0 hips, 1 armR, 2 legR.
 */
using SkiaSharp;

namespace Engine.Tests;

public class FigureTests
{
    /// <summary>An arm with a hand at its end, on the left as one looks at the figure from the front: that is its right.</summary>
    private static Figure Body(Movements? movements = null) => new Figure("Body") { Movements = movements ?? new Movements() }
        .With("hips", "", 0, 1, 0, m => m.Box(0.2f, 0.2f, 0.2f))
        .With("armR", "hips", -0.5f, 0, 0, m => m.Box(0.1f, 0.1f, 0.1f))
        .With("legR", "hips", -0.1f, 0, 0, m => m.Box(0.1f, 0.1f, 0.1f))
        .Mounting("handR", "armR", 0, -0.4f, 0);

    /// <summary>
    /// Solve fills one matrix for each part, and Place then derives the mounted hand from these, so
    /// Solve has to run first.
    /// </summary>
    private static Vector3 Hand(Figure figure, Pose pose)
    {
        var places = new Matrix4x4[figure.PartCount];
        figure.Solve(Matrix4x4.Identity, figure.Fit(pose), places);
        return figure.Place("handR", places).Translation;
    }

    /// <summary>
    /// At rest the hand hangs 0.4 below the arm at height 1, hence 0.6. The arm is entered at x
    /// -0.5 but comes out at 0.5, as the figure is mirrored. Turning it x-90 swings the 0.4 forward
    /// to z, and sy2 doubles it, down to y 0.2.
    /// </summary>
    [Theory]
    [InlineData("", 0.5f, 0.6f, 0)]
    [InlineData("armR x-90", 0.5f, 1, 0.4f)]
    [InlineData("armR z-90", 0.9f, 1, 0)]
    [InlineData("hips py0.5 px-1", 1.5f, 1.1f, 0)]
    [InlineData("armR sy2", 0.5f, 0.2f, 0)]
    public void The_right_hand_is_at_the_right_and_lifts_forward(string pose, float x, float y, float z) =>
        Assert.True(Vector3.Distance(new Vector3(x, y, z), Hand(Body(), pose)) < 0.001f, Hand(Body(), pose).ToString());

    [Fact]
    public void A_figure_added_in_a_mirror_is_not_inside_out()
    {
        var box = Figure.Solid("Box", m => m.Box(1, 1, 1));

        var mesh = new MeshBuilder().Mirrored(m => m.Add(box, Matrix4x4.Identity)).ToMesh();

        var (a, b, c) = (mesh.Vertices[mesh.Indices[0]].Position, mesh.Vertices[mesh.Indices[1]].Position, mesh.Vertices[mesh.Indices[2]].Position);
        // Around the origin, an outward normal points the same way as its corner. Mirroring
        // reverses the turn of a triangle, so the builder must reorder its indices.
        Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), a) > 0);
    }

    /// <summary>
    /// A closed box has 12 triangles. At height 0 the small one is wholly buried, at 0.5 only its
    /// bottom is (12 + 10), at 2 nothing is. Without a bottom the large box has 10 and hides
    /// nothing: 10 + 12.
    /// </summary>
    [Theory]
    [InlineData(0, true, 12)]
    [InlineData(0.5f, true, 22)]
    [InlineData(2, true, 24)]
    [InlineData(0, false, 22)]
    public void Only_what_is_buried_in_a_closed_solid_is_left_out(float height, bool isClosed, int triangles)
    {
        var boxes = Figure.Solid("Boxes", m => m.Box(1, 1, 1, 0, bottom: isClosed).At(0, height).Box(0.2f, 0.2f, 0.2f, 0));

        Assert.Equal(triangles, boxes.Mesh.Triangles);
    }

    [Fact]
    public void A_portrait_is_taken_again_only_for_a_clearly_other_size()
    {
        List<int> taken = [];
        using var album = new PortraitAlbum((_, side) =>
        {
            taken.Add(side);
            return SKImage.Create(new SKImageInfo(side, side));
        });
        var portrait = new Portrait(Body());

        int[] wanted = [200, 200, 198, 400];
        var sides = wanted.Select(side => album.Get(portrait, side).Width).ToArray();

        // The 198 is served by the picture taken for 200; only 400 needs another. A picture may be
        // up to a quarter larger than asked for, but never smaller.
        Assert.Equal(2, taken.Count);
        Assert.All(wanted.Zip(sides), pair => Assert.InRange(pair.Second, pair.First, pair.First * 1.25f));
    }

    [Fact]
    public void Faces_of_a_mirrored_figure_still_look_outwards()
    {
        var mesh = Body().Mesh;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
            var seen = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            Assert.True(Vector3.Dot(seen, a.Normal) > 0);
            // Holds because vertices lie around their own part's origin; measured from the
            // figure's origin, the inner side of the arm would fail.
            Assert.True(Vector3.Dot(seen, a.Position) > 0);
        }
    }

    [Fact]
    public void A_blow_leaves_the_legs_of_a_runner_alone()
    {
        var rig = new Rig(Body(new Movements
        {
            ["run"] = new Clip(loop: 1, walks: true) { { 0, "legR x30" } },
            ["attack"] = new Clip { { 0, "legR x-80; armR x-80" }, { 1, "legR x-80; armR x-80" } },
        }));
        rig.Play("run");
        rig.Advance(1);
        rig.Play("attack");
        rig.Advance(0.5f);

        // The attack turns both limbs, but during a clip that walks only the arm follows it, and
        // the leg keeps the 30 of the run.
        Assert.Equal((-80f, 30f), (rig.Pose[1].Turn.X, rig.Pose[2].Turn.X));
        // Now 1.5 seconds in, the attack of 1 second is over: the arm returns to 0 and Acting is
        // empty.
        rig.Advance(1);
        Assert.Equal((0f, ""), (rig.Pose[1].Turn.X, rig.Acting));
    }

    [Fact]
    public void The_dead_stay_down_and_a_blow_stretches_to_its_time()
    {
        var rig = new Rig(Body(new Movements
        {
            ["idle"] = new Clip(loop: 1) { { 0, "hips x0" } },
            ["death"] = new Clip(stays: true) { { 0, "hips x0" }, { 0.5f, "hips x-88" } },
            ["attack"] = new Clip { { 0, "armR x0" }, { 0.2f, "armR x-100" } },
        }));
        // Stretches a clip of 0.2 seconds tenfold, so it still acts at 1.9.
        rig.Play("attack", seconds: 2);
        rig.Advance(1.9f);
        Assert.Equal("attack", rig.Acting);

        rig.Play("death");
        rig.Advance(10);
        // A clip that stays holds its last pose long after its 0.5 seconds; it is then reported by
        // Carrying, no longer by Acting.
        Assert.Equal((-88f, "", "death"), (rig.Pose[0].Turn.X, rig.Acting, rig.Carrying));
    }
}
