/*
 * Checks how a lens turns world points into places in the picture and back, and which spheres it
 * counts as in view. ToView gives X and Y from 0 to 1 across the picture, with Z as the distance
 * along the line of sight, and RayAt goes the other way.
 */
namespace Engine.Tests;

public class LensTests
{
    private static readonly Quaternion Down = Turn.ByPitch(54);

    [Fact]
    public void Right_is_right_and_far_is_up()
    {
        // Turned like the lens itself, the offset of 25 puts the origin on the line of sight,
        // hence 0.5, 0.5 and a distance of 25.
        var eye = Vector3.Transform(new Vector3(0, 0, -25), Down);
        var lens = Lens.Perspective(eye, Down, 37, 0.5f, 1, 90);

        var (middle, right, far) = (lens.ToView(Vector3.Zero), lens.ToView(new Vector3(2, 0, 0)), lens.ToView(new Vector3(0, 0, 2)));

        Assert.Equal(0.5f, middle.X, 4);
        Assert.Equal(0.5f, middle.Y, 4);
        Assert.True(right.X > middle.X && far.Y > middle.Y);
        Assert.Equal(25, middle.Z, 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void A_ray_meets_the_point_it_was_taken_from(float orthographicSize)
    {
        var eye = new Vector3(3, 12, -9);
        var lens = orthographicSize > 0
            ? Lens.Orthographic(eye, Down, orthographicSize, 1.6f, 1, 90)
            : Lens.Perspective(eye, Down, 37, 1.6f, 1, 90);
        var point = new Vector3(1.5f, 0, 2);

        var view = lens.ToView(point);
        var (from, direction) = lens.RayAt(new Vector2(view.X, view.Y));

        // The cross product vanishes for a point on the ray's line, however far along it.
        Assert.True(Vector3.Cross(point - from, direction).Length() < 0.001f);
    }

    [Fact]
    public void What_stands_beside_the_view_is_not_seen_until_it_reaches_in()
    {
        var lens = Lens.Perspective(new Vector3(0, 0, -10), Quaternion.Identity, 60, 1, 1, 90);

        Assert.True(lens.Sees(Vector3.Zero, 1));
        Assert.False(lens.Sees(new Vector3(10, 0, 0), 1));
        // At a distance of 10 a field of 60 degrees reaches about 5.8 sideways. The point at 10 is
        // about 3.7 from that slanted edge, too far for radius 1 but not for 6.
        Assert.True(lens.Sees(new Vector3(10, 0, 0), 6));
        Assert.False(lens.Sees(new Vector3(0, 0, -15), 1));
    }
}
