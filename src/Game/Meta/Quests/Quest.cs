using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// One goal with a reward. It never hands the reward out: the screen that claims it does, and then closes it through its system.
/// Quests are equal by their identifier alone, so never mix those of two systems in one set.
/// </summary>
internal sealed class Quest(QuestSystem questSystem, QuestData data, BaseQuestConditionHandler conditionHandler, QuestState state)
{
    public event Action<Quest, float>? OnProgressChanged;

    /// <summary>Passes the previous state and the new one.</summary>
    public event Action<Quest, QuestState, QuestState>? OnStateChanged;

    public QuestSystem QuestSystem => questSystem;

    public BaseQuestConditionHandler ConditionHandler => conditionHandler;

    public int QuestID => data.ID;

    public int Order => data.Order;

    public string Title => data.Title;

    public string Description => data.Description;

    public ProductPackData? Rewards => data.Rewards;

    public GameDifficulty Difficulty => data.Difficulty;

    public QuestState State { get; private set; } = state;

    /// <summary>Above 1 when the last event brought more than was missing.</summary>
    public float Progress => conditionHandler.Progress;

    public bool IsWaitingForReward => State == QuestState.WaitingForReward;

    public bool IsActive => State is QuestState.InProgress or QuestState.WaitingForReward;

    /// <summary>With or without its reward; a closed quest stays closed.</summary>
    public bool IsClosed => State >= QuestState.Closed;

    /// <summary>Starts counting, unless the goal was reached before.</summary>
    /// <param name="availableResetable">A quest whose count can fall again goes on counting even then.</param>
    public void Activate(bool availableResetable)
    {
        if (State >= QuestState.WaitingForReward && !(availableResetable && conditionHandler.ResetableProgress))
            return;
        Deactivate(); // a quest activated twice would count everything twice
        SetState(QuestState.InProgress);
        conditionHandler.OnProgressChanged += HandleProgress;
        conditionHandler.OnCompletedChanged += HandleCompleted;
        conditionHandler.Initialize();
    }

    /// <summary>Stops counting; the state stays.</summary>
    public void Deactivate()
    {
        conditionHandler.OnProgressChanged -= HandleProgress;
        conditionHandler.OnCompletedChanged -= HandleCompleted;
        conditionHandler.Deinitialize();
    }

    public void Complete()
    {
        Deactivate();
        SetState(QuestState.WaitingForReward);
    }

    public void Close(bool withReward) => SetState(withReward ? QuestState.ClosedWithReward : QuestState.Closed);

    public void Inactive() => SetState(QuestState.Inactive);

    public void SetState(QuestState next)
    {
        var previous = State;
        if (next == previous)
            return;
        State = next;
        OnStateChanged?.Invoke(this, previous, next);
    }

    public override bool Equals(object? obj) => obj is Quest other && other.QuestID == QuestID;

    public override int GetHashCode() => QuestID;

    public override string ToString() => $"Quest(id:{QuestID} condition:{conditionHandler} progress:{Progress} state:{State})";

    private void HandleProgress(float progress) => OnProgressChanged?.Invoke(this, progress);

    private void HandleCompleted(bool completed)
    {
        if (completed)
            Complete();
        else if (IsWaitingForReward)
            SetState(QuestState.InProgress);
    }
}
