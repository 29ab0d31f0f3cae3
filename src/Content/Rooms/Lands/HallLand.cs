namespace Quendal.Content;

/// <summary>A built place: square cells of floor with straight edges, lit from the posts of their railings.</summary>
internal abstract class HallLand(Plan plan, Palette palette, int seed) : Land(plan, palette, seed)
{
    protected const float Half = Plan.Cell / 2;

    protected static readonly (int X, int Z)[] Sides = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    /// <summary>Builds one cell's edge, with what lies beyond the floor towards +z.</summary>
    /// <param name="lift">Those along z lie a little higher, so that corners do not flicker.</param>
    protected abstract void Edge(bool isRailed, float height, float lift);

    /// <summary>Where two railings meet.</summary>
    protected abstract void Post(Vector2 at, float height, bool isLit);

    /// <summary>Something as tall as the hero, behind which he is safe.</summary>
    /// <param name="number">Counts them in this piece.</param>
    protected abstract void Stand(Vector2 at, int number);

    /// <summary>It stops feet, and shots fly over it.</summary>
    protected abstract void Bench(Footprint bar);

    /// <summary>How the edge that is being built goes on at either end: 1 round a corner of the floor, -1 along another piece of it, 0 straight on.</summary>
    private (int Left, int Right) _ends;

    /// <summary>How far over the floor it lies.</summary>
    protected float Inset { get; private set; }

    /// <summary>A bar along the edge that is being built, which meets those round the corners.</summary>
    /// <param name="from">Metres from the floor to its near side; the next is its far side.</param>
    protected void Bar(float from, float to, float y, float height, float cut = 0)
    {
        var (left, right) = (Half + End(_ends.Left), Half + End(_ends.Right));
        Mesh.At((right - left) / 2, y, (from + to) / 2).Box(left + right, height, to - from, cut, bottom: false);

        float End(int turn) => turn > 0 ? to - Inset : turn * from;
    }

    protected bool IsFloor(int column, int row) => Plan.IsFloor(Plan[column, row]);

    /// <summary>Whether no floor lies within so many metres.</summary>
    protected bool IsOffFloor(Vector2 at, float by) => Sides.All(side => !IsFloor(
        (int)MathF.Round((at.X + (side.X + side.Z) * by) / Plan.Cell), (int)MathF.Floor((at.Y + (side.Z - side.X) * by) / Plan.Cell)));

    protected void Cover()
    {
        var alone = 0;
        foreach (var footprint in Plan.Footprints(Signs.Cover, round: true).Concat(Plan.Footprints(Signs.Table, round: true)))
        {
            if (footprint.Length > 0)
                BuildBench(footprint, Bench);
            else if (IsAlone(footprint) && Plan.SignAt(footprint.From) == Signs.Cover)
            {
                Stand(footprint.From, alone++);
                Room.Tower(footprint);
            }

            Room.Block(footprint.Middle.X, footprint.Middle.Y, 0.35f, 0.35f, 0.8f);
        }
    }

    /// <summary>Rails stop shots; where there are only steps, they fly on.</summary>
    protected void Edges()
    {
        HashSet<(int, int)> posts = [];
        List<Vector2> lit = [];
        foreach (var (column, row) in Plan.Paved)
        {
            foreach (var (x, z) in Sides.Where(side => !IsFloor(column + side.X, row + side.Z)))
            {
                var (at, isRailed) = (Plan.Middle(column, row) + new Vector2(x, z) * Half, Plan[column + x, row + z] == Signs.Wall);
                (_ends, Inset) = ((End(-1), End(1)), isRailed ? 0 : KerbOnFloor);
                Mesh.Group(at.X, 0, at.Y, 0, Yaw(new Vector2(x, z)), 0, 1, _ =>
                    Mesh.Group(Inwards(), _ => Edge(isRailed, z < 0 ? 0.62f : 0.9f, x == 0 ? 0 : 0.004f)));
                foreach (var end in isRailed ? (int[])[-1, 1] : [])
                {
                    var corner = at + new Vector2(z, x) * Half * end;
                    var isOnSeam = Inland(corner.Y, 0.5f) < 0.5f;
                    if ((isOnSeam && !Plan.IsGround) || !posts.Add(((int)MathF.Round(corner.X / Half), (int)MathF.Round(corner.Y / Half))))
                        continue;
                    var isLit = z >= 0 && !isOnSeam && Plan.Find(Signs.Crate).All(crate => Vector2.Distance(crate, corner) > 1.5f)
                        && corner.Y > 1 && corner.Y < Plan.Length && lit.TrueForAll(other => Vector2.Distance(other, corner) > 4.6f);
                    Post(corner + new Vector2(x, z) * 0.2f, z < 0 ? 0.75f : 1.05f, isLit);
                    if (isLit)
                        lit.Add(corner);
                }
                if (isRailed)
                    Room.Block(at.X + x * 0.3f, at.Y + z * 0.3f, x == 0 ? Half : 0.05f, z == 0 ? Half : 0.05f, 0.6f);
                Inset = 0;

                // along another piece of the floor it reaches the kerb round that corner
                Matrix4x4 Inwards()
                {
                    var (left, right) = (_ends.Left < 0 ? Inset : 0, _ends.Right < 0 ? Inset : 0);
                    return Matrix4x4.CreateScale(1 + (left + right) / Plan.Cell, 1, 1) * Matrix4x4.CreateTranslation((right - left) / 2, 0, -Inset);
                }

                int End(int side) => IsFloor(column + side * z + x, row - side * x + z) ? -1 : IsFloor(column + side * z, row - side * x) ? 0 : 1;
            }
        }
    }
}
