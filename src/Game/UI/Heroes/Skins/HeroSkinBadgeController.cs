using Quendal.Data;

namespace Quendal.UI;

/// <summary>An exclamation mark on a locked skin that can be paid, once its hero is unlocked.</summary>
internal sealed class HeroSkinBadgeController : BaseHeroBadgeController
{
    private HeroSkin? _skin;

    public void SetHeroSkin(HeroSkin? skin)
    {
        Preinitialize();
        _skin = skin;
        Refresh();
    }

    /// <summary>A skin is a product, so its unlock comes here as a changed count.</summary>
    public override void Refresh()
    {
        if (_skin is not { HeroID: var hero, SkinID: var skin })
            return;
        var isOnSale = !_heroService.IsHeroLocked(hero) && _heroService.IsHeroSkinLocked(hero, skin);
        ShowMark(isOnSale && _heroService.CanUnlockSkin(hero, skin));
    }
}
