/*
 * Assembles the notification controller from text keys, days and icon names; the texts themselves
 * are looked up elsewhere by those keys.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>The notifications that the game sends while it is in the background.</summary>
internal static class Reminders
{
    /// <summary>
    /// Shared by the reminders of day 4 and day 10, so a change of key alters both.
    /// </summary>
    private const string ReturnTitle = "ui/notification_return_title", ReturnText = "ui/notification_return_text";

    /// <summary>
    /// Each call builds a separate controller with its own data.
    /// </summary>
    public static QuendalLocalNotificationsController Controller()
    {
        // One object serves all three tutorial entries, at 24, 48 and 72, so they carry the same
        // words.
        NotificationData firstRun = new("ui/notification_gate_title", "ui/notification_gate_text");
        return new()
        {
            Notifications = [new(ReturnTitle, ReturnText, Day: 4, "18:30"), new(ReturnTitle, ReturnText, Day: 10, "18:30")],
            _seasonStart = new("ui/notification_season_title", "ui/notification_season_text", "icon_season"),
            _magicChest = new("ui/notification_chest_title", "ui/notification_chest_text", "icon_chest"),
            _endOfStarterPack = new("ui/notification_pack_title", "ui/notification_pack_text", "icon_pack"),
            _unclaimedDailyReward = new("ui/notification_daily_title", "ui/notification_daily_text", "icon_daily"),
            _tutorialData = [new(24, firstRun), new(48, firstRun), new(72, firstRun)],
        };
    }
}
