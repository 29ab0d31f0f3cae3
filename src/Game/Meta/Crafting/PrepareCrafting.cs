/*
 * Registers each crafting system in the dependency container under its own concrete type. Shared
 * dependencies are fetched first, then Prepare runs a factory for each system, all in one step
 * with no waiting.
 */
using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Makes the five workbenches, which live as long as the game runs. Comes after the inventory, the equipment and the perks.</summary>
internal sealed class PrepareCrafting : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        var gdd = Get<GameDesignDatabase>();
        var perks = Get<PlayerPerksService>();
        var inventory = Get<InventoryService>();
        var products = Get<ProductService>();
        Prepare(() => new DismantleItemCraftingSystem(gdd, perks, Get<ItemService>()));
        Prepare(() => new FuseItemCraftingSystem(inventory, Get<EquipService>()));
        Prepare(() => new CraftItemCraftingSystem(gdd, perks, inventory, products));
        Prepare(() => new AlchemyCraftingSystem(gdd, perks, inventory, products));
        Prepare(() => new CookingCraftingSystem(gdd, perks, inventory, products));
        yield break;
    }

    private T Get<T>() => Workflow.DIContainer.Get<T>()!;

    private void Prepare<T>(Func<T> create) where T : BaseCraftingSystem
    {
        // The factory runs only when the container holds no T yet, so running this again keeps the
        // existing systems and their event subscriptions.
        if (Workflow.DIContainer.Get<T>() is null)
            Workflow.DIContainer.Set<T>(create(), copyToApplicationContainer: true);
    }
}
