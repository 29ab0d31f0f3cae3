/*
 * Checks that the fence around each plan in LampPlans.Grounds, and around its mirror image, keeps
 * to paved ground. Sketch derives from IslandLand and overrides Kerb to record the midpoint of
 * each stretch, which the test reads after Build.
 */
using Quendal.Content;

namespace Game.Tests.Dungeon;

/// <summary>Floors with one flowing outline, over a deep.</summary>
public class IslandTests
{
    [Fact]
    public void No_bit_of_fence_stands_where_there_is_no_floor()
    {
        const float ragged = 0.6f;
        Assert.All(LampPlans.Grounds.SelectMany(plan => (Plan[])[plan, plan.Mirrored()]), plan =>
        {
            var island = new Sketch(plan);
            island.Build();
            Assert.NotEmpty(island.Fence);
            // A midpoint passes if, on both axes, it is less than half a cell plus 0.6 from the
            // middle of a paved cell.
            Assert.All(island.Fence, at => Assert.Contains(plan.Paved, cell =>
                Vector2.Abs(at - Plan.Middle(cell.Column, cell.Row)) is var off && Math.Max(off.X, off.Y) < Plan.Cell / 2 + ragged));
        });
    }

    private sealed class Sketch(Plan plan) : IslandLand(plan, LampPalette.Halls.First(palette => palette.IsRounded), 1)
    {
        public List<Vector2> Fence { get; } = [];

        protected override Ledge[] Flank => [];

        protected override Vector3 Earth(Vector2 at) => Vector3.One;

        protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed) => Fence.Add((from + to) / 2);
    }
}
