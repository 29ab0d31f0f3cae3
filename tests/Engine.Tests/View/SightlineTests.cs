namespace Engine.Tests;

public class SightlineTests
{
    private static readonly Vector3 Eye = new(0, 20, -14);

    /// <summary>Whoever stands behind a gong is hidden by it, and nobody is by whoever else fights there.</summary>
    [Theory]
    [InlineData(0, -1.5f, 1, false, true)]
    [InlineData(0, -1.5f, 1, true, false)]
    [InlineData(0, 1.5f, 1, false, false)]
    [InlineData(2.5f, -1.5f, 1, false, false)]
    [InlineData(0, -1.5f, 0.3f, false, false)]
    public void Only_large_things_between_him_and_the_eye_hide_somebody(float x, float z, float size, bool isBody, bool hides)
    {
        var thing = Placed(new Vector3(x, 1, z), size);
        thing.Contour.W = isBody ? 1 : 0;
        Assert.Equal(hides, Sightline.IsHidden(0.5f * Vector3.UnitY, thing, Eye));
    }

    /// <summary>What creeps out of the floor, or has sunk into it, is not seen through it.</summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(-0.6f, 1, false)]
    [InlineData(-0.1f, 2, true)]
    public void Nobody_is_looked_for_below_the_floor(float feet, float size, bool stands) =>
        Assert.Equal(stands, Sightline.StandsOnFloor(Placed(feet * Vector3.UnitY, size)));

    private static DrawItem Placed(Vector3 at, float size)
    {
        var figure = Figure.Solid("Post", static b => b.At(0, 0.5f).Box(1, 1, 1));
        var item = new DrawItem(figure.Mesh, figure.PartCount) { Figure = figure };
        item.Parts[0] = Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(at);
        item.Measure(1.5f);
        return item;
    }
}
