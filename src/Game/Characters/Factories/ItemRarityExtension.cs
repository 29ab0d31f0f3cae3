using Quendal.Data;

namespace Quendal.Characters;

internal static class ItemRarityExtension
{
    /// <summary>Places all rarities in a row without a gap.</summary>
    public static int GetIndex(this ItemRarity rarity) => rarity >= ItemRarity.Artifact ? (int)rarity - 94 : (int)rarity;

    /// <summary>What an item's values are worth at that rarity.</summary>
    public static float MultiplicationValue(this ItemRarity rarity) => rarity >= ItemRarity.Artifact ? 1 : 1 + 0.1f * (int)rarity;
}
