using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// The walkable ground as a signed distance field: each node of a grid holds how far the nearest obstacle or edge is, negative inside it. Standing, walking,
/// placing and pathfinding all read it, so they agree. Points on the ground plane are written as (x, z).
/// </summary>
internal sealed partial class GroundGrid
{
    public const float Spacing = 0.25f;

    /// <summary>Distances are clamped to this.</summary>
    public const float Farthest = 2;

    /// <summary>Where there is this much room anybody can stand; wider bodies only prefer more.</summary>
    public const float Radius = 0.4f;

    /// <summary>A body this much too near an obstacle still counts as on the ground.</summary>
    private const float Tolerance = 0.01f;

    private const int Border = 9;

    private readonly Vector2 _corner;
    private readonly int _wide, _deep;
    private readonly float[] _floor, _free;

    private GroundGrid(Vector2 min, Vector2 max, float height)
    {
        var (left, near) = (MathF.Floor(min.X / Spacing) - Border, MathF.Floor(min.Y / Spacing) - Border);
        _corner = new Vector2(left, near) * Spacing;
        _wide = (int)(MathF.Ceiling(max.X / Spacing) - left) + Border + 1;
        _deep = (int)(MathF.Ceiling(max.Y / Spacing) - near) + Border + 1;
        _floor = new float[_wide * _deep];
        _free = new float[_wide * _deep];
        Sides = [(1, _wide), (_wide, -1), (-1, -_wide), (-_wide, 1)];
        Height = height;
    }

    /// <summary>The height of the ground, which is flat.</summary>
    public float Height { get; }

    /// <summary>Changes whenever paths may have changed.</summary>
    public int Version { get; private set; }

    public int NodeCount => _free.Length;

    /// <summary>Steps from a node to its four neighbours, each with the next one round: both together lead to the diagonal neighbour.</summary>
    public (int Side, int Other)[] Sides { get; }

    public static GroundGrid Bake(ReadOnlySpan<Outline> surfaces, ReadOnlySpan<Outline> obstacles, float height)
    {
        var (min, max) = surfaces[0].Bounds;
        foreach (ref readonly var surface in surfaces)
            (min, max) = (Vector2.Min(min, surface.Bounds.Min), Vector2.Max(max, surface.Bounds.Max));
        var grid = new GroundGrid(min, max, height);
        grid.LayFloor(surfaces);
        grid.Patch(min - new Vector2(Farthest), max + new Vector2(Farthest), obstacles);
        return grid;
    }

    /// <summary>After an obstacle came, went or moved: redoes its surroundings, to the same numbers a whole new bake would give.</summary>
    public void Patch(Vector2 min, Vector2 max, ReadOnlySpan<Outline> obstacles)
    {
        var area = Nodes(min, max);
        for (var z = area.Z0; z <= area.Z1; z++)
            Array.Copy(_floor, z * _wide + area.X0, _free, z * _wide + area.X0, Math.Max(area.X1 - area.X0 + 1, 0));
        foreach (ref readonly var obstacle in obstacles)
        {
            var bounds = obstacle.Bounds;
            var near = Nodes(bounds.Min, bounds.Max);
            var (x0, x1) = (Math.Max(near.X0, area.X0), Math.Min(near.X1, area.X1));
            for (var z = Math.Max(near.Z0, area.Z0); z <= Math.Min(near.Z1, area.Z1); z++)
                for (var x = x0; x <= x1; x++)
                {
                    ref var node = ref _free[z * _wide + x];
                    node = MathF.Min(node, MathF.Max(obstacle.Distance(_corner + new Vector2(x, z) * Spacing), -Farthest));
                }
        }
        Version++;
    }

    /// <summary>How much room there is around a point, and the direction in which it grows.</summary>
    public float At(Vector2 point, out Vector2 slope)
    {
        slope = default;
        var at = (point - _corner) * (1 / Spacing);
        if (!(at.X >= 0 && at.Y >= 0 && at.X < _wide - 1 && at.Y < _deep - 1))
            return -Farthest;
        var (x, z) = ((int)at.X, (int)at.Y);
        var (right, up) = (at.X - x, at.Y - z);
        var node = z * _wide + x;
        var (a, b, c, d) = (_free[node], _free[node + 1], _free[node + _wide], _free[node + _wide + 1]);
        var (near, far) = (a + (b - a) * right, c + (d - c) * right);
        slope = new Vector2((b - a) * (1 - up) + (d - c) * up, far - near) * (1 / Spacing);
        return near + (far - near) * up;
    }

    public float At(Vector2 point) => At(point, out _);

    public bool Holds(Vector2 point) => At(point) >= Radius - Tolerance;

    /// <summary>Nodes a body can stand on, strictly: with a softer limit agents are sent into gaps they cannot pass.</summary>
    public bool IsOpen(int node) => _free[node] >= Radius;

    public float RoomAt(int node) => _free[node];

    /// <summary>An empty value for each node: in the array that served another ground, if it is long enough.</summary>
    public T[] Blank<T>(T[] used)
    {
        if (used.Length < NodeCount)
            return new T[NodeCount];
        Array.Clear(used);
        return used;
    }

    public Vector2 Place(int node) => _corner + new Vector2(node % _wide, node / _wide) * Spacing;

    /// <summary>The nearest node to a point on the grid.</summary>
    public int NodeAt(Vector2 point)
    {
        var at = (point - _corner) / Spacing;
        return Math.Clamp((int)MathF.Round(at.Y), 0, _deep - 1) * _wide + Math.Clamp((int)MathF.Round(at.X), 0, _wide - 1);
    }

    /// <summary>The sixteen nodes around a point on the grid.</summary>
    public AroundPoint Around(Vector2 point)
    {
        var at = (point - _corner) / Spacing;
        return new AroundPoint(Math.Clamp((int)at.Y - 1, 0, _deep - 4) * _wide + Math.Clamp((int)at.X - 1, 0, _wide - 4), _wide);
    }

    /// <summary>
    /// Floor first, edges after: pieces that touch have no seam. A bare edge lies half-way between the last node on the floor and the next one.
    /// </summary>
    private void LayFloor(ReadOnlySpan<Outline> surfaces)
    {
        Array.Fill(_floor, -Farthest);
        foreach (ref readonly var surface in surfaces)
        {
            var bounds = surface.Bounds;
            var area = Nodes(bounds.Min, bounds.Max);
            for (var z = area.Z0; z <= area.Z1; z++)
                for (var x = area.X0; x <= area.X1; x++)
                    if (surface.Distance(_corner + new Vector2(x, z) * Spacing) <= 0.001f)
                        _floor[z * _wide + x] = Farthest;
        }

        var covered = Array.ConvertAll(_floor, static distance => distance > 0);
        for (var z = 1; z < _deep - 1; z++)
            for (var x = 1; x < _wide - 1; x++)
            {
                var node = z * _wide + x;
                var own = covered[node];
                if (covered[node - 1] != own || covered[node + 1] != own || covered[node - _wide] != own || covered[node + _wide] != own)
                    SpreadEdge(x, z, own, covered);
            }
    }

    /// <summary>Writes the distance to an edge into the nodes on its other side.</summary>
    private void SpreadEdge(int x, int z, bool own, bool[] covered)
    {
        const int reach = (int)(Farthest / Spacing) + 1;
        for (var dz = Math.Max(-reach, -z); dz <= Math.Min(reach, _deep - 1 - z); dz++)
            for (var dx = Math.Max(-reach, -x); dx <= Math.Min(reach, _wide - 1 - x); dx++)
            {
                var node = (z + dz) * _wide + x + dx;
                if (covered[node] == own)
                    continue;
                var distance = (MathF.Sqrt(dx * dx + dz * dz) - 0.5f) * Spacing;
                _floor[node] = own ? MathF.Max(_floor[node], -distance) : MathF.Min(_floor[node], distance);
            }
    }

    /// <summary>The nodes that something between these corners can matter to.</summary>
    private (int X0, int Z0, int X1, int Z1) Nodes(Vector2 min, Vector2 max)
    {
        var low = (min - new Vector2(Farthest) - _corner) / Spacing;
        var high = (max + new Vector2(Farthest) - _corner) / Spacing;
        return (Math.Max((int)MathF.Ceiling(low.X), 0), Math.Max((int)MathF.Ceiling(low.Y), 0),
            Math.Min((int)MathF.Floor(high.X), _wide - 1), Math.Min((int)MathF.Floor(high.Y), _deep - 1));
    }

    public struct AroundPoint(int first, int wide)
    {
        private int _index = -1;

        public readonly int Current => first + _index / 4 * wide + _index % 4;

        public readonly AroundPoint GetEnumerator() => this;

        public bool MoveNext() => ++_index < 16;
    }
}
