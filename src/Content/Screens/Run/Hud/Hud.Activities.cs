using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private const float GaugeWidth = 300, GaugeHeight = 44;

    /// <summary>Says what the room asks for, until the activity starts.</summary>
    private static Node ActivityBanner()
    {
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var icon = Kit.Picture(Icons.Hourglass, 132);
        var title = Parts.Text("", Fonts.Heading, Color.White, Align.Left);
        var description = Parts.Text("", Fonts.Text, Tones.Quiet, Align.TopLeft);
        var view = new RoomActivityInfoView { _icon = icon.Image, _title = title, _description = description, _canvasGroup = fade };
        var strip = Kit.Panel(Tones.Window, 44, 960, 150,
            icon.At(Anchor.Left, 22),
            title.Node().Sized(760, 58).At(Anchor.TopLeft, 172, -20),
            description.Node().Sized(760, 44).At(Anchor.TopLeft, 174, -82));
        var banner = Parts.Part("Activity", [new RoomActivityInfoController(), view, fade], strip.At(Anchor.Top)).Sized(960, 150);
        view.SetActive(false);
        return banner;
    }

    /// <summary>What the banner shrinks to: the time that is left, and the way to the next reward.</summary>
    private static Node ActivityGauges() =>
        Kit.Box(ActivityTime().At(Anchor.Left), ActivityRewards().At(Anchor.Right)).Named("Activity gauges").Sized(2 * GaugeWidth + 30, GaugeHeight);

    private static Node ActivityTime()
    {
        var bar = Kit.Bar(Tones.Other, GaugeWidth, GaugeHeight, icon: Icons.Hourglass, iconSize: 64);
        bar.Label.Font = Fonts.Outlined(28);
        var time = new LocalizeText { _text = bar.Label, _locID = "ui/countdown" };
        var tick = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Countdown };
        var lastSecond = Motions.Pop(bar);
        lastSecond.Effects.Add(new CallEffect { Call = tick.Play });
        var view = new RoomActivityLifetimeView { _time = time, _progress = bar.Progress, _lastSecondEffect = lastSecond };
        return Gauge("Activity time", bar, [new RoomActivityLifetimeController(), view, time, lastSecond, tick]);
    }

    private static Node ActivityRewards()
    {
        var bar = Kit.Bar(Tones.Gold, GaugeWidth, GaugeHeight);
        bar.Label.Font = Fonts.Outlined(28);
        var reward = Kit.Picture(Icons.Chest, 68);
        var steps = new LocalizeText { _text = bar.Label, _locID = "ui/current_max" };
        var view = new RoomActivityRewardsView { _reward = reward.Image, _text = steps, _progress = bar.Progress };
        bar.Children.Add(reward.At(Anchor.Right, 14));
        return Gauge("Activity rewards", bar, [new RoomActivityRewardsController(), view, steps]);
    }

    /// <summary>The activity switches it on.</summary>
    private static Node Gauge(string name, BarNode bar, Component[] components) =>
        Parts.Part(name, components, bar.At(Anchor.Center)).Sized(GaugeWidth, GaugeHeight).Hidden();
}
