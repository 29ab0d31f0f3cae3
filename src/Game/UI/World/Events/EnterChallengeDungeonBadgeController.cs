/*
 * Subtracts the entries the service has counted for one dungeon from that dungeon's limit and
 * shows the rest on the badge. The dungeon arrives through SetData; after that, OnChanged leads to
 * the same Refresh.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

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
        // Changes to other dungeons end here, as does any change that comes before SetData, while
        // the field is still null.
        if (changed != _dungeonData)
            return;
        // With a limit of 3, two entries leave 1 and the badge shows it; a third leaves 0, which
        // hides the badge with Count still at 1.
        var left = changed.EntriesLimit - _challengeDungeonService.GetEntries(changed);

        // the last number stays while the badge goes
        if (left > 0)
            Count.Value = left;
        ShowMark(left > 0, ShowState.Count);
    }
}
