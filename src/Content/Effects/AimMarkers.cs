/*
 * Holds the templates for marks on the ground under fixed ids, which other code names when it
 * wants one, as the area effects do with the circle, the cracked floor, the seat and the slice.
 * Three private builders do most of the work: one for lines and shots, one for circles, one for
 * cones. Each returns a scene object whose target component is wired to the very parts that draw
 * it. The red circles and cones also carry an urgency component that holds the same rim and front
 * as the target, while the hero's own cone and the free seat go without.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Marks on the ground for what is going to strike there: red for what hurts the hero, and his own in the blue of his blade.</summary>
internal static class AimMarkers
{
    /// <summary>The first two are named in the design sheets, and so are the lanes that have signs of their own.</summary>
    public const int Area = 0, Line = 1, Circle = 2, HeroArea = 3, Cracked = 4, Crack = 5, Table = 6, Carpet = 7, Light = 8, Seat = 9, Slice = 10,
        Rails = 11, Weaving = 12, Web = 13, Plates = 14, Wick = 15, Shot = 16, Stave = 17;

    /// <summary>
    /// Entries are found by id, so their order here does not matter, but an id without an entry has
    /// no mark. The factories build new components on every call, so two marks on the floor share
    /// no state.
    /// </summary>
    public static readonly SceneObjectStorage All = new()
    {
        [Area] = new Template("Area", () => UrgentCone(Color.Clear)),
        [Slice] = new Template("Slice", () => UrgentCone("#ff304870")),
        [HeroArea] = new Template("Hero's area", () => Cone(
            "#39c4ff08", new GroundMark { Shape = EffectShape.Ring, Color = "#39c4ff20", Order = 1 },
            new GroundMark { Shape = EffectShape.Ring, Color = "#9fecff10", Order = 2 }, isForHero: true)),
        [Line] = new Template("Line", () => LineMark()),
        [Circle] = new Template("Circle", () => CircleMark()),
        [Cracked] = new Template("Cracked floor", () =>
        {
            var floor = CircleMark();
            var mark = floor.Get<CircleAreaTarget>()!;
            // The cracks sit on the progress object, not on the root. Their heat is a function
            // that reads the mark's loudness when asked; a plain number would stay as it was at
            // building.
            mark._progress!.Components.Add(new Cracks { Heat = () => mark.Loudness });
            return floor;
        }),
        [Seat] = new Template("Free seat", () =>
        {
            var progress = new SceneObject
            {
                Components = { new GroundMark { Shape = EffectShape.Ring, Color = "#fff2b0", Add = 0.6f, Order = 4, OverBodies = true } },
            };
            // The dark disc reaches to 1.1 and the golden one to 0.96, so a dark border of 0.14
            // shows around the gold.
            var seat = new SceneObject
            {
                Components =
                {
                    new GroundMark { Shape = EffectShape.Disc, Color = "#2a1430c0", Radius = 1.1f, Order = 3 },
                    new GroundMark { Shape = EffectShape.Disc, Color = "#ffb81ce0", Radius = 0.96f, Add = 0.1f, Order = 3 },
                    new GroundMark { Shape = EffectShape.Ring, Color = "#ffd05a", Add = 0.5f, Order = 4, OverBodies = true },
                },
                Children = { progress },
            };
            var (mark, way) = (new CircleAreaTarget { _rangeCircle = seat, _progress = progress, _isForHero = true }, new ArrowRow());
            var steps = new WorldSprite { Sprite = Icons.Boots, Height = 1.1f };
            // Beside the seat and not beneath it, so that what is done to the seat's object does
            // not reach the sign.
            var sign = new SceneObject { Name = "Sign", LocalPosition = Vector3.UnitY * 0.7f, Components = { steps } };
            return new SceneObject { Components = { mark, way, new GoalWay { _goal = mark, _way = way, _color = "#ffd05a" } }, Children = { seat, sign } };
        }),
        [Crack] = new Template("Crack", () => LineMark(new CrackedLane())),
        [Table] = new Template("Table", () => LineMark(new TableLane())),
        [Carpet] = new Template("Carpet", () => LineMark(new CarpetLane())),
        [Light] = new Template("Light", () => LineMark(new LightLane())),
        [Web] = new Template("Web", () => LineMark(new WebLane())),
        [Plates] = new Template("Plates", () => LineMark(new PlateLane())),
        [Wick] = new Template("Wick", () => LineMark(new WickLane())),
        [Stave] = new Template("Stave", () => LineMark(new StaveLane())),
        [Shot] = new Template("Shot", ShotMark),
        [Weaving] = new Template("Weaving shot", () =>
        {
            var way = ShotMark();
            // Changed on the finished shot mark, which keeps its paint and dashes.
            way.Get<Polyline>()!.IsCurve = true;
            return way;
        }),

        // in the red of whoever comes along them: the traps of the room have stripes
        [Rails] = new Template("Rails", () => LineMark(new RailLane())),
    };

    /// <summary>
    /// Without a cover the line stays bare. A cover must be a new one for each mark, since the line
    /// keeps it.
    /// </summary>
    private static SceneObject LineMark(LaneCover? cover = null)
    {
        var line = new Polyline { EndsAtWalls = true, Cover = cover };
        return new SceneObject { Components = { new ProjectileTarget { _lineRenderer = line }, line } };
    }

    /// <summary>In dashes, as long as nothing flies there.</summary>
    private static SceneObject ShotMark()
    {
        var mark = LineMark();
        ShotLooks.Paint(mark.Get<Polyline>()!).Dash = 0.3f;
        return mark;
    }

    /// <summary>
    /// The front lies on a child of the circle's object: it follows the circle, yet can be changed
    /// by itself. The cracked floor relies on this build and on the progress object being set.
    /// </summary>
    private static SceneObject CircleMark()
    {
        var (rim, front) = (RimMark(), FrontMark());
        var progress = new SceneObject { Components = { front } };
        var circle = new SceneObject { Components = { rim }, Children = { progress } };
        var mark = new CircleAreaTarget { _rangeCircle = circle, _progress = progress };
        return new SceneObject { Components = { mark, new Urgency { _mark = mark, _rim = rim, _front = front } }, Children = { circle } };
    }

    /// <param name="filling">Covers all of it from the beginning: between slices that strike and those that do not nobody has to count.</param>
    private static SceneObject UrgentCone(Color filling)
    {
        // The plain area passes a clear filling; the slice passes one with an alpha of hex 70, 112
        // of 255, so the floor still shows through.
        var (rim, front) = (RimMark(), FrontMark());
        rim.Filling = filling;
        var cone = Cone("#ff4a3018", rim, front);
        // Added last, because it needs the target that the cone has only just made.
        cone.Components.Add(new Urgency { _mark = cone.Get<FOVAreaTarget>()!, _rim = rim, _front = front });
        return cone;
    }

    /// <summary>
    /// Unlike the circle, everything lies on one object, and the target gets the two ground marks
    /// themselves. The sight shapes the fan in the view, with walls as its obstacles.
    /// </summary>
    private static SceneObject Cone(Color fill, GroundMark rim, GroundMark front, bool isForHero = false)
    {
        var view = new MeshView { Material = new Material { Tint = fill } };
        var sight = new FieldOfView { _view = view, _meshResolution = 0.25f, _obstacleMask = GameLayers.Walls };
        var mark = new FOVAreaTarget { _FOV = sight, _rangeCircle = rim, _progress = front, _isForHero = isForHero };
        return new SceneObject { Components = { mark, sight, view, rim, front } };
    }

    /// <summary>
    /// Made anew for each caller, since the cone changes its filling. Its order of 1 is below the
    /// front's 2.
    /// </summary>
    private static GroundMark RimMark() => new() { Add = 0.12f, Order = 1, EndsAtWalls = true, OverBodies = true };

    private static GroundMark FrontMark() => new() { Shape = EffectShape.Ring, Add = 0.5f, Order = 2, EndsAtWalls = true, OverBodies = true };
}
