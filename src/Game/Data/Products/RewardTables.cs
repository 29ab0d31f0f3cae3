using Quendal.Abilities;
using Quendal.Meta;

namespace Quendal.Data;

internal class LevelUpData : ILevelUpData
{
    /// <summary>The total from the first level on, not the step from the level before.</summary>
    public int RequiredExperiences { get; set; }

    public ProductPackData? Rewards { get; set; }
}

internal class MagicChestTierData
{
    /// <summary>How long the chest takes to fill.</summary>
    public int Hours { get; set; }

    public List<ProductStackAndBonusType> Rewards { get; set; } = [];
    public List<ProductStackAndBonusType> ExtraRewards { get; set; } = [];
}

/// <summary>A reward and the kind of bonus that raises it.</summary>
internal sealed class ProductStackAndBonusType(int productID, int count, BonusType bonusType)
{
    public ProductStack Stack { get; } = new(productID, count);
    public BonusType BonusType { get; } = bonusType;
}

/// <summary>A ladder of rewarded adverts: a row of twelve rewards for each tier.</summary>
internal sealed class AdsStackData
{
    public List<AdsStackTierData> Tiers { get; set; } = [];
}

internal sealed class AdsStackTierData
{
    public List<ProductStack> Rewards { get; set; } = [];
}
