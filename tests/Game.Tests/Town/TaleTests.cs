/*
 * Checks which tales the town tells after a visit and that none is told twice. Listen comes home
 * and clicks through the windows, noting the title of each tale; the test compares these, calls
 * Kill and listens again.
 */
using Playing;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>What the town tells whoever comes home.</summary>
public sealed class TaleTests() : RealTown(Past.Beginner)
{
    private const int Workshop = (int)TownPlace.Workshop;

    [Theory]
    [InlineData(false, "quests/lanternwood_finish")]
    [InlineData(true, "quests/lanternwood_finish ui/crafting")]
    public void A_run_that_finished_much_of_the_story_is_told_in_one_line_and_only_once(bool hasNewPlace, string told)
    {
        foreach (var quest in (int[])[503, 1002, 1003, 1004, 1005])
            Get<DungeonQuestSystem>().GetQuest(quest)!.Complete();
        // A place that counts as unvisited adds a second tale to the one about the quests.
        if (hasNewPlace)
            Get<HintService>().VisitedHints.Remove(Workshop);
        Assert.Equal(told.Split(' '), Listen());
        Kill(dismiss: false);
        Assert.Empty(Listen());
        Assert.True(Get<DungeonQuestSystem>().GetQuest(1005)!.IsWaitingForReward);
    }

    /// <summary>Comes home, and presses on through all that is told.</summary>
    private List<string> Listen()
    {
        List<string> titles = [];
        VisitAgain();
        // Listening ends once no window has focus after a pause of 1.2 seconds.
        for (Wait(2); Focused is { } window; Wait(1.2f))
        {
            if (window == MainMenuWindows.Tale)
                titles.Add(Screen<TaleController>().Tale.Value!.Title);
            Host.Click();
        }

        return titles;
    }
}
