/*
 * Checks which local notifications stand scheduled once the game is paused, by reading them back
 * from the recorded ones. The clock starts at 07:00 UTC, which is 10:00 in the test's zone, and
 * the expected texts are in that local time. A test brings the game to a scene, calls
 * Host.Pause(true) and only then reads Times; Host.Pause(false) is the player's return. The night
 * rule is tested by calling its function directly.
 */
using System.Globalization;
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Game.Tests.Town;

/// <summary>What the real game schedules when it goes to the background, three hours east of UTC.</summary>
public sealed class ReminderTests : RealGame
{
    public ReminderTests() : base(new DateTime(2025, 1, 15, 7, 0, 0, DateTimeKind.Utc)) =>
        Host.Zone = TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(3), "East", "East");

    /// <summary>
    /// Day lasts from 08:00 up to but not including 20:00. A time outside it moves on to the next
    /// 08:00 when the flag is true, and back to the last 20:00 when it is false: 06:00 on the 15th
    /// becomes 20:00 on the 14th.
    /// </summary>
    [Theory]
    [InlineData("15 23:30", true, "16 08:00")]
    [InlineData("15 23:30", false, "15 20:00")]
    [InlineData("15 20:00", true, "16 08:00")]
    [InlineData("15 07:59", true, "15 08:00")]
    [InlineData("15 06:00", false, "14 20:00")]
    [InlineData("15 08:00", false, "15 08:00")]
    [InlineData("15 19:59", true, "15 19:59")]
    public void Nobody_is_reminded_at_night(string time, bool afterNight, string moved) => Assert.Equal(
        moved, Text(QuendalLocalNotificationsController.ValidateNightTime(DateTime.Parse($"2025-01-{time}", CultureInfo.InvariantCulture), afterNight)));

    [Fact]
    public void Who_leaves_his_first_run_at_night_is_called_back_on_three_mornings_and_hears_nothing_of_the_chest()
    {
        // Twelve hours after 10:00 it is 22:00 local time, which counts as night.
        Host.Sleep(TimeSpan.FromHours(12));
        Past.StartGame();
        WaitFor(GameScenes.Run);
        Host.Pause(true);
        Assert.Equal(["17 08:00", "18 08:00", "19 08:00"], Times("gate"));
        Assert.Empty(Times("chest"));
        Host.Pause(false);
        Assert.Empty(Times("gate"));
    }

    [Fact]
    public void Season_chest_starter_pack_and_daily_rewards_each_have_their_moment()
    {
        Arrive();
        Host.Pause(true);
        Assert.Empty(Times("daily"));
        Host.Pause(false);

        Get<MagicChestService>().Full();
        Get<DailyQuestService>().ChestsSystem.AddPoints(100);
        var shop = Get<ShopService>();
        var end = shop.ExpireAt(ShopCatalogue.StarterPack, shop.GetMainInteraction(ShopCatalogue.StarterPack));
        var season = Get<SeasonService>().GetEndOfSeason().Date;
        Host.Pause(true);
        Assert.Equal(["15 10:15"], Times("chest"));
        Assert.Equal(["15 18:00"], Times("daily"));
        // The end is in UTC: three hours lead to local time, and two come off because the reminder
        // precedes the end by that much.
        Assert.Equal([Text(end.AddHours(3 - 2))], Times("pack"));
        Assert.Equal(((int[])[0, 14, 28]).Select(days => Text(season.AddDays(days).AddHours(8))), Times("season"));
        Host.Pause(false);

        // With one hour left, two hours ahead would already be past, so the reminder is expected
        // 30 minutes before the end.
        Host.Sleep(end.AddHours(-1) - Host.UtcNow);
        Host.Step();
        Host.Pause(true);
        Assert.Equal([Text(end.AddHours(3).AddMinutes(-30))], Times("pack"));
    }

    [Fact]
    public void A_starter_pack_without_an_end_has_no_reminder_and_costs_none_of_the_others()
    {
        Arrive();
        Get<ShopService>().BundlesProvider.Bundles.Value = [new ShopOffer { ID = ShopOffer.StarterPackID }];
        Get<DailyQuestService>().ChestsSystem.AddPoints(100);
        Host.Pause(true);
        Assert.Equal((0, 1), (Times("pack").Length, Times("daily").Length));
    }

    private static string Text(DateTime time) => time.ToString("dd HH:mm", CultureInfo.InvariantCulture);

    /// <summary>
    /// Kinds are told apart by their localized title, so two kinds with the same title would be
    /// counted together.
    /// </summary>
    private static string[] Times(string kind) =>
    [
        .. ((RecordedNotifications)Outside.Notifications).Scheduled
            .Where(reminder => reminder.Message.Title == Localization.Get($"ui/notification_{kind}_title"))
            .Select(reminder => Text(reminder.At)),
    ];

    private void Arrive()
    {
        (Past.Beginner with { Level = 5, Dungeons = 2 }).Save(Host);
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
    }
}
