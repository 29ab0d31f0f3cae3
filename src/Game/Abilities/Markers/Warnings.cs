using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>The marks on the floor that tell the hero where something is about to strike.</summary>
internal static class Warnings
{
    /// <summary>Whether one of them means a body of that radius there.</summary>
    public static bool Cover(Vector3 place, float body) =>
        World.All<BaseTarget>().Exists(mark => mark.IsShowed && mark.Covers(place, body) && !mark.IsHeros)
            || World.All<TrapMark>().Exists(mark => mark.Covers(place, body));

    /// <summary>How many marks of creatures lie under him.</summary>
    public static int CountBelow(Character hero) => CountAround(hero.Object.Position, hero.HitableRadius);

    /// <summary>How many marks of creatures touch that circle.</summary>
    public static int CountAround(Vector3 place, float radius)
    {
        var count = 0;
        foreach (var mark in BaseTarget.Shown)
            if (mark.Covers(place, radius) && !mark.IsHeros)
                count++;
        return count;
    }
}
