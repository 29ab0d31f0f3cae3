using System.Numerics;

namespace Quendal.Engine;

/// <summary>Which nodes of the ground lie in a <see cref="Hazard"/>. They keep their places for as long as a ground is there.</summary>
internal static class Hazards
{
    private static readonly List<Hazard> All = [];
    private static GroundGrid? _grid;
    private static bool[] _isHarmful = [], _isLure = [];

    static Hazards() => Statics.OnReset(() =>
    {
        All.Clear();
        _grid = null;
    });

    /// <summary>Where there are none, all take the same ways.</summary>
    public static bool Exist => All.Count > 0;

    public static void Add(Hazard hazard)
    {
        All.Add(hazard);
        Change();
    }

    public static void Remove(Hazard hazard)
    {
        All.Remove(hazard);
        Change();
    }

    public static void Change() => _grid = null;

    public static void Mark(GroundGrid grid, bool[] isTaken, Detours detours)
    {
        Measure(grid);
        for (var node = 0; node < grid.NodeCount; node++)
            isTaken[node] |= Harms(node, detours);
    }

    /// <summary>Whether a straight way meets none. One that it begins in does not count: it leads out.</summary>
    public static bool Spare(GroundGrid grid, Vector2 from, Vector2 to, Detours detours)
    {
        Measure(grid);
        var (length, isOut) = (Vector2.Distance(from, to), false);
        for (var gone = 0f; gone < length; gone += GroundGrid.Spacing)
        {
            var harms = Harms(grid.NodeAt(Vector2.Lerp(from, to, gone / length)), detours);
            if (harms && isOut)
                return false;
            isOut |= !harms;
        }

        return true;
    }

    private static bool Harms(int node, Detours detours) => _isHarmful[node] || (_isLure[node] && detours.HasFlag(Detours.Lures));

    private static void Measure(GroundGrid grid)
    {
        if (_grid == grid)
            return;
        (_grid, _isHarmful, _isLure) = (grid, grid.Blank(_isHarmful), grid.Blank(_isLure));
        for (var node = 0; node < grid.NodeCount; node++)
        {
            var place = grid.Place(node);
            foreach (var hazard in All)
                (hazard.IsLure ? _isLure : _isHarmful)[node] |= Vector2.Distance(place, Ground.Level(hazard.Object.Position)) < hazard.Radius;
        }
    }
}
