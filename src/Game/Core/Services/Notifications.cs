/*
 * Hands reminders to the platform's notification service, all on one channel that is registered
 * when the component is created. Permission is read from the service at each query, so no copy
 * here can go stale. Asking for it starts a routine that polls the service until the request is no
 * longer pending.
 */
using System.Collections;

namespace Quendal.Core;

/// <summary>Reminders for the time when the game is closed.</summary>
internal sealed class Notifications : SceneSingleton<Notifications>
{
    private const string Channel = "channel_id";

    public static bool IsAuthorizationNotRequested => Outside.Notifications.Permission == NotificationPermission.NotRequested;

    public static bool IsAuthorized => Outside.Notifications.Permission == NotificationPermission.Allowed;

    public void CreateNotification(string title, string text, DateTime fireTime) => CreateNotification(new NotificationMessage(title, text), fireTime);

    /// <summary>Fires at a local time.</summary>
    public void CreateNotification(NotificationMessage notification, DateTime fireTime) => Outside.Notifications.Schedule(Channel, notification, fireTime);

    public void CancelAllScheduledNotifications() => Outside.Notifications.CancelScheduled();

    public void CancelAllNotifications() => Outside.Notifications.CancelAll();

    /// <summary>Calls back once the player has answered.</summary>
    public void RequestAuthorization(Action callback)
    {
        Run(Ask());

        IEnumerator Ask()
        {
            Outside.Notifications.RequestPermission();
            // Looks again once a frame; if nothing is pending after the request, the loop is
            // skipped. The callback carries no answer and also runs after a refusal, so callers
            // must check IsAuthorized.
            while (Outside.Notifications.Permission == NotificationPermission.RequestPending)
                yield return null;
            callback();
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Outside.Notifications.Register(new NotificationChannel(Channel, "Default Channel", "Generic notifications"));
    }
}
