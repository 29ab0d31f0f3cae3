using Quendal.Characters;

namespace Playing;

internal static class Grace
{
    /// <summary>Whoever measures blows lets each count whole, also those that follow at once.</summary>
    public static void LetAllThrough(this GraceModule grace) => (grace._mostAtOnce, grace._breath, grace._danger) = ([float.MaxValue], 0, 1);
}
