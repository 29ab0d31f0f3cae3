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

    /// <summary>From this aspect ratio on, something fits between the two upper corners.</summary>
    private const float RoomInTheMiddle = 1.5f;

    /// <summary>A canvas of its own. It needs the hero and the map in the scene's container when its controllers are set up.</summary>
    public static Node Build()
    {
        var hud = new Node { Name = "Heads-up display", Components = { new Canvas { Order = -1 } } }.Over();
        hud.Children.Add(
        [
            Kit.ShadeAbove(230),
            ItemTitles().Over(),
            HealthBars(hud).Over(),
            Numbers().Over(),
            SceneParts.SafeArea(
                Hero().At(Anchor.TopLeft, Edge, -Edge),
                Experience().At(Anchor.TopLeft, Edge, -Edge),
                Corruption().At(Anchor.TopLeft, Edge + 12, -Edge - 144),
                PauseButton().At(Anchor.TopRight, -Edge, -Edge),
                RunCounter(ProductID.Coins, Icons.Coin, Tones.Coins).At(Anchor.TopRight, -Edge - 120, -Edge - 2),
                RunCounter(ProductID.Skull, Icons.Skull, Tones.Text).At(Anchor.TopRight, -Edge - 120, -Edge - 56),
                RoomCounter().At(Anchor.TopRight, -Edge, -Edge - 124),
                Waves().At(Anchor.TopRight, -Edge - 100, -Edge - 190),
                GameSpeed().At(Anchor.TopRight, -Edge, -Edge - 196),
                LootFeed().At(Anchor.TopRight, 0, -Edge - 340),
                Abilities().At(Anchor.BottomRight, -Edge - 6, Edge + 6),
                DoorPins.Build().At(Anchor.Top, 0, -Edge - 220).InWide(Anchor.Top, 0, -Edge - 6, RoomInTheMiddle),
                ActivityBanner().At(Anchor.Top, 0, -Edge - 330).InWide(Anchor.Top, 0, -Edge - 84, RoomInTheMiddle),
                ActivityGauges().At(Anchor.Top, 0, -Edge - 300).InWide(Anchor.Top, 0, -Edge, RoomInTheMiddle),
                GoblinAlert().At(Anchor.Top, 0, -Edge - 330).InWide(Anchor.Top, 0, -Edge - 100, RoomInTheMiddle)),
        ]);
        return hud.Translated();
    }

    private static Node PauseButton() => Kit.IconButton(Icons.Pause, Tones.Neutral, Pause, 104);

    /// <summary>A window may have opened between the press and the release; it must stay.</summary>
    private static void Pause()
    {
        if (Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: null } windows)
            windows.Open(windows.CloseWindow);
    }
}
