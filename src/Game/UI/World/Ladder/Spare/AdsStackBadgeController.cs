using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Calls to the notice board whenever its next reward can be taken.</summary>
internal sealed class AdsStackBadgeController() : FlagBadgeController(ShowState.ExcalationMark)
{
    [Inject] internal AdsStackService _adsStackService = null!;

    protected override ObservableProperty<bool> Flag => _adsStackService.ShowBadge;

    protected override bool IsOpen => _dungeonService.IsFinished(DungeonService.FirstDungeonID, 0);
}
