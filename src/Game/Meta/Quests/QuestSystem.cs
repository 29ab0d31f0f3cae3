using Quendal.Core;

namespace Quendal.Meta;

/// <summary>The quests of one design table. Each is made when it is first asked for; all lists are in that order.</summary>
internal abstract class QuestSystem(string id, Dictionary<int, QuestData> questsData) : IDisposable
{
    private readonly OrderedDictionary<int, Quest> _quests = [];

    /// <summary>A quest was activated (true) or deactivated (false), or would have been but for its state.</summary>
    public event Action<Quest, bool>? OnActiveQuestsChanged;

    /// <summary>Passes the previous state and the new one.</summary>
    public event Action<Quest, QuestState, QuestState>? OnQuestStateChanged;

    public bool DEBUG { get; set; }

    public bool AnyQuestWaitingForReward => _quests.Values.Any(quest => quest.IsWaitingForReward);

    protected IEnumerable<int> QuestIDs => questsData.Keys;

    /// <summary>Call it before any quest is asked for: a quest that exists already is not restored from the save.</summary>
    public abstract void Initialize();

    public void Deinitialize() => Say("Deinitialize");

    /// <summary>Unsubscribes the handlers: they listen to static events, which outlive a reload of the game.</summary>
    public virtual void Dispose()
    {
        foreach (var quest in _quests.Values)
            quest.Deactivate();
        Deinitialize();
    }

    /// <summary>Null when the table has no such quest.</summary>
    public Quest? GetQuest(int questID) => FindQuest(questID) ?? CreateQuest(questID, 0, QuestState.Inactive);

    public List<Quest> GetQuests() => [.. _quests.Values];

    public List<Quest> GetActiveQuests() => [.. _quests.Values.Where(quest => quest.IsActive)];

    public List<Quest> GetWaitingForRewardQuests() => [.. _quests.Values.Where(quest => quest.IsWaitingForReward)];

    public bool QuestIsActive(int questID) => FindQuest(questID) is { IsActive: true };

    public bool QuestIsWaitingForReward(int questID) => FindQuest(questID) is { IsWaitingForReward: true };

    public bool QuestIsCompleted(int questID) => FindQuest(questID) is { IsClosed: true };

    public bool QuestIsClaimed(int questID) => FindQuest(questID) is { State: QuestState.ClosedWithReward };

    /// <param name="refreshAvailableQuests">For a system whose quests open one another; in ours all are available from the start.</param>
    public virtual void ActivateQuest(Quest? quest, bool refreshAvailableQuests)
    {
        if (quest is null)
            return;
        quest.Activate(availableResetable: false);
        Say($"Activated {quest}");
        OnActiveQuestsChanged?.Invoke(quest, true);
    }

    /// <param name="claimed">Whether a completed quest's reward was handed out.</param>
    /// <param name="completed">Closes the quest for good. Otherwise it only stops counting and keeps its count.</param>
    public virtual void DeactivateQuest(Quest? quest, bool claimed, bool completed)
    {
        if (quest is null or { State: QuestState.Inactive } or { IsClosed: true })
            return;
        if (completed)
        {
            quest.Close(claimed);
            quest.OnStateChanged -= HandleStateChanged;
        }
        else if (quest.State == QuestState.InProgress)
        {
            quest.Inactive();
        }

        quest.Deactivate();
        OnDeactivatedQuest(quest);
        OnActiveQuestsChanged?.Invoke(quest, false);
    }

    /// <summary>Runs before the listeners hear that the quest has stopped counting.</summary>
    protected virtual void OnDeactivatedQuest(Quest quest)
    {
    }

    /// <summary>Null when the table has no such quest or no handler counts it. A quest of that identifier that exists already stays the system's.</summary>
    protected Quest? CreateQuest(int questID, int current, QuestState state)
    {
        if (questsData.GetValueOrDefault(questID) is not { ConditionType: { } condition } data)
            return null;
        var handler = (BaseQuestConditionHandler)Activator.CreateInstance(condition)!;
        handler.Description = data.Description;
        handler.Current = current;
        DI.Inject(handler, data);

        var quest = new Quest(this, data, handler, state);
        quest.OnStateChanged += HandleStateChanged;
        _quests.TryAdd(questID, quest);
        return quest;
    }

    /// <summary>Null for a quest that nobody has asked for yet.</summary>
    protected Quest? FindQuest(int questID) => _quests.TryGetValue(questID, out var quest) ? quest : null;

    protected void RemoveAllQuests() => _quests.Clear();

    protected void Say(string text)
    {
        if (DEBUG)
            Log.Info($"{id}: {text}");
    }

    private void HandleStateChanged(Quest quest, QuestState previous, QuestState current)
    {
        Say($"QuestStateChanged {quest} from:{previous} to:{current}");
        OnQuestStateChanged?.Invoke(quest, previous, current);
    }
}
