using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The working recipe of one crafting system: what it makes, and a slot for each material.</summary>
internal sealed class WorkbenchController : BaseController
{
    [Controller] internal InventoryItemDetailController? _itemDetailController;
    [Inject] internal ItemService _itemService = null!;

    /// <summary>The player has taken an item off by pressing a product.</summary>
    public event Action? OnTakenBack;

    /// <summary>Null without a recipe.</summary>
    public ObservableProperty<List<ItemStack>?> Products { get; } = new();

    public ObservableProperty<List<WorkbenchSlot>> Slots { get; } = new() { Value = [] };

    /// <summary>There is no recipe: say what the workbench is for.</summary>
    public ObservableProperty<bool> ShowInfo { get; } = new();

    public BaseCraftingSystem? CraftingSystem { get; private set; }

    public Action<int> OnProductSlotClickCommand => HandleProductSlotClick;

    public Action<int> OnMaterialSlotClickCommand => HandleMaterialSlotClick;

    /// <summary>Call once, from the screen that holds the workbench.</summary>
    public void SetCraftingSystem(BaseCraftingSystem system)
    {
        CraftingSystem = system;
        Listen(system.WorkbenchSlots, Slots.SetValueLaudly);
        Listen(system.WorkingRecipe, recipe =>
        {
            Products.SetValueLaudly(recipe?.Products);
            ShowInfo.Value = recipe is null;
        });
        ShowInfo.Value = true;
    }

    /// <summary>Dismantling may give more products than it has slots.</summary>
    private void HandleProductSlotClick(int index)
    {
        if (CraftingSystem is not { } system || index >= system.WorkbenchSlots.Value.Count)
            return;
        system.TakeBack(index);
        OnTakenBack?.Invoke();
    }

    /// <summary>Full or empty, a slot tells what it asks for.</summary>
    private void HandleMaterialSlotClick(int index)
    {
        if (Slots.Value.ElementAtOrDefault(index) is { } slot)
            _itemDetailController?.Open(_itemService.CreateItem(slot.RequiredItemStack.Value), viewOnly: true);
    }
}
