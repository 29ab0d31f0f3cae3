using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>Plays the whole campaign as one average player and tells where the game is too hard, too easy, too short or too long.</summary>
internal static class Reckoning
{
    /// <summary>Damage dealt in play, as a share of the steady damage on one target: dodging takes from it, and in a crowd abilities add to it.</summary>
    private const float Busy = 1.05f, BusyWithBoss = .95f;

    /// <summary>Charged shots and side bolts that a boss does not dodge.</summary>
    private const float StandingTarget = .1f;

    private const float SecondsPerRoom = 14;

    /// <summary>Mean effect of creature bonuses, minions and elites.</summary>
    private static readonly float[] Tougher = [1, 1.05f, 1.1f, 1.15f, 1.2f];

    /// <summary>First run of a dungeon on a difficulty. Times in seconds, the run in minutes.</summary>
    internal sealed record First(
        int Dungeon, GameDifficulty Difficulty, int Account, int Hero, int Weapon, float FirstRoom, float LastRoom,
            float Boss, float Hits, float BossHits, float Minutes, Income Income)
    {
        public string Name => $"{Dungeon} {Difficulty}";

        /// <summary>How often he plays it until the next dungeon is for him.</summary>
        public int Runs { get; init; }

        /// <summary>Dealt to one target as he sets out, without power-ups.</summary>
        public required float DamagePerSecond { get; init; }

        public required int Rarity { get; init; }

        /// <summary>The levels of coat, cap and boots.</summary>
        public required int[] Dress { get; init; }
    }

    internal sealed record Run(int Account, int Hero, int Weapon, int Upgrades);

    internal sealed record Result(IReadOnlyList<First> Firsts, IReadOnlyList<Run> Runs, float Hours)
    {
        /// <summary>
        /// The limits: a creature takes 1 to 3 seconds, a boss 40 to 120 with the dodging, a run 5 to 10 minutes; the tutorial is shorter. On Easy one dungeon
        /// leads to the next with at most one repetition.
        /// </summary>
        public IEnumerable<string> OutsideLimits =>
            from first in Firsts
            from fault in (string?[])
            [
                first.LastRoom < 1 || first.FirstRoom > 3.05f ? $"a creature takes {first.FirstRoom:0.0} to {first.LastRoom:0.0} s" : null,
                first.Dungeon > 1 && first.Boss is < 40 or > 120 ? $"the boss takes {first.Boss:0} s" : null,
                first.Dungeon > 1 && first.Minutes is < 5 or > 10 ? $"a run takes {first.Minutes:0.0} minutes" : null,
                first is { Difficulty: GameDifficulty.Easy, Runs: > 2 } ? $"is played {first.Runs} times before the next" : null,
                first.Dungeon > 1 ? PlannedIncome.Miss(first.Dungeon, first.Difficulty, first.Income) : null,
            ]
            where fault is not null
            select $"{first.Name}: {fault}";
    }

    public static Result Play(GameDesignDatabase data)
    {
        AveragePlayer player = new(data);
        List<First> firsts = [];
        List<Run> runs = [];
        var minutes = 0f;
        for (var difficulty = GameDifficulty.Easy; difficulty <= GameDifficulty.Nightmare2; difficulty++)
        {
            foreach (var dungeon in RunContent.Rooms.Keys)
            {
                var until = Next(data, dungeon, difficulty);
                var first = Fight(data, player, dungeon, difficulty);
                var n = 0;
                for (; n == 0 || (player.Account < until && n < 150); n++)
                {
                    var run = n == 0 ? first : Fight(data, player, dungeon, difficulty);
                    minutes += run.Minutes;
                    player.Take(run.Income);
                    runs.Add(new(player.Account, player.Hero, player.Weapon, player.Shop()));
                }

                firsts.Add(first with { Runs = n });
            }
        }

        return new(firsts, runs, minutes / 60);
    }

    /// <summary>
    /// Whoever repeats a run now and then, as the campaign's players do, comes to these dungeons with about these levels. The gate recommends less: what
    /// somebody has who goes straight on.
    /// </summary>
    private static readonly Dictionary<(int Dungeon, GameDifficulty Difficulty), int> Arrivals = new()
    {
        [(3, GameDifficulty.Easy)] = 3,
        [(4, GameDifficulty.Easy)] = 6,
        [(5, GameDifficulty.Easy)] = 9,
        [(6, GameDifficulty.Easy)] = 11,
        [(1, GameDifficulty.Medium)] = 14,
        [(2, GameDifficulty.Medium)] = 16,
    };

    /// <summary>The account level at which the player goes on to the next dungeon. The tutorial is played once a difficulty.</summary>
    private static int Next(GameDesignDatabase data, int dungeon, GameDifficulty difficulty)
    {
        if (dungeon == 1 && difficulty > GameDifficulty.Easy)
            return 0;
        if (dungeon < RunContent.Rooms.Count)
            return Level(dungeon + 1, difficulty);
        return difficulty < GameDifficulty.Nightmare2 ? Level(1, difficulty + 1) : 99;

        int Level(int dungeon, GameDifficulty difficulty) =>
            Arrivals.GetValueOrDefault((dungeon, difficulty), data.Dungeons[dungeon].Difficulties![(int)difficulty].RecomendedLevel);
    }

    /// <summary>Whoever has come through Easy owns the perk that begins each run with a power-up.</summary>
    private const int PackedLunch = 1;

    private static First Fight(GameDesignDatabase data, AveragePlayer player, int dungeon, GameDifficulty difficulty)
    {
        var settings = data.Dungeons[dungeon].Difficulties![(int)difficulty];
        var middle = (settings.LevelMin + settings.LevelMax) / 2;
        var content = RunContent.Of(data, dungeon, difficulty, middle);
        var boss = data.CreaturePacks[40 + dungeon].Entries[0].Creature.GetLevelData(settings.LevelMax);
        var tougher = Tougher[(int)difficulty];

        var firstRoom = RunContent.Normal(data, settings.LevelMin) * tougher / player.DamagePerSecond(difficulty == GameDifficulty.Easy ? 0 : PackedLunch);
        var lastRoom = RunContent.Normal(data, settings.LevelMax) * tougher / player.DamagePerSecond(content.Altars);
        var bossTime = RunContent.HealthOf(boss) * tougher / player.DamagePerSecond(content.Altars, StandingTarget) / BusyWithBoss;
        var seconds = content.Health * (firstRoom + lastRoom) / 2 / Busy + content.Fights * SecondsPerRoom + bossTime + content.Pauses;
        var blow = data.Creatures[102].GetLevelData(middle);
        return new(
            dungeon, difficulty, player.Account, player.Hero, player.Weapon, firstRoom, lastRoom, bossTime,
            (player.Health + player.Armour) / Mean(blow), (player.Health + player.Armour / 2) / Mean(boss),
                seconds / 60, Income.Of(data, dungeon, difficulty, middle))
        {
            DamagePerSecond = player.DamagePerSecond(),
            Rarity = player.Rarity,
            Dress = player.Dress,
        };
    }

    private static float Mean(CreatureLevelData row) => (row.DamageMin + row.DamageMax) / 2;

    public static void Print(Result result, Action<string> tell)
    {
        tell("dungeon        account/hero/weapon  creature, s  boss, s  hits survived  run, min  coins  experience  runs");
        foreach (var f in result.Firsts)
        {
            tell($"{f.Name,-14} {$"{f.Account}/{f.Hero}/{f.Weapon}",-20} {$"{f.FirstRoom:0.0}-{f.LastRoom:0.0}",-12} {f.Boss,-8:0} "
                + $"{$"{f.Hits:0}/{f.BossHits:0}",-14} "
                + $"{f.Minutes,-9:0} {f.Income.Coins,-6:0} {f.Income.Experience,-11:0} {f.Runs}");
        }

        tell("\naccount levels  runs per account level  per hero level  per weapon level  upgrades per run");
        Run before = new(0, 0, 0, 0);
        foreach (var (from, to) in ((int, int)[])[(0, 5), (5, 14), (14, 25), (25, 39), (39, 60), (60, 79), (79, 99)])
        {
            var runs = result.Runs.Where(run => run.Account >= from && run.Account < to).ToList();
            if (runs.Count == 0)
                continue;
            var last = runs[^1];
            tell($"{$"{from}-{to}",-15} {runs.Count / (float)(to - from),-23:0.0} {runs.Count / MathF.Max(1, last.Hero - before.Hero),-15:0.0} "
                + $"{runs.Count / MathF.Max(1, last.Weapon - before.Weapon),-17:0.0} {runs.Average(run => run.Upgrades):0.0}");
            before = last;
        }

        tell($"\n{result.Runs.Count} runs, {result.Hours:0} hours to account level {result.Runs[^1].Account}");
    }
}
