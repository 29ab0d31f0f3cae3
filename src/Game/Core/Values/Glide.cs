namespace Quendal.Core;

internal static class Glide
{
    /// <summary>Moves straight towards the point by at most <paramref name="most"/>, never past it.</summary>
    public static Vector3 Towards(Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most || length == 0 ? to : from + way * (most / length);
    }
}
