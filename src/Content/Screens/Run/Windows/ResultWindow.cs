using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What became of a run, and all that it brought.</summary>
internal static class ResultWindow
{
    private const float Height = 1060, TallHeight = 1240, WideWidth = 1560, Tile = 132, AdviceHeight = 76;

    /// <summary>What the window is lower by when there is nothing to show in it, and what of that its heading takes up.</summary>
    private const float LootHeight = 380, HeadingHeight = 90;

    /// <summary>And what of the advice's place it does without if there is none.</summary>
    private const float Spare = 56;

    private const int Columns = 10, TallColumns = 6;

    private static readonly Tone Ash = ("#8d8898", "#4f4a5c"), AshGround = ("#46424f", "#24212c"), GoldGround = ("#6a4a6e", "#2b1e48");

    public static Node Build(LoadScene town)
    {
        var cells = Kit.Cells(Columns, TallColumns, Tile, Tile, centred: true);
        var loot = Widgets.Stacks(Kit.Scroll(Kit.Column(0, Align.Top, cells)), cells, () => Widgets.Thumbnail(Tile).Introduced());
        var row = Kit.Row(Sizes.Gap);
        var earnings = Widgets.Stacks(row, row, Widgets.Earning);
        earnings.Get<ListView>()!._instantiateInterval = 0.2f;
        loot.Get<ListView>()!._instantiateInterval = 0.07f;
        var sounds = new SoundSource { Output = Mixer.Main.Sound };
        var music = new SoundSource { Output = Mixer.Main.Music };
        var products = loot.Get<ProductStacksView>()!;
        products._audioSource = sounds;
        products._showStackSound = [Sounds.CounterTick];

        var lootGroup = new FadeGroup { Opacity = 0 };
        var buttonsGroup = new FadeGroup { Opacity = 0 };
        var lit = LitLamp();
        var dark = DarkLamp();
        var lastBlow = DeathWindow.LastBlow();
        var account = new XPController();
        var nothing = Kit.Text("ui/loot_nothing", Fonts.Text, Tones.Quiet).At(Anchor.Center);
        var advice = Kit.Words("", Fonts.Text, Tones.Coins);
        var heading = Kit.Section("ui/loot", 880);
        var finds = Kit.Box(
            earnings.At(Anchor.Top),
            heading.At(Anchor.Top, 0, -138),
            loot.Over(new Margins(0, 194, 0, 0)),
            nothing).Named("Loot").With(lootGroup);
        var wear = Kit.Button("ui/equip_best", Tones.Other, null, 420, Sizes.LargeButton, Icons.Rise).AsMain(Priority.New);
        var frame = Kit.Window("", Height);
        frame.Panel.Shaped(isWide => frame.Panel.Size = frame.Panel.Size with { X = isWide ? WideWidth : Sizes.Window });
        var (fullHeight, columns, tiles) = (Height, Columns, 0);
        frame.Body.Shaped(isWide =>
        {
            (fullHeight, columns) = isWide ? (Height, Columns) : (TallHeight, TallColumns);
            Fit();
        }, from: 0.75f);
        var view = new GameResultView
        {
            _products = loot.Controller,
            _earnings = earnings.Controller,
            _paint = Paint,
            _successHeader = lit,
            _failureHeader = dark,
            _title = frame.Title.Localized(),
            _advice = advice.Label.Localized(),
            _xpController = account,
            _lootGroup = lootGroup,
            _wearButton = wear,
            _nothing = nothing,
            _lastBlow = lastBlow.Get<LastBlow>(),
            _buttonsGroup = buttonsGroup,
            _winnerSong = Sounds.RunWon,
            _gameOverSong = Sounds.RunLost,
            _winnerVoice = Sounds.Cheer,
            _gameOverVoice = Sounds.Sigh,
            _afterwards = Songs.Result,
            _music = music,
            _voice = sounds,
        };
        wear.Control.Clicked = view.UI_WearBestClick;
        frame.Body.Holding(
            lit.At(Anchor.Top, 0, 4),
            Kit.Row(30, dark, lastBlow).At(Anchor.Top, 0, 4),
            LevelBar(account).At(Anchor.Top, 0, -146),
            finds,
            advice.Sized(-60, AdviceHeight).At(Anchor.BottomEdge, 0, Sizes.LargeButton + 12),
            Kit.Row(Sizes.Gap, wear, Kit.Button("ui/back_to_town", Tones.Main, view.UI_OnClaimButtonClicked, 520, Sizes.LargeButton))
                .Named("Buttons").With(buttonsGroup).At(Anchor.Bottom));
        return Parts.Window(Windows.GameResult, frame, ignoreBackButton: true, new GameResultController { _loadScene = town }, view, sounds, music);

        // as high as what it shows, up to its full height
        void Fit()
        {
            var rows = (tiles + columns - 1) / columns;
            var loot = rows == 0 ? 0 : HeadingHeight + rows * (Tile + Sizes.Gap) - (advice.Active ? 0 : Spare);
            frame.Panel.Size = frame.Panel.Size with { Y = Math.Min(Height - LootHeight + loot, fullHeight) };
        }

        void Paint(bool isCheered, int count)
        {
            tiles = count;
            heading.Active = loot.Active = tiles > 0;
            Fit();
            advice.Label.Font = isCheered ? Fonts.Outlined(40) : Fonts.Text;
            frame.Ribbon!.Tone = isCheered ? Tones.Main : Ash;
            Kit.Repaint(frame.Panel, isCheered ? GoldGround : AshGround, isCheered ? Tones.Gold : Ash);
            finds.Over(new Margins(0, 214, 0, Sizes.LargeButton + 16 + (advice.Active ? AdviceHeight : 0)));
        }
    }

    /// <summary>The account's level, filled once more by the run.</summary>
    private static Node LevelBar(XPController account)
    {
        var bar = Kit.Bar(Tones.Experience, 620, 40);
        var level = new Label { Font = Fonts.Outlined(31, "#12401c"), TakesInput = false };
        // each new level begins with an empty bar, which is no loss
        var progress = new ProgressBar { Bar = bar.Filling, Loss = Kit.Layer(null, Color.Clear) };
        return Parts.Part("Account", [progress, account, new XPView { _progress = progress, _levelText = level, _levelMaxText = level }],
            bar.At(Anchor.Center, 24), Kit.Level(level).At(Anchor.Left)).Sized(700, 48);
    }

    private static Node LitLamp() => Kit.Box(Kit.Halo(Tones.Coins, 760, Kit.Icon(Icons.Lantern, 140)).At(Anchor.Center)).Named("Won").Sized(140, 140);

    /// <summary>Flakes of ash sink around it.</summary>
    private static Node DarkLamp()
    {
        const int flakes = 14;
        return Kit.Box(Kit.Picture(Icons.Lantern, 140, grey: true).At(Anchor.Center)).Named("Lost").Sized(140, 140)
            .Holding(Enumerable.Range(0, flakes).Select(Flake));

        static Node Flake(int i)
        {
            var x = (i - flakes / 2) * 62;
            var size = 8 + i % 3 * 3;
            return Kit.Layer(Shapes.Disc, Ash.Upper).At(Anchor.Center, 0, 0, size, size)
                .Drifting(new Vector2(x, 80 - i * 3 % 5 * 20), new Vector2(x + 30, -110), seconds: 2.5f + i * 5 % 7 * 0.4f, fadeIn: 0.4f);
        }
    }
}
