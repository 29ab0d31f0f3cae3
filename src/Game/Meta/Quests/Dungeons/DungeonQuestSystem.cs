using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>The story and side-story quests of all dungeons. They count only during a run of their dungeon, and keep their counts between runs.</summary>
internal sealed class DungeonQuestSystem(
    string id, Dictionary<int, QuestData> questsData, DungeonQuestSystemSaveData? loadedData, DungeonService dungeonService)
    : QuestSystem<DungeonQuestSystemSaveData>(id, questsData, loadedData), IStoryQuests
{
    private const int FirstSideStoryOrder = 10;

    /// <summary>Whether unclaimed rewards are available on the chosen difficulty.</summary>
    public bool IsAvalableUnclaimedRewards => GetWaitingForRewardQuests(includeCurrentDungeon: true).Count > 0;

    protected override bool AutomaticActiovationOfLoadedQuests => false;

    private int CurrentDifficulty => dungeonService.CurrentDifficulty.Value;

    public QuestState GetState(int questID) => FindQuest(questID)?.State ?? QuestState.Inactive;

    /// <summary>The dungeon's quests in every state, in the order of the sheet.</summary>
    public List<Quest> GetDungeonQuests(int dungeonID, int difficulty, bool includeLowerDifficulties) =>
    [
        .. (dungeonService.GetDungeon(dungeonID)?.DungeonQuests ?? [])
            .Where(data => (int)data.Difficulty == difficulty || (includeLowerDifficulties && (int)data.Difficulty < difficulty))
            .Select(data => GetQuest(data.ID))
            .OfType<Quest>(),
    ];

    public List<Quest> GetCurrentDungeonQuests(bool includeLowerDifficulties) =>
        dungeonService.CurrentDungeon.Value is { } dungeon ? GetDungeonQuests(dungeon.ID, CurrentDifficulty, includeLowerDifficulties) : [];

    /// <summary>The story quests of the chosen difficulty that are not closed, by their order.</summary>
    public List<Quest> GetStoryQuests(int dungeonID) => [.. GetOpenQuests(dungeonID).Where(quest => quest.Order < FirstSideStoryOrder)];

    /// <summary>The quest with which the dungeon's story ends on the chosen difficulty, in whatever state.</summary>
    public Quest? GetStoryEnd(int dungeonID) =>
        GetDungeonQuests(dungeonID, CurrentDifficulty, includeLowerDifficulties: false)
            .Where(quest => quest.Order < FirstSideStoryOrder)
            .MaxBy(quest => quest.Order);

    /// <summary>The side-story quests of the chosen difficulty that are not closed, by their order.</summary>
    public List<Quest> GetSideStoryQuest(int dungeonID) => [.. GetOpenQuests(dungeonID).Where(quest => quest.Order >= FirstSideStoryOrder)];

    /// <summary>Only quests of the chosen difficulty.</summary>
    public List<Quest> GetWaitingForRewardQuests(bool includeCurrentDungeon) =>
        GetWaitingForRewardQuests().FindAll(quest => (int)quest.Difficulty == CurrentDifficulty && (includeCurrentDungeon || !IsCurrentDungeonQuest(quest)));

    public bool IsCurrentDungeonQuest(Quest quest) => dungeonService.CurrentDungeon.Value?.DungeonQuests?.Exists(data => data.ID == quest.QuestID) ?? false;

    public void ActivateQuests(int dungeonID, int difficulty, bool includeLowerDifficulties) =>
        GetDungeonQuests(dungeonID, difficulty, includeLowerDifficulties).ForEach(quest => ActivateQuest(quest, refreshAvailableQuests: true));

    public void DeactivateQuests(int dungeonID, int difficulty, bool includeLowerDifficulties)
    {
        foreach (var quest in GetDungeonQuests(dungeonID, difficulty, includeLowerDifficulties))
            DeactivateQuest(quest, claimed: false, completed: false);
    }

    private IEnumerable<Quest> GetOpenQuests(int dungeonID) =>
        GetDungeonQuests(dungeonID, CurrentDifficulty, includeLowerDifficulties: false).Where(quest => !quest.IsClosed).OrderBy(quest => quest.Order);
}
