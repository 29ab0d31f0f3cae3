using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Marks a new booster, but not before the player has won the second dungeon.</summary>
internal sealed class BoosterHubBadgeController : BaseBadgeController
{
    [Inject] internal BoosterService _boosterService = null!;
    [Inject] internal DungeonService _dungeonService = null!;

    protected override void Initialize()
    {
        Listen(_boosterService.ShowBadge, Refresh);
        Refresh(_boosterService.ShowBadge.Value);
    }

    private void Refresh(bool isNew) => ShowMark(isNew && _dungeonService.IsFinished(DungeonService.SecondDungeonID, 0), ShowState.New);
}
