using Quendal.Data;

namespace Playing;

/// <summary>The commands that measure the balance in play. Each prints a line for every run and a table at its end.</summary>
internal static class CampaignCommands
{
    public const string Usage = """
        campaign [seed] [last difficulty] [folder]: from the first start through Hard, day by day; the folder gets his save before each first try
        tries folder [count] [heroes] [dungeons] [first seed]: those first tries again with other dice, e.g. tries out/arrivals 10 1,2,3 5,6
        costs folder [count] [heroes] [dungeons] [first seed]: the same, but every wound closes at once: what a whole run costs, and how full its fights are
        bursts folder [count] [heroes] [dungeons] [first seed]: both, and how suddenly the hero is hurt
        novice, with the same details: bursts for a player who sees danger late
        """;

    public static void Play(string[] args)
    {
        using var campaign = new Campaign(int.Parse(args.ElementAtOrDefault(0) ?? "1"), Console.WriteLine) { Arrivals = args.ElementAtOrDefault(2) };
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

    public static void Try(string[] args, bool isSpared)
    {
        var seeds = Enumerable.Range(int.Parse(args.ElementAtOrDefault(4) ?? "1"), int.Parse(args.ElementAtOrDefault(1) ?? "5"));
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(2) ?? "1"), Numbers(args.ElementAtOrDefault(3) ?? "2,3,4,5,6"));
        List<RunStory> runs = [];
        foreach (var seed in seeds)
            foreach (var arrival in Arrival.In(args[0]).Where(arrival => dungeons.Contains(arrival.Dungeon)))
                foreach (var hero in heroes)
                {
                    runs.Add(arrival.Try(seed, hero, isSpared));
                    Console.WriteLine($"seed {seed,2} {runs[^1]}");
                }

        foreach (var ofHero in runs.GroupBy(run => run.HeroID))
        {
            Console.WriteLine($"\nhero {ofHero.Key}");
            Print(ofHero);
        }

        foreach (var same in runs.GroupBy(run => run.Dungeon))
            Console.WriteLine($"hardest in {same.Key}: {CampaignTable.HardestBlows([.. same])}");
    }

    /// <summary>Plays each try twice: with wounds that close, for the bursts, and in earnest, for the deaths.</summary>
    public static void Burst(string[] args, bool isNovice)
    {
        var seeds = Enumerable.Range(int.Parse(args.ElementAtOrDefault(4) ?? "1"), int.Parse(args.ElementAtOrDefault(1) ?? "1"));
        var (heroes, dungeons) = (Numbers(args.ElementAtOrDefault(2) ?? "1,2,3"), Numbers(args.ElementAtOrDefault(3) ?? "1,2,3,4,5,6"));
        List<PerilTry> tries = [];
        foreach (var seed in seeds)
        {
            if (dungeons.Contains(1))
                Add(seed, isSpared => Arrival.TryFirst(seed, isSpared, isNovice));
            foreach (var arrival in Arrival.In(args[0]).Where(arrival => dungeons.Contains(arrival.Dungeon)))
                foreach (var hero in heroes)
                    Add(seed, isSpared => arrival.Try(seed, hero, isSpared, isNovice));
        }

        Console.WriteLine(string.Join('\n', PerilTable.Lines(tries)));

        void Add(int seed, Func<bool, RunStory> play)
        {
            tries.Add(new(play(true), play(false)));
            Console.WriteLine($"seed {seed,2} {tries[^1]}");
        }
    }

    private static int[] Numbers(string list) => [.. list.Split(',').Select(int.Parse)];

    private static void Print(IEnumerable<RunStory> runs) => Console.WriteLine(string.Join('\n', CampaignTable.Lines(runs)));
}
