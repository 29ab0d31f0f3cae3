/*
 * Photographs quests, daily gift and magic chest in a town whose progress PlayAFewDays has
 * prepared. Visit hands that method to guide.Town through Past.More, then walks through the
 * windows, claiming a quest and the chest on the way. The order matters: the chest is pictured
 * full, then claimed, and only then pictured empty. Show leaves its window open, so Visit closes
 * the chest itself.
 */
using Playing;
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>The quests and gifts of somebody who has played for a few days: some rewards are taken, some wait, some are far off.</summary>
internal sealed class Errands : Stop
{
    private static WindowManager Windows => Session.Get<WindowManager>();

    /// <summary>
    /// Looks the view up at each use, so the quests window must be open.
    /// </summary>
    private static TabsPanelController Tabs => World.First<QuestsView>()!._tabsPanelController;

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Veteran with { Dungeons = 2, Materials = 0, More = PlayAFewDays });
        guide.Picture("world");

        Windows.Open(MainMenuWindows.Quests);
        guide.Run(0.6f);
        guide.Picture("story", 1280, 720);
        Tabs.Select((int)QuestTabs.SideStory);
        guide.Run(0.4f);
        guide.Picture("side", 1280, 720);
        Tabs.Select((int)QuestTabs.Daily);
        guide.Run(0.4f);
        guide.Picture("daily");

        // The claim brings up the rewards window, which is closed so that the picture shows the
        // quest list with the claimed quest.
        World.All<QuestView>()[0].UI_ClaimClick();
        guide.Run(0.6f);
        Windows.Close(MainMenuWindows.Rewards);
        guide.Run(0.3f);
        guide.Picture("claimed", 1280, 720);

        Show(guide, MainMenuWindows.DungeonQuests, "dungeon");
        Show(guide, MainMenuWindows.DailyLogin, "gift");
        Show(guide, MainMenuWindows.MagicChest, "chest");

        Windows.Close(MainMenuWindows.MagicChest);
        Session.Get<MagicChestService>().Claim();
        guide.Run(0.6f);
        guide.Picture("world-waiting", 1280, 720);
        Windows.Open(MainMenuWindows.MagicChest);
        guide.Run(0.8f);
        guide.Picture("chest-empty", 1280, 720);
    }

    private static void Show(Guide guide, string window, string name)
    {
        Windows.Open(window);
        guide.Run(0.8f);
        guide.Picture(name);
    }

    private static void PlayAFewDays(DIContainer services)
    {
        var daily = services.Get<DailyQuestService>()!;
        // Pairs of quest id and count reached; quest 2, for instance, stands at 80.
        foreach (var (id, count) in ((int, int)[])[(1, 2), (2, 80), (3, 1), (4, 5), (5, 19), (6, 1), (7, 160)])
            daily.QuestSystem.GetQuest(id)!.ConditionHandler.Set(count);
        // Of the seven quests above, 1 and 6 are put away as completed and claimed, which leaves
        // five in the list with their counts.
        foreach (var id in (int[])[1, 6])
            daily.QuestSystem.DeactivateQuest(daily.QuestSystem.GetQuest(id), claimed: true, completed: true);
        // The points are set before chest 0 is opened.
        daily.ChestsSystem.SetPoints(60);
        daily.ChestsSystem.Open(0);

        var quests = services.Get<DungeonQuestSystem>()!;
        // Three of the four quests below are completed. Quest 1003 only gets its count of 26, so
        // it stays under way.
        foreach (var id in (int[])[503, 1002, 1004])
            quests.GetQuest(id)!.Complete();
        foreach (var (id, count) in ((int, int)[])[(503, 40), (1002, 1), (1003, 26), (1004, 1)])
            quests.GetQuest(id)!.ConditionHandler.Current = count;
        services.Get<MagicChestService>()!.Full();
    }
}
