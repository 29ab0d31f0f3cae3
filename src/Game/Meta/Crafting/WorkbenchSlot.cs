using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The place on a workbench for one material of the recipe.</summary>
internal sealed class WorkbenchSlot(ItemStack required)
{
    public ObservableProperty<ItemStack> RequiredItemStack { get; } = new() { Value = required };

    public ObservableProperty<BaseItem?> Content { get; } = new();

    public bool IsEmpty => Content.Value is null;

    public bool IsFull => Content.Value is { } item && item.Count >= RequiredItemStack.Value.Count;

    /// <summary>Count and level do not matter.</summary>
    public bool IsValidContent(BaseItem item) => Accepts(item.ID, item.Rarity);

    public bool IsValidContent(ItemStack stack) => Accepts(stack.ID, stack.Rarity);

    private bool Accepts(int id, ItemRarity rarity) => id == RequiredItemStack.Value.ID && rarity == RequiredItemStack.Value.Rarity;
}
