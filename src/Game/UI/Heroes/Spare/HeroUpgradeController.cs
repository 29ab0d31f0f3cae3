/*
 * Shows the cost of a hero's next level and sells it. SetHero chooses the hero and publishes his
 * state; Upgrade checks, pays, raises the level, saves and publishes again.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A small widget that sells a hero's next level.</summary>
internal sealed class HeroUpgradeController : BaseController
{
    internal required ProductStackController _costsController;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;

    private Hero? _hero;

    public ObservableProperty<bool> UpgradeIsAvailable { get; } = new();
    public Action OnUpgradeCommand => Upgrade;

    public void SetHero(Hero hero)
    {
        _hero = hero;
        Refresh(hero.HeroID);
    }

    private void Refresh(int heroID)
    {
        UpgradeIsAvailable.Value = _heroService.UpgradeIsAvailable(heroID);
        // With no costs at all the stack gets the default value.
        _costsController.SetProductStack(_heroService.GetUpgradeCosts(heroID).FirstOrDefault());
        // Currency counts here, so a hero whose upgrade is available may still be marked as
        // missing something.
        _costsController.Missing.Value = !_heroService.CanUpgrade(heroID, ignoreCurrency: false);
    }

    private void Upgrade()
    {
        // The order matters: TryPay comes last, so nothing is paid without a hero or an available
        // upgrade.
        if (_hero is not { HeroID: var id } || !_heroService.UpgradeIsAvailable(id) || !_productService.TryPay(_heroService.GetUpgradeCosts(id)))
            return;
        _heroService.Upgrade(id);
        SaveSystem.Save();
        Refresh(id);
    }
}
