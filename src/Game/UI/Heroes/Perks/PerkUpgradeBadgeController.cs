using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>An arrow on the perks' tab while a rank can be bought.</summary>
internal sealed class PerkUpgradeBadgeController : BaseBadgeController
{
    internal required FooterMenuButton _footerButton;

    [Inject] internal PlayerPerksService _perkService = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _footerButton.OnLockedChanged += h, h => _footerButton.OnLockedChanged -= h);
        Listen(Refresh, h => _perkService.OnChanged += h, h => _perkService.OnChanged -= h);
        Refresh();
    }

    private void Refresh() => ShowMark(!_footerButton._locked && _perkService.IsAnyUpgrade(), ShowState.Upgrade);
}
