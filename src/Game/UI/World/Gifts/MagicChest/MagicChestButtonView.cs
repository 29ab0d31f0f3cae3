/*
 * Switches the chest's button between its claiming and its waiting look; one bound flag drives
 * text, countdown and sprite, so they change together.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class MagicChestButtonView : BaseView
{
    internal required SceneObject _claimText;
    internal SceneObject? _countdown;
    internal required Image _image;
    internal required Sprite _normalSprite, _claimSprite;

    [Controller(localTransform: true)] internal MagicChestButtonController _controller = null!;

    protected override void Initialize() => Bind(_controller.ClaimIsAvailable, available =>
    {
        _claimText.Active = available;
        // A button without a countdown skips this step.
        _countdown?.Active = !available;
        _image.Sprite = available ? _claimSprite : _normalSprite;
    });
}
