using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class FuseItemCraftingController : BaseCraftingController
{
    [Inject] internal FuseItemCraftingSystem _craftingSystem = null!;

    public override BaseCraftingSystem CraftingSystem => _craftingSystem;

    /// <summary>The new piece comes to the place of a worn one. Of two, the other hand would be left empty.</summary>
    protected override IEnumerable<EquipItem> Missed => Pieces.Where(_equipService.IsEquiped).Skip(1);

    /// <summary>Equal items stand together, and those that can be fused at once come first.</summary>
    protected override List<EquipItem> SortEquipment(List<EquipItem> items) =>
    [
        .. items.GroupBy(item => (item.ID, item.Rarity))
            .OrderByDescending(equal => Rank(equal.Key.Rarity, equal.Count()))
            .ThenBy(equal => equal.Key)
            .SelectMany(equal => equal),
    ];

    private static int Rank(ItemRarity rarity, int count) => rarity > ItemRarity.Rare && count > 1 ? 4 : Math.Min(count, 3);
}
