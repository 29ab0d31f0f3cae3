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

    private readonly List<int> _all = [.. even, .. odd];

    /// <summary>Those that wait, for each round that was asked for.</summary>
    private readonly List<List<int>> _waiting = [];

    /// <param name="round">How many runs with that half came before.</param>
    /// <param name="first">The ground that begins the run; null for any that may.</param>
    public List<int> Of(int round, Dice dice, int? first = null)
    {
        var waiting = WaitingIn(round);
        List<int> shuffled = [.. _all.OrderBy(_ => dice.Unit())];
        return [.. Walk(shuffled, waiting, first) ?? shuffled.Except(waiting), .. shuffled.Intersect(waiting)];
    }

    /// <summary>Those that may begin the run of that round.</summary>
    public IEnumerable<int> Beginnings(int round) =>
        (openings.Count == 0 ? even : even.Intersect(openings)).Where(ground => Walk(_all, WaitingIn(round), ground) is not null);

    /// <summary>Nobody waits twice in a row, and all wait about as often.</summary>
    private List<int> WaitingIn(int round)
    {
        if (round < _waiting.Count)
            return _waiting[round];
        var choices = Choose(even, even.Count - (met + 1) / 2).SelectMany(_ => Choose(odd, odd.Count - met / 2), (one, other) => (List<int>)[.. one, .. other])
            .Where(choice => Walk(_all, choice) is not null).ToList();
        while (_waiting.Count <= round)
        {
            var before = _waiting.LastOrDefault([]);
            _waiting.Add(choices.Where(choice => !choice.Intersect(before).Any()).MinBy(choice => choice.Sum(Times)) ?? before);
        }

        return _waiting[round];

        // with every second round its face is another: neither of them may be the one that always waits
        int Times(int ground) => _waiting.Index().Where(past => past.Item.Contains(ground)).Sum(past => (_waiting.Count - past.Index) % 2 == 0 ? 3 : 1);
    }

    private static IEnumerable<List<int>> Choose(List<int> from, int count) => count <= 0 ? [[]]
        : from.SelectMany((first, i) => Choose(from[(i + 1)..], count - 1).Select(others => (List<int>)[first, .. others]));

    /// <summary>Null if those that do not wait cannot follow each other like that.</summary>
    private List<int>? Walk(List<int> all, List<int> waiting, int? first = null)
    {
        var coming = all.Except(waiting).ToList();
        List<int> order = [];
        return GoOn() ? order : null;

        bool GoOn()
        {
            if (order.Count == coming.Count)
                return true;
            var left = coming.Except(order).Where(ground => (order.Count % 2 == 0 ? even : odd).Contains(ground)
                && (order.Count == 0 ? MayBegin(ground) : order.Count >= Varied || courseOf(ground) != courseOf(order[^1])));
            foreach (var ground in left.OrderBy(ground => order.Count(other => courseOf(other) == courseOf(ground))).ToList())
            {
                order.Add(ground);
                if (GoOn())
                    return true;
                order.RemoveAt(order.Count - 1);
            }

            return false;
        }

        bool MayBegin(int ground) => first is { } wanted ? ground == wanted : openings.Count == 0 || openings.Contains(ground);
    }
}
