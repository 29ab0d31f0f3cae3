using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>
/// Crosses floors of spike tiles as a careful person does: he watches one round of their patterns, and then steps from tile to tile with the keys, one
/// step a beat, wherever no spikes will be.
/// </summary>
internal sealed class GrateWalker
{
    private const int BeatsInARound = 6;

    /// <summary>A little more than a beat: after so many seconds without a change, one has passed in which all tiles stayed as they were.</summary>
    private const float LongestBeat = 0.53f;

    private static readonly (int X, int Z)[] Steps = [(0, 0), (0, 1), (1, 0), (-1, 0), (0, -1)];

    private readonly Hands _hands = new();
    private readonly HashSet<(int X, int Z)> _lit = [];

    /// <summary>The tiles that were lit in each beat so far.</summary>
    private readonly List<HashSet<(int X, int Z)>> _beats = [];

    private readonly MapRoomActivityController _activity = World.First<MapRoomActivityController>()!;
    private readonly Vector3 _origin = World.First<TimedStateGridTile>()!.Object.Position;
    private (int X, int Z) _target;
    private float _lastBeat;

    public GrateWalker()
    {
        foreach (var tile in World.All<TimedStateGridTile>())
        {
            var cell = CellAt(tile.Object.Position);
            tile.OnActivate += () => _lit.Add(cell);
            tile.OnDeactivate += () => _lit.Remove(cell);
        }

        _target = CellAt(Here);
    }

    public bool IsDone => !_activity.Exists() || _activity.IsFinished;

    private static Vector3 Here => World.ByTag(Tags.Player)!.Position;

    /// <summary>Once a frame.</summary>
    public void Turn()
    {
        if (_beats.Count == 0 || !_lit.SetEquals(_beats[^1]) || Clock.Time - _lastBeat > LongestBeat)
        {
            _lastBeat = Clock.Time;
            _beats.Add([.. _lit]);

            // the first round may have missed tiles that were lit when he came
            if (_activity.IsRunning && _beats.Count > BeatsInARound * 3 / 2)
                _target = NextCell();
        }

        var way = Sight.Flat(Middle(_target) - Here);
        _hands.Walk(way.Length() < 0.2f ? default : Vector2.Normalize(way));
    }

    /// <summary>The first step of the shortest way to the goal that no spike touches; where he stands if there is none.</summary>
    private (int X, int Z) NextCell()
    {
        var goal = CellAt(_activity.SafePoint!.Position);
        Queue<((int X, int Z) Cell, int Beat, (int X, int Z)? First)> open = new([(_target, 0, null)]);
        HashSet<((int, int), int)> seen = [];
        while (open.TryDequeue(out var at))
        {
            if (at.Cell == goal)
                return at.First ?? goal;
            foreach (var next in Steps.Select(step => (X: at.Cell.X + step.X, Z: at.Cell.Z + step.Z)))
            {
                // he is still on the tile when the next beat begins
                var isSafe = !Strikes(next, at.Beat) && !Strikes(next, at.Beat + 1);
                if (isSafe && Ground.Nearest(Middle(next), 0.1f, out _) && seen.Add((next, (at.Beat + 1) % BeatsInARound)))
                    open.Enqueue((next, at.Beat + 1, at.First ?? next));
            }
        }

        return _target;
    }

    /// <summary>A tile warns for its first beat.</summary>
    private bool Strikes((int X, int Z) cell, int beatsAhead) => IsLit(cell, beatsAhead) && IsLit(cell, beatsAhead + BeatsInARound - 1);

    private bool IsLit((int X, int Z) cell, int beatsAhead) => _beats[^(1 + (BeatsInARound - beatsAhead % BeatsInARound) % BeatsInARound)].Contains(cell);

    private (int X, int Z) CellAt(Vector3 place) => ((int)MathF.Round((place.X - _origin.X) / Plan.Cell), (int)MathF.Round((place.Z - _origin.Z) / Plan.Cell));

    private Vector3 Middle((int X, int Z) cell) => (_origin + new Vector3(cell.X, 0, cell.Z) * Plan.Cell) with { Y = 0 };
}
