/*
 * Reads the hero's stock of one product from the dungeon inventory at the start, then follows its
 * change event and ignores other products.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>How much of one product the hero carries in this run. What is spent rolls off the counter.</summary>
internal sealed class DungeonProductController : IntValueController
{
    [Inject] internal DungeonInventory? _inventory;

    internal int _productID;
    internal List<Feedback> _removeEffects = [];

    protected override void Initialize()
    {
        if (_inventory is not { } inventory)
            return;
        Listen(Inventory_OnChanged, h => inventory.OnChanged += h, h => inventory.OnChanged -= h);
        Value.Value = inventory.GetAll().Find(stack => stack.ProductID == _productID)?.Count ?? 0;
    }

    private void Inventory_OnChanged(int productID, int amount)
    {
        if (productID != _productID)
            return;
        // Compares with the old Value, so it must come before the assignment below: 5 to 3 plays
        // the effects, 3 to 5 doesn't.
        if (amount < Value.Value && _removeEffects.Count > 0)
        {
            UseTransition = true;
            _removeEffects.ForEach(effect => effect.Play());
        }

        Value.Value = amount;
    }
}
