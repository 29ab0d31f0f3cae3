namespace Quendal.Content;

/// <summary>A room without a fight, told from others of its land by its shape and by what stands on both sides of it.</summary>
internal sealed record Rest(Func<float, float, Landmark> Left, Func<float, float, Landmark> Right, Rest.Shape Ground)
{
    /// <summary>A floor, and where the two things stand beside it.</summary>
    internal sealed record Shape(Plan Plan, Vector2 Left, Vector2 Right)
    {
        public Shape Mirrored() => new(Plan.Mirrored(), Right with { X = -Right.X }, Left with { X = -Left.X });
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
            ##.......##
            ..~~~......
            ..~~~...S..
            ..~~~...S..
            ###.....###
            """), new(-3.2f, 4.6f), new(9.4f, 8));

    public static readonly Rest[]
        Forest = [new(RestLandmarks.Camp, RestLandmarks.Waggon, Bay), Both(RestLandmarks.Toadstools, Bridge), Both(RestLandmarks.TreeHouse, Roundabout)],
        Garden = [Both(RestLandmarks.Festoon, Roundabout)],
        Mine =
        [
            new(RestLandmarks.Waggon, RestLandmarks.Bunks, Bridge), Both(RestLandmarks.AmberCave, Roundabout.Mirrored()),
            new(RestLandmarks.Lift, RestLandmarks.Camp, Bay.Mirrored()),
        ],
        Deep = [new(RestLandmarks.RibTent, RestLandmarks.Boat, Bay), Both(RestLandmarks.IceCave, Roundabout), Both(RestLandmarks.DragonSkull, Bridge)],
        Castle = [Both(RestLandmarks.Library, Bay.Mirrored()), Both(RestLandmarks.Palms, Roundabout.Mirrored()), Both(RestLandmarks.Bed, Bridge)],
        Lamp = [Both(RestLandmarks.Festoon, Bridge), Both(RestLandmarks.Candles, Bay), Both(RestLandmarks.Moon, Roundabout)];

    public static IEnumerable<Plan> Shapes => [Bay.Plan, Bridge.Plan, Roundabout.Plan];

    public Plan Plan => Ground.Plan.With(
        (column, row) => Ground.Plan[column, row], [Left(Ground.Left.X, Ground.Left.Y), Right(Ground.Right.X, Ground.Right.Y)]);

    private static Rest Both(Func<float, float, Landmark> side, Shape ground) => new(side, side, ground);
}
