/*
 * Hands the controller's count to the inherited rolling counter and binds the product's icon,
 * which the base does not receive.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class ProductCountView : RollingCountView
{
    internal Image? _icon;

    [Controller(localTransform: true)] internal ProductCountController _controller = null!;

    protected override ObservableProperty<int> Count => _controller.Count;

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.Icon, picture => _icon?.Sprite = picture);
    }
}
