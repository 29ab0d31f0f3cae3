using Quendal.Core;
using Quendal.Online;

namespace Quendal.Meta;

/// <summary>The reminders that follow from the player's progress. Each needs its services, and is left out without them.</summary>
internal sealed class QuendalLocalNotificationsController : LocalNotificationsController
{
    /// <summary>Hours of the local day; no reminders come between evening and morning.</summary>
    public const int EVENING_TIME = 20, MORNING_TIME = 8;

    private const int AfterWork = 18, DaysBetweenSeasonReminders = 14;
    private const float LeastChestSeconds = 900;

    internal required NotificationData _unclaimedDailyReward;
    internal required NotificationData _endOfStarterPack;
    internal required NotificationData _seasonStart;
    internal required NotificationData _magicChest;

    /// <summary>For a player who has not finished his first run, by rising delay.</summary>
    internal required List<TutorialData> _tutorialData;

    private static DIContainer Services => Workflow.Instance.DIContainer;

    private static bool IsInFirstRun => Services.Get<TutorialService>() is { } tutorials && !tutorials.Tutorial.ForestTutorialPart.IsDone();

    /// <summary>Moves a local time out of the night, to the morning after it or the evening before.</summary>
    public static DateTime ValidateNightTime(DateTime dt, bool afterNight) => dt.Hour switch
    {
        >= EVENING_TIME => afterNight ? dt.Date.AddDays(1).AddHours(MORNING_TIME) : dt.Date.AddHours(EVENING_TIME),
        < MORNING_TIME => afterNight ? dt.Date.AddHours(MORNING_TIME) : dt.Date.AddDays(-1).AddHours(EVENING_TIME),
        _ => dt,
    };

    protected override void WhenStarted() => Initialize();

    protected override List<(NotificationMessage Notification, DateTime Time)> GetSpecialNotifications() => !Workflow.IsCreated ? [] :
    [
        .. NextSeason().Select(time => (_seasonStart.Translated, time)),
        .. FullMagicChest().Select(time => (_magicChest.Translated, time)),
        .. EndOfStarterPack().Select(time => (_endOfStarterPack.Translated, time)),
        .. UnclaimedDailyRewards().Select(time => (_unclaimedDailyReward.Translated, time)),
        .. UnfinishedTutorial(),
    ];

    private static DateTime ToLocal(DateTime utc) => Clock.LocalNow + (utc - Clock.UtcNow);

    private static IEnumerable<DateTime> NextSeason()
    {
        if (Services.Get<SeasonService>()?.GetEndOfSeason() is not { } end || end == DateTime.MinValue)
            yield break;
        for (var i = 0; i < 3; i++)
            yield return ValidateNightTime(ToLocal(end.AddHours(2)).AddDays(i * DaysBetweenSeasonReminders), afterNight: true);
    }

    private static IEnumerable<DateTime> FullMagicChest()
    {
        if (Services.Get<MagicChestService>() is not { } chest || IsInFirstRun)
            yield break;
        yield return ValidateNightTime(Clock.LocalNow.AddSeconds(MathF.Max(chest.GetMaxTime() - chest.GetElapsedTime(), LeastChestSeconds)), afterNight: true);
    }

    /// <summary>These reminders also come at night: by morning the offer would be gone.</summary>
    private static IEnumerable<DateTime> EndOfStarterPack()
    {
        if (Services.Get<ShopService>() is not { } shop || shop.BundlesProvider.GetBundle(ShopOffer.StarterPackID) is not { IsTimeLimitedOffer: true } pack)
            return [];
        var end = ToLocal(shop.ExpireAt(pack, shop.GetMainInteraction(pack)));
        return new[] { end.AddHours(-2), end.AddMinutes(-30) }.Where(time => time > Clock.LocalNow).Take(1);
    }

    private static IEnumerable<DateTime> UnclaimedDailyRewards()
    {
        if (Services.Get<DailyQuestService>() is not { AnyReward: true } || Services.Get<TimeService>() is not { } time)
            yield break;
        var lastChance = ValidateNightTime(ToLocal(time.GetNextDailyReset()), afterNight: false);
        var afterWork = Clock.LocalNow.Date.AddHours(AfterWork);
        yield return Clock.LocalNow < afterWork && afterWork < lastChance ? afterWork : lastChance;
    }

    /// <summary>The time between two reminders stays the same when the first of them is moved out of the night.</summary>
    private IEnumerable<(NotificationMessage, DateTime)> UnfinishedTutorial()
    {
        if (!IsInFirstRun)
            yield break;
        var (time, delay) = (Clock.LocalNow, 0f);
        foreach (var reminder in _tutorialData)
        {
            (time, delay) = (ValidateNightTime(time.AddHours(reminder.Delay - delay), afterNight: true), reminder.Delay);
            yield return (reminder.NotificationData.Translated with { LargeIcon = "" }, time);
        }
    }

    /// <param name="Delay">Hours since the player left.</param>
    internal sealed record TutorialData(float Delay, NotificationData NotificationData);
}
