using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>An arrow on the perks' tab, and on other ways there, while a rank can be bought.</summary>
internal sealed class PerkUpgradeBadgeController : BaseBadgeController
{
    /// <summary>The tab, for its own badge.</summary>
    internal FooterMenuButton? _footerButton;

    [Inject] internal PlayerPerksService _perkService = null!;

    protected override void Initialize()
    {
        if (_footerButton is { } tab)
            Listen(Refresh, h => tab.OnLockedChanged += h, h => tab.OnLockedChanged -= h);
        Listen(Refresh, h => _perkService.OnChanged += h, h => _perkService.OnChanged -= h);
        Refresh();
    }

    private void Refresh() => ShowMark(_footerButton is not { _locked: true } && _perkService.IsAnyUpgrade(), ShowState.Upgrade);
}
