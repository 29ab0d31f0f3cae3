using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Points at the weapon that every new player has in his bag, or at a better one that he has found.</summary>
internal sealed class OpenEquipmentDetail : BaseOpenDetailStep
{
    internal required int _productID;
    internal required ItemRarity _rarity;

    protected override int Position
    {
        get
        {
            var bag = Service<InventoryService>().Equipments.Value;
            var own = bag.FindIndex(item => item.ID == _productID && item.Rarity == _rarity);
            if (own < 0)
                return own;
            var like = bag.Where(item => item.Data.ItemType == bag[own].Data.ItemType);
            return Service<GearAdviser>().FindBest(like) is { } best ? bag.IndexOf(best) : own;
        }
    }
}
