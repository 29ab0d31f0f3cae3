using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The mouse's other button puts on the piece under it, or takes it off, if that lies on the same page. While the hand leads a new player there is no shortcut.
/// </summary>
internal sealed class WearByRightClick : Component
{
    protected override void EachFrame()
    {
        if (!Pointer.SecondaryWentDown || CanvasInput.Hovered?.Object.GetAbove<ItemThumbnailController>() is not { Item: EquipItem item } tile
            || tile.Object.GetAbove<WearByRightClick>() != this || Workflow.Instance.DIContainer.Get<TutorialService>() is { CurrentPart: not null })
            return;
        Workflow.Instance.ControllerLocator.Get<InventoryItemDetailController>()?.Wear(item);
    }
}
