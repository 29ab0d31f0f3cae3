using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A reward of the season waits. Newcomers are left alone until they have been in the second dungeon.</summary>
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
        State.Value = anyToClaim && _dungeonService.IsVisited(DungeonService.SecondDungeonID, 0) ? ShowState.ExcalationMark : ShowState.None;
}
