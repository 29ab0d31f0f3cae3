using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>Where characters can stand and walk: the surfaces, less what obstacles and edges take away.</summary>
public static class Ground
{
    private static readonly List<Surface> Surfaces = [];
    private static readonly List<Obstacle> Obstacles = [];
    private static readonly List<(Vector2 Min, Vector2 Max)> Changed = [];
    private static readonly List<Outline> Outlines = [];
    private static GroundGrid? _grid, _air;

    static Ground() => Statics.OnReset(() =>
    {
        Surfaces.Clear();
        Obstacles.Clear();
        Changed.Clear();
        _grid = _air = null;
    });

    /// <summary>The current grid; pending changes of obstacles are applied first.</summary>
    internal static GroundGrid? Grid
    {
        get
        {
            if (Changed.Count > 0)
                PatchChanges();
            return _grid;
        }
    }

    /// <summary>The same for whoever has wings.</summary>
    internal static GroundGrid? Air => Grid is null ? null : _air;

    /// <summary>Makes the ground anew, at once, from the surfaces and obstacles present. Afterwards obstacles may come, go and move by themselves.</summary>
    public static void Rebuild()
    {
        Changed.Clear();
        if (Surfaces.Count == 0)
        {
            _grid = _air = null;
            return;
        }
        var height = Surfaces[0].Object.Position.Y;
        var floors = new Outline[Surfaces.Count];
        for (var i = 0; i < floors.Length; i++)
        {
            floors[i] = Surfaces[i].Outline;
            if (MathF.Abs(Surfaces[i].Object.Position.Y - height) > 0.01f)
                Log.Warning($"{Surfaces[i].Object.Path} lies at another height than the rest of the ground and is taken for level with it.");
        }
        _grid = GroundGrid.Bake(floors, PresentObstacles(), height);
        _air = GroundGrid.Bake(floors, PresentObstacles(inAir: true), height);
        Ways.GetReady(_grid);
    }

    /// <summary>The nearest point a character can stand on. A point that is walkable already comes back unchanged.</summary>
    public static bool Nearest(Vector3 to, float within, out Vector3 point)
    {
        point = to;
        if (Grid is not { } ground)
            return false;
        var rise = ground.Height - to.Y;
        var level = within * within - rise * rise;
        if (!(level >= 0) || !ground.Nearest(Level(to), MathF.Sqrt(level), out var found))
            return false;
        point = new Vector3(found.X, ground.Height, found.Y);
        return true;
    }

    /// <summary>Whether a way leads from one place to the other.</summary>
    public static bool Connects(Vector3 from, Vector3 to) => Grid is { } grid && Ways.NextCorner(grid, Level(from), Level(to), out _);

    /// <summary>Where the way from one place to the other leads first: the other itself, if nothing is between. False if there is none.</summary>
    /// <param name="isSafe">It leads round whatever does harm, if that is not much longer.</param>
    public static bool NextCorner(Vector3 from, Vector3 to, out Vector3 corner, bool isSafe = false)
    {
        corner = to;
        var detours = isSafe && Hazards.Exist ? Detours.Hazards : Detours.None;
        if (Grid is not { } grid || !Ways.NextCorner(grid, Level(from), Level(to), out var next, detours: detours))
            return false;
        corner = new Vector3(next.X, from.Y, next.Y);
        return true;
    }

    /// <summary>Whether a straight way meets nothing that does harm now and then. One in which it begins does not count: it leads out.</summary>
    public static bool IsSafe(Vector3 from, Vector3 to) =>
        !Hazards.Exist || Grid is not { } grid || Hazards.Spare(grid, Level(from), Level(to));

    /// <summary>Metres to the nearest obstacle or edge, at most 2; negative within one. Without a ground there is room everywhere.</summary>
    public static float RoomAt(Vector3 point) => Grid?.At(Level(point)) ?? float.PositiveInfinity;

    /// <summary>The same for what lies at the height of the floor, as marks do, also over water and the deep.</summary>
    internal static float RoomOver(Vector3 point) => Air?.At(Level(point)) ?? float.PositiveInfinity;

    /// <summary>Whether it is water or the deep, and nothing else, that keeps anybody from standing there.</summary>
    public static bool IsDeep(Vector3 point) => Grid is { } grid && grid.At(Level(point)) < 0 && _air!.At(Level(point)) > 0;

    /// <summary>How much of a line, from 0 to 1, leads up to its last point on the floor or over a pit.</summary>
    internal static float LastShareOn(Vector3 from, Vector3 to)
    {
        const float close = 0.05f;
        var length = Vector3.Distance(from, to);
        var share = 1f;
        while (share > 0 && Vector3.Lerp(from, to, share) is var point && RoomAt(point) is < -close and var room && !IsOverPit(point))
            share += room / length;
        return Math.Max(share, 0);
    }

    /// <summary>A pit is an obstacle that lies well below the floor.</summary>
    private static bool IsOverPit(Vector3 point)
    {
        foreach (var obstacle in Obstacles)
            if (obstacle.Object.Position.Y < _grid!.Height - 1 && obstacle.Outline.Distance(Level(point)) < 0)
                return true;
        return false;
    }

    internal static Vector2 Level(Vector3 point) => new(point.X, point.Z);

    internal static void Add(Surface surface) => Surfaces.Add(surface);

    internal static void Remove(Surface surface) => Surfaces.Remove(surface);

    internal static void Add(Obstacle obstacle) => Obstacles.Add(obstacle);

    internal static void Remove(Obstacle obstacle) => Obstacles.Remove(obstacle);

    /// <summary>Reports that an obstacle appeared or vanished in that outline.</summary>
    internal static void Change(in Outline outline)
    {
        if (_grid is not null)
            Changed.Add(outline.Bounds);
    }

    private static void PatchChanges()
    {
        Patch(_grid!, PresentObstacles());
        Patch(_air!, PresentObstacles(inAir: true));
        Changed.Clear();

        static void Patch(GroundGrid grid, ReadOnlySpan<Outline> present)
        {
            foreach (var (min, max) in Changed)
                grid.Patch(min, max, present);
        }
    }

    private static ReadOnlySpan<Outline> PresentObstacles(bool inAir = false)
    {
        Outlines.Clear();
        foreach (var obstacle in Obstacles)
            if (!inAir || !obstacle.IsOpenAbove)
                Outlines.Add(obstacle.Outline);
        return CollectionsMarshal.AsSpan(Outlines);
    }
}
