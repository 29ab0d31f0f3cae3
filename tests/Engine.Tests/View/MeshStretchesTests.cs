/*
 * Checks how MeshStretches narrows a mesh down to the parts that matter. FindSeen takes a lens and
 * one matrix for each part, and fills a list with ranges of the mesh's indices, whose End is
 * exclusive. Meet tells whether something of a given size, led from one point to another, touches
 * the mesh. The tests compare both with results worked out corner by corner or by hand.
 */
namespace Engine.Tests;

public class MeshStretchesTests
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(35, 1)]
    [InlineData(180, 2)]
    public void Of_a_wide_field_all_that_is_in_view_is_drawn_and_little_else(float yaw, float scale)
    {
        var stones = new MeshBuilder();
        // A field of 40 by 40 boxes, laid row by row from (-20, -20) to (19, 19), so that boxes
        // close in the index list are mostly close in space.
        for (var i = 0; i < 1600; i++)
            stones.At(i % 40 - 20, 0, i / 40 - 20).Box(0.5f, 0.5f, 0.5f);
        var mesh = stones.ToMesh();
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Turn.ByYaw(yaw)) * Matrix4x4.CreateTranslation(3, 0, 5);
        var lens = Lens.Perspective(new Vector3(0, 20, -14), Turn.ByPitch(54), 31, 16 / 9f, 3, 60);
        List<(int First, int End)> drawn = [];

        new MeshStretches(mesh).FindSeen(lens, [place], drawn);

        // Counts each index whose own corner lands inside the picture. All of these must be in a
        // range, while the ranges together may hold at most twice as many.
        var inView = Enumerable.Range(0, mesh.Indices.Length)
            .Where(i => lens.ToView(Vector3.Transform(mesh.Vertices[mesh.Indices[i]].Position, place)) is { X: > 0 and < 1, Y: > 0 and < 1 }).ToList();
        Assert.All(inView, i => Assert.Contains(drawn, range => i >= range.First && i < range.End));
        Assert.InRange(drawn.Sum(range => range.End - range.First), 1, inView.Count * 2);
    }

    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(0.6f, 1)]
    public void Of_a_figure_only_the_parts_in_a_piece_of_the_picture_are_drawn(float bottom, int part)
    {
        static void Ball(MeshBuilder b) => b.Ball(0.5f, 0.5f, 0.5f, 12, 8);
        var figure = new Figure("Giant").With("foot", "", 0, 0, 0, Ball).With("head", "foot", 0, 5, 0, Ball);
        var places = new Matrix4x4[figure.PartCount];
        figure.Solve(Matrix4x4.Identity, default, places);
        var lens = Lens.Perspective(new Vector3(0, 2.5f, -20), Quaternion.Identity, 31, 16 / 9f, 3, 60);
        List<(int First, int End)> drawn = [];

        // At a distance of 20 the picture is about 11.1 high around y = 2.5, so the foot lies near
        // 0.28 and the head near 0.73. The piece from 0.1 to 0.4 holds only the foot, that from
        // 0.6 to 0.9 only the head.
        new MeshStretches(figure.Mesh).FindSeen(lens.Through(new Rect(0.4f, bottom, 0.2f, 0.3f)), places, drawn);

        var corners = drawn.SelectMany(range => Enumerable.Range(range.First, range.End - range.First));
        Assert.Equal([part], corners.Select(i => (int)figure.Mesh.Vertices[figure.Mesh.Indices[i]].Part).Distinct());
    }

    /// <summary>Two towers, drawn from the top down as scenery is, and nothing between them: whoever stands there is seen.</summary>
    [Theory]
    [InlineData(-5, true)]
    [InlineData(-4.2f, true)]
    [InlineData(0, false)]
    [InlineData(5, true)]
    public void What_only_a_mesh_s_outer_limits_reach_hides_nobody(float x, bool isHidden)
    {
        var towers = new MeshBuilder();
        // The sides alternate box by box, so limits drawn around successive boxes span the empty
        // middle as well. At x = 0 only the boxes' real faces can give the right answer.
        for (var i = 7; i >= 0; i--)
            foreach (var side in (float[])[-5, 5])
                towers.At(side, i).Box(1, 1, 1, 0);
        var mesh = towers.ToMesh();

        Assert.Equal(isHidden, new MeshStretches(mesh).Meet(mesh, new Vector3(x, 1, 4), new Vector3(x, 5, -4), new Vector3(0.4f)));
    }
}
