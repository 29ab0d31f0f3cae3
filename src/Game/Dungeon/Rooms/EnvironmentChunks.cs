using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// The chunks of an environment by their use. Where there are two lists of a kind, maps choose from the custom one by index; it is never drawn from at random.
/// </summary>
internal sealed record EnvironmentChunks
{
    public List<AssetRef<Template>> StartChunks { get; init; } = [];

    /// <summary>
    /// What is fought on, each with all its faces. Maps name these by their position, and the <see cref="Grounds"/> behind them by their turn.
    /// </summary>
    public List<AssetRef<Template>[]> MainChunks { get; init; } = [];

    /// <summary>Those that each run meets in an order of its own.</summary>
    public List<AssetRef<Template>[]> Grounds { get; init; } = [];

    /// <summary>How many of them a run meets.</summary>
    public int Met { get; init; }

    /// <summary>The positions of those grounds that may begin a run; empty for all.</summary>
    public IReadOnlyList<int> Openings { get; init; } = [];

    /// <summary>For each of those grounds the kind of walk that it is. No two rooms in a row have the same, if there are others.</summary>
    public IReadOnlyList<int> Courses { get; init; } = [];

    /// <summary>What is seen of a ground, the most striking first: its land, its colours, its outline. Null where runs may begin with any.</summary>
    public Func<AssetRef<Template>, IReadOnlyList<object>>? LooksOf { get; init; }

    /// <summary>Names what stands beside a ground, by which players know it again; null where nothing does.</summary>
    public Func<int, string>? LandmarkOf { get; init; }

    public List<AssetRef<Template>> OneDoorChunks { get; init; } = [];
    public List<AssetRef<Template>> TwoDoorsChunks { get; init; } = [];

    /// <summary>Leads to a boss.</summary>
    public List<AssetRef<Template>> BossDoorChunks { get; init; } = [];

    public List<AssetRef<Template>> CustomDoorChunks { get; init; } = [];

    /// <summary>What lies around the room; only the first is used.</summary>
    public List<AssetRef<Template>> Backgrounds { get; init; } = [];

    public Dictionary<BonusChunkType, List<AssetRef<Template>>> BonusChunks { get; init; } = [];
    public Dictionary<BonusChunkType, List<AssetRef<Template>>> BonusCustomChunks { get; init; } = [];
    public Dictionary<ChallengeRoomType, List<MapChunkData>> ChallengeChunks { get; init; } = [];
    public List<AssetRef<Template>> ChallengeCustomChunks { get; init; } = [];

    private IEnumerable<AssetRef<Template>> All =>
    [
        .. StartChunks, .. OneDoorChunks, .. TwoDoorsChunks, .. BossDoorChunks, .. CustomDoorChunks, .. Backgrounds, .. ChallengeCustomChunks,
        .. BonusChunks.Values.SelectMany(chunks => chunks), .. BonusCustomChunks.Values.SelectMany(chunks => chunks),
        .. ChallengeChunks.Values.SelectMany(chunks => chunks).Select(chunk => chunk.Chunk),
    ];

    /// <summary>Every kind of room may have a piece to fight on.</summary>
    public static bool IsMainChunkSupported(BonusChunkType type) => true;

    public static bool IsBonusChunkSupported(BonusChunkType type) => type is not (BonusChunkType.None or BonusChunkType.Challenge);

    public static List<MapChunkData> ConvertToChunkData(List<AssetRef<Template>> chunks) => [.. chunks.Select(chunk => new MapChunkData(chunk))];

    /// <summary>
    /// Builds each chunk that the run may need once. While the caller keeps these unplaced copies their meshes stay in memory, so later rooms are built
    /// quickly.
    /// </summary>
    public List<SceneObject?> Prepare(int run) =>
        [.. All.Concat(GetMainChunks(run).Select(chunk => chunk.Chunk)).Distinct().Select(chunk => chunk.Asset?.Build())];

    /// <summary>
    /// Every second ground comes first in one run and last in the next, so that two runs have hardly a room in common. When a ground's turn comes again, it
    /// has another face. A landmark stands beside one ground of each half: where it comes in an even room of one run, it comes in an odd room of the next.
    /// </summary>
    /// <param name="run">The seed of the run, which always gives the same order.</param>
    public List<MapChunkData> GetMainChunks(int run = 0)
    {
        var dice = new Dice();
        dice.Seed(run);
        var turns = LandmarkTurns();
        GroundOrder[] halves = [Half(0, turns), Half(1, turns)];
        var order = halves[RunTurn.Half(run)].Of(RunTurn.Round(run), dice, FirstOf(RunTurn.Turn(run), halves));
        var later = Enumerable.Range(0, Grounds.Count).Except(order).OrderBy(_ => dice.Unit());
        return ConvertToChunkData([.. MainChunks.Concat(order.Concat(later).Select(ground => Grounds[ground])).Select(faces => RunTurn.Face(faces, run))]);
    }

    private GroundOrder Half(int half, int[] turns)
    {
        var rooms = Enumerable.Range(0, Grounds.Count).Where(ground => ground % 2 == half).ToLookup(ground => (turns[ground] + half) % 2);
        return new([.. rooms[0]], [.. rooms[1]], Met, Openings, ground => Courses.ElementAtOrDefault(ground));
    }

    /// <summary>
    /// The ground that begins a run: of those that may, the one that looks least like the beginnings of the last runs, and leaves others to the next ones.
    /// Null for any.
    /// </summary>
    private int? FirstOf(int turn, GroundOrder[] halves)
    {
        const int Remembered = 4, Ahead = 3;
        if (LooksOf is null || Grounds.Count == 0)
            return null;
        List<IReadOnlyList<object>> seen = [];
        Dictionary<int, List<int>> beginnings = [];
        Dictionary<AssetRef<Template>, IReadOnlyList<object>> looks = [];
        while (true)
        {
            if (Beginnings(seen.Count) is not { Count: > 0 } choices)
                return null;
            var first = choices.MinBy(ground => Cost(ground, Ahead));
            if (seen.Count == turn)
                return first;
            seen.Add(Looks(first));
        }

        List<int> Beginnings(int run) =>
            beginnings.TryGetValue(run, out var found) ? found : beginnings[run] = [.. halves[RunTurn.Half(run)].Beginnings(RunTurn.Round(run))];

        // as it would be seen in the run that comes next
        IReadOnlyList<object> Looks(int ground) =>
            RunTurn.Face(Grounds[ground], seen.Count) is var face && looks.TryGetValue(face, out var found) ? found : looks[face] = LooksOf(face);

        float Cost(int ground, int ahead)
        {
            var (now, cost) = (Looks(ground), 0f);
            for (var ago = 1; ago <= Math.Min(Remembered, seen.Count); ago++)
                cost += (float)Likeness(seen[^ago], now) / ago;
            if (ahead == 0)
                return cost;
            seen.Add(now);
            cost += Beginnings(seen.Count).Select(next => Cost(next, ahead - 1)).DefaultIfEmpty().Min();
            seen.RemoveAt(seen.Count - 1);
            return cost;
        }

        static int Likeness(IReadOnlyList<object> one, IReadOnlyList<object> other) =>
            one.Zip(other).Index().Sum(look => Equals(look.Item.First, look.Item.Second) ? one.Count - look.Index : 0);
    }

    /// <summary>
    /// For each ground whether its landmark comes in even rooms of those runs that begin with ground 0, or in odd ones: as many here as there, and in both
    /// kinds of runs some that may open them.
    /// </summary>
    private int[] LandmarkTurns()
    {
        if (LandmarkOf is null)
            return [.. Grounds.Select((_, ground) => ground / 2 % 2)];
        Dictionary<string, int> turns = [];
        var landmarks = Enumerable.Range(0, Grounds.Count).Select(LandmarkOf).ToList();
        var openings = Openings.GroupBy(ground => ground % 2, ground => (Turn: ground % 2, Name: landmarks[ground])).SelectMany(half => half.Index())
            .OrderBy(opening => opening.Index).Select(opening => opening.Item);
        foreach (var (turn, name) in openings)
            turns.TryAdd(name, turn);
        foreach (var name in landmarks)
            turns.TryAdd(name, turns.Values.Sum() * 2 < turns.Count ? 1 : 0);
        return [.. landmarks.Select(name => turns[name])];
    }

    /// <summary>Null for a type that the environment does not have.</summary>
    public List<MapChunkData>? GetChallengeChunks(ChallengeRoomType type, bool custom, GameDifficulty difficulty)
    {
        if (custom)
            return ConvertToChunkData(ChallengeCustomChunks);
        return ChallengeChunks.GetValueOrDefault(type)?.FindAll(chunk => difficulty == GameDifficulty.None || chunk.AvailableOnDifficulty <= difficulty);
    }

    public List<MapChunkData>? GetBonusChunks(BonusChunkType type, bool custom)
    {
        if (type == BonusChunkType.Treasure_EternalConflict)
            type = BonusChunkType.Treasure;
        return (custom ? BonusCustomChunks : BonusChunks).GetValueOrDefault(type) is { } chunks ? ConvertToChunkData(chunks) : null;
    }

    /// <summary>Whether a room of that type can be built here.</summary>
    public bool AnyChunk(BonusChunkType type, ChallengeRoomType challenge, bool custom, GameDifficulty difficulty)
    {
        var chunks = type == BonusChunkType.None ? GetMainChunks()
            : challenge != ChallengeRoomType.None ? GetChallengeChunks(challenge, custom, difficulty)
            : GetBonusChunks(type, custom);
        return chunks is { Count: > 0 };
    }
}
