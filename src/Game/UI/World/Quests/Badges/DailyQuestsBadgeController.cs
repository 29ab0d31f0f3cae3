using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A badge while a daily quest or one of their chests can be claimed.</summary>
internal sealed class DailyQuestsBadgeController : BaseBadgeController
{
    [Inject] internal DailyQuestService _dailyQuestService = null!;
    [Inject] internal TownPlaces _townPlaces = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _dailyQuestService.OnChanged += h, h => _dailyQuestService.OnChanged -= h);
        Refresh();
    }

    private void Refresh() => ShowMark(_dailyQuestService.AnyReward && _townPlaces.IsOpen(TownPlace.DailyQuests));
}
