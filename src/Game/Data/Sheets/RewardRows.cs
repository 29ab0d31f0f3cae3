/*
 * Holds the rows of three reward sheets: the steps of a season, the tiers of a magic chest and the
 * stacks given for ads. Tables reads each sheet into lists of these rows, grouped under a number.
 * A row is flat, with one property for each value, and the two rows with numbered slots also turn
 * those properties into lists. The lists are built anew on each call from what the properties hold
 * at that moment, so adding to or removing from a returned list does not alter the row.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.DataModel.GoogleSpreadsheets;

/// <summary>
/// One step with three rewards side by side, free, ad and IAP, each made of a product, a count and
/// a rarity. All three hang on the same RequiredPoints, so a step cannot ask for different points
/// for each of them.
/// </summary>
internal sealed class SeasonRewards
{
    public int RequiredPoints { get; set; }
    public int FreeProductID { get; set; }
    public int FreeCount { get; set; }
    public ItemRarity FreeRarity { get; set; }
    public int AdProductID { get; set; }
    public int AdCount { get; set; }
    public ItemRarity AdRarity { get; set; }
    public int IAPProductID { get; set; }
    public int IAPCount { get; set; }
    public ItemRarity IAPRarity { get; set; }

    /// <summary>In gems.</summary>
    public int SkipPrice { get; set; }
}

/// <summary>
/// Seven slots that carry a bonus type and four extra ones that do not. Nothing here loops over the
/// properties: a further slot needs its own properties and also a line in GetRewards or
/// GetExtraRewards, or its values never reach the lists.
/// </summary>
internal sealed class MagicChestTier
{
    public int Hours { get; set; }
    /// <summary>
    /// A slot that is not filled keeps product 0, count 0 and the default bonus type. It still
    /// takes its place in GetRewards, so the index in that list is the slot's number.
    /// </summary>
    public int Slot0_ProductID { get; set; }
    public int Slot0_Count { get; set; }
    public BonusType Slot0_BonusType { get; set; }
    public int Slot1_ProductID { get; set; }
    public int Slot1_Count { get; set; }
    public BonusType Slot1_BonusType { get; set; }
    public int Slot2_ProductID { get; set; }
    public int Slot2_Count { get; set; }
    public BonusType Slot2_BonusType { get; set; }
    public int Slot3_ProductID { get; set; }
    public int Slot3_Count { get; set; }
    public BonusType Slot3_BonusType { get; set; }
    public int Slot4_ProductID { get; set; }
    public int Slot4_Count { get; set; }
    public BonusType Slot4_BonusType { get; set; }
    public int Slot5_ProductID { get; set; }
    public int Slot5_Count { get; set; }
    public BonusType Slot5_BonusType { get; set; }
    public int Slot6_ProductID { get; set; }
    public int Slot6_Count { get; set; }
    public BonusType Slot6_BonusType { get; set; }
    /// <summary>
    /// The extra slots have no bonus property, which is why GetExtraRewards fills in BonusType.None
    /// for them.
    /// </summary>
    public int SlotEx0_ProductID { get; set; }
    public int SlotEx0_Count { get; set; }
    public int SlotEx1_ProductID { get; set; }
    public int SlotEx1_Count { get; set; }
    public int SlotEx2_ProductID { get; set; }
    public int SlotEx2_Count { get; set; }
    public int SlotEx3_ProductID { get; set; }
    public int SlotEx3_Count { get; set; }

    /// <summary>All slots in order, empty ones too.</summary>
    public List<ProductStackAndBonusType> GetRewards() =>
    [
        new(Slot0_ProductID, Slot0_Count, Slot0_BonusType),
        new(Slot1_ProductID, Slot1_Count, Slot1_BonusType),
        new(Slot2_ProductID, Slot2_Count, Slot2_BonusType),
        new(Slot3_ProductID, Slot3_Count, Slot3_BonusType),
        new(Slot4_ProductID, Slot4_Count, Slot4_BonusType),
        new(Slot5_ProductID, Slot5_Count, Slot5_BonusType),
        new(Slot6_ProductID, Slot6_Count, Slot6_BonusType),
    ];

    /// <summary>
    /// Gives four entries in slot order, whether filled or not. With only SlotEx0 set to product 5
    /// and count 2, the list is (5, 2, None) followed by three entries of (0, 0, None), so a caller
    /// has to tell the empty ones apart itself.
    /// </summary>
    public List<ProductStackAndBonusType> GetExtraRewards() =>
    [
        new(SlotEx0_ProductID, SlotEx0_Count, BonusType.None),
        new(SlotEx1_ProductID, SlotEx1_Count, BonusType.None),
        new(SlotEx2_ProductID, SlotEx2_Count, BonusType.None),
        new(SlotEx3_ProductID, SlotEx3_Count, BonusType.None),
    ];
}

/// <summary>
/// Twelve slots, each with a rarity where the magic chest has a bonus type. If only slots 0 and 2
/// are filled, GetRewards still gives twelve entries and slot 2 stays at index 2.
/// </summary>
internal sealed class AdsStackRewards
{
    public int Slot0ProductID { get; set; }
    public int Slot0Count { get; set; }
    public ItemRarity Slot0Rarity { get; set; }
    public int Slot1ProductID { get; set; }
    public int Slot1Count { get; set; }
    public ItemRarity Slot1Rarity { get; set; }
    public int Slot2ProductID { get; set; }
    public int Slot2Count { get; set; }
    public ItemRarity Slot2Rarity { get; set; }
    public int Slot3ProductID { get; set; }
    public int Slot3Count { get; set; }
    public ItemRarity Slot3Rarity { get; set; }
    public int Slot4ProductID { get; set; }
    public int Slot4Count { get; set; }
    public ItemRarity Slot4Rarity { get; set; }
    public int Slot5ProductID { get; set; }
    public int Slot5Count { get; set; }
    public ItemRarity Slot5Rarity { get; set; }
    public int Slot6ProductID { get; set; }
    public int Slot6Count { get; set; }
    public ItemRarity Slot6Rarity { get; set; }
    public int Slot7ProductID { get; set; }
    public int Slot7Count { get; set; }
    public ItemRarity Slot7Rarity { get; set; }
    public int Slot8ProductID { get; set; }
    public int Slot8Count { get; set; }
    public ItemRarity Slot8Rarity { get; set; }
    public int Slot9ProductID { get; set; }
    public int Slot9Count { get; set; }
    public ItemRarity Slot9Rarity { get; set; }
    public int Slot10ProductID { get; set; }
    public int Slot10Count { get; set; }
    public ItemRarity Slot10Rarity { get; set; }
    public int Slot11ProductID { get; set; }
    public int Slot11Count { get; set; }
    public ItemRarity Slot11Rarity { get; set; }

    /// <summary>All slots in order, empty ones too.</summary>
    public List<ProductStack> GetRewards() =>
    [
        new(Slot0ProductID, Slot0Count, Slot0Rarity),
        new(Slot1ProductID, Slot1Count, Slot1Rarity),
        new(Slot2ProductID, Slot2Count, Slot2Rarity),
        new(Slot3ProductID, Slot3Count, Slot3Rarity),
        new(Slot4ProductID, Slot4Count, Slot4Rarity),
        new(Slot5ProductID, Slot5Count, Slot5Rarity),
        new(Slot6ProductID, Slot6Count, Slot6Rarity),
        new(Slot7ProductID, Slot7Count, Slot7Rarity),
        new(Slot8ProductID, Slot8Count, Slot8Rarity),
        new(Slot9ProductID, Slot9Count, Slot9Rarity),
        new(Slot10ProductID, Slot10Count, Slot10Rarity),
        new(Slot11ProductID, Slot11Count, Slot11Rarity),
    ];
}
