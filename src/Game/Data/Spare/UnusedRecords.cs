using Quendal.Abilities;

namespace Quendal.Data;

// Records that nothing makes at present.

internal sealed class RelicAltarPowerUpData : AltarPowerUpData;

internal sealed class WeaponUpgradeAltarPowerUpData : AltarPowerUpData;

internal sealed class CreaturePackID
{
    public int ID { get; set; }
}

internal sealed class DesignBonusData
{
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
}

/// <summary>A bonus line whose values are written into the screen that holds it.</summary>
internal sealed class BonusProperty : Component
{
    public BonusType Bonus { get; set; }
    public float Value { get; set; }
    public float Upgrade { get; set; }
    public bool Locked { get; set; }
    public string Text { get; set; } = "";
}

internal sealed class HeroBonusPropertyData : BasePropertyData
{
    public int RequiredLevel { get; set; }
    public bool AllHeroes { get; set; }
}

/// <summary>A price for a number of units.</summary>
internal sealed class ProductStackPriceWithAmount(int productID, int price, int amount, ItemRarity rarity) : ProductStack(productID, price, rarity)
{
    public ProductStackPriceWithAmount(ProductStack stack, int amount, ItemRarity rarity)
        : this(stack.ProductID, stack.Count, amount, rarity)
    {
    }

    public int Amount { get; set; } = amount;
}
