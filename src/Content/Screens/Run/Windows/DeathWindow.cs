using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The hero lies on the floor, and can get up again while his lamp burns. Where notices are read, that is five seconds, unless he asks it to wait.
/// </summary>
internal static class DeathWindow
{
    public static Node Build()
    {
        var isTimed = GuildNotices.BringClocks;
        var advert = Widgets.Price(null, 460, Sizes.LargeButton, "ui/get_up");
        var gems = isTimed ? Widgets.Price(null, 220, Sizes.LargeButton) : Widgets.Price(null, 300, Sizes.Button, "ui/get_up");
        var skulls = isTimed ? Widgets.Price(null, 300, Sizes.LargeButton) : Widgets.Price(null, 460, Sizes.LargeButton, "ui/get_up");
        var (lastBlow, toll) = (LastBlow(), PriceOfRising());
        Node forSkulls = isTimed ? Kit.Row(Sizes.Gap, Kit.Words("ui/revive_skulls", Fonts.Label), skulls) : skulls.AsMain(skulls.Controller.IsValid);
        var nextTime = Kit.Words("", Fonts.Small, Tones.Quiet);
        var timer = new TimerController { _maxTime = 5, _roundToInt = true };
        var giveUp = Kit.Button("ui/give_up", Tones.Neutral, width: 300);

        // fills the place of the free button, so that nobody pays who presses there once more
        var notFree = Kit.Words("ui/revive_again", Fonts.Text, Tones.Text).Sized(700, Sizes.LargeButton);
        var view = new GameDeathView
        {
            _revivePrice = gems.Controller,
            _adsRevivePrice = advert.Controller,
            _extraRevivePrice = skulls.Controller,
            _extraReviveParent = forSkulls,
            _cancelButton = giveUp,
            _timer = timer,
            _lastBlow = lastBlow.Get<LastBlow>(),
            _price = toll.Get<PriceOfRising>(),
            _notFree = isTimed ? null : notFree,
            _nextTime = nextTime.Label.Localized("ui/revive_next"),
        };
        gems.Controller.OnPaymentInvoked = _ => view.UI_OnBuyButtonClicked();
        advert.Controller.OnPaymentInvoked = _ => view.UI_OnVideoButtonClicked();
        skulls.Controller.OnPaymentInvoked = _ => view.UI_OnExtraReviveButtonClicked();
        giveUp.Control.Clicked = view.UI_OnCancelButtonClicked;

        if (!isTimed)
            gems.Get<PaymentPriceView>()!.UseFreeScheme = _ => gems.Look.Control.Tone = Tones.Neutral;

        // whoever reads no notices gets up for nothing, and must not pay for it by mistake
        var price = Kit.Words("ui/revive_price", Fonts.Small, Tones.Quiet);
        Node forGems = isTimed ? Kit.Box(gems).Sized(220, Sizes.LargeButton) : gems;
        var noNotices = new NoAdsView { _ads = isTimed ? [price, forGems] : [price] };
        var frame = Kit.Window("ui/revive", isTimed ? 1050 : 980);
        frame.Body.Holding(Kit.Column(18, Align.Center,
            lastBlow,
            Lamp(timer, isTimed ? view.UI_Wait : null),
            Kit.Words("ui/revive_text", Fonts.Text, Tones.Text),
            toll,
            price,
            Kit.Row(Sizes.Gap, advert.AsMain(), isTimed ? forGems : notFree).Named("Ways back").With(new ControlRow()),
            forSkulls.Named("For skulls"),
            nextTime,
            isTimed ? giveUp : Kit.Row(Sizes.Gap, giveUp.AsMain(), forGems).Named("Last ways").With(new ControlRow())).Over());
        var offer = new GameDeathController { _isFreeOfNotices = !isTimed };
        var window = Parts.Window(Windows.GameDeath, frame, offer, new NoAdsController { _offer = ShopCatalogue.NoAds }, view, noNotices);
        window.Get<WindowView>()!.Back = isTimed ? view.UI_Wait : () => { };
        return window;
    }

    public static Node LastBlow()
    {
        const float side = 104;
        var picture = Kit.Picture(null, side);
        var words = Kit.Words("", Fonts.Label);
        var bossLeft = Kit.Words("", Fonts.Small, Tones.Coins);
        return Kit.Row(16, picture, Kit.Column(4, words, bossLeft)).Named("Last blow").With(new LastBlow
        {
            _name = words.Label.Localized("ui/last_blow"),
            _bossLeft = bossLeft.Label.Localized(),
            _picture = picture.Image,
            _pictureOf = CreatureFaces.Of,
            _trap = Icons.Thorns,
        });
    }

    public static Node PriceOfRising()
    {
        var (wounds, cracks) = (Kit.Words("", Fonts.Label, Tones.Coins), Kit.Words("", Fonts.Label, Tones.Coins));
        return Kit.Column(4, Align.Center, wounds, cracks).Named("Price").With(new PriceOfRising
        {
            _words = wounds.Label.Localized(),
            _cracks = cracks.Label.Localized("ui/price_cracks"),
        });
    }

    /// <summary>A lamp in a ring that burns down, unless nothing presses.</summary>
    private static Node Lamp(TimerController timer, Action? wait)
    {
        const float side = 180;
        var ring = Kit.Layer(Shapes.Disc, ("#fff0a8", "#ff8a2c"));
        ring.FillFrom = FillFrom.Clockwise;
        var pause = Kit.Disc(Tones.Neutral, Icons.Pause).At(Anchor.BottomRight);
        var lamp = Parts.Part("Timer", [timer, new TimerView { _fillImage = ring }],
            Kit.Paint(
                Kit.Layer(Shapes.Glow, "#ffb03070", -70),
                Kit.Layer(Shapes.Pill, Tones.Edge, -6),
                ring,
                Kit.Layer(Shapes.Pill, Tones.Edge, 16),
                Kit.Layer(Shapes.Pill, Tones.Inset, 21)).Over(),
            Kit.Icon(Icons.Lantern, 104).At(Anchor.Center),
            wait is null ? pause.Hidden() : pause).Sized(side, side);
        return wait is null ? lamp : lamp.Touchable(wait).Tip("ui/lamp_waits");
    }
}
