using Quendal.Data;

namespace Quendal.Characters;

internal static class ItemRarityExtension
{
    /// <summary>Numbers all rarities without gaps.</summary>
    public static int GetIndex(this ItemRarity rarity) => rarity >= ItemRarity.Artifact ? (int)rarity - 94 : (int)rarity;

    /// <summary>The factor on an item's values at that rarity.</summary>
    public static float MultiplicationValue(this ItemRarity rarity) => rarity >= ItemRarity.Artifact ? 1 : 1 + 0.1f * (int)rarity;
}
