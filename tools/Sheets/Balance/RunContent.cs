using Quendal.Content;
using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>What one run holds: counted from the rooms on the way, the packs that wait there, and the rows of their creatures.</summary>
internal sealed record RunContent
{
    /// <summary>Health of all creatures before the boss, in normal creatures.</summary>
    public float Health { get; private set; }

    public float Coins { get; private set; }
    public float Experience { get; private set; }
    public float Creatures { get; private set; }
    public float Fights { get; private set; }

    /// <summary>In common chests: a rare one holds as much as two, an epic one as four.</summary>
    public float Chests { get; private set; }

    public int Altars { get; private set; }

    /// <summary>Seconds in windows and on the way.</summary>
    public float Pauses { get; private set; } = 15;

    /// <summary>
    /// Rooms by dungeon: f fight, a altar, t treasure, s skulls, c challenge, r roulette, h
    /// healing, e trainer, k cleansing, ? any, B boss; "x/y" behind two doors. Behind capitals nobody waits.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, string> Rooms = new Dictionary<int, string>
    {
        [1] = "f a f B",
        [2] = "f t/s a/? f/c a/s H/R a/s ?/r B",
        [3] = "f s/? a/s f/c R/A t/s a/? H/S r/a B",
        [4] = "f s/c a/? r/s H/A t/s a/? s/? a/r ?/K B",
        [5] = "f E/R s/t H/A f/c a/s r/? a/s s/? a/r B",
        [6] = "f s/? a/s r/c H/A t/s a/? r/s R/K s/? a/r B",
    };

    /// <summary>Packs of the waves of each of the tutorial's fights.</summary>
    private static readonly int[][] Tutorial = [[54, 55, 52], [52, 53], [53, 53]];

    private static readonly Dictionary<char, float> Windows = new()
    {
        ['a'] = 15,
        ['t'] = 6,
        ['s'] = 6,
        ['c'] = 15,
        ['r'] = 15,
        ['h'] = 6,
        ['e'] = 8,
        ['k'] = 6,
    };

    /// <summary>Epic, rare and common chests per place, in percent, by difficulty.</summary>
    private static readonly float[][] ChestChances = [[1, 4, 18], [1.5f, 5, 20], [2, 6, 22], [3, 8, 26], [4, 10, 30]];

    private static readonly float[] ChestsPerPlace = [.. ChestChances.Select(CountChests)];

    /// <summary>Places for a chest in a room with a fight that the player comes to, on average; as measured in play.</summary>
    private const float ChestPlaces = 1.5f;

    public static RunContent Of(GameDesignDatabase data, int dungeon, GameDifficulty difficulty, int level)
    {
        RunContent run = new();
        var near = true;
        var rooms = Rooms[dungeon].Split(' ');
        foreach (var (i, room) in rooms.Index())
        {
            if (room == "B")
            {
                run.Fights++;
                continue;
            }

            near &= !room.Contains('a');
            var doors = room.Split('/');
            foreach (var kind in doors.Select(door => door[0]))
                run.AddRoom(data, dungeon, difficulty, level, kind, near, isLast: i == rooms.Length - 2, 1f / doors.Length);
        }

        return run;
    }

    private void AddRoom(GameDesignDatabase data, int dungeon, GameDifficulty difficulty, int level, char kind, bool near, bool isLast, float share)
    {
        Pauses += share * Windows.GetValueOrDefault(char.ToLowerInvariant(kind));
        Altars += kind is 'a' or 'A' ? 1 : 0;
        Chests += share * kind switch { 't' => 1.3f, 'c' => 1.2f, _ => 0 };
        if (char.IsUpper(kind))
            return;

        var isFirst = Fights == 0;
        Fights += share;
        Chests += dungeon == 1 ? 0 : share * ChestPlaces * ChestsPerPlace[(int)difficulty];
        var waves = dungeon == 1 ? Tutorial
            : [.. FightsLike(Packs(dungeon), isFirst, near, isLast).Select(fight => CampaignPlaces.Packs(Packs(dungeon), fight))];
        foreach (var pack in waves.SelectMany(packs => packs))
            AddPack(data.CreaturePacks[pack], difficulty, level, share / waves.Length, Normal(data, level));
    }

    /// <summary>The numbers of those that may wait in such a room.</summary>
    private static IEnumerable<int> FightsLike(int place, bool isFirst, bool near, bool isLast) =>
        isFirst ? [CampaignPlaces.First] : isLast ? [CampaignPlaces.Last] : CampaignPlaces.Fights[place].Where(fight => near == fight < CampaignPlaces.HalfWay);

    private void AddPack(CreaturePackData pack, GameDifficulty difficulty, int level, float share, float normal)
    {
        foreach (var entry in pack.Entries.Where(e => difficulty >= e.DifficultyMin && difficulty <= e.DifficultyMax))
        {
            var row = entry.Creature.GetLevelData(level);
            var count = share * entry.Count;
            Health += count * (HealthOf(row) + row.BreakupCreatureCount * (row.BreakupCreature is { } part ? HealthOf(part.GetLevelData(level)) : 0)) / normal;
            Coins += count * CoinsOf(row);
            Experience += count * row.Exp;
            Creatures += count;
        }
    }

    /// <summary>The first digit of a dungeon's packs.</summary>
    private static int Packs(int dungeon) => dungeon switch { 2 => 1, 3 => 2, 4 => 8, 5 => 3, _ => 9 };

    /// <summary>Health of the creature that all others are measured by, before it shares with the small ones.</summary>
    public static float Normal(GameDesignDatabase data, int level) => HealthOf(data.Creatures[102].GetLevelData(level)) / CreatureLevels.Forest;

    public static float HealthOf(CreatureLevelData row) => (row.HealthMin + row.HealthMax) / 2 + row.Armor;

    /// <summary>The highest number is never drawn.</summary>
    public static float CoinsOf(CreatureLevelData row) => row.CoinsMax > row.CoinsMin ? (row.CoinsMin + row.CoinsMax - 1) / 2f : 0;

    /// <summary>
    /// Common chests for one place. Each kind keeps a counter that every miss uses up, and an empty counter wins; the first kind that wins is placed.
    /// </summary>
    private static float CountChests(float[] percent)
    {
        const int tries = 60000;
        Random dice = new(1);
        float[] left = [1, 1, 1];
        var chests = 0;
        for (var n = 0; n < tries; n++)
        {
            var drawn = dice.NextSingle();
            for (var kind = 0; kind < percent.Length; kind++)
            {
                var chance = percent[kind] / 100;
                if (drawn > chance && (left[kind] -= chance) > 1e-6f)
                    continue;
                left[kind] = 1;
                chests += 4 >> kind;
                break;
            }
        }

        return chests / (float)tries;
    }
}
