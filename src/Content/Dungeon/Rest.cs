namespace Quendal.Content;

/// <summary>A room without a fight, told from others of its land by its shape and by what stands on both sides of it.</summary>
/// <param name="Pastime">Stands there in some runs, in place of one of the two.</param>
internal sealed record Rest(Func<float, float, Landmark> Left, Func<float, float, Landmark> Right, Rest.Shape Ground, Func<float, float, Landmark> Pastime)
{
    /// <summary>A floor, and where the two things stand beside it.</summary>
    internal sealed record Shape(Plan Plan, Vector2 Left, Vector2 Right)
    {
        public Shape Mirrored() => new(Plan.Mirrored(), Right with { X = -Right.X }, Left with { X = -Left.X });

        /// <summary>The same floor, with the land around it where there was water.</summary>
        public Shape OnLand() => this with { Plan = Plan.With((column, row) => Plan[column, row] is Signs.Pit ? Signs.Wall : Plan[column, row]) };
    }

    private static readonly Shape
        Bay = new(new("""
            ###.....###
            ##......~~~
            ........~~~
            ...S....~~~
            ...S....~~~
            ###.....###
            """), new(-8.2f, 8.2f), new(7.4f, 4.8f)),
        Bridge = new(new("""
            ###.....###
            ~~~~...~~~~
            ~~~~...~~~~
            ~~...S...~~
            ~~...S...~~
            ###.....###
            """), new(-6.6f, 6.6f), new(6.6f, 6.6f)),
        Roundabout = new(new("""
            ###.....###
            #.........#
            ..~~~......
            ..~~~...S..
            ..~~~...S..
            #.........#
            """), new(-3.2f, 4.6f), new(9.4f, 8));

    /// <summary>For each of three runs in a row, the rests that it may show.</summary>
    public static readonly Rest[][]
        Forest = InTurns(
            [Weather.Rain, Weather.Lights("#d0ff90")],
            new(RestLandmarks.Camp, RestLandmarks.Waggon, Bay, PastimeLandmarks.Washing),
            Both(RestLandmarks.Toadstools, Bridge, PastimeLandmarks.Beehives), Both(RestLandmarks.TreeHouse, Roundabout, PastimeLandmarks.Swing)),
        Garden = InTurns([Weather.Lights("#ffb8d8", rise: -1), Weather.Rain], Both(RestLandmarks.Festoon, Roundabout, PastimeLandmarks.Swing)),
        Mine = InTurns(
            [Weather.Drips, Weather.Lights("#ffc060", rise: -0.6f)],
            new(RestLandmarks.Waggon, RestLandmarks.Bunks, Bridge, PastimeLandmarks.Cards),
            Both(RestLandmarks.AmberCave, Roundabout.Mirrored(), PastimeLandmarks.Skittles),
            new(RestLandmarks.Lift, RestLandmarks.Camp, Bay.Mirrored(), PastimeLandmarks.Tub)),
        Deep = InTurns(
            [Weather.Lights("#80e0ff"), Weather.Drips],
            new(RestLandmarks.RibTent, RestLandmarks.Boat, Bay, PastimeLandmarks.Smokehouse),
            Both(RestLandmarks.IceCave, Roundabout, PastimeLandmarks.Charts), Both(RestLandmarks.DragonSkull, Bridge, PastimeLandmarks.Hammock)),
        Castle = InTurns(
            [Weather.Rain, Weather.Lights("#ffd890")],
            Both(RestLandmarks.Library, Bay.Mirrored(), PastimeLandmarks.Chess), Both(RestLandmarks.Palms, Roundabout.Mirrored(), PastimeLandmarks.Bath),
            Both(RestLandmarks.Bed, Bridge, PastimeLandmarks.Portrait)),
        Lamp = InTurns(
            [Weather.Lights("#b0d0ff", rise: -1.6f), Weather.Lights("#ffc870")],
            Both(RestLandmarks.Festoon, Bridge, PastimeLandmarks.Kites), Both(RestLandmarks.Candles, Bay, PastimeLandmarks.Tea),
            Both(RestLandmarks.Moon, Roundabout, PastimeLandmarks.Telescope));

    /// <summary>What falls or drifts there, around the middle of its length; null where nothing does.</summary>
    public Func<float, SceneObject>? Air { get; init; }

    public static IEnumerable<Plan> Shapes => [Bay.Plan, Bridge.Plan, Roundabout.Plan];

    public Plan Plan => Ground.Plan.With(
        (column, row) => Ground.Plan[column, row], [Left(Ground.Left.X, Ground.Left.Y), Right(Ground.Right.X, Ground.Right.Y)]);

    private static Rest Both(Func<float, float, Landmark> side, Shape ground, Func<float, float, Landmark> pastime) => new(side, side, ground, pastime);

    /// <summary>As they are, then from the other side and with something else on the left, and then away from the water and with that on the right.</summary>
    private static Rest[][] InTurns(Func<float, SceneObject>[] airs, params Rest[] rests) =>
    [
        rests,
        [.. rests.Select(rest => rest with { Left = rest.Pastime, Ground = rest.Ground.Mirrored(), Air = airs[0] })],
        [.. rests.Select(rest => rest with { Right = rest.Pastime, Ground = rest.Ground.OnLand(), Air = airs[1] })],
    ];
}
