/*
 * Checks Box.Meets for a line from (0, 1, 0): ending at z -10 or inside at -2 it meets the box
 * between -1 and -3, ending at -0.5 it stops short.
 */
namespace Engine.Tests;

public class BoxTests
{
    [Theory]
    [InlineData(0, 1.5f, -10, true)]
    [InlineData(0, 1, -2, true)]
    [InlineData(0, 1, -0.5f, false)]
    [InlineData(0, 1, 4, false)]
    [InlineData(0, 10, -4, false)]
    [InlineData(9, 1, -4, false)]
    public void A_line_meets_a_box_that_lies_between_its_ends(float x, float y, float z, bool meets) =>
        Assert.Equal(meets, new Box(new Vector3(-1, 0, -3), new Vector3(1, 2, -1)).Meets(new Vector3(0, 1, 0), new Vector3(x, y, z)));
}
