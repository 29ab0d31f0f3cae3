/*
 * Plays many days in a row and compares the game with the test's own bookkeeping. Each day goes
 * through Live: TakeTheDay checks that everything was renewed and uses it up, then one of six
 * nights carries the clock past midnight in a different way. The fields _points and _claimed hold
 * what the season should contain and are cleared when the month changes. What was taken must stay
 * taken until midnight, and come back once after it.
 */
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>
/// Days across the ends of a year and of a leap year's February. Each day the player claims all daily quests, which are completed for him, takes what their
/// points open on the season's free track, and uses his free entry, which is only counted.
/// </summary>
public sealed class SeasonDaysTests() : RealSeason(Past.Beginner with { Dungeons = 2, Level = 4 }, FirstDay)
{
    private static readonly DateTime FirstDay = new(2027, 12, 25, 10, 0, 0, DateTimeKind.Utc);

    // Expected state of the current season: its month, the points earned and the number of free
    // rows claimed.
    private int _month = FirstDay.Month, _points, _claimed;

    private static ChallengeDungeonData Dungeon => Challenges.ActiveDungeons.Value[0];

    private static int DailyBoosters => Get<BoosterService>().ActiveBoosters.Value.Count(booster => booster.Group == (int)BoosterService.Groups.DailyQuests);

    private Action[] Nights => [ThroughMidnight, WithTheWindowsOpen, InARun, WithTheClockSetBack, Killed, AsleepForDays];

    [Fact]
    public void Entries_boosters_and_the_season_renew_once_each()
    {
        // Forty days from 25 December end on 3 February, which makes season 2. The six nights take
        // turns, and one of them lasts several days.
        for (var night = 0; Host.UtcNow < FirstDay.AddDays(40); night++)
            Live(Nights[night % Nights.Length]);
        Assert.Equal(2, Season.ShowedSeasonNumber);
    }

    [Fact]
    public void A_month_may_end_in_any_of_these_nights()
    {
        foreach (var night in Nights)
        {
            var today = Host.UtcNow;
            // Goes to the month's last day: from 25 December that is 31 - 25 = 6 days. DaysInMonth
            // gives 29 for February 2028.
            Sleep(TimeSpan.FromDays(DateTime.DaysInMonth(today.Year, today.Month) - today.Day));
            Dismiss();
            Live(night);
        }
        TakeTheDay();
        // Six month ends lead from December into June.
        Assert.Equal(6, Season.ShowedSeasonNumber);
    }

    private void Live(Action night)
    {
        TakeTheDay();
        night();
        Wait(0.3f);
        Dismiss();
    }

    private void TakeTheDay()
    {
        if (Host.UtcNow.Month != _month)
            (_month, _points, _claimed) = (Host.UtcNow.Month, 0, 0);
        Assert.Equal((true, _points, 0, 0), (Season.IsActiveSeason.Value, Season.GetSaveData().Points, Challenges.GetEntries(Dungeon), DailyBoosters));

        // Stops at 23:30, so the day must begin earlier than that. The nights then start shortly
        // before midnight.
        Host.Sleep(Host.UtcNow.Date.AddHours(23.5) - Host.UtcNow);
        // Taking the count off before the claim and adding it after leaves only the gain: 200
        // before and 350 after adds 150.
        _points -= Count(ProductID.XPQuest);
        Get<DailyQuestService>().QuestSystem.GetQuests().ForEach(quest => quest.Complete());
        Click("ui/quests");
        Click("quests/daily");
        Click("ui/claim_all");
        Dismiss();
        _points += Count(ProductID.XPQuest);

        Click("ui/season");
        // Claims only rows newly reached: 400 points open 400 / 130 = 3 levels, rows 0 to 2, and
        // rows past 30 are left alone.
        for (; _claimed < Math.Min(_points / LevelPoints, Rows); _claimed++)
        {
            Click(Cell(_claimed, RewardsCellType.Free));
            Accept();
        }
        Dismiss();
        while (Challenges.AnyFreeEnter(Dungeon))
            Challenges.EnterDungeon(Dungeon, enterPaymet: true);
        // Saved here so that a kill during the night loses nothing of the day.
        SaveSystem.Save();
        AssertAllIsTaken();
    }

    private void AssertAllIsTaken()
    {
        Assert.Equal((_points, false, 1), (Season.GetSaveData().Points, Challenges.AnyFreeEnter(Dungeon), DailyBoosters));
        // One bit for each claimed row, from the lowest up: three rows give 8 - 1 = 7.
        Assert.Equal((1UL << _claimed) - 1, Season.GetSaveData().FreeClaimed);
    }

    private void ThroughMidnight()
    {
        // Sleeps to one second before midnight. After 0.9 seconds nothing may have been renewed,
        // and 0.6 seconds later everything must be.
        Host.Sleep(Host.UtcNow.Date.AddDays(1).AddSeconds(-1) - Host.UtcNow);
        Wait(0.9f);
        AssertAllIsTaken();
        Wait(0.6f);
        Assert.Equal((0, 0, Host.UtcNow.Month), (Challenges.GetEntries(Dungeon), DailyBoosters, Season.ShowedSeasonNumber));
    }

    /// <summary>The season's window closes with its season; the card's countdown begins anew.</summary>
    private void WithTheWindowsOpen()
    {
        Click("ui/season");
        ThroughMidnight();
        // Only a night that leads into the first of a month closes the window.
        Assert.Equal(Host.UtcNow.Day != 1, Manager.IsOpen(MainMenuWindows.Season));
        Assert.Equal(Host.UtcNow.Date.AddDays(1), Card(Vault).EndOfCountdown.Value);
    }

    private void InARun()
    {
        // The free entry is already used, so this one has to be paid with gems.
        Give(ProductID.Gems, 20);
        Enter(Vault);
        ThroughMidnight();
        Return();
    }

    /// <summary>By two days, where he pays for one more entry, and then on to the very moment that he left.</summary>
    private void WithTheClockSetBack()
    {
        var back = TimeSpan.FromDays(2);
        ComeBack(-back);
        Challenges.EnterDungeon(Dungeon, enterPaymet: false);
        Sleep(back);
        Assert.True(Season.IsActiveSeason.Value);
        // The extra entry on the earlier day must not reopen today's entries, points or booster.
        AssertAllIsTaken();
        ThroughMidnight();
    }

    private void Killed()
    {
        Kill();
        AssertAllIsTaken();
        ComeBack(TimeSpan.FromHours(10));
    }

    private void AsleepForDays() => Sleep(TimeSpan.FromDays(2.5));
}
