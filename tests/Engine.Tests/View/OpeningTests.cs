/*
 * Checks the opening that is made around the hero for whoever stands between him and the viewer.
 * Round yields numbers in pixels and depth, which the first test evaluates by hand for single
 * points; IsNeeded decides beforehand for a whole body, by its centre and radius.
 */
namespace Engine.Tests;

public class OpeningTests
{
    private static readonly Quaternion Down = Turn.ByPitch(54);

    private static readonly Lens Lens = Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), Down), Down, 31, 1.6f, 3, 60);

    /// <summary>From his feet to his hat nobody is nearer than he is but whoever stands on the viewer's side of him.</summary>
    [Theory]
    [InlineData(0, 0.5f, -1, true)]
    [InlineData(0.4f, 1.4f, -1.2f, true)]
    [InlineData(0, 0, 0, false)]
    [InlineData(0, 1.8f, 0, false)]
    [InlineData(1, 0.9f, 0, false)]
    [InlineData(0, 0.9f, 1, false)]
    public void Only_whoever_stands_before_the_hero_opens(float x, float y, float z, bool opens)
    {
        var (hero, pixels) = (new Vector3(3, 0, 2), new Vector4(0, 0, 1280, 800));
        var opening = Opening.Round(hero + 0.9f * Vector3.UnitY, Lens, pixels);

        // Projects the point, then maps -1 to 1 onto pixels of height and onto a depth from 0 to
        // 1.
        var seen = Vector4.Transform(new Vector4(hero + new Vector3(x, y, z), 1), Lens.Both);
        var (height, depth) = ((seen.Y / seen.W + 1) / 2 * pixels.W, (seen.Z / seen.W + 1) / 2);
        // Before.X is the limit of depth at the middle's height, Before.Y its change per pixel,
        // and Before.Z stretches the difference. Nearer points come out positive and open once
        // clamped.
        var before = (opening.Before.X + opening.Before.Y * (height - opening.Middle.Y) - depth) * opening.Before.Z;

        Assert.Equal(opens ? 1 : 0, Math.Clamp(before, 0, 1), 0.01f);
    }

    /// <summary>
    /// Four units aside, radius 1 does not reach the opening but radius 3 does. A body behind him
    /// never needs it, even straight in line.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 1, true)]
    [InlineData(0, 1, 1, false)]
    [InlineData(4, -1, 1, false)]
    [InlineData(4, -1, 3, true)]
    public void Bodies_far_from_him_are_drawn_as_ever(float x, float z, float radius, bool isNeeded) =>
        Assert.Equal(isNeeded, Opening.IsNeeded(Vector3.UnitY, new Vector3(x, 1, z), radius, Lens));
}
