/*
 * Checks curve values between and beyond keys; the smooth curve follows 3t² - 2t³, so 0.25 gives
 * 0.1875 - 0.03125 = 0.15625.
 */
namespace Engine.Tests;

public class CurveTests
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(0.25, 0.15625)]
    [InlineData(0.5, 0.5)]
    [InlineData(1, 1)]
    [InlineData(7, 1)]
    [InlineData(float.NaN, 0)]
    public void Two_flat_keys_bend_smoothly_and_hold_outside(float time, float value) => Assert.Equal(value, Curve.Smooth.At(time), 0.000001f);

    [Fact]
    public void Slopes_count_in_units_of_time()
    {
        // The keys lie 2 apart, so slopes must be scaled by that length; unscaled, the middle
        // would be 1, not 2.
        var throwing = new Curve(new CurveKey(0, 0, 0, 4), new CurveKey(2, 0, -4, 0));

        // a parabola 4t - 2t²
        Assert.Equal((1.5f, 2f, 1.5f), (throwing.At(0.5f), throwing.At(1), throwing.At(1.5f)));
    }
}
