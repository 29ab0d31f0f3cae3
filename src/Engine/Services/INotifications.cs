namespace Quendal.Engine;

public enum NotificationPermission { NotRequested, Allowed, Denied, DeniedDontAskAgain, RequestPending, BlockedForApp }

public sealed record NotificationChannel(string Id, string Name, string Description);

/// <summary>A notification; its icons may be left empty.</summary>
public sealed record NotificationMessage(string Title, string Text, string SmallIcon = "", string LargeIcon = "");

/// <summary>Reminders that reach the player while the game is closed.</summary>
public interface INotifications
{
    NotificationPermission Permission { get; }

    void Register(NotificationChannel channel);

    void RequestPermission();

    /// <summary>In local time.</summary>
    void Schedule(string channel, NotificationMessage message, DateTime at);

    void CancelScheduled();

    void CancelAll();
}

/// <summary>The desktop sends no notifications: what would have been sent is only listed.</summary>
public sealed class RecordedNotifications : INotifications
{
    private readonly List<(string Channel, NotificationMessage Message, DateTime At)> _scheduled = [];

    public NotificationPermission Permission => NotificationPermission.Allowed;

    public IReadOnlyList<(string Channel, NotificationMessage Message, DateTime At)> Scheduled => _scheduled;

    public void Register(NotificationChannel channel) { }

    public void RequestPermission() { }

    public void Schedule(string channel, NotificationMessage message, DateTime at) => _scheduled.Add((channel, message, at));

    public void CancelScheduled() => _scheduled.Clear();

    public void CancelAll() => _scheduled.Clear();
}
