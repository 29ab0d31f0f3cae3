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

    /// <summary>Another one that fits: the next in the list, where the first follows the last. Null for none.</summary>
    public static T? NextAfter<T>(this IReadOnlyList<T> list, T? one, Func<T, bool> fits) where T : class
    {
        var place = list.TakeWhile(other => other != one).Count();
        return list.Skip(place + 1).Concat(list.Take(place)).FirstOrDefault(fits);
    }
}
