using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Water and chasms part a room: shots get across, and feet have to go round.</summary>
internal static class Banks
{
    public static bool AreApart(Vector3 one, Vector3 other)
    {
        const float eyes = 1, tolerance = 0.1f;
        var way = (other - one) with { Y = 0 };
        return Ground.NextCorner(one, other, out var corner) && ((corner - other) with { Y = 0 }).Length() > tolerance
            && !Physics.Ray(one with { Y = eyes }, Turn.Unit(way), way.Length(), GameLayers.Walls, out _);
    }
}
