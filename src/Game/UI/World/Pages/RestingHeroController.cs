using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A place in the town where one of the heroes waits who are free but not chosen.</summary>
internal sealed class RestingHeroController : BaseController
{
    /// <summary>The first of them stands at place 0.</summary>
    internal required int _place;

    /// <summary>Called at once, and again whenever somebody else may stand here; with null for nobody.</summary>
    internal required Action<Hero?> _show;

    [Inject] internal HeroService _heroService = null!;

    protected override void Initialize()
    {
        Listen(_heroService.SelectedHero, _ => Refresh());
        Listen((Hero _) => Refresh(), h => _heroService.OnHeroUnlocked += h, h => _heroService.OnHeroUnlocked -= h);
        Refresh();
    }

    private void Refresh() => _show(_heroService.Heroes.Value
        .Where(hero => hero.HeroID != _heroService.SelectedHeroID && !_heroService.IsHeroLocked(hero.HeroID)).ElementAtOrDefault(_place));
}
