/*
 * Ties three professions to their crafting systems, and gives the shared profession controller the
 * perk that permits creating and the text key for its name. Only cooking adds a step after the
 * rewards are shown.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// While perk 16 is below level 0, Create refuses and names the profession from this key; from
/// level 0 on it goes ahead.
/// </summary>
internal sealed class CraftItemCraftingController() : ProfessionCraftingController(unlockPerkID: 16, "perks/blacksmithing")
{
    [Inject] internal CraftItemCraftingSystem _craftingSystem = null!;

    public override BaseCraftingSystem CraftingSystem => _craftingSystem;
}

internal sealed class AlchemyCraftingController() : ProfessionCraftingController(unlockPerkID: 22, "perks/alchemy")
{
    [Inject] internal AlchemyCraftingSystem _craftingSystem = null!;

    public override BaseCraftingSystem CraftingSystem => _craftingSystem;
}

internal sealed class CookingCraftingController() : ProfessionCraftingController(unlockPerkID: 23, "perks/cooking")
{
    [Inject] internal CookingCraftingSystem _craftingSystem = null!;
    [Controller] internal InventoryItemDetailController _itemDetailController = null!;

    public override BaseCraftingSystem CraftingSystem => _craftingSystem;

    /// <summary>It is best eaten warm, so the dish opens with the button for it.</summary>
    protected override void Created(List<BaseItem> items) =>
        _itemDetailController.Open(_inventoryService.Consumables.Value.Find(item => item.ID == items[0].ID), viewOnly: false);
}
