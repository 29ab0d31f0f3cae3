using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// A badge while a challenge dungeon can be entered for free, or for a pass that the player owns. Nothing calls him to an advert, but whoever sees none
/// enters for free there, too.
/// </summary>
internal sealed class EventsTabBadgeController : BaseBadgeController
{
    internal required FooterMenuButton _footerMenuButton;

    [Inject] internal ChallengeDungeonService _challengeDungeonService = null!;
    [Inject] internal NoAdsService _noAdsService = null!;

    protected override void Initialize()
    {
        Listen((ChallengeDungeonData _) => Refresh(), h => _challengeDungeonService.OnChanged += h, h => _challengeDungeonService.OnChanged -= h);
        Listen(_challengeDungeonService.ActiveDungeons, _ => Refresh());
        Listen(_noAdsService.IsActive, _ => Refresh());
        Listen(Refresh, h => _footerMenuButton.OnLockedChanged += h, h => _footerMenuButton.OnLockedChanged -= h);
        Refresh();
    }

    private void Refresh()
    {
        var waits = _challengeDungeonService.ActiveDungeons.Value.Exists(
            open => (!open.AdsEntries || _noAdsService.IsActive.Value) && _challengeDungeonService.CanEnter(open, onlyFreeOrAlternativePrice: true));
        ShowMark(waits && !_footerMenuButton._locked);
    }
}
