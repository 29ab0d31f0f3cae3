using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>Quests of a story that is not tied to one dungeon. No step makes it, and the save has no place for its record yet.</summary>
internal sealed class StoryQuestSystem(string id, Dictionary<int, QuestData> questsData, StoryQuestSystemSaveData? loadedData, DungeonService dungeonService)
    : QuestSystem<StoryQuestSystemSaveData>(id, questsData, loadedData)
{
    public DungeonService DungeonService => dungeonService;

    protected override bool AutomaticActiovationOfLoadedQuests => false;
}
