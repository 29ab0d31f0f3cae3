using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>The bonuses of minions and elites, by difficulty from Easy to the last Nightmare.</summary>
internal static class CreatureRanks
{
    private const int Difficulties = 8, ExtraPack = 115;

    private static readonly Material MinionMark = new() { Outline = "#3f9cff70" }, EliteMark = new() { Outline = "#ffb03a70" };

    /// <summary>
    /// A creature draws as many of these as the difficulty's number. None of them takes an answer away: who turns shots back must not bear the blade better.
    /// </summary>
    private static readonly List<BonusModStorage> Chances = [.. Enumerable.Repeat(
        new BonusModStorage(
            new(BonusType.HealthPercent, 0.15f), new(BonusType.DamagePercent, 0.15f), new(BonusType.AttackSpeed, 0.15f)),
        Difficulties)];

    /// <summary>An elite is known by what it does, and draws none of these besides.</summary>
    private static readonly List<BonusModStorage> EliteChances = ByDifficulty(_ => new());

    private static readonly List<BonusModStorage>
        Minions = ByDifficulty(d => new(new(BonusType.HealthPercent, -0.2f + 0.05f * d), new(BonusType.AttackSpeed, 0.1f))),
        Elites = ByDifficulty(d => d == (int)GameDifficulty.Easy
            ? new(new BonusData(BonusType.HealthPercent, 0.4f))
            : new(new(BonusType.HealthPercent, 0.8f + 0.1f * d), new(BonusType.DamagePercent, 0.25f)));

    public static MinionModule Minion() => new()
    {
        _difficultyGuaranteedBonusesMods = Minions,
        _difficultyRandomBonusesMods = Chances,
        _material = MinionMark,
        _growth = 1.14f,
        _lootProductPackID = ExtraPack,
    };

    public static EliteModule Elite() => new()
    {
        _difficultyGuaranteedBonusesMods = Elites,
        _difficultyRandomBonusesMods = EliteChances,
        _material = EliteMark,
        _growth = 1.35f,
        _lootProductPackID = ExtraPack,
    };

    private static List<BonusModStorage> ByDifficulty(Func<int, BonusModStorage> bonuses) => [.. Enumerable.Range(0, Difficulties).Select(bonuses)];
}
