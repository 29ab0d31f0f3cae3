/*
 * Passes the upgrade click to the controller, and lets the button react only while an upgrade is
 * available.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroUpgradeView : BaseView
{
    internal Button? _upgradeButton;

    [Controller(localTransform: true)] internal HeroUpgradeController _controller = null!;

    public void UI_UpgradeClick() => _controller.OnUpgradeCommand();

    protected override void Initialize() => Bind(_controller.UpgradeIsAvailable, isAvailable => _upgradeButton?.Interactable = isAvailable);
}
