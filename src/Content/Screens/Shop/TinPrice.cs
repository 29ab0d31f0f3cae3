using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A price in play money is grey while it cannot be paid, as prices in coins are. A press still tells how much is missing.</summary>
internal sealed class TinPrice : Component
{
    internal required ShopOfferController Offer { get; init; }

    internal required PaymentPriceController Price { get; init; }

    internal required KeyButton Button { get; init; }

    protected override void EachFrame()
    {
        if (Price.PaymentType.Value != PaymentType.IAP || Outside.Store is not SimulatedStore store)
            return;
        if (store.Find(Offer.Offer?.IAP.IAPID ?? "") is not { } product)
            return;
        var tone = store.Credit.Covers(product) ? Tones.Yes : Tones.Locked;
        if (Button.Tone != tone)
            Button.Tone = tone;
    }
}
