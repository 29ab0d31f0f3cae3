/*
 * Builds a silent flying popup around one power-up card; card and view share a single
 * PowerUpController, through which the view reaches the card.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Tells about a power-up of the hero's.</summary>
internal static class PowerUpDetailWindow
{
    public static Node Build()
    {
        var card = new PowerUpController();
        var view = new PowerupDetailView { _powerup = card };
        return FlyingPopup.Build(Windows.PowerupDetail, PowerUpCards.Detail(card), sound: null, new PowerupDetailController(), view);
    }
}
