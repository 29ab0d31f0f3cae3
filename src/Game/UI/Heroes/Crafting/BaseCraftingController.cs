/*
 * Runs one crafting screen between the player's lists, the workbench and a crafting system that
 * the subclass supplies. A pressed item goes to HandleItemClick, which changes the recipe or the
 * slots; a new working recipe comes back through WorkingRecipe_OnValueChanged, which rebuilds the
 * lists, decides what is shown and stocks the workbench. Create then refuses, asks or makes, and
 * the system's OnItemsCreated leads to ShowCreated. Recipe and slots are read from the system each
 * time, so no copy here can fall behind.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// A crafting screen: lists what the player can use, and lays what he picks on the workbench. Recipe and slots belong to the crafting system; the lists
/// hold the player's own items, so their marks show wherever those are shown.
/// </summary>
internal abstract class BaseCraftingController : BaseController
{
    private const int MostNamed = 3;

    internal WorkbenchController _workbenchController = null!;

    [Inject] internal EquipService _equipService = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal ItemService _itemService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal InfoMessageController _infoMessageController = null!;
    [Controller] internal RewardsController _rewardsController = null!;

    /// <summary>Raised while the materials are still on the workbench.</summary>
    public event Action? OnCreated;

    public event Action? OnRefused;

    public ObservableProperty<List<EquipItem>> Equipment { get; } = new() { Value = [] };

    public ObservableProperty<List<MaterialItem>> Materials { get; } = new() { Value = [] };

    public ObservableProperty<List<CraftRecipeItem>> Recipes { get; } = new() { Value = [] };

    public ObservableProperty<bool> ShowEquipment { get; } = new();

    public ObservableProperty<bool> ShowMaterials { get; } = new();

    public ObservableProperty<bool> ShowRecipes { get; } = new();

    public ObservableProperty<bool> ShowNoResourcesInfo { get; } = new();

    public ObservableProperty<bool> CreateIsAvailable { get; } = new();

    public ObservableProperty<bool> CancelIsAvailable { get; } = new();

    /// <summary>
    /// The system's own property, so a binding follows the system directly.
    /// </summary>
    public ObservableProperty<bool> CanCreate => CraftingSystem.CanCreate;

    public ObservableProperty<PaymentData> CreatePrice { get; } = new();

    public Action CreateCommand => Create;

    public Action CancelCommand => Refresh;

    public Action RefreshItemsCommand => Refresh;

    public Action OnClosedViewCommand => CraftingSystem.ClearRecipe;

    public Action<BaseItem> HandleItemClickCommand => HandleItemClick;

    public abstract BaseCraftingSystem CraftingSystem { get; }

    protected virtual bool ClearRecipeAfterItemCreated => true;

    protected BaseCraftingRecipe? Recipe => CraftingSystem.WorkingRecipe.Value;

    /// <summary>What lies on the workbench and is not used up without a question.</summary>
    protected virtual IEnumerable<EquipItem> Missed => Pieces.Where(_equipService.IsEquiped);

    /// <summary>
    /// Empty slots and materials drop out in OfType. The query runs anew on each use and follows
    /// the slots as they are then.
    /// </summary>
    protected IEnumerable<EquipItem> Pieces => CraftingSystem.WorkbenchSlots.Value.Select(slot => slot.Content.Value).OfType<EquipItem>();

    /// <summary>The keys of that question, of its title, and of the answer that uses them up.</summary>
    protected virtual (string Text, string Title, string Answer) Question =>
        ("ui/use_up_worn", _itemService.CreateItem(Recipe!.Products[0])!.Title, "ui/use_up");

    private IEnumerable<BaseItem> Resources => Equipment.Value.Concat<BaseItem>(Materials.Value);

    protected override void Initialize()
    {
        var system = CraftingSystem;
        Listen(MarkPlaced, h => system.OnItemAddedToWorkbench += h, h => system.OnItemAddedToWorkbench -= h);
        Listen(MarkReleased, h => system.OnItemReleasedFromWorkbench += h, h => system.OnItemReleasedFromWorkbench -= h);
        Listen(ShowCreated, h => system.OnItemsCreated += h, h => system.OnItemsCreated -= h);
        // Taking an item off by its product does not pass through HandleItemClick, so the marks
        // are renewed from here.
        Listen(UpdateItemsValidity, h => _workbenchController.OnTakenBack += h, h => _workbenchController.OnTakenBack -= h);
        // Attached without Listen, so Deinitialize has to detach it.
        system.WorkingRecipe.OnValueChanged += WorkingRecipe_OnValueChanged;
        _workbenchController.SetCraftingSystem(system);
    }

    /// <summary>Cleans up, because the crafting system and the items outlive a scene that ends with a recipe on the workbench.</summary>
    protected override void Deinitialize()
    {
        // Detached first, so that clearing the recipe below does not rebuild the lists of a screen
        // that is ending.
        CraftingSystem.WorkingRecipe.OnValueChanged -= WorkingRecipe_OnValueChanged;
        ForgetValidity();
        if (Recipe is not null)
            CraftingSystem.ClearRecipe();
    }

    protected virtual void Refresh() => CraftingSystem.ClearRecipe();

    /// <summary>The player has seen what he made.</summary>
    protected virtual void Created(List<BaseItem> items) { }

    /// <summary>
    /// Missing materials are checked first, so the question about Missed pieces comes only when
    /// creating is possible. Two such pieces with the same title are named once.
    /// </summary>
    protected virtual void Create()
    {
        if (!CanCreate.Value)
            Refuse(BonusText.Fill(CraftingSystem.CantCreateInfo, string.Join(", ", FindMissing())));
        else if (Missed.Any())
            Ask([.. Missed.Select(piece => Localization.Get(piece.Title)).Distinct()]);
        else
            Make();
    }

    /// <summary>
    /// A plain press and the positive answer of the dialog both end here, so an override covers
    /// both.
    /// </summary>
    protected virtual void Make() => CraftingSystem.Create();

    protected void Refuse(string message)
    {
        _infoMessageController.ShowMessage(message);
        OnRefused?.Invoke();
    }

    /// <summary>
    /// Rarity rises within an ID, but level falls: of two equal pieces, level 9 stands before level
    /// 3.
    /// </summary>
    protected virtual List<EquipItem> SortEquipment(List<EquipItem> items) =>
        [.. items.OrderBy(item => item.ID).ThenBy(item => item.Rarity).ThenByDescending(item => item.Level)];

    protected virtual void HandleItemClick(BaseItem item)
    {
        var system = CraftingSystem;
        // A recipe item chooses its recipe even while another is at work; any other item starts
        // one only when there is none.
        if (Recipe is not { } recipe || item is CraftRecipeItem)
            system.UpdateRecipe(item, addItem: true, 0);
        else if (system.WorkbenchContains(item, out var index))
            system.TakeBack(index);
        else
        {
            if (recipe.Extendable)
                system.UpdateRecipe(item, addItem: true, 0);
            else
                system.MakeRoom(item);
            system.AddResources(item);
        }

        UpdateItemsValidity();
    }

    protected virtual void WorkingRecipe_OnValueChanged(BaseCraftingRecipe? recipe)
    {
        CreateIsAvailable.Value = recipe is not null;
        CancelIsAvailable.Value = false;
        // No recipe, or one without a price, shows as free.
        CreatePrice.Value = recipe?.CreatePrice is { } price ? new PaymentData(PaymentType.Product, price) : new PaymentData(PaymentType.Free);
        // The lists come first: UpdateView counts them, and Stock picks from them.
        RefreshLists();
        UpdateView();
        // A recipe that cannot be extended is stocked only onto an empty workbench, so what
        // already lies there is not added to.
        if (recipe is not null && (recipe.Extendable || CraftingSystem.WorkbenchIsEmpty()))
            Stock(recipe);
        // RefreshLists has cleared the old marks, so the new lists are marked last, against the
        // slots as stocked.
        UpdateItemsValidity();
    }

    /// <summary>Decides which lists are shown.</summary>
    protected virtual void UpdateView()
    {
        ShowRecipes.Value = Recipes.Value.Count > 0;
        ShowEquipment.Value = Equipment.Value.Count > 0;
        ShowMaterials.Value = Materials.Value.Count > 0;
        ShowNoResourcesInfo.Value = !ShowEquipment.Value && !ShowMaterials.Value;
    }

    /// <summary>
    /// An item is marked only when the recipe cannot be extended and no slot accepts it. Without a
    /// recipe the condition is false, which clears the marks.
    /// </summary>
    protected virtual void UpdateItemsValidity()
    {
        foreach (var item in Resources)
            item.InvalidForWorkbench.Value = Recipe is { Extendable: false } && !CraftingSystem.WorkbenchSlots.Value.Exists(slot => slot.IsValidContent(item));
    }

    private static void MarkPlaced(BaseItem item) => item.PlacedInWorkbench.Value = true;

    private static void MarkReleased(BaseItem item) => item.PlacedInWorkbench.Value = false;

    /// <summary>Clears the items' marks, or an item that leaves the lists would stay dark in the inventory.</summary>
    private void ForgetValidity()
    {
        foreach (var item in Resources)
            item.InvalidForWorkbench.Value = false;
    }

    private void RefreshLists()
    {
        // Has to run before the lists are replaced, since Resources reaches only the items now in
        // them.
        ForgetValidity();
        var owned = _inventoryService.Equipments.Value.Concat(_equipService.Slots.Values.OfType<EquipItem>());
        Equipment.Value = SortEquipment([.. owned.Where(CraftingSystem.IsSupported)]);
        Materials.Value = _inventoryService.Materials.Value.FindAll(CraftingSystem.IsSupported);
        Recipes.Value = CraftingSystem.Recipes.Value.FindAll(recipe => recipe.IsKnown(_inventoryService));
    }

    private void Stock(BaseCraftingRecipe recipe)
    {
        // The source goes on first, because the automatic filling looks only at slots that are
        // still empty.
        if (recipe is { UseSourceAsMaterial: true, Source: { } source })
            CraftingSystem.AddResources(source);
        if (CraftingSystem.AutoFillIsSupported)
            FillMaterials();
    }

    /// <summary>What the hero wears is taken last, and what has cost most upgrades late.</summary>
    private void FillMaterials()
    {
        // False sorts before true, so an unworn piece of level 9 is tried before a worn one of
        // level 1. Materials count as unworn.
        var resources = Resources.OrderBy(item => (item is EquipItem { IsEquiped.Value: true }, item.Level)).ToList();
        // Emptiness is tested as the loop reaches each slot, so one filled in the meantime is
        // passed over.
        foreach (var slot in CraftingSystem.WorkbenchSlots.Value.Where(slot => slot.IsEmpty))
        {
            // A slot that no item fits stays empty, and the loop goes on to the next.
            if (resources.Find(item => slot.IsValidContent(item) && CraftingSystem.CanAddResources(item)) is { } resource)
                CraftingSystem.AddResources(resource);
        }
    }

    private IEnumerable<string> FindMissing()
    {
        // A slot that is only partly filled counts as missing, too. Two slots that lack the same
        // material give its name once.
        var missing = CraftingSystem.WorkbenchSlots.Value.Where(slot => !slot.IsFull).Select(slot => _itemService.CreateItem(slot.RequiredItemStack.Value));
        return missing.OfType<BaseItem>().Select(item => Localization.Get(item.Title)).Distinct();
    }

    private void Ask(List<string> names)
    {
        var (text, title, answer) = Question;
        // Five names become the first three and an ellipsis; exactly three are listed without one.
        _windowManager.OpenDialog(
            BonusText.Fill(text, string.Join(", ", names.Take(MostNamed)) + (names.Count > MostNamed ? " \u2026" : "")),
            Dialog.ResultType.YesOrNo,
            Make,
            positiveText: Localization.Get(answer),
            negativeText: Localization.Get("ui/back"),
            title: Localization.Get(title),
            loses: Dialog.ButtonType.Positive);
    }

    /// <summary>The items are granted and saved by now: the popup only shows them.</summary>
    private void ShowCreated(List<BaseItem> items)
    {
        OnCreated?.Invoke();
        _rewardsController.Show(items.ConvertAll(item => new ItemStack(item).ToProductStack()), () => Created(items));
        // Comes after OnCreated, whose listeners still need the materials on the workbench.
        if (ClearRecipeAfterItemCreated)
            CraftingSystem.ClearRecipe();
    }
}
