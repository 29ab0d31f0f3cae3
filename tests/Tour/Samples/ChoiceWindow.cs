/*
 * Builds an altar's window from the kit with fixed texts and prices; the cards can be chosen, but
 * nothing is bought. The handlers and the row share the same card nodes, so a click shows at once
 * in the window. The result has no canvas of its own, and the caller must put it under one, as
 * Screens does.
 */
using Quendal.Abilities;
using Quendal.Content;

namespace Tour;

/// <summary>An altar's offer, as a screen written on the kit.</summary>
internal static class ChoiceWindow
{
    public static WindowNode Build()
    {
        CardNode[] cards =
        [
            Kit.Card(PowerUpRarity.Common, Icons.Volley, "Splinter Shot", "Arrows split in 2 after the first hit.", "20"),
            Kit.Card(PowerUpRarity.Uncommon, Icons.Fire, "Ember Quiver", "+35% fire damage. Burning foes explode.", "45"),
            Kit.Card(PowerUpRarity.Rare, Icons.Freeze, "Winter's Grip", "Every 4th arrow freezes foes for 1.5 s.", "70"),
        ];
        // One card is marked before any click, and the handlers below keep it at exactly one.
        cards[2].IsChosen = true;
        // Each handler keeps its own card, as the loop variable is new in every round. A click on
        // the first card compares it with all three and sets true, false, false, which also clears
        // the earlier choice.
        foreach (var card in cards)
            card.Control.Clicked = () => Array.ForEach(cards, other => other.IsChosen = other == card);

        var reroll = Kit.Button("Reroll", Tones.Other, width: 560, height: Sizes.LargeButton, icon: Icons.Reroll);
        reroll.Content.Children.Add(Kit.Price("10", Icons.Skull, Tones.Other));

        var window = Kit.Window("Altar of Whispers", 1030);
        window.Body.Components.Add(new ColumnLayout { Gap = 36 });
        window.Body.Children.Add(new Node
        {
            Name = "Cards",
            Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center }, Motions.DealOut(cards) },
            Children = { cards },
        });
        window.Body.Children.Add(new Node
        {
            Name = "Buttons",
            Components = { new RowLayout { Gap = Sizes.Gap, Align = Align.Center } },
            Children = { reroll, Kit.Button("Leave", Tones.Neutral, width: 314, height: Sizes.LargeButton) },
        });
        return window;
    }
}
