using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Sells a locked hero, who is then the selected one.</summary>
internal sealed class HeroUnlockController : BaseController
{
    internal required PaymentPriceController _priceController;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;

    private Hero? _hero;

    public ObservableProperty<bool> ClaimIsAvailable { get; } = new();
    public Action OnUnlockCommand => Unlock;

    public void SetHero(Hero hero)
    {
        _hero = hero;
        Refresh(hero.HeroID);
    }

    /// <summary>The price button checks by itself whether the player has enough cards.</summary>
    private void Refresh(int heroID)
    {
        ClaimIsAvailable.Value = _heroService.UnlockIsAvailable(heroID);
        _priceController.SetProductPayment(_heroService.GetUnlockCosts(heroID)[0]);
        _priceController.IsPaymentAvailable = ClaimIsAvailable.Value;
    }

    private void Unlock()
    {
        if (_hero is not { HeroID: var id } || !_heroService.UnlockIsAvailable(id) || !_productService.TryPay(_heroService.GetUnlockCosts(id)))
            return;
        _heroService.Unlock(id);
        _heroService.SelectHero(id);
        SaveSystem.Save();
        Refresh(id);
    }
}
