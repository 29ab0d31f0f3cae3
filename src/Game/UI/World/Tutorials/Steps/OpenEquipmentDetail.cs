using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class OpenEquipmentDetail : BaseOpenDetailStep
{
    internal required int _productID;
    internal required ItemRarity _rarity;

    protected override int Position => Service<InventoryService>().Equipments.Value.FindIndex(item => item.ID == _productID && item.Rarity == _rarity);
}
