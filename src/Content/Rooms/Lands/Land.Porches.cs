namespace Quendal.Content;

/// <summary>The last steps of a room: what leads up to its doors, and what has been built, grown or hung around them.</summary>
internal abstract partial class Land
{
    /// <summary>
    /// Builds that for one door: x from its middle, z from its wall into the room. On the floor it stays as flat as all that marks have to lie on, and beside
    /// the door it keeps to the wall.
    /// </summary>
    protected virtual void Porch() => Steps(Tone(Theme.Cap) * 0.8f);

    /// <summary>A boss's door looks the same everywhere, so that everybody knows it.</summary>
    private void Porches()
    {
        if (Plan.Far is not (RoomEnd.Open or RoomEnd.BossDoor))
            foreach (var x in RoomBuilder.DoorPlaces(Plan.Far))
                Mesh.Group(x, 0, Plan.Length, 0, 180, 0, 1, _ => Porch());
    }

    /// <summary>Three steps, each wider than the one above it.</summary>
    /// <param name="edge">The colour of their edges; null for their own shadow.</param>
    protected void Steps(Vector3 tone, Vector3? edge = null)
    {
        const float Depth = 0.62f, First = 0.3f;
        for (var step = 0; step < 3; step++)
        {
            var (half, near, y) = (1.35f + 0.16f * step, First + Depth * step, 0.03f - 0.004f * step);
            Flat(tone * (1.12f - 0.12f * step), half, near, near + Depth, y);
            Flat(edge ?? tone * 0.5f, half, near + Depth - 0.07f, near + Depth, y + 0.001f);
        }
    }

    /// <summary>The same in half circles. Their edges are dark: bright, they would look like the mark of a blow.</summary>
    protected void RoundSteps(Vector3 tone)
    {
        const int Sides = 14;
        for (var step = 0; step < 3; step++)
        {
            var (radius, y) = (2.2f - 0.5f * step, 0.018f + 0.005f * step);
            Patch(tone * 0.5f, Round(radius, y));
            Patch(tone * (0.9f + 0.12f * step), Round(radius - 0.07f, y + 0.001f));
        }

        static Vector3[] Round(float radius, float y) =>
            [.. Enumerable.Range(0, Sides + 1).Select(i => Up(Towards(i * 180f / Sides - 90) * new Vector2(0.85f * radius, radius) + 0.25f * Vector2.UnitY,
                y))];
    }

    /// <summary>Flat stones that somebody has laid one step apart.</summary>
    protected void SteppingStones(Vector3 tone)
    {
        for (var stone = 0; stone < 5; stone++)
        {
            var at = new Vector2(stone % 2 * 0.5f - 0.25f, 0.62f + 0.56f * stone);
            Spot(at, 0.024f, 0.46f, tone * 0.55f, 8);
            Spot(at, 0.028f, 0.4f, tone * Between(0.9f, 1.1f), 8);
        }
    }

    /// <summary>Boards laid across the way to the door.</summary>
    protected void Boards(Vector3 tone)
    {
        for (var board = 0; board < 6; board++)
            Flat(tone * Between(0.8f, 1.05f), 1.2f + Between(0, 0.14f), 0.32f + 0.4f * board, 0.68f + 0.4f * board, 0.028f);
    }

    /// <summary>A roof over the door, with its gable to the room.</summary>
    /// <param name="tone">That of each row of its tiles, from the ridge down.</param>
    protected void Gable(Func<int, Vector3> tone)
    {
        const int Rows = 4;
        foreach (var side in (int[])[-1, 1])
            for (var row = 0; row < Rows; row++)
                Mesh.Paint(tone(row)).At(side * (0.26f + 0.46f * row), 3.86f - 0.25f * row, 0.02f, 0, 0, -side * 31).Box(0.62f, 0.1f, 0.9f, 0.02f);
    }

    /// <summary>Two posts beside the door.</summary>
    protected void Posts(Vector3 tone, float height = 3, float width = 0.2f)
    {
        foreach (var side in (int[])[-1, 1])
            Mesh.Paint(tone).At(side * 1.62f, height / 2, 0.3f).Box(width, height, width, 0.03f, bottom: false);
    }

    /// <summary>An arch of single stones, blocks or flowers round the door, from one foot to the other.</summary>
    protected void Arch(int pieces, Action<int> piece)
    {
        const float Radius = 1.62f, Foot = 1.5f;
        for (var i = 0; i < pieces; i++)
        {
            var yaw = (i + 0.5f) * 180 / pieces - 90;
            var on = Towards(yaw) * Radius;
            Mesh.Group(on.X, Foot + on.Y * 1.15f, 0.18f, 0, 0, -yaw, 1, _ => piece(i));
        }
    }

    /// <summary>A level strip before the door.</summary>
    protected void Flat(Vector3 tone, float half, float near, float far, float y) =>
        Patch(tone, new(-half, y, near), new(half, y, near), new(half, y, far), new(-half, y, far));
}
