using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// What the player sees over a fight. It hangs on the corners and edges of the window. In a wide one only the boss's bar lies over the floor: all else
/// keeps to the margins beside it.
/// </summary>
internal static partial class Hud
{
    private const float Edge = Sizes.Margin;

    /// <summary>A canvas of its own. It needs the hero and the map in the scene's container when its controllers are set up.</summary>
    /// <param name="notices">Of other canvases, each with the group that fades it: they get their seats in the side column.</param>
    public static Node Build(params (Node Card, FadeGroup Fade)[] notices)
    {
        var side = new SideColumn();
        var hud = new Node { Name = "Heads-up display", Components = { new Canvas { Order = -1 }, side } }.Over();

        // seated from the top down, the most restless last, so that it pushes nothing about
        var curses = Curses(side);
        foreach (var (card, fade) in notices)
            side.Seat(card, fade: fade);
        var activity = Activity(side);
        var goblinAlert = GoblinAlert(side);
        var healthBars = HealthBars(hud, side);
        hud.Children.Add(
        [
            ItemTitles().Over(),
            healthBars.Over(),
            Numbers().Over(),
            SceneParts.SafeArea(
                Hero().At(Anchor.TopLeft, Edge, -Edge),
                Experience().At(Anchor.TopLeft, Edge, -Edge),
                CorruptionMeter().At(Anchor.TopLeft, Edge + 12, -Edge - 144),
                curses,
                PauseButton().At(Anchor.TopRight, -Edge, -Edge),
                RunCounter(ProductID.Coins, Icons.Coin, Tones.Coins).At(Anchor.TopRight, -Edge - 120, -Edge - 2),
                RunCounter(ProductID.Skull, Icons.Skull, Tones.Text).At(Anchor.TopRight, -Edge - 120, -Edge - 56),
                RoomCounter().At(Anchor.TopRight, -Edge, -Edge - 124),
                Waves().At(Anchor.TopRight, -Edge - 100, -Edge - 190),
                GameSpeed().At(Anchor.TopRight, -Edge, -Edge - 196),
                LootFeed().At(Anchor.TopRight, 0, -Edge - 340),
                Abilities().At(Anchor.BottomRight, -Edge, Edge + 6),
                DoorPins.Build().At(Anchor.Top, 0, -Edge - 220).InWide(Anchor.Top, 0, -Edge - 6, SideColumn.From),
                activity.Over(),
                goblinAlert.Over()),
        ]);
        return hud.Translated();
    }

    private static Node PauseButton() =>
        Kit.IconButton(Icons.Pause, Tones.Neutral, Pause, 104).With(new ButtonInputControl { _clickAction = InputManager.InputActions.Gameplay.PlayButton });

    /// <summary>A window may have opened between the press and the release; it must stay.</summary>
    private static void Pause()
    {
        if (Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: null } windows)
            windows.Open(windows.CloseWindow);
    }
}
