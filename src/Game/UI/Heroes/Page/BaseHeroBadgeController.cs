using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A badge that depends on which heroes the player has, and on what he can pay for them.</summary>
internal abstract class BaseHeroBadgeController : BaseBadgeController
{
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal HeroTalentsService _heroTalentService = null!;
    [Inject] internal GearAdviser _adviser = null!;

    public abstract void Refresh();

    protected override void Initialize()
    {
        Listen((Hero _) => Refresh(), h => _heroService.OnHeroUnlocked += h, h => _heroService.OnHeroUnlocked -= h);
        Listen((Hero _) => Refresh(), h => _heroService.OnHeroUpgraded += h, h => _heroService.OnHeroUpgraded -= h);
        Listen((Talent _) => Refresh(), h => _heroTalentService.OnTalentUpgraded += h, h => _heroTalentService.OnTalentUpgraded -= h);
        Listen((ProductCountChangeArgs _) => Refresh(), h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
        Listen(Refresh, h => _adviser.OnChanged += h, h => _adviser.OnChanged -= h);
        Listen(_heroService.MaxHeroLevel, _ => Refresh());
        Listen(_heroService.SelectedHero, _ => Refresh());
        Refresh();
    }

    /// <summary>Whether the player can pay the hero's next level or a talent that helps him with the weapons he has.</summary>
    protected bool CanImprove(Hero hero) =>
        (_heroService.UpgradeIsAvailable(hero.HeroID) && _heroService.CanUpgrade(hero.HeroID, ignoreCurrency: false))
        || _heroTalentService.IsAnyTalentUpgradeAvailable(hero.HeroID, computePrice: true, _adviser.IsImprovement);
}
