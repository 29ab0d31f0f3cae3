namespace Quendal.Sheets;

/// <summary>Quests of the campaign, the same set for each dungeon and difficulty. Saves hold their numbers.</summary>
internal static class DungeonQuests
{
    private const int Tutorial = 1, Last = 6;

    /// <summary>Whatever doors are taken there, the way leads past the wheel.</summary>
    private const int WithWheel = 3;

    private const int Enter = 420, Kill = 421, Boss = 422, Finish = 423, Side = 424, First = 425;

    /// <summary>A rare piece that does something in the next fight.</summary>
    private const int FirstPrize = 428;

    /// <summary>
    /// The first quests also bring what a beginner's recipe of each trade needs, and a piece for each slot that chance may have left empty by then.
    /// </summary>
    private const int EnterAndCook = 415, KillAndBrew = 416, BossAndBoots = 417, EnterAndHelmet = 418, KillAndRing = 419, FirstAndForge = 429;

    /// <summary>
    /// Who comes through the first mine, or to the bottom, has met the hero who works there: these hold all the cards that he asks for. At the bottom the
    /// story ends, and there lies the coat that was made for that night.
    /// </summary>
    private const int FinishWithDelver = 426, FinishWithBellringer = 427;

    /// <summary>A piece in a colour that hardly drops on the difficulty before. Where it takes the gems' place, the boss's quest has them.</summary>
    private const int FinishOnMedium = 490, FinishOnHard = 491, FinishLastOnHard = 492, BossWithGems = 493;

    private const int FirstSideOrder = 10;

    /// <summary>How many creatures a quest wants. The very first is done by the first run, which meets about 25.</summary>
    private const int Many = 40, OneRun = 20;

    /// <summary>Named in the keys of the texts that tell the story.</summary>
    private static readonly string[] Places = ["old_gate", "lanternwood", "near_workings", "deep_workings", "sunk_court", "lowest_lamp"];

    private static readonly string[] Difficulties = ["Easy", "Medium", "Hard", "Nightmare1", "Nightmare2"];

    /// <summary>What the second side quest of each dungeon does without.</summary>
    private static readonly (string Name, string Condition)[] Without =
    [
        ("no_hit", "FinishDungeonWithouthAnyHit"),
        ("no_curse", "FinishDungeonWithouthAnyCurse"),
        ("no_cleanse", "FinishDungeonWithouthCleanse"),
        ("no_murk", "FinishDungeonWithouthAnyCorruption"),
        ("no_altar", "FinishDungeonWithouthUpgradeAltar"),
    ];

    public static IEnumerable<SheetRow> Rows()
    {
        for (var dungeon = Tutorial; dungeon <= Last; dungeon++)
        {
            var index = 0;
            for (var difficulty = 0; difficulty < Difficulties.Length; difficulty++)
            {
                foreach (var quest in Quests(dungeon, difficulty))
                    yield return Row(dungeon, difficulty, quest, index++);
            }
        }
    }

    private static IEnumerable<Quest> Quests(int dungeon, int difficulty)
    {
        Quest finish = new(5, "finish", "FinishDungeonOnDifficulty", difficulty, 1, FinishReward(dungeon, difficulty));
        if (dungeon == Tutorial)
            return [new(3, "kill", "KillCreature", -1, difficulty == 0 ? OneRun : Many, difficulty == 0 ? FirstAndForge : First), finish];

        var (isBeginners, isThird) = ((dungeon, difficulty) == (2, 0), (dungeon, difficulty) == (3, 0));
        var (name, condition) = Without[dungeon - 2];
        List<Quest> quests =
        [
            new(2, "enter", "EnterDungeonWithID", dungeon, 1, isBeginners ? EnterAndCook : isThird ? EnterAndHelmet : Enter),
            new(3, "kill", "KillCreature", -1, Many, isBeginners ? KillAndBrew : isThird ? KillAndRing : Kill),
            new(4, "boss", "KillCreatureBoss", -1, 1, isBeginners ? BossAndBoots : BossReward(dungeon, difficulty)),
            finish,
            new(10, "no_revive", "FinishDungeonWithouthRevive", dungeon, 1, Side),
            new(11, name, condition, dungeon, 1, Side),
            new(12, "quick_kill", "KillCreatureWithID", ToughCreature(dungeon), 1, Side) { Seconds = 8 },
            new(14, "again", "FinishDungeon", dungeon, 2, Side),
        ];
        if (dungeon == WithWheel)
            quests.Add(new(15, "spin_again", "DungeonRouletteSpin", 1, 1, Side));
        if (dungeon == Last)
            quests.Add(new(13, "all_curses", "FinishDungeonWithFullCurses", dungeon, 1, Side));
        return quests;
    }

    private static int FinishReward(int dungeon, int difficulty) => (dungeon, difficulty) switch
    {
        (Tutorial, 0) => FirstPrize,
        (3, 0) => FinishWithDelver,
        (Last, 0) => FinishWithBellringer,
        (_, 1) => FinishOnMedium,
        (Last, 2) => FinishLastOnHard,
        (_, 2) => FinishOnHard,
        (Tutorial, _) => First,
        _ => Finish,
    };

    private static int BossReward(int dungeon, int difficulty) => (dungeon, difficulty) is (Last, 0) or (_, 1 or 2) ? BossWithGems : Boss;

    private static int ToughCreature(int dungeon) => dungeon switch { 2 => 104, 3 => 204, 4 => 208, 5 => 304, _ => 308 };

    /// <summary>The story is told on the first difficulty. The next two add a line for each dungeon; all other tasks are plain work there.</summary>
    private static string Text(int dungeon, int difficulty, Quest quest) => (difficulty, quest.Name) switch
    {
        (0, _) when quest.Order < FirstSideOrder => $"quests/{Places[dungeon - 1]}_{quest.Name}",
        (1 or 2, "finish") => $"quests/{Places[dungeon - 1]}_{Difficulties[difficulty].ToLowerInvariant()}",
        _ => $"quests/{quest.Name}",
    };

    private static SheetRow Row(int dungeon, int difficulty, Quest quest, int index) =>
        new(dungeon, index)
        {
            Cells =
            [
                ("ID", 500 * dungeon + 20 * difficulty + quest.Order), ("Order", quest.Order),
                ("Title", Text(dungeon, difficulty, quest)), ("Description", $"{Text(dungeon, difficulty, quest)}_description"),
                ("Condition", quest.Condition), ("RequestedID", quest.Wanted), ("RequestedCount", quest.Count), ("TimeLimit", quest.Seconds),
                ("RewardProductPackID", quest.Reward), ("RequiredQuestID", -1), ("Difficulty", Difficulties[difficulty]),
            ],
        };

    private sealed record Quest(int Order, string Name, string Condition, int Wanted, int Count, int Reward)
    {
        public int Seconds { get; init; }
    }
}
