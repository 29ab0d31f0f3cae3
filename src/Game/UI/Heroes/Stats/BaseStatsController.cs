using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A screen that adds up the lasting bonuses, those that the hero takes into every run.</summary>
internal abstract class BaseStatsController : BaseController
{
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal GearAdviser _adviser = null!;

    protected HeroStats Stats => _adviser.Stats;
}
