/*
 * Hands the season service's own level properties to SeasonLevelsView, so there is no copy to keep
 * in step.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The markers along the season's track.</summary>
internal sealed class SeasonLevelsController : BaseController
{
    [Inject] internal SeasonService _seasonService = null!;

    public ObservableProperty<int> CurrentLevel => _seasonService.CurrentLevel;
    public ObservableProperty<int> MaxLevel => _seasonService.MaxLevel;
}
