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
        var lens = Lens.Perspective(Vector3.Transform(new Vector3(0, 0, -25), turn), turn, 37, 1.6f, 1, 90);
        using var sheet = new EffectSheet();
        var batch = new EffectBatch(sheet);
        batch.Begin(lens);

        var at = new Vector3(4, height, 2);
        var drawn = batch.AboveFloor(at, 1);

        Assert.Equal(moves, drawn != at);
        Assert.True(!moves || drawn.Y - lens.Up.Y > -0.001f);
        var (before, after) = (lens.ToView(at), lens.ToView(drawn));
        Assert.Equal((before.X, before.Y), (after.X, after.Y), (one, other) => MathF.Abs(one.X - other.X) + MathF.Abs(one.Y - other.Y) < 0.001f);
    }
}
