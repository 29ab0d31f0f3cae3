using Quendal.Meta;

namespace Quendal.UI;

/// <summary>An exclamation mark while any hero can be unlocked, otherwise an arrow while the selected one can be improved.</summary>
internal class HeroesBadgeController : BaseHeroBadgeController
{
    public override void Refresh()
    {
        if (_heroService.IsHeroWaiting.Value)
            State.Value = ShowState.ExcalationMark;
        else
            State.Value = _heroService.SelectedHero.Value is { } selected && CanImprove(selected) ? ShowState.Upgrade : ShowState.None;
    }
}
