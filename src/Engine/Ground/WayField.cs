using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A flow field: how far each node of the ground is from one goal. It spreads from the goal
/// outwards, only as far as it is queried, and serves all agents with that goal.
/// </summary>
internal sealed class WayField
{
    private const int Straight = 5, Slanting = 7, Rings = 64, UsualRing = 32;

    /// <summary>
    /// A step onto a node with less room than the body needs costs this many ordinary steps, so it is taken only where no wider path is near.
    /// </summary>
    private const int Squeeze = 4;

    /// <summary>The same where somebody or something is in the way: better a few metres more than a place in the queue.</summary>
    private const int Queue = 8;

    private const ushort Unknown = ushort.MaxValue;

    private readonly List<int>[] _rings = [.. Enumerable.Range(0, Rings).Select(_ => new List<int>(UsualRing))];
    private GroundGrid _grid = null!;
    private ushort[] _costs = [];
    private bool[] _isTaken = [];
    private int _reached, _waiting;

    public int Goal { get; private set; } = -1;

    /// <summary>The radius of the bodies that the field is made for.</summary>
    public float Radius { get; private set; }

    /// <summary>What the ways of this field lead round.</summary>
    public Detours Detours { get; private set; }

    public int Version { get; private set; }

    /// <summary>When it was made, and last used, in game ticks.</summary>
    public long Made, Used;

    public bool IsFor(GroundGrid ground) => _grid == ground && Version == ground.Version;

    public void Begin(GroundGrid ground, int goal, float radius = GroundGrid.Radius, Detours detours = Detours.None)
    {
        (_grid, Version, Goal, Radius, Detours) = (ground, ground.Version, goal, radius, detours);
        MakeRoom(ground);
        if (detours.HasFlag(Detours.Queues))
            Queues.Mark(ground, _isTaken);
        else if (detours != Detours.None)
            Array.Clear(_isTaken);
        if (detours.HasFlag(Detours.Hazards))
            Hazards.Mark(ground, _isTaken);
        Array.Fill(_costs, Unknown, 0, ground.NodeCount);
        foreach (var ring in _rings)
            ring.Clear();
        _costs[goal] = 0;
        _rings[0].Add(goal);
        (_reached, _waiting) = (0, 1);
    }

    public void MakeRoom(GroundGrid ground)
    {
        if (_costs.Length < ground.NodeCount)
            (_costs, _isTaken) = (new ushort[ground.NodeCount], new bool[ground.NodeCount]);
    }

    /// <summary>False when no way leads from there to the goal.</summary>
    public bool Reaches(int node, out int cost)
    {
        while (_costs[node] >= _reached && _waiting > 0)
            Spread();
        cost = _costs[node];
        return cost != Unknown;
    }

    /// <summary>Whether nothing of that is on the straight way, but for whoever asks.</summary>
    public bool IsFree(Vector2 from, Vector2 to)
    {
        const float own = 1;
        var length = Vector2.Distance(from, to);
        for (var gone = own; gone < length; gone += GroundGrid.Spacing)
            if (_isTaken[_grid.NodeAt(Vector2.Lerp(from, to, gone / length))])
                return false;
        return true;
    }

    /// <summary>The next node on the way to the goal, from one that <see cref="Reaches"/>.</summary>
    public int Next(int node)
    {
        var (cost, toll) = (_costs[node], Toll(node));
        foreach (var (side, other) in _grid.Sides)
        {
            if (_costs[node + side] == cost - Straight * toll)
                return node + side;
            var slant = node + side + other;
            if (_costs[slant] == cost - Slanting * toll && _grid.IsOpen(node + side) && _grid.IsOpen(node + other))
                return slant;
        }
        return node;
    }

    /// <summary>Settles all nodes at the present distance. The ground's border is never open, so no step leaves the grid.</summary>
    private void Spread()
    {
        var ring = _rings[_reached % Rings];
        _waiting -= ring.Count;
        foreach (var node in ring)
        {
            if (_costs[node] != _reached)
                continue;
            foreach (var (side, other) in _grid.Sides)
            {
                if (!_grid.IsOpen(node + side))
                    continue;
                Offer(node + side, Straight);
                if (_grid.IsOpen(node + other) && _grid.IsOpen(node + side + other))
                    Offer(node + side + other, Slanting);
            }
        }
        ring.Clear();
        _reached++;
    }

    private int Toll(int node) => Detours != Detours.None && _isTaken[node] ? Queue : _grid.RoomAt(node) < Radius ? Squeeze : 1;

    private void Offer(int node, int step)
    {
        var cost = _reached + step * Toll(node);
        if (cost >= _costs[node])
            return;
        _costs[node] = (ushort)cost;
        _rings[cost % Rings].Add(node);
        _waiting++;
    }
}
