/*
 * Rebuilds the pending reminders as a whole on each pause, from the Notifications list and then
 * from GetSpecialNotifications, and cancels them on resume. Both sources pass through Schedule,
 * which drops what is not in the future.
 */
namespace Quendal.Core;

/// <summary>Schedules all reminders when the game goes to the background, and withdraws them when it comes back.</summary>
internal class LocalNotificationsController : SceneSingleton<LocalNotificationsController>
{
    public List<TimedNotificationData> Notifications { get; init; } = [];

    public void Initialize() => Clear();

    public void Clear() => Core.Notifications.Instance.CancelAllNotifications();

    public virtual void UpdateNotifications()
    {
        // Cancelling comes before the authorization check, so earlier reminders go even when no
        // new ones may be made, and repeated calls do not pile up duplicates.
        Clear();
        if (!Core.Notifications.IsAuthorized)
            return;

        // An entry whose Moment is null is skipped.
        foreach (var data in Notifications)
            if (data.Moment is { } moment)
                Schedule(data.Translated, moment);
        foreach (var (notification, time) in GetSpecialNotifications())
            Schedule(notification, time);
    }

    /// <summary>Further reminders with their local times, in order.</summary>
    protected virtual List<(NotificationMessage Notification, DateTime Time)> GetSpecialNotifications() => [];

    protected override void WhenPaused(bool paused)
    {
        if (paused)
            UpdateNotifications();
        else
            Clear();
    }

    private static void Schedule(NotificationMessage notification, DateTime time)
    {
        if (time > Clock.LocalNow)
            Core.Notifications.Instance.CreateNotification(notification, time);
    }
}
