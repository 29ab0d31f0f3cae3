/*
 * Puts buttons, a panel and icons on one canvas and photographs them. Visit hands Sheet to the
 * guide, lets the scene run for a moment and only then takes the picture.
 */
using Quendal.Content;

namespace Tour;

/// <summary>Everything the kit has, in its states.</summary>
internal sealed class Interface : Stop
{
    public override void Visit(Guide guide)
    {
        guide.Open(Sheet);
        guide.Run(0.4f);
        guide.Picture();
    }

    private static IEnumerable<SceneObject> Sheet()
    {
        // As an iterator, this body runs only when the returned sequence is walked, so the nodes
        // are made then and not when Sheet is passed to Open.
        yield return new Node
        {
            Components = { new Canvas(), Kit.Layer(null, ("#4a3a6c", "#2c2048")), new ColumnLayout { Gap = 24, Padding = 32 } },
            Children =
            {
                Kit.Text("Buttons", Fonts.Heading),
                Row(Kit.Button("Play", Tones.Main), Kit.Button("Buy", Tones.Yes), Kit.Button("Reroll", Tones.Other, icon: Icons.Reroll), Kit.Button("Back", Tones.Neutral), Kit.IconButton(Icons.Pause, Tones.Neutral), Kit.PriceButton("20", Icons.Skull)),
                Kit.Panel(600, 300, Kit.Icon(Icons.Fire, 128)),
                Row(Kit.Icon(Icons.Fire, 64), Kit.Icon(Icons.Chest, 64), Kit.Icon(Icons.Curse, 64), Kit.Icon(Icons.Settings, 64), Kit.Icon(Icons.Events, 28)),
            },
        };
    }

    private static Node Row(params Node[] nodes) => new() { Components = { new RowLayout { Gap = 20, Align = Align.Center } }, Children = { nodes } };
}
