using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Counts down to the next day's quests, offers and adverts.</summary>
internal class DailyResetCountdownController : BaseCountdownController
{
    [Inject] internal TimeService _timeService = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _timeService.OnReseted += h, (Action h) => _timeService.OnReseted -= h);
        Refresh();
    }

    private void Refresh() => Set(_timeService.GetNextDailyReset());
}
