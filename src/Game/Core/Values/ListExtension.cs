namespace Quendal.Core;

internal static class ListExtension
{
    /// <summary>Uses the rules' dice: one draw for each item but the last.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1;)
        {
            var k = Dice.Rules.Int(0, n--);
            (list[n], list[k]) = (list[k], list[n]);
        }
    }

    /// <summary>The same order for the same seed; every later draw follows from that seed too.</summary>
    public static void Shuffle<T>(this IList<T> list, int seed)
    {
        Dice.Rules.Seed(seed);
        list.Shuffle();
    }
}
