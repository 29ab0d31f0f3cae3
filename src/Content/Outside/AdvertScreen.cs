using System.Globalization;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Shows the advert that is open: how long until it brings its reward, and a button that closes it.</summary>
internal sealed class AdvertScreen : Component
{
    private AdvertPanel? _shown;
    private int _seconds;
    private float _length;

    internal required Node Panel { get; init; }

    internal required Image Ring { get; init; }

    internal required Label Left { get; init; }

    internal required Label Words { get; init; }

    internal required ButtonNode Close { get; init; }

    protected override void WhenCreated()
    {
        Panel.Active = false;
        Close.Control.Clicked = () => _shown?.Close();
    }

    protected override void EachFrame()
    {
        var advert = (Outside.Adverts as PanelAdverts)?.Showing;
        if (advert != _shown)
            Begin(advert);
        if (advert is null)
            return;
        if (PlainAnswers.Declines || (PlainAnswers.Agrees && advert.Left <= 0))
            advert.Close();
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
        Words.Text = Localization.Get("ui/advert_lamp_oil");
        ShowSeconds(advert);
    }

    private void ShowSeconds(AdvertPanel advert)
    {
        _seconds = (int)MathF.Ceiling(advert.Left);
        var waitsForReward = advert.Kind == AdvertKind.Rewarded && _seconds > 0;
        Left.Text = waitsForReward
            ? Localization.Get("ui/advert_reward_in", new Dictionary<string, string> { ["{seconds}"] = _seconds.ToString(CultureInfo.InvariantCulture) })
            : "";
        Close.Label.Text = Localization.Get(waitsForReward ? "ui/skip" : advert.Kind == AdvertKind.Rewarded ? "ui/claim" : "ui/close");
    }
}
