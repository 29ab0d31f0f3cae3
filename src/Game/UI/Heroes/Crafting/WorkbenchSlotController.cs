using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One slot of a workbench: what it needs, and how much of that lies in it.</summary>
internal sealed class WorkbenchSlotController : BaseController
{
    private readonly Subscriptions _slotSubscriptions = new();

    public ObservableProperty<ItemStack?> Required { get; } = new();

    /// <summary>Null until the slot is full.</summary>
    public ObservableProperty<BaseItem?> Content { get; } = new();

    public ObservableProperty<int> Count { get; } = new();

    public void SetSlot(WorkbenchSlot? slot)
    {
        _slotSubscriptions.End();
        if (slot is null)
            return;
        _slotSubscriptions.Add(slot.RequiredItemStack, Required.SetValueLaudly);
        _slotSubscriptions.Add(slot.Content, _ => UpdateContent(slot));
        Required.SetValueLaudly(slot.RequiredItemStack.Value);
        UpdateContent(slot);
    }

    protected override void Deinitialize() => _slotSubscriptions.End();

    private void UpdateContent(WorkbenchSlot slot)
    {
        Content.Value = slot.IsFull ? slot.Content.Value : null;
        Count.Value = slot.Content.Value?.Count ?? 0;
    }
}
