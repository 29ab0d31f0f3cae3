/*
 * Shows its mark while the service's ShowBadge is true and the first dungeon is finished; the
 * dungeon is looked up afresh at each refresh, which ShowBadge triggers.
 */
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class AdsStackBadgeController : BaseBadgeController
{
    [Inject] internal AdsStackService _adsStackService = null!;
    [Inject] internal DungeonService _dungeonService = null!;

    protected override void Initialize()
    {
        Listen(_adsStackService.ShowBadge, Refresh);
        Refresh(_adsStackService.ShowBadge.Value);
    }

    private void Refresh(bool canClaim) =>
        ShowMark(canClaim && _dungeonService.IsFinished(DungeonService.FirstDungeonID, 0));
}
