/*
 * Reads the details of each command by their place, plays the matching trials and writes the
 * results to the console. Most commands go through the same path: Numbers turns lists into
 * choices, Arrival.In finds the kept saves, a filter leaves those of the wanted dungeons and
 * difficulties, and nested loops play one trial for each hero and seed. Play is what fills such a
 * folder, so it has to run before the commands that read one. Lines appear as soon as a trial
 * ends, while averages and tables wait for the last.
 */
using Quendal.Data;

namespace Playing;

/// <summary>The commands that measure the balance in play. Each prints a line for every run and a table at its end.</summary>
internal static class CampaignCommands
{
    /// <summary>
    /// Details in brackets may be left out only from the end, because the methods count places:
    /// whoever wants to name the fifth must write the four before it. A change of order or meaning
    /// here needs the same change in the method.
    /// </summary>
    public const string Usage = """
        campaign [seed] [last difficulty] [folder] [start]: from the first start through Hard, day by day; the folder gets his save before each first try.
            He goes on from one of these where a start is named, e.g. campaign 1 Nightmare1 out/nights out/arrivals/2-6
        tries folder [count] [heroes] [dungeons] [first seed]: those first tries again with other dice, e.g. tries out/arrivals 10 1,2,3 5,6. He gets up after
            each death, so that all is measured to the end: what a run costs, how much harder it might have been, and how suddenly the hero is hurt
        practised, with the same details: the same for one who plays well, and decides three times a second
        novice, with the same details: the same for a player who sees danger late
        idle [dungeons] [difficulties] [folder] [count] [first seed] [room] [heroes] [skipped]: how far a hero comes who touches no key in
            a fight, e.g. idle 2,3 0 out/arrivals 4.
            Without a folder he is a beginner with the level that the dungeon recommends. With a room he fights like any player until its last wave
        stroll folder [dungeons] [difficulties] [rooms] [heroes] [count] [skill]: what a room costs a hero who heeds no warning, but never stays.
            With "circles" for a skill he runs in a circle and charges all the time; with "-" for a folder he is a beginner, as for idle
        bosses folder [heroes] [dungeons] [difficulties]: their bosses alone, each met by one who fights, a novice, and one who only stands: how long, how hard?
        tolls folder [heroes] [dungeons] [difficulties] [count]: what the bosses of those first tries cost a newcomer, in bars of health, and by what
        captains folder [heroes] [dungeons] [difficulties] [count] ["stops"]: for how long who leads a fight is fought himself, how often he does what he is
            known for, and how soon he strikes a hero who now and then stops before him
        evenings folder [heroes] [dungeons] [difficulties] [count] [won]: the next long night of each of these players, after so many more that he has won
        deeds folder [heroes] [dungeons] [difficulties] [minutes] [pause] [seed]: which share of all damage each thing does that the hero can do; with a pause
            he taps the blade every so many seconds at whoever stands close
        """;

    public static void Play(string[] args)
    {
        // The folder's name carries the stage, difficulty first: out/arrivals/2-6 is dungeon 6 on
        // difficulty 2. Without this detail the campaign begins at the very first start.
        var start = args.ElementAtOrDefault(3) is { } kept ? Arrival.At(kept) : null;
        using var campaign = new Campaign(int.Parse(args.ElementAtOrDefault(0) ?? "1"), Console.WriteLine, start) { Arrivals = args.ElementAtOrDefault(2) };
        // PlayThrough throws when the player is stuck after twelve defeats in his next dungeon.
        // The table of runs is printed even then, but the accounts only after a campaign that
        // reached its end.
        try
        {
            campaign.PlayThrough(Enum.Parse<GameDifficulty>(args.ElementAtOrDefault(1) ?? "Hard"));
            Console.WriteLine(campaign.Accounts);
        }
        finally
        {
            Print(campaign.Runs);
        }
    }

    public static void Idle(string[] args)
    {
        var (dungeons, difficulties) = (Numbers(args.ElementAtOrDefault(0) ?? "2,4"), Numbers(args.ElementAtOrDefault(1) ?? "0,1,2"));
        // Range takes the first seed and then the count, the reverse of their order on the command
        // line: a count of 4 and a first seed of 10 give 10, 11, 12 and 13.
        var seeds = Enumerable.Range(int.Parse(args.ElementAtOrDefault(4) ?? "1"), int.Parse(args.ElementAtOrDefault(3) ?? "1"));
        var (late, heroes) = (int.Parse(args.ElementAtOrDefault(5) ?? "0"), Numbers(args.ElementAtOrDefault(6) ?? "0"));
        var skipped = int.Parse(args.ElementAtOrDefault(7) ?? "0");
        // One line for each combination: the defaults give 1 seed, 2 dungeons, 3 difficulties and
        // 1 hero, hence 6 lines. The cast to GameDifficulty does not check whether a number names
        // a difficulty.
        foreach (var seed in seeds)
            foreach (var dungeon in dungeons)
                foreach (var difficulty in difficulties.Cast<GameDifficulty>())
                    foreach (var hero in heroes)
                        Console.WriteLine(Idler.Stand(args.ElementAtOrDefault(2), dungeon, difficulty, seed, late, hero, skipped));
    }

    public static void Stroll(string[] args)
    {
        var (dungeons, difficulties) = (Numbers(args.ElementAtOrDefault(1) ?? "2,3,5"), Numbers(args.ElementAtOrDefault(2) ?? "1,2"));
        var (rooms, heroes) = (Numbers(args.ElementAtOrDefault(3) ?? "1"), Numbers(args.ElementAtOrDefault(4) ?? "1,2,3"));
        // The folder is the one detail that must be there. A dash stands for none and is handed on
        // as null.
        var (arrivals, circles) = (args[0] == "-" ? null : args[0], args.ElementAtOrDefault(6) == "circles");
        // The seventh place holds either a skill or the word "circles", which is no Skill and
        // would make the parse throw, so it is sorted out first. With neither, the skill stays
        // null.
        Skill? skill = args.Length > 6 && !circles ? Enum.Parse<Skill>(args[6]) : null;
        for (var seed = 1; seed <= int.Parse(args.ElementAtOrDefault(5) ?? "1"); seed++)
            foreach (var dungeon in dungeons)
                foreach (var difficulty in difficulties.Cast<GameDifficulty>())
                    foreach (var room in rooms)
                        foreach (var hero in heroes)
                            Console.WriteLine(Stroller.Stroll(arrivals, dungeon, difficulty, seed, hero, room - 1, skill, circles));
    }

    public static void MeetBosses(string[] args)
    {
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(1) ?? "1"), Numbers(args.ElementAtOrDefault(2) ?? "1,2,3,4,5,6"));
        var difficulties = Numbers(args.ElementAtOrDefault(3) ?? "0,1,2");
        // In sorts the folders by name, so difficulty 0 comes before 1. It reads every subfolder's
        // name as two numbers, and one called "old" would end the command with an exception. A
        // stage without a save is passed over silently.
        foreach (var arrival in Arrival.In(args[0]).Where(one => dungeons.Contains(one.Dungeon) && difficulties.Contains((int)one.Difficulty)))
            foreach (var hero in heroes)
            {
                foreach (var manner in Enum.GetValues<BossTrial.Manner>())
                    Console.WriteLine(BossTrial.Meet(arrival, hero, manner));
                // Whoever only stands is tried with three seeds, while each manner of fighting is
                // met once for each hero.
                for (var seed = 1; seed <= 3; seed++)
                    Console.WriteLine(BossTrial.Stand(arrival, hero, seed));
            }
    }

    public static void CountTolls(string[] args)
    {
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(1) ?? "1,2,3"), Numbers(args.ElementAtOrDefault(2) ?? "1,2,3,4,5,6"));
        var (difficulties, count) = (Numbers(args.ElementAtOrDefault(3) ?? "1"), int.Parse(args.ElementAtOrDefault(4) ?? "2"));
        foreach (var arrival in Arrival.In(args[0]).Where(one => dungeons.Contains(one.Dungeon) && difficulties.Contains((int)one.Difficulty)))
        {
            // ToList is needed: the fights are both counted and gone through below, and without it
            // each pass would fight them all again.
            var fights = heroes.SelectMany(hero => Enumerable.Range(1, count).Select(seed => BossTrial.Charge(arrival, hero, seed))).ToList();
            // Each part is divided by the number of all fights, so a fight in which it did not
            // occur counts as zero. With 3 heroes and 2 seeds there are 6 fights; a blow that cost
            // 1.5 bars in two of them is listed as 3 / 6 = 0.50.
            var by = fights.SelectMany(fight => fight).GroupBy(part => part.Key, part => part.Value / fights.Count)
                .ToDictionary(part => part.Key, part => part.Sum());
            by.Remove("seconds", out var seconds);
            // The seconds travel in the same dictionary as the damage and were taken out above, or
            // they would be added to the bars and listed as a cause.
            Console.WriteLine($"{arrival.Dungeon} {arrival.Difficulty}: {by.Values.Sum():0.00} bars in {seconds:0} s; " +
                string.Join(", ", by.OrderByDescending(part => part.Value).Select(part => $"{part.Value:0.00} {part.Key}")));
        }
    }

    public static void MeetLeaders(string[] args)
    {
        const int rooms = 7;
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(1) ?? "1"), Numbers(args.ElementAtOrDefault(2) ?? "2,3,4,5,6"));
        var (difficulties, count) = (Numbers(args.ElementAtOrDefault(3) ?? "1"), int.Parse(args.ElementAtOrDefault(4) ?? "1"));
        var stops = args.ElementAtOrDefault(5) == "stops";
        foreach (var arrival in Arrival.In(args[0]).Where(one => dungeons.Contains(one.Dungeon) && difficulties.Contains((int)one.Difficulty)))
            foreach (var hero in heroes)
                for (var seed = 1; seed <= count; seed++)
                    for (var room = 0; room < rooms; room++)
                        if (LeaderTrial.Meet(arrival, hero, room, seed, stops) is { Length: > 0 } fight)
                            Console.WriteLine(fight);
    }

    public static void SpendEvenings(string[] args)
    {
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(1) ?? "1,2,3"), Numbers(args.ElementAtOrDefault(2) ?? "1,5"));
        var (difficulties, count) = (Numbers(args.ElementAtOrDefault(3) ?? "1,2"), int.Parse(args.ElementAtOrDefault(4) ?? "4"));
        var won = int.Parse(args.ElementAtOrDefault(5) ?? "0");
        foreach (var arrival in Arrival.In(args[0]).Where(one => dungeons.Contains(one.Dungeon) && difficulties.Contains((int)one.Difficulty)))
            for (var seed = 0; seed < count; seed++)
                foreach (var hero in heroes)
                    Console.WriteLine(Nights.Meet(arrival, hero, won, seed));
    }

    public static void WeighDeeds(string[] args)
    {
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(1) ?? "1,2,3"), Numbers(args.ElementAtOrDefault(2) ?? "1,2,3,4,5,6"));
        var (difficulties, seed) = (Numbers(args.ElementAtOrDefault(3) ?? "1,2"), int.Parse(args.ElementAtOrDefault(6) ?? "1"));
        var (minutes, pause) = (Number(args.ElementAtOrDefault(4) ?? "6"), Number(args.ElementAtOrDefault(5) ?? "0"));
        List<DeedTrial> trials = [];
        foreach (var arrival in Arrival.In(args[0]).Where(one => dungeons.Contains(one.Dungeon) && difficulties.Contains((int)one.Difficulty)))
            foreach (var hero in heroes)
            {
                trials.Add(DeedTrial.Watch(arrival, hero, minutes, pause, seed));
                Console.WriteLine(trials[^1]);
            }

        // Nothing is reckoned before the next line reads it. A deed counts as zero in trials that
        // lack it: a share of 40% in one trial out of four is listed as 10%.
        var all = trials.SelectMany(trial => trial.Shares).GroupBy(deed => deed.Name, deed => deed.Share / trials.Count);
        Console.WriteLine(string.Join(", ", all.OrderByDescending(deed => deed.Sum()).Select(deed => $"{deed.Sum():0%} {deed.Key}")));
    }

    /// <summary>
    /// Serves players of different skill with the same trials, so that their results can be
    /// compared seed by seed.
    /// </summary>
    public static void Try(string[] args, Skill skill)
    {
        var seeds = Enumerable.Range(int.Parse(args.ElementAtOrDefault(4) ?? "1"), int.Parse(args.ElementAtOrDefault(1) ?? "5"));
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(2) ?? "1,2,3"), Numbers(args.ElementAtOrDefault(3) ?? "1,2,3,4,5,6"));
        List<RunStory> runs = [];
        foreach (var seed in seeds)
        {
            // The very first run has no save to wake and is played once for each seed, without a
            // choice of hero. Saves of dungeon 1 on higher difficulties are still found by the
            // loop below.
            if (dungeons.Contains(1))
                Add(seed, Arrival.TryFirst(seed, skill));
            foreach (var arrival in Arrival.In(args[0]).Where(arrival => dungeons.Contains(arrival.Dungeon)))
                foreach (var hero in heroes)
                    Add(seed, arrival.Try(seed, hero, skill));
        }

        foreach (var ofHero in runs.GroupBy(run => run.HeroID))
        {
            Console.WriteLine($"\nhero {ofHero.Key}");
            Print(ofHero);
        }

        // Runs of one dungeon are taken together here over all heroes, seeds and difficulties.
        foreach (var same in runs.GroupBy(run => run.Dungeon))
            Console.WriteLine($"hardest in {same.Key}: {CampaignTable.HardestBlows([.. same])}");
        Console.WriteLine(string.Join('\n', [.. PerilTable.Lines(runs), .. CampaignTable.Rooms(runs)]));

        // Prints each run at once, so that a long series shows how far it is, and keeps it for the
        // tables, which need them all.
        void Add(int seed, RunStory run)
        {
            runs.Add(run);
            Console.WriteLine($"seed {seed,2} {run}; {run.Perils.Rooms}; boss {run.Perils.Boss}");
        }
    }

    /// <summary>
    /// "1,2,3" becomes 1, 2 and 3. An empty text or a doubled comma throws, so a list is never
    /// empty.
    /// </summary>
    private static int[] Numbers(string list) => [.. list.Split(',').Select(int.Parse)];

    /// <summary>
    /// Reads the point as decimal sign whatever the machine's language is. A comma is taken for a
    /// separator of thousands: "0.5" is a half, but "0,5" is 5.
    /// </summary>
    private static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    private static void Print(IEnumerable<RunStory> runs) => Console.WriteLine(string.Join('\n', CampaignTable.Lines(runs)));
}
