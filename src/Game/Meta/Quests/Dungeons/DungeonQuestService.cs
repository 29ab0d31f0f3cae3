using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>Tells the town whether a dungeon that is open on the chosen difficulty has a reward waiting.</summary>
internal sealed class DungeonQuestService(DungeonQuestSystem questSystem, DungeonService dungeonService)
{
    public DungeonQuestSystem QuestSystem => questSystem;

    public bool AnyStoryRewards => AnyRewards(questSystem.GetStoryQuests);

    public bool AnySideStoryRewards => AnyRewards(questSystem.GetSideStoryQuest);

    private bool AnyRewards(Func<int, List<Quest>> questsOfDungeon) =>
        dungeonService.GetUnlockedDungeons().SelectMany(dungeon => questsOfDungeon(dungeon.ID)).Any(quest => quest.IsWaitingForReward);
}
