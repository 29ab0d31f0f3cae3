namespace Quendal.Dungeon;

/// <summary>
/// Lies where the second half of a long room begins. The first wave meets the hero before it. Until he has gone past it, those that follow rather come from
/// there.
/// </summary>
internal sealed class SecondHall : Component
{
    private bool IsBeyond(Vector3 place) => place.Z > Object.Position.Z;

    /// <summary>Whether somebody who appears there would draw the hero on.</summary>
    public static bool LeadsOn(Vector3 hero, Vector3 place) => World.First<SecondHall>() is { } hall && hall.IsBeyond(place) && !hall.IsBeyond(hero);
}
