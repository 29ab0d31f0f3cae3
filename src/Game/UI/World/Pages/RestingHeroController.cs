using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A hero who waits in the town while another one is chosen.</summary>
internal sealed class RestingHeroController : BaseController
{
    internal required int _heroID;

    /// <summary>Called at once, and again whenever he comes or goes.</summary>
    internal required Action<bool> _show;

    [Inject] internal HeroService _heroService = null!;

    protected override void Initialize()
    {
        Listen(_heroService.SelectedHero, _ => Refresh());
        Listen((Hero _) => Refresh(), h => _heroService.OnHeroUnlocked += h, h => _heroService.OnHeroUnlocked -= h);
        Refresh();
    }

    private void Refresh() => _show(_heroService.SelectedHeroID != _heroID && !_heroService.IsHeroLocked(_heroID));
}
