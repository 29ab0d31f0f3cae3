/*
 * Builds the window that ends a run: a lamp for victory or defeat, the account's level, earnings,
 * loot, advice and buttons. The view gets these parts and calls Paint with the outcome and the
 * number of finds, which sets the colours and the height. Whenever the loot's stacks change, Share
 * divides them between a grid of large tiles and one of small tiles. Paint, Share and Fit work on
 * locals of Build: the finds, the column counts and the full height, which change with the shape
 * of the screen.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What became of a run, and all that it brought.</summary>
internal static class ResultWindow
{
    private const float Height = 1060, TallHeight = 1240, WideWidth = 1560, Tile = 132, SmallTile = 96, AdviceHeight = 76;

    /// <summary>What the window is lower by when there is nothing to show in it, and what of that its heading takes up.</summary>
    private const float LootHeight = 380, HeadingHeight = 90;

    /// <summary>What the window is lower by when there is no advice.</summary>
    private const float Spare = 56;

    private const int Columns = 10, TallColumns = 6, SmallColumns = 13, TallSmallColumns = 7;

    private static readonly Tone Ash = ("#8d8898", "#4f4a5c"), AshGround = ("#46424f", "#24212c"), GoldGround = ("#6a4a6e", "#2b1e48");

    public static Node Build(LoadScene town)
    {
        // The large grid takes the noted finds and the small one the rest. Each has a column count
        // for the wide and for the tall shape.
        var (great, small) = (Tiles(Tile, Columns, TallColumns), Tiles(SmallTile, SmallColumns, TallSmallColumns));
        var loot = new Widget<ProductStacksController, Node>("Products", new(), Kit.Scroll(Kit.Column(Sizes.Gap, Align.Top, great, small)));
        var row = Kit.Row(Sizes.Gap);
        var earnings = Widgets.Stacks(row, row, Widgets.Earning);
        earnings.Get<ListView>()!._instantiateInterval = 0.2f;
        // One source serves the ticks of both grids and the view's voice.
        var sounds = new SoundSource { Output = Mixer.Main.Sound };
        var music = new SoundSource { Output = Mixer.Main.Music };
        foreach (var list in (Node[])[great, small])
        {
            list.Get<ListView>()!._instantiateInterval = 0.07f;
            (list.Get<ProductStacksView>()!._audioSource, list.Get<ProductStacksView>()!._showStackSound) = (sounds, [Sounds.CounterTick]);
        }

        // Kept in a local because Share and Fit ask its product service which finds are noted.
        var result = new GameResultController { _loadScene = town };

        // Loot and buttons start invisible; the view holds both groups and so can bring them in
        // later.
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
        // Has no action yet, because the view that handles the press needs this button first. The
        // action is set once the view exists.
        var wear = Kit.Button("ui/equip_best", Tones.Other, null, 420, Sizes.LargeButton, Icons.Rise).AsMain(Priority.New);
        var frame = Kit.Window("", Height);
        frame.Panel.Shaped(isWide => frame.Panel.Size = frame.Panel.Size with { X = isWide ? WideWidth : Sizes.Window });
        // These hold the wide values until the body reports its shape.
        var (fullHeight, columns, smallColumns) = (Height, Columns, SmallColumns);
        List<ProductStack> found = [];
        // The body changes shape at a limit of its own, 0.75, apart from the panel's width above.
        // Other column counts mean other row counts, so the height is worked out again.
        frame.Body.Shaped(isWide =>
        {
            (fullHeight, columns, smallColumns) = isWide ? (Height, Columns, SmallColumns) : (TallHeight, TallColumns, TallSmallColumns);
            Fit();
        }, from: 0.75f);
        var view = new GameResultView
        {
            _products = loot.Controller,
            _earnings = earnings.Controller,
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
        // Cannot stand in the initializer above, since Paint reads the view, which is not assigned
        // before that ends.
        view._paint = Paint;
        loot.Controller.ProductStacks.OnValueChanged += Share;
        wear.Control.Clicked = view.UI_WearBestClick;
        frame.Body.Holding(
            lit.At(Anchor.Top, 0, 4),
            Kit.Row(30, dark, lastBlow).At(Anchor.Top, 0, 4),
            LevelBar(account).At(Anchor.Top, 0, -146),
            finds,
            advice.Sized(-60, AdviceHeight).At(Anchor.BottomEdge, 0, Sizes.LargeButton + 12),
            Kit.Row(Sizes.Gap, wear, Kit.Button("ui/back_to_town", Tones.Main, view.UI_OnClaimButtonClicked, 520, Sizes.LargeButton))
                .Named("Buttons").With(buttonsGroup).At(Anchor.Bottom));
        return Parts.Window(Windows.GameResult, frame, ignoreBackButton: true, result, view, sounds, music);

        // Notes as many finds as the column count lets FindNoted pick, and sends whatever it
        // leaves out to the small grid.
        void Share(List<ProductStack> all)
        {
            var noted = result._productService.FindNoted(all, columns);
            great.Controller.SetData(noted);
            small.Controller.SetData([.. all.Except(noted)]);
        }

        // as high as what it shows, up to its full height
        void Fit()
        {
            // Asks with the same column count as Share, so that the rows counted here match the
            // tiles shown.
            var noted = result._productService.FindNoted(found, columns).Count;
            var rows = Rows(noted, columns) * (Tile + Sizes.Gap) + Rows(found.Count - noted, smallColumns) * (SmallTile + Sizes.Gap);
            // This number hides the loot widget of the same name. No finds give 0 and a height of
            // 1060 - 380 = 680. A single noted find without advice adds 90 + 132 + gap - 56, which
            // makes 846 + gap.
            var loot = rows == 0 ? 0 : HeadingHeight + rows - (advice.Active ? 0 : Spare);
            frame.Panel.Size = frame.Panel.Size with { Y = Math.Min(Height - LootHeight + loot, fullHeight) };
        }

        // The advice must be shown or hidden before this runs, because both the height and the
        // lower margin of the finds depend on it.
        void Paint(bool isCheered, int count)
        {
            // Kept for later, as a change of shape calls Fit without a new Paint. It must be set
            // before the call below.
            found = view.Finds;
            heading.Active = loot.Active = count > 0;
            Fit();
            advice.Label.Font = isCheered ? Fonts.Outlined(40) : Fonts.Text;
            frame.Ribbon!.Tone = isCheered ? Tones.Main : Ash;
            Kit.Repaint(frame.Panel, isCheered ? GoldGround : AshGround, isCheered ? Tones.Gold : Ash);
            // The bottom margin keeps the loot above the buttons, and above the advice too when
            // there is some.
            finds.Over(new Margins(0, 214, 0, Sizes.LargeButton + 16 + (advice.Active ? AdviceHeight : 0)));
        }
    }

    /// <summary>
    /// Rounds up: 11 tiles in 10 columns give 20 / 10 = 2 rows, and no tiles give 9 / 10 = 0.
    /// </summary>
    private static int Rows(int tiles, int columns) => (tiles + columns - 1) / columns;

    private static Widget<ProductStacksController, Node> Tiles(float side, int columns, int tallColumns)
    {
        var cells = Kit.Cells(columns, tallColumns, side, side, centred: true);
        return Widgets.Stacks(cells, cells, () => Widgets.Thumbnail(side).Introduced());
    }

    /// <summary>The account's level, filled once more by the run.</summary>
    private static Node LevelBar(XPController account)
    {
        var bar = Kit.Bar(Tones.Experience, 620, 40);
        var level = new Label { Font = Fonts.Outlined(31, "#12401c"), TakesInput = false };
        // each new level begins with an empty bar, which is no loss
        var progress = new ProgressBar { Bar = bar.Filling, Loss = Kit.Layer(null, Color.Clear) };
        // The same label serves the usual level text and the one for the highest level, so both
        // appear in one place.
        return Parts.Part("Account", [progress, account, new XPView { _progress = progress, _levelText = level, _levelMaxText = level }],
            bar.At(Anchor.Center, 24), Kit.Level(level).At(Anchor.Left)).Sized(700, 48);
    }

    private static Node LitLamp() => Kit.Box(Kit.Halo(Tones.Coins, 760, Kit.Icon(Icons.Lantern, 140)).At(Anchor.Center)).Named("Won").Sized(140, 140);

    /// <summary>Flakes of ash sink around it.</summary>
    private static Node DarkLamp()
    {
        // An even count, so the middle index 7 falls straight below the lamp's centre, with seven
        // flakes to its left and six to its right.
        const int flakes = 14;
        return Kit.Box(Kit.Picture(Icons.Lantern, 140, grey: true).At(Anchor.Center)).Named("Lost").Sized(140, 140)
            .Holding(Enumerable.Range(0, flakes).Select(Flake));

        // Derives place, size and pace from the index, so the flakes look scattered but are the
        // same each time. Flake 4 starts at x = -3 * 62 = -186 and y = 80 - 2 * 20 = 40, is 8 + 3
        // = 11 wide and takes 2.5 + 6 * 0.4 = 4.9 seconds.
        static Node Flake(int i)
        {
            var x = (i - flakes / 2) * 62;
            var size = 8 + i % 3 * 3;
            return Kit.Layer(Shapes.Disc, Ash.Upper).At(Anchor.Center, 0, 0, size, size)
                .Drifting(new Vector2(x, 80 - i * 3 % 5 * 20), new Vector2(x + 30, -110), seconds: 2.5f + i * 5 % 7 * 0.4f, fadeIn: 0.4f);
        }
    }
}
