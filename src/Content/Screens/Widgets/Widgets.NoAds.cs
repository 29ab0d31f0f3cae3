using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    /// <summary>A button that leads to the offer which takes the adverts away; a tick once that is bought.</summary>
    public static Node NoAds()
    {
        var button = Kit.IconButton(Icons.NoNotices, Tones.Other).Tip("shop/no_ads");
        var bought = Kit.Disc(Tones.Yes, Icons.Tick).Free().At(Anchor.TopRight, 12, 12);
        var view = new NoAdsView { _noAds = [bought] };
        button.Control.Clicked = view.UI_NoAdsInfoClick;
        return Parts.Part("No adverts", [new NoAdsController { _offer = ShopCatalogue.NoAds }, view], button.Holding(bought).Over())
            .Sized(Sizes.Button, Sizes.Button);
    }
}
