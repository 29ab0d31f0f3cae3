using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The small picture of a bundle, with the time that it has left.</summary>
internal sealed class ShopOfferThumbnailController : BaseController
{
    [Inject] internal ShopService _shopService = null!;

    public ObservableProperty<AssetRef<Template>> Thumbnail { get; } = new();

    /// <summary>The key of the offer's name.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<DateTime> EndOfCountdown { get; } = new();

    public ObservableProperty<bool> ShowCountdown { get; } = new();

    /// <summary>Whether it is a gift that the player can take now.</summary>
    public ObservableProperty<bool> CanClaim { get; } = new();

    public void SetData(ShopOffer offer)
    {
        CanClaim.Value = (offer.IAP is { IsAvailable: true, IAPID: "" } && _shopService.AnyIAPPurchased) || _shopService.CountGifts([offer]) > 0;
        (Thumbnail.Value, Title.Value) = (offer.Thumbnail, offer.Title);
        if (offer.IsTimeLimitedOffer)
            EndOfCountdown.Value = _shopService.ExpireAt(offer, _shopService.GetMainInteraction(offer));
        ShowCountdown.Value = offer.IsTimeLimitedOffer;
    }
}
