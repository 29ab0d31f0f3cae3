/*
 * Shows one workbench slot from its controller's observables. The required stack gives a picture
 * and the counter's "max", the count gives "current", and the content decides which of the two
 * thumbnails is seen and the counter's colour.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class WorkbenchSlotView : BaseView
{
    /// <summary>Takes the place of <see cref="_requiredThumbnail"/> once the slot is full.</summary>
    internal required ItemThumbnailController _contentThumbnail;

    internal required ItemThumbnailController _requiredThumbnail;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _counter;

    internal required Color _fullColor;
    internal required Color _missingColor;

    [Controller(localTransform: true)] internal WorkbenchSlotController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Required, UpdateRequired);
        Bind(_controller.Content, UpdateContent);
        Bind(_controller.Count, count => _counter.SetParam("current", TextFormat.Number(count)));
    }

    private void UpdateRequired(ItemStack? stack)
    {
        _requiredThumbnail.SetStack(stack);
        _counter.SetParam("max", TextFormat.Number(stack?.Count ?? 0));
    }

    /// <summary>
    /// Null also stands for a partly filled slot: with 3 of 5 pieces the controller gives no
    /// content but a count of 3, so the required thumbnail stays and the counter takes the missing
    /// colour.
    /// </summary>
    private void UpdateContent(BaseItem? item)
    {
        _contentThumbnail.SetData(item);
        _contentThumbnail.Object.Active = item is not null;
        _requiredThumbnail.Object.Active = item is null;
        _counter.Text?.Color = item is null ? _missingColor : _fullColor;
    }
}
