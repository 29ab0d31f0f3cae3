using Quendal.Core;

namespace Quendal.Content;

/// <summary>A strip along the upper or lower edge while a banner is shown.</summary>
internal sealed class AdvertBanner : Component
{
    internal required Node Strip { get; init; }

    internal required Label Words { get; init; }

    protected override void WhenCreated() => Strip.Active = false;

    protected override void EachFrame()
    {
        var adverts = Outside.Adverts as PanelAdverts;
        var isShown = adverts is { IsBannerShown: true, Banner: not null };
        if (isShown == Strip.Active)
            return;
        Strip.Active = isShown;
        Strip.At(adverts?.Banner == BannerPosition.Top ? Anchor.Top : Anchor.Bottom);
        Words.Text = Localization.Get("ui/advert_lamp_oil");
    }
}
