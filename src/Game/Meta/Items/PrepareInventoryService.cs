using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareInventoryService : PrepareService<InventoryService>
{
    /// <summary>What a new player finds in the bag, a stack for each piece.</summary>
    internal List<ItemStack> _itemsOnStart = [];

    protected override InventoryService Create()
    {
        var (products, items) = (Need<ProductService>(), Need<ItemService>());
        var equipments = (Saved?.InventoryItems ?? _itemsOnStart).Where(stack => products.IsEquip(stack.ID)).Select(items.CreateItem).OfType<EquipItem>();
        return new InventoryService([.. equipments], (EquipmentSortTypes)(Saved?.EquipmentSortType ?? 0), products, items);
    }
}
