using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>Something valuable that may stand in a room. The hero's bonuses raise its chance from the least to the most, and then multiply it.</summary>
internal abstract class SpawnChance
{
    public required Template Template { get; init; }

    /// <summary>In percent, like the next.</summary>
    public required float MinChanceToSpawn { get; init; }

    public required float MaxChanceToSpawn { get; init; }

    public int LootProductPackID { get; init; } = -1;

    public abstract string GuaranteedRandomID { get; }

    /// <summary>The bonus that raises the chance from its minimum, at 0, to its maximum, at 1.</summary>
    public abstract BonusType BaseBonus { get; }

    public abstract BonusType MultiplierBonus { get; }

    public float GetBaseSpawnChance(float lerp) => float.Lerp(MinChanceToSpawn, MaxChanceToSpawn, Math.Clamp(lerp, 0, 1)) / 100;

    /// <summary>The first choice whose roll succeeds; each one that fails before it comes closer to its guaranteed success.</summary>
    public static T? Choose<T>(IReadOnlyList<T> choices, float roll, BonusesModule? bonuses)
        where T : SpawnChance => choices.FirstOrDefault(choice =>
    {
        var chance = choice.GetBaseSpawnChance(bonuses?.GetBonusValue(choice.BaseBonus) ?? 0);
        var multiplier = 1 + (bonuses?.GetBonusValue(choice.MultiplierBonus) ?? 0);
        return chance != 0 && GuaranteedRandom.RollValue(choice.GuaranteedRandomID, roll, chance * multiplier);
    });
}
