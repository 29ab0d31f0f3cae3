using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// What the player sees over a fight. It hangs on the corners and edges of the window, so that the hero and what threatens him stay free; where a tall
/// window has no room beside something, a wide one puts it into the middle of its upper edge.
/// </summary>
internal static partial class Hud
{
    private const float Edge = Sizes.Margin;

    /// <summary>A canvas of its own. It needs the hero and the map in the scene's container when its controllers are set up.</summary>
    public static Node Build()
    {
        var hud = new Node { Name = "Heads-up display", Components = { new Canvas { Order = -1 } } }.Over();
        hud.Children.Add(
        [
            .. Kit.EdgeShades(),
            ItemTitles().Over(),
            HealthBars(hud).Over(),
            Numbers().Over(),
            Hero().At(Anchor.TopLeft, Edge, -Edge),
            Experience().At(Anchor.TopLeft, Edge, -Edge),
            Corruption().At(Anchor.TopLeft, Edge + 12, -Edge - 148),
            PauseButton().At(Anchor.TopRight, -Edge, -Edge),
            RunCounter(ProductID.Coins, Icons.Coin, Tones.Coins).At(Anchor.TopRight, -Edge - 120, -Edge - 2),
            RunCounter(ProductID.Skull, Icons.Skull, Tones.Text).At(Anchor.TopRight, -Edge - 120, -Edge - 56),
            RoomCounter().At(Anchor.TopRight, -Edge, -Edge - 124).InWide(Anchor.Top, 0, -Edge),
            Waves().At(Anchor.Top, 0, -Edge - 396).InWide(Anchor.Top, 420, -Edge + 4),
            GameSpeed().At(Anchor.TopRight, -Edge, -Edge - 196).InWide(Anchor.TopRight, -Edge, -Edge - 124),
            LootFeed().At(Anchor.Right, 0, 60),
            Abilities().At(Anchor.BottomRight, -Edge - 6, Edge + 6),
            GoblinAlert().At(Anchor.Top, 0, -Edge - 500).InWide(Anchor.Top, 0, -Edge - 230),
        ]);
        return hud;
    }

    /// <summary>A part that a view can show and hide: that is done to its content, while the part itself goes on following the game.</summary>
    private static Node Part(string name, BaseController controller, BaseView view, params ReadOnlySpan<Node> content)
    {
        var inner = new Node { Name = "Content" }.Over();
        foreach (var node in content)
            inner.Children.Add(node);
        return new Node { Name = name, Components = { controller, view }, Children = { inner } };
    }

    /// <summary>The same as the back action.</summary>
    private static Node PauseButton() =>
        Kit.IconButton(Icons.Pause, Tones.Neutral, () => Workflow.Instance.DIContainer.Get<WindowManager>()?.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true), 104);
}
