using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// A workbench: picking an item sets up a recipe with a slot for each material, and once all slots are full <see cref="Create"/> turns them into the products.
/// Nothing on it is taken from the player before that, so nothing of it is saved.
/// </summary>
internal abstract partial class BaseCraftingSystem
{
    public event Action<BaseItem>? OnItemAddedToWorkbench;

    public event Action<BaseItem>? OnItemReleasedFromWorkbench;

    public ObservableProperty<BaseCraftingRecipe?> WorkingRecipe { get; } = new();

    public ObservableProperty<List<WorkbenchSlot>> WorkbenchSlots { get; } = new() { Value = [] };

    /// <summary>The recipe book; empty for systems that work on the player's equipment.</summary>
    public ObservableProperty<List<CraftRecipeItem>> Recipes { get; } = new() { Value = [] };

    public ObservableProperty<bool> CanCreate { get; } = new();

    /// <summary>Something is waiting at this workbench.</summary>
    public ObservableProperty<bool> ShowBadge { get; } = new();

    /// <summary>Screens fill the empty slots from the player's items.</summary>
    public abstract bool AutoFillIsSupported { get; }

    /// <summary>Every update of the recipe starts with an empty workbench.</summary>
    public abstract bool ClearWorbenchDuringUpdateRecipe { get; }

    /// <summary>The key of the text that explains a refusal.</summary>
    public virtual string CantCreateInfo => "crafting/cant_create_info";

    protected List<WorkbenchSlot> Slots => WorkbenchSlots.Value;

    /// <summary>The recipe for a picked item, or null. Only an extendable recipe reads <paramref name="addItem"/> and <paramref name="removeAt"/>.</summary>
    public abstract BaseCraftingRecipe? GetOrUpdateRecipe(BaseItem item, bool addItem, int removeAt);

    /// <summary>Sets the workbench up for a picked item; an item that gives no recipe clears it.</summary>
    public virtual void UpdateRecipe(BaseItem? item, bool addItem, int removeAt)
    {
        if (item is null || GetOrUpdateRecipe(item, addItem, removeAt) is not { } recipe)
        {
            ClearRecipe();
            return;
        }

        if (ClearWorbenchDuringUpdateRecipe)
            RemoveSlots([.. Slots]);
        FitSlotsTo(recipe.Materials);
        WorkbenchRecipeUpdated(recipe);
        WorkbenchSlots.NotifyChange();
        WorkingRecipe.SetValueLaudly(recipe);
        Validate();
    }

    public virtual void ClearRecipe()
    {
        WorkingRecipe.SetValueLaudly(null);
        CanCreate.Value = false;
        RemoveSlots([.. Slots]);
        WorkbenchSlots.NotifyChange();
    }

    public virtual bool WorkbenchContains(BaseItem item, out int index)
    {
        var found = Slots.FindIndex(slot => slot.Content.Value == item);
        index = Math.Max(found, 0);
        return found >= 0;
    }

    /// <summary>False without slots: only a workbench that waits for materials is empty.</summary>
    public bool WorkbenchIsEmpty() => Slots.Count > 0 && Slots.TrueForAll(slot => slot.IsEmpty);

    public virtual bool CanAddResources(BaseItem item) => !WorkbenchContains(item, out _) && (Slots.Count == 0 || FreeSlotFor(item) is not null);

    /// <summary>Puts the item into the first empty slot that accepts it, if there is one.</summary>
    public virtual void AddResources(BaseItem item)
    {
        if (WorkingRecipe.Value is not null && FreeSlotFor(item) is { } slot)
        {
            slot.Content.Value = item;
            OnItemAddedToWorkbench?.Invoke(item);
        }

        Validate();
    }

    /// <summary>Where no slot is free for the item, what has lain there longest gives way to it, but for what the player began with.</summary>
    public void MakeRoom(BaseItem item)
    {
        var slots = Slots.FindAll(slot => slot.IsValidContent(item));
        if (slots.Count == 0 || slots.Exists(slot => slot.IsEmpty))
            return;
        if (slots.Count > 1)
            slots.RemoveAt(0);
        Release(slots[0]);
        foreach (var (slot, next) in slots.Zip(slots.Skip(1)))
            (slot.Content.Value, next.Content.Value) = (next.Content.Value, null);
    }

    /// <summary>Taking the last item off clears the recipe.</summary>
    public virtual void ClearSlot(int index)
    {
        Release(Slots[index]);
        if (WorkbenchIsEmpty())
            ClearRecipe();
        else
            Validate();
    }

    /// <summary>Clears the slot, and takes its item out of an extendable recipe too: what it would have given must go with it.</summary>
    public void TakeBack(int index)
    {
        var item = Slots[index].Content.Value;
        ClearSlot(index);
        if (item is not null && WorkingRecipe.Value is { Extendable: true })
            UpdateRecipe(item, addItem: false, index);
    }

    /// <summary>Whether screens list the item for this workbench.</summary>
    public virtual bool IsSupported(BaseItem? item) => item is not null;

    public virtual void Validate()
    {
        var affordable = WorkingRecipe.Value?.CreatePrice is not { } price || Get<ProductService>().CanPay([price]);
        CanCreate.SetValueLaudly(affordable && Slots.TrueForAll(slot => slot.IsFull));
    }

    /// <summary>Runs before the listeners hear of the new recipe.</summary>
    protected virtual void WorkbenchRecipeUpdated(BaseCraftingRecipe recipe)
    {
    }

    private static T Get<T>() => Workflow.CurrentServices.Get<T>()!;

    private WorkbenchSlot? FreeSlotFor(BaseItem item) => Slots.Find(slot => slot.IsEmpty && slot.IsValidContent(item));

    /// <summary>Slots that the materials still need stay as they are, with what they hold; the missing ones are appended.</summary>
    private void FitSlotsTo(List<ItemStack> materials)
    {
        List<ItemStack> pending = [.. materials];
        var backwards = Enumerable.Reverse(Slots).ToList();
        backwards.RemoveAll(slot => slot.Content.Value is { Count: > 0 } item && TakePending(material => material.Item == item));
        backwards.RemoveAll(slot => slot.Content.Value is not { Count: <= 0 } && TakePending(slot.RequiredItemStack.Value.Equals));
        RemoveSlots(backwards);
        Slots.AddRange(pending.Select(material => new WorkbenchSlot(material)));

        bool TakePending(Predicate<ItemStack> match)
        {
            var index = pending.FindIndex(match);
            if (index >= 0)
                pending.RemoveAt(index);
            return index >= 0;
        }
    }

    private void RemoveSlots(List<WorkbenchSlot> slots)
    {
        slots.ForEach(Release);
        Slots.RemoveAll(slots.Contains);
    }

    private void Release(WorkbenchSlot slot)
    {
        if (slot.Content.Value is not { } item)
            return;
        OnItemReleasedFromWorkbench?.Invoke(item);
        slot.Content.Value = null;
    }
}

/// <summary>A workbench whose recipes are all of one class.</summary>
internal abstract class BaseCraftingSystem<T> : BaseCraftingSystem where T : BaseCraftingRecipe
{
    protected T? Recipe => WorkingRecipe.Value as T;
}
