namespace Quendal.Content;

/// <summary>A room without a fight, told from others of its land by what stands on both sides of it.</summary>
internal sealed record Rest(Func<float, float, Landmark> Left, Func<float, float, Landmark> Right)
{
    public static readonly Rest[]
        Forest = [new(RestLandmarks.Camp, RestLandmarks.Waggon), Both(RestLandmarks.Toadstools), Both(RestLandmarks.TreeHouse)],
        Garden = [Both(RestLandmarks.Festoon)],
        Mine = [new(RestLandmarks.Waggon, RestLandmarks.Bunks), Both(RestLandmarks.AmberCave), new(RestLandmarks.Lift, RestLandmarks.Camp)],
        Deep = [new(RestLandmarks.RibTent, RestLandmarks.Boat), Both(RestLandmarks.IceCave), Both(RestLandmarks.DragonSkull)],
        Castle = [Both(RestLandmarks.Library), Both(RestLandmarks.Palms), Both(RestLandmarks.Bed)],
        Lamp = [Both(RestLandmarks.Festoon), Both(RestLandmarks.Candles), Both(RestLandmarks.Moon)];

    private static Rest Both(Func<float, float, Landmark> side) => new(side, side);
}
