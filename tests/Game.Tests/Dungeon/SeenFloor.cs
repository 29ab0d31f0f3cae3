using Quendal.Content;

namespace Game.Tests.Dungeon;

/// <summary>Which parts of a ground's floor the camera of a run sees between the stones, in small squares.</summary>
internal sealed class SeenFloor
{
    private const float Side = 0.1f, Above = 0.12f, Below = -0.1f;

    /// <summary>The camera looks from the near side: by so much of its height a thing hides the floor behind it.</summary>
    private const float Hides = 0.727f;

    /// <summary>The least that a lamp or a pipe takes of the floor, from its middle.</summary>
    private const float Foot = 0.5f;

    private const int Middle = 120, Wide = 2 * Middle + 1, Farthest = 5;

    /// <summary>The height of what is seen in each square, row by row.</summary>
    private readonly float[] _tops;

    public SeenFloor(PlannedChunk ground)
    {
        _tops = new float[Wide * (int)(ground.Length / Side + 2)];
        Array.Fill(_tops, float.NegativeInfinity);
        foreach (var mesh in ground.Piece.Meshes)
            for (var i = 0; i < mesh.Indices.Length; i += 3)
                Draw(Seen(mesh, i), Seen(mesh, i + 1), Seen(mesh, i + 2));

        // they are no stones of the ground
        foreach (var at in ground.Plan.Find(Signs.GreatLamp).Concat(ground.Plan.Find(Signs.Sweeper)))
            Draw(new(at.X - Foot, 1, at.Y - Foot), new(at.X + 3 * Foot, 1, at.Y - Foot), new(at.X - Foot, 1, at.Y + 3 * Foot));
    }

    /// <summary>Metres from there to the nearest spot where no floor is seen, at most half a metre.</summary>
    public float RoomAt(Vector3 place)
    {
        var (x, z) = ((int)MathF.Round(place.X / Side) + Middle, (int)MathF.Round(place.Z / Side));
        var room = Farthest * Side;
        for (var i = -Farthest; i <= Farthest; i++)
            for (var j = -Farthest; j <= Farthest; j++)
                if (!IsFloor(x + i, z + j))
                    room = Math.Min(room, Side * (MathF.Sqrt(i * i + j * j) - 0.5f));
        return room;
    }

    /// <summary>
    /// Walls beside the floor into which it is seen to lead on for two cells, or along the bank of a pit: he would run against nothing.
    /// </summary>
    public IEnumerable<Vector2> BareWalls(Plan plan)
    {
        const float bare = 0.45f, bank = 0.2f, strip = 1.2f;
        return from cell in plan.Floor
               from side in (int[])[-1, 1]
               where LeadsOn(cell.Column, cell.Row, side) && LeadsOn(cell.Column, cell.Row + 1, side)
                   || ((int[])[-1, 1]).Any(pit => IsBank(cell.Column, cell.Row, side, pit))
               select Plan.Middle(cell.Column + side, cell.Row);

        bool LeadsOn(int column, int row, int side) =>
            plan[column, row] != Signs.Wall && plan[column + side, row] == Signs.Wall && Plan.Middle(column + side, row) is var wall
            && RoomAt(new(wall.X, 0, wall.Y)) >= bare && Enumerable.Range(0, 8).All(i => RoomAt(new(wall.X - side * i * Side, 0, wall.Y)) > 0);

        bool IsBank(int column, int row, int side, int pit) =>
            plan[column + side, row] == Signs.Wall && (plan[column, row + pit], plan[column + side, row + pit]) == (Signs.Pit, Signs.Pit)
            && Plan.Middle(column, row) is var floor && Enumerable.Range(0, (int)(strip / Side))
                .All(i => RoomAt(new(floor.X + side * (Plan.Cell / 2 + i * Side), 0, floor.Y + pit * 0.4f)) > bank);
    }

    private bool IsFloor(int x, int z) =>
        x is >= 0 and < Wide && z >= 0 && z < _tops.Length / Wide && _tops[z * Wide + x] is > Below and < Above;

    private static Vector3 Seen(MeshData mesh, int corner)
    {
        var at = mesh.Vertices[mesh.Indices[corner]].Position;
        return at with { Z = at.Z + Hides * at.Y };
    }

    /// <summary>Of all that lies over a square the highest is seen.</summary>
    private void Draw(Vector3 a, Vector3 b, Vector3 c)
    {
        var (one, other) = (b - a, c - a);
        var area = one.X * other.Z - other.X * one.Z;
        if (MathF.Abs(area) < 1e-7f)
            return;
        var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)) / Side, Vector3.Max(a, Vector3.Max(b, c)) / Side);
        for (var x = Math.Max((int)MathF.Ceiling(low.X), -Middle); x <= Math.Min((int)high.X, Middle); x++)
            for (var z = Math.Max((int)MathF.Ceiling(low.Z), 0); z <= Math.Min((int)high.Z, _tops.Length / Wide - 1); z++)
            {
                var (right, ahead) = (x * Side - a.X, z * Side - a.Z);
                var (u, v) = ((right * other.Z - other.X * ahead) / area, (one.X * ahead - right * one.Z) / area);
                if (u >= -0.001f && v >= -0.001f && u + v <= 1.001f)
                {
                    ref var top = ref _tops[z * Wide + x + Middle];
                    top = Math.Max(top, a.Y + u * one.Y + v * other.Y);
                }
            }
    }
}
