using Quendal.Core;

namespace Quendal.UI;

internal sealed class DungeonShopOfferView : ShopSlotView
{
    /// <summary>With the parameter "value"; a single purchase that is left needs no counter.</summary>
    internal required LocalizeText _counter;

    internal required SceneObject _counterParent;

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.AvailablePurchaseCount, left =>
        {
            _counter.SetParam("value", TextFormat.Number(left));
            _counterParent.Active = left > 1;
        });
    }
}
