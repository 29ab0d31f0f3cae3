using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

internal abstract partial class BaseCraftingSystem
{
    /// <summary>Raised after the save. Recipe and slots are still unchanged: the caller of <see cref="Create"/> clears or renews them.</summary>
    public event Action<List<BaseItem>>? OnItemsCreated;

    /// <summary>Takes materials and price, hands out the products and saves, all in one step. Does nothing unless the player owns all of it.</summary>
    public virtual void Create()
    {
        if (WorkingRecipe.Value is not { } recipe || !CanCreate.Value)
            return;
        var pieces = Slots.Select(slot => slot.Content.Value).OfType<EquipItem>().ToList();
        var costs = GetCosts(recipe);
        if (!Owns(pieces, costs))
            return;

        var freedLayer = UseUp(pieces);
        foreach (var cost in costs)
            Get<ProductService>().RemoveProduct(cost);
        var created = HandOut(recipe.Products, freedLayer, pieces.Select(piece => piece.Spent).DefaultIfEmpty().Max());
        SaveSystem.Save();
        WorkbenchSlots.NotifyChange();
        Validate();
        OnItemsCreated?.Invoke(created);
    }

    /// <summary>Checks all costs together: each slot is validated by itself, so two of them may count on the same units or the same piece.</summary>
    private static bool Owns(List<EquipItem> pieces, List<ProductStack> costs)
    {
        var owned = Get<InventoryService>().Equipments.Value.Concat(Get<EquipService>().Slots.Values);
        var totals = costs.GroupBy(cost => cost.ProductID, (product, parts) => new ProductStack(product, parts.Sum(part => part.Count)));
        return pieces.Intersect(owned).Count() == pieces.Count && Get<ProductService>().CanPay(totals);
    }

    /// <summary>Removes the pieces, and returns the layer of the last one that was worn.</summary>
    private static EquipLayer UseUp(List<EquipItem> pieces)
    {
        var freedLayer = EquipLayer.None;
        foreach (var piece in pieces)
        {
            if (piece.IsEquiped.Value)
                freedLayer = Get<EquipService>().Unequip(piece);
        }

        Get<InventoryService>().Remove(pieces);
        return freedLayer;
    }

    /// <summary>The first piece of equipment takes the place of a worn one that was used up.</summary>
    /// <param name="spent">On the upgrades of what was used up: it may be taken back from the new piece.</param>
    private static List<BaseItem> HandOut(List<ItemStack> products, EquipLayer freedLayer, int spent)
    {
        List<BaseItem> created = [];
        foreach (var stack in products.Select(product => product.ToProductStack()))
        {
            foreach (var item in Get<ItemService>().CreateItems(stack))
            {
                if (item is EquipItem piece)
                {
                    piece.Spent = spent;
                    if (freedLayer == EquipLayer.None)
                        Get<InventoryService>().Add(piece);
                    else
                        Get<EquipService>().Equip(piece, freedLayer);
                    freedLayer = EquipLayer.None;
                }
                else
                    Get<ProductService>().AddProduct(item is null ? stack : new ItemStack(item).ToProductStack());

                if (item is not null)
                    created.Add(item);
            }
        }

        return created;
    }

    /// <summary>The costs that are paid in product counts: the slots that hold no equipment, then the price.</summary>
    private List<ProductStack> GetCosts(BaseCraftingRecipe recipe)
    {
        var costs = Slots.Where(slot => slot.Content.Value is not (null or EquipItem)).Select(slot => slot.RequiredItemStack.Value.ToProductStack()).ToList();
        if (recipe.CreatePrice is { } price)
            costs.Add(price);
        return costs;
    }
}
