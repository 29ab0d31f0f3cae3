using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>How many entries into a challenge dungeon are left today.</summary>
internal sealed class EnterChallengeDungeonBadgeController : BaseBadgeController
{
    [Inject] internal ChallengeDungeonService _challengeDungeonService = null!;

    private ChallengeDungeonData? _dungeonData;

    public void SetData(ChallengeDungeonData dungeon)
    {
        Preinitialize();
        _dungeonData = dungeon;
        Refresh(dungeon);
    }

    protected override void Initialize() => Listen(Refresh, h => _challengeDungeonService.OnChanged += h, h => _challengeDungeonService.OnChanged -= h);

    private void Refresh(ChallengeDungeonData changed)
    {
        if (changed == _dungeonData)
            ShowCount(changed.EntriesLimit - _challengeDungeonService.GetEntries(changed));
    }
}
