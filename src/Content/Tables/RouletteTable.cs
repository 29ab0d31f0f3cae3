/*
 * Builds the wheel's rewards for five difficulties, two spins each. Only the rarity of the
 * equipment depends on the difficulty; the spin number multiplies the counts and leaves the
 * weights alone.
 */
using Quendal.Data;

namespace Quendal.Content;

/// <summary>What the wheel of a dungeon gives. The second spin gives twice as much as the first.</summary>
internal static class RouletteTable
{
    /// <summary>
    /// Entries go by position: the first two give Uncommon equipment, the other three Rare.
    /// </summary>
    public static readonly DungeonRouletteData Data = new()
    {
        DifficultySpinsData =
            [Spins(ItemRarity.Uncommon), Spins(ItemRarity.Uncommon), Spins(ItemRarity.Rare), Spins(ItemRarity.Rare), Spins(ItemRarity.Rare)],
    };

    /// <summary>
    /// The first argument is the multiplier: the top field gives 120 coins on spin one and 240 on
    /// spin two.
    /// </summary>
    private static RouletteSpinsData Spins(ItemRarity equipment) => new() { Spins = [Spin(1, equipment), Spin(2, equipment)] };

    /// <summary>Clockwise from the top.</summary>
    private static RouletteSpinData Spin(int times, ItemRarity equipment) => new()
    {
        Rewards =
        [
            Field(ProductID.CoinsByRoomLevel, 120 * times, weight: 20),
            Field(ProductID.HeroSoulShardByRoomLevel, 5 * times, weight: 18),
            Field(ProductID.Skull, 75 * times, weight: 12),
            Field(ProductID.RandomEquipItem, times, weight: 8, equipment),
            Field(ProductID.CoinsByRoomLevel, 240 * times, weight: 10),
            Field(ProductID.RandomInsigniaByRoomLevel, 8 * times, weight: 18),
            Field(ProductID.RandomCraftMaterialCommon, 3 * times, weight: 12),
            Field(ProductID.Gems, 5 * times, weight: 2),
        ],
    };

    /// <summary>
    /// The eight weights add up to 100, so each reads as a percentage: gems have 2, the two coin
    /// fields 30 together. Changing one weight shifts the share of all. Rarity is passed only for
    /// equipment.
    /// </summary>
    private static RouletteSpinRewardData Field(int product, int count, int weight, ItemRarity rarity = ItemRarity.Common) =>
        new() { ProductStack = new ProductStack(product, count, rarity), Probability = weight };
}
