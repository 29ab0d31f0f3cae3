/*
 * Builds what tells of the run's progress: the room counter, the waves with the night's record,
 * the speed button and the goblin alert. Each method makes its nodes and effects first, hands them
 * to a view, and returns them as one part together with the controller. RunCorner places the first
 * three in the right corner, while the goblin alert also takes a seat in the side column, which it
 * needs as an argument. CallOut serves the waves alone and animates their heading.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>The way to the last room.</summary>
    private static Node RoomCounter()
    {
        var track = new RoomTrackNode();
        // The view gets the track's methods and not its beads, so the track alone decides how many
        // rooms a bead stands for.
        var view = new DoorsCounterView { _text = track.Count.Localized("ui/current_max"), _track = track.Show, _cleared = track.Cheer };
        return Parts.Part("Rooms", [new DoorsCounterController(), view], track);
    }

    private static Node Waves()
    {
        var waves = Parts.Text("ui/waves", Fonts.Outlined(34));
        var sign = Kit.Icon(Icons.Crown, 38);
        var countdown = Parts.Text("ui/next_wave", Fonts.Outlined(26), Tones.Quiet);
        var fill = Kit.Layer(Shapes.Bar(Tones.Gold), Color.White, 3);
        var bar = Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge), fill).Named("Countdown").Sized(240, 12);
        var quiet = Parts.Text("ui/wave_quiet", Fonts.Outlined(26), Tones.Quiet);
        // Both call-outs move the same words; the one for the last wave holds them twice as long.
        // CallOut reads the text's colour here, so a lasting colour must be set before this line.
        var (swell, lastSwell, call) = (CallOut(waves, 0.7f), CallOut(waves, 1.4f), Motions.Pop(countdown.Node(), 1.4f));

        // a digit more must not begin a second line in the midst of a fight
        waves.Text!.Shrinks = countdown.Text!.Shrinks = true;
        var view = new WavesView
        {
            _waves = waves,
            _sign = sign.Get<Image>()!,
            _signOf = SignOf,
            _countdown = countdown,
            _countdownProgress = fill,
            _quiet = quiet.Text!,
            _spawnWaveEffect = swell,
            _lastWaveEffect = lastSwell,
            _callEffect = call,
            _calm = Tones.Quiet,
            _urgent = Tones.Coins,
        };
        var goal = Kit.Row(8, sign, waves.Node().Sized(0, 42)).Sized(300, 42);
        // Goal, bar and countdown take 42 + 4 + 12 + 4 + 32 = 94 of the 96 units. The night's
        // record hangs at -98, just below the part and outside its size, so it moves no neighbour
        // when it appears.
        return Parts.Part("Waves", [new WavesController(), view, swell, lastSwell, call],
            Kit.Column(4, Align.Top, goal, bar, countdown.Node().Sized(300, 32), quiet.Node())
                .At(Anchor.Top),
            NightRecord().At(Anchor.Top, 0, -98)).Sized(300, 96);
    }

    /// <summary>
    /// The view calls this to turn a goal into its picture; a goal not listed gives null, which
    /// means no sign.
    /// </summary>
    private static Sprite? SignOf(string goal) => goal switch
    {
        WavesController.Captain => Icons.Crown,
        WavesController.Guard => Icons.Guards,
        WavesController.Caller => Icons.Horn,
        _ => null,
    };

    /// <summary>It hangs below the waves: only a long night has it.</summary>
    private static Node NightRecord()
    {
        // Starts empty, and shrinks so that a long line keeps to its 300 units.
        var line = Parts.Text("", Fonts.Outlined(26), Tones.Quiet);
        line.Text!.Shrinks = true;
        var farther = Motions.Pop(line.Node(), 1.4f);
        var view = new NightRecordView { _line = line, _farther = farther, _behind = Tones.Quiet, _ahead = Tones.Coins };
        return Parts.Part("Night's record", [new NightRecordController(), view, farther], line.Node().At(Anchor.Center).Sized(300, 32)).Sized(300, 32);
    }

    /// <summary>The words swell, stay large and golden for a breath, and calm down.</summary>
    private static Feedback CallOut(LocalizeText words, float stays)
    {
        // With stays at 0.7 the words are swollen at 0.12 seconds, hold until 0.7 and are calm at
        // 1.05; with 1.4 they are calm at 1.75. A stay shorter than Swollen would let both halves
        // overlap.
        const float Swollen = 0.12f, Calms = 0.35f;
        // Read once, when the effect is built. Read at play time, it could catch the gold of a
        // call-out still running, and the words would stay golden.
        var calm = words.Text!.Color;
        return new()
        {
            Effects =
            {
                new ScaleEffect { Target = words.Node(), To = new Vector3(1.45f), Length = Swollen },
                new ScaleEffect { Target = words.Node(), To = Vector3.One, At = stays, Length = Calms },
                new ColorEffect { From = calm, To = Tones.Coins, Length = Swollen, Set = Paint },
                new ColorEffect { From = Tones.Coins, To = calm, At = stays, Length = Calms, Set = Paint },
            },
        };

        // The colour effects have no target node and write through this function instead.
        void Paint(Color colour) => words.Text.Color = colour;
    }

    private static Node GameSpeed()
    {
        var speed = Kit.Text("", Fonts.Button(30, Tones.Neutral), Color.White);
        var advert = Kit.Icon(Icons.Notice, 44);
        var countdown = Widgets.Countdown(new BaseCountdownController(), height: 36);
        // Made before the button, which needs the view's click method; the key bound to the button
        // is the second way to change the speed.
        var view = new GameSpeedView { _speed = speed, _adParent = advert, _countdownParent = countdown, _countdownController = countdown.Controller };
        return Parts.Part("Speed", [new GameSpeedController(), view],
            Kit.Button("", Tones.Neutral, view.UI_Click, 104, 92).At(Anchor.Top)
                .Holding(Kit.Icon(Icons.Faster, 40).At(Anchor.Center, 0, 22), speed.At(Anchor.Center, 0, -12, 104, 44))
                .With(new ButtonInputControl { _clickAction = InputManager.InputActions.Gameplay.GameSpeed }, new HoverTip { Text = "ui/help_speed" }),
            advert.At(Anchor.TopRight, 12, 12),
            Kit.PageKey("Tab", "Select").At(Anchor.Bottom, 0, -8),
            countdown.At(Anchor.Bottom, 0, -52)).Sized(104, 130);
    }

    private static Node GoblinAlert(SideColumn side)
    {
        // Starts unseen and lets the pointer through; the motion below is given this group to
        // bring the card in and out.
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var notice = new NoticeNode([Kit.Icon(Icons.CoinStacks, 76)]).AsCard(Tones.Coins).With(fade);
        notice.Title.Object.Active = false;
        // The card's rearranging changes fonts and alignment but no colours, so this one lasts
        // through every change of window shape.
        notice.Text._text!.Color = Tones.Coins;
        var motion = Motions.Notice(notice, fade, stays: 3, inGameTime: true);
        var sound = new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.GoblinAlert };
        var view = new GoblinSpawnAlertView { _feedback = motion, _audioSource = sound, _text = notice.Text };
        // The column gets the same fade group as the motion, as it does for the notices of other
        // canvases in Build.
        side.Seat(notice.At(Anchor.Top), fade);
        return Parts.Part("Goblin alert", [new GoblinSpawnAlertController(), view, motion, sound], notice);
    }
}
