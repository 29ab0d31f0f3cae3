/*
 * Plays the town by keys and checks where the cursor lands, reading CanvasInput.Hovered through
 * Pointed and Piece. The constructor fixes the screen size and presses F1 so that the tests start
 * with the keys in use. Tests then go through Press, which sends a key and lets a second pass,
 * because windows and the cursor need frames before their state can be read. What the cursor
 * should prefer is set up beforehand through the services, such as reached rooms, quest states or
 * product counts.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>For whoever plays by keys the cursor stands on what he wants next.</summary>
public sealed class LedCursorTests : RealTown
{
    public LedCursorTests() : base(Past.Veteran with { Items = 120, Level = 20 })
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Press(Key.F1);
    }

    /// <summary>
    /// Throws when nothing is hovered, so a lost cursor fails the test at the read, while Piece
    /// below gives null then and also when the hovered object is not within an item thumbnail.
    /// </summary>
    private static string Pointed => CanvasInput.Hovered!.Object.Name;

    private static EquipItem? Piece => CanvasInput.Hovered?.Object.GetAbove<ItemThumbnailController>()?.Item as EquipItem;

    [Fact]
    public void The_town_begins_on_Play_and_the_page_of_the_heroes_on_one_who_is_ready()
    {
        VisitAgain();
        Dismiss();
        Press(Key.F1);
        Assert.Equal("ui/play", Pointed);
        Press(Key.PageUp);
        // At most four presses of Enter may lead to a new hero. The stops are recorded so that a
        // failure shows the route taken.
        List<string> way = [];
        while (way.Count < 4 && Focused != MainMenuWindows.NewHero)
        {
            way.Add($"{Focused} {Pointed}");
            Press(Key.Enter);
        }

        Assert.True(Focused == MainMenuWindows.NewHero, string.Join(", ", way));
    }

    [Fact]
    public void From_the_mouse_to_Enter_it_opens_one_chest_of_the_day_after_the_other()
    {
        var chests = Get<DailyQuestChestsSystem>();
        // 60 points are enough for the three chests that the loop opens.
        chests.AddPoints(60);
        Click("ui/quests");
        for (var opened = 1; opened <= 3; opened++)
        {
            // The first Enter opens a chest and brings the rewards, the second closes them. The
            // cursor must then rest on the next chest, or the following round fails.
            Press(Key.Enter);
            Assert.Equal(MainMenuWindows.Rewards, Focused);
            Press(Key.Enter);
            Assert.Equal(opened, chests.Chests.Value.Count(chest => chest.Opened.Value));
        }
    }

    [Fact]
    public void Its_frame_does_not_cut_through_the_badge_that_called_the_player()
    {
        Press(Key.PageUp);
        var badge = (Node)CanvasInput.Hovered!.Object.FirstBelow<BadgeView>()!.Object.Children[0];
        // The middle of the badge is the mean of two opposite corners. The last visible graphic
        // covering that point counts as the one in front, so it must be the badge itself or lie at
        // most two levels below it.
        var middle = (badge.Corners.LowerLeft + badge.Corners.UpperRight) / 2;
        var front = CanvasView.Collect().ToArray().Last(drawn => drawn.Opacity > 0 && drawn.Pixels.Contains(middle)).Graphic.Node;
        var isBadge = front.Parent is BadgeNode || front.Parent?.Parent is BadgeNode;
        Assert.True(isBadge, $"{front} lies over the badge of {Pointed}");
    }

    /// <summary>A countdown may write its text now and then.</summary>
    [Fact]
    public void Where_it_rests_on_a_badge_most_frames_leave_no_garbage()
    {
        Press(Key.PageUp);
        Wait(3);
        Assert.NotNull(CanvasInput.Hovered!.Object.FirstBelow<BadgeView>());
        // Counts frames that allocate, not bytes, and allows 50 of 100. The counter covers the
        // current thread, so it sees what Host.Step does on this one.
        var leaving = 0;
        for (var frame = 0; frame < 100; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Host.Step();
            leaving += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }

        Assert.InRange(leaving, 0, 50);
    }

    [Fact]
    public void Its_frame_leaves_words_on_a_badge_as_they_are()
    {
        Open(MainMenuWindows.CraftItems);
        // Moves down until the cursor's frame carries a label, and gives up after 20 presses,
        // where the assertion then fails on null.
        for (var presses = 0; OnFrame() is null && presses < 20; presses++)
            Press(Key.DownArrow);
        Assert.Equal("New", OnFrame());

        static string? OnFrame() => World.All<Label>().Find(label => label.Object.Path.StartsWith("/Cursor/", StringComparison.Ordinal))?.Text;
    }

    [Fact]
    public void The_difficulties_begin_on_one_that_has_just_opened_until_the_player_has_been_there()
    {
        Assert.Equal((int)GameDifficulty.Medium, Begin());
        // A reached room counts as having been there on Medium, so the second visit must begin on
        // Easy.
        Get<DungeonService>().SetReachedRoom(1, (int)GameDifficulty.Medium, 1);
        VisitAgain();
        Dismiss();
        Assert.Equal((int)GameDifficulty.Easy, Begin());

        int Begin()
        {
            Click("ui/choose_difficulty");
            Press(Key.F1);
            // The index of the list row is compared with the number of the difficulty. Going back
            // afterwards leaves the town ready for the next call.
            var row = CanvasInput.Hovered!.Object.GetAbove<ListItemController>()!.Index;
            Back();
            return row;
        }
    }

    [Fact]
    public void The_events_begin_on_the_newest_and_who_presses_Enter_without_having_chosen_it_is_asked_before_it_counts()
    {
        var events = Get<ChallengeDungeonService>().ActiveDungeons.Value.OrderBy(open => open.UnlockAtLevel).ToList();
        Assert.True(events.Count > 1);
        // With all but the last event visited, the one with the highest unlock level is left as
        // the new one. This needs at least two events, hence the check above.
        foreach (var visited in events.SkipLast(1))
            Get<DungeonService>().SetReachedRoom(visited.ID, visited.MinDifficulty, 1);
        Press(Key.PageDown);
        Assert.Equal(events[^1], CanvasInput.Hovered!.Object.GetAbove<ChallengeDungeonController>()?.DungeonData.Value);
        Press(Key.Enter);
        Assert.Equal(WindowManager.DialogViewID, Focused);
        // This Enter answers the dialog without entering: no window stays open and the entries are
        // still 0.
        Press(Key.Enter);
        Assert.Equal((null, 0), (Focused, Get<ChallengeDungeonService>().GetEntries(events[^1])));
        // Moving away and back lands on the same event, but now the player has chosen it himself,
        // so one Enter is enough to count an entry.
        Press(Key.LeftArrow);
        Press(Key.RightArrow);
        Press(Key.Enter);
        Assert.Equal(1, Get<ChallengeDungeonService>().GetEntries(events[^1]));
    }

    [Fact]
    public void Enter_goes_from_one_better_piece_to_the_next_also_below_the_visible_part_and_then_to_what_can_grow()
    {
        // what is forged never grows
        Get<InventoryService>().Equipments.Value.FindAll(piece => piece.Rarity >= ItemRarity.Artifact).ForEach(Get<InventoryService>().Remove);
        KeysInTownTests.CallHeroes(DIContainer.Application!);
        Dismiss();
        Press(Key.PageUp);
        var worn = 0;
        List<string> way = [];
        // Goes on while any piece in the inventory is marked as an upgrade, and the cursor must
        // stand on such a piece in each round. Two presses of Enter put it on. The limit of 24
        // ends the loop if the marks never go out.
        for (; Get<InventoryService>().Equipments.Value.Exists(piece => piece.Badge.Value == ShowState.Upgrade); worn++)
        {
            way.Add($"{Piece?.Title} {Piece?.Rarity}");
            Assert.True(worn < 24, string.Join(", ", way));
            Assert.True(Piece is { Badge.Value: ShowState.Upgrade }, $"after {worn} pieces: {Pointed}");
            Press(Key.Enter);
            Press(Key.Enter);
        }

        Assert.True(worn > 4);
        Own(ProductID.HeroSoulShard, 0); // nothing for the hero himself
        // Leaving the page and returning makes the cursor choose its place again, now that the
        // shards are gone.
        Press(Key.PageDown);
        Press(Key.PageUp);
        for (var i = 0; i < 3; i++)
        {
            // Worked out anew in each round, since the upgrade just bought may have changed which
            // worn piece has the lowest level among those that can be paid.
            var least = Get<EquipService>().Slots.Values.OfType<EquipItem>().Where(Get<ItemService>().UpgradeIsAvailable).Min(piece => piece.Level);
            Assert.Equal((true, least), (Piece?.IsEquiped.Value, Piece?.Level));
            Press(Key.Enter);
            Press(Key.Enter);
            Press(Key.Escape);
        }
    }

    [Fact]
    public void Once_the_quests_are_paid_the_cursor_leaves_them()
    {
        Get<HintService>().VisitedHints.Remove((int)TownPlace.DailyQuests);
        // Closes what already waits for a reward, so that quest 1010, completed next, is the one
        // that draws the cursor.
        foreach (var waiting in Get<DungeonQuestSystem>().GetWaitingForRewardQuests(includeCurrentDungeon: true))
            waiting.SetState(QuestState.ClosedWithReward);
        Get<DungeonQuestSystem>().GetQuest(1010)!.Complete();
        World.First<VirtualCursor>()!.MoveTo(Playing.Hands.ButtonsFor("ui/quests").First());
        Wait(0.2f);
        Press(Key.Enter);
        Assert.Equal(QuestTabs.SideStory, Screen<QuestsController>().SelectedTab.Value);
        Press(Key.Enter);
        // A claim may bring more than one rewards window, so Enter is repeated until none has the
        // focus.
        while (Focused == MainMenuWindows.Rewards)
            Press(Key.Enter);
        Assert.Equal((MainMenuWindows.Quests, QuestTabs.SideStory), (Focused, Screen<QuestsController>().SelectedTab.Value));
        Press(Key.Escape);
        // With nothing left to claim the cursor must leave the quests, yet not fall back to Play
        // either.
        Assert.NotEqual("ui/quests", Pointed);
        Assert.NotEqual("ui/play", Pointed);
    }

    private void Press(Key key)
    {
        Host.Press(key);
        Wait(1);
    }
}
