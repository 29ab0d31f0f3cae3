/*
 * Recipe classes that differ in two answers: whether another item extends the recipe, and whether
 * the source fills a slot.
 */
namespace Quendal.Meta;

internal class CraftItemCraftingRecipe : BaseCraftingRecipe
{
    public override bool Extendable => false;

    public override bool UseSourceAsMaterial => false;
}

internal sealed class AlchemyCraftingRecipe : CraftItemCraftingRecipe;

internal sealed class CookingCraftingRecipe : CraftItemCraftingRecipe;

internal sealed class DismantleItemCraftingRecipe : BaseCraftingRecipe
{
    /// <summary>
    /// Lets TakeBack update the recipe when an item is taken off, so that its products go too.
    /// </summary>
    public override bool Extendable => true;

    public override bool UseSourceAsMaterial => true;
}

internal sealed class FuseItemCraftingRecipe : BaseCraftingRecipe
{
    public override bool Extendable => false;

    public override bool UseSourceAsMaterial => true;
}
