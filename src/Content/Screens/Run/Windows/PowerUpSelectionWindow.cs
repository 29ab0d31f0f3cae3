using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A gift of power-ups: the hero takes as many of the cards as he is told to.</summary>
internal static class PowerUpSelectionWindow
{
    public static Node Build()
    {
        var offered = Kit.Row(Sizes.Gap).Named("Offered");
        var picked = Kit.Row(Sizes.Gap).Named("Picked");
        var taken = Kit.Row(Sizes.Gap, Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Line)).Sized(4, 600), picked).Named("Taken");
        var frame = Kit.Window("", 920);
        CardNode.Grow(frame.Panel);
        frame.Body.Holding(Kit.Row(Sizes.Gap, offered, taken).At(Anchor.Center));
        var view = new PowerUpSelectionView { _card = PowerUpCards.Gift, _offered = offered, _picked = picked, _separator = taken, _title = frame.Title };
        return Parts.Window(Windows.PowerUpSelection, frame, ignoreBackButton: true, new PowerUpSelectionController(), view);
    }
}
