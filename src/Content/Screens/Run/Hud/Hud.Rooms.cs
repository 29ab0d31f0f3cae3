using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private static readonly Sprite[] Speeds =
    [
        IconPaint.Compose("x1", new IconPart(Icons.Next, 32, 32, 0.8f)),
        IconPaint.Compose("x1.25", new IconPart(Icons.Next, 23, 32, 0.74f), new IconPart(Icons.Next, 42, 32, 0.74f)),
        IconPaint.Compose("x1.5", new IconPart(Icons.Next, 15, 32, 0.68f), new IconPart(Icons.Next, 32, 32, 0.68f), new IconPart(Icons.Next, 49, 32, 0.68f)),
    ];

    /// <summary>The way to the last room.</summary>
    private static Node RoomCounter()
    {
        var track = new RoomTrackNode();
        var count = new LocalizeText { _text = track.Count, _locID = "ui/current_max" };
        track.Count.Object.Components.Add(count);
        return Parts.Part("Rooms", [new DoorsCounterController(), new DoorsCounterView { _text = count, _track = track.Show }], track.At(Anchor.Right)).Sized(380, 54);
    }

    private static Node Waves()
    {
        var (waves, countdown) = (Parts.Text("ui/waves", Fonts.Outlined(34)), Parts.Text("ui/next_wave", Fonts.Outlined(26), Tones.Quiet));
        var fill = Kit.Layer(Shapes.Bar(Tones.Gold), Color.White, 3);
        var bar = new Node { Name = "Countdown", Components = { Kit.Layer(Shapes.Pill, Tones.Edge), fill } }.Sized(240, 12);
        var content = new Node { Components = { new ColumnLayout { Gap = 4, Align = Align.Top } }, Children = { waves.Node(), bar, countdown.Node() } };
        var pop = Motions.Pop(waves.Node());
        var view = new WavesView { _waves = waves, _countdown = countdown, _countdownProgress = fill, _spawnWaveEffect = pop };
        return Parts.Part("Waves", [new WavesController(), view, pop], content.At(Anchor.Top)).Sized(420, 96);
    }

    private static Node GameSpeed()
    {
        var view = default(GameSpeedView);
        var button = Kit.IconButton(Speeds[0], Tones.Neutral, () => view!.UI_Click(), 92);
        var advert = Kit.Icon(Icons.Advert, 44).At(Anchor.TopRight, 12, 12);
        var left = Parts.Text("ui/countdown", Fonts.Outlined(26));
        BaseCountdownController countdown = new();
        var timer = new Node { Name = "Time left", Components = { countdown, new CountdownView { _countdown = left } }, Children = { left.Node() } }.Sized(140, 34);
        view = new GameSpeedView
        {
            _speedIcon = button.Content.GetBelow<Image>(inactiveToo: true).First(),
            _speedSprites = Speeds,
            _adParent = advert,
            _countdownParent = timer,
            _countdownController = countdown,
        };
        return Parts.Part("Speed", [new GameSpeedController(), view], button.At(Anchor.Top), advert, timer.At(Anchor.Bottom, 0, -38)).Sized(92, 92);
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
