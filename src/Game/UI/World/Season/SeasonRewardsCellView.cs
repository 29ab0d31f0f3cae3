/*
 * Draws one reward cell and sends its click to the controller, which either claims the reward or
 * calls back through ShowContentDetail to have the thumbnail open its details.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class SeasonRewardsCellView : BaseView
{
    internal required ItemThumbnailController _itemThumbnail;

    /// <summary>Hidden on a level that has nothing on this track.</summary>
    internal required SceneObject _product;

    internal required Action<SeasonRewardsCellState> _state;

    [Controller(localTransform: true)] internal SeasonRewardsCellController _controller = null!;

    public void UI_Click() => _controller.ClickCommand();

    protected override void Initialize()
    {
        _itemThumbnail.ViewOnlyDetail = true;
        // Goes through the thumbnail's own click, so the details come from there and not from this
        // view.
        _controller.ShowContentDetail = () => _itemThumbnail.ClickCommand?.Invoke();
        Bind(_controller.State, _state);
        Bind(_controller.Content, stack =>
        {
            _itemThumbnail.SetStack(stack);
            _product.Active = stack is not null;
        });
    }
}
