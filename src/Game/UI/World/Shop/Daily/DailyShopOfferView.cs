namespace Quendal.UI;

internal sealed class DailyShopOfferView : ShopSlotView
{
    /// <summary>On the price while an advert is all it asks.</summary>
    internal required SceneObject _advertMark;

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.Price, price => _advertMark.Active = price is null);
    }
}
