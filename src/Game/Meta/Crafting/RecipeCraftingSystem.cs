/*
 * Turns design-data recipes into workbench recipes and keeps their badges current. The constructor
 * loads the visited IDs, subscribes to material and product changes, then fills Recipes and marks
 * them. GetOrUpdateRecipe builds the recipe for a chosen item; WorkbenchRecipeUpdated records it
 * as visited, which ends its New mark. Material needs and badges both come from RollMaterials, so
 * the profession bonus affects both.
 */
using System.Text.Json;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>A workbench with a recipe book. The stronger the player is in its profession, the fewer materials a recipe needs.</summary>
internal abstract class RecipeCraftingSystem<T> : BaseCraftingSystem<T> where T : CraftItemCraftingRecipe, new()
{
    private readonly RecipeBook _book;
    private readonly GameDesignDatabase _gdd;
    private readonly PlayerPerksService _perksService;
    private readonly InventoryService _inventoryService;
    private readonly ProductService _productService;
    private readonly List<int> _visitedRecipes;

    protected RecipeCraftingSystem(RecipeBook book, GameDesignDatabase gdd, PlayerPerksService perks, InventoryService inventory, ProductService products)
    {
        (_book, _gdd, _perksService, _inventoryService, _productService) = (book, gdd, perks, inventory, products);
        // Comes before CheckBadge, which reads this list through IsNew, and after the book is
        // assigned, which supplies the key.
        _visitedRecipes = LoadVisitedRecipes();
        inventory.Materials.OnValueChanged += _ => CheckBadge();
        products.OnProductCountChanged += HandleProductCount;
        InitializeRecipes();
        CheckBadge();
    }

    public override bool AutoFillIsSupported => true;

    public override bool ClearWorbenchDuringUpdateRecipe => true;

    public override BaseCraftingRecipe? GetOrUpdateRecipe(BaseItem item, bool addItem, int removeAt)
    {
        if (item is not CraftRecipeItem { Data: var data })
            return null;
        // Materials are rolled afresh on each call, while the product is always a single piece.
        // The price stays null unless the ID is at least 0 and the count above 0: ID -1 with count
        // 10 gives null.
        return new T
        {
            Source = item,
            Materials = RollMaterials(data),
            Products = [new ItemStack(data.ID, 1, GetLevel(data), data.Rarity)],
            CreatePrice = data is { PriceProductID: >= 0, PriceProductCount: > 0 } ? new ProductStack(data.PriceProductID, data.PriceProductCount) : null,
        };
    }

    public override bool IsSupported(BaseItem? item) => item is not null && Recipe is { } recipe && recipe.IsRequired(item.ID);

    public override bool CanAddResources(BaseItem item) => true;

    /// <summary>Whether the recipe of a set piece has been on the workbench before.</summary>
    public bool IsVisitedUncommonReipe(CraftRecipeItem recipe) => _visitedRecipes.Contains(recipe.ID);

    public void VisitRecipe(CraftRecipeItem recipe)
    {
        if (!IsNew(recipe))
            return;
        // Only unvisited recipes above Artifact rarity get here, so visits add no duplicates and a
        // repeat visit writes nothing to the preferences.
        _visitedRecipes.Add(recipe.ID);
        PreferenceStorage.SaveToJson(_book.VisitedKey, _visitedRecipes);
        CheckBadge();
    }

    /// <summary>Marks each recipe as new or affordable. Rolls their packs, which draws from the shared dice.</summary>
    public void CheckBadge()
    {
        foreach (var recipe in Recipes.Value)
            recipe.Badge.Value = MarkOf(recipe);
        // Lights up for New alone; a recipe that is merely craftable leaves it off.
        ShowBadge.Value = Recipes.Value.Exists(recipe => recipe.Badge.Value == ShowState.New);
    }

    protected override void WorkbenchRecipeUpdated(BaseCraftingRecipe recipe)
    {
        if (recipe.Source is CraftRecipeItem source)
            VisitRecipe(source);
    }

    private void InitializeRecipes()
    {
        Recipes.Value.Clear();
        Recipes.Value.AddRange(_book.Recipes.Values.Select(data => new CraftRecipeItem(data)));
        // The list was changed in place, without assigning Value, so listeners have to be told
        // explicitly.
        Recipes.NotifyChange();
    }

    private List<int> LoadVisitedRecipes()
    {
        try
        {
            return PreferenceStorage.LoadFromJson<List<int>>(_book.VisitedKey) ?? [];
        }
        catch (JsonException)
        {
            // Malformed JSON counts as no visits, so recipes above Artifact rarity become new
            // again instead of the constructor failing.
            return [];
        }
    }

    private bool IsNew(CraftRecipeItem recipe) => recipe.Rarity > ItemRarity.Artifact && !IsVisitedUncommonReipe(recipe);

    /// <summary>
    /// The order decides: unknown recipes get no mark, and New wins over Craft even when everything
    /// is affordable.
    /// </summary>
    private ShowState MarkOf(CraftRecipeItem recipe)
    {
        if (!recipe.IsKnown(_inventoryService))
            return ShowState.None;
        if (IsNew(recipe))
            return ShowState.New;
        var data = recipe.Data;
        // Each material is compared by ID alone: needing 3 with 2 held fails, and an empty roll
        // passes.
        var hasMaterials = RollMaterials(data).TrueForAll(material => _inventoryService.Count(material.ID) >= material.Count);
        // A count below 1 means no price, and the balance is then not looked up.
        var hasPrice = data.PriceProductCount < 1 || _productService.GetProductCount(data.PriceProductID) >= data.PriceProductCount;
        return hasMaterials && hasPrice ? ShowState.Craft : ShowState.None;
    }

    /// <summary>Each row of the pack asks for its maximum without the profession, and for its minimum at full strength.</summary>
    private List<ItemStack> RollMaterials(CraftItemRecipeData data) =>
        _gdd.ProductPacks[data.MaterialsLootpackID].GenerateDrop(1 - _perksService.GetBonusValue(_book.Profession)).ConvertAll(stack => new ItemStack(stack));

    /// <summary>
    /// Products that are not in EquipItems have no fitting level and get 0.
    /// </summary>
    private int GetLevel(CraftItemRecipeData data) =>
        _gdd.EquipItems.TryGetValue(data.ID, out var piece) ? LootContext.Current.GetFittingLevel(piece.ItemType, data.Rarity, level: 0) : 0;

    private void HandleProductCount(ProductCountChangeArgs change)
    {
        if (change.ProductID is not (ProductID.Coins or ProductID.Gems))
            return;
        CheckBadge();
        Validate();
    }
}

/// <summary>
/// The data that tells the professions apart. The preferences keep the recipes that the player has looked at under <paramref name="VisitedKey"/>.
/// </summary>
internal sealed record RecipeBook(Dictionary<int, CraftItemRecipeData> Recipes, BonusType Profession, string VisitedKey);
