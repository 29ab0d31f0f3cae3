namespace Quendal.Content;

/// <summary>The only thing left to show when the game cannot start. It needs no texts and no design data: these may be what is broken.</summary>
internal static class FailureScreen
{
    public static Node Build(string reason, Action closed) => new()
    {
        Name = "Failure",
        Components = { new Canvas { Order = 2000, AboveBlocks = true }, Kit.Ground(null, ("#2a1f55", "#1b1430")) },
        Children =
        {
            Kit.Glow("#ff7a2c40", 1200, 900).At(Anchor.Center, 0, 120),
            new Node
            {
                Components = { new ColumnLayout { Gap = 32, Align = Align.Center } },
                Children =
                {
                    Kit.Icon(Icons.Candle, 200),
                    new Label { Text = "The lamps stay dark", Font = Fonts.Title },
                    Kit.Text("Quendal cannot start. Installing it again usually helps; your progress is kept.", Fonts.Text),
                    Kit.Text(reason, Fonts.Small, Tones.Quiet),
                    Kit.Button("Close", Tones.Main, closed, 320, Sizes.LargeButton),
                },
            }.Sized(900).At(Anchor.Center),
        },
    };
}
