/*
 * Takes the season's end from the season service at the start, and again whenever the service
 * reports a changed season.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class EndOfSeasonCountdownController : BaseCountdownController
{
    [Inject] internal SeasonService _seasonService = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _seasonService.OnSeasonChanged += h, (Action h) => _seasonService.OnSeasonChanged -= h);
        Refresh();
    }

    private void Refresh() => Set(_seasonService.GetEndOfSeason());
}
