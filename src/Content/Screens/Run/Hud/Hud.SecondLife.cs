using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>
    /// At the foot of the picture, who felled him first and largest: he lies there in sight, with those around him, and it is gone when he stands.
    /// </summary>
    private static Node SecondLife()
    {
        const float Face = 88, Side = 40, Stays = 2.1f;
        var lastBlow = DeathWindow.LastBlow(Face, Fonts.Heading);
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var why = Kit.Row(16, Kit.Icon(Icons.Candle, Side), Kit.Words("ui/second_candle", Fonts.Small, Tones.Text));
        var price = DeathWindow.PriceOfRising(width: 760);
        var card = new Node
        {
            Name = "Notice",
            Components =
            {
                Kit.PanelLayers(("#5a4784", "#3a2a5c"), Tones.Coins, 34),
                new RowLayout { Gap = 36, Align = Align.Center, Padding = new Margins(32, 14) },
                new FitContent(),
                fade,
            },
        };
        var words = Kit.Column(4, Align.Left, lastBlow, why);
        card.Holding(words).Shaped(isWide => (isWide ? card : words).Children.Add(price));
        var motion = Motions.Notice(card, fade, Stays, inGameTime: true);
        var view = new SecondLifeView { _lastBlow = lastBlow.Get<LastBlow>()!, _price = price.Get<PriceOfRising>()!, _feedback = motion };
        return Parts.Part("Second life", [view, motion], card.At(Anchor.Bottom, 0, Sizes.RunFoot).InWide(Anchor.Bottom, 0, 24));
    }
}
