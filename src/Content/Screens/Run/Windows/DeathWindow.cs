using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The hero lies on the floor, and five seconds are left to get him up again.</summary>
internal static class DeathWindow
{
    public static Node Build()
    {
        var gems = WayBack();
        var advert = WayBack();
        var skulls = WayBack();
        var forSkulls = Kit.Row(Sizes.Gap, Kit.Words("ui/revive_skulls", Fonts.Label), skulls).Named("For skulls");
        var timer = new TimerController { _maxTime = 5, _roundToInt = true };
        var tick = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Countdown };
        var giveUp = Kit.Button("ui/give_up", Tones.Danger, width: 300);
        var view = new GameDeathView
        {
            _revivePrice = gems.Controller,
            _adsRevivePrice = advert.Controller,
            _extraRevivePrice = skulls.Controller,
            _extraReviveParent = forSkulls,
            _cancelButton = giveUp,
            _timer = timer,
            _tick = tick,
        };
        gems.Controller.OnPaymentInvoked = _ => view.UI_OnBuyButtonClicked();
        advert.Controller.OnPaymentInvoked = _ => view.UI_OnVideoButtonClicked();
        skulls.Controller.OnPaymentInvoked = _ => view.UI_OnExtraReviveButtonClicked();
        giveUp.Control.Clicked = view.UI_OnCancelButtonClicked;
        var frame = Kit.Window("ui/revive", 820);
        frame.Body.Holding(Kit.Column(26, Align.Center,
            Kit.Words("ui/revive_text", Fonts.Text, Tones.Quiet),
            Lamp(timer),
            Kit.Row(Sizes.Gap, gems, advert.AsMain()).Named("Ways back").With(new ControlRow()),
            forSkulls,
            giveUp).Over());
        return Parts.Window(Windows.GameDeath, frame, ignoreBackButton: true, new GameDeathController(), view, tick);
    }

    private static Widget<PaymentPriceController, ButtonNode> WayBack() => Widgets.Price(null, 420, Sizes.LargeButton);

    /// <summary>A lamp in a ring that burns down.</summary>
    private static Node Lamp(TimerController timer)
    {
        var ring = Kit.Layer(Shapes.Disc, ("#fff0a8", "#ff8a2c"));
        ring.FillFrom = FillFrom.Clockwise;
        var seconds = Kit.Text("", Fonts.Outlined(52));
        return Parts.Part("Timer", [timer, new TimerView { _text = seconds, _fillImage = ring }],
            Kit.Paint(
                Kit.Layer(Shapes.Glow, "#ffb03070", -70),
                Kit.Layer(Shapes.Pill, Tones.Edge, -6),
                ring,
                Kit.Layer(Shapes.Pill, Tones.Edge, 16),
                Kit.Layer(Shapes.Pill, Tones.Inset, 21)).Over(),
            Kit.Icon(Icons.Lantern, 130).At(Anchor.Center, 0, 18),
            seconds.At(Anchor.Center, 0, -66)).Sized(230, 230);
    }
}
