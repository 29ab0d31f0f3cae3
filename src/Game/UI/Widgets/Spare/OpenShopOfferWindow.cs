using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>For a button that leads to one offer of the shop.</summary>
internal sealed class OpenShopOfferWindow : Component
{
    internal required ShopOffer _offer;

    public void Open() => Workflow.Instance.ControllerLocator.Get<ShopOfferDetailController>()?.Open(_offer);
}
