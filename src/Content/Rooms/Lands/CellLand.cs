namespace Quendal.Content;

/// <summary>A floor of square cells. The country around it is made of the same cells, as far as one sees.</summary>
internal abstract class CellLand(Plan plan, Palette palette, int seed) : HallLand(plan, palette, seed)
{
    protected const float WaterLevel = -0.5f;

    private const int Farthest = 14;

    /// <summary>The colours of deep water and of shallow.</summary>
    protected abstract (string Deep, string Shallow) Pool { get; }

    /// <summary>What holds the water of a pit.</summary>
    protected abstract Vector3 PoolSide { get; }

    /// <summary>Whether its country also lies wherever there is a pit.</summary>
    protected virtual bool IsOnLake => false;

    /// <summary>A cell of floor.</summary>
    protected abstract void Tile(Vector2 at);

    /// <summary>A cell of the country around it.</summary>
    /// <param name="room">How tall a thing may be there; 0 where nothing may stand.</param>
    protected abstract void Country(Vector2 at, float room);

    protected override void Dress()
    {
        if (Plan.Far != RoomEnd.Open)
            Room.FarWall(Plan.Length, Plan.Far);
        LayGround();
        Cover();
        for (var row = (int)MathF.Round(Min.Y / Plan.Cell); row < (int)(Max.Y / Plan.Cell); row++)
            for (var column = -Farthest; column <= Farthest; column++)
                if (!IsBuilt(column, row))
                    Surround(column, row);
    }

    /// <summary>Builds the floor and its edges.</summary>
    protected virtual void LayGround()
    {
        Edges();
        foreach (var (column, row) in Plan.Paved)
            Tile(Plan.Middle(column, row));
    }

    protected void Water(Vector2 at, float level = WaterLevel) => Painted(point => Mix(Pool.Deep, Pool.Shallow, Drift(point, 1.3f)), at, level, 0.25f);

    /// <summary>A level cell, coloured vertex by vertex.</summary>
    protected void Painted(Func<Vector2, Vector3> paint, Vector2 at, float y = 0, float glow = 0) =>
        Painted(point => paint(Flat(point)), () => Mesh.FaceFrom(Up(at, -9), Square(at, Half, y)), glow);

    /// <summary>A level strip, this far from the middle of a cell to its left, right, near and far side.</summary>
    protected void Slab(Vector3 tone, Vector2 at, (float Left, float Right) x, (float Near, float Far) z, float y = 0) =>
        Patch(tone, Up(at + new Vector2(x.Left, z.Near), y), Up(at + new Vector2(x.Right, z.Near), y), Up(at + new Vector2(x.Right, z.Far), y),
            Up(at + new Vector2(x.Left, z.Far), y));

    /// <summary>What lies between the floor and the water, seen along +z: below the edge of the floor, wherever its kerb lies.</summary>
    protected void Bank(Vector3 tone) =>
        Mesh.Paint(tone).At(z: Inset).FaceFrom(-Vector3.UnitZ, new(-Half, 0, 0), new(Half, 0, 0), new(Half, WaterLevel, 0), new(-Half, WaterLevel, 0));

    private void Surround(int column, int row)
    {
        var at = Plan.Middle(column, row);
        if (IsOnLake || Plan[column, row] != Signs.Pit)
        {
            Country(at, IsTaken(at) ? 0 : Headroom(at, Half) - 0.3f);
            return;
        }

        Water(at);
        foreach (var (x, z) in Sides.Where(side => Plan[column + side.X, row + side.Z] == Signs.Wall))
            Mesh.Group(at.X + x * Half, 0, at.Y + z * Half, 0, Yaw(new Vector2(-x, -z)), 0, 1, _ => Bank(PoolSide));
    }

    /// <summary>Where there is floor, and where the doors stand.</summary>
    private bool IsBuilt(int column, int row) => row < Plan.Rows ? row >= 0 && IsFloor(column, row)
        : row < Plan.Rows + 2 && MathF.Abs(column * Plan.Cell - RoomBuilder.DoorMiddle(Plan.Far)) < RoomBuilder.HalfWall(Plan.Far) + 1;
}
