/*
 * Offers one skin for sale and carries the purchase through. SetHeroSkin chooses the skin and must
 * come before the command is used; Refresh then publishes availability and price, and Unlock pays,
 * unlocks, selects, saves and refreshes.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Sells a locked skin, which its hero then wears.</summary>
internal sealed class HeroSkinUnlockController : BaseController
{
    internal SceneObject? _lock;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;

    private int _heroID, _skinID;

    public event Action? OnUnlocked;

    public ObservableProperty<bool> ClaimIsAvailable { get; } = new();
    public ObservableProperty<PaymentData> Price { get; } = new();
    public Action OnUnlockCommand => Unlock;

    public void SetHeroSkin(int heroID, int skinID)
    {
        (_heroID, _skinID) = (heroID, skinID);
        Refresh();
    }

    private void Refresh()
    {
        ClaimIsAvailable.Value = _heroService.UnlockSkinIsAvailable(_heroID, _skinID);
        // The price shown is the first cost of the list, which must therefore hold at least one.
        Price.Value = new PaymentData(PaymentType.Product, _heroService.GetUnlockSkinCosts(_heroID, _skinID)[0]);
        _lock?.Active = ClaimIsAvailable.Value;
    }

    private void Unlock()
    {
        // Availability is asked again at the click, and before TryPay, so nothing is paid for a
        // skin that cannot be unlocked.
        if (!_heroService.UnlockSkinIsAvailable(_heroID, _skinID) || !_productService.TryPay(_heroService.GetUnlockSkinCosts(_heroID, _skinID)))
            return;
        _heroService.UnlockSkin(_heroID, _skinID);
        _heroService.SelectHeroSkin(_heroID, _skinID);
        // Saved after payment, unlock and selection, so this save covers the whole deal.
        SaveSystem.Save();
        Refresh();
        OnUnlocked?.Invoke();
    }
}
