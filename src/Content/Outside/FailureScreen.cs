namespace Quendal.Content;

/// <summary>The only thing left to show when the game cannot go on. It needs no shipped file: these may be what is broken.</summary>
internal static class FailureScreen
{
    public static Node Build(string reason, Action closed)
    {
        var texts = FailureTexts.OfPlayer;
        var log = $"{texts.Log} {Files.ForPlayer(LogFile.Name)}";
        Node[] message = Host.FailureCause switch
        {
            FailureCause.SecondInstance => [Title(texts.RunningTitle), Advice(texts.Running)],
            FailureCause.UserFile => [Title(texts.Title), Advice(texts.UserFile), Details(reason, log)],
            _ => [Title(texts.Title), Advice(texts.Game), Details(reason, log)],
        };
        return new Node
        {
            Name = "Failure",
            Components = { new Canvas { Order = 3000, AboveBlocks = true }, Kit.Ground(null, ("#2a1f55", "#1b1430")) },
            Children =
            {
                Kit.Glow("#ff7a2c40", 1200, 900).At(Anchor.Center, 0, 120),
                new Node
                {
                    Components = { new ColumnLayout { Gap = 32, Align = Align.Center } },
                    Children = { Kit.Icon(Icons.Candle, 200), message, Kit.Button(texts.Close, Tones.Main, closed, 320, Sizes.LargeButton) },
                }.Sized(960).At(Anchor.Center),
            },
        };
    }

    private static Node Title(string text) => new() { Components = { new Label { Text = text, Font = Fonts.Title } } };

    private static Node Advice(string text) => new() { Components = { Kit.Text(text, Fonts.Text) } };

    /// <summary>The technical reason, shortened. A reason may quote a whole row of a sheet; the log has all of it.</summary>
    private static Node Details(string reason, string log)
    {
        const int longest = 240;
        var words = reason.Length > longest ? reason[..longest] + "..." : reason;
        var details = Kit.Text($"{words}\n{log}", Fonts.Small, Tones.Quiet);
        details.BreaksWords = true; // both name folders, however long
        return new Node { Components = { details } };
    }
}
