using System.Numerics;

namespace Quendal.Engine;

/// <summary>What may stand between the eye and somebody who is to be seen.</summary>
internal static class Sightline
{
    /// <summary>The part of its sphere that a thing fills, and the radius of the smallest one that hides a creature, in metres.</summary>
    private const float Filled = 0.6f, Least = 0.9f;

    /// <summary>Only bodies have an outline.</summary>
    public static bool IsScenery(DrawItem item) => item.Contour.W == 0;

    /// <summary>Whether somebody is on the floor, and has not gone into it: through that nobody is seen.</summary>
    public static bool StandsOnFloor(DrawItem body)
    {
        const float Deep = 0.2f;
        return body.Figure is not { Bounds: var box }
            || box.Min.Y * Scale(body.Parts[0]) + body.Centre.Y - box.Centre.Y * Scale(body.Parts[0]) > -Deep;

        static float Scale(Matrix4x4 place) => new Vector3(place.M21, place.M22, place.M23).Length();
    }

    /// <summary>Whether that thing hides somebody there.</summary>
    public static bool IsHidden(Vector3 body, DrawItem thing, Vector3 eye) =>
        IsScenery(thing) && thing.Radius > Least && Vector3.Distance(eye, thing.Centre) < Vector3.Distance(eye, body)
        && Meets(thing, body, eye, Filled * thing.Radius);

    /// <summary>Whether the straight line between the two passes so near to the thing's middle.</summary>
    public static bool Meets(DrawItem thing, Vector3 body, Vector3 eye, float distance)
    {
        var (way, there) = (eye - body, thing.Centre - body);
        var share = Math.Clamp(Vector3.Dot(there, way) / way.LengthSquared(), 0, 1);
        return (there - way * share).LengthSquared() < distance * distance;
    }
}
