/*
 * Pairs price and material under two types without members of their own, so that hero and item
 * prices cannot be mixed up.
 */
namespace Quendal.Data;

/// <summary>What one upgrade step costs.</summary>
internal abstract class UpgradePriceData
{
    public required ProductStack Price { get; init; }
    public required ProductStack Material { get; init; }
}

internal sealed class HeroUpgradePriceData : UpgradePriceData;

internal sealed class ItemUpgradePriceData : UpgradePriceData;
