using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A gift of power-ups: the hero takes as many of the cards as he is told to.</summary>
internal static class PowerUpSelectionWindow
{
    public static Node Build()
    {
        var (offered, picked) = (Row("Offered"), Row("Picked"));
        var taken = Row("Taken");
        taken.Children.Add([new Node { Name = "Line", Components = { Kit.Layer(Shapes.Pill, Tones.Line) } }.Sized(4, 600), picked]);
        var frame = Kit.Window("", 920);
        frame.Body.Children.Add(new Node
        {
            Name = "Cards",
            Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center } },
            Children = { offered, taken },
        }.At(Anchor.Center));
        var view = new PowerUpSelectionView { _card = PowerUpCards.Gift, _offered = offered, _picked = picked, _separator = taken, _title = frame.Title };
        return Parts.Window(Windows.PowerUpSelection, frame, ignoreBackButton: true, new PowerUpSelectionController(), view);
    }

    private static Node Row(string name) => new() { Name = name, Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center } } };
}
