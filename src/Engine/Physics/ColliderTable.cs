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

    private float[] _minX = [], _minZ = [], _maxX = [], _maxZ = [];
    private uint[] _layers = [];
    private Shape[] _shapes = [];
    private Collider?[] _owners = [];
    private int[] _found = [];
    private int _used;

    public int Add(Collider owner)
    {
        if (_used == _owners.Length)
            Grow(Math.Max(64, _used * 2));
        _owners[_used] = owner;
        return _used++;
    }

    public void Write(int row, in Shape shape, int layer)
    {
        var bounds = shape.Bounds;
        _minX[row] = bounds.Min.X - Slack;
        _minZ[row] = bounds.Min.Z - Slack;
        _maxX[row] = bounds.Max.X + Slack;
        _maxZ[row] = bounds.Max.Z + Slack;
        _shapes[row] = shape;
        _layers[row] = Layers.Bit(layer);
    }

    /// <summary>The row is kept for its collider, but no query sees it.</summary>
    public void Hide(int row) => _layers[row] = 0;

    public void Clear()
    {
        for (var row = 0; row < _used; row++)
            _owners[row]!.Row = -1;
        Array.Clear(_owners);
        Array.Clear(_layers);
        _used = 0;
    }

    /// <summary>Closes the gaps of destroyed colliders, keeping the order. Must not be called while somebody holds row numbers.</summary>
    public void Tidy()
    {
        var kept = 0;
        for (var row = 0; row < _used; row++)
        {
            var owner = _owners[row]!;
            if (!owner.Exists())
            {
                owner.Row = -1;
                continue;
            }
            if (kept != row)
                Move(row, kept);
            owner.Row = kept++;
        }
        Array.Clear(_owners, kept, _used - kept);
        Array.Clear(_layers, kept, _used - kept);
        _used = kept;
    }

    public Collider Owner(int row) => _owners[row]!;

    public ref readonly Shape Shape(int row) => ref _shapes[row];

    /// <summary>Rows whose bounds reach into these, in order. Valid until the next call.</summary>
    public ReadOnlySpan<int> Near(in Box bounds, uint mask)
    {
        var (left, right) = (Vector256.Create(bounds.Min.X), Vector256.Create(bounds.Max.X));
        var (near, far) = (Vector256.Create(bounds.Min.Z), Vector256.Create(bounds.Max.Z));
        var seen = Vector256.Create(mask);
        var count = 0;
        for (var at = 0; at < _used; at += Width)
        {
            var inside = Vector256.LessThanOrEqual(Eight(_minX, at), right) & Vector256.GreaterThanOrEqual(Eight(_maxX, at), left)
                & Vector256.LessThanOrEqual(Eight(_minZ, at), far) & Vector256.GreaterThanOrEqual(Eight(_maxZ, at), near);
            for (var bits = Hits(inside, seen, at); bits != 0; bits &= bits - 1)
                _found[count++] = at + BitOperations.TrailingZeroCount(bits);
        }
        return _found.AsSpan(0, count);
    }

    /// <summary>The nearest collider on the way; one the ray starts in does not count.</summary>
    public int Cast(Vector3 from, Vector3 direction, ref float length, uint mask, out Vector3 normal)
    {
        var (x, z) = (Vector256.Create(from.X), Vector256.Create(from.Z));
        var (perX, perZ) = (Vector256.Create(Inverse(direction.X)), Vector256.Create(Inverse(direction.Z)));
        var seen = Vector256.Create(mask);
        var nearest = -1;
        normal = default;
        for (var at = 0; at < _used; at += Width)
        {
            var (x1, x2) = ((Eight(_minX, at) - x) * perX, (Eight(_maxX, at) - x) * perX);
            var (z1, z2) = ((Eight(_minZ, at) - z) * perZ, (Eight(_maxZ, at) - z) * perZ);
            var enters = Vector256.MaxNative(Vector256.MinNative(x1, x2), Vector256.MinNative(z1, z2));
            var leaves = Vector256.MinNative(Vector256.MaxNative(x1, x2), Vector256.MaxNative(z1, z2));
            var crossed = Vector256.LessThanOrEqual(Vector256.MaxNative(enters, Vector256<float>.Zero), Vector256.MinNative(leaves, Vector256.Create(length)));
            for (var bits = Hits(crossed, seen, at); bits != 0; bits &= bits - 1)
            {
                var row = at + BitOperations.TrailingZeroCount(bits);
                var distance = _shapes[row].Cast(from, direction, length, out var side);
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
        ~Vector256.Equals(inside.AsUInt32() & Eight(_layers, at) & seen, Vector256<uint>.Zero).ExtractMostSignificantBits() & 0xFF;

    // a ray along one axis never crosses the bounds on the other
    private static float Inverse(float way) => MathF.Abs(way) < 1e-9f ? 1e9f : 1 / way;

    private void Move(int from, int to)
    {
        _minX[to] = _minX[from];
        _minZ[to] = _minZ[from];
        _maxX[to] = _maxX[from];
        _maxZ[to] = _maxZ[from];
        _layers[to] = _layers[from];
        _shapes[to] = _shapes[from];
        _owners[to] = _owners[from];
    }

    private void Grow(int rows)
    {
        Array.Resize(ref _minX, rows);
        Array.Resize(ref _minZ, rows);
        Array.Resize(ref _maxX, rows);
        Array.Resize(ref _maxZ, rows);
        Array.Resize(ref _layers, rows);
        Array.Resize(ref _shapes, rows);
        Array.Resize(ref _owners, rows);
        Array.Resize(ref _found, rows);
    }
}
