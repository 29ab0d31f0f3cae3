/*
 * Drives a button, a switch, a text field, a health bar and a card with a simulated hand and takes
 * eight pictures on the way. Hand and Devices keep their state between steps, so a picture shows
 * the sum of what went before it, and moving a step changes the later ones. The short runs decide
 * how far an animation has got when its picture is taken.
 */
using Quendal.Content;

namespace Tour;

/// <summary>Controls while a hand is on them: under the pointer, held down, just let go, switched over, typed into.</summary>
internal sealed class States : Stop
{
    public override void Visit(Guide guide)
    {
        var play = Kit.Button("Play", Tones.Main, width: 420, height: Sizes.LargeButton);
        var (on, field) = (Kit.Switch(false), Kit.TextField("Name your hero"));
        var card = new CardNode(Tones.Of(Quendal.Abilities.PowerUpRarity.Rare))
        {
            Rarity = { Text = "Rare" },
            Picture = { Sprite = Icons.Freeze },
            Title = { Text = "Winter's Grip" },
            Price = { Label = { Text = "70" } },
        };
        card.Describe("Every 4th arrow freezes foes for 1.5 s.");
        var health = Kit.HealthBar(700);
        guide.Open(() =>
        [
            new Node
            {
                Components = { new Canvas(), Evening(), new ColumnLayout { Gap = 30, Align = Align.Center } },
                Children =
                {
                    play, on, field, health, new Node { Components = { new RowLayout { Gap = 30 } }, Children = { card, Kit.Button("Buy", Tones.Yes) } },
                },
            },
        ]);
        Show("0-resting");
        Hand.PointAt(play);
        guide.Run(0.1f);
        Show("1-pointed");
        Hand.Press();
        guide.Run(0.1f);
        // Changed while the button is still down, so 2-held shows a press 0.2 s old and a bar 0.1
        // s into its change.
        health.Progress.Value = 0.6f;
        guide.Run(0.1f);
        Show("2-held");
        Hand.Release();
        guide.Run(0.07f);
        Show("3-let-go");
        Hand.Click(guide, on);
        Show("4-switching");
        Hand.Click(guide, field);
        Devices.Typed = "Wick";
        guide.Run(0.04f);
        // Cleared after one short run, so that later runs don't find the same text waiting.
        Devices.Typed = "";
        Show("5-typing");
        Hand.PointAt(card.Title.Node);
        guide.Run(0.1f);
        Show("6-card");
        Hand.PointAt(card.Price);
        Hand.Press();
        guide.Run(0.1f);
        Show("7-buying");
        Hand.Release();

        void Show(string name) => guide.Picture(name, 720, 1280);
    }
}
