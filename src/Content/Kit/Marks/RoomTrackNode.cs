using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The rooms of a run as a string of beads: those behind the hero are lit, and the boss waits at its end. His skull glows once the hero is there.
/// </summary>
internal sealed class RoomTrackNode : Node
{
    private const int MostBeads = 10;

    private static readonly Tone Passed = new(Tones.Coins, "#f08c1e"), Ahead = ("#6d5792", "#55437a");

    private readonly List<Image> _beads = [];
    private readonly Node _row = new() { Name = "Track", Components = { new RowLayout { Gap = 4, Align = Align.Center } } };

    private readonly DungeonBossElement _boss = new() { _point = Kit.Glow("#ff4a30", 96, 96).At(Anchor.Center).Hidden() };

    private int _here;

    public RoomTrackNode()
    {
        Name = "Rooms";
        Components.Add([.. Kit.PillLayers(54), new RowLayout { Gap = 12, Padding = new Margins(4, 0, 12, 0), Align = Align.Center }]);
        Size = new Vector2(0, 54);
        var boss = Kit.Box((Node)_boss._point, Kit.Icon(Icons.Skull, 40)).Sized(40, 40).With(_boss);
        Children.Add([Kit.Icon(Icons.Door, 54), new Node { Components = { Count } }, _row, boss]);
    }

    /// <summary>The progress as numbers.</summary>
    public Label Count { get; } = Kit.Text("", Fonts.Steady(32));

    /// <param name="room">From 0, the entrance.</param>
    /// <param name="last">Where the boss waits. Long runs have several rooms to a bead.</param>
    public void Show(int room, int last)
    {
        var count = Math.Clamp(last, 0, MostBeads);
        while (_beads.Count < count)
        {
            _beads.Add(Kit.Layer(Shapes.Pill, Ahead));
            _row.Children.Add(new Node { Components = { _beads[^1] } });
        }

        // in the last room all beads lie behind
        _here = last > 0 ? room * count / last : 0;
        _boss.HighlightBoss(last > 0 && room >= last);
        for (var i = 0; i < _beads.Count; i++)
        {
            var (node, tone) = (_beads[i].Node, i <= _here ? Passed : Ahead);
            node.Active = i < count;
            node.Size = new Vector2(i == _here ? 24 : 14);
            _beads[i].Tint(tone);
        }
    }

    /// <summary>The room is cleared: its bead pops, or the boss's skull.</summary>
    public void Cheer() => Motions.Swell(_here < _beads.Count ? _beads[_here].Node : (Node)Children[^1], 2);
}
