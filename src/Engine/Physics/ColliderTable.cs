using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Quendal.Engine;

/// <summary>
/// The solid colliders as flat arrays of horizontal bounds, compared eight rows at a time with SIMD. With a few hundred colliders that beats every tree: a row
/// is rewritten the moment its collider moves, so queries are always right, and rows stay in order of arrival, so answers are stable.
/// </summary>
internal sealed class ColliderTable
{
    private const int Width = 8;

    /// <summary>Keeps what merely touches from being lost to rounding; the exact test decides.</summary>
    private const float Slack = 0.001f;

    private float[] minX = [], minZ = [], maxX = [], maxZ = [];
    private uint[] layers = [];
    private Shape[] shapes = [];
    private Collider?[] owners = [];
    private int[] found = [];
    private int used;

    public int Add(Collider owner)
    {
        if (used == owners.Length)
            Grow(Math.Max(64, used * 2));
        owners[used] = owner;
        return used++;
    }

    public void Write(int row, in Shape shape, int layer)
    {
        var bounds = shape.Bounds;
        minX[row] = bounds.Min.X - Slack;
        minZ[row] = bounds.Min.Z - Slack;
        maxX[row] = bounds.Max.X + Slack;
        maxZ[row] = bounds.Max.Z + Slack;
        shapes[row] = shape;
        layers[row] = Layers.Bit(layer);
    }

    /// <summary>The row is kept for its collider, but no query sees it.</summary>
    public void Hide(int row) => layers[row] = 0;

    public void Clear()
    {
        for (var row = 0; row < used; row++)
            owners[row]!.Row = -1;
        Array.Clear(owners);
        Array.Clear(layers);
        used = 0;
    }

    /// <summary>Closes the gaps of destroyed colliders, keeping the order. Must not be called while somebody holds row numbers.</summary>
    public void Tidy()
    {
        var kept = 0;
        for (var row = 0; row < used; row++)
        {
            var owner = owners[row]!;
            if (!owner.Exists())
            {
                owner.Row = -1;
                continue;
            }
            if (kept != row)
                Move(row, kept);
            owner.Row = kept++;
        }
        Array.Clear(owners, kept, used - kept);
        Array.Clear(layers, kept, used - kept);
        used = kept;
    }

    public Collider Owner(int row) => owners[row]!;

    public ref readonly Shape Shape(int row) => ref shapes[row];

    /// <summary>Rows whose bounds reach into these, in order. Valid until the next call.</summary>
    public ReadOnlySpan<int> Near(in Box bounds, uint mask)
    {
        var (left, right) = (Vector256.Create(bounds.Min.X), Vector256.Create(bounds.Max.X));
        var (near, far) = (Vector256.Create(bounds.Min.Z), Vector256.Create(bounds.Max.Z));
        var seen = Vector256.Create(mask);
        var count = 0;
        for (var at = 0; at < used; at += Width)
        {
            var inside = Vector256.LessThanOrEqual(Eight(minX, at), right) & Vector256.GreaterThanOrEqual(Eight(maxX, at), left)
                & Vector256.LessThanOrEqual(Eight(minZ, at), far) & Vector256.GreaterThanOrEqual(Eight(maxZ, at), near);
            for (var bits = Hits(inside, seen, at); bits != 0; bits &= bits - 1)
                found[count++] = at + BitOperations.TrailingZeroCount(bits);
        }
        return found.AsSpan(0, count);
    }

    /// <summary>The nearest collider on the way; one the ray starts in does not count.</summary>
    public int Cast(Vector3 from, Vector3 direction, ref float length, uint mask, out Vector3 normal)
    {
        var (x, z) = (Vector256.Create(from.X), Vector256.Create(from.Z));
        var (perX, perZ) = (Vector256.Create(Inverse(direction.X)), Vector256.Create(Inverse(direction.Z)));
        var seen = Vector256.Create(mask);
        var nearest = -1;
        normal = default;
        for (var at = 0; at < used; at += Width)
        {
            var (x1, x2) = ((Eight(minX, at) - x) * perX, (Eight(maxX, at) - x) * perX);
            var (z1, z2) = ((Eight(minZ, at) - z) * perZ, (Eight(maxZ, at) - z) * perZ);
            var enters = Vector256.MaxNative(Vector256.MinNative(x1, x2), Vector256.MinNative(z1, z2));
            var leaves = Vector256.MinNative(Vector256.MaxNative(x1, x2), Vector256.MaxNative(z1, z2));
            var crossed = Vector256.LessThanOrEqual(Vector256.MaxNative(enters, Vector256<float>.Zero), Vector256.MinNative(leaves, Vector256.Create(length)));
            for (var bits = Hits(crossed, seen, at); bits != 0; bits &= bits - 1)
            {
                var row = at + BitOperations.TrailingZeroCount(bits);
                var distance = shapes[row].Cast(from, direction, length, out var side);
                if (distance < 0 || distance > length || (nearest >= 0 && distance == length))
                    continue;
                (nearest, length, normal) = (row, distance, side);
            }
        }
        return nearest;
    }

    /// <summary>Rows come in whole groups of eight, so this never reads past the end.</summary>
    private static Vector256<T> Eight<T>(T[] column, int at) => Vector256.LoadUnsafe(ref MemoryMarshal.GetArrayDataReference(column), (nuint)at);

    private uint Hits(Vector256<float> inside, Vector256<uint> seen, int at) =>
        ~Vector256.Equals(inside.AsUInt32() & Eight(layers, at) & seen, Vector256<uint>.Zero).ExtractMostSignificantBits() & 0xFF;

    // a ray along one axis never crosses the bounds on the other
    private static float Inverse(float way) => MathF.Abs(way) < 1e-9f ? 1e9f : 1 / way;

    private void Move(int from, int to)
    {
        minX[to] = minX[from];
        minZ[to] = minZ[from];
        maxX[to] = maxX[from];
        maxZ[to] = maxZ[from];
        layers[to] = layers[from];
        shapes[to] = shapes[from];
        owners[to] = owners[from];
    }

    private void Grow(int rows)
    {
        Array.Resize(ref minX, rows);
        Array.Resize(ref minZ, rows);
        Array.Resize(ref maxX, rows);
        Array.Resize(ref maxZ, rows);
        Array.Resize(ref layers, rows);
        Array.Resize(ref shapes, rows);
        Array.Resize(ref owners, rows);
        Array.Resize(ref found, rows);
    }
}
