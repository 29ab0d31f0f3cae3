using Quendal.Core;

namespace Quendal.UI;

/// <summary>Goes away once there is nothing left to reroll, and comes back when there is.</summary>
internal sealed class RerollView : BaseView
{
    internal required BaseRerollController _rerollController;
    internal required PaymentPriceController _price;

    /// <summary>How many are left.</summary>
    internal required Label _count;

    public void UI_RerollClick() => _rerollController.RerollCommand?.Invoke();

    protected override void Initialize()
    {
        Listen(_rerollController.IsAvailable, available =>
        {
            if (available != IsShowed)
                SetActive(available);
        });
        Bind(_rerollController.Price, price => _price.SetPayment(price));
        Bind(_rerollController.AvailableCount, count => _count.Text = TextFormat.Number(count));
    }

    protected override void Showed()
    {
        _rerollController.RefreshCommand?.Invoke();
        base.Showed();
    }
}
