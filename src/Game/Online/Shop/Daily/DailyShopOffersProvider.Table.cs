using Quendal.Data;
using static Quendal.Data.ItemRarity;

namespace Quendal.Online;

/// <summary>What each of the six slots may hold.</summary>
internal sealed partial class DailyShopOffersProvider
{
    private const string INSIGNIA_ID = "insignia", HERO_SHARD_ID = "hero_shard", HERO_CARD_ID = "hero_card", CRAFT_MATERIAL_ID = "craft_material";

    private static readonly GeneratorEntryData Equipment = new(ProductID.RandomEquipItem, 1, [40, 75, 200, 400]);

    private static readonly GeneratorEntryData[] Supplies =
    [
        new(ProductID.RandomInsigniaByLevel, 10, [40], INSIGNIA_ID),
        new(ProductID.HeroSoulShardByLevel, 10, [40], HERO_SHARD_ID),
        new(ProductID.RandomCraftMaterialCommon, 25, [20], CRAFT_MATERIAL_ID),
        new(ProductID.RandomCraftMaterialCommon, 50, [40], CRAFT_MATERIAL_ID),
        new(ProductID.RandomCraftMaterialCommon, 100, [80], CRAFT_MATERIAL_ID),
        new(ProductID.RandomHeroCard, 5, [20], HERO_CARD_ID, PaymentType.Gems),
    ];

    private static readonly GeneratorSlotData[] Slots =
    [
        new(
            PaymentType.Ad,
            [
                new(ProductID.RandomInsigniaByLevel, 20, [80], INSIGNIA_ID),
                new(ProductID.HeroSoulShardByLevel, 20, [80], HERO_SHARD_ID),
                new(ProductID.RandomCraftMaterialCommon, 100, [80], CRAFT_MATERIAL_ID),
                new(ProductID.RandomHeroCard, 6, [24], HERO_CARD_ID),
            ]),
        new(PaymentType.Coins | PaymentType.Gems, Supplies),
        new(PaymentType.Coins | PaymentType.Gems, Supplies),
        new(PaymentType.Coins | PaymentType.Gems, [new(ProductID.RandomInsigniaByLevel, 20, [80])]),
        new(
            PaymentType.Coins | PaymentType.Gems,
            [Equipment],
            [(Common, Common), (Rare, Rare), (Common, Common), (Uncommon, Uncommon), (Uncommon, Rare), (Uncommon, Rare)]),
        new(PaymentType.Gems, [Equipment], [(Uncommon, Epic), (Uncommon, Epic), (Uncommon, Epic), (Rare, Epic), (Rare, Epic), (Rare, Epic)]),
    ];

    /// <summary>The prices that an offer may get.</summary>
    [Flags]
    private enum PaymentType { None = 0, Ad = 1, Coins = 2, Gems = 4 }

    /// <param name="GemsPrice">By the rarity of what comes out; the last one also for all above it.</param>
    /// <param name="UniqueID">Of the entries that share one, at most one is on offer at a time.</param>
    /// <param name="AvailablePaymentType">Takes the place of the slot's.</param>
    private readonly record struct GeneratorEntryData(
        int ProductID, int Count, int[] GemsPrice, string? UniqueID = null, PaymentType? AvailablePaymentType = null);

    /// <param name="RollRarities">By the resets used today; Common where there is none.</param>
    private readonly record struct GeneratorSlotData(
        PaymentType AvailablePaymentType, GeneratorEntryData[] Entries, (ItemRarity Lowest, ItemRarity Highest)[]? RollRarities = null);
}
