using Quendal.Data;

namespace Quendal.Meta;

/// <summary>A quest system that goes on from its save record.</summary>
/// <param name="loadedData">Null for a player who has no such record.</param>
internal abstract class QuestSystem<T>(string id, Dictionary<int, QuestData> questsData, T? loadedData) : QuestSystem(id, questsData)
    where T : QuestSystemSaveData, new()
{
    /// <summary>Whether a quest that was saved in progress counts on at once (automatic activation), or waits until it is activated again.</summary>
    protected abstract bool AutomaticActiovationOfLoadedQuests { get; }

    public sealed override void Initialize()
    {
        Say("Initialize");
        if (loadedData is not null)
            InitializeLoadedData(loadedData);
        PrepareQuests();
    }

    /// <summary>Empty before <see cref="Initialize"/>: nothing may be saved until then.</summary>
    public virtual T GetSaveData()
    {
        var quests = GetQuests();
        return new T
        {
            ActiveQuests = quests.ConvertAll(quest =>
                new QuestSaveData { QuestID = quest.QuestID, Current = quest.ConditionHandler.Current, State = quest.State }),
            CompletedQuests = [.. quests.Where(quest => quest.IsClosed).Select(quest => quest.QuestID)],
            ClaimedQuests = [.. quests.Where(quest => quest.State == QuestState.ClosedWithReward).Select(quest => quest.QuestID)],
        };
    }

    protected virtual void PrepareQuests()
    {
    }

    protected virtual void InitializeLoadedData(T saved)
    {
        foreach (var questID in saved.CompletedQuests)
            CreateQuest(questID, 0, saved.ClaimedQuests.Contains(questID) ? QuestState.ClosedWithReward : QuestState.Closed);

        foreach (var entry in saved.ActiveQuests)
        {
            var state = entry.State == QuestState.InProgress && !AutomaticActiovationOfLoadedQuests ? QuestState.WaitingForActivation : entry.State;
            var quest = CreateQuest(entry.QuestID, entry.Current, state);
            if (state == QuestState.InProgress)
                ActivateQuest(quest, refreshAvailableQuests: false);
        }
    }
}
