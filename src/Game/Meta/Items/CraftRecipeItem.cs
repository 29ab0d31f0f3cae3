using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class CraftRecipeItem(CraftItemRecipeData data) : BaseItem<CraftItemRecipeData>(data, level: 0, data.Rarity)
{
    /// <summary>A recipe that is made from another item is hidden until that item is in the inventory.</summary>
    public bool IsKnown(InventoryService inventory) => !TryGetPrecursorProductID(out var id) || inventory.Cointains(id);

    /// <summary>Artifacts and set pieces are made from another item, the first of their materials. -1 for none.</summary>
    public bool TryGetPrecursorProductID(out int id)
    {
        id = -1;
        if (Rarity < ItemRarity.Artifact)
            return false;
        if (GetMaterials() is not [var first, ..])
            return false;
        id = first.ProductID;
        return true;
    }

    /// <summary>Whether the player has found some of everything that it takes.</summary>
    public bool IsWithinReach(InventoryService inventory) => GetMaterials().TrueForAll(material => inventory.Cointains(material.ProductID));

    private List<ProductStack> GetMaterials() =>
        Workflow.CurrentServices.Get<GameDesignDatabase>()?.ProductPacks.GetValueOrDefault(Data.MaterialsLootpackID)?.GetRawProducts() ?? [];
}
