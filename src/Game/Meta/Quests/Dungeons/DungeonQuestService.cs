using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>Tells the town whether a dungeon that is open on the chosen difficulty has a reward waiting.</summary>
internal sealed class DungeonQuestService(DungeonQuestSystem questSystem, DungeonService dungeonService)
{
    public DungeonQuestSystem QuestSystem => questSystem;

    public bool AnyStoryRewards => AnyRewards(questSystem.GetStoryQuests);

    public bool AnySideStoryRewards => AnyRewards(questSystem.GetSideStoryQuest);

    /// <summary>The last quest of the whole story, while its reward waits; otherwise null.</summary>
    public Quest? RewardedEnd => dungeonService.GetDungeonsInMenu().MaxBy(dungeon => dungeon.Order) is { } last
        && questSystem.GetStoryEnd(last.ID) is { IsWaitingForReward: true } quest ? quest : null;

    private bool AnyRewards(Func<int, List<Quest>> questsOfDungeon) =>
        dungeonService.GetUnlockedDungeons().SelectMany(dungeon => questsOfDungeon(dungeon.ID)).Any(quest => quest.IsWaitingForReward);
}
