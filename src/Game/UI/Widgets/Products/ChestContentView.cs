/*
 * Passes the chest and its possible contents from the controller to a thumbnail and a list each
 * time the window is shown.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class ChestContentView : BaseView
{
    internal required ItemThumbnailController _itemThumbnail;
    internal required ProductStacksController _productStacksController;

    [Controller] internal ChestContentController _controller = null!;

    protected override void Showed()
    {
        base.Showed();
        _itemThumbnail.SetData(_controller.Chest);
        // Must follow SetData, which writes the item's own icon.
        if (_controller.Picture is { } picture)
            _itemThumbnail.Icon.Value = picture;
        _productStacksController.SetData(_controller.Rewards);
    }
}
