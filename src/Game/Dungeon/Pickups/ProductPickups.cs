/*
 * Puts a collected pile into the collector's DungeonInventory, if he has one, as Common goods; the
 * subclasses fix only the product.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>A pickup that puts an amount of one product into the run's inventory.</summary>
internal abstract class ProductMapObject(int productID) : CollectibleMapObject
{
    /// <summary>
    /// Keeps its last value through the pool, so set it after Create.
    /// </summary>
    public int Amount { get; set; }

    public override void Collect(Character character, bool skipEffects = false)
    {
        character.Controller.GetModule<DungeonInventory>()?.Put(productID, Amount, ItemRarity.Common, ignoreAnalytics: false);
        base.Collect(character, skipEffects);
    }
}

/// <summary>
/// The factory finds pools by exact class, so each product has its own.
/// </summary>
internal sealed class CoinsMapObject() : ProductMapObject(ProductID.Coins);

internal sealed class GemsMapObject() : ProductMapObject(ProductID.Gems);

internal sealed class SkullMapObject() : ProductMapObject(ProductID.Skull);
