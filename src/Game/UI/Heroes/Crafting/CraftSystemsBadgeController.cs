using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>An exclamation mark while something waits at one of the chosen workbenches.</summary>
internal sealed class CraftSystemsBadgeController : BaseBadgeController
{
    internal bool _dismantle;
    internal bool _fuse;
    internal bool _craftEquip;

    /// <summary>
    /// New recipes of the forge are silent until the player has found some of all they take, or they would call beginners to buy the trade. So are items that
    /// could be fused, until he has the material for it.
    /// </summary>
    internal bool _onlyWithinReach;

    [Inject] internal DismantleItemCraftingSystem _dismantleSystem = null!;
    [Inject] internal FuseItemCraftingSystem _fuseSystem = null!;
    [Inject] internal CraftItemCraftingSystem _craftEquipSystem = null!;
    [Inject] internal InventoryService _inventoryService = null!;

    private BaseCraftingSystem?[] Watched => [_dismantle ? _dismantleSystem : null, _fuse ? _fuseSystem : null, _craftEquip ? _craftEquipSystem : null];

    protected override void Initialize()
    {
        foreach (var system in Watched.OfType<BaseCraftingSystem>())
            Listen(system.ShowBadge, _ => Refresh());
        Listen(_inventoryService.Materials, _ => Refresh());
        Listen(_inventoryService.Equipments, _ => Refresh());
        Refresh();
    }

    private void Refresh() => ShowMark(Watched.Any(system => system is { ShowBadge.Value: true } && (!_onlyWithinReach || IsWithinReach(system))));

    private bool IsWithinReach(BaseCraftingSystem system) => system == _craftEquipSystem
        ? _craftEquipSystem.Recipes.Value.Exists(recipe => recipe.Badge.Value == ShowState.New && recipe.IsWithinReach(_inventoryService))
        : system != _fuseSystem || _fuseSystem.IsWithinReach;
}
