/*
 * Builds the quest window with its three tabs, the button that claims all and the countdown to the
 * daily reset. Dungeons makes the story and side story tabs and Daily the third; both get their
 * scrolling list from Groups and are wrapped by Tab, which attaches controller and view. The lists
 * are filled from the templates above Build, whose entries come from Group: an optional heading
 * over rows from QuestRows.
 */
using Quendal.Core;
using Quendal.Quests;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Story, side stories and the day's quests, a tab each.</summary>
internal static class QuestsWindow
{
    /// <summary>
    /// Only story rows take the taller Telling height, 196 in place of 150, as they also carry a
    /// piece of the story.
    /// </summary>
    private static readonly Template<ListItemController> StoryGroup = Parts.Entry("Chapter", () => Group(Kit.Heading(""), QuestRows.Telling));
    private static readonly Template<ListItemController> DungeonGroup = Parts.Entry("Dungeon", () => Group(Kit.Heading("")));
    private static readonly Template<ListItemController> DayGroup = Parts.Entry("Day", () => Group(null));

    public static Node Build()
    {
        var story = Dungeons(new StoryQuestsController(), StoryGroup, "quests/story_done_description");
        var sideStory = Dungeons(new SideStoryQuestsController(), DungeonGroup, "quests/side_done_description");
        var daily = Daily();
        var tabs = Widgets.Tabs(300,
            ("quests/story", story, new StoryBadgeController()),
            ("quests/side", sideStory, new SideStoryBadgeController()),
            ("quests/daily", daily, new DailyQuestsBadgeController()));
        var countdown = Widgets.Countdown(new DailyResetCountdownController(), "ui/daily_quests_reset", 52).Sized(520, 52);
        var claimAll = Kit.Button("ui/claim_all", Tones.Yes, null, 320).AsMain();
        var view = new QuestsView
        {
            _tabsPanelController = tabs.Controller,
            _claimAllButton = claimAll.Control,
            _dailyResetCountdownParent = countdown,
            _dailyReset = countdown.Get<CountdownView>()!._countdown!,
        };
        claimAll.Control.Clicked = view.UI_ClaimAllClick;

        // only a wide window has room for them
        var keys = Kit.Row(6, Kit.PageKey("PgUp", "LB"), Kit.PageKey("PgDn", "RB")).At(Anchor.TopLeft, 944, -23);
        countdown.Look.At(Anchor.Right);

        // The countdown is built in either case, since the view refers to it and to its inner
        // _countdown; without BringClocks it is merely left out of the row.
        return Parts.Window(MainMenuWindows.Quests, Kit.Hall("ui/quests",
            story,
            sideStory,
            daily,
            tabs.At(Anchor.Top).InWide(Anchor.TopLeft),
            keys.Shaped(isWide => keys.Active = isWide),
            Kit.Row(20, GuildNotices.BringClocks ? countdown : null, claimAll).At(Anchor.BottomRight).InWide(Anchor.TopRight)), new QuestsController(), view);
    }

    private static Node Dungeons(QuestGroupsController controller, Template<ListItemController> group, string emptyText)
    {
        var empty = Kit.Empty(Icons.Quests, "quests/all_done", emptyText);
        var groups = Groups(group, out var view, out _);
        view._emptyParent = empty;
        return Tab(controller, view, groups.Put((0, 100, 1796, 840), (0, 100, 956, 1404)), empty);
    }

    private static Node Daily()
    {
        var groups = Groups(DayGroup, out var view, out var scroller);
        view._scrollView = scroller;
        var hasNoticeBoard = GuildNotices.AreOn;
        // With the notice board on, every quest passes. With it off, those whose condition handler
        // is a ClaimAdsStackQuestConditionHandler are turned down.
        var quests = new DailyQuestsController { _canBeDone = quest => hasNoticeBoard || quest.ConditionHandler is not ClaimAdsStackQuestConditionHandler };
        // The first rectangle is for wide windows, the second for tall ones. The track ends at 108
        // + 230 = 338, just above the groups at 344, and these end where the other tabs' lists do:
        // 344 + 596 = 100 + 840. Change them together.
        return Tab(quests, view,
            groups.Put((0, 344, 1796, 596), (0, 344, 956, 1160)),
            DailyChestsTrack.Build(groups).Put((0, 108, 1796, 230), (0, 108, 956, 230)));
    }

    private static Node Tab(QuestGroupsController controller, QuestGroupsView view, params ReadOnlySpan<Node> content) =>
        Parts.Part("Tab", [controller, view], content).Unshown().Over();

    /// <summary>
    /// Shares one ListController between the list and the view. The view is handed out and not
    /// attached here: the caller completes it and passes it to Tab.
    /// </summary>
    private static Node Groups(Template<ListItemController> group, out QuestGroupsView view, out Scroller scroller)
    {
        var scroll = Kit.Scroll();
        var list = new ListController();
        view = new QuestGroupsView { _listController = list, _changed = () => Foreground.Play(Sounds.QuestDone) };
        scroller = scroll.Scroller;
        return Parts.Part("Groups", [list, new ListView { _listItem = group, _itemsParent = scroll.Items }], scroll.Over());
    }

    /// <summary>
    /// A null heading, as for the day's group, leaves the view without a title.
    /// </summary>
    private static Node Group(TextNode? heading, float rowHeight = QuestRows.Height)
    {
        var rows = new ListController();
        var view = new QuestGroupView { _title = heading?.Label.Localized(), _listController = rows };
        return Kit.Column(0, Kit.Column(6, heading, QuestRows.List(rows, columns: 2, rowHeight)).Named("Content"))
            .With(new ListItemController(), new QuestGroupController(), view);
    }
}
