using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The button that opens the advert ladder. Beginners do not see it; in a run it is there only while a reward can be claimed right now.</summary>
internal sealed class AdsStackIconController : BaseController
{
    internal bool _isInRun;

    [Inject] internal AdsStackService _adsStackService = null!;
    [Inject] internal DungeonService _dungeonService = null!;

    public ObservableProperty<bool> ShowState { get; } = new();

    private bool IsAvailable => _dungeonService.IsFinished(DungeonService.FirstDungeonID, 0) && (!_isInRun || _adsStackService.ShowBadge.Value);

    protected override void Initialize()
    {
        Listen(_adsStackService.AnyRewardsAvailable, _ => Refresh());
        Listen(_adsStackService.ShowBadge, _ => Refresh());
        Refresh();
    }

    private void Refresh() => ShowState.Value = _adsStackService.AnyRewardsAvailable.Value && IsAvailable;
}
