namespace Playing;

/// <summary>How the player finds his way over the floor.</summary>
internal static class Paths
{
    /// <summary>The ways that four keys can walk.</summary>
    public static readonly Vector2[] Ways8 =
        [.. Enumerable.Range(0, 8).Select(i => Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(i * MathF.PI / 4)))];

    /// <summary>The direction to walk in; zero when there is no way, or he is there.</summary>
    public static Vector2 WayTo(Vector2 here, Vector2 goal)
    {
        const float besideIt = 1.2f, besideGreat = 1.5f;
        if (Ground.Grid is not { } floor)
            return default;
        if (Ways.NextCorner(floor, here, goal, out var corner))
            return Towards(corner, besideIt);
        foreach (var away in (float[])[besideIt, besideGreat])
            foreach (var way in Ways8)
                if (floor.Holds(goal + way * away) && Ways.NextCorner(floor, here, goal + way * away, out corner))
                    return Towards(corner, away);
        return default;

        // a corner right at his feet is walked to like any other: only beside the goal is he there
        Vector2 Towards(Vector2 place, float beside) =>
            Vector2.Distance(place, here) < (Vector2.Distance(place, goal) <= beside + 0.01f ? 0.1f : 0.0001f) ? default : Vector2.Normalize(place - here);
    }
}
