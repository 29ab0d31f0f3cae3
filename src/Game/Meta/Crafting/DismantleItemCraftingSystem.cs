using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Takes items apart: each gives its dismantle loot and a share of the materials that its upgrades cost, both more with engineering.</summary>
internal sealed class DismantleItemCraftingSystem(GameDesignDatabase gdd, PlayerPerksService perks, ItemService itemService)
    : BaseCraftingSystem<DismantleItemCraftingRecipe>
{
    private const float LeastRefund = 0.25f;
    private const float EngineersRefund = 0.6f;

    public override bool AutoFillIsSupported => false;

    public override bool ClearWorbenchDuringUpdateRecipe => false;

    /// <summary>Common loot triples with each rarity, as it took three items to fuse one.</summary>
    public static int GetRarityMultiplier(ItemRarity rarity) => rarity <= ItemRarity.Legendary ? (int)MathF.Pow(3, (int)rarity) : 1;

    public override bool IsSupported(BaseItem? item) =>
        item is not (null or EquipItem { IsEquiped.Value: true }) && gdd.ProductPacks.ContainsKey(item.DismantleLootpackID);

    public override bool CanAddResources(BaseItem item) => true;

    public override void Validate() => CanCreate.Value = true;

    public override BaseCraftingRecipe? GetOrUpdateRecipe(BaseItem item, bool addItem, int removeAt) =>
        GetOrUpdateRecipe(item, addItem, removeAt, ignoreEngineering: false, onlyInsignia: false);

    /// <summary>Changes the working recipe in place; without one, the result is only a preview. Null when no material is left. Seeds the shared dice.</summary>
    /// <param name="ignoreEngineering">The best loot and all upgrade materials, whatever the perk.</param>
    /// <param name="onlyInsignia">No loot, only the upgrade materials.</param>
    public BaseCraftingRecipe? GetOrUpdateRecipe(BaseItem item, bool addItem, int removeAt, bool ignoreEngineering, bool onlyInsignia)
    {
        var recipe = Recipe ?? new DismantleItemCraftingRecipe();
        if (addItem)
        {
            recipe.Source = item;
            recipe.Materials.Add(new ItemStack(item));
        }
        else if (removeAt < recipe.Materials.Count)
            recipe.Materials.RemoveAt(removeAt);

        if (recipe.Materials.Count == 0)
            return null;

        Dice.Rules.Seed(recipe.Seed);
        var strength = ignoreEngineering ? 1 : perks.GetBonusValue(BonusType.Engineering);
        recipe.Products.Clear();
        foreach (var material in recipe.Materials)
        {
            if (!onlyInsignia)
                AddUp(recipe.Products, RollLoot(material, strength));
            AddUp(recipe.Products, GetRefund(material, strength, ignoreEngineering ? 1 : EngineersRefund));
        }

        return recipe;
    }

    private static void AddUp(List<ItemStack> products, IEnumerable<ItemStack> gains)
    {
        foreach (var gain in gains.Where(gain => gain.Count > 0))
        {
            if (products.Find(product => product.ID == gain.ID) is { } known)
                known.Count += gain.Count;
            else
                products.Add(gain);
        }
    }

    /// <summary>Of a pack an item gives the common rows and those of its own rarity; artifacts and set pieces give all from legendary on.</summary>
    private IEnumerable<ItemStack> RollLoot(ItemStack material, float strength)
    {
        if (gdd.GetItemData(material.ID) is not { } data || !gdd.ProductPacks.TryGetValue(data.DismantleLootpackID, out var pack))
            yield break;
        foreach (var stack in pack.GenerateDrop(strength))
        {
            if (stack.Rarity == ItemRarity.Common)
                yield return new ItemStack(stack.ProductID, stack.Count * GetRarityMultiplier(material.Rarity));
            else if (stack.Rarity == material.Rarity || (stack.Rarity >= ItemRarity.Legendary && material.Rarity >= ItemRarity.Artifact))
                yield return new ItemStack(stack);
        }
    }

    private IEnumerable<ItemStack> GetRefund(ItemStack material, float strength, float bestShare)
    {
        if (material is not { Item: EquipItem piece, Rarity: < ItemRarity.Artifact })
            yield break;
        foreach (var cost in itemService.GetUpgradeCosts(piece, 0, piece.Level, ignoreCurrency: true))
        {
            // each kind of equipment has one material
            var refund = KeyRows.Truncated(LeastRefund * piece.Spent, bestShare * piece.Spent, strength);
            yield return new ItemStack(cost.ProductID, refund, cost.Level, cost.Rarity);
        }
    }
}
