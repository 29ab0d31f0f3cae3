/*
 * Checks two services that depend on time outside the game's own logic: remote values with a
 * minimum interval between fetches, and reminders scheduled while the game is paused. Client
 * counts finished fetches, and the host supplies the clock, the time zone and a recorder for
 * notifications.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class OutsideTests
{
    [Fact]
    public void Remote_values_are_fetched_once_an_interval_unless_forced()
    {
        using var host = new TestHost();
        var client = new Client(World.Add(new SceneObject()).Add<Holder>(), fetchInterval: 10);
        client.Fetch(false);
        // Asked again while the first fetch is still under way, the client must not start a second
        // one.
        client.Fetch(false);
        host.Until(() => client.IsFetched);
        Assert.Equal(1, client.Answers);

        client.Fetch(false);
        host.Step(10);
        Assert.Equal(1, client.Answers);
        client.Fetch(true);
        host.Step(10);
        Assert.Equal(2, client.Answers);

        // 101 steps of 0.1 seconds make 10.1, just beyond the interval of 10, so an unforced fetch
        // works again.
        host.Step(101, 0.1f);
        client.Fetch(false);
        host.Step(10);
        Assert.Equal(3, client.Answers);
    }

    [Fact]
    public void Reminders_are_set_while_the_game_is_away()
    {
        using var host = new TestHost(utc: new DateTime(2025, 1, 15, 10, 0, 0)) { Zone = TimeZoneInfo.Utc };
        World.Add(new SceneObject
        {
            Components =
            {
                new LocalNotificationsController
                {
                    Notifications =
                        [new("late", "", 0, "18:30"), new("past", "", 0, "09:00"), new("damaged", "", 0, "half past"), new("tomorrow", "", 1, "08:00")],
                },
            },
        });
        host.Step();
        host.Pause(true);
        var scheduled = ((RecordedNotifications)Outside.Notifications).Scheduled;
        // The clock starts at 10:00. The 09:00 reminder is already past and "half past" is no
        // time, so both are left out, while a day offset of 1 moves 08:00 to the next day.
        Assert.Equal(
            [("late", new DateTime(2025, 1, 15, 18, 30, 0)), ("tomorrow", new DateTime(2025, 1, 16, 8, 0, 0))],
            scheduled.Select(s => (s.Message.Title, s.At)));

        host.Pause(false);
        // The same list is looked at again: coming back has to withdraw everything that was
        // scheduled.
        Assert.Empty(scheduled);
    }

    private sealed class Holder : Component;

    private sealed class Client(Component holder, float fetchInterval) : RemoteConfig(holder, fetchInterval)
    {
        public int Answers { get; private set; }

        protected override void ApplyDefaultData()
        {
            base.ApplyDefaultData();
            Answers++;
        }
    }
}
