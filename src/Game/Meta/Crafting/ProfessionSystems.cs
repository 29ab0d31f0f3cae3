using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The forge: set pieces and artifacts.</summary>
internal sealed class CraftItemCraftingSystem(GameDesignDatabase gdd, PlayerPerksService perks, InventoryService inventory, ProductService products)
    : RecipeCraftingSystem<CraftItemCraftingRecipe>(
        new(gdd.CraftItemRecipes, BonusType.Blacksmithing, "VisitedCraftItemRecipes"), gdd, perks, inventory, products);

/// <summary>The still: potions.</summary>
internal sealed class AlchemyCraftingSystem(GameDesignDatabase gdd, PlayerPerksService perks, InventoryService inventory, ProductService products)
    : RecipeCraftingSystem<AlchemyCraftingRecipe>(
        new(gdd.AlchemyRecipes, BonusType.Alchemy, "VisitedAlchemyRecipes"), gdd, perks, inventory, products);

/// <summary>The kitchen: meals.</summary>
internal sealed class CookingCraftingSystem(GameDesignDatabase gdd, PlayerPerksService perks, InventoryService inventory, ProductService products)
    : RecipeCraftingSystem<CookingCraftingRecipe>(
        new(gdd.CookingRecipes, BonusType.Cooking, "VisitedCookingRecipes"), gdd, perks, inventory, products);
