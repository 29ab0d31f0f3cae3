namespace Quendal.Abilities;

/// <summary>How the shots of one volley spread. Aim lines and the shots that follow them draw the same random numbers in the same order.</summary>
internal static class Volley
{
    /// <summary>Degrees by which shot <paramref name="index"/> turns. Always draws one random number, also without scatter.</summary>
    public static float Yaw(int index, int count, float angle, float angleOffset, float randomAngleOffset) =>
        angleOffset - angle * (count - 1) / 2 + angle * index + Dice.Rules.Float(-randomAngleOffset, randomAngleOffset);

    /// <summary>Where shots come down around <paramref name="to"/>, on the floor.</summary>
    public static List<Vector3> GetGroundPositions(
        Vector3 from, Vector3 to, float offset, int count, float angle, float angleOffset, float randomAngleOffset)
    {
        var points = new List<Vector3>();
        for (var i = 0; i < count; i++)
        {
            var way = Vector3.Transform(to - from, Turn.ByYaw(Yaw(i, count, angle, angleOffset, randomAngleOffset)));
            var scatter = offset > 0 ? Dice.Rules.InDisc() * offset : Vector2.Zero;
            points.Add(new Vector3(from.X + way.X + scatter.X, 0, from.Z + way.Z + scatter.Y));
        }

        return points;
    }
}
