/*
 * Fills the popup's card from PowerupID when shown; an ID set later does not reach the open card.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class PowerupDetailView : BaseView
{
    internal required PowerUpController _powerup;

    [Controller(localTransform: true)] internal PowerupDetailController _controller = null!;

    protected override void Showed()
    {
        base.Showed();
        _powerup.SetData(_controller.PowerupID.Value);
    }
}
