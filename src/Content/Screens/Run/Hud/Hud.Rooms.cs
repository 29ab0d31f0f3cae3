using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>The way to the last room.</summary>
    private static Node RoomCounter()
    {
        var track = new RoomTrackNode();
        var count = new LocalizeText { _text = track.Count, _locID = "ui/current_max" };
        track.Count.Object.Components.Add(count);
        var view = new DoorsCounterView { _text = count, _track = track.Show, _cleared = track.Cheer };
        return Parts.Part("Rooms", [new DoorsCounterController(), view], track.At(Anchor.Right)).Sized(380, 54);
    }

    private static Node Waves()
    {
        var (waves, countdown) = (Parts.Text("ui/waves", Fonts.Outlined(34)), Parts.Text("ui/next_wave", Fonts.Outlined(26), Tones.Quiet));
        var fill = Kit.Layer(Shapes.Bar(Tones.Gold), Color.White, 3);
        var bar = new Node { Name = "Countdown", Components = { Kit.Layer(Shapes.Pill, Tones.Edge), fill } }.Sized(240, 12);
        var content = new Node { Components = { new ColumnLayout { Gap = 4, Align = Align.Top } }, Children = { waves.Node(), bar, countdown.Node() } };
        var pop = Motions.Pop(waves.Node());
        var view = new WavesView { _waves = waves, _countdown = countdown, _countdownProgress = fill, _spawnWaveEffect = pop };
        return Parts.Part("Waves", [new WavesController(), view, pop], content.At(Anchor.Top)).Sized(300, 96);
    }

    private static Node GameSpeed()
    {
        var view = default(GameSpeedView);
        var speed = Kit.Text("", Fonts.Button(30, Tones.Neutral), Color.White);
        var button = Kit.Button("", Tones.Neutral, () => view!.UI_Click(), 104, 92).Holding(speed.At(Anchor.Center, 0, 4, 104, 60));
        var advert = Kit.Icon(Icons.Advert, 44).At(Anchor.TopRight, 12, 12);
        var left = Parts.Text("ui/countdown", Fonts.Outlined(26));
        BaseCountdownController countdown = new();
        var timer = new Node { Name = "Time left", Components = { countdown, new CountdownView { _countdown = left } }, Children = { left.Node() } }.Sized(140, 34);
        view = new GameSpeedView
        {
            _speed = speed,
            _adParent = advert,
            _countdownParent = timer,
            _countdownController = countdown,
        };
        return Parts.Part("Speed", [new GameSpeedController(), view], button.At(Anchor.Top), advert, timer.At(Anchor.Bottom, 0, -38)).Sized(104, 92);
    }

    private static Node GoblinAlert()
    {
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var text = Kit.Text("", Fonts.Outlined(32), Tones.Coins);
        var banner = Kit.Toast(text, Icons.Coin);
        banner.Components.Add([fade, new LocalizeText { _text = text, _locID = "combat/pocketer_alert" }]);
        var motion = new Feedback
        {
            GameTime = true,
            Effects =
            {
                new FadeEffect { Target = fade, From = 0, To = 1, Length = 0.15f },
                new ScaleEffect { Target = banner, From = new Vector3(0.7f), Length = 0.25f, Curve = Curve.Back },
                new FadeEffect { Target = fade, To = 0, At = 3, Length = 0.5f },
            },
        };
        var sound = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.GoblinAlert };
        var view = new GoblinSpawnAlertView { _feedback = motion, _audioSource = sound };
        return Parts.Part("Goblin alert", [new GoblinSpawnAlertController(), view, motion, sound], banner.Sized(0).At(Anchor.Top)).Sized(1040, 90);
    }
}
