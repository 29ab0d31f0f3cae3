using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Playing;

/// <summary>
/// One player from the first start on, an evening a day. He has no help, watches no advert and buys nothing for money. He goes on to the next dungeon
/// when he has the level that it recommends; before that, and after two defeats in a row, he plays the last one that he has won.
/// </summary>
internal sealed class Campaign : IDisposable
{
    public const int Dungeons = 6;

    /// <summary>Besides one challenge dungeon.</summary>
    private const int RunsAnEvening = 6;

    /// <summary>The hour at which he comes.</summary>
    private const int Evening = 18;

    /// <summary>After so many defeats in one dungeon the campaign counts as stuck.</summary>
    private const int MostDefeats = 12;

    private readonly Session _session;
    private readonly Townsman _townsman;
    private readonly Action<string> _tell;
    private readonly Dictionary<int, int> _earned = [];
    private int _day;
    private (int Earned, int Spent) _coins;

    /// <param name="start">Null for the very first start.</param>
    public Campaign(int seed, Action<string> tell, Arrival? start = null)
    {
        _session = new Session(start?.Wake(seed) ?? new TestHost(seed), player: () => NewPlayer());
        _day = start is null ? 0 : 1;
        _townsman = new Townsman(_session);
        _tell = tell;
    }

    public static int Level => Session.Get<UserProfileService>().LevelSystem.CurrentLevel;

    public List<RunStory> Runs { get; } = [];

    /// <summary>What he did in town, and what a day brought him of each currency: the measure for the shops' prices.</summary>
    public string Accounts =>
        $"errands: {string.Join(", ", _townsman.Done.Select(kind => $"{kind.Key} {kind.Value}"))}\n" +
        $"a day: {string.Join(", ", _earned.OrderBy(earned => earned.Key).Select(earned => $"{NameOf(earned.Key)} {earned.Value / (float)_day:0.#}"))}";

    /// <summary>The folder in which his save is kept before each first try; null for none.</summary>
    public string? Arrivals { get; init; }

    /// <summary>The first dungeon that he has not won.</summary>
    private static (int Dungeon, GameDifficulty Difficulty) Next => Stages.First(stage => !IsWon(stage));

    private static IEnumerable<(int Dungeon, GameDifficulty Difficulty)> Stages =>
        from difficulty in Enum.GetValues<GameDifficulty>()
        from dungeon in Enumerable.Range(1, Dungeons)
        select (dungeon, difficulty);

    public static Player NewPlayer(Skill skill = Skill.Quick) =>
        new() { WatchesAdverts = false, ChoosesDoorsByChance = true, StaysInTown = true, Skill = skill };

    /// <summary>Until the last dungeon of that difficulty is won.</summary>
    public void PlayThrough(GameDifficulty last)
    {
        do
            PlayEvening(() => IsWon((Dungeons, last)));
        while (!IsWon((Dungeons, last)));
    }

    public void PlayEvening(Func<bool>? isEnough = null)
    {
        if (_day++ == 0)
            Watch(); // the first start leads straight into the first dungeon
        else
            _session.Close(later: _session.Host.UtcNow.Date.AddDays(1).AddHours(Evening) - _session.Host.UtcNow);
        _session.Until(() => Session.IsInTown);
        Session.Get<ProductService>().OnProductCountChanged += CountEarnings;
        _townsman.DoErrands();
        for (var run = 0; run < RunsAnEvening && isEnough?.Invoke() != true; run++)
            Play(Choose());
        var challenges = Session.Get<ChallengeDungeonService>();
        var open = challenges.ActiveDungeons.Value.Where(dungeon => !dungeon.AdsEntries && challenges.AnyFreeEnter(dungeon));
        if (Session.Get<TownPlaces>().IsOpen(TownPlace.Events) && open.MinBy(dungeon => Runs.Count(run => run.Dungeon == dungeon.ID)) is { } challenge)
            Play((challenge.ID, GameDifficulty.Easy));
        _tell($"day {_day,2} {_coins.Earned} coins earned, {_coins.Spent} spent, {Session.Get<ProductService>().GetProductCount(ProductID.Coins)} left; " +
            _townsman.Wishes);
        _coins = default;
    }

    public void Dispose() => _session.Dispose();

    private static bool IsWon((int Dungeon, GameDifficulty Difficulty) stage) => Session.Get<DungeonService>().IsFinished(stage.Dungeon, (int)stage.Difficulty);

    private static string NameOf(int product) => Localization.Get(Session.Get<GameDesignDatabase>().GetItemData(product)!.Title);

    private void CountEarnings(ProductCountChangeArgs change)
    {
        if (change.ProductID == ProductID.Coins)
            _coins = (_coins.Earned + Math.Max(0, change.To - change.From), _coins.Spent + Math.Max(0, change.From - change.To));
        if (change.To > change.From && Session.Get<GameDesignDatabase>().GetItemData(change.ProductID)?.ItemType == ItemType.Currency)
            _earned[change.ProductID] = _earned.GetValueOrDefault(change.ProductID) + change.To - change.From;
    }

    private (int Dungeon, GameDifficulty Difficulty) Choose()
    {
        var next = Next;
        if (Runs.Count(run => (run.Dungeon, run.Difficulty) == next) >= MostDefeats)
            throw new InvalidOperationException($"He cannot win dungeon {next}");
        var isDaunted = Runs.TakeLast(2).All(run => (run.Dungeon, run.Difficulty) == next);
        var isReady = Level >= Session.Get<DungeonService>().GetRecommendedLevel(next.Dungeon, (int)next.Difficulty);
        // the first dungeon is too short to be worth a second run
        return isReady && !isDaunted ? next : Stages.TakeWhile(stage => stage != next).LastOrDefault(stage => stage.Dungeon > 1, next);
    }

    private void Play((int Dungeon, GameDifficulty Difficulty) stage)
    {
        if (Arrivals is not null && !Runs.Exists(run => (run.Dungeon, run.Difficulty) == stage))
            new Arrival(Arrivals, stage.Dungeon, stage.Difficulty).Keep(_session);
        _townsman.SetOut(stage.Dungeon, stage.Difficulty);
        Watch();
        _townsman.DoErrands();
    }

    private void Watch()
    {
        Runs.Add(RunStory.Watch(_session));
        _tell($"day {_day,2} {Runs[^1]}");
    }
}
