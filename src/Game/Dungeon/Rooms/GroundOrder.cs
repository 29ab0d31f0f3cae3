namespace Quendal.Dungeon;

/// <summary>
/// In which order runs meet one half of a dungeon's grounds: some in even rooms and others in odd ones, and no kind of walk twice in a row. A half may hold
/// more than a run meets. Whatever waits in one run comes in the next one with that half.
/// </summary>
/// <param name="even">The grounds of even rooms, the first of which begins the run.</param>
/// <param name="met">How many of them a run meets.</param>
/// <param name="openings">Those that may begin it; empty for all.</param>
/// <param name="courseOf">The kind of walk that a ground is.</param>
internal sealed class GroundOrder(List<int> even, List<int> odd, int met, IReadOnlyList<int> openings, Func<int, int> courseOf)
{
    /// <summary>In so many rooms no walk is like the one before it. A longer run has too few kinds to promise more.</summary>
    private const int Varied = 6;

    /// <param name="round">How many runs with that half came before.</param>
    public List<int> Of(int round, Dice dice)
    {
        var waiting = WaitingIn(round);
        List<int> shuffled = [.. even.Concat(odd).OrderBy(_ => dice.Unit())];
        return [.. Walk(shuffled, waiting) ?? shuffled.Except(waiting), .. shuffled.Intersect(waiting)];
    }

    /// <summary>Nobody waits twice in a row, and all wait about as often.</summary>
    private List<int> WaitingIn(int round)
    {
        List<int> all = [.. even, .. odd];
        if (all.Count == 0)
            return [];
        var choices = Choose(even, even.Count - (met + 1) / 2).SelectMany(_ => Choose(odd, odd.Count - met / 2), (one, other) => (List<int>)[.. one, .. other])
            .Where(choice => Walk(all, choice) is not null).ToList();
        var times = new int[all.Max() + 1];
        List<int> waiting = [];
        for (var run = 0; run <= round && choices.Count > 0; run++)
        {
            var before = waiting;
            waiting = choices.Where(choice => !choice.Intersect(before).Any()).MinBy(choice => choice.Sum(ground => times[ground])) ?? before;
            waiting.ForEach(ground => times[ground]++);
        }

        return waiting;
    }

    private static IEnumerable<List<int>> Choose(List<int> from, int count) => count <= 0 ? [[]]
        : from.SelectMany((first, i) => Choose(from[(i + 1)..], count - 1).Select(others => (List<int>)[first, .. others]));

    /// <summary>Null if those that do not wait cannot follow each other like that.</summary>
    private List<int>? Walk(List<int> all, List<int> waiting)
    {
        var coming = all.Except(waiting).ToList();
        List<int> order = [];
        return GoOn() ? order : null;

        bool GoOn()
        {
            if (order.Count == coming.Count)
                return true;
            var left = coming.Except(order).Where(ground => (order.Count % 2 == 0 ? even : odd).Contains(ground)
                && (order.Count == 0 ? openings.Count == 0 || openings.Contains(ground) : order.Count >= Varied || courseOf(ground) != courseOf(order[^1])));
            foreach (var ground in left.OrderBy(ground => order.Count(other => courseOf(other) == courseOf(ground))).ToList())
            {
                order.Add(ground);
                if (GoOn())
                    return true;
                order.RemoveAt(order.Count - 1);
            }

            return false;
        }
    }
}
