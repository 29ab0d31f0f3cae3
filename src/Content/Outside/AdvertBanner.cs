using Quendal.Core;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>A strip along the whole upper or lower edge while a banner is shown, exactly as high as the room that the screens leave for it.</summary>
internal sealed class AdvertBanner : Component
{
    private (Vector2 Screen, string Language) _shownFor;

    internal required Node Strip { get; init; }

    internal required Label Words { get; init; }

    protected override void WhenCreated() => Strip.Active = false;

    protected override void EachFrame()
    {
        var adverts = Outside.Adverts as PanelAdverts;
        var isShown = adverts is { IsBannerShown: true, Banner: not null };
        if (isShown == Strip.Active && _shownFor == (Screen.Size, Localization.CurrentLanguage))
            return;
        _shownFor = (Screen.Size, Localization.CurrentLanguage);
        Strip.Active = isShown;
        Strip.At(adverts?.Banner == BannerPosition.Bottom ? Anchor.BottomEdge : Anchor.TopEdge).Sized(0, SafeAreaBannerOffset.BannerHeight / Screen.Unit);
        Words.Text = Localization.Get("ui/advert_lamp_oil");
    }
}
