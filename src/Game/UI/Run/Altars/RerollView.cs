using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Goes away once there is nothing left to reroll, and comes back when there is.</summary>
internal sealed class RerollView : BaseView
{
    internal required BaseRerollController _rerollController;
    internal required PaymentPriceController _price;

    /// <summary>Shows how many rerolls are left.</summary>
    internal required BaseBadgeController _count;

    /// <summary>Seen while the price is an advert.</summary>
    internal SceneObject? _noAdsMarker;

    public void UI_RerollClick() => _rerollController.RerollCommand();

    protected override void Initialize()
    {
        Listen(_rerollController.IsAvailable, available =>
        {
            if (available != IsShowed)
                SetActive(available);
        });
        Bind(_rerollController.Price, price =>
        {
            _price.SetPayment(price);
            _noAdsMarker?.Active = price.PaymentType == PaymentType.Ad;
        });
        Bind(_rerollController.AvailableCount, _count.ShowCount);
    }

    protected override void Showed()
    {
        _rerollController.RefreshCommand();
        base.Showed();
    }
}
