using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Tells about a power-up of the hero's.</summary>
internal static class PowerUpDetailWindow
{
    public static Node Build()
    {
        var card = PowerUpCards.Detail(out var controller);
        return FlyingPopup.Build(Windows.PowerupDetail, card, null, new PowerupDetailController(), new PowerupDetailView { _powerup = controller });
    }
}
