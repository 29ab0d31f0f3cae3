using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>
/// What a run of dungeons 2 to 6 is meant to bring on each difficulty. All prices and the account's ladder rest on it. From Hard on it brings more coins than
/// they ask for: a veteran has materials by the thousand, and nothing else to come for.
/// </summary>
internal static class PlannedIncome
{
    private const int FirstDungeon = 2;
    private const float Tolerance = .15f;

    private static readonly int[][] Coins =
    [
        [640, 760, 960, 1020, 1250], [1291, 1465, 1848, 1989, 2371], [2605, 3050, 3581, 3799, 4564],
        [4950, 5130, 6020, 5980, 6720], [5530, 5660, 6630, 6520, 7260],
    ];

    private static readonly int[][] Experience =
    [
        [276, 311, 407, 426, 513], [642, 716, 931, 985, 1190], [1189, 1400, 1670, 1752, 2136],
        [2047, 2125, 2566, 2531, 2886], [2465, 2545, 3070, 3012, 3402],
    ];

    /// <summary>Null when the income is near enough to the plan.</summary>
    public static string? Miss(int dungeon, GameDifficulty difficulty, Income income)
    {
        var coins = income.Coins / Coins[(int)difficulty][dungeon - FirstDungeon];
        var experience = income.Experience / Experience[(int)difficulty][dungeon - FirstDungeon];
        return MathF.Max(MathF.Abs(coins - 1), MathF.Abs(experience - 1)) > Tolerance
            ? $"a run brings {coins:0%} of the planned coins and {experience:0%} of the experience"
            : null;
    }
}
