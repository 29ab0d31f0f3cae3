using Quendal.Core;

namespace Quendal.Content;

/// <summary>The rooms of a run as a string of beads: those behind the hero are lit, the boss waits at its end.</summary>
internal sealed class RoomTrackNode : Node
{
    private const int MostBeads = 10;

    private readonly List<Image> beads = [];
    private readonly Node row = new() { Name = "Track", Components = { new RowLayout { Gap = 5, Align = Align.Center } } };

    public RoomTrackNode()
    {
        var label = Kit.Text("", Fonts.Steady(32));
        Count = new LocalizeText { _text = label, _locID = "ui/current_max" };
        Components.Add([.. Kit.PillLayers(54), new RowLayout { Gap = 12, Padding = new Margins(4, 0, 12, 0), Align = Align.Center }]);
        Size = new Vector2(0, 54);
        Children.Add([Kit.Icon(Icons.Door, 54), new Node { Components = { label, Count } }, row, Kit.Icon(Icons.Skull, 40)]);
    }

    /// <summary>With the parameters "current" and "max".</summary>
    public LocalizeText Count { get; }

    /// <param name="room">From 0, the entrance.</param>
    /// <param name="last">Where the boss waits. Long runs have several rooms to a bead.</param>
    public void Show(int room, int last)
    {
        var count = Math.Clamp(last, 0, MostBeads);
        while (beads.Count < count)
        {
            var bead = Kit.Layer(Shapes.Pill, Tones.Line);
            beads.Add(bead);
            row.Children.Add(new Node { Components = { bead } }.Sized(16, 16));
        }

        var at = last > 0 ? Math.Min(room * count / last, count - 1) : 0;
        for (var i = 0; i < beads.Count; i++)
        {
            beads[i].Object.Active = i < count;
            var tone = i <= at ? new Tone(Tones.Coins, "#f08c1e") : new Tone("#6d5792", "#55437a");
            (beads[i].Color, beads[i].LowerColor) = (tone.Upper, tone.Lower);
            ((Node)beads[i].Object).Size = new Vector2(i == at ? 26 : 16);
        }
    }
}
