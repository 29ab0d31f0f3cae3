using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// Recreates the worn pieces from the save, or from the starting set when there is none, and hands
/// them over by layer.
/// </summary>
internal sealed class PrepareEquipService : PrepareService<EquipService>
{
    /// <summary>What a new player wears.</summary>
    internal Dictionary<EquipLayer, ItemStack> _itemsOnStart = [];

    protected override EquipService Create()
    {
        var items = Need<ItemService>();
        // Entries that yield no equipment are dropped. The query is lazy: each enumeration creates
        // new pieces.
        var worn = from slot in Saved?.EquipItems ?? _itemsOnStart
                   let item = items.CreateItem(slot.Value) as EquipItem
                   where item is not null
                   select (slot.Key, item);
        return new EquipService(worn, items);
    }
}
