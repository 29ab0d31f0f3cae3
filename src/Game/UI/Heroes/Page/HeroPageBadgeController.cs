using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The badge of the page's tab: an arrow also while the bag holds a piece that is better than the worn one.</summary>
internal sealed class HeroPageBadgeController : HeroesBadgeController
{
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal ItemService _itemService = null!;

    public override void Refresh()
    {
        base.Refresh();
        if (State.Value == ShowState.None && _adviser.FindImprovements(_inventoryService.Equipments.Value).Any())
            State.Value = ShowState.Upgrade;
    }

    protected override void Initialize()
    {
        base.Initialize();
        Listen(_inventoryService.Equipments, _ => Refresh());
        Listen((EquipItem _) => Refresh(), h => _itemService.OnItemUpgraded += h, h => _itemService.OnItemUpgraded -= h);
    }
}
