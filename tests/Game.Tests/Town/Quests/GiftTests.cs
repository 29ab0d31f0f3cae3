/*
 * Follows the daily gift and the magic chest from their offer in the town to the claimed reward.
 * Tests move the clock with Host.Sleep or ComeBack, claim by click or key, and compare product
 * counts with those read before. Some restart the game with Kill, so that only what was saved
 * counts. AskingFirst stands in for a platform where reminders need permission.
 */
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class GiftTests : RealTown
{
    private const int MagicChestQuest = 8;

    public GiftTests() : base(Past.Beginner with { Dungeons = 2 })
    {
    }

    private static DailyLoginService Login => Get<DailyLoginService>();

    private static MagicChestService Chest => Get<MagicChestService>();

    [Fact]
    public void Each_days_gift_is_one_product_as_its_cell_shows_it() => Assert.All(Login.GetRewards(), pack => Assert.Single(pack.Content));

    [Fact]
    public void After_a_new_level_the_town_offers_the_gift_or_else_the_full_chest_and_then_asks_for_the_unfinished_run()
    {
        // Leaves a run unfinished, so that its question has to queue behind the new level and the
        // gift.
        Runs.CreateAdventure(Get<DungeonService>().GetDungeon(2)!, 0);
        Give(ProductID.XPAccount, Get<UserProfileService>().LevelSystem.NextLevelExperiences + 1);
        // Five hours are enough to fill the chest. The windows are not dismissed, because their
        // order is what is tested.
        ComeBack(TimeSpan.FromHours(5), dismiss: false);
        Host.Until(() => Focused == Windows.LevelUp);
        Wait(1);
        Back();
        // Read once the level-up window is closed, so the 10 gems checked below come from the gift
        // alone.
        var gems = Count(ProductID.Gems);
        Assert.Equal(MainMenuWindows.DailyLogin, Focused);
        Wait(0.7f);
        Click("ui/claim");
        Accept();
        // With the gift taken, the chest is not offered in the same visit, although it is full.
        Assert.DoesNotContain(Manager.OpenedWindows, window => window.ID is MainMenuWindows.DailyLogin or MainMenuWindows.MagicChest);
        Dismiss();
        Assert.Equal((gems + 10, WindowManager.DialogViewID), (Count(ProductID.Gems), Assert.Single(Manager.OpenedWindows).ID));

        Kill(dismiss: false);
        // After the restart the gift is already claimed, so the chest takes its turn. It adds 3
        // gems to the 10 from before.
        Assert.Equal((MainMenuWindows.MagicChest, gems + 10), (Focused, Count(ProductID.Gems)));
        Wait(0.7f);
        Click("ui/claim");
        Assert.Equal(MainMenuWindows.Rewards, Assert.Single(Manager.OpenedWindows).ID);
        Dismiss();
        Assert.Equal((gems + 13, WindowManager.DialogViewID), (Count(ProductID.Gems), Assert.Single(Manager.OpenedWindows).ID));
    }

    [Theory]
    [InlineData("ui/daily_login", Key.Enter)]
    [InlineData("ui/magic_chest", Key.Enter)]
    [InlineData("ui/quests", Key.Enter)]
    public void Keys_lead_from_the_world_page_to_the_claim(string button, params Key[] keys)
    {
        Chest.Full();
        Get<DailyQuestSystem>().GetQuests()[0].Complete();
        Host.Point(Hands.ButtonsFor(button).First().Node);
        // The first Enter presses the button under the pointer, the keys of the row go on from
        // there. The wait before each press gives a window that has just opened time to take keys.
        foreach (var key in (Key[])[Key.Enter, .. keys])
        {
            Wait(0.8f);
            Host.Press(key);
        }

        Wait(0.3f);
        Assert.Equal(MainMenuWindows.Rewards, Focused);
    }

    [Theory]
    [InlineData(InputDevice.None)]
    [InlineData(InputDevice.Keyboard)]
    public void The_first_Enter_takes_the_gift_that_greets_the_player(InputDevice before)
    {
        ComeBack(TimeSpan.FromDays(1), dismiss: false);
        if (before == InputDevice.Keyboard)
            Host.Press(Key.F1); // a direction would lead to the gift itself
        Host.Until(() => Focused == MainMenuWindows.DailyLogin);
        // The window has the focus before it may be answered by keys, so Enter is sent once the
        // guard is down.
        Host.Until(() => !KeyGuard.IsUp);
        Host.Press(Key.Enter);
        Wait(0.3f);
        Assert.Equal(MainMenuWindows.Rewards, Focused);
    }

    [Theory]
    [InlineData("ui/yes", NotificationPermission.Allowed)]
    [InlineData("ui/no", NotificationPermission.NotRequested)]
    public void Where_reminders_need_leave_an_emptied_chest_asks_for_it_before_the_town_goes_on(string answer, NotificationPermission permission)
    {
        Outside.Notifications = new AskingFirst();
        var done = 0;
        // Replaces what the screen does when it is finished with a counter, which shows whether
        // the town has gone on. It must stay 0 while the question is open and reach 1 after either
        // answer.
        Screen<MagicChestController>().CloseOrClaimCommand = () => done++;
        Chest.Full();
        Click("ui/magic_chest");
        Click("ui/claim");
        Accept();
        Assert.Equal((MainMenuWindows.SubscribeNotifications, 0), (Focused, done));
        Click(answer);
        Assert.Equal((permission, 1), (Outside.Notifications.Permission, done));
    }

    [Fact]
    public void The_open_window_turns_to_the_next_day_at_midnight()
    {
        Click("ui/daily_login");
        Click("ui/claim");
        Accept();
        Click("ui/daily_login");
        Assert.Empty(Hands.ButtonsFor("ui/claim"));

        var coins = Count(ProductID.Coins);
        // Carries the clock past midnight while the window is open. Its second cell must then be
        // claimable without opening the window again.
        Host.Sleep(TimeSpan.FromHours(14.1));
        Click(World.All<DailyLoginSlotView>()[1]);
        Accept();
        // ClaimedDay counts from 0, so it is 1 after the second gift.
        Assert.Equal((coins + 100, 1, null), (Count(ProductID.Coins), Login.ClaimedDay, Focused));
    }

    [Fact]
    public void A_clock_set_back_in_town_does_not_make_the_gift_endless()
    {
        Host.Sleep(TimeSpan.FromDays(-2));
        Click("ui/daily_login");
        Click("ui/claim");
        Accept();
        Assert.False(Login.CanClaim);
    }

    [Theory]
    [InlineData("ui/claim", false, 1)]
    [InlineData("ui/magic_chest_double", false, 2)]
    [InlineData("ui/magic_chest_double", true, 2)]
    public void The_magic_chest_opens_after_two_hours_with_what_it_has_gathered(string button, bool noAdverts, int gems)
    {
        Get<NoAdsService>().IsActive.Value = noAdverts;
        var before = (Coins: Count(ProductID.Coins), Gems: Count(ProductID.Gems));
        Click("ui/magic_chest");
        Assert.Empty(Hands.ButtonsFor(button));

        Host.Sleep(TimeSpan.FromHours(2));
        // Lets the open window notice that the two hours are over before its button is clicked.
        Wait(1.1f);
        Click(button);
        // The doubled reward without the no-adverts service is the one case that does not show its
        // rewards at once. The wait of up to 60 seconds covers the delay.
        Assert.Equal(gems == 2 && !noAdverts, Focused != MainMenuWindows.Rewards);
        Host.Until(() => Focused == MainMenuWindows.Rewards, limit: 60);

        Kill(); // before the open chest
        // The reward must be booked before the chest is opened on screen, since the game was
        // killed there. Doubling affects the gems alone: 80 coins come in all three cases.
        Assert.Equal((before.Coins + 80, before.Gems + gems), (Count(ProductID.Coins), Count(ProductID.Gems)));
        Assert.Equal((false, true), (Chest.CanClaim(), Get<DailyQuestSystem>().QuestIsWaitingForReward(MagicChestQuest)));
    }

    /// <summary>
    /// Grants permission as soon as it is asked and ignores channels and messages. Until then
    /// Permission keeps its default value, which is what the answer "no" must leave.
    /// </summary>
    private sealed class AskingFirst : INotifications
    {
        public NotificationPermission Permission { get; private set; }

        public void RequestPermission() => Permission = NotificationPermission.Allowed;

        public void Register(NotificationChannel channel) { }

        public void Schedule(string channel, NotificationMessage message, DateTime at) { }

        public void CancelScheduled() { }

        public void CancelAll() { }
    }
}
