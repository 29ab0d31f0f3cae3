/*
 * Checks the quest window, the dungeon's own quest list and the chests of the day. Quests are not
 * earned here: the tests put them into a state through Story or Daily, then click as a player
 * would and compare quest states, rows and purse. Story covers the tabs of the dungeons, side
 * stories included, and Daily the quests that are renewed each day. Points of the product XPQuest
 * open the day's chests, so several tests give them directly.
 */
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed class QuestScreenTests : RealTown
{
    /// <summary>
    /// These IDs belong to the Story system, those of the next line to Daily, except GildedChest,
    /// which names a chest and no quest.
    /// </summary>
    private const int GateKills = 503, EnterForest = 1002, ForestKills = 1003, ForestBoss = 1004, ForestNoRevive = 1010;
    private const int DailyKills = 2, DailyChests = 4, DailyCrates = 5, GildedChest = 1023;

    public QuestScreenTests() : base(Past.Beginner with { Dungeons = 2 })
    {
    }

    private static DungeonQuestSystem Story => Get<DungeonQuestSystem>();

    private static DailyQuestSystem Daily => Get<DailyQuestSystem>();

    /// <summary>The titles of the rows that are seen, in their order.</summary>
    private static List<string> Rows => World.All<QuestView>().ConvertAll(row => row._title.LocID);

    /// <summary>
    /// Can be read only while the quest window is in the scene; otherwise there is no view to take
    /// the button from.
    /// </summary>
    private static Button ClaimAll => World.First<QuestsView>()!._claimAllButton;

    /// <summary>
    /// The first two quests can be claimed at once, so the window opens on their tab with the
    /// claim-all button enabled. The third cannot yet, so the window opens on Daily and the button
    /// stays disabled.
    /// </summary>
    [Theory]
    [InlineData(EnterForest, QuestTabs.Story, "Enter the wood. Lamps grow from seed here. The guild picked them each autumn, as long as they shone.")]
    [InlineData(ForestNoRevive, QuestTabs.SideStory, "Defeat one Stumpwarden within 8s of its arrival.")]
    [InlineData(1022, QuestTabs.Daily, "Spend coins: 500.")] // it waits on another difficulty
    public void The_window_opens_where_a_reward_waits(int waiting, QuestTabs tab, string line)
    {
        Story.GetQuest(waiting)!.Complete();
        Click("ui/quests");
        Assert.Equal((tab, tab != QuestTabs.Daily), (Screen<QuestsController>().SelectedTab.Value, ClaimAll.Interactable));
        Assert.Contains(line, World.All<Label>().Select(label => label.Text));
        // The countdown to new quests belongs to the daily tab and must be missing on the other
        // two.
        Assert.Equal(tab == QuestTabs.Daily, World.All<Label>().Exists(label => label.Text.StartsWith("New quests in 1")));
    }

    [Fact]
    public void A_reward_is_the_players_as_soon_as_he_sees_it_and_only_once()
    {
        Story.GetQuest(EnterForest)!.Complete();
        Story.GetQuest(GateKills)!.SetState(QuestState.Closed);
        // The prepared states are saved here, before the claim. The claim itself has to be saved
        // by the game, because the test does not save again before Kill.
        SaveSystem.Save();
        var coins = Count(ProductID.Coins);
        Click("ui/quests");
        var rows = Rows.Count;
        Click("ui/claim");
        Wait(1);
        // The rewards window is still open and not accepted, yet the quest's row is gone from the
        // list behind it.
        Assert.Equal((MainMenuWindows.Rewards, rows - 1, false), (Focused, Rows.Count, ClaimAll.Interactable));
        Kill();
        // The game was ended with the rewards window open, and the 50 coins are in the purse all
        // the same.
        Assert.Equal((coins + 50, false), (Count(ProductID.Coins), Story.QuestIsWaitingForReward(EnterForest)));

        ComeBack(TimeSpan.FromDays(1)); // renewing the day's quests at the start must not save the dungeons' as empty
        Kill();
        Assert.Equal((coins + 50, QuestState.ClosedWithReward), (Count(ProductID.Coins), Get<IStoryQuests>().GetState(EnterForest)));
    }

    [Fact]
    public void The_page_keys_turn_the_tabs_but_not_below_a_popup()
    {
        Story.GetQuest(EnterForest)!.Complete();
        Click("ui/quests");
        Click("ui/claim");
        Host.Press(Key.PageDown);
        // The key is pressed while the rewards lie over the quest window, so the tab must stay.
        // After Accept the same key moves it on by one.
        Assert.Equal(QuestTabs.Story, Screen<QuestsController>().SelectedTab.Value);
        Accept();
        Host.Press(Key.PageDown);
        Assert.Equal(QuestTabs.SideStory, Screen<QuestsController>().SelectedTab.Value);
    }

    [Fact]
    public void Claim_all_takes_the_rewards_of_the_dungeons_and_those_of_the_day_in_one_list()
    {
        int[] waiting = [GateKills, EnterForest, ForestNoRevive];
        foreach (var id in waiting)
            Story.GetQuest(id)!.Complete();
        Daily.GetQuest(DailyKills)!.Complete();
        var coins = Count(ProductID.Coins);

        Click("ui/quests");
        Click("ui/claim_all");
        Accept();
        Assert.All(waiting, id => Assert.True(Story.QuestIsClaimed(id)));
        // The three dungeon quests pay 200 coins, as in the test of the dungeon's own list, and
        // the daily one adds 20.
        Assert.Equal((coins + 220, QuestTabs.Daily), (Count(ProductID.Coins), Screen<QuestsController>().SelectedTab.Value));
        Assert.Equal((true, false), (Daily.QuestIsClaimed(DailyKills), ClaimAll.Interactable));
    }

    [Fact]
    public void Whoever_is_paid_reads_for_which_quests_and_sees_equipment_first()
    {
        int[] waiting = [GateKills, EnterForest, ForestBoss];
        foreach (var id in waiting)
            Story.GetQuest(id)!.Complete();
        Click("ui/quests");
        Click("ui/claim");
        Wait(1.5f);
        // Which quest the first button belongs to is up to the window's order, so it is found
        // afterwards. Single also fails if the click claimed none or more than one.
        var first = waiting.Single(id => Story.QuestIsClaimed(id));
        // A single claim is headed by the quest's own title instead of the general word.
        Assert.True(Shows(Localization.Get(Story.GetQuest(first)!.Title)) && !Shows("Rewards"));
        Dismiss();

        Click("ui/quests");
        Click("ui/claim_all");
        Wait(1.5f);
        var names = waiting.Where(id => id != first).Select(id => Localization.Get(Story.GetQuest(id)!.Title)).ToList();
        // One visible label has to name both remaining quests; two labels with one title each
        // would not do.
        Assert.Contains(World.All<Label>(), label => label.Object.ActiveInScene && names.All(label.Text.Contains));
        Assert.True(Get<ProductService>().IsEquip(Screen<RewardsController>().Rewards.Value[0].ProductID));
    }

    [Fact]
    public void Two_daily_quests_open_the_first_chest_once()
    {
        Daily.GetQuest(DailyChests)!.Complete();
        Daily.GetQuest(DailyCrates)!.Complete();
        Wait(0.1f);
        Assert.True(Waits<QuestsHubBadgeController>());
        Click("ui/quests");
        Assert.Contains(World.All<Label>(), label => label.Text.StartsWith("Claim within 1"));
        // Quests that wait for their reward stand first. After the claim the same two are found at
        // the end of the list.
        Assert.Equal(["quests/open_chests", "quests/break_crates", "quests/enter_dungeons"], Rows[..3]);
        Click("Chest 1");
        // No points have been collected yet, so the click only shows what the chest holds.
        Assert.Equal(MainMenuWindows.ChestContent, Focused);
        Back();

        var coins = Count(ProductID.Coins);
        Click("ui/claim_all");
        // The first Accept closes the quests' rewards, the second those of the chest that their 30
        // points opened.
        Accept();
        Accept();
        Wait(1.5f);
        Assert.Equal(["quests/open_chests", "quests/break_crates"], Rows[^2..]);
        Assert.Equal("30", World.First<DailyQuestChestsView>()!._count.Text);
        Click("Chest 1");
        // A second click on the opened chest leaves the focus on the quest window and pays nothing
        // more.
        Assert.Equal((MainMenuWindows.Quests, coins + 90), (Focused, Count(ProductID.Coins)));
        Assert.Contains(World.All<Label>(), label => label.Text.StartsWith("New quests in 1"));
        Assert.False(Waits<QuestsHubBadgeController>());
    }

    [Fact]
    public void Claim_all_then_opens_the_days_chests_in_the_best_of_them()
    {
        Daily.GetQuest(DailyKills)!.Complete();
        // This is 15 below the 150 points that the test of the last chest gives, so the daily
        // quest has to be paid before the chests are opened.
        Give(ProductID.XPQuest, 135);
        Click("ui/quests");
        var coins = Count(ProductID.Coins);
        Click("ui/claim_all");
        Assert.False(Screen<RewardsController>().IsChestContent);
        Accept();
        // Nothing is clicked here: the chest's rewards follow by themselves once the quests'
        // rewards are accepted.
        Host.Until(() => Focused == MainMenuWindows.Rewards);
        Assert.True(Daily.QuestIsClaimed(DailyKills));
        Assert.Equal((true, GildedChest), (Screen<RewardsController>().IsChestContent, Screen<RewardsController>().Chest));
        Accept();
        Assert.Equal((coins + 70, false, false), (Count(ProductID.Coins), ClaimAll.Interactable, Get<DailyQuestChestsSystem>().AnyChestWaitingForOpen));
    }

    [Fact]
    public void Whoever_has_just_heard_of_the_days_quests_sees_them_before_they_are_paid()
    {
        Get<DungeonService>().SetReachedRoom(3, 0, 99);
        // With the hint forgotten, the next visit introduces the daily quests anew, which is the
        // situation this test is about.
        Get<HintService>().VisitedHints.Remove((int)TownPlace.DailyQuests);
        VisitAgain();
        Dismiss();
        Story.GetQuest(EnterForest)!.Complete();
        Daily.GetQuest(DailyKills)!.Complete();
        Click("ui/quests");
        Click("ui/claim_all");
        Accept();
        // The first click pays the dungeon's quest only and turns to the daily tab, where the
        // button stays enabled for a second click.
        Assert.Equal((true, true), (Story.QuestIsClaimed(EnterForest), Daily.QuestIsWaitingForReward(DailyKills)));
        Assert.Equal((QuestTabs.Daily, true), (Screen<QuestsController>().SelectedTab.Value, ClaimAll.Interactable));
        Click("ui/claim_all");
        Accept();
        Assert.True(Daily.QuestIsClaimed(DailyKills));
    }

    [Fact]
    public void A_chest_looks_in_its_window_as_it_does_on_the_track()
    {
        Click("ui/quests");
        for (var place = 1; place <= 5; place++)
        {
            // The sprites on the track are collected before the click, and the picture in the
            // popup must be one of them.
            var onTheTrack = Hands.ButtonsFor($"Chest {place}").Single().Object.GetBelow<Image>(inactiveToo: false).Select(image => image.Sprite).ToList();
            Click($"Chest {place}");
            Assert.Contains(World.First<ChestContentView>()!._itemThumbnail.Icon.Value!, onTheTrack);
            Back();
        }
    }

    [Fact]
    public void The_last_chest_is_the_shops_dearest_and_holds_a_piece_that_the_hero_can_use()
    {
        Give(ProductID.XPQuest, 150);
        Click("ui/quests");
        Click("Chest 5");
        Assert.Equal(GildedChest, Screen<RewardsController>().Chest);
        var piece = Screen<RewardsController>().Rewards.Value.Single();
        // The reward is rebuilt as a piece of equipment with its own level and rarity, because the
        // adviser judges a concrete piece and not a product ID.
        Assert.True(Get<GearAdviser>().IsImprovement(new EquipItem(Get<GameDesignDatabase>().EquipItems[piece.ProductID], piece.Level, piece.Rarity)));
    }

    [Fact]
    public void Midnight_behind_a_chests_popup_costs_neither_days_chest()
    {
        Daily.GetQuest(DailyKills)!.Complete();
        Give(ProductID.XPQuest, 30);
        var coins = Count(ProductID.Coins);
        Click("ui/quests");
        Click("Chest 1");
        // The day changes while the chest's popup is open, so Accept falls on the next day.
        Host.Sleep(TimeSpan.FromDays(1));
        Accept();
        Wait(1);

        Assert.Equal(coins + 50, Count(ProductID.Coins));
        Assert.Equal(("quests/enter_dungeons", Daily.GetActiveQuests().Count, false), (Rows[0], Rows.Count, ClaimAll.Interactable));
        Give(ProductID.XPQuest, 30);
        // Today's 30 points open the first chest again, although yesterday's was opened too. The
        // system counts chests from 0, the buttons from 1.
        Assert.True(Get<DailyQuestChestsSystem>().CanOpen(0));
    }

    [Fact]
    public void A_dungeons_own_list_has_waiting_quests_first_and_closed_ones_last_and_can_be_read()
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Host.Step();
        Get<DungeonService>().SelectDungeon(2);
        var badge = World.First<DungeonQuestsBadgeController>()!;
        Assert.Equal((ShowState.Count, 8), (badge.State.Value, badge.Count.Value));
        // The states are spread to make the order visible: GateKills and ForestNoRevive wait and
        // come first, ForestKills and EnterForest are closed and come last, whether rewarded or
        // not.
        Story.GetQuest(ForestKills)!.SetState(QuestState.Closed);
        Story.GetQuest(EnterForest)!.SetState(QuestState.ClosedWithReward);
        Story.GetQuest(ForestNoRevive)!.Complete();
        Story.GetQuest(ForestBoss)!.SetState(QuestState.WaitingForActivation);
        Story.GetQuest(GateKills)!.Complete();
        // Once a reward waits, the exclamation mark takes the place of the number 8 that stood
        // there before.
        Assert.Equal(ShowState.ExcalationMark, badge.State.Value);

        Click("ui/dungeon_quests");
        foreach (var _ in Tongue.Each())
        {
            Host.Step(3);
            // Checked inside the loop, so a text that does not fit in one language fails at that
            // language.
            Assert.Empty(Legibility.Faults());
        }

        // the first waits in another dungeon
        Assert.Equal(
            "old_gate_kill no_revive lanternwood_boss lanternwood_finish no_hit quick_kill again lanternwood_enter lanternwood_kill",
            string.Join(' ', Rows).Replace("quests/", ""));
        Assert.True(Shows("In Other Dungeons"));
    }

    [Fact]
    public void In_a_dungeons_own_list_Enter_takes_all_that_waits_in_any_dungeon_also_after_a_single_claim()
    {
        int[] waiting = [GateKills, EnterForest, ForestNoRevive];
        foreach (var id in waiting)
            Story.GetQuest(id)!.Complete();
        Get<DungeonService>().SelectDungeon(1);
        var coins = Count(ProductID.Coins);
        Click("ui/dungeon_quests");
        var all = Assert.Single(Hands.ButtonsFor("ui/claim_all")).Node.Corners;
        // The lower edge of the claim-all button has a greater Y than the upper edge of each
        // single button, so they cannot overlap in height.
        Assert.All(Hands.ButtonsFor("ui/claim"), one => Assert.True(all.LowerLeft.Y > one.Node.Corners.UpperLeft.Y));
        Click("ui/claim");
        Accept();
        Wait(0.6f);
        Host.Press(Key.Enter);
        Accept();
        // The click pays one quest and Enter the other two; together they make 200 coins.
        Assert.Equal(coins + 200, Count(ProductID.Coins));
        Assert.All(waiting, id => Assert.True(Story.QuestIsClaimed(id)));
        Assert.Empty(Hands.ButtonsFor("ui/claim_all"));
    }

    [Fact]
    public void The_page_keys_turn_the_tabs_and_every_quest_can_be_read_in_every_language()
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        // A room is marked as reached in each dungeon of the menu, so that the quests of all of
        // them are listed and read.
        foreach (var dungeon in Get<DungeonService>().GetDungeonsInMenu())
            Get<DungeonService>().SetReachedRoom(dungeon.ID, 0, 1);
        Open(MainMenuWindows.Quests);
        List<string> faults = [];

        // Nothing waits, so the window opens on Daily. PageUp then goes backwards through the
        // tabs, which gives this order.
        foreach (var tab in (QuestTabs[])[QuestTabs.Daily, QuestTabs.SideStory, QuestTabs.Story])
        {
            Assert.Equal(tab, Screen<QuestsController>().SelectedTab.Value);
            foreach (var _ in Tongue.Each())
            {
                Host.Step(3);
                // Faults are gathered over all tabs and languages and reported together at the
                // end.
                faults.AddRange(Legibility.Faults());
            }

            Host.Press(Key.PageUp);
            Wait(0.3f);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// A badge that is not in the scene counts as not waiting, since the pattern does not match
    /// null.
    /// </summary>
    private static bool Waits<T>() where T : BaseBadgeController => World.First<T>() is { State.Value: ShowState.ExcalationMark };
}
