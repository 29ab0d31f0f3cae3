using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The hero lies on the floor, in sight with those around him, and can get up again while his lamp burns. Where notices are read, that is five seconds, unless
/// he asks it to wait.
/// </summary>
internal static class DeathWindow
{
    /// <summary>The side of the lamp, that of whoever struck him down, and the width of what he reads.</summary>
    private const float LampSide = 140, Face = 52, WordsWidth = 640;

    public static Node Build()
    {
        const float Main = 264, Other = 200;
        var isTimed = GuildNotices.BringClocks;
        var advert = Widgets.Price(null, Main, Sizes.Button, "ui/get_up");
        var gems = Widgets.Price(null, Other, Sizes.Button, isTimed ? "" : "ui/get_up");
        var skulls = Widgets.Price(null, isTimed ? Other : Main, Sizes.Button, isTimed ? "" : "ui/get_up");
        var (lastBlow, toll) = (LastBlow(Face, Fonts.Text), PriceOfRising(WordsWidth));
        Node forSkulls = isTimed
            ? Kit.Row(Sizes.Gap, Kit.Words("ui/revive_skulls", Fonts.Small).Sized(120, Sizes.Button), skulls)
            : skulls.AsMain(skulls.Controller.IsValid);
        var nextTime = Kit.Words("", Fonts.Small, Tones.Quiet).Sized(Main, Sizes.Button);
        var timer = new TimerController { _maxTime = 5, _roundToInt = true };
        var giveUp = Kit.Button("ui/give_up", Tones.Neutral, width: Main);

        // fills the place of the free button, so that nobody pays who presses there once more
        var notFree = Kit.Words("ui/revive_again", Fonts.Small, Tones.Text).Sized(Main, Sizes.Button);
        // whoever reads no notices gets up for nothing, and must not pay for it by mistake
        var price = Kit.Words("ui/revive_price", Fonts.Small, Tones.Quiet).Sized(Main, Sizes.Button);
        var noSkulls = Kit.Box(price).Sized(Main, Sizes.Button);
        var view = new GameDeathView
        {
            _revivePrice = gems.Controller,
            _adsRevivePrice = advert.Controller,
            _extraRevivePrice = skulls.Controller,
            _extraReviveParent = forSkulls,
            _withoutExtraRevive = noSkulls,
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

        Node forGems = isTimed ? Kit.Box(gems).Sized(Other, Sizes.Button) : gems;
        var noNotices = new NoAdsView { _ads = isTimed ? [price, forGems] : [price] };
        var words = Kit.Column(8, Align.Left, lastBlow, toll);
        var ways = Kit.Column(8, Align.Left,
            Kit.Row(Sizes.Gap, advert.AsMain(), isTimed ? forGems : notFree, isTimed ? null : forSkulls).Named("Ways back").With(OwnRow()),
            Kit.Row(Sizes.Gap, giveUp.AsMain(), isTimed ? forSkulls : forGems, nextTime, noSkulls).Named("Last ways").With(OwnRow()));
        var frame = Kit.Footing("ui/revive",
            Lamp(timer, isTimed ? view.UI_Wait : null).Put(24, 36, LampSide, LampSide),
            words.Put((184, 28, WordsWidth, 212), (184, 32, 800, 220)),
            ways.Put((846, 8, 610, 192), (184, 272, 800, 192)),
            Kit.Words("ui/revive_text", Fonts.Small, Tones.Text, Align.Left).Put((846, 194, 630, 66), (184, 470, 800, 66)));
        var offer = new GameDeathController { _isFreeOfNotices = !isTimed };
        var window = Parts.Window(Windows.GameDeath, frame, offer, new NoAdsController { _offer = ShopCatalogue.NoAds }, view, noNotices);
        window.Get<WindowView>()!.Back = isTimed ? view.UI_Wait : () => { };
        return window;

        // to their left is the lamp, which can be pressed while it burns down
        Component[] OwnRow() => isTimed ? [] : [new ControlRow()];
    }

    public static Node LastBlow(float side = 104, Font? font = null)
    {
        var picture = Kit.Picture(null, side);
        var words = Kit.Words("", font ?? Fonts.Label);
        var bossLeft = Kit.Words("", Fonts.Small, Tones.Coins);
        return Kit.Row(16, picture, Kit.Column(4, Align.Left, words, bossLeft)).Named("Last blow").With(new LastBlow
        {
            _name = words.Label.Localized("ui/last_blow"),
            _bossLeft = bossLeft.Label.Localized(),
            _picture = picture.Image,
            _pictureOf = CreatureFaces.Of,
            _trap = Icons.Thorns,
        });
    }

    /// <param name="width">That a line may have.</param>
    public static Node PriceOfRising(float width)
    {
        var (wounds, cracks) = (Line(), Line());
        return Kit.Column(6, Align.Left, wounds, cracks).Named("Price").With(new PriceOfRising
        {
            _words = wounds.Label.Localized(),
            _cracks = cracks.Label.Localized("ui/price_cracks"),
        });

        TextNode Line()
        {
            var line = Kit.Words("", Fonts.Text, Tones.Coins, Align.Left).With(new EvenLines { Longest = width });
            line.Label.Shrinks = false;
            return line;
        }
    }

    /// <summary>A lamp in a ring that burns down, unless nothing presses.</summary>
    private static Node Lamp(TimerController timer, Action? wait)
    {
        var ring = Kit.Layer(Shapes.Disc, ("#fff0a8", "#ff8a2c"));
        ring.FillFrom = FillFrom.Clockwise;
        var pause = Kit.Disc(Tones.Neutral, Icons.Pause).At(Anchor.BottomRight);
        var lamp = Parts.Part("Timer", [timer, new TimerView { _fillImage = ring }],
            Kit.Paint(
                Kit.Layer(Shapes.Glow, "#ffb03070", -50),
                Kit.Layer(Shapes.Pill, Tones.Edge, -6),
                ring,
                Kit.Layer(Shapes.Pill, Tones.Edge, 16),
                Kit.Layer(Shapes.Pill, Tones.Inset, 21)).Over(),
            Kit.Icon(Icons.Lantern, 80).At(Anchor.Center),
            wait is null ? pause.Hidden() : pause).Sized(LampSide, LampSide);
        return wait is null ? lamp : lamp.Touchable(wait).Tip("ui/lamp_waits");
    }
}
