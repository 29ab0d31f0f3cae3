using System.Globalization;

namespace Quendal.Core;

/// <summary>A reminder's texts, as keys.</summary>
internal record NotificationData(string Title, string Text, string LargeIcon = "")
{
    public NotificationMessage Translated => new(Localization.Get(Title), Localization.Get(Text), "icon_small", LargeIcon);
}

/// <summary>A reminder that comes <see cref="Day"/> days from today, at a time like "18:30".</summary>
internal sealed record TimedNotificationData(string Title, string Text, int Day, string Time, string LargeIcon = "") : NotificationData(Title, Text, LargeIcon)
{
    /// <summary>In local time; null when the time cannot be parsed.</summary>
    public DateTime? Moment => TimeSpan.TryParse(Time, CultureInfo.InvariantCulture, out var time) ? Clock.LocalNow.Date.AddDays(Day) + time : null;
}
