using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Quests;

/// <summary>Counts purchases of the offer at the requested place in the shop's list, however they are paid.</summary>
[SheetClass]
internal sealed class PurchaseOfferQuestConditionHandler : ServiceQuestConditionHandler<ShopService>
{
    public override string RequestedObject => Services.Get<ShopService>()?.GetOffer(RequestedID)?.Title ?? "";

    protected override void Subscribe(ShopService service) => service.OnPurchased += Count;

    protected override void Unsubscribe(ShopService service) => service.OnPurchased -= Count;

    private void Count(ShopOffer offer, PayType payType)
    {
        if (Services.Get<ShopService>()?.GetOfferIndex(offer) == RequestedID)
            Add(1);
    }
}
