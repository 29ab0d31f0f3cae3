using Quendal.Core;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The hero lies on the floor, and five seconds are left to get him up again.</summary>
internal static class DeathWindow
{
    private const float Width = 420;

    public static Node Build()
    {
        GameDeathView? view = null;
        var (gems, advert) = (Widgets.Price(_ => view!.UI_OnBuyButtonClicked(), Width, Sizes.LargeButton), Widgets.Price(_ => view!.UI_OnVideoButtonClicked(), Width, Sizes.LargeButton));
        var skulls = Widgets.Price(_ => view!.UI_OnExtraReviveButtonClicked(), Width, Sizes.LargeButton);
        var extra = new Node
        {
            Name = "For skulls",
            Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center } },
            Children = { Kit.Text("ui/revive_skulls", Fonts.Label), skulls },
        };
        var (timer, tick) = (Timer(), new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Countdown });
        view = new GameDeathView
        {
            _revivePrice = gems.Controller,
            _adsRevivePrice = advert.Controller,
            _extraRevivePrice = skulls.Controller,
            _extraReviveParent = extra,
            _timer = timer.Get<TimerController>()!,
            _tick = tick,
        };
        var frame = Kit.Window("ui/revive", 820);
        frame.Body.Components.Add(new ColumnLayout { Gap = 26, Align = Align.Center });
        frame.Body.Children.Add(
        [
            new Node { Components = { Kit.Text("ui/revive_text", Fonts.Text, Tones.Quiet) } },
            timer,
            new Node { Name = "Ways back", Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center } }, Children = { gems, advert.AsMain() } },
            extra,
            Kit.Button("ui/give_up", Tones.Danger, view.UI_OnCancelButtonClicked, 300),
        ]);
        return Parts.Window(Windows.GameDeath, frame, ignoreBackButton: true, new GameDeathController(), view, tick);
    }

    /// <summary>A lamp in a ring that burns down.</summary>
    private static Node Timer()
    {
        const float side = 230;
        var ring = Kit.Layer(Shapes.Disc, ("#fff0a8", "#ff8a2c"));
        ring.FillFrom = FillFrom.Clockwise;
        var seconds = Kit.Text("", Fonts.Outlined(52));
        var lamp = new Node
        {
            Name = "Lamp",
            Components = { Kit.Layer(Shapes.Glow, "#ffb03070", -70), Kit.Layer(Shapes.Pill, Tones.Edge, -6), ring, Kit.Layer(Shapes.Pill, Tones.Edge, 16), Kit.Layer(Shapes.Pill, Tones.Inset, 21) },
            Children = { Kit.Icon(Icons.Lantern, 130).At(Anchor.Center, 0, 18), seconds.At(Anchor.Center, 0, -66) },
        };
        return Parts.Part("Timer", [new TimerController { _maxTime = 5, _roundToInt = true }, new TimerView { _text = seconds, _fillImage = ring }], lamp.Over()).Sized(side, side);
    }
}
