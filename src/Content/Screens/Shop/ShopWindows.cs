/*
 * Gathers the dungeon shop, the promoted offers and the prompt about notifications as window
 * nodes. Both answers to that prompt close it through the same view method and differ in the
 * subscribe flag alone.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The shop's windows that only the town has.</summary>
internal static class ShopWindows
{
    public static Node[] Build() =>
    [
        DungeonShopWindow.Build(),
        PromotedOffers.Window(),
        SubscribeNotifications(),
    ];

    private static Node SubscribeNotifications()
    {
        var view = new SubscribeNotificationsView();
        var frame = Kit.Prompt(Kit.Icon(Icons.Bell, 160), "ui/notifications_title", "ui/notifications_text", null,
            Kit.Button("ui/no", Tones.Neutral, () => view.UI_OnClose(subscribe: false), 300),
            Kit.Button("ui/yes", Tones.Main, () => view.UI_OnClose(subscribe: true), 300));
        return Parts.Window(MainMenuWindows.SubscribeNotifications, frame, new SubscribeNotificationsController(), view);
    }
}
