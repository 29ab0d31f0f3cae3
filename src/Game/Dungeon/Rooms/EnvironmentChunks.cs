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

    /// <summary>Worked out once. A changed copy of this record begins with the original's, and needs its own.</summary>
    private GroundTurns Turns => field is { } turns && ReferenceEquals(turns.Place, this) ? turns : field = new GroundTurns(this);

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
        var order = Turns.Of(run, dice);
        var later = Enumerable.Range(0, Grounds.Count).Except(order).OrderBy(_ => dice.Unit());
        return ConvertToChunkData([.. MainChunks.Concat(order.Concat(later).Select(ground => Grounds[ground])).Select(faces => RunTurn.Face(faces, run))]);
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
