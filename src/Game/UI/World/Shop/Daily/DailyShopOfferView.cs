namespace Quendal.UI;

internal sealed class DailyShopOfferView : ShopSlotView
{
    /// <summary>Shown on the price while it is an advert.</summary>
    internal required SceneObject _advertMark;

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.Price, price => _advertMark.Active = price is null);
    }
}
