using System.Numerics;

namespace Quendal.Engine;

/// <summary>Which nodes of the ground lie in a <see cref="Hazard"/>. They keep their places for as long as a ground is there.</summary>
internal static class Hazards
{
    private static readonly List<Hazard> All = [];
    private static GroundGrid? _grid;
    private static bool[] _isHarmful = [];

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
        _grid = null;
    }

    public static void Remove(Hazard hazard)
    {
        All.Remove(hazard);
        _grid = null;
    }

    public static void Mark(GroundGrid grid, bool[] isTaken)
    {
        Measure(grid);
        for (var node = 0; node < grid.NodeCount; node++)
            isTaken[node] |= _isHarmful[node];
    }

    /// <summary>Whether a straight way meets none. One that it begins in does not count: it leads out.</summary>
    public static bool Spare(GroundGrid grid, Vector2 from, Vector2 to)
    {
        Measure(grid);
        var (length, isOut) = (Vector2.Distance(from, to), false);
        for (var gone = 0f; gone < length; gone += GroundGrid.Spacing)
        {
            var harms = _isHarmful[grid.NodeAt(Vector2.Lerp(from, to, gone / length))];
            if (harms && isOut)
                return false;
            isOut |= !harms;
        }

        return true;
    }

    private static void Measure(GroundGrid grid)
    {
        if (_grid == grid)
            return;
        (_grid, _isHarmful) = (grid, grid.Blank(_isHarmful));
        for (var node = 0; node < grid.NodeCount; node++)
        {
            var place = grid.Place(node);
            foreach (var hazard in All)
                _isHarmful[node] |= Vector2.Distance(place, Ground.Level(hazard.Object.Position)) < hazard.Radius;
        }
    }
}
