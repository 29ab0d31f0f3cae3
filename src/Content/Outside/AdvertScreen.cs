using System.Globalization;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Shows the advert that is open: how long it still takes, and a button to skip it.</summary>
internal sealed class AdvertScreen : Component
{
    private AdvertPanel? _shown;
    private int _seconds;
    private float _length;

    internal required Node Panel { get; init; }

    internal required Image Ring { get; init; }

    internal required Label Left { get; init; }

    internal required Label Words { get; init; }

    internal required ButtonNode Skip { get; init; }

    protected override void WhenCreated()
    {
        Panel.Active = false;
        Skip.Control.Clicked = () => _shown?.Skip();
    }

    protected override void EachFrame()
    {
        var advert = (Outside.Adverts as PanelAdverts)?.Showing;
        if (advert != _shown)
            Begin(advert);
        if (advert is null)
            return;
        if (PlainAnswers.Declines)
            advert.Skip();
        Ring.Fill = advert.Left / _length;
        if (_seconds != (int)MathF.Ceiling(advert.Left))
            ShowSeconds(advert);
    }

    private void Begin(AdvertPanel? advert)
    {
        _shown = advert;
        Panel.Active = advert is not null;
        if (advert is null)
            return;
        _length = MathF.Max(advert.Left, 0.1f);
        Skip.Label.Text = Localization.Get("ui/skip");
        Words.Text = Localization.Get("ui/advert_lamp_oil");
        ShowSeconds(advert);
    }

    private void ShowSeconds(AdvertPanel advert)
    {
        _seconds = (int)MathF.Ceiling(advert.Left);
        var number = _seconds.ToString(CultureInfo.InvariantCulture);
        Left.Text = advert.Kind == AdvertKind.Rewarded
            ? Localization.Get("ui/advert_reward_in", new Dictionary<string, string> { ["{seconds}"] = number })
            : number;
    }
}
