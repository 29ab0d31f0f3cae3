using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What became of a run, and all that it brought.</summary>
internal static class ResultWindow
{
    public static Node Build(LoadScene town)
    {
        var loot = Widgets.Stacks(880, 452);
        loot.Get<ListView>()!._instantiateInterval = 0.07f;
        var (coins, fanfare) = (new SoundSource { Output = Mixer.Main.Sound }, new SoundSource { Output = Mixer.Main.Music });
        var products = loot.Get<ProductStacksView>()!;
        (products._audioSource, products._showStackSound) = (coins, [Sounds.CounterTick]);
        var (lootGroup, buttonsGroup) = (new FadeGroup { Opacity = 0 }, new FadeGroup { Opacity = 0 });
        var (lit, dark) = (Lamp(isLit: true), Lamp(isLit: false));
        var account = Account();

        var nothing = Kit.Text("ui/loot_nothing", Fonts.Text, Tones.Quiet).At(Anchor.Center);
        var frame = Kit.Window("", 1010);
        var title = new LocalizeText { _text = frame.Title };
        var view = new GameResultView
        {
            _products = loot.Controller,
            _successHeader = lit,
            _failureHeader = dark,
            _title = title,
            _xpController = account.Get<XPController>()!,
            _lootGroup = lootGroup,
            _nothing = nothing,
            _buttonsGroup = buttonsGroup,
            _winnerSong = Sounds.RunWon,
            _gameOverSong = Sounds.RunLost,
            _afterwards = Songs.Result,
            _music = fanfare,
        };
        frame.Body.Children.Add(
        [
            lit.At(Anchor.Top, 0, 4),
            dark.At(Anchor.Top, 0, 4),
            account.At(Anchor.Top, 0, -156),
            new Node
            {
                Name = "Loot",
                Components = { lootGroup },
                Children = { Kit.Section("ui/loot", 880).At(Anchor.Top), loot.At(Anchor.Top, 0, -66), nothing },
            }.Sized(880, 518).At(Anchor.Top, 0, -224),
            new Node { Name = "Buttons", Components = { buttonsGroup }, Children = { Kit.Button("ui/back_to_town", Tones.Main, view.UI_OnClaimButtonClicked, 520, Sizes.LargeButton).At(Anchor.Center) } }
                .Sized(520, Sizes.LargeButton).At(Anchor.Bottom),
        ]);
        return Parts.Window(Windows.GameResult, frame, ignoreBackButton: true, new GameResultController { _loadScene = town }, view, title, coins, fanfare);
    }

    /// <summary>The account's level, filled once more by the run.</summary>
    private static Node Account()
    {
        var (bar, level) = (Kit.Bar(Tones.Experience, 620, 40), new Label { Font = Fonts.Outlined(31, "#12401c"), TakesInput = false });
        // each new level begins with an empty bar, which is no loss
        var progress = new ProgressBar { Bar = bar.Filling, Loss = Kit.Layer(null, Color.Clear) };
        return Parts.Part("Account", [progress, new XPController(), new XPView { _progress = progress, _levelText = level, _levelMaxText = level }],
            bar.At(Anchor.Center, 24), Kit.Level(level).At(Anchor.Left)).Sized(700, 48);
    }

    private static Node Lamp(bool isLit)
    {
        var lamp = Kit.Icon(Icons.Lantern, 140);
        if (!isLit)
            lamp.Get<Image>()!.Material = CanvasMaterial.Grey;
        return new Node { Name = isLit ? "Won" : "Lost", Children = { Kit.Glow(isLit ? "#ffc84080" : "#6a5a9060", isLit ? 460 : 300).At(Anchor.Center), lamp.At(Anchor.Center) } }.Sized(140, 140);
    }
}
