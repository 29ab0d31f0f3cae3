using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroPageView : BaseView
{
    internal required HeroStatsInfoController _heroStats;
    internal required LocalizeText _name;
    internal HeroBadgeController? _badge;

    /// <summary>Called with whether there is something to do behind the button for upgrades, and behind the one for the other heroes.</summary>
    internal Action<bool>? _callToUpgrade, _callToHeroes;

    [Controller(localTransform: true)] internal HeroPageController _controller = null!;

    public void UI_ChangeHeroClick() => _controller.OnChangeHeroCommand();

    public void UI_UpgradeHeroClick() => _controller.OnUpgradeHeroCommand();

    public void UI_CraftingClick() => _controller.OnCraftingCommand();

    /// <summary>Badge and statistics follow their hero's upgrades by themselves.</summary>
    protected override void Initialize()
    {
        Listen(_controller.Hero, UpdateHero);
        Bind(_controller.CanUpgrade, can => _callToUpgrade?.Invoke(can));
        Bind(_controller.IsHeroWaiting, waits => _callToHeroes?.Invoke(waits));
    }

    protected override void Showing() => UpdateHero(_controller.Hero.Value);

    private void UpdateHero(Hero? hero)
    {
        _name.LocID = hero?.HeroData.Name ?? "";
        _badge?.SetHero(hero);
        _heroStats.SetHero(hero);
    }
}
