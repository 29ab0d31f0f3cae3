using Quendal.Abilities;
using Quendal.Data;
using static Quendal.Abilities.BonusType;

namespace Quendal.Meta;

/// <summary>
/// Perks used to have many small ranks. For what a player had bought of them he gets the lowest of today's ranks that gives at least as much.
/// </summary>
internal static class FormerRanks
{
    /// <summary>A save without this perk was written with the small ranks.</summary>
    private const int NightVision = 34;

    private static readonly Dictionary<int, Ladder> Ladders = new()
    {
        [0] = new(DamagePercent, 0.03f, 15),
        [1] = new(HealthPercent, 0.03f, 15),
        [2] = new(ArmorPercent, 0.03f, 15),
        [3] = new(CriticalHitChance, 0.01f, 15),
        [4] = new(HealPotionDropChanceFromDestructibles, 0.02f, 5),
        [10] = new(CoinDropValue, 0.05f, 8),
        [11] = new(GainExp, 0.04f, 10),
        [12] = new(MagicFind, 8, 10),
        [15] = new(CollectItemRadiusIncrement, 0.4f, 3),
        [20] = new(ChestSpawnChancePercent, 0.06f, 5),
        [32] = new(DamagePercent, 0.05f, 8),
    };

    public static bool AreIn(SaveBinaryData save) => save.PlayerPerkLevels.Count > 0 && !save.PlayerPerkLevels.ContainsKey(NightVision);

    /// <summary>Ranks count from 0; -1 for a perk that was never bought.</summary>
    public static int Translate(PerkData perk, int rank)
    {
        if (rank < 0 || !Ladders.TryGetValue(perk.ID, out var former))
            return rank;
        if (rank >= former.Ranks) // the last ranks bring something else, as they did before
            return perk.Levels.FindLastIndex(row => row.BonusType == former.Kind) + 1 + rank - former.Ranks;
        return perk.Levels.FindIndex(row => row.BonusType == former.Kind && row.Value > former.Step * (rank + 0.99f));
    }

    /// <summary>So many ranks, each of which added a step.</summary>
    private sealed record Ladder(BonusType Kind, float Step, int Ranks);
}
