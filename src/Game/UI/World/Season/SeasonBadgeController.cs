using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A badge while a season reward waits, but not before the player has been in the second dungeon.</summary>
internal sealed class SeasonBadgeController : BaseBadgeController
{
    [Inject] internal SeasonService _seasonService = null!;
    [Inject] internal DungeonService _dungeonService = null!;

    protected override void Initialize()
    {
        Listen(_seasonService.AnyToClaim, Refresh);
        Refresh(_seasonService.AnyToClaim.Value);
    }

    private void Refresh(bool anyToClaim) =>
        ShowMark(anyToClaim && _dungeonService.IsVisited(DungeonService.SecondDungeonID, 0));
}
