using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The badge of one hero: an exclamation mark while he or one of his skins can be unlocked, otherwise an arrow while he can be improved.</summary>
internal sealed class HeroBadgeController : BaseHeroBadgeController
{
    internal bool _ignoreSkins;

    private Hero? _hero;

    public void SetHero(Hero? hero)
    {
        Preinitialize();
        _hero = hero;
        Refresh();
    }

    public override void Refresh()
    {
        if (_hero is not { } hero)
            return;
        if (_heroService.IsHeroLocked(hero.HeroID))
            State.Value = _heroService.CanUnlock(hero.HeroID) ? ShowState.ExcalationMark : ShowState.None;
        else if (!_ignoreSkins && _heroService.AnyHeroSkinUnlockAvailable(hero.HeroID, computePrice: true))
            State.Value = ShowState.ExcalationMark;
        else
            State.Value = CanImprove(hero) ? ShowState.Upgrade : ShowState.None;
    }
}
