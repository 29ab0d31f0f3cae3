/*
 * Checks quests from activation to reward, how daily and dungeon quests come back from a save, and
 * how chests and gifts follow the calendar. The account tests act through products, the clock,
 * finished dungeons and save data, then read the outcome from the quest services. One test needs
 * no account: it drives a single Quest with Listener, which records whether the handler is
 * subscribed. Where an announcement matters, the test sets its flag or list only inside an event
 * handler, so a silent change would fail.
 */
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class QuestTests
{
    private const int SpendCoins = 7, EnterForest = 1002, ForestKills = 1003, ForestBoss = 1004, ForestKillsOnMedium = 1023, GateKills = 503;

    /// <summary>
    /// Saved dates are counted from this day, so the expected results hold only while the account's
    /// clock starts on it.
    /// </summary>
    private static readonly DateTime Today = new(2025, 1, 15);

    [Fact]
    public void A_quest_takes_the_whole_of_its_last_step_and_completes_once()
    {
        using var account = new Account();
        var quests = account.Get<DailyQuestSystem>();
        List<QuestState> states = [];
        quests.OnQuestStateChanged += (quest, _, state) => states.AddRange(quest == quests.GetQuest(SpendCoins) ? [state] : []);
        // A second activation must not subscribe the handler twice, or the coins below would count
        // double and the total would not be 700.
        quests.ActivateQuest(quests.GetQuest(SpendCoins), refreshAvailableQuests: true); // it is active already

        account.Products.RemoveProduct(ProductID.Coins, 300);
        account.Products.AddProduct(ProductID.Coins, 1000);
        account.Products.RemoveProduct(ProductID.Gems, 900);
        Assert.Empty(states);
        // 300 + 400 reaches the goal and is kept whole, not cut down to the goal. The 50 that
        // follow no longer count, and neither did the coins gained or the gems spent before.
        account.Products.RemoveProduct(ProductID.Coins, 400);
        account.Products.RemoveProduct(ProductID.Coins, 50);

        Assert.Equal([QuestState.WaitingForReward], states);
        Assert.Equal(700, quests.GetQuest(SpendCoins)!.ConditionHandler.Current);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_handler_at_its_goal_does_not_stay_on_its_event(int missing, bool listens)
    {
        // With none missing, Activate has to end unsubscribed and waiting for the reward; with one
        // missing, it stays subscribed. Only the last call to Subscribe or Unsubscribe shows in
        // Listens.
        var handler = new Listener { RequestedCount = 3, Current = 3 - missing };
        var quest = new Quest(null!, new QuestData(), handler, QuestState.Inactive);
        quest.Activate(availableResetable: false);
        Assert.Equal((listens, !listens), (handler.Listens, quest.IsWaitingForReward));
    }

    [Theory]
    [InlineData(1, 0, 120, 45)]
    [InlineData(1, 3, 120, 45)] // the clock was set back
    [InlineData(1, -1, 0, 0)]
    [InlineData(0, 0, 0, 45)] // a record from before it carried its version
    public void The_days_quests_and_chests_come_back_until_the_day_is_over(int version, int savedDay, int spent, int points)
    {
        // Quests and chests carry their own dates, and only the quests carry a version: with
        // version 0 the spent coins start again at 0 while the 45 points stay. A date ahead of
        // today is kept, one from yesterday is dropped. The entry 999 comes first, and the one
        // behind it must still be restored.
        using var account = new Account(new SaveBinaryData
        {
            DailyQuestSystem = new()
            {
                Version = version,
                GeneratedDate = Today.AddDays(savedDay),
                ActiveQuests = [Saved(999, 1, QuestState.InProgress), Saved(SpendCoins, 120, QuestState.InProgress)],
            },
            DailyQuestChests = new() { Points = 45, GeneratedDate = Today.AddDays(savedDay) },
        });
        // Spent before the test asks for the service, so the restored quest must already be
        // listening: 120 becomes 121.
        account.Products.RemoveProduct(ProductID.Coins, 1);

        var daily = account.Get<DailyQuestService>();
        Assert.Equal(spent + 1, daily.QuestSystem.GetQuest(SpendCoins)!.ConditionHandler.Current);
        Assert.Equal((points, points > 0), (daily.ChestsSystem.Points.Value, daily.AnyReward));
    }

    [Fact]
    public void Quest_points_open_chests_and_bring_the_days_booster_and_midnight_takes_all_back()
    {
        using var account = new Account();
        var daily = account.Get<DailyQuestService>();
        var chests = daily.ChestsSystem;
        var announced = false;
        daily.OnChanged += () => announced = daily.AnyReward;

        account.Products.AddProduct(ProductID.XPQuest, 29);
        Assert.False(announced);
        account.Products.AddProduct(ProductID.XPQuest, 1);
        Assert.True(announced);
        chests.Open(0);
        account.Products.RemoveProduct(ProductID.XPQuest, 30);
        account.Products.AddProduct(ProductID.XPQuest, 60);
        // The first chest is opened and does not become ready again, although there are points
        // enough for the next two.
        Assert.Equal([false, true, true, false, false], chests.Chests.Value.Select(chest => chest.ReadyToOpen.Value));
        Assert.True(account.Get<BoosterService>().IsActiveAnyBoosterInGroup((int)BoosterService.Groups.DailyQuests));

        // The flag turns false only if the new day raises OnChanged by itself.
        account.Host.Sleep(TimeSpan.FromDays(1));
        Assert.Equal((false, 0, false), (announced, chests.Points.Value, chests.Chests.Value[0].Opened.Value));
    }

    [Fact]
    public void Dungeon_quests_wait_with_their_counts_and_are_listed_by_difficulty_and_kind()
    {
        using var account = new Account(new SaveBinaryData
        {
            DungeonQuestSystem = new()
            {
                ActiveQuests = [Saved(ForestKills, 12, QuestState.InProgress), Saved(ForestBoss, 1, QuestState.WaitingForReward)],
                CompletedQuests = [EnterForest],
                ClaimedQuests = [EnterForest],
            },
        });
        var service = account.Get<DungeonQuestService>();
        var quests = service.QuestSystem;

        Assert.Equal(QuestState.ClosedWithReward, account.Get<IStoryQuests>().GetState(EnterForest));
        // Saved as in progress, but after loading it waits until ActivateQuests is called for its
        // dungeon.
        Assert.Equal(QuestState.WaitingForActivation, quests.GetState(ForestKills));
        Assert.Equal([ForestKills, ForestBoss, 1005], quests.GetStoryQuests(2).Select(quest => quest.QuestID));
        Assert.Equal([1010, 1011, 1012, 1014], quests.GetSideStoryQuest(2).Select(quest => quest.QuestID));
        Assert.Equal([3010, 3011, 3012, 3013, 3014], quests.GetSideStoryQuest(6).Select(quest => quest.QuestID));
        // The finished boss quest has a reward waiting, but it is not reported until dungeon 1 is
        // finished and opens the forest.
        Assert.False(service.AnyStoryRewards); // the forest is still locked
        account.FinishDungeon(1);
        Assert.Equal((true, false), (service.AnyStoryRewards, service.AnySideStoryRewards));

        // Difficulty 1 with the lower ones brings in both kill quests. The claimed quest stays
        // closed, and the one of another dungeon is not touched.
        quests.ActivateQuests(2, difficulty: 1, includeLowerDifficulties: true);
        Assert.Equal([true, true, false, false], ((int[])[ForestKills, ForestKillsOnMedium, EnterForest, GateKills]).Select(quests.QuestIsActive));
        // Deactivating keeps the count of 12 for the next visit and leaves a quest that waits for
        // its reward as it is.
        quests.DeactivateQuests(2, difficulty: 1, includeLowerDifficulties: true);
        var saved = quests.GetSaveData();
        Assert.Contains(saved.ActiveQuests, quest => quest is { QuestID: ForestKills, Current: 12, State: QuestState.Inactive });
        Assert.Contains(saved.ActiveQuests, quest => quest is { QuestID: ForestBoss, State: QuestState.WaitingForReward });
        Assert.Equal([EnterForest], saved.ClaimedQuests);
    }

    [Theory]
    [InlineData(null, 0, 0)] // saved before there were daily gifts
    [InlineData(-4, 2, 3)] // missed days do not count
    [InlineData(-1, 6, 0)]
    [InlineData(0, 6, 6)]
    [InlineData(0, 9, 0)] // the cycle has become shorter
    public void The_daily_gift_goes_on_where_it_was(int? claimedOn, int claimedDay, int highlighted)
    {
        var date = claimedOn is { } day ? Today.AddDays(day) : default;
        using var account = new Account(new SaveBinaryData { DailyLoginLastClaimDate = date, DailyLoginClaimedDay = claimedDay });
        var login = account.Get<DailyLoginService>();
        // Days run from 0 to 6: after day 2 comes 3 however long ago it was, and after 6 comes 0.
        // A gift claimed today stays highlighted and cannot be claimed again. With no claim date
        // claimedOn is null, which differs from 0, so claiming is expected to be possible.
        Assert.Equal((highlighted, claimedOn != 0), (login.GetHighlightedDay(), login.CanClaim));
    }

    private static QuestSaveData Saved(int id, int current, QuestState state) => new() { QuestID = id, Current = current, State = state };

    private sealed class Listener : BaseQuestConditionHandler
    {
        public bool Listens { get; private set; }

        protected override void Subscribe() => Listens = true;

        protected override void Unsubscribe() => Listens = false;
    }
}
