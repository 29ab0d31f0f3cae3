using Quendal.Abilities;

namespace Quendal.Data;

/// <summary>The roulettes of a dungeon: for each difficulty its spins, the first one first.</summary>
internal sealed class DungeonRouletteData
{
    public List<RouletteSpinsData> DifficultySpinsData { get; init; } = [];

    public RouletteSpinsData? GetSpinsData(int difficulty) => DifficultySpinsData.ElementAtOrDefault(difficulty);

    /// <summary>Null when there is no such spin, or the hero's bonuses do not allow it.</summary>
    public RouletteSpinData? GetSpinData(int difficulty, int spinIndex, BonusesModule bonuses)
    {
        if (GetSpinsData(difficulty) is { } spins)
            return spins.CanSpin(spinIndex, bonuses) ? spins.GetSpinData(spinIndex) : null;
        Log.Error($"Missing roulette data for difficulty {difficulty}");
        return null;
    }
}

internal sealed class RouletteSpinsData
{
    public List<RouletteSpinData> Spins { get; init; } = [];

    public RouletteSpinData? GetSpinData(int spinIndex) => Spins.ElementAtOrDefault(spinIndex);

    public bool CanSpin(int spinIndex, BonusesModule bonuses) => GetSpinData(spinIndex)?.Requirement switch
    {
        null => false,
        { RequiredBonusType: BonusType.None } => true,
        { } requirement => bonuses.GetBonusValue(requirement.RequiredBonusType, BonusScope.All) >= requirement.Value,
    };
}

internal sealed class RouletteSpinData
{
    public RouletteSpinBonusRequirement Requirement { get; init; }
    public List<RouletteSpinRewardData> Rewards { get; init; } = [];
}

/// <summary>The least sum of a bonus that a spin needs; <see cref="BonusType.None"/> allows every hero.</summary>
internal readonly record struct RouletteSpinBonusRequirement(BonusType RequiredBonusType, float Value);

internal sealed class RouletteSpinRewardData
{
    public required ProductStack ProductStack { get; init; }

    /// <summary>Its weight among the rewards of its spin.</summary>
    public int Probability { get; init; } = 1;
}

/// <summary>What a spin costs; without any of the three it is free.</summary>
internal sealed class RouletteSpinPrice
{
    public ProductStack? Main { get; init; }
    public ProductStack? Alternative { get; init; }
    public bool Ad { get; init; }

    public bool IsFree => Main is null && Alternative is null && !Ad;
}

/// <summary>A slot of the wheel.</summary>
internal sealed class RouletteItemStack
{
    public Sprite? Icon { get; init; }
    public ItemRarity Rarity { get; init; }
    public int Count { get; init; }
    public bool ShowCount { get; init; }
}
