using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>What people say before the gate: first an answer to the run that the player comes from, then whatever is on their minds.</summary>
internal sealed class TownTalk(DungeonService dungeons, HeroService heroes, ProductService products, PlayerPerksService perks)
{
    /// <summary>How many lines are said before one may come again.</summary>
    private const int Memory = 6;

    /// <summary>Whoever has so many coins and could buy a perk has not found out what they are for.</summary>
    private const int FullPurse = 10_000;

    private const int AllLamps = 6, Medium = (int)GameDifficulty.Medium;

    private static readonly TownLine[] Fallen = [.. Of(TownVoice.OldLamplighter, "town/fallen_1", "town/fallen_2", "town/fallen_3")];
    private static readonly TownLine[] Heavy = [new(TownVoice.Trader, "town/full_purse")];
    private static readonly TownLine[] NightOver = [new(TownVoice.OldLamplighter, "town/night")];
    private static readonly TownLine[] Opened = [new(TownVoice.OldLamplighter, "town/opened")];
    private static readonly TownLine[] Paid = [new(TownVoice.OldLamplighter, "town/late_pay")];
    private static readonly TownLine[] Waiting = [new(TownVoice.OldLamplighter, "town/hero_waits")];
    private static readonly TownLine[] Won = [.. Of(TownVoice.OldLamplighter, "town/won_1", "town/won_2")];

    /// <summary>
    /// What is said on the evening when the last lamp burns on each difficulty that has a story: one line, then the answer to the run, then the others.
    /// </summary>
    private static readonly (TownLine First, TownLine[] Last)[] Feasts =
    [
        (new(TownVoice.Child, "town/feast"), [new(TownVoice.Smith, "town/feast_end"), new(TownVoice.Miner, "town/feast_next")]),
        (new(TownVoice.Child, "town/feast_medium"), []),
        (new(TownVoice.Smith, "town/feast_hard"), []),
    ];

    /// <summary>Who speaks first of each dungeon that is won on Medium. By then the town knows the way, and everybody has been down to look.</summary>
    private static readonly TownVoice[] Visitors =
        [TownVoice.Baker, TownVoice.Trader, TownVoice.Miner, TownVoice.Smith, TownVoice.Child, TownVoice.OldLamplighter];

    private static readonly TownLine[] Thoughts =
    [
        .. Enumerable.Range(1, AllLamps + Visitors.Length).Select(Relit),
        .. Of(TownVoice.OldLamplighter, "town/old_lamplighter_1", "town/old_lamplighter_2", "town/old_lamplighter_3").Select(Early),
        .. Of(TownVoice.Smith, "town/smith_1", "town/smith_2", "town/smith_3"),
        .. Of(TownVoice.Trader, "town/trader_1", "town/trader_2", "town/trader_3"),
        .. Of(TownVoice.Child, "town/child_1", "town/child_2", "town/child_3").Select(Early),
        .. Of(TownVoice.Cat, "town/cat"),
        .. Of(TownVoice.Miner, "town/miner"),
        .. Of(TownVoice.Baker, "town/baker"),
        .. Of(TownVoice.Lamplighter, "town/lamplighter"),
        .. Of(TownVoice.Delver, "town/delver"),
        .. Of(TownVoice.Bellringer, "town/bellringer"),
        new(TownVoice.OldLamplighter, "town/old_lamplighter_festive") { From = AllLamps },
        new(TownVoice.Smith, "town/smith_festive") { From = AllLamps },
        new(TownVoice.Trader, "town/trader_festive") { From = AllLamps },
        new(TownVoice.Child, "town/child_festive") { From = AllLamps },
    ];

    private readonly List<TownLine> _said = [];
    private readonly Queue<TownLine> _speeches = [];

    /// <summary>What nobody has spoken of yet; null when there is nothing.</summary>
    public Homecoming? News { get; set; }

    /// <summary>A hero who has just joined, and will say so.</summary>
    public TownVoice? Newcomer { get; set; }

    /// <summary>What the last day had earned has gone into the purse overnight.</summary>
    public bool HasPaidLate { get; set; }

    /// <summary>What was paid overnight, until the player has been shown it.</summary>
    public List<ProductStack> LatePay { get; } = [];

    /// <summary>The great lamps that burn again, one for each dungeon of the campaign.</summary>
    public int LitLamps => CountWon(0);

    /// <summary>What the guild writes on its board. After the last lamp a Long Night that was won comes first at once, and then every other time.</summary>
    public string GetNotice(bool isNightsTurn)
    {
        var isOfNight = NightsWon > 0 && (News is { IsWon: true } news ? IsNight(news.DungeonID) : isNightsTurn);
        return isOfNight && LitLamps == AllLamps ? "town/night_over" : $"town/lamps_{Step}";
    }

    /// <summary>The player comes from the run that has relit the last lamp on its difficulty.</summary>
    public bool IsFeast => News is { IsWon: true, DungeonID: AllLamps }
        && Difficulty < Feasts.Length && dungeons.GetDungeonFinishedCount(AllLamps, Difficulty) == 1;

    /// <summary>The player has learnt a trade, and has not been in the workshop since.</summary>
    public ObservableProperty<bool> HasNewBench { get; } = new();

    /// <summary>Others are waiting to have their say.</summary>
    public bool HasSpeeches => _speeches.Count > 0;

    private int Difficulty => dungeons.CurrentDifficulty.Value;

    /// <summary>How far the town's story is: one step for each lamp, and once all burn, one for each dungeon that is won on Medium.</summary>
    private int Step => LitLamps is var lamps && lamps < AllLamps ? lamps : lamps + CountWon(Medium);

    private int NightsWon => dungeons.GetDungeons().Where(dungeon => dungeon.Survivor).Sum(dungeon => dungeons.GetDungeonFinishedCount(dungeon.ID, 0));

    /// <summary>The next thing to say, by one of those who are there; null when they have nothing to say.</summary>
    public TownLine? Next(Predicate<TownVoice> isHere)
    {
        if (IsFeast)
            PrepareSpeeches(News!);
        while (_speeches.TryDequeue(out var speech))
            if (Choose([speech], isHere) is { } said)
                return said;

        var (newcomer, news, paidLate, step) = (Newcomer, News, HasPaidLate, Step);
        (Newcomer, News, HasPaidLate) = (null, null, false);
        return Choose(Thoughts.Where(line => line.Voice == newcomer), isHere)
            ?? Choose(news is null ? [] : Answers(news), isHere)
            ?? Choose(paidLate ? Paid : [], isHere)
            ?? Choose(heroes.IsHeroWaiting.Value ? Waiting.Except(_said) : [], isHere)
            ?? Choose(products.GetProductCount(ProductID.Coins) >= FullPurse && perks.IsAnyUpgrade() ? Heavy.Except(_said) : [], isHere)
            ?? Choose(Thoughts.Where(line => line.From <= step && step <= line.Until), isHere);
    }

    /// <summary>The smith keeps the benches of all trades, and says so of each.</summary>
    public void OpenBench(BonusType trade)
    {
        _speeches.Enqueue(new TownLine(TownVoice.Smith, trade switch
        {
            BonusType.Blacksmithing => "town/forge_open",
            BonusType.Alchemy => "town/still_open",
            _ => "town/kitchen_open",
        }));
        HasNewBench.SetValueLaudly(true);
    }

    /// <summary>The story goes on with each step. Until the next one, whoever told it comes back to it.</summary>
    private static TownLine Relit(int step) =>
        new(step > AllLamps ? Visitors[step - AllLamps - 1] : TownVoice.OldLamplighter, $"town/lit_{step}") { From = step, Until = step };

    private static TownLine Early(TownLine line) => line with { Until = AllLamps - 1 };

    private static IEnumerable<TownLine> Of(TownVoice voice, params string[] texts) => texts.Select(text => new TownLine(voice, text));

    private TownLine[] Answers(Homecoming news)
    {
        var isCampaign = news.DungeonID < DungeonService.ChallengeDungeonsIDs;
        return news switch
        {
            { LitLamp: true } when isCampaign => [Relit(news.DungeonID)],
            { OpenedDifficulty: true } => Opened,
            { IsWon: true } when isCampaign && Difficulty == Medium && dungeons.GetDungeonFinishedCount(news.DungeonID, Medium) == 1 =>
                [Relit(AllLamps + news.DungeonID)],
            { IsWon: true } when NightsWon == 1 && IsNight(news.DungeonID) => NightOver,
            { FoundTreasure: true } => [new(TownVoice.Smith, "town/treasure_1"), new(TownVoice.Smith, "town/treasure_2")],
            { FellToBoss: true } when isCampaign => [new(TownVoice.OldLamplighter, $"town/lost_{news.DungeonID}")],
            { IsWon: true } => Won,
            _ => Fallen,
        };
    }

    private int CountWon(int difficulty) => dungeons.GetDungeonsInMenu().Count(dungeon => dungeons.IsFinished(dungeon.ID, difficulty));

    private bool IsNight(int dungeonID) => dungeons.GetDungeon(dungeonID) is { Survivor: true };

    private void PrepareSpeeches(Homecoming news)
    {
        var (first, last) = Feasts[Difficulty];
        foreach (var line in (TownLine[])[first, Answers(news)[0], .. last])
            _speeches.Enqueue(line);
        News = null;
    }

    private TownLine? Choose(IEnumerable<TownLine> lines, Predicate<TownVoice> isHere)
    {
        TownLine[] possible = [.. lines.Where(line => isHere(line.Voice))];
        TownLine[] fresh = [.. possible.Except(_said)];
        var line = fresh.Length > 0 ? fresh[Dice.Looks.Int(0, fresh.Length)] : possible.MinBy(_said.IndexOf);
        if (line is null || line == _said.LastOrDefault())
            return null;
        _said.Remove(line);
        _said.Add(line);
        if (_said.Count > Memory)
            _said.RemoveAt(0);
        return line;
    }
}
