using Quendal.Core;

namespace Quendal.Content;

/// <summary>Ground for an entry that can be pressed and chosen. What it says is added as its children.</summary>
internal sealed class TileNode : Node
{
    public TileNode(float width, float height)
    {
        const float radius = 26;
        var control = TouchControl.Over(Shapes.Box(radius - 4), 4);
        Control = control;
        Ring = Kit.Layer(Shapes.Frame(radius, 6), Tones.Gold);
        Ring.Enabled = false;
        Name = "Tile";
        Size = new Vector2(width, height);
        Components.Add(
        [
            Kit.Ground(Shapes.Box(radius), Tones.Edge), Kit.Layer(Shapes.Box(radius - 4), ("#5a4784", "#43335f"), 4), control.Veil, Ring,
            new PlayUISound(), Control,
        ]);
    }

    public Button Control { get; }

    /// <summary>Gold, round the chosen one.</summary>
    public Image Ring { get; }
}
