namespace Quendal.Dungeon;

/// <summary>Which grounds of a place each of its runs meets. Every run looks back at those before it, so what was found for them is kept.</summary>
internal sealed class GroundTurns
{
    /// <summary>How many beginnings a player remembers, and how many more are thought of when one is chosen.</summary>
    private const int Remembered = 4, Ahead = 3;

    private readonly GroundOrder[] _halves;

    /// <summary>The ground that begins each run, as far as anybody asked, and how it looks.</summary>
    private readonly List<int> _firsts = [];
    private readonly List<IReadOnlyList<object>> _seen = [];

    private readonly Dictionary<int, List<int>> _beginnings = [];
    private readonly Dictionary<AssetRef<Template>, IReadOnlyList<object>> _looks = [];

    public GroundTurns(EnvironmentChunks place)
    {
        Place = place;
        var turns = LandmarkTurns();
        _halves = [Half(0, turns), Half(1, turns)];
    }

    public EnvironmentChunks Place { get; }

    /// <param name="run">Its seed.</param>
    public List<int> Of(int run, Dice dice) => _halves[RunTurn.Half(run)].Of(RunTurn.Round(run), dice, FirstOf(RunTurn.Turn(run)));

    private GroundOrder Half(int half, int[] turns)
    {
        var rooms = Enumerable.Range(0, Place.Grounds.Count).Where(ground => ground % 2 == half).ToLookup(ground => (turns[ground] + half) % 2);
        return new([.. rooms[0]], [.. rooms[1]], Place.Met, Place.Openings, ground => Place.Courses.ElementAtOrDefault(ground));
    }

    /// <summary>
    /// The ground that begins a run: of those that may, the one that looks least like the beginnings of the last runs, and leaves others to the next ones.
    /// Null for any.
    /// </summary>
    private int? FirstOf(int turn)
    {
        if (Place.LooksOf is null || Place.Grounds.Count == 0)
            return null;
        while (_firsts.Count <= turn)
        {
            if (Beginnings(_firsts.Count) is not { Count: > 0 } choices)
                return null;
            var first = choices.MinBy(ground => Cost(ground, Ahead));
            _firsts.Add(first);
            _seen.Add(Looks(first));
        }

        return _firsts[turn];
    }

    private List<int> Beginnings(int run) =>
        _beginnings.TryGetValue(run, out var found) ? found : _beginnings[run] = [.. _halves[RunTurn.Half(run)].Beginnings(RunTurn.Round(run))];

    /// <summary>As it would be seen in the run that comes next.</summary>
    private IReadOnlyList<object> Looks(int ground) => RunTurn.Face(Place.Grounds[ground], _seen.Count) is var face && _looks.TryGetValue(face, out var found)
        ? found : _looks[face] = Place.LooksOf!(face);

    private float Cost(int ground, int ahead)
    {
        var (now, cost) = (Looks(ground), 0f);
        for (var ago = 1; ago <= Math.Min(Remembered, _seen.Count); ago++)
            cost += (float)Likeness(_seen[^ago], now) / ago;
        if (ahead == 0)
            return cost;
        _seen.Add(now);
        cost += Beginnings(_seen.Count).Select(next => Cost(next, ahead - 1)).DefaultIfEmpty().Min();
        _seen.RemoveAt(_seen.Count - 1);
        return cost;
    }

    private static int Likeness(IReadOnlyList<object> one, IReadOnlyList<object> other) =>
        one.Zip(other).Index().Sum(look => Equals(look.Item.First, look.Item.Second) ? one.Count - look.Index : 0);

    /// <summary>
    /// For each ground whether its landmark comes in even rooms of those runs that begin with ground 0, or in odd ones: as many here as there, and in both
    /// kinds of runs some that may open them.
    /// </summary>
    private int[] LandmarkTurns()
    {
        if (Place.LandmarkOf is null)
            return [.. Place.Grounds.Select((_, ground) => ground / 2 % 2)];
        Dictionary<string, int> turns = [];
        var landmarks = Enumerable.Range(0, Place.Grounds.Count).Select(Place.LandmarkOf).ToList();
        var openings = Place.Openings.GroupBy(ground => ground % 2, ground => (Turn: ground % 2, Name: landmarks[ground])).SelectMany(half => half.Index())
            .OrderBy(opening => opening.Index).Select(opening => opening.Item);
        foreach (var (turn, name) in openings)
            turns.TryAdd(name, turn);
        foreach (var name in landmarks)
            turns.TryAdd(name, turns.Values.Sum() * 2 < turns.Count ? 1 : 0);
        return [.. landmarks.Select(name => turns[name])];
    }
}
