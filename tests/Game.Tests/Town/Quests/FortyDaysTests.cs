/*
 * Alternates days and nights until forty days have passed. TakeTheDay checks that the day is fresh
 * and takes its gift, quests and chest by clicks; then one of seven night methods moves the clock
 * to a later day. Gems and quest points must be the same after the night as before it. The field
 * _gifts counts the days taken and gives the expected place in the week and the final sum.
 */
using Playing;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>
/// A player comes for forty days, across two ends of a month, and takes what each day has by the real windows. Each night passes in another way.
/// His only help: the two quests that he does each day are completed for him.
/// </summary>
public sealed class FortyDaysTests : RealTown
{
    private static readonly DateTime FirstDay = new(2025, 1, 25, 10, 0, 0, DateTimeKind.Utc);

    private int _gifts;

    public FortyDaysTests() : base(Past.Beginner with { Dungeons = 2 }, utc: FirstDay)
    {
    }

    private static DailyLoginService Login => Get<DailyLoginService>();

    private static DailyQuestService Daily => Get<DailyQuestService>();

    [Fact]
    public void Every_day_renews_gift_quests_and_chests_once_and_nothing_taken_is_lost()
    {
        Action[] nights = [InTown, WithTheWindowOpen, Closed, InARun, AsleepForDays, WithTheClockSetBack, Killed];
        // The nights repeat in order. A round of seven moves the date on by nine days, since
        // AsleepForDays takes three, so fewer than forty gifts are taken.
        for (var night = 0; Host.UtcNow < FirstDay.AddDays(40); night++)
        {
            TakeTheDay();
            var (gems, points) = (Count(ProductID.Gems), Count(ProductID.XPQuest));
            nights[night % nights.Length]();
            Assert.Equal((gems, points), (Count(ProductID.Gems), Count(ProductID.XPQuest)));
        }

        // The two quests of a day bring 30 points, and these add up in the product although the
        // points of the chests start again at 0.
        Assert.Equal(_gifts * 30, Count(ProductID.XPQuest));
    }

    private void TakeTheDay()
    {
        // After seven gifts the highlighted day is 0 again, for the row of gifts starts over.
        Assert.Equal((true, _gifts % 7), (Login.CanClaim, Login.GetHighlightedDay()));
        Assert.Equal(15, Daily.QuestSystem.GetQuests().Count(quest => quest.IsActive));
        Assert.Equal((0, false), (Daily.ChestsSystem.Points.Value, Daily.AnyReward));

        Click("ui/daily_login");
        Click("ui/claim");
        Accept();
        _gifts++;

        Daily.QuestSystem.GetQuests()[..2].ForEach(quest => quest.Complete());
        Click("ui/quests");
        Click("quests/daily");
        Click("ui/claim_all");
        Accept();
        Dismiss();
        AssertAllIsTaken();
    }

    private static void AssertAllIsTaken()
    {
        Assert.Equal((false, 2), (Login.CanClaim, Daily.QuestSystem.GetQuests().Count(quest => quest.IsClosed)));
        Assert.Equal((30, true), (Daily.ChestsSystem.Points.Value, Daily.ChestsSystem.Chests.Value[0].Opened.Value));
    }

    /// <summary>
    /// Counts from the present date, not to the next ten o'clock: at 00:00:03 on the 2nd it leads
    /// to 10:00 on the 3rd.
    /// </summary>
    private TimeSpan UntilMorning(int days = 1) => Host.UtcNow.Date.AddDays(days).AddHours(10) - Host.UtcNow;

    /// <summary>Frame by frame through midnight.</summary>
    private void InTown()
    {
        var renewals = 0;
        // Counts in a variable of this call, so each night has its own number of renewals.
        Daily.QuestSystem.OnNewQuestGenerated += () => renewals++;
        Host.Sleep(Host.UtcNow.Date.AddDays(1).AddSeconds(-1) - Host.UtcNow);
        // A tenth of a second before midnight nothing may have been renewed. The three seconds
        // after the check cross it.
        Wait(0.9f);
        AssertAllIsTaken();
        Wait(3);
        Assert.Equal(1, renewals);
    }

    private void WithTheWindowOpen()
    {
        Click("ui/quests");
        Click("quests/daily");
        InTown();
        Assert.Equal("0", World.First<DailyQuestChestsView>()!._count.Text);
        Assert.All(World.All<QuestController>(), row => Assert.Equal(QuestState.InProgress, row.QuestState.Value));
        Assert.True(Shows("New quests in 24h"));
        Dismiss();
    }

    private void Closed() => ComeBack(UntilMorning());

    private void InARun()
    {
        Play();
        InTown();
        // The run is ended first, so that the return to the town finds none unfinished.
        Runs.ClearAdventure();
        ComeBack();
    }

    private void AsleepForDays() => Host.Sleep(UntilMorning(days: 3));

    private void WithTheClockSetBack()
    {
        // Two days back and two mornings on lead to the day already taken, which must not be given
        // again. The third morning is the first new one.
        ComeBack(TimeSpan.FromDays(-2));
        AssertAllIsTaken();
        for (var day = 0; day < 2; day++)
        {
            Host.Sleep(UntilMorning());
            AssertAllIsTaken();
        }

        Host.Sleep(UntilMorning());
    }

    private void Killed()
    {
        Kill();
        AssertAllIsTaken();
        Host.Sleep(UntilMorning());
    }
}
